#pragma once

#include "model/config/settings/Collisions.h"
#include "model/config/settings/SwipeDirection.h"
#include "runner/characters/controller/CharacterRunnerStateId.h"
#include "runner/world/RunnerEvent.h"

#include <optional>

namespace Quenlo::Vantrel {
class CharacterRunnerProperties;
}

namespace Quenlo::Vantrel::Runner {

class CharacterRunnerController;
class CharacterRunnerModel;
class ICharacterRunnerActionsDelegate;

/// What a state allows. The defaults are those of a character in the air.
struct StateRules {
    bool CanAdvance = true;
    bool CanSwitchLanes = true;
    bool UseSwitchLaneAnims = false;
    bool CanJumpAndSlide = false;
    /// Whether a hit from the front, from behind or from below kills.
    bool CanDie = true;
    /// Whether a hit from the side counts.
    bool CanStumble = false;
    bool FallsOffEdges = false;
    /// What to ask for on touching the ground; `None` stays.
    CharacterRunnerStateId OnGroundState = CharacterRunnerStateId::None;
    /// The seconds after which it asks for `Run`; 0 stays.
    float ExitTime = 0;
};

/// Decides what swipes, hits and the ground do to the character. States never call each other: each writes the one
/// that it wants into the model. A state keeps its fields from one visit to the next.
class CharacterRunnerState {
public:
    CharacterRunnerState(CharacterRunnerController& controller, CharacterRunnerStateId stateId,
                         const StateRules& rules);
    virtual ~CharacterRunnerState() = default;

    const CharacterRunnerStateId StateId;

    virtual void Enter();
    virtual void Update(float deltaTime);
    virtual void Exit() {}
    virtual void OnRunnerEvent(RunnerEvent) {}

    /// Keeps the swipe for the next update, in place of an earlier one.
    void OnSwipeDirection(SwipeDirection swipe, bool canQueue);
    /// For a swipe that still waits for its update as one state follows another.
    void TakeQueuedSwipe(const CharacterRunnerState& previous) { queuedSwipe = previous.queuedSwipe; }
    void OnCollision(const CharacterRunnerCollision& collision);
    void OnGroundLoseContact();
    void TakeOff();

protected:
    virtual void OnSwipeUp();
    virtual void OnSwipeDown();
    /// -1 is left and 1 right, here and below.
    virtual void OnSwipeSideways(int direction);
    virtual void OnGroundCollision();
    virtual void OnDeadlyCollision(const CharacterRunnerCollision& collision);

    /// A direction against a running switch reverses it; one along it does nothing.
    bool TrySwitchLane(int direction);
    void ShowTurn(int direction) const;
    /// Drops out of the air into a slide.
    void Dive();
    void SetIsTouchingGround(bool isTouchingGround);
    void RestartExitTimer() { timeInState = 0; }
    ICharacterRunnerActionsDelegate& GetView() const;

    CharacterRunnerController& controller;
    CharacterRunnerModel& model;
    const CharacterRunnerProperties& properties;
    StateRules rules;

private:
    void PerformQueuedSwipe();
    void UpdateExitTimer(float deltaTime);
    void Stumble(int direction);

    SwipeDirection queuedSwipe = SwipeDirection::None;
    /// Nothing once the time is up.
    std::optional<float> timeInState;
};

} // namespace Quenlo::Vantrel::Runner
