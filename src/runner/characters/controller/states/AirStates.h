#pragma once

#include "runner/characters/controller/GuidedJumpData.h"
#include "runner/characters/controller/states/CharacterRunnerState.h"

namespace Quenlo::Vantrel::Runner {

/// The player's own jump. A swipe up in the air is remembered, and jumps again on landing; any other swipe forgets it.
class CharacterRunnerStateJump final : public CharacterRunnerState {
public:
    explicit CharacterRunnerStateJump(CharacterRunnerController& controller);

    void Enter() override;

private:
    void OnSwipeUp() override { jumpsAgain = true; }
    void OnSwipeDown() override { Dive(); }
    void OnSwipeSideways(int direction) override;
    void OnGroundCollision() override;

    bool jumpsAgain = false;
};

/// The dive out of the air, which lands in a slide.
class CharacterRunnerStateJumpDown final : public CharacterRunnerState {
public:
    explicit CharacterRunnerStateJumpDown(CharacterRunnerController& controller);
};

/// Has run off an edge.
class CharacterRunnerStateFreeFall final : public CharacterRunnerState {
public:
    explicit CharacterRunnerStateFreeFall(CharacterRunnerController& controller);

private:
    void OnSwipeDown() override { Dive(); }
};

/// Thrown by a pad or a ramp. Only the lane is the player's to choose.
class CharacterRunnerStateGuidedJump final : public CharacterRunnerState {
public:
    explicit CharacterRunnerStateGuidedJump(CharacterRunnerController& controller);

    /// Replaces a jump that is under way.
    void StartGuidedJump(const PushUpParameters& parameters);

    void Update(float deltaTime) override;
    void Exit() override;

private:
    GuidedJumpData data;
};

/// Shoved to the far lane by a barrel.
class CharacterRunnerStateForcedLaneSwitch final : public CharacterRunnerState {
public:
    explicit CharacterRunnerStateForcedLaneSwitch(CharacterRunnerController& controller);

    void StartForcedLaneSwitch(const ForceLaneSwitchParameters& parameters);

    void Update(float deltaTime) override;
};

} // namespace Quenlo::Vantrel::Runner
