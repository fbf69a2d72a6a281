/*
 * Takes the character through climb, level flight and fall, always in that order. Enter switches
 * gravity off and steers to the centre lane, Update sets the forward speed and moves on to the
 * next phase, and ground contact counts only in the last one. Gravity sits in the model that the
 * states share, so StartDescent and Exit both put it back.
 */
#include "runner/characters/controller/states/CharacterRunnerStateJetPack.h"

#include "model/config/settings/RunnerSettings.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/game_path/Lanes.h"
#include "runner/world/generator/JetpackWorldController.h"

namespace Quenlo::Vantrel::Runner {
namespace {

/// In units a second, whatever the speed of the path.
constexpr float AscendSpeed = 18;
constexpr float FlightSpeed = 24;
constexpr float GlideSpeed = 18;

} // namespace

CharacterRunnerStateJetPack::CharacterRunnerStateJetPack(CharacterRunnerController& controller)
    : CharacterRunnerState(controller, CharacterRunnerStateId::JetPack,
                           {.CanDie = false, .OnGroundState = CharacterRunnerStateId::Run}) {}

void CharacterRunnerStateJetPack::Enter() {
    CharacterRunnerState::Enter();
    jetState = JetState::Ascend;
    climbedHeight = model.Position.y;
    model.JumpImpulse = 0;
    model.Gravity = 0;
    GetView().JetpackFly();
    SetIsTouchingGround(false);
    rules.CanSwitchLanes = false;
    // The steering leads back to the centre, so the animation points against the offset: a runner
    // at 1.5 is shown switching left. At 0 there is nothing to show.
    if (const float offset = model.PathFollower.LateralOffset; offset != 0)
        ShowSwitch(offset > 0 ? Lanes::Left : Lanes::Right);
    controller.SteerToCenterLane();
}

void CharacterRunnerStateJetPack::Update(float deltaTime) {
    CharacterRunnerState::Update(deltaTime);
    model.RealSpeed = jetState == JetState::Descend ? GlideSpeed : FlightSpeed;
    // An update makes one change of phase at most, and an effect that runs out during the climb is
    // noticed only once the flight height is reached.
    if (jetState == JetState::Ascend)
        Climb(deltaTime);
    else if (jetState == JetState::Fly && !controller.IsStatusEffectActive(StatusEffectType::Jetpack))
        StartDescent();
}

void CharacterRunnerStateJetPack::Exit() {
    // A barrel may end the flight on the way up.
    model.Gravity = properties.GetGravity();
}

void CharacterRunnerStateJetPack::OnSwipeUp() {
    if (jetState != JetState::Descend)
        GetView().JetpackJump();
}

void CharacterRunnerStateJetPack::OnSwipeDown() {
    if (jetState != JetState::Descend)
        GetView().JetpackSlide();
}

void CharacterRunnerStateJetPack::OnSwipeSideways(int direction) {
    // The lane is tried first, so it can change during the fall too, where only the animation is
    // left out.
    if (TrySwitchLane(direction) && jetState != JetState::Descend)
        ShowSwitch(direction);
}

void CharacterRunnerStateJetPack::ShowSwitch(int direction) const {
    if (direction == Lanes::Left)
        GetView().JetpackSwitchLeft();
    else
        GetView().JetpackSwitchRight();
}

void CharacterRunnerStateJetPack::OnGroundCollision() {
    // Contact during the climb must not count, or the Run in OnGroundState could end the flight at
    // take-off.
    if (jetState == JetState::Descend)
        CharacterRunnerState::OnGroundCollision();
}

void CharacterRunnerStateJetPack::Climb(float deltaTime) {
    if (model.Position.y >= JetpackWorldController::JetPackFlightHeight) {
        jetState = JetState::Fly;
        rules.CanSwitchLanes = true;
        return;
    }
    // A frame of 0.02 s adds 18 * 0.02 = 0.36 to the larger of the two heights, so a position that
    // was pulled down does not undo the climb.
    climbedHeight = std::max(climbedHeight, model.Position.y) + AscendSpeed * deltaTime;
    model.Position.y = climbedHeight;
}

void CharacterRunnerStateJetPack::StartDescent() {
    jetState = JetState::Descend;
    model.Gravity = properties.GetGravity();
    GetView().JetpackFall();
    GetView().SetIsTouchingGround(false);
    controller.SteerToCenterLane();
}

} // namespace Quenlo::Vantrel::Runner
