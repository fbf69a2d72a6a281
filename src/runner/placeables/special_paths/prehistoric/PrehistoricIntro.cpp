/*
 * Stages the mounting of the motorbike and gets Gorvo's chase going. On entry the controller
 * creates the chase, parks the bike and subscribes to the ends of the character's, Gorvo's and the
 * camera's parts, which are handled independently of each other. Coming near the zoom point, or
 * else the start of the boarding, marks the path as chosen and starts the camera. That mark also
 * decides on exit whether the chase is removed or rides on.
 */
#include "runner/placeables/special_paths/prehistoric/PrehistoricIntro.h"

#include "runner/characters/views/VehicleViews.h"
#include "runner/game_path/WorldPathUtils.h"
#include "runner/world/RunnerMusicComponent.h"
#include "runner/world/RunnerStateUiView.h"
#include "runner/world/antagonist/RunnerGorvoVehicleController.h"
#include "runner/world/camera/RunnerCameraController.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

namespace Directors = Timeline::TimelineDirectorExtensions;

namespace {

constexpr float ZoomInDistance = 1;
constexpr float NoInputDistance = 16.7332f;

} // namespace

void PlaceableSpecialPathPrehistoricIntro::Describe(FieldTable<PlaceableSpecialPathPrehistoricIntro>& table) {
    using Self = PlaceableSpecialPathPrehistoricIntro;
    table.Field("characterIntroAnimationAnchor", &Self::CharacterIntroAnimationAnchor).Required();
    table.Field("characterSwitchToAnimationAnchor", &Self::CharacterSwitchToAnimationAnchor).Required();
    table.Field("characterFinishAnimationAnchor", &Self::CharacterFinishAnimationAnchor).Required();
    table.Field("gorvoIntroAnimationAnchor", &Self::GorvoIntroAnimationAnchor).Required();
    table.Field("cameraZoomInStartPoint", &Self::CameraZoomInStartPoint).Required();
    table.Field("introContainerAudioEmitter", &Self::introContainerAudioEmitter).Required();
    table.Field("gorvoIntroAudio", &Self::gorvoIntroAudio);
    table.Field("cameraTimeline", &Self::CameraTimeline).Required();
    table.Method("PlayGorvoSfx", &Self::PlayGorvoSfx);
}

void PlaceableSpecialPathPrehistoricIntro::OnSpawn() {
    PlaceableVehicleIntro::OnSpawn();
    // Without this, an instance that is spawned again would keep the mark from its last use and
    // stay silent.
    wasGorvoSoundPlayed = false;
}

void PlaceableSpecialPathPrehistoricIntro::PlayGorvoSfx() {
    if (!std::exchange(wasGorvoSoundPlayed, true))
        gorvoIntroAudio.Post(introContainerAudioEmitter);
}

void SpecialPathPrehistoricIntroController::OnEnter() {
    // Gorvo's place on the path is worked out from his anchor, within this block.
    const auto chase = std::make_shared<RunnerGorvoVehicleController>(
        WorldPathUtils::GetPathFollowerInPosition(view->GorvoIntroAnimationAnchor->GetPosition(), WorldBlock));
    RunnerObjectsController->Add(chase);
    runnerGorvoVehicleController = chase;
    CutSceneTracks::BindGorvo(view->GetIntroTimeline(), chase->View);

    Park({.VehicleId = "PrehistoricMotorbike",
          .VehicleAnchor = view->CharacterIntroAnimationAnchor,
          .StartAnchor = view->CharacterSwitchToAnimationAnchor,
          .FinishAnchor = view->CharacterFinishAnimationAnchor,
          .NoInputDistance = NoInputDistance});
    // Off only while the bike is parked; OnCharacterIntroEnd turns it on again.
    GetVehicle()->LqShadow->SetActive(false);

    using Self = SpecialPathPrehistoricIntroController;
    Listen(view, &PlaceableVehicleIntro::OnCharacterIntroEnd, &Self::OnCharacterIntroEnd);
    Listen(view, &PlaceableVehicleIntro::OnGorvoIntroEnd, &Self::OnGorvoIntroEnd);
    Listen(view->CameraTimeline, &Engine::Director::OnStopped, &Self::OnCameraTimelineEnd);
}

void SpecialPathPrehistoricIntroController::OnExit() {
    VehicleIntroController::OnExit();
    // On the chosen path the chase has to outlive this controller: the outro looks it up among the
    // runner objects and removes it there.
    if (!didPlayerChooseSpecialPath && runnerGorvoVehicleController)
        runnerGorvoVehicleController->RemoveController();
}

void SpecialPathPrehistoricIntroController::OnCharacterOnBlock() {
    // A step from 1.2 units before the point to 1.2 past it never comes within the distance of 1,
    // which is why OnBoardingStarted makes the same call.
    if (GetPlayerDistanceFrom(*view->CameraZoomInStartPoint) < ZoomInDistance)
        ChooseSpecialPath();
}

void SpecialPathPrehistoricIntroController::OnBoardingStarted() {
    // A jump or a long frame may have carried the character past the point at which the camera moves in.
    ChooseSpecialPath();
    TriggerRunnerEvent<RunnerEvent::SpecialPathEnter>(WorldBlock);
}

void SpecialPathPrehistoricIntroController::ChooseSpecialPath() {
    // Both callers may get here, and the check runs again while the character stays near the
    // point. Only the first call goes on; another would start the camera's timeline over.
    if (std::exchange(didPlayerChooseSpecialPath, true))
        return;
    Directors::PlayFromStart(*view->CameraTimeline);
    view->SetCameraLive(true);
}

void SpecialPathPrehistoricIntroController::OnCharacterIntroEnd() {
    // The shadow is restored while the bike is still at hand as the intro's vehicle, before
    // TakeOverVehicle ends the sequence.
    GetVehicle()->LqShadow->SetActive(true);
    FinishBoarding();
    UiView->RunnerMusicComponent->TriggerSpecialPathMusicState();
    TakeOverVehicle();
}

void SpecialPathPrehistoricIntroController::OnGorvoIntroEnd() {
    if (runnerGorvoVehicleController)
        runnerGorvoVehicleController->IntroFinished();
}

void SpecialPathPrehistoricIntroController::OnCameraTimelineEnd(Engine::Director&) {
    // The intro's shot is switched off before the chase camera is chosen. This runs when the
    // timeline stops, not when the boarding ends, so the shot may outlast the boarding or finish
    // before it.
    view->SetCameraLive(false);
    CameraController->ChangeCamera(RunnerCameraType::Behind45);
}

} // namespace Quenlo::Vantrel::Runner
