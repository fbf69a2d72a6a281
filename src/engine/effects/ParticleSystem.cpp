/*
 * Plays whole particle effects: a command walks from one system down through the objects below it
 * and acts on the swarm and state of each system it finds. Enabled systems are listed in a
 * process-wide object, which advances those that are Playing in the effects phase; simulated ones
 * move when told to. The state thus decides who drives the swarm, and a playing system falls back
 * to Stopped when its swarm has run out. Drawing hands the particles to the look once for each
 * material.
 */
#include "engine/effects/ParticleSystem.h"

#include "core/object/ProcessWide.h"
#include "engine/scene/Runtime.h"
#include "engine/scene/Time.h"

namespace Quenlo::Engine {
namespace {

template <class Visitor>
void VisitBelow(const SceneObject& object, Visitor& visit) {
    // Objects without a system are searched through too, so a gap in the hierarchy does not cut an
    // effect short.
    for (const std::unique_ptr<SceneObject>& child : object.GetChildren()) {
        for (const std::unique_ptr<Component>& component : child->GetAllComponents())
            if (auto* system = dynamic_cast<ParticleSystem*>(component.get()))
                visit(*system);
        VisitBelow(*child, visit);
    }
}

/// Visits a system and all those below it.
template <class Topmost, class Visitor>
void VisitEffect(Topmost& topmost, Visitor visit) {
    // Other systems on the topmost object itself are not visited.
    visit(topmost);
    VisitBelow(topmost.GetOwner(), visit);
}

} // namespace

class ParticleSystem::System : public Trackable {
public:
    ActiveList<ParticleSystem> Enabled;
    /// A stream of its own, so that what is on show never shifts the game's draws.
    Random Seeds = Random::ForStream("particles");

    System() { OnPhase(FramePhase::Effects).Add(this, &System::AdvanceAll); }

private:
    void AdvanceAll() {
        Enabled.ForEach([](ParticleSystem& system) {
            if (system.state == State::Playing)
                system.AdvanceAlone(system.UsesUnscaledTime ? Time::GetUnscaledDeltaTime() : Time::GetDeltaTime());
        });
    }
};

void ParticleSystem::Describe(FieldTable<ParticleSystem>& table) {
    table.Field("emission", &ParticleSystem::Emission);
    table.Field("source", &ParticleSystem::Source);
    table.Field("life", &ParticleSystem::Life);
    table.Field("space", &ParticleSystem::Space);
    table.Field("look", &ParticleSystem::Look);
    table.Field("playsOnActivation", &ParticleSystem::PlaysOnActivation);
    table.Field("usesUnscaledTime", &ParticleSystem::UsesUnscaledTime);
    table.Field("seed", &ParticleSystem::Seed);
    table.Method("Play", &ParticleSystem::Play);
    table.Method("Stop", &ParticleSystem::Stop);
    table.Method("StopAndClear", &ParticleSystem::StopAndClear);
}

void ParticleSystem::Play() {
    VisitEffect(*this, [](ParticleSystem& system) { system.PlayAlone(); });
}

void ParticleSystem::Pause() {
    ChangeState(State::Playing, State::Paused);
}

void ParticleSystem::Resume() {
    ChangeState(State::Paused, State::Playing);
}

void ParticleSystem::Stop() {
    VisitEffect(*this, [](ParticleSystem& system) {
        system.swarm.StopEmitting();
        // Playing, even after a pause or a simulation, so that the remaining particles age on the
        // system's own clock.
        system.state = system.swarm.IsOver() ? State::Stopped : State::Playing;
    });
}

void ParticleSystem::Clear() {
    VisitEffect(*this, [](ParticleSystem& system) { system.swarm.Clear(); });
}

void ParticleSystem::StopAndClear() {
    // Cleared first, the swarm is over when Stop looks at it, and the state goes straight to
    // Stopped.
    Clear();
    Stop();
}

void ParticleSystem::Simulate(float seconds) {
    VisitEffect(*this, [seconds](ParticleSystem& system) {
        // Set before advancing, since AdvanceAlone would mark a playing system as stopped once its
        // swarm ran out, and Follow would then replay from the start.
        system.state = State::Simulated;
        system.simulatedTime += seconds;
        system.AdvanceAlone(seconds);
    });
}

void ParticleSystem::SimulateFromStart(float seconds) {
    VisitEffect(*this, [](ParticleSystem& system) {
        if (!system.drawnSeed)
            system.drawnSeed = ProcessWide<System>().Seeds.NextBits();
        // StartEmitting leaves living particles in place, so they have to go first.
        system.swarm.Clear();
        system.swarm.StartEmitting(system.Seed ? *system.Seed : *system.drawnSeed);
        system.simulatedTime = 0;
    });
    Simulate(seconds);
}

bool ParticleSystem::IsPlaying() const {
    bool isAny = false;
    VisitEffect(*this, [&](const ParticleSystem& system) { isAny |= system.state == State::Playing; });
    return isAny;
}

void ParticleSystem::MoveWithWorld(const Vector3& offset, LayerMask layers) {
    const ActiveList<ParticleSystem>& systems = ProcessWide<System>().Enabled;
    for (size_t index = 0; index < systems.GetCount(); ++index)
        if (MaskOf(systems[index].GetOwner().Layer) & layers)
            systems[index].swarm.MoveWithWorld(offset);
}

void ParticleSystem::Follow(double seconds, const TimelineFrame&) {
    // A swarm cannot run backwards. From 2 to 2.5 seconds it advances by 0.5; from 2 to 1 it
    // starts from empty and runs for 1 second.
    if (state == State::Simulated && seconds >= simulatedTime)
        Simulate(static_cast<float>(seconds - simulatedTime));
    else
        SimulateFromStart(static_cast<float>(seconds));
    // Storing the given time itself keeps the rounding of float steps from adding up.
    simulatedTime = seconds;
}

void ParticleSystem::Submit(DrawList& list) {
    for (const std::shared_ptr<Material>& material : Materials)
        if (material)
            Look.Submit(list, Place(), *material, GetDrawOptions());
}

void ParticleSystem::WhenEnabled() {
    Renderer::WhenEnabled();
    ProcessWide<System>().Enabled.Add(*this);
    if (PlaysOnActivation && state == State::Stopped)
        PlayAlone();
}

void ParticleSystem::WhenDisabled() {
    Renderer::WhenDisabled();
    ProcessWide<System>().Enabled.Remove(*this);
    // A swarm left emitting would make the next PlayAlone carry on the old run instead of starting
    // a new one.
    swarm.StopEmitting();
    swarm.Clear();
    state = State::Stopped;
}

void ParticleSystem::PlayAlone() {
    if (!IsEnabled() || !GetOwner().IsActiveInHierarchy())
        return;
    state = State::Playing;
    // A paused system that still emits just goes on with its run and keeps its seed.
    if (!swarm.IsEmitting()) {
        drawnSeed = ProcessWide<System>().Seeds.NextBits();
        swarm.StartEmitting(Seed ? *Seed : *drawnSeed);
    }
}

void ParticleSystem::AdvanceAlone(float seconds) {
    swarm.Advance(seconds, GetOwner().GetLocalToWorld());
    if (state == State::Playing && swarm.IsOver())
        state = State::Stopped;
}

void ParticleSystem::ChangeState(State from, State to) {
    VisitEffect(*this, [=](ParticleSystem& system) {
        if (system.state == from)
            system.state = to;
    });
}

PlacedParticles ParticleSystem::Place() const {
    // World particles already lie where they are shown; local ones are carried along by their
    // object.
    return {GetParticles(), Life, Space == ParticleSpace::Local ? GetOwner().GetLocalToWorld() : Matrix4()};
}

} // namespace Quenlo::Engine
