/*
 * Registers the timeline's object types in three groups: the director, the asset and the basic
 * track parts; the action, activation, control and signal types; then animation and audio events.
 * `SceneReference` is not among them because it is a value that goes through `CustomValue`.
 */
#include "engine/timeline/TimelineTypes.h"

#include "engine/timeline/Director.h"
#include "engine/timeline/tracks/ActionTrack.h"
#include "engine/timeline/tracks/ActivationTrack.h"
#include "engine/timeline/tracks/AnimationTrack.h"
#include "engine/timeline/tracks/AudioEventTrack.h"
#include "engine/timeline/tracks/ControlTrack.h"
#include "engine/timeline/tracks/SignalTrack.h"

namespace Quenlo::Engine {

void RegisterTimelineTypes() {
    RegisterTypes<Director, TimelineAsset, Clip, Marker, GroupTrack, MarkerTrack>();
    RegisterTypes<ActionTrack, ActivationTrack, ControlTrack, ControlClip, SignalTrack, Signal>();
    RegisterTypes<AnimationTrack, AnimationTrackClip, AudioEventTrack, AudioEventMarker, AudioEventClip>();
}

} // namespace Quenlo::Engine
