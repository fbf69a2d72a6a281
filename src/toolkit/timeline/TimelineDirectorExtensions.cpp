/*
 * Starts, stops and rewires directors, and finds tracks and clips in their timelines by name.
 * Lookups by name begin at `GetTimeline`, so a missing timeline fails there, before anything is
 * changed. Bindings and references are set on the director, whereas mutes, swapped animations and
 * reference keys are written to the timeline itself and concern whatever else uses it.
 */
#include "toolkit/timeline/TimelineDirectorExtensions.h"

#include "core/errors/Exceptions.h"
#include "engine/scene/SceneObject.h"
#include "engine/timeline/tracks/AnimationTrack.h"
#include "engine/timeline/tracks/ControlTrack.h"

#include <fmt/format.h>

namespace Quenlo::Timeline::TimelineDirectorExtensions {

using namespace Engine;

void StopAndReset(Director& director) {
    director.SetTime(0);
    // The initial time is reset as well, because `TimelineBookmarkComponent::Play` leaves it at
    // its bookmark.
    director.SetInitialTime(0);
    director.Evaluate();
    director.Stop();
}

void PlayFromStart(Director& director, bool rebuildGraph) {
    // Needed when the timeline was changed beforehand: mutes, for example, show only in a graph
    // built after them.
    if (rebuildGraph)
        director.RebuildGraph();
    director.SetInitialTime(0);
    director.SetTime(0);
    director.Play();
}

void PlayWithSpeed(Director& director, double speed) {
    // Built only when missing, so that a director in mid-play keeps its graph.
    if (!director.HasGraph())
        director.RebuildGraph();
    director.SetSpeed(speed);
    director.Play();
}

TimelineAsset& GetTimeline(const Director& director) {
    if (!director.Timeline)
        throw InvalidCastException(fmt::format("The director of \"{}\" has no timeline", director.GetName()));
    return *director.Timeline;
}

// When no output track has the name, nothing is bound and nothing is reported.
void SetBinding(Director& director, std::string_view trackName, const Ref<Object>& value) {
    for (const Track* track : GetTimeline(director).GetOutputTracks())
        if (track->Name == trackName)
            director.SetBinding(*track, value);
}

void SetAnimationBinding(Director& director, std::string_view trackName, std::string_view clipName,
                         std::shared_ptr<AnimationClip> animation) {
    AnimationTrackClip& clip = *GetClip<AnimationTrackClip>(director, trackName, clipName);
    // The shared clip holds the new animation only while the graph is built; the second swap puts
    // the old one back. A later rebuild therefore reads the original animation again, for instance
    // through `PlayFromStart` with `rebuildGraph` set.
    std::swap(clip.Animation, animation);
    director.RebuildGraph();
    std::swap(clip.Animation, animation);
}

void SetControlTrackSourceObject(Director& director, std::string_view trackName, std::string_view clipName,
                                 const Ref<SceneObject>& source) {
    ControlClip& clip = *GetClip<ControlClip>(director, trackName, clipName);
    // An empty key is filled in once and stays in the clip: track "Effects" with clip "Burst"
    // gives "Effects/Burst". An existing key is kept, so clips that share one also share the
    // source object.
    if (clip.SourceObject.Key.empty())
        clip.SourceObject.Key = fmt::format("{}/{}", trackName, clipName);
    director.SetReference(clip.SourceObject.Key, source);
}

void ForEachTrack(const Director& director, std::string_view trackName, const std::function<void(Track&)>& action) {
    for (Track* output : GetTimeline(director).GetOutputTracks())
        output->VisitTree([&](Track& track) {
            if (track.Name == trackName)
                action(track);
        });
}

void SetTrackMuteStatus(const Director& director, std::string_view trackName, bool muted) {
    ForEachTrack(director, trackName, [muted](Track& track) { track.IsMuted = muted; });
}

void MuteTrack(const Director& director, std::string_view trackName) {
    SetTrackMuteStatus(director, trackName, true);
}

void UnmuteTrack(const Director& director, std::string_view trackName) {
    SetTrackMuteStatus(director, trackName, false);
}

Ref<Track> GetTrackRecursive(Track& track, std::string_view trackName) {
    if (track.Name == trackName)
        return track;
    // Searches depth first: a match deep under the first child wins over a second child that has
    // the name itself.
    for (const std::unique_ptr<Track>& child : track.Children)
        if (const Ref<Track> found = GetTrackRecursive(*child, trackName))
            return found;
    return nullptr;
}

Ref<Track> GetTrack(const Director& director, std::string_view trackName) {
    const TimelineAsset& timeline = GetTimeline(director);
    for (Track* output : timeline.GetOutputTracks())
        if (const Ref<Track> found = GetTrackRecursive(*output, trackName))
            return found;
    throw ArgumentNullException(fmt::format("Could not find the track {} on {}", trackName, timeline.Name));
}

Ref<Clip> GetClip(const Director& director, std::string_view trackName, std::string_view clipName) {
    // A second track of the same name is not searched, even when the first lacks the clip.
    for (const std::unique_ptr<Clip>& clip : GetTrack(director, trackName)->Clips)
        if (clip->Name == clipName)
            return clip.get();
    // The timeline's name can be read here because `GetTrack` has already thrown if there is no
    // timeline.
    throw ArgumentNullException(fmt::format("Could not find clip [{}] on [{}] at [{}] timeline.", clipName, trackName,
                                            director.Timeline->Name));
}

} // namespace Quenlo::Timeline::TimelineDirectorExtensions
