#pragma once

#include "engine/timeline/Track.h"

namespace Quenlo::Timeline {

class ParticleClip final : public Engine::Clip {
    QN_TYPE(ParticleClip, Engine::Clip);

    /// After a seek the effect goes on from where it was, instead of showing that moment of the clip.
    bool DontResetOnSeek = false;

    bool CanExtrapolate() const override { return false; }

    static void Describe(FieldTable<ParticleClip>& table);
};

/// Runs the bound particle system on the timeline's clock while one of its clips is active, and keeps it empty
/// otherwise. Each clip starts the effect afresh.
class ParticleTrack final : public Engine::Track {
    QN_TYPE(ParticleTrack, Engine::Track);

    std::unique_ptr<Engine::TrackMixer> CreateMixer() const override;
};

} // namespace Quenlo::Timeline
