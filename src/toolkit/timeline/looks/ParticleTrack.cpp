/*
 * Steps the bound particle system by hand, following the first active clip. The mixer remembers
 * which clip it played last, and a change of clip restarts the effect. With no active clip the
 * system is stopped and cleared.
 */
#include "toolkit/timeline/looks/ParticleTrack.h"

#include "engine/effects/ParticleSystem.h"
#include "toolkit/timeline/MixerBehaviourBase.h"

namespace Quenlo::Timeline {

using namespace Engine;

namespace {

class ParticleMixerBehaviour final : public MixerBehaviourBase<ParticleClip, ParticleSystem> {
    void Apply(ParticleSystem& particle, const TimelineFrame& frame) override {
        if (clips.empty())
            return;
        const ParticleClip* clip = FindFirstActiveClip();
        // The gap between clips stores null here, so entering the same clip again counts as a
        // fresh start.
        const bool isEntering = std::exchange(playing, clip) != clip;
        if (!clip)
            return particle.StopAndClear();
        const bool isJump = frame.IsSeek || frame.DeltaTime <= 0;
        if (isEntering || (isJump && !clip->DontResetOnSeek))
            particle.SimulateFromStart(static_cast<float>(GetStartingTime(*clip, frame)));
        else
            particle.Simulate(static_cast<float>(frame.DeltaTime));
    }

    void Restore(ParticleSystem& particle) override { particle.StopAndClear(); }

    // Entering at local time 3 with a step of 0.02 starts at 3, or at 0.02 if the clip ignores
    // seeks. The minimum keeps a long step from running ahead of the clip.
    static double GetStartingTime(const ParticleClip& clip, const TimelineFrame& frame) {
        return clip.DontResetOnSeek ? std::min(frame.DeltaTime, clip.GetLocalTime()) : clip.GetLocalTime();
    }

    const ParticleClip* playing = nullptr;
};

} // namespace

void ParticleClip::Describe(FieldTable<ParticleClip>& table) {
    table.Field("dontReset", &ParticleClip::DontResetOnSeek);
}

std::unique_ptr<TrackMixer> ParticleTrack::CreateMixer() const {
    return std::make_unique<ParticleMixerBehaviour>();
}

} // namespace Quenlo::Timeline
