#pragma once

#include "runner/characters/controller/states/CharacterRunnerState.h"

namespace Quenlo::Vantrel::Runner {

/// Stands and waits for the start, or for a vehicle to take over.
class CharacterRunnerStateIdle final : public CharacterRunnerState {
public:
    explicit CharacterRunnerStateIdle(CharacterRunnerController& controller);
};

/// The first strides. The player already has control, but cannot stumble.
class CharacterRunnerStateIntro final : public CharacterRunnerState {
public:
    explicit CharacterRunnerStateIntro(CharacterRunnerController& controller);

    void Enter() override;
};

/// Plain running, to which every other state returns.
class CharacterRunnerStateRun final : public CharacterRunnerState {
public:
    explicit CharacterRunnerStateRun(CharacterRunnerController& controller);
};

/// Passes under what can be slid under. Another swipe down extends it, and a lane change ends it. Just after a swipe
/// down it is locked: a lane change waits, and a swipe down is ignored.
class CharacterRunnerStateSlide final : public CharacterRunnerState {
public:
    explicit CharacterRunnerStateSlide(CharacterRunnerController& controller);

    void Enter() override;
    void Update(float deltaTime) override;

private:
    void OnSwipeDown() override;
    void OnSwipeSideways(int direction) override;
    void OnDeadlyCollision(const CharacterRunnerCollision& collision) override;

    float lockTimeLeft = 0;
    std::optional<int> bufferedDirection;
};

/// Stops where it crashed.
class CharacterRunnerStateDead final : public CharacterRunnerState {
public:
    explicit CharacterRunnerStateDead(CharacterRunnerController& controller);

    void Enter() override;
};

/// Gets up after a continue. Nothing hurts it until its time is up, or it jumps or slides.
class CharacterRunnerStateRevive final : public CharacterRunnerState {
public:
    explicit CharacterRunnerStateRevive(CharacterRunnerController& controller);

    void Enter() override;
};

/// Runs on by itself, unharmed, while a scene plays.
class CharacterRunnerStateNoInput final : public CharacterRunnerState {
public:
    explicit CharacterRunnerStateNoInput(CharacterRunnerController& controller);
};

} // namespace Quenlo::Vantrel::Runner
