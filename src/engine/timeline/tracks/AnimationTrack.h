#pragma once

#include "engine/animation/AnimationClip.h"
#include "engine/timeline/TimelineFrame.h"
#include "engine/timeline/Track.h"

namespace Quenlo::Engine {

/// Places an animation on a track.
class AnimationTrackClip : public Clip {
    QN_TYPE(AnimationTrackClip, Clip);

    std::shared_ptr<AnimationClip> Animation;
    /// Seconds into the animation at which the clip starts.
    double Offset = 0;
    double Speed = 1;
    /// Seconds over which it takes over from what lies beneath it, or from a clip that it overlaps, and hands back.
    float BlendIn = 0;
    float BlendOut = 0;

    /// For a graph's copy.
    ClipSample GetSample() const;
    void SendEvents(const SceneObject& root, const TimelineFrame& frame) const;

    static void Describe(FieldTable<AnimationTrackClip>& table);

private:
    double ToAnimationTime(double localTime) const { return Offset + localTime * Speed; }
};

/// Lays `AnimationTrackClip`s over the bound animator while the director is playing or paused. It may also be bound to
/// a scene object, which is given an animator if it has none. Without a controller to take over, the last pose stays.
class AnimationTrack : public Track {
    QN_TYPE(AnimationTrack, Track);

    std::unique_ptr<TrackMixer> CreateMixer() const override;

protected:
    static std::unique_ptr<TrackMixer> CreateBlendingMixer(Blending blending);
};

} // namespace Quenlo::Engine
