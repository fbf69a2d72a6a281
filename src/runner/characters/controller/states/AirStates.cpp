/*
 * Covers the states in which the runner is off the ground or shoved aside. Each one sets its rules
 * in the constructor and leaves swipes, landing and timing to the base state, overriding just what
 * differs. The player's jump and the dive move by the model's jump impulse, whereas the guided
 * jump lets its curve set the height from start to exit.
 */
#include "runner/characters/controller/states/AirStates.h"

#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/controller/ICharacterRunnerActionsDelegate.h"
#include "runner/game_path/Lanes.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using enum CharacterRunnerStateId;

constexpr StateRules Airborne{.CanStumble = true, .OnGroundState = Run};

} // namespace

CharacterRunnerStateJump::CharacterRunnerStateJump(CharacterRunnerController& controller)
    : CharacterRunnerState(controller, Jump, Airborne) {}

void CharacterRunnerStateJump::Enter() {
    CharacterRunnerState::Enter();
    // A swipe remembered in an earlier jump must not set off another one here.
    jumpsAgain = false;
}

void CharacterRunnerStateJump::OnSwipeSideways(int direction) {
    jumpsAgain = false;
    // The lane change is tried first and stands even if the playing jump has no variant to show
    // it.
    if (!TrySwitchLane(direction) || !GetView().CanSwitchLaneInThisJump())
        return;
    if (direction == Lanes::Left)
        GetView().TurnLeftJump();
    else
        GetView().TurnRightJump();
}

void CharacterRunnerStateJump::OnGroundCollision() {
    // Reading the wish also clears it, so one swipe gives one more jump. Taking off skips the
    // base's landing, and the runner never passes through Run.
    if (std::exchange(jumpsAgain, false))
        TakeOff();
    else
        CharacterRunnerState::OnGroundCollision();
}

CharacterRunnerStateJumpDown::CharacterRunnerStateJumpDown(CharacterRunnerController& controller)
    : CharacterRunnerState(controller, JumpDown, {.OnGroundState = Slide}) {}

CharacterRunnerStateFreeFall::CharacterRunnerStateFreeFall(CharacterRunnerController& controller)
    : CharacterRunnerState(controller, FreeFall, Airborne) {}

CharacterRunnerStateGuidedJump::CharacterRunnerStateGuidedJump(CharacterRunnerController& controller)
    : CharacterRunnerState(controller, GuidedJump, Airborne) {}

void CharacterRunnerStateGuidedJump::StartGuidedJump(const PushUpParameters& parameters) {
    data.ConfigureGuidedJump(model, parameters);
    SetIsTouchingGround(false);
    GetView().Jump();
}

void CharacterRunnerStateGuidedJump::Update(float deltaTime) {
    CharacterRunnerState::Update(deltaTime);
    // Comes after the base update, so a lane change swiped in this frame has begun before the
    // runner moves along the curve.
    data.Advance(model, properties, deltaTime);
}

void CharacterRunnerStateGuidedJump::Exit() {
    // Leaving early, for instance through a crash, must also give the height back to gravity.
    data.Finish(model, properties);
}

CharacterRunnerStateForcedLaneSwitch::CharacterRunnerStateForcedLaneSwitch(CharacterRunnerController& controller)
    : CharacterRunnerState(controller, ForcedLaneSwitch, {.CanSwitchLanes = false, .CanStumble = true}) {}

void CharacterRunnerStateForcedLaneSwitch::StartForcedLaneSwitch(const ForceLaneSwitchParameters& parameters) {
    // A barrel at Left sends the runner to lane 1, and any other value to lane -1. The target is
    // set directly, since the state's own rules refuse lane changes, and from the near lane the
    // push crosses two lanes.
    const int farLane = parameters.GrapeBarrelPosition == Lanes::Left ? Lanes::Right : Lanes::Left;
    model.PathFollower.SwitchingLanes = true;
    model.PathFollower.TargetLane = farLane;
    ShowTurn(farLane);
}

void CharacterRunnerStateForcedLaneSwitch::Update(float deltaTime) {
    CharacterRunnerState::Update(deltaTime);
    // The state has no timer: it lasts as long as the lane change does.
    if (!model.PathFollower.SwitchingLanes)
        model.State = Run;
}

} // namespace Quenlo::Vantrel::Runner
