/*
 * Turns a picked-up bone into a shot at Gorvo's vehicle, either at once or after a set time in the
 * hand. The pickup asks for the chase through an event whose listener fills in a container; with
 * no answer the timer stays at 0 and nothing is thrown.
 */
#include "runner/placeables/special_paths/prehistoric/BonePickable.h"

#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/world/antagonist/RunnerGorvoVehicleController.h"
#include "runner/world/projectiles/ProjectileSystemController.h"

namespace Quenlo::Vantrel::Runner {

void PlaceableBonePickable::Describe(FieldTable<PlaceableBonePickable>& table) {
    table.Field("boneInHandTimeOverride", &PlaceableBonePickable::BoneInHandTimeOverride);
}

void BonePickableController::OnPickedUp() {
    CharacterController->CharacterRunnerView->PlayFx("BonePickUp");
    RunnerGorvoVehicleControllerContainer container;
    TriggerRunnerEvent<RunnerEvent::GetGorvoVehicleController>(&container);
    chase = container.RunnerGorvoVehicleController;
    if (!chase)
        return;

    overrideTimer = view->BoneInHandTimeOverride;
    if (overrideTimer > 0)
        CharacterController->PutProjectileInHand();
    else
        CharacterController->ShootProjectile(chase->GetCollisionPoint(), nullptr, GetHitCallback());
}

void BonePickableController::OnUpdate(float deltaTime) {
    if (overrideTimer <= 0)
        return;
    // A hold of 0.5 s with frames of 0.2 s leaves 0.3, 0.1 and -0.1, so the third frame shoots,
    // and the check above then prevents a second shot.
    overrideTimer -= deltaTime;
    if (overrideTimer <= 0 && chase)
        CharacterController->ProjectileSystemController->ShootProjectile(chase->GetCollisionPoint(), GetHitCallback());
}

Callback<> BonePickableController::GetHitCallback() const {
    // Dereferences chase, so callers must test it first.
    return {&*chase, &RunnerGorvoVehicleController::OnBoneImpact};
}

} // namespace Quenlo::Vantrel::Runner
