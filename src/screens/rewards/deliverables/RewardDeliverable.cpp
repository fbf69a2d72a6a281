/*
 * Runs the life of one reward part as a small state machine: Intro while it appears, Shown while
 * it waits, Outro while it is received, then Finished. Each usual step plays a timeline through
 * PlayThen, and that timeline's stop triggers the next change of state. Taps do not bypass this
 * chain: they move the playing timeline to its end, and its stop then leads on as usual.
 * SetOnReceived has to be called before the receiving ends, because that is when the callback is
 * taken and run.
 */
#include "screens/rewards/deliverables/RewardDeliverable.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/canvas/Canvas.h"
#include "engine/ui/text/UiText.h"
#include "shell/localization/BaseLocalizer.h"
#include "toolkit/animator_timelines/AnimatorTimelineDirectorExtensions.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/text/UiTextNumberHelper.h"

#include <fmt/format.h>

namespace Quenlo::Vantrel {

using namespace Engine;
using Timeline::TimelineDirectorExtensions::PlayFromStart;

// Only the canvas is required, as each kind uses its own selection of timelines. A kind must still
// have the ones that its path plays: PlayShowTimeline, for one, uses `showTimeline` without a
// test. UpdateAmount is virtual, so the entry here reaches a subclass's override.
void RewardDeliverable::Describe(FieldTable<RewardDeliverable>& table) {
    table.Field("canvas", &RewardDeliverable::canvas).Required();
    table.Field("countedTitle", &RewardDeliverable::countedTitle);
    table.Field("showTimeline", &RewardDeliverable::showTimeline);
    table.Field("showFromLootboxTimeline", &RewardDeliverable::showFromLootboxTimeline);
    table.Field("receiveTimeline", &RewardDeliverable::receiveTimeline);
    table.Field("flyLootboxPosition", &RewardDeliverable::flyLootboxPosition);
    table.Field("soundTimeline", &RewardDeliverable::soundTimeline);
    table.Method("UpdateAmount", &RewardDeliverable::UpdateAmount);
}

void RewardDeliverable::SetCamera(const Ref<Camera>& camera) {
    canvas->SetCamera(camera);
}

void RewardDeliverable::SetHudCurrencyAmounts(int64_t current, int64_t final) {
    finalHudCurrencyAmount = final;
    SetCurrentAmount(current);
}

void RewardDeliverable::BeginShow(const Callback<>& shown) {
    state = DeliverableState::Intro;
    onShown = shown;
    // The layout is brought up to date before the start of the fly-out is placed on the box.
    canvas->UpdateLayout();
    if (flyLootboxPosition && ResourceSpawnLocator)
        flyLootboxPosition->SetPosition(ResourceSpawnLocator->GetPosition());
}

void RewardDeliverable::PlayShowTimeline(const Callback<>& shown) {
    BeginShow(shown);
    PlayThen(*showTimeline, {this, &RewardDeliverable::OnShownCompleted});
}

void RewardDeliverable::PlayShowFromLootBoxTimeline(const Callback<>& shown) {
    BeginShow(shown);
    PlayThen(*showFromLootboxTimeline, {this, &RewardDeliverable::OnShownCompleted});
    if (soundTimeline)
        PlayFromStart(*soundTimeline);
}

void RewardDeliverable::PlayReceiveTimeline() {
    state = DeliverableState::Outro;
    PlayThen(*receiveTimeline, {this, &RewardDeliverable::OnReceivedCompleted});
}

void RewardDeliverable::OnShownCompleted() {
    state = DeliverableState::Shown;
    onShown();
}

// The callback is emptied before it runs, so it reports once, and one that is set from within it
// is kept.
void RewardDeliverable::OnReceivedCompleted() {
    state = DeliverableState::Finished;
    std::exchange(onReceived, nullptr)(animationsSkipped, animationsAvailable);
}

// A tap in Shown is not counted, because it starts the receiving and cuts nothing short. Tapping
// once in Intro and once in Outro thus gives two skips, matching UsualAnimationCount.
bool RewardDeliverable::ForceStateChange() {
    if (state == DeliverableState::Intro) {
        CountSkip();
        SkipShowTimelineToEnd();
        autoClaim = true;
    } else if (state == DeliverableState::Shown) {
        PlayReceiveTimeline();
    } else if (state == DeliverableState::Outro) {
        CountSkip();
        SkipReceiveToEnd();
    } else {
        return false;
    }
    return true;
}

// The state is tested first, so the wish to receive survives the frames until the skipped
// appearance has stopped. By then OnShownCompleted has run, and the caller has heard of the
// showing before the receiving starts.
void RewardDeliverable::LateUpdate() {
    if (state == DeliverableState::Shown && std::exchange(autoClaim, false))
        PlayReceiveTimeline();
}

void RewardDeliverable::SkipShowTimelineToEnd() {
    for (const Ref<Director>& timeline : {showTimeline, showFromLootboxTimeline})
        if (timeline)
            SkipToEnd(*timeline);
}

void RewardDeliverable::SkipReceiveToEnd() {
    SkipToEnd(*receiveTimeline);
}

void RewardDeliverable::PlayThen(Director& timeline, const Callback<>& next, double speed) {
    // Without this, the stop of an earlier timeline would run the new `next` too soon.
    DropWait();
    awaited = timeline;
    afterAwaited = next;
    timeline.OnStopped.Add(this, &RewardDeliverable::OnAwaitedStopped);
    PlayFromStart(timeline, true);
    timeline.SetSpeed(speed);
    // Callers may be past this frame's timelines, and what they have just revealed must not be drawn at rest.
    timeline.Evaluate();
}

void RewardDeliverable::DropWait() {
    if (const Ref<Director> timeline = std::exchange(awaited, nullptr))
        timeline->OnStopped.Remove(this, &RewardDeliverable::OnAwaitedStopped);
}

// The wait is cleared before the callback runs, because the callback may itself call PlayThen.
// Clearing afterwards would wipe out the new wait.
void RewardDeliverable::OnAwaitedStopped(Director&) {
    DropWait();
    std::exchange(afterAwaited, nullptr)();
}

bool RewardDeliverable::SkipToEnd(Director& timeline) {
    if (!timeline.IsPlaying())
        return false;
    timeline.SetTime(timeline.GetDuration());
    timeline.Evaluate();
    return true;
}

// Icons are numbered from 1. An amount of 3 leaves icons 1 to 3 audible to the timeline and mutes
// 4 and 5; 0 mutes all, and 5 or more mutes none.
void RewardDeliverable::MuteSpareIcons(const Director& timeline, int64_t amount) {
    constexpr int IconCount = 5;
    for (int icon = 1; icon <= IconCount; ++icon)
        Timeline::AnimatorTimelineDirectorExtensions::SetGroupTrackMuteStatus(
            timeline, fmt::format("RewardIcon {}", icon), amount < icon);
}

void RewardDeliverable::ShowGain(UiText& label, int64_t amount) const {
    if (countedTitle)
        countedTitle->LocalizeCount(amount);
    UiTextNumberHelper::SetFormattedNumericalTextWithPrefixNoAlloc(label, amount, "+");
}

} // namespace Quenlo::Vantrel
