/*
 * Runs the opening of a box and then a chain of reward parts, where the end of one part starts the
 * next. Taps go to the opening while activeTimeline is set; OnLootBoxOpened clears it and shows
 * the first part, and OnPartReceived then moves on or ends the chain, which Close reports through
 * OnClose. The camera must be set and the box made before AddPart, since each copy takes its
 * camera and spawn place at that moment. SetDataAndPlay needs a box, while OnLootBoxOpened starts
 * the parts without one.
 */
#include "screens/rewards/LootBoxRewardStateWorldView.h"

#include "engine/animation/Animator.h"
#include "engine/render/Camera.h"
#include "engine/scene/Instantiate.h"
#include "engine/ui/canvas/Canvas.h"
#include "engine/ui/text/UiText.h"
#include "screens/rewards/BoxViewConfigs.h"
#include "screens/rewards/LootBoxObject.h"
#include "screens/rewards/deliverables/ResourceRewardDeliverable.h"
#include "screens/rewards/deliverables/SoftCurrencyRewardDeliverable.h"
#include "shell/timers/Timer.h"
#include "toolkit/timeline/TimelineBookmarkComponent.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel {

using namespace Engine;
using namespace Timeline::TimelineDirectorExtensions;
using Timeline::TimelineBookmarkComponent;

namespace {

// Used in both directions: reaching this bookmark runs SkipToBoxOpen, and SkipToBoxOpen plays from
// it.
constexpr const char* BoxOpenBookmark = "SkipToBoxOpen";
constexpr const char* BoxTrack = "LootBoxAnimationTrack";
constexpr const char* PreRegistrationBoxTrack = "LootBoxAnimationTrackPreRegistration";

} // namespace

void LootBoxRewardStateWorldView::Describe(FieldTable<LootBoxRewardStateWorldView>& table) {
    using View = LootBoxRewardStateWorldView;
    table.Field("keysText", &View::keysText).Required();
    table.Field("keysPanel", &View::keysPanel).Required();
    table.Field("keysCanvas", &View::keysCanvas).Required();
    table.Field("lootBoxContainer", &View::lootBoxContainer).Required();
    table.Field("lootBoxFlowTimeline", &View::lootBoxFlowTimeline).Required();
    table.Field("lootBoxFlowGettingKeyTimeline", &View::lootBoxFlowGettingKeyTimeline).Required();
    table.Field("premiumLootBoxFlowTimeline", &View::premiumLootBoxFlowTimeline).Required();
    table.Field("boxOpeningFallTimeline", &View::boxOpeningFallTimeline).Required();
    table.Field("playableDirectorsAnimatingBox", &View::playableDirectorsAnimatingBox).Required();
    table.Field("playableDirectorsAnimatingBoxFlare", &View::playableDirectorsAnimatingBoxFlare).Required();
    table.Field("boxOpeningTimelineBookmarkComponent", &View::boxOpeningTimelineBookmarkComponent).Required();
    table.Method("OnLootBoxOpened", &View::OnLootBoxOpened);
    table.Method("StartInteractionState", &View::StartInteractionState);
    table.Method("OnKeySubtracted", &View::OnKeySubtracted);
    table.Method("WillTransitionToTimeMachine", &View::WillTransitionToTimeMachine);
    table.Method("ShowVialsPreviewFill", &View::ShowVialsPreviewFill);
    table.Method("EnableLootBoxButtonNotification", &View::EnableLootBoxButtonNotification);
}

void LootBoxRewardStateWorldView::WhenCreated() {
    BaseStateWorldView::WhenCreated();
    // The flows' bookmark components are looked up here, while that of the box opening is a field.
    // All four report to the same handler, which picks out the one name it needs.
    for (const Ref<Director>& flow : {lootBoxFlowTimeline, lootBoxFlowGettingKeyTimeline, premiumLootBoxFlowTimeline})
        flow->GetOwner().GetComponent<TimelineBookmarkComponent>()->OnReachBookmark.Add(
            this, &LootBoxRewardStateWorldView::OnReachBookmark);
    boxOpeningTimelineBookmarkComponent->OnReachBookmark.Add(this, &LootBoxRewardStateWorldView::OnReachBookmark);
}

// Parts copy this camera in AddPart, so a later call does not reach the parts that were already
// added.
void LootBoxRewardStateWorldView::SetWorldCamera(const Ref<Camera>& camera) {
    worldCamera = camera;
    keysCanvas->SetCamera(camera);
    if (Canvas)
        Canvas->SetCamera(camera);
}

void LootBoxRewardStateWorldView::SetKeyCounter(int64_t value) {
    keys = value;
    keysText->SetText(std::to_string(keys));
}

void LootBoxRewardStateWorldView::SetKeyCounterVisible(bool visible) {
    keysPanel->SetActive(visible);
}

// Changes only the text and leaves `keys` alone, so a repeated signal does not count down further:
// with 5 keys it shows 4 each time.
void LootBoxRewardStateWorldView::OnKeySubtracted() {
    keysText->SetText(std::to_string(keys - 1));
}

void LootBoxRewardStateWorldView::InstantiateLootBox(const LootBoxWorldViewConfig& config) {
    lootBoxObject = Instantiate(config.LootBoxWorldViewObject, lootBoxContainer);
}

Ref<SceneObject> LootBoxRewardStateWorldView::GetLootBox() const {
    return lootBoxObject ? &lootBoxObject->GetOwner() : nullptr;
}

void LootBoxRewardStateWorldView::EnableLootBox() {
    if (lootBoxObject)
        GetLootBox()->SetActive(true);
}

void LootBoxRewardStateWorldView::DisableLootBox() {
    if (lootBoxObject)
        GetLootBox()->SetActive(false);
}

// The copy stays inactive until its turn in ShowPartAfter. Resources fly from the box's locator if
// there is a box by now, otherwise from this view's own object. There is one entry for each
// CurrencyOrder value, so adding the same one again replaces what will be shown.
Ref<RewardDeliverable> LootBoxRewardStateWorldView::AddPart(CurrencyOrder part, const Ref<SceneObject>& deliverable) {
    const Ref<RewardDeliverable> copy = Instantiate(deliverable->GetComponent<RewardDeliverable>(), GetOwner());
    copy->GetOwner().SetActive(false);
    copy->SetCamera(worldCamera);
    copy->ResourceSpawnLocator = lootBoxObject ? lootBoxObject->LootBoxResourceSpawnLocator : GetOwner();
    copy->SetOnReceived({this, &LootBoxRewardStateWorldView::OnPartReceived});
    return parts[part] = copy;
}

// Binds the box before playing, because the timelines animate an object that is made at run time.
// RunningBoxes takes one of the two key flows, depending on `throughVideo`; every other box takes
// the premium flow, whatever `throughVideo` says.
void LootBoxRewardStateWorldView::SetDataAndPlay(CurrencyType box, bool throughVideo, bool isPreRegistration) {
    BindLootBox(isPreRegistration);

    // The flows with a key bring their own sounds.
    const bool needsKey = box == CurrencyType::RunningBoxes;
    SetTrackMuteStatus(*boxOpeningFallTimeline, "AudioEventTrack", needsKey);
    if (needsKey)
        activeTimeline = throughVideo ? lootBoxFlowGettingKeyTimeline : lootBoxFlowTimeline;
    else
        activeTimeline = premiumLootBoxFlowTimeline;
    activeTimeline->Play();
}

// Both box tracks drive the same animator, so exactly one of them is left unmuted: for a
// pre-registration box BoxTrack is muted and PreRegistrationBoxTrack plays. Needs
// InstantiateLootBox to have been called.
void LootBoxRewardStateWorldView::BindLootBox(bool isPreRegistration) {
    for (const Ref<Director>& director : playableDirectorsAnimatingBox) {
        SetBinding(*director, BoxTrack, lootBoxObject->RigAnimator);
        SetBinding(*director, PreRegistrationBoxTrack, lootBoxObject->RigAnimator);
        SetBinding(*director, "TrailActivationTrack", lootBoxObject->TrailObject);
        SetBinding(*director, "BoxBurstFXSequenceTrack", lootBoxObject->BurstFXPlayableDirector);
        SetTrackMuteStatus(*director, BoxTrack, isPreRegistration);
        SetTrackMuteStatus(*director, PreRegistrationBoxTrack, !isPreRegistration);
    }
    for (const Ref<Director>& director : playableDirectorsAnimatingBoxFlare) {
        SetBinding(*director, "LootBoxFlareAnimationTrack", lootBoxObject->BoxRaysAnimator);
        SetBinding(*director, "LootBoxFlareActivationTrack", lootBoxObject->BoxRaysAnimator->GetOwner());
    }
}

// Does nothing once the opening has handed over to the parts, so a late call cannot start it
// again.
void LootBoxRewardStateWorldView::TryResumeActiveSequence() {
    if (activeTimeline)
        activeTimeline->Play();
}

void LootBoxRewardStateWorldView::OnReachBookmark(const Timeline::TimelineBookmark& bookmark) {
    if (bookmark.Name == BoxOpenBookmark)
        SkipToBoxOpen();
}

// Runs when a tap skips ahead and also when a timeline reaches the bookmark by itself. In both
// cases didBurst is set, so that a later tap goes to the end of the opening and not back to the
// burst. The flow and the box's own opening are moved together to keep them in step.
void LootBoxRewardStateWorldView::SkipToBoxOpen() {
    didBurst = true;
    if (activeTimeline)
        activeTimeline->GetOwner().GetComponent<TimelineBookmarkComponent>()->Play(BoxOpenBookmark);
    boxOpeningTimelineBookmarkComponent->Play(BoxOpenBookmark);
}

// A first tap before the burst jumps to the open box, and the next one jumps to the end of the
// opening. A first tap after the burst goes straight to the end, but still returns
// SkippedToOpenBox, because the result depends only on whether it is the first. Once
// activeTimeline is empty, taps go to the current part.
TapEffect LootBoxRewardStateWorldView::OnTouch() {
    if (!activeTimeline) {
        // Between the opening and the first part there is no current part, and after Close the
        // last one is still set, so both cases are checked and the tap is dropped.
        const bool isHeeded = currentPart && !isOver && parts.at(*currentPart)->HandleOnTouch();
        return isHeeded ? TapEffect::Skipped : TapEffect::None;
    }
    // A paused opening ignores taps and keeps didSpeedUp as it was, so the first tap after
    // TryResumeActiveSequence still counts as the first.
    if (!activeTimeline->IsPlaying())
        return TapEffect::None;
    const bool isFirst = !std::exchange(didSpeedUp, true);
    if (isFirst && !didBurst) {
        SkipToBoxOpen();
    } else {
        activeTimeline->SetTime(activeTimeline->GetDuration());
        activeTimeline->Evaluate();
    }
    return isFirst ? TapEffect::SkippedToOpenBox : TapEffect::Skipped;
}

template <class Kind>
Ref<Kind> LootBoxRewardStateWorldView::FindPart(CurrencyOrder part) const {
    // Uses find so that asking for an absent part does not add an empty entry, which ShowPartAfter
    // would later try to show.
    const auto found = parts.find(part);
    return found == parts.end() ? nullptr : found->second.Cast<Kind>();
}

void LootBoxRewardStateWorldView::ShowVialsPreviewFill() {
    if (const auto resources = FindPart<ResourceRewardDeliverable>(CurrencyOrder::Resources))
        resources->ShowVialsPreviewFill();
}

void LootBoxRewardStateWorldView::EnableLootBoxButtonNotification(bool enable) {
    if (const auto gold = FindPart<SoftCurrencyRewardDeliverable>(CurrencyOrder::SoftCurrency))
        gold->EnableLootBoxButtonNotification(enable);
}

// Clears the timeline first, so that taps reach the parts from here on. The check of currentPart
// keeps a repeated signal from starting again at the first part. With no parts added, this closes
// at once.
void LootBoxRewardStateWorldView::OnLootBoxOpened() {
    activeTimeline = nullptr;
    if (!currentPart)
        ShowPartAfter(std::nullopt);
}

void LootBoxRewardStateWorldView::ShowPartAfter(std::optional<CurrencyOrder> previous) {
    // The map is sorted by CurrencyOrder, so upper_bound gives the next part that is present, with
    // gaps skipped: with keys 1, 3 and 4, after 1 comes 3, and after 4 comes the end.
    const auto next = previous ? parts.upper_bound(*previous) : parts.begin();
    if (next == parts.end())
        return Close();
    // Reached only when another part follows, so the last part stays visible while the screen
    // closes.
    if (previous)
        parts.at(*previous)->GetOwner().SetActive(false);

    // currentPart is set before the event and the animation, so that whatever they call back into
    // sees the new part. Listeners are told after the part is active but before it plays, which is
    // their chance to prepare it.
    const auto& [part, deliverable] = *next;
    currentPart = part;
    deliverable->GetOwner().SetActive(true);
    OnPrepareToShowReward.Raise(part);
    deliverable->PlayShowFromLootBoxTimeline({this, &LootBoxRewardStateWorldView::OnPartShown});
}

void LootBoxRewardStateWorldView::OnPartShown() {
    OnShowHand.Raise();
}

void LootBoxRewardStateWorldView::OnPartReceived(int skipped, int available) {
    // Listeners hear of this part before the next one begins, and toTimeMachineOnEnd is read
    // afterwards, so they can still change it. On the glow path no further part is looked up,
    // which relies on Resources being the last.
    OnRewardReceive.Raise(skipped, available);
    if (currentPart == CurrencyOrder::Resources && toTimeMachineOnEnd)
        GlowAndClose();
    else
        ShowPartAfter(currentPart);
}

// Called only while Resources is the current part, so the lookup finds it. The glow ends either
// when its time runs out or when the part reports a skip; both lead to Close, which lets only the
// first through.
void LootBoxRewardStateWorldView::GlowAndClose() {
    ResourceRewardDeliverable& resources = *FindPart<ResourceRewardDeliverable>(CurrencyOrder::Resources);
    const float seconds = resources.PlayEndGlowTimelines();
    if (seconds <= 0)
        return Close();
    resources.OnSkipReceive.Add(this, &LootBoxRewardStateWorldView::Close);
    const std::shared_ptr<Timer> glow = Timer::Create(seconds, GetOwner());
    glow->AddListener({this, [this](Timer&) { Close(); }});
    glow->Start();
}

// Marks the view as over before raising the event, so a listener that calls back already sees
// IsOver as true and a second Close does nothing.
void LootBoxRewardStateWorldView::Close() {
    if (!std::exchange(isOver, true))
        OnClose.Raise();
}

} // namespace Quenlo::Vantrel
