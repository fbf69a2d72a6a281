#pragma once

#include "engine/effects/ParticleLook.h"
#include "engine/render/Renderer.h"
#include "engine/timeline/ITimeControlled.h"

namespace Quenlo::Engine {

/// Bears, moves and draws particles. An effect is one system with any number of others on the objects below it: every
/// command and question here takes those in, so the topmost stands for the whole. Deactivation stops and clears it.
///
/// In a canvas that has a camera it is measured in the canvas's units, and sorts among the graphics by `SortingOrder`.
class ParticleSystem final : public Renderer, public ITimeControlled, public ParticleRecipe {
    QN_TYPE(ParticleSystem, Renderer);

    ParticleLook Look;
    bool PlaysOnActivation = true;
    bool UsesUnscaledTime = false;
    /// Makes every run the same. It is read when the emission starts.
    std::optional<uint32_t> Seed;

    /// Runs on its own clock, and starts emitting unless it still is. An inactive system ignores it.
    void Play();
    /// Freezes what is playing.
    void Pause();
    /// Goes on from a pause, and starts nothing that was over.
    void Resume();
    /// Ends the emission; the particles live out their time.
    void Stop();
    /// Removes the particles; the emission goes on.
    void Clear();
    void StopAndClear();

    /// Advances it by hand. From then on it stands still between calls, until `Play` or `Stop`.
    void Simulate(float seconds);
    /// The same, but from empty: it shows what a run looks like after that long, and nothing at 0.
    void SimulateFromStart(float seconds);

    /// Whether it is running on its own clock, with particles alive or still to come.
    bool IsPlaying() const;
    /// Of this system alone, oldest first.
    std::span<const Particle> GetParticles() const { return swarm.GetParticles(); }

    /// For a world that is put somewhere else as a whole: takes along what the systems on those layers have left
    /// behind.
    static void MoveWithWorld(const Vector3& offset, LayerMask layers);

    void BeginControl() override { SimulateFromStart(0); }
    void Follow(double seconds, const TimelineFrame& leader) override;
    void EndControl() override { StopAndClear(); }

    Bounds GetBounds() const override { return Look.GetBounds(Place()); }
    void Submit(DrawList& list) override;

    static void Describe(FieldTable<ParticleSystem>& table);

protected:
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    class System;
    enum class State { Stopped, Playing, Paused, Simulated };

    void PlayAlone();
    void AdvanceAlone(float seconds);
    void ChangeState(State from, State to);
    PlacedParticles Place() const;

    ParticleSwarm swarm{*this};
    State state = State::Stopped;
    /// Stands in for `Seed`. It lasts until the next `Play`, so that scrubbing shows one and the same run.
    std::optional<uint64_t> drawnSeed;
    /// How far `Simulate` has taken it since its start.
    double simulatedTime = 0;
};

} // namespace Quenlo::Engine
