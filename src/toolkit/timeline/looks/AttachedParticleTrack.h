#pragma once

#include "engine/timeline/SceneReference.h"
#include "engine/timeline/TimelineFrame.h"
#include "engine/timeline/Track.h"

namespace Quenlo::Engine {
class ParticleSystem;
}

namespace Quenlo::Timeline {

/// Plays a particle system of the scene, or a copy of a template that lives exactly as long as the clip is active.
class AttachedParticleClip final : public Engine::Clip {
    QN_TYPE(AttachedParticleClip, Engine::Clip);

    Engine::SceneReference ParticleTemplate;
    /// In the world.
    Vector3 Offset;
    /// Where a copy goes.
    Engine::SceneReference Parent;

    bool CanExtrapolate() const override { return false; }

    // For a graph's copy.

    void PlayAt(const Vector3& anchor, const Engine::TimelineFrame& frame);
    void DestroyObsoleteParticle();

    static void Describe(FieldTable<AttachedParticleClip>& table);

private:
    void BindParticle(const Ref<Engine::ParticleSystem>& source);

    Ref<Engine::ParticleSystem> particle;
    /// The object of `particle`, when that is a copy.
    Ref<Engine::SceneObject> instantiateParticle;
};

/// Keeps the effects of its clips at the bound object, or else at the origin, on the timeline's clock.
class AttachedParticleTrack final : public Engine::Track {
    QN_TYPE(AttachedParticleTrack, Engine::Track);

    std::unique_ptr<Engine::TrackMixer> CreateMixer() const override;
};

} // namespace Quenlo::Timeline
