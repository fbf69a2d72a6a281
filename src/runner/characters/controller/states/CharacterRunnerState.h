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
    /// Whether a swipe up is kept for the landing, which is then a take-off. Any other swipe forgets it.
    bool JumpsOnLanding = false;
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

    /// Keeps the swipe for the next update, in place of an earlier one. One along a lane change waits for its end if it
    /// can be queued.
    void OnSwipeDirection(SwipeDirection swipe, bool canQueue);
    /// For what still waits as one state follows another, and for a swipe that the previous one has just missed.
    void TakeSwipes(const CharacterRunnerState& previous);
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

    /// Switches to the next lane and shows it as the state does. Other moves go on.
    virtual void ChangeLane(int direction);
    /// A direction against a running switch reverses it; one along it does nothing.
    bool TrySwitchLane(int direction);
    void ShowTurn(int direction) const;
    /// Drops out of the air into a slide.
    void Dive();
    void SetIsTouchingGround(bool isTouchingGround);
    void RestartExitTimer() { timeInState = 0; }
    /// The side of the lane change that is under way or due, if any.
    virtual std::optional<int> GetLaneChange() const;
    /// The side of the one that is to follow.
    virtual std::optional<int> GetNextLaneChange() const { return nextLaneChange; }
    /// The lane in which that one is to begin.
    virtual int GetNextLane() const;
    /// Whether a swipe in that direction only takes a lane change back that has yet to begin, in that lane.
    bool IsTakenBack(std::optional<int> waiting, int lane, int direction) const;
    void ForgetSwipes();
    /// When the state opens the lanes: a swipe that came a moment too early still counts.
    void RetryMissedSwipe();
    ICharacterRunnerActionsDelegate& GetView() const;

    CharacterRunnerController& controller;
    CharacterRunnerModel& model;
    const CharacterRunnerProperties& properties;
    StateRules rules;

private:
    int GetSwitchDirection() const;
    void PerformQueuedSwipe(float deltaTime);
    /// It has no answer in this state.
    void Miss(SwipeDirection swipe);
    void TakeLaneSwipe(int direction);
    void StartNextLaneChange();
    void UpdateExitTimer(float deltaTime);
    void Stumble(int direction);

    SwipeDirection queuedSwipe = SwipeDirection::None;
    bool canSwipeWait = false;
    /// Kept for a moment, in case the state is about to end.
    SwipeDirection missedSwipe = SwipeDirection::None;
    float timeSinceMiss = 0;
    std::optional<int> nextLaneChange;
    bool jumpsOnLanding = false;
    /// Nothing once the time is up.
    std::optional<float> timeInState;
};

} // namespace Quenlo::Vantrel::Runner
