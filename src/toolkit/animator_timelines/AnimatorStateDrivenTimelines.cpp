/*
 * Plays a timeline director beside each animator state that has an entry. The shared driver picks
 * the entry by state hash and calls the play, stop and speed hooks here, while the state behaviour
 * finds the proxy that links the animator's object to the driver. Track bindings and lookups by
 * director name go through the same entry list.
 */
#include "toolkit/animator_timelines/AnimatorStateDrivenTimelines.h"

#include "engine/scene/SceneObject.h"
#include "toolkit/animator_timelines/AnimatorTimelineDirectorExtensions.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Timeline {

using namespace Engine;

void AnimatorTimelineEntry::Describe(FieldTable<AnimatorTimelineEntry>& table) {
    table.Inherit<AnimatorStateEntry>();
    table.Field("director", &AnimatorTimelineEntry::PlayableDirector).Required();
}

void AnimatorStateDrivenTimelines::Describe(FieldTable<AnimatorStateDrivenTimelines>& table) {
    table.Field("entries", &AnimatorStateDrivenTimelines::AnimatorTimelines);
}

void AnimatorStateDrivenTimelines::SetTrackBinding(std::string_view trackName, const Ref<Object>& target) const {
    for (const AnimatorTimelineEntry& entry : AnimatorTimelines)
        TimelineDirectorExtensions::SetBinding(*entry.PlayableDirector, trackName, target);
}

Ref<Director> AnimatorStateDrivenTimelines::GetTimeline(std::string_view timelineName) const {
    for (const AnimatorTimelineEntry& entry : AnimatorTimelines)
        if (entry.PlayableDirector->GetName() == timelineName)
            return entry.PlayableDirector;
    return nullptr;
}

void AnimatorStateDrivenTimelines::PlayEntry(size_t index) {
    Director& director = *AnimatorTimelines[index].PlayableDirector;
    // Muting has to come before the graph is rebuilt, because a changed mute flag shows only in
    // the next graph. The lookup throws if the director has no timeline asset.
    if (const auto track =
            AnimatorTimelineDirectorExtensions::GetGroupTrack(director, AnimatorTimelineReferenceTrackName))
        track->IsMuted = true;
    // A state that starts over takes its timeline back with it.
    director.SetTime(director.GetInitialTime());
    director.RebuildGraph();
    director.Play();
}

void AnimatorStateDrivenTimelines::StopEntry(size_t index) {
    if (const Ref<Director> director = AnimatorTimelines[index].PlayableDirector)
        director->Stop();
}

void AnimatorStateDrivenTimelines::SetEntrySpeed(size_t index, float speed) {
    // The driver sends a new speed to all entries, so this one may not have played yet and have no
    // graph to take it.
    if (const Ref<Director> director = AnimatorTimelines[index].PlayableDirector; director && director->HasGraph())
        director->SetSpeed(speed);
}

AnimatorStateDriverProxy& TimelineAnimationStateBehaviour::GetProxy(const SceneObject& animatorObject) const {
    if (const auto proxy = animatorObject.GetComponent<AnimatorStateDrivenTimelinesProxy>())
        return *proxy;
    throw NullReferenceException("TimelineAnimationStateBehaviour inside an Animator that doesn't have an "
                                 "AnimatorStateDrivenTimelines component attached");
}

} // namespace Quenlo::Timeline
