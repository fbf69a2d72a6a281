/*
 * Chooses the director for a run's start type, registers it, and varies the common loading
 * sequence through overridden methods. AddAdditionalControllers extends the base set with a
 * performance helper, an era switch or the go sequence, and PlaceCharacterInThePath changes where
 * the character begins. RunnerDirectorTesting also drops the wait at the start: its OnEnter makes
 * an assets loader, loads the chosen view and the world, and goes straight to Loading.
 */
#include "runner/world/director/RunnerDirectors.h"

#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/RunnerMusicComponent.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/RunnerStateUiView.h"
#include "runner/world/RunnerStateWorldView.h"
#include "runner/world/TestFromEditor.h"
#include "runner/world/antagonist/RunnerGorvoGoSequenceController.h"
#include "runner/world/antagonist/RunnerGorvoVehicleController.h"
#include "runner/world/camera/RunnerCameraSelector.h"
#include "runner/world/director/UnlockDirectors.h"
#include "runner/world/generator/RunnerPlaceablesPool.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/generator/WorldAssetsLoader.h"
#include "runner/world/generator/WorldBlock.h"
#include "settings/PerformanceSettingsHelper.h"

namespace Quenlo::Vantrel::Runner {

using PerformanceSettingsHelper::GetQualityLevel;
using TestFromEditor::GetTestViewMode;
using TestFromEditor::TestViewMode;

namespace {

constexpr float PathDebugStartDistance = 40;
constexpr std::string_view TestShip = "obs_Pirates_Gorvoship";
constexpr Vector3 TestShipPosition{-5, 0, 30};

std::shared_ptr<RunnerObject> MakeGoSequence() {
    constexpr float GorvoDistance = 20;
    return std::make_shared<RunnerGorvoGoSequenceController>(GorvoDistance, GorvoDistance);
}

std::shared_ptr<RunnerDirectorBase> MakeDirector(const DirectorSetup& setup) {
    // The setup is copied into each director, so RunnerDirectorTesting can put in its own assets
    // loader and leave the caller's setup as it was. A start type without a case gets the base
    // director, with neither performance helper nor era switch.
    switch (setup.StateArgs.StartType) {
    case RunnerStartType::NormalRun:
        return std::make_shared<RunnerDirectorNormalRun>(setup);
    case RunnerStartType::Testing:
        return std::make_shared<RunnerDirectorTesting>(setup);
    case RunnerStartType::Tutorial:
        return std::make_shared<RunnerDirectorTutorial>(setup);
    case RunnerStartType::SpecialPathDebug:
        return std::make_shared<RunnerDirectorPathDebug>(setup);
    case RunnerStartType::EraUnlock:
        return std::make_shared<RunnerDirectorEraUnlock>(setup);
    case RunnerStartType::SpecialPathUnlock:
        return std::make_shared<RunnerDirectorPathUnlock>(setup);
    default:
        return std::make_shared<RunnerDirectorBase>(setup);
    }
}

} // namespace

void RunnerDirectorNormalRun::AddAdditionalControllers() {
    RunnerDirectorBase::AddAdditionalControllers();
    AddPerformanceHelper(GetQualityLevel());
    // Needs the SkyDomeController that the base method has just stored.
    AddEraSwitchController();
    RunnerObjectsController->Add(MakeGoSequence());
}

void RunnerDirectorTutorial::AddAdditionalControllers() {
    // No era switch follows, so EraSwitchController stays empty in this run.
    RunnerDirectorBase::AddAdditionalControllers();
    AddPerformanceHelper(GetQualityLevel());
    RunnerObjectsController->Add(MakeGoSequence());
}

void RunnerDirectorPathDebug::AddAdditionalControllers() {
    RunnerDirectorBase::AddAdditionalControllers();
    AddPerformanceHelper(GetQualityLevel());
    AddEraSwitchController();
}

void RunnerDirectorPathDebug::PlaceCharacterInThePath() {
    PutCharacterOnRootBlock();
    // Stands in for the distance from RunnerStartData, and must follow PutCharacterOnRootBlock,
    // which sets 0.
    RunnerModel->PathFollower.Distance = PathDebugStartDistance;
    OnCharacterPlacedInPath.Raise();
}

void RunnerDirectorTesting::OnEnter() {
    // Has to be in place before LoadWorld, which hands StateArgs to the generator and asks this
    // loader for the era's assets.
    StateArgs.WorldAssetsLoader = std::make_shared<WorldAssetsLoader>();
    LoadTestView();
    LoadWorld();
    LoadSounds(StateArgs.StartingEra);
    if (GetTestViewMode() == TestViewMode::ReverseCamera)
        UiView->RunnerMusicComponent->TriggerSpecialPathMusicState();
    else
        UiView->RunnerMusicComponent->TriggerMainPathMusicState();
    // Passes over BundleLoad, so the base OnUpdate does not call StartLoading, which would replace
    // the test view with the ordinary runner. It also overwrites the state left by LoadTestView.
    DirectorState = State::Loading;
}

void RunnerDirectorTesting::AddAdditionalControllers() {
    RunnerDirectorBase::AddAdditionalControllers();
    AddPerformanceHelper(QualityType::High);
}

void RunnerDirectorTesting::PlaceCharacterInThePath() {
    PutCharacterOnRootBlock();
    // The character stays at distance 0. The ship is put on the root block by OnTestShipSpawned,
    // once the pool delivers it.
    if (GetTestViewMode() == TestViewMode::GorvoShip)
        WorldGenerator->PlaceablesPool->Spawn(TestShip, CommandPriority::High,
                                              {this, &RunnerDirectorTesting::OnTestShipSpawned});
}

void RunnerDirectorTesting::LoadTestView() {
    switch (GetTestViewMode()) {
    case TestViewMode::PrehistoricMotorbike:
    case TestViewMode::PrehistoricMotorbike2:
        LoadVehicleView("PrehistoricMotorbike");
        // Both modes load the same vehicle and differ in the number passed here, 1 or 2.
        RunnerObjectsController->Add(std::make_shared<RunnerGorvoVehicleController>(
            GetTestViewMode() == TestViewMode::PrehistoricMotorbike ? 1 : 2));
        break;
    case TestViewMode::PirateShip:
        LoadVehicleView("PirateShip");
        break;
    // The same vehicle as for PirateShip, seen from the side; the other ship is spawned later, in
    // PlaceCharacterInThePath.
    case TestViewMode::GorvoShip:
        LoadVehicleView("PirateShip");
        WorldView->CameraSelector->SetCameraShot(RunnerCameraType::SideEra3);
        break;
    case TestViewMode::ReverseCamera:
        // The view is the ordinary runner, with false for reverse. What sets this mode apart is
        // the camera in front and the music chosen in OnEnter.
        LoadCharacterView(false);
        WorldView->CameraSelector->SetCameraShot(RunnerCameraType::Front);
        break;
    default:
        LoadCharacterView(false);
    }
}

void RunnerDirectorTesting::OnTestShipSpawned(const Ref<Engine::SceneObject>& ship) const {
    const std::shared_ptr<Runner::WorldBlock> block = WorldGenerator->GetEraRootBlock();
    // The parent comes first, because position and angles are local to it: the ship lies at x -5
    // and z 30 from the block's root, and goes along when the block is moved.
    ship->SetParent(block->BlockRoot);
    ship->SetLocalPosition(TestShipPosition);
    ship->SetLocalEulerAngles(Vector3(0));
    ship->SetActive(true);

    const Ref<Placeable> view = ship->GetComponent<Placeable>();
    view->OnSpawn();
    WorldGenerator->OnPlaceableCreated(view, block);
}

Ref<RunnerDirectorBase> RunnerDirectorFactory::CreateDirector(const DirectorSetup& setup,
                                                              RunnerObjectsController& objectsController) {
    const std::shared_ptr<RunnerDirectorBase> director = MakeDirector(setup);
    objectsController.Add(director);
    return director;
}

} // namespace Quenlo::Vantrel::Runner
