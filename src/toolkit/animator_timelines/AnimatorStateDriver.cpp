/*
 * Keeps a set of playable entries in step with an animator's states. A state behaviour reports
 * enters and exits by path hash to the proxy's driver, which finds the entry, counts the visit and
 * calls the subclass to play or stop it. Updates also hand on the animator's speed once it has
 * moved far enough.
 */
#include "toolkit/animator_timelines/AnimatorStateDriver.h"

#include <cmath>

namespace Quenlo::Timeline {

using namespace Engine;

void AnimatorStateEntry::Describe(FieldTable<AnimatorStateEntry>& table) {
    table.Field("state", &AnimatorStateEntry::State).Required();
}

void AnimatorStateDriver::Describe(FieldTable<AnimatorStateDriver>& table) {
    table.Field("targetAnimator", &AnimatorStateDriver::TargetAnimator);
}

void AnimatorStateDriver::OnAnimationStateEnter(int32_t stateHash) {
    if (const std::optional<size_t> index = FindEntry(stateHash)) {
        ++activeTimelineInstances[stateHash];
        PlayEntry(*index);
    }
}

void AnimatorStateDriver::OnAnimationStateExit(int32_t stateHash) {
    const std::optional<size_t> index = FindEntry(stateHash);
    const auto count = activeTimelineInstances.find(stateHash);
    // With enter, enter, exit the count goes 1, 2, 1 and the entry plays on; the second exit makes
    // it 0 and stops it. An exit for a state that was never entered finds no count and does
    // nothing.
    if (index && count != activeTimelineInstances.end() && --count->second <= 0)
        StopEntry(*index);
}

void AnimatorStateDriver::SyncTimelinesToAnimatorSpeed() {
    constexpr float SmallestSpeedChange = 0.05f;
    // The comparison is with the speed last handed on, so small steps add up: from 1.00, a move to
    // 1.03 is held back, but 1.06 goes through.
    if (!TargetAnimator || std::abs(timelinePlaySpeed - TargetAnimator->Speed) < SmallestSpeedChange)
        return;
    timelinePlaySpeed = TargetAnimator->Speed;
    for (size_t index = 0; index < GetEntryCount(); ++index)
        SetEntrySpeed(index, timelinePlaySpeed);
}

void AnimatorStateDriver::StopPlayingTimelines() {
    TargetAnimator->Speed = 0;
    // Matches the animator's new speed, so updates hand on nothing until that speed is changed
    // again.
    timelinePlaySpeed = 0;
    for (size_t index = 0; index < GetEntryCount(); ++index)
        StopEntry(index);
}

std::optional<size_t> AnimatorStateDriver::FindEntry(int32_t stateHash) const {
    for (size_t index = 0; index < GetEntryCount(); ++index)
        if (GetEntry(index).IsFor(stateHash))
            return index;
    return std::nullopt;
}

void AnimatorStateDriverProxy::Describe(FieldTable<AnimatorStateDriverProxy>& table) {
    table.Field("target", &AnimatorStateDriverProxy::target);
}

void ReportingStateBehaviour::WhenEntered(Animator& animator, const AnimatorStateInfo& state) {
    if (const Ref<AnimatorStateDriver> driver = GetProxy(animator.GetOwner()).target)
        driver->OnAnimationStateEnter(state.FullPathHash);
}

void ReportingStateBehaviour::WhenExited(Animator& animator, const AnimatorStateInfo& state) {
    if (const Ref<AnimatorStateDriver> driver = GetProxy(animator.GetOwner()).target)
        driver->OnAnimationStateExit(state.FullPathHash);
}

} // namespace Quenlo::Timeline
