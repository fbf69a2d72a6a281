/*
 * Finds the object's director on creation, listens for its stop while enabled, and turns the
 * configured behaviour into a seek or the destruction of the object. Stopping and disabling share
 * `Apply`, except that disabling with `ForceFirstFrame` also stops the director.
 */
#include "toolkit/timeline/TimelinePlaybackComponent.h"

#include "core/errors/Exceptions.h"
#include "engine/scene/SceneObject.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Timeline {

using namespace Engine;

void TimelinePlaybackComponent::Describe(FieldTable<TimelinePlaybackComponent>& table) {
    table.Field("behaviourOnDisable", &TimelinePlaybackComponent::BehaviourOnDisable);
    table.Field("behaviourOnStop", &TimelinePlaybackComponent::BehaviourOnStop);
}

void TimelinePlaybackComponent::WhenCreated() {
    timeline = GetOwner().GetComponent<Director>();
    if (!timeline)
        throw NullReferenceException("TimelinePlaybackComponent needs a timeline component.");
}

void TimelinePlaybackComponent::WhenEnabled() {
    if (timeline)
        timeline->OnStopped.Add(this, &TimelinePlaybackComponent::OnTimelineStop);
}

void TimelinePlaybackComponent::WhenDisabled() {
    if (!timeline)
        return;
    // Comes first so that a stop made below does not also trigger `BehaviourOnStop`; with
    // `ForceLastFrame` there, the first frame just shown would be replaced by the last.
    timeline->OnStopped.Remove(this, &TimelinePlaybackComponent::OnTimelineStop);
    if (BehaviourOnDisable == PlaybackStopBehaviour::ForceFirstFrame)
        TimelineDirectorExtensions::StopAndReset(*timeline);
    else
        Apply(BehaviourOnDisable);
}

void TimelinePlaybackComponent::OnTimelineStop(Director&) {
    Apply(BehaviourOnStop);
}

void TimelinePlaybackComponent::Apply(PlaybackStopBehaviour behaviour) {
    switch (behaviour) {
    case PlaybackStopBehaviour::None:
        return;
    case PlaybackStopBehaviour::ForceFirstFrame:
        return ShowFrame(0);
    case PlaybackStopBehaviour::ForceLastFrame:
        return ShowFrame(timeline->GetDuration());
    case PlaybackStopBehaviour::Destroy:
        // Takes the whole object, director included, and not just this component.
        return Destroy(Ref<SceneObject>(GetOwner()));
    }
}

void TimelinePlaybackComponent::ShowFrame(double time) {
    timeline->SetTime(time);
    // A stopped director does not advance by itself, so the new time has to be evaluated
    // explicitly to become visible.
    timeline->Evaluate();
}

} // namespace Quenlo::Timeline
