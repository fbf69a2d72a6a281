/*
 * Takes the boat run through its second phase, its outro and its exit, each of which arrives as a
 * call to an overridden hook. The outro takes swipe input away and sets the state in which
 * OnUpdate counts time. When the count runs out, input comes back and the state moves on, so that
 * happens once. The exit swaps the boat for the runner's body and removes the controller as its
 * last step.
 */
#include "runner/placeables/special_paths/pirates/SpecialPathPiratesController.h"

#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/views/VehicleViews.h"
#include "runner/placeables/triggers/Splashes.h"
#include "runner/world/RunnerMusicComponent.h"
#include "runner/world/RunnerStateUiView.h"
#include "runner/world/camera/RunnerCameraController.h"

namespace Quenlo::Vantrel::Runner {

namespace {

constexpr float SecondsWithoutControl = 1.5f;
constexpr std::string_view AbandonedBoat = "sp_Pirates_AbandonedBoat";

} // namespace

void SpecialPathPiratesController::OnUpdate(float deltaTime) {
    SpecialPathController::OnUpdate(deltaTime);
    if (state != OutroState::TimeToExplosion || !RunnerModel->PathFollower.WorldBlock)
        return;
    timer += deltaTime;
    // The limit itself is not enough: with frames of 0.5 s the timer reads 0.5, 1.0 and 1.5, and
    // control returns on the fourth frame, at 2.0.
    if (timer > SecondsWithoutControl) {
        CharacterController->OnRestoreSwipeInput();
        state = OutroState::AwaitingExit;
    }
}

void SpecialPathPiratesController::OnReachingPhase2() {
    UiView->RunnerMusicComponent->TriggerSpecialPath2MusicState();
    CameraController->ChangeCamera(RunnerCameraType::SideEra3);
    SetChasePhase(true);
}

void SpecialPathPiratesController::OnReachingOutro() {
    state = OutroState::TimeToExplosion;
    CharacterController->OnStopSwipeInput();
    CharacterController->SteerToCenterLane();
    SetChasePhase(false);
}

void SpecialPathPiratesController::OnExitSpecialPath() {
    SpawnSplash(*this, AbandonedBoat);
    LoadCharacterView(*this, CharacterViewType::Runner);
    CharacterController->TakeOff();
    UiView->RunnerMusicComponent->TriggerMainPathMusicState();
    Remove();
}

void SpecialPathPiratesController::SetChasePhase(bool enable) const {
    if (const auto boat = CharacterController->RunnerPowerAddOn.As<PirateBoatWorldView>())
        boat->SetChasePhase(enable);
}

} // namespace Quenlo::Vantrel::Runner
