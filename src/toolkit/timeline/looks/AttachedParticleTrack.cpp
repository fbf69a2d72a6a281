/*
 * Binds a particle system to each clip when it becomes active, moves it with the anchor and
 * simulates it by the timeline's step, then lets it go when the clip is over. Whether a clip holds
 * a system is also its record of having started. Dropping the graph releases whatever is still
 * held.
 */
#include "toolkit/timeline/looks/AttachedParticleTrack.h"

#include "engine/effects/ParticleSystem.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Scene.h"
#include "engine/timeline/TrackMixer.h"

namespace Quenlo::Timeline {

using namespace Engine;

namespace {

// Decides by the scene that the source belongs to: a template is copied, while any other system is
// used directly.
bool ShouldInstantiateParticles(const ParticleSystem& source) {
    return source.GetOwner().GetScene().HoldsTemplates();
}

class AttachedParticleMixerBehaviour final : public MixerOf<AttachedParticleClip> {
    void Mix(const TimelineFrame& frame, Object* binding) override {
        const SceneObject* anchor = SceneObjectOf(binding);
        // Clips may share a system of the scene, so the one that is over lets go before the next takes it.
        for (AttachedParticleClip& clip : GetClips())
            if (!clip.IsActive())
                clip.DestroyObsoleteParticle();
        // Without an anchor the offset counts from the origin.
        for (AttachedParticleClip& clip : GetClips())
            if (clip.IsActive())
                clip.PlayAt(anchor ? anchor->GetPosition() : Vector3(), frame);
    }

    void WhenDropped() override {
        for (AttachedParticleClip& clip : GetClips())
            clip.DestroyObsoleteParticle();
    }
};

} // namespace

void AttachedParticleClip::Describe(FieldTable<AttachedParticleClip>& table) {
    table.Field("particleTemplate", &AttachedParticleClip::ParticleTemplate);
    table.Field("offset", &AttachedParticleClip::Offset);
    table.Field("parent", &AttachedParticleClip::Parent);
}

void AttachedParticleClip::PlayAt(const Vector3& anchor, const TimelineFrame& frame) {
    const Ref<ParticleSystem> source = ParticleTemplate.Target.As<ParticleSystem>();
    if (!source)
        return;
    // Read before BindParticle fills the field, or the first frame would not count as a start.
    const bool isStarting = !particle;
    if (isStarting)
        BindParticle(source);
    // Set on each call, so the effect follows an anchor that moves, and before simulating, so that
    // the step already runs at the new place.
    particle->GetOwner().SetPosition(anchor + Offset);
    // A step of zero or less cannot be played onwards, so the state is built again from the clip's
    // local time. Entering at local time 1.5 likewise shows the effect 1.5 along.
    if (isStarting || frame.DeltaTime <= 0)
        particle->SimulateFromStart(static_cast<float>(GetLocalTime()));
    else
        particle->Simulate(static_cast<float>(frame.DeltaTime));
}

void AttachedParticleClip::BindParticle(const Ref<ParticleSystem>& source) {
    particle = source;
    if (ShouldInstantiateParticles(*source)) {
        particle = Instantiate(source, Parent.GetSceneObject());
        instantiateParticle = particle->GetOwner();
    }
    particle->Seed = 0;
}

// Runs on every mix while the clip is inactive, so it must cope with holding nothing. Clearing the
// particle field makes the next PlayAt bind and start again. For a system of the scene only the
// stop applies, as there is no copy to destroy.
void AttachedParticleClip::DestroyObsoleteParticle() {
    if (const Ref<ParticleSystem> obsolete = std::exchange(particle, nullptr))
        obsolete->StopAndClear();
    Destroy(std::exchange(instantiateParticle, nullptr));
}

std::unique_ptr<TrackMixer> AttachedParticleTrack::CreateMixer() const {
    return std::make_unique<AttachedParticleMixerBehaviour>();
}

} // namespace Quenlo::Timeline
