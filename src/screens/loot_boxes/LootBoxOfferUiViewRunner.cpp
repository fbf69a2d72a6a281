#include "screens/loot_boxes/LootBoxOfferUiViewRunner.h"

#include "engine/scene/SceneObject.h"
#include "runner/world/hud/HudCurrency.h"
#include "shell/localization/L10n.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/timeline/motion/PositionClips.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/text/TextSprite.h"

namespace Quenlo::Vantrel {

using namespace Engine;
using namespace Timeline::TimelineDirectorExtensions;

void LootBoxOfferUiViewRunner::Describe(FieldTable<LootBoxOfferUiViewRunner>& table) {
    using View = LootBoxOfferUiViewRunner;
    table.Field("openButton", &View::openButton).Required();
    table.Field("watchAdButton", &View::watchAdButton).Required();
    table.Field("keyTimerHolder", &View::keyTimerHolder).Required();
    table.Field("boxCounters", &View::boxCounters);
    table.Field("keysCurrency", &View::keysCurrency).Required();
    table.Field("openButtonShowTimeline", &View::openButtonShowTimeline).Required();
    table.Field("keyToHeaderTimeline", &View::keyToHeaderTimeline).Required();
    table.Field("playTimelineBeforeKeyReceivedTime", &View::playTimelineBeforeKeyReceivedTime);
    table.Field("ActiveButton", &View::ActiveButton).RunTime();
}

void LootBoxOfferUiViewRunner::WhenCreated() {
    LootBoxOfferUiView::WhenCreated();
    openButton->AddClickedListener({this, [this] { data.OnOfferClick(false); }});
    watchAdButton->AddClickedListener({this, [this] { data.OnOfferClick(true); }});
}

void LootBoxOfferUiViewRunner::SetData(const RunnerLootBoxCellData& cellData, const Callback<>& onKeyReceived) {
    data = cellData;
    if (onKeyReceived) {
        OnKeyReceivedAnimationCompleted.Remove(onKeyReceived);
        OnKeyReceivedAnimationCompleted.Add(onKeyReceived);
    }
    if (data.Keys == 0 && data.KeyCurrencyHolder)
        PrepareKeyTimer();
    else if (!isKeyTimerSequence)
        PlayFromStart(*openButtonShowTimeline);
    SetButtons();
}

void LootBoxOfferUiViewRunner::PrepareKeyTimer() {
    isKeyFlyDone = false;
    isKeyTimerSequence = true;
    countdown.SetFreeKeyTime(data.FreeKeyTime);

    const HudCurrency& header = *data.KeyCurrencyHolder->GetComponent<HudCurrency>();
    SetBinding(*keyToHeaderTimeline, "HeaderKey", data.KeyCurrencyHolder);
    GetClip<Timeline::PositionTweenClip>(*keyToHeaderTimeline, "TweenPosition", "PositionTweenClip")->To = {
        .Target = header.GetCurrencyTextTransform()};
    keyToHeaderTimeline->RebuildGraph();
}

void LootBoxOfferUiViewRunner::SetButtons() {
    const bool hasBoxes = data.Boxes > 0;
    for (const Ref<HudCurrency>& counter : boxCounters) {
        counter->SetCurrency(data.Boxes);
        counter->GetOwner().SetActive(hasBoxes);
    }
    const std::string keyIcon = TextSprite::GetText(TextSprite::Icon::Key);
    watchAdButton->SetText(L10n::GetText("lootboxes.watch_ad", keyIcon));
    openButton->SetText(L10n::GetText("lootboxes.open", keyIcon));

    const bool offersKey = hasBoxes && data.Keys > 0;
    const bool offersVideo =
        hasBoxes && !offersKey && data.VideoAdAvailability == Orvane::VideoAdAvailabilityStatus::Available;
    openButton->GetOwner().SetActive(offersKey);
    watchAdButton->GetOwner().SetActive(offersVideo);
    keyTimerHolder->GetOwner().SetActive(hasBoxes && !offersKey && !offersVideo);
    if (offersKey || offersVideo)
        ActiveButton = offersKey ? openButton : watchAdButton;
    if (!std::exchange(isVideoButtonShown, offersVideo) && offersVideo)
        data.OnOfferShow(true);
}

void LootBoxOfferUiViewRunner::Update() {
    if (flyingKeyHome) {
        if (!keyToHeaderTimeline->IsPlaying())
            FinishKeyToHeaderAnimation();
    } else if (keyTimerHolder->GetOwner().IsActiveInHierarchy() && countdown.IsRunning()) {
        CountDown();
    }
}

void LootBoxOfferUiViewRunner::CountDown() {
    countdown.ShowOn(*keysCurrency);
    if (!isKeyFlyDone && countdown.GetTimeLeft().TotalSeconds() <= playTimelineBeforeKeyReceivedTime)
        PlayKeyToHeaderAnimation();
}

void LootBoxOfferUiViewRunner::PlayKeyToHeaderAnimation() {
    isKeyFlyDone = true;
    data.KeyCurrencyHolder->GetComponent<HudCurrency>()->SetCurrency(1);

    // Out of the list's content and its viewport, which would clip it.
    SceneObject& key = keysCurrency->GetOwner();
    flyingKeyHome = key.GetParent();
    key.SetParent(GetOwner().GetParent()->GetParent()->GetParent(), Keep::WorldPose);
    key.SetAsLastSibling();
    PlayFromStart(*keyToHeaderTimeline);
    PlayFromStart(*openButtonShowTimeline);
}

void LootBoxOfferUiViewRunner::FinishKeyToHeaderAnimation() {
    keysCurrency->GetOwner().SetParent(std::exchange(flyingKeyHome, nullptr), Keep::WorldPose);
    keysCurrency->SetCurrency(1);
    countdown.SetFreeKeyTime(DateTime::MinValue());
    PlayKeyReceivedAnimation();
}

} // namespace Quenlo::Vantrel
