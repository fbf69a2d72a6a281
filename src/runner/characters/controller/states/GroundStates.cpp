/*
 * Sets up the states of a character that waits, runs, slides, has crashed or is out of the
 * player's hands. Much of the behaviour is data: each constructor hands its StateRules to the base
 * class, and some states add an animation or a stop on entry. Slide alone has logic of its own, a
 * lock that holds swipes back for a moment. Durations are read when a state is built, so changed
 * properties count only after the states are built again.
 */
#include "runner/characters/controller/states/GroundStates.h"

#include "model/config/settings/RunnerSettings.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/controller/ObstacleTraitsOf.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using enum CharacterRunnerStateId;

// There is no exit time and no ground state here, so nothing in these rules leads out of Idle or
// Dead; the change has to come from elsewhere.
constexpr StateRules Motionless{.CanAdvance = false, .CanSwitchLanes = false, .CanDie = false};

/// In seconds.
constexpr float FirstSlideLock = 0.25f;
constexpr float ExtendedSlideLock = 0.15f;

} // namespace

CharacterRunnerStateIdle::CharacterRunnerStateIdle(CharacterRunnerController& controller)
    : CharacterRunnerState(controller, Idle, Motionless) {}

CharacterRunnerStateIntro::CharacterRunnerStateIntro(CharacterRunnerController& controller)
    : CharacterRunnerState(controller, Intro,
                           {.UseSwitchLaneAnims = true,
                            .CanJumpAndSlide = true,
                            .ExitTime = controller.GetCharacterProperties().CharacterRunnerEntryDuration}) {}

void CharacterRunnerStateIntro::Enter() {
    CharacterRunnerState::Enter();
    GetView().StartRun();
}

CharacterRunnerStateRun::CharacterRunnerStateRun(CharacterRunnerController& controller)
    : CharacterRunnerState(
          controller, Run,
          {.UseSwitchLaneAnims = true, .CanJumpAndSlide = true, .CanStumble = true, .FallsOffEdges = true}) {}

CharacterRunnerStateSlide::CharacterRunnerStateSlide(CharacterRunnerController& controller)
    : CharacterRunnerState(controller, Slide,
                           {.CanJumpAndSlide = true,
                            .CanStumble = true,
                            .FallsOffEdges = true,
                            .ExitTime = controller.GetCharacterProperties().SlideDuration}) {}

void CharacterRunnerStateSlide::Enter() {
    CharacterRunnerState::Enter();
    // Fields last from one slide to the next, so an old lock or a waiting turn must be cleared.
    lockTimeLeft = FirstSlideLock;
    bufferedDirection.reset();
}

void CharacterRunnerStateSlide::Update(float deltaTime) {
    // Counted down before the base update, so that a swipe handled there meets this frame's lock.
    lockTimeLeft -= deltaTime;
    CharacterRunnerState::Update(deltaTime);
    // The base update may already have asked for another state, which a late turn must not
    // overwrite with Run. A turn swiped 0.1 s into a slide is carried out about 0.15 s later.
    if (bufferedDirection && lockTimeLeft < 0 && model.State == StateId)
        OnSwipeSideways(*std::exchange(bufferedDirection, std::nullopt));
}

void CharacterRunnerStateSlide::OnSwipeDown() {
    if (lockTimeLeft > 0)
        return;
    // The exit time starts again in full, but this lock is shorter than the first, 0.15 s against
    // 0.25 s.
    lockTimeLeft = ExtendedSlideLock;
    RestartExitTimer();
    GetView().Slide();
}

void CharacterRunnerStateSlide::OnSwipeSideways(int direction) {
    if (lockTimeLeft > 0) {
        bufferedDirection = direction;
    } else if (TrySwitchLane(direction)) {
        // The rules of the slide leave the turn animations off, so the turn is shown by hand
        // before Run takes over.
        ShowTurn(direction);
        model.State = Run;
    }
}

void CharacterRunnerStateSlide::OnDeadlyCollision(const CharacterRunnerCollision& collision) {
    // Only a front hit on an obstacle that can be slid under is let pass; the base class deals
    // with the rest.
    if (collision.Type != CollisionType::Front || !ObstacleTraitsOf(collision).CanSlideUnder)
        CharacterRunnerState::OnDeadlyCollision(collision);
}

CharacterRunnerStateDead::CharacterRunnerStateDead(CharacterRunnerController& controller)
    : CharacterRunnerState(controller, Dead, Motionless) {}

void CharacterRunnerStateDead::Enter() {
    CharacterRunnerState::Enter();
    // At once, or the remaining ticks of a long frame would carry the body into the obstacle.
    model.RealSpeed = 0;
}

CharacterRunnerStateRevive::CharacterRunnerStateRevive(CharacterRunnerController& controller)
    : CharacterRunnerState(controller, Revive,
                           {.UseSwitchLaneAnims = true,
                            .CanJumpAndSlide = true,
                            .CanDie = false,
                            .ExitTime = controller.GetCharacterProperties().CharacterReviveDuration}) {}

void CharacterRunnerStateRevive::Enter() {
    CharacterRunnerState::Enter();
    GetView().Revive();
}

// CanAdvance keeps its default and no exit time is set, so the character runs on until something
// else changes the state.
CharacterRunnerStateNoInput::CharacterRunnerStateNoInput(CharacterRunnerController& controller)
    : CharacterRunnerState(controller, NoInput, {.CanSwitchLanes = false, .CanDie = false}) {}

} // namespace Quenlo::Vantrel::Runner
