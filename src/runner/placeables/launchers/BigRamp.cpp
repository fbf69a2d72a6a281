/*
 * Sends the character or Gorvo's vehicle off the end of a ramp when either runs into its trigger.
 * The controller listens for the collision on entering, tells the two apart by the rig of the body
 * that arrived, and hands the matching curve and distance to that body's own jump code. The torch
 * sounds start on entering and stop on leaving.
 */
#include "runner/placeables/launchers/BigRamp.h"

#include "engine/physics/BoxCollider.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/controller/TrackPushes.h"
#include "runner/characters/views/BaseCharacterWorldView.h"
#include "runner/characters/views/parts/CharacterRig.h"
#include "runner/world/antagonist/RunnerGorvoVehicleController.h"

namespace Quenlo::Vantrel::Runner {

void BigRampData::Describe(FieldTable<BigRampData>& table) {
    table.Field("characterJumpCurve", &BigRampData::CharacterJumpCurve);
    table.Field("characterJumpDistance", &BigRampData::CharacterJumpDistance);
    table.Field("gorvoJumpCurve", &BigRampData::GorvoJumpCurve);
    table.Field("gorvoJumpDistance", &BigRampData::GorvoJumpDistance);
}

void PlaceableBigRamp::Describe(FieldTable<PlaceableBigRamp>& table) {
    table.Field("jumpOffPoint", &PlaceableBigRamp::JumpOffPoint).Required();
    table.Field("audioEmitter", &PlaceableBigRamp::audioEmitter);
    table.Field("startTorchesSfxEvent", &PlaceableBigRamp::startTorchesSfxEvent);
    table.Field("stopTorchesSfxEvent", &PlaceableBigRamp::stopTorchesSfxEvent);
}

// The collision handler dereferences this same component without a test, so loosening this
// condition means adding a check there.
bool PlaceableBigRamp::Admits(const Engine::BoxCollider& visitor) const {
    return static_cast<bool>(visitor.GetOwner().GetComponent<BaseCharacterWorldView>());
}

void BigRampController::OnEnter() {
    Listen(view, &PlaceableBigRamp::OnPlayerCollision, &BigRampController::OnPlayerCollision);
    view->PlayTorchFlareSfx();
}

void BigRampController::OnExit() {
    if (view)
        view->StopTorchFlareSfx();
}

void BigRampController::OnPlayerCollision(Engine::SceneObject& body) {
    // Once the character has jumped, later collisions are dropped, Gorvo's included. LaunchGorvo
    // leaves the flag alone, so his arrival first does not use up the character's jump.
    if (activated)
        return;
    const Ref<CharacterRig> rig = body.GetComponent<BaseCharacterWorldView>()->CharacterRig;
    if (rig && rig->IsCharacter)
        LaunchCharacter();
    else
        LaunchGorvo();
}

void BigRampController::LaunchCharacter() {
    activated = true;
    // The jump counts from the ramp's end: a ramp at 100 along the path whose point lies 6 ahead
    // locally gives 106.
    CharacterController->OnPushUpCollision(
        {.Data = {data->CharacterJumpCurve, data->CharacterJumpDistance},
         .Origin = view->JumpOffPoint->GetPosition(),
         .PathDistance = GetPathFollower().Distance + view->JumpOffPoint->GetLocalPosition().z});
}

void BigRampController::LaunchGorvo() {
    const auto vehicles = RunnerObjectsController->GetControllersOfType<RunnerGorvoVehicleController>();
    if (vehicles.empty())
        return;
    RunnerGorvoVehicleController& gorvo = *vehicles.front();
    // Unlike the character's jump, this one counts from where the vehicle already is on its path.
    gorvo.StartGuidedJump({.Data = {data->GorvoJumpCurve, data->GorvoJumpDistance},
                           .Origin = view->JumpOffPoint->GetPosition(),
                           .PathDistance = gorvo.GorvoRunnerModel->PathFollower.Distance});
}

} // namespace Quenlo::Vantrel::Runner
