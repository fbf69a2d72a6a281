/*
 * Offers running boxes in one of three ways: open with a key, watch a video, or wait for the free
 * key. SetData stores the row's data, arms the countdown when there are no keys and a header
 * counter is known, and lets SetButtons choose what to show. Update then either completes a key
 * flight or advances the countdown, which launches that flight.
 */
#include "screens/loot_boxes/LootBoxOfferUiViewRunner.h"

#include "engine/scene/SceneObject.h"
#include "shell/localization/L10n.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/HudCurrency.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/text/TextSprite.h"

namespace Quenlo::Vantrel {

using namespace Engine;
using namespace Timeline::TimelineDirectorExtensions;

void LootBoxOfferUiViewRunner::Describe(FieldTable<LootBoxOfferUiViewRunner>& table) {
    using View = LootBoxOfferUiViewRunner;
    table.Field("watchAdButton", &View::watchAdButton).Required();
    table.Field("keyTimerHolder", &View::keyTimerHolder).Required();
    table.Field("boxCounters", &View::boxCounters);
    table.Field("playTimelineBeforeKeyReceivedTime", &View::playTimelineBeforeKeyReceivedTime);
    table.Field("ActiveButton", &View::ActiveButton).RunTime();
}

void LootBoxOfferUiViewRunner::WhenCreated() {
    KeyedLootBoxOfferUiView::WhenCreated();
    // Added once; the lambdas read data at the click, so they follow later SetData calls. True
    // stands for the video, false for the key.
    openButton->AddClickedListener({this, [this] { data.OnOfferClick(false); }});
    watchAdButton->AddClickedListener({this, [this] { data.OnOfferClick(true); }});
}

void LootBoxOfferUiViewRunner::SetData(const RunnerLootBoxCellData& cellData, const Callback<>& onKeyReceived) {
    data = cellData;
    ListenForKey(onKeyReceived);
    // Once a key timer has been prepared, the open button's timeline is left to the key flight,
    // which plays it.
    if (data.Keys == 0 && data.KeyCurrencyHolder)
        PrepareKeyTimer();
    else if (!isKeyTimerSequence)
        PlayFromStart(*openButtonShowTimeline);
    SetButtons();
}

void LootBoxOfferUiViewRunner::PrepareKeyTimer() {
    // Lets the new wait launch a flight of its own.
    isKeyFlyDone = false;
    isKeyTimerSequence = true;
    countdown.SetFreeKeyTime(data.FreeKeyTime);
    AimKeyAt(data.KeyCurrencyHolder);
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

    // A key goes before a video, and the timer comes last. Two boxes, no key and an available
    // video show the video button; no boxes show none of the three.
    const bool offersKey = hasBoxes && data.Keys > 0;
    const bool offersVideo =
        hasBoxes && !offersKey && data.VideoAdAvailability == Orvane::VideoAdAvailabilityStatus::Available;
    openButton->GetOwner().SetActive(offersKey);
    watchAdButton->GetOwner().SetActive(offersVideo);
    keyTimerHolder->GetOwner().SetActive(hasBoxes && !offersKey && !offersVideo);
    if (offersKey || offersVideo)
        ActiveButton = offersKey ? openButton : watchAdButton;
    // The exchange must stand first, so that the flag is also cleared when the video goes away.
    // The offer is then reported once each time it appears, not on every SetData.
    if (!std::exchange(isVideoButtonShown, offersVideo) && offersVideo)
        data.OnOfferShow(true);
}

void LootBoxOfferUiViewRunner::Update() {
    if (IsKeyFlying())
        LandKeyOnArrival();
    else if (keyTimerHolder->GetOwner().IsActiveInHierarchy() && countdown.IsRunning())
        CountDown();
}

void LootBoxOfferUiViewRunner::CountDown() {
    countdown.ShowOn(*keysCurrency);
    // With a threshold of 2, 2.4 seconds left returns here and 1.9 starts the flight, once per
    // wait.
    if (isKeyFlyDone || countdown.GetTimeLeft().TotalSeconds() > playTimelineBeforeKeyReceivedTime)
        return;
    isKeyFlyDone = true;
    PlayKeyToHeaderAnimation();
}

} // namespace Quenlo::Vantrel
