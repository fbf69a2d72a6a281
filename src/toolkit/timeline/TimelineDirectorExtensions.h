#pragma once

#include "engine/timeline/Director.h"
#include "toolkit/timeline/TweenTrack.h"

namespace Quenlo::Engine {
class AnimationClip;
class SceneObject;
} // namespace Quenlo::Engine

/// What views do with their directors. Names are compared exactly. Whatever looks for a track throws
/// `InvalidCastException` when the director has no timeline.
namespace Quenlo::Timeline::TimelineDirectorExtensions {

/// Shows the first frame and stops.
void StopAndReset(Engine::Director& director);
void PlayFromStart(Engine::Director& director, bool rebuildGraph = false);
/// A director that has started keeps its time.
void PlayWithSpeed(Engine::Director& director, double speed);

/// Throws when the director has none.
Engine::TimelineAsset& GetTimeline(const Engine::Director& director);

/// Binds every output track of that name; child tracks are not searched.
void SetBinding(Engine::Director& director, std::string_view trackName, const Ref<Object>& value);
/// Rebuilds the graph with another animation in that clip, and leaves the shared timeline as it was.
void SetAnimationBinding(Engine::Director& director, std::string_view trackName, std::string_view clipName,
                         std::shared_ptr<Engine::AnimationClip> animation);
/// Takes effect in the next graph.
void SetControlTrackSourceObject(Engine::Director& director, std::string_view trackName, std::string_view clipName,
                                 const Ref<Engine::SceneObject>& source);

/// Makes a target that reports to `update`, and binds it. Both its ends are zero; the caller keeps it.
template <class T>
std::unique_ptr<TweenTrackOf<T>> GetTweenTrack(Engine::Director& director, std::string_view trackName,
                                               const Callback<T>& update) {
    auto target = std::make_unique<TweenTrackOf<T>>();
    target->UpdateDelegate = update;
    SetBinding(director, trackName, target.get());
    return target;
}

/// Visits every output track of that name, and every such track below an output track.
void ForEachTrack(const Engine::Director& director, std::string_view trackName,
                  const std::function<void(Engine::Track&)>& action);

/// Mutes are kept in the shared timeline, and show in the next graph built from it.
void SetTrackMuteStatus(const Engine::Director& director, std::string_view trackName, bool muted);
void MuteTrack(const Engine::Director& director, std::string_view trackName);
void UnmuteTrack(const Engine::Director& director, std::string_view trackName);

/// The track itself or the first one below it with that name; empty when there is none.
Ref<Engine::Track> GetTrackRecursive(Engine::Track& track, std::string_view trackName);
/// The first that `ForEachTrack` would visit. Throws `ArgumentNullException` when there is none.
Ref<Engine::Track> GetTrack(const Engine::Director& director, std::string_view trackName);
/// The first clip of that name on `GetTrack`'s track. Throws `ArgumentNullException` when there is none.
Ref<Engine::Clip> GetClip(const Engine::Director& director, std::string_view trackName, std::string_view clipName);

/// Throws `InvalidCastException` when the track is of another kind.
template <class T>
Ref<T> GetTrack(const Engine::Director& director, std::string_view trackName) {
    return GetTrack(director, trackName).Cast<T>();
}

/// Empty when the clip is of another kind.
template <class T>
Ref<T> GetClip(const Engine::Director& director, std::string_view trackName, std::string_view clipName) {
    return GetClip(director, trackName, clipName).As<T>();
}

} // namespace Quenlo::Timeline::TimelineDirectorExtensions
