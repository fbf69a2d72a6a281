/*
 * Shows a slide under an obstacle in slow motion with its own camera shot. A collision starts
 * both, OnUpdate advances the slow motion and ends the shot when it reports that it is out, and
 * OnExit cleans up if the placeable goes first.
 */
#include "runner/placeables/launchers/SlideUnder.h"

#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/camera/RunnerCameraController.h"

namespace Quenlo::Vantrel::Runner {

void SlideUnderData::Describe(FieldTable<SlideUnderData>& table) {
    table.Field("cameraType", &SlideUnderData::CameraType);
    table.Field("startSlideUnderSoundEvent", &SlideUnderData::StartSlideUnderSoundEvent);
    table.Field("endSlideUnderSoundEvent", &SlideUnderData::EndSlideUnderSoundEvent);
}

void SlideUnderController::OnEnter() {
    Listen(view, &PlaceableSlideUnder::OnPlayerCollision, &SlideUnderController::OnPlayerCollision);
}

void SlideUnderController::OnUpdate(float deltaTime) {
    if (slowMotion.Update(*data, deltaTime) != SlowMoState::Out)
        return;
    CameraController->EndShot(data->CameraType);
    view->PlayEndSlideUnderSfx();
}

void SlideUnderController::OnExit() {
    slowMotion.Abort();
    // Reached on every exit, even if no shot was begun or OnUpdate has already ended it.
    if (CameraController)
        CameraController->EndShot(data->CameraType);
}

void SlideUnderController::OnPlayerCollision(Engine::SceneObject&) {
    // A runner who arrives in another state leaves the slow motion inactive, so a later collision
    // while sliding can still start it.
    if (slowMotion.GetState() != SlowMoState::Inactive || RunnerModel->State != CharacterRunnerStateId::Slide)
        return;
    slowMotion.Start();
    CameraController->BeginShot(data->CameraType);
    view->PlayStartSlideUnderSfx();
}

} // namespace Quenlo::Vantrel::Runner
