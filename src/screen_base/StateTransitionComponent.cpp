/*
 * Picks and plays the timeline for a screen's way in or out, depending on which screen is on the
 * other side. The play methods return how long the timeline lasts, with 0 meaning that none was
 * started, and remember the chosen entry in activeTimeline. StopTransition uses that to finish it
 * early.
 */
#include "screen_base/StateTransitionComponent.h"

#include "engine/scene/SceneObject.h"
#include "engine/timeline/Director.h"
#include "shell/screen_stack/IStateBase.h"

#include <algorithm>

namespace Quenlo::Vantrel {

using Timeline::TimelineEntry;

namespace {

/// Null when the chosen entry has no director.
const TimelineEntry* ChooseTimeline(const TimelineEntry& fallback, const std::vector<TransitionEntry>& specific,
                                    const IStateBase& other) {
    // The first entry with the other screen's class name wins. If that entry has no director the
    // result is null, not the fallback, so a specific entry can switch the animation off for one
    // screen.
    const auto found = std::ranges::find(specific, other.GetClassName(), &TransitionEntry::StateName);
    const TimelineEntry& chosen = found == specific.end() ? fallback : found->Entry;
    return chosen.Transition ? &chosen : nullptr;
}

} // namespace

void TransitionEntry::Describe(FieldTable<TransitionEntry>& table) {
    table.Field("stateName", &TransitionEntry::StateName).Required();
    table.Field("timelineEntry", &TransitionEntry::Entry);
}

void StateTransitionComponent::Describe(FieldTable<StateTransitionComponent>& table) {
    table.Field("defaultIn", &StateTransitionComponent::defaultIn);
    table.Field("defaultOut", &StateTransitionComponent::defaultOut);
    table.Field("transitionsIn", &StateTransitionComponent::transitionsIn);
    table.Field("transitionsOut", &StateTransitionComponent::transitionsOut);
    table.Field("interceptableInTransitions", &StateTransitionComponent::IsTransitionInInterceptable);
    table.Field("interceptableOutTransitions", &StateTransitionComponent::IsTransitionOutInterceptable);
    table.Field("useUnscaledDeltaTime", &StateTransitionComponent::UseUnscaledDeltaTime);
    table.Field("skippableState", &StateTransitionComponent::skippableState);
}

void StateTransitionComponent::WhenCreated() {
    // A reference that came with the component's data is kept; the owner is searched only when
    // there is none.
    if (!skippableState)
        skippableState = GetOwner().GetComponent<ISkippableTransition>();
}

float StateTransitionComponent::PlayTransitionOut(const IStateBase* toState) {
    if (!toState || (skippableState && skippableState->ShouldSkipTransitionOut(*toState)))
        return 0;
    const TimelineEntry* entry = ChooseTimeline(defaultOut, transitionsOut, *toState);
    if (!entry)
        return 0;
    // This points into defaultOut or transitionsOut, so those must not be changed or resized while
    // it is set.
    activeTimeline = entry;
    entry->Transition->Evaluate();
    return entry->PlayTimelineEntry();
}

float StateTransitionComponent::PlayTransitionIn(const IStateBase* fromState) {
    if (!fromState || (skippableState && skippableState->ShouldSkipTransitionIn(*fromState)))
        return 0;
    const TimelineEntry* entry = ChooseTimeline(defaultIn, transitionsIn, *fromState);
    if (!entry)
        return 0;
    const float duration = entry->PlayTimelineEntry();
    // Evaluated after the start, the reverse of PlayTransitionOut, so the pose applied is that of
    // the timeline just started.
    entry->Transition->Evaluate();
    activeTimeline = entry;
    return duration;
}

void StateTransitionComponent::StopTransition() {
    // Clearing the pointer first makes a repeated stop do nothing.
    const TimelineEntry* entry = std::exchange(activeTimeline, nullptr);
    if (!entry || !entry->Transition)
        return;
    // The end pose is applied before the stop: a timeline of 0.6 that is cut off at 0.2 jumps to
    // 0.6, so the views do not stay halfway.
    entry->Transition->SetTime(entry->Transition->GetDuration());
    entry->Transition->Evaluate();
    entry->Stop();
}

} // namespace Quenlo::Vantrel
