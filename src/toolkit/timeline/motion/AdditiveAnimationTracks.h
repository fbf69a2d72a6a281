#pragma once

#include "engine/timeline/tracks/AnimationTrack.h"

namespace Quenlo::Timeline {

/// Adds its clips to whatever the bound animator shows: a lean or a shake over a run cycle.
class AdditiveAnimationTrack final : public Engine::AnimationTrack {
    QN_TYPE(AdditiveAnimationTrack, Engine::AnimationTrack);

    std::unique_ptr<Engine::TrackMixer> CreateMixer() const override;
};

/// Its own clips make a pose as usual, and each child track adds its clips on top.
class LayeredAdditiveAnimationTrack final : public Engine::AnimationTrack {
    QN_TYPE(LayeredAdditiveAnimationTrack, Engine::AnimationTrack);

    std::unique_ptr<Engine::TrackMixer> CreateChildMixer(const Engine::Track& child) const override;
};

/// Plays the animation that its director files among its assets, so that one timeline can serve many characters.
class AnimationClipOverride final : public Engine::AnimationTrackClip {
    QN_TYPE(AnimationClipOverride, Engine::AnimationTrackClip);

    std::string OverrideClip = "clip";

    static void Describe(FieldTable<AnimationClipOverride>& table);

protected:
    void WhenCopiedFor(const Engine::Director& director) override;
};

} // namespace Quenlo::Timeline
