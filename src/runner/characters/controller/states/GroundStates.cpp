#include "runner/characters/controller/states/GroundStates.h"

#include "model/config/settings/RunnerSettings.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/controller/ObstacleTraitsOf.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using enum CharacterRunnerStateId;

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
    lockTimeLeft = FirstSlideLock;
    bufferedDirection.reset();
    slidesOn = false;
}

void CharacterRunnerStateSlide::Update(float deltaTime) {
    lockTimeLeft -= deltaTime;
    CharacterRunnerState::Update(deltaTime);
    if (!bufferedDirection || lockTimeLeft >= 0 || model.State != StateId)
        return;
    LeaveSideways(*std::exchange(bufferedDirection, std::nullopt));
    if (std::exchange(slidesOn, false))
        OnSwipeDirection(SwipeDirection::Down, true);
}

void CharacterRunnerStateSlide::OnSwipeUp() {
    // Of two lane changes that wait for the end of the lock, only the second can wait on in the jump.
    if (bufferedDirection && CharacterRunnerState::GetNextLaneChange() && TrySwitchLane(*bufferedDirection))
        bufferedDirection.reset();
    CharacterRunnerState::OnSwipeUp();
}

void CharacterRunnerStateSlide::OnSwipeDown() {
    if (lockTimeLeft > 0 || bufferedDirection) {
        slidesOn = bufferedDirection.has_value();
        return;
    }
    lockTimeLeft = ExtendedSlideLock;
    RestartExitTimer();
    GetView().Slide();
}

void CharacterRunnerStateSlide::OnSwipeSideways(int direction) {
    if (lockTimeLeft <= 0 && !bufferedDirection)
        return LeaveSideways(direction);
    if (IsTakenBack(bufferedDirection, model.PathFollower.TargetLane, direction))
        bufferedDirection.reset();
    else
        bufferedDirection = direction;
}

void CharacterRunnerStateSlide::LeaveSideways(int direction) {
    if (!TrySwitchLane(direction))
        return;
    ShowTurn(direction);
    model.State = Run;
}

void CharacterRunnerStateSlide::OnDeadlyCollision(const CharacterRunnerCollision& collision) {
    if (collision.Type != CollisionType::Front || !ObstacleTraitsOf(collision).CanSlideUnder)
        CharacterRunnerState::OnDeadlyCollision(collision);
}

std::optional<int> CharacterRunnerStateSlide::GetLaneChange() const {
    return lockTimeLeft > 0 || bufferedDirection ? bufferedDirection : CharacterRunnerState::GetLaneChange();
}

std::optional<int> CharacterRunnerStateSlide::GetNextLaneChange() const {
    return bufferedDirection ? bufferedDirection : CharacterRunnerState::GetNextLaneChange();
}

int CharacterRunnerStateSlide::GetNextLane() const {
    return CharacterRunnerState::GetNextLane() + bufferedDirection.value_or(0);
}

CharacterRunnerStateDead::CharacterRunnerStateDead(CharacterRunnerController& controller)
    : CharacterRunnerState(controller, Dead, Motionless) {}

void CharacterRunnerStateDead::Enter() {
    CharacterRunnerState::Enter();
    // At once, or the remaining ticks of a long frame would carry the body into the obstacle.
    model.RealSpeed = 0;
    // Whoever is hit on the way up would otherwise still clear what it hit.
    model.JumpImpulse = std::min(model.JumpImpulse, 0.f);
}

CharacterRunnerStateRevive::CharacterRunnerStateRevive(CharacterRunnerController& controller)
    : CharacterRunnerState(controller, Revive,
                           {.UseSwitchLaneAnims = true,
                            .CanJumpAndSlide = true,
                            .ExitTime = controller.GetCharacterProperties().CharacterReviveDuration}) {}

void CharacterRunnerStateRevive::Enter() {
    CharacterRunnerState::Enter();
    ForgetSwipes();
    GetView().Revive();
}

CharacterRunnerStateNoInput::CharacterRunnerStateNoInput(CharacterRunnerController& controller)
    : CharacterRunnerState(controller, NoInput, {.CanSwitchLanes = false, .CanDie = false}) {}

} // namespace Quenlo::Vantrel::Runner
