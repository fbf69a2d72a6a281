/*
 * Stages the boarding of the character's ship and Gorvo's part in the cut scene, then hands over
 * to the sea route. OnEnter starts the path's controllers, parks the character's vehicle and asks
 * the pool for the cut scene's ship. Two events of the view drive the rest: the end of the
 * character's part settles boarding, camera and music, and the end of Gorvo's part swaps the cut
 * scene's ship for the one that chases. Pooled ships arrive by callback, so their setup waits
 * until then. OnExit gives back what is still held.
 */
#include "runner/placeables/special_paths/pirates/PiratesIntro.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Time.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/views/CharacterFactory.h"
#include "runner/characters/views/CharacterRunnerWorldView.h"
#include "runner/placeables/special_paths/pirates/GorvoShip.h"
#include "runner/placeables/special_paths/pirates/SpecialPathPiratesController.h"
#include "runner/placeables/special_paths/pirates/Storm.h"
#include "runner/world/RunnerMusicComponent.h"
#include "runner/world/RunnerStateUiView.h"
#include "runner/world/camera/RunnerCameraController.h"
#include "runner/world/generator/RunnerPlaceablesPool.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/generator/WorldBlock.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

using namespace Engine;
namespace Directors = Timeline::TimelineDirectorExtensions;

namespace {

constexpr const char* CharacterShipUid = "PirateShip";
constexpr std::string_view GorvoShipUidIntro = "obs_Pirates_Gorvoship_Intro";
constexpr std::string_view GorvoShipUid = "obs_Pirates_Gorvoship";
constexpr float NoInputDistance = 13;

// Clears the pose too, since an object from the pool can still carry the one from its last use.
void MountOn(SceneObject& object, const Ref<SceneObject>& parent) {
    object.SetParent(parent);
    object.SetLocalPose(Vector3(0), Quaternion(1, 0, 0, 0), Vector3(1));
}

} // namespace

void PlaceableSpecialPathPiratesIntro::Describe(FieldTable<PlaceableSpecialPathPiratesIntro>& table) {
    using Self = PlaceableSpecialPathPiratesIntro;
    table.Field("introAnimationAnchor", &Self::IntroAnimationAnchor).Required();
    table.Field("finishAnimationAnchor", &Self::FinishAnimationAnchor).Required();
    table.Field("gorvoIntroStartPoint", &Self::GorvoIntroStartPoint).Required();
}

// Null takes the figure off the track again, which ReleaseGorvo relies on.
void PlaceableSpecialPathPiratesIntro::SetGorvoBindings(const Ref<Animator>& animator) const {
    Directors::SetBinding(GetIntroTimeline(), CutSceneTracks::GorvoAnimationTrack, animator);
}

void PlaceableSpecialPathPiratesIntro::SetGorvoShipBindings(const Ref<Animator>& animator) const {
    Directors::SetBinding(GetIntroTimeline(), CutSceneTracks::GorvoVehicleAnimationTrack, animator);
}

void SpecialPathPiratesIntroController::OnEnter() {
    using Self = SpecialPathPiratesIntroController;
    Listen(view, &PlaceableVehicleIntro::OnCharacterIntroEnd, &Self::OnCharacterIntroEnd);
    Listen(view, &PlaceableVehicleIntro::OnGorvoIntroEnd, &Self::OnGorvoIntroEnd);

    const auto start = [this](const std::shared_ptr<RunnerObject>& controller) {
        RunnerObjectsController->Add(controller);
        // Kept so that OnExit can remove them if boarding has not started by then.
        pathControllers.emplace_back(controller.get());
    };
    start(std::make_shared<SpecialPathPiratesStormController>());
    start(std::make_shared<SpecialPathPiratesController>());

    Park({.VehicleId = CharacterShipUid,
          .VehicleAnchor = view->IntroAnimationAnchor,
          .StartAnchor = view->IntroAnimationAnchor,
          .FinishAnchor = view->FinishAnimationAnchor,
          .NoInputDistance = NoInputDistance});
    WorldGenerator->PlaceablesPool->Spawn(GorvoShipUidIntro, CommandPriority::High, {this, &Self::OnIntroShipSpawned});
}

void SpecialPathPiratesIntroController::OnExit() {
    VehicleIntroController::OnExit();
    ReleaseGorvo();
    // Once boarding has started, the storm and path controllers outlive the intro. Before that
    // they would be left running for a route that was not entered.
    if (HasBoardingStarted())
        return;
    for (const Ref<RunnerObject>& controller : pathControllers)
        if (controller)
            controller->Remove();
}

void SpecialPathPiratesIntroController::OnIntroShipSpawned(const Ref<SceneObject>& ship) {
    MountOn(*ship, view->GorvoIntroStartPoint);
    ship->SetActive(true);
    placeableGorvoShipIntro = ship->GetComponent<PlaceableGorvoShipIntro>();
    placeableGorvoShipIntro->OnSpawn();
    RunnerObjectsController->AddPlaceable(placeableGorvoShipIntro, WorldBlock);
    view->SetGorvoShipBindings(placeableGorvoShipIntro->GorvoShipIntroAnimator);

    // Needs the anchor of the ship that has just arrived, so Gorvo's track is bound here and not
    // in OnEnter.
    gorvoCharacterView = PutGorvoOnDeck(*this, placeableGorvoShipIntro->GorvoAnchor);
    view->SetGorvoBindings(&gorvoCharacterView->GetCharacterAnimator());
    gorvoShipInstantiated = true;
}

void SpecialPathPiratesIntroController::OnCharacterOnBlock() {
    // Waits for a later frame than the one in which the boarding ended: if it ended in frame 100,
    // calls in that frame do nothing, and the first from 101 on takes over the vehicle. The reset
    // lets that happen once.
    if (!boardedInFrame || Time::GetFrameCount() <= *boardedInFrame)
        return;
    boardedInFrame.reset();
    TakeOverVehicle();
}

void SpecialPathPiratesIntroController::OnBoardingStarted() {
    view->SetCameraLive(true);
}

void SpecialPathPiratesIntroController::OnCharacterIntroEnd() {
    FinishBoarding();
    boardedInFrame = Time::GetFrameCount();
    view->SetCameraLive(false);
    UiView->RunnerMusicComponent->TriggerSpecialPathMusicState();
    CameraController->ChangeCamera(RunnerCameraType::FollowEra3);
}

void SpecialPathPiratesIntroController::OnGorvoIntroEnd() {
    // Gives back the cut scene's figure before the chasing ship is asked for, whose controller
    // fetches a Gorvo of its own.
    ReleaseGorvo();
    WorldGenerator->PlaceablesPool->Spawn(GorvoShipUid, CommandPriority::High,
                                          {this, &SpecialPathPiratesIntroController::OnChasingShipSpawned});
}

void SpecialPathPiratesIntroController::OnChasingShipSpawned(const Ref<SceneObject>& ship) {
    MountOn(*ship, WorldBlock->BlockRoot);
    // Stays hidden until GorvoShipController shows it in the second phase.
    ship->SetActive(false);
    const Ref<PlaceableGorvoShip> placeable = ship->GetComponent<PlaceableGorvoShip>();
    placeable->OnSpawn();
    RunnerObjectsController->AddPlaceable(placeable, WorldBlock);
}

// Runs at the end of Gorvo's part and again from OnExit. Each handle is emptied as it is given
// back, so a second call cannot return the same figure or ship twice. The tracks are cleared
// first, while the figure is still held.
void SpecialPathPiratesIntroController::ReleaseGorvo() {
    if (view) {
        view->SetGorvoBindings(nullptr);
        view->SetGorvoShipBindings(nullptr);
    }
    CharacterController->CharacterFactory->ReleaseView(std::exchange(gorvoCharacterView, nullptr));

    // The registry gives the ship back to the pool as its controller leaves.
    if (const auto ship =
            RunnerObjectsController->GetControllerFor<RunnerObject>(std::exchange(placeableGorvoShipIntro, nullptr)))
        ship->Remove();
}

} // namespace Quenlo::Vantrel::Runner
