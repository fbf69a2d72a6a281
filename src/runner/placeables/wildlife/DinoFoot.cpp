/*
 * Brings a giant foot down as the character approaches, lifts it again closer by, and shakes the
 * camera when it lands. The controller moves through its stages in one direction, by distance or
 * because of a jetpack flight, and asks the view to play its timelines. The landing comes back
 * from the view as an event, which starts a timer that OnUpdate runs down.
 */
#include "runner/placeables/wildlife/DinoFoot.h"

#include "engine/render/Renderer.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/camera/RunnerCameraController.h"
#include "toolkit/simple_timeline/SimpleTimeline.h"

namespace Quenlo::Vantrel::Runner {

void DinoFootData::Describe(FieldTable<DinoFootData>& table) {
    table.Field("animateIn", &DinoFootData::AnimateIn);
    table.Field("animateOut", &DinoFootData::AnimateOut);
    table.Field("showDistance", &DinoFootData::ShowDistance);
    table.Field("hideDistance", &DinoFootData::HideDistance);
    table.Field("cameraShakeDuration", &DinoFootData::CameraShakeDuration);
}

void PlaceableDinoFoot::Describe(FieldTable<PlaceableDinoFoot>& table) {
    table.Field("meshRoot", &PlaceableDinoFoot::meshRoot).Required();
    table.Field("showSimpleTimeline", &PlaceableDinoFoot::showSimpleTimeline).Required();
    table.Field("hideSimpleTimeline", &PlaceableDinoFoot::hideSimpleTimeline).Required();
    table.Field("legMesh", &PlaceableDinoFoot::legMesh).Required();
    table.Field("normalLegMaterial", &PlaceableDinoFoot::normalLegMaterial).Required();
    table.Field("staticLegMaterial", &PlaceableDinoFoot::staticLegMaterial).Required();
    // Bound by name, so the string has to stay as the timeline calls it.
    table.Method("OnFootDown", &PlaceableDinoFoot::OnFootDown);
}

void PlaceableDinoFoot::Reset() {
    showSimpleTimeline->Stop();
    hideSimpleTimeline->Stop();
    // Only the timeline of coming down brings the meshes back.
    meshRoot->SetActive(!Data.AnimateIn);
    // The material depends on AnimateOut alone: a leg that will not lift off gets the static one.
    legMesh->SetSharedMaterial(Data.AnimateOut ? normalLegMaterial : staticLegMaterial);
}

void PlaceableDinoFoot::PlayShowAnimation() {
    if (Data.AnimateIn)
        showSimpleTimeline->Play();
}

void PlaceableDinoFoot::PlayHideAnimation() {
    if (Data.AnimateOut)
        hideSimpleTimeline->Play();
}

void DinoFootController::OnEnter() {
    view->Reset();
    Listen(view, &PlaceableDinoFoot::OnDinoFootDown, &DinoFootController::ShakeGround);
    // A foot that stands from the start would be in the way of a flight already under way. One
    // with AnimateIn has its meshes off after Reset, so it can go on waiting until the flight is
    // over.
    if (RunnerModel->State == CharacterRunnerStateId::JetPack && !data->AnimateIn) {
        stage = Stage::Hidden;
        GetViewObject().SetActive(false);
    }
}

void DinoFootController::OnUpdate(float deltaTime) {
    if (shakingGround) {
        shakeGroundTimer -= deltaTime;
        // A shake of 0.25 s with updates of 0.125 s ends in the second update. A duration of 0
        // ends it in the next one.
        if (shakeGroundTimer <= 0)
            StopShaking();
    }

    if (RunnerModel->State == CharacterRunnerStateId::JetPack) {
        // The leg is taller than the flight.
        if (stage == Stage::Shown || (stage == Stage::Waiting && !data->AnimateIn)) {
            // A foot still waiting to come down is left alone, but one that has stood there from
            // the start goes, although its stage is still Waiting.
            stage = Stage::Hidden;
            if (data->AnimateOut)
                view->PlayHideAnimation();
            else
                GetViewObject().SetActive(false);
        }
    } else if (stage == Stage::Waiting && IsPlayerWithin(data->ShowDistance)) {
        // The stage advances even if AnimateIn is off and nothing plays, because the way out is
        // tested from Shown alone. With distances of 40 and 15, the foot comes down at 40 and
        // lifts at 15.
        stage = Stage::Shown;
        view->PlayShowAnimation();
    } else if (stage == Stage::Shown && IsPlayerWithin(data->HideDistance)) {
        stage = Stage::Hidden;
        view->PlayHideAnimation();
    }
}

void DinoFootController::OnExit() {
    // The camera may be gone before the foot is, and StopShaking uses it unchecked.
    if (CameraController)
        StopShaking();
}

void DinoFootController::ShakeGround(float duration) {
    // Dropping the subscription first limits the foot to one shake, even if its timeline calls
    // OnFootDown again.
    view->OnDinoFootDown.RemoveAll(this);
    shakeGroundTimer = duration;
    shakingGround = true;
    // The shot of a speed boost is not interrupted. The timer runs all the same.
    if (CameraController->GetCurrentShot() != RunnerCameraType::SpeedBoost)
        CameraController->BeginShot(RunnerCameraType::Shake);
}

void DinoFootController::StopShaking() {
    shakingGround = false;
    // Reached also when no Shake shot was begun, as after a speed boost or on leaving before the
    // foot landed.
    CameraController->EndShot(RunnerCameraType::Shake);
}

} // namespace Quenlo::Vantrel::Runner
