#pragma once

#include "model/config/settings/Collisions.h"
#include "runner/characters/controller/effects/CharacterStatusEffect.h"

// Whoever gives a power raises `PowerUpActivated` first and adds the effect second, so that an older one can make way.
namespace Quenlo::Vantrel::Runner {

/// Follows a stumble. A second stumble while it lasts is a crash.
class StatusEffectDizzy final : public CharacterStatusEffect {
public:
    explicit StatusEffectDizzy(float duration);

    void OnUpdate(float deltaTime) override;
};

/// While its flag is set, collectibles fly to the character.
class StatusEffectMagnet final : public CharacterStatusEffect {
public:
    StatusEffectMagnet();

private:
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument) override;
};

/// Cancels a hit from the front or the side and clears the track around it. It goes on cancelling hits until the
/// add-on has shown the pop.
class StatusEffectShield final : public CharacterStatusEffect {
public:
    StatusEffectShield();

    void OnEnter() override;

private:
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument) override;
    void CollisionFilter(CharacterRunnerCollision& collision);
    void Pop();
};

/// Starts a flight, whose time counts from the flight height on. It clears the landing zone, and ends early over the
/// first piece that is not straight.
class StatusEffectJetpack final : public CharacterStatusEffect {
public:
    StatusEffectJetpack();

    void OnEnter() override;
    void OnUpdate(float deltaTime) override;

private:
    bool CanUpdateTime() const override;
    void CheckFinalHeightReached();
    void ClearLandingZone();

    bool isOnFinalHeight = false;
    /// The flight height was reached that far into that block, or before it. Null once the landing zone is clear.
    std::shared_ptr<Runner::WorldBlock> takeOffBlock;
    float takeOffOffset = 0;
};

/// The rush of a speed pad: its camera, its speed lines and, on the motorbike, more speed.
class StatusEffectSpeedBoost final : public CharacterStatusEffect {
public:
    StatusEffectSpeedBoost();

    void OnEnter() override;
    void OnExit() override;

private:
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument) override;
    void StartBoost();
    void EndBoost();
};

} // namespace Quenlo::Vantrel::Runner
