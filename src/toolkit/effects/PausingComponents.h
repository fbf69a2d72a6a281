#pragma once

// Each of these lists parts that move on their own clock. The static `Pause` of its kind reaches every enabled one, and
// resumes only what it paused. Enabling one forgets what that was.

#include "core/tasks/Task.h"
#include "engine/scene/Component.h"

#include <optional>

namespace Quenlo::Engine {
class Director;
class ParticleSystem;
class TrailRenderer;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

class ParticleSystemPausingComponent final : public Engine::Component {
    QN_TYPE(ParticleSystemPausingComponent, Component);

    std::vector<Ref<Engine::ParticleSystem>> ParticleSystems;

    static void Pause(bool value);
    static void Describe(FieldTable<ParticleSystemPausingComponent>& table);

private:
    void WhenEnabled() override;
    void WhenDisabled() override;
    void PauseParticles(bool value);

    std::vector<Ref<Engine::ParticleSystem>> pausedParticleSystems;
};

class TimelinePausingComponent final : public Engine::Component {
    QN_TYPE(TimelinePausingComponent, Component);

    std::vector<Ref<Engine::Director>> PlayableDirectors;

    static void Pause(bool value);
    static void Describe(FieldTable<TimelinePausingComponent>& table);

private:
    void WhenEnabled() override;
    void WhenDisabled() override;
    void PauseTimelines(bool value);

    std::vector<Ref<Engine::Director>> pausedTimelines;
};

/// A trail cannot be paused, so this lengthens its life by the pause until all that it held then has faded.
class TrailRendererPausingComponent final : public Engine::Component {
    QN_TYPE(TrailRendererPausingComponent, Component);

    std::vector<Ref<Engine::TrailRenderer>> TrailRenderers;

    static void Pause(bool value);
    static void Describe(FieldTable<TrailRendererPausingComponent>& table);

private:
    struct Original {
        Ref<Engine::TrailRenderer> Trail;
        float Lifetime = 0;

        void Prolong(float seconds) const;
    };

    void WhenEnabled() override;
    void WhenDisabled() override;
    void PauseTrailRenderers(bool value);
    Task<> RestoreLater(Original original);

    std::vector<Original> originalTimes;
    /// In game time; absent unless it is paused.
    std::optional<double> pauseTime;
    /// Raised to call off the restorations that are waiting.
    uint32_t pauseNumber = 0;
};

} // namespace Quenlo::Vantrel
