/*
 * Takes a run from loading to running as a state machine polled by OnUpdate. Once the assets
 * loader is done, StartLoading asks for the character's view, the world and the sounds; once the
 * generator is ready and a view is set, OnLoadingFinished places the character, adds the
 * controllers and starts it. Directors for particular kinds of run override LoadWorld,
 * AddAdditionalControllers and PlaceCharacterInThePath, which are called in that setting.
 */
#include "runner/world/director/RunnerDirectorBase.h"

#include "model/config/catalogs/EraCatalog.h"
#include "model/logic/PreRunnerSettings.h"
#include "model/logic/UserContext.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/views/CharacterFactory.h"
#include "runner/characters/views/CharacterRunnerWorldView.h"
#include "runner/characters/views/VehicleRunnerWorldView.h"
#include "runner/placeables/pickups/CollectibleHelperController.h"
#include "runner/world/RunnerMusicComponent.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/RunnerStartData.h"
#include "runner/world/RunnerStateUiView.h"
#include "runner/world/RunnerStateWorldView.h"
#include "runner/world/ambient/AmbientMoodController.h"
#include "runner/world/ambient/SkyDomeController.h"
#include "runner/world/curvature/WorldCurvatureController.h"
#include "runner/world/curvature/WorldReCenteringController.h"
#include "runner/world/generator/JetpackWorldController.h"
#include "runner/world/generator/RunnerEraGenerator.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/generator/WorldAssetsLoader.h"
#include "runner/world/monitors/RunMonitors.h"
#include "runner/world/monitors/RunnerScoreController.h"
#include "runner/world/monitors/SavePointsController.h"
#include "runner/world/portals/EraSwitchController.h"
#include "screen_base/Context.h"
#include "settings/PerformanceSettingsHelper.h"

namespace Quenlo::Vantrel::Runner {

using PerformanceSettingsHelper::GetQualityLevel;

void RunnerDirectorBase::OnUpdate(float) {
    switch (DirectorState) {
    case State::BundleLoad:
        if (!StateArgs.WorldAssetsLoader->IsDone())
            return;
        StartLoading();
        PreloadUnlockedEras();
        return;
    // Nothing is left to poll here. The directors that enter Unlocking have an OnUpdate of their
    // own.
    case State::Running:
    case State::Unlocking:
        return;
    // Takes in Loading as well as the states set by LoadCharacterView and LoadVehicleView, so a
    // view requested on its own is finished here too.
    default:
        if (WorldGenerator->IsReady() && RunnerViewLoaded)
            OnLoadingFinished();
    }
}

void RunnerDirectorBase::OnExit() {
    UiView->RunnerMusicComponent->TriggerExitMusicStateEvent();
    UiView->RunnerMusicComponent->UnloadEraSoundBank();
}

void RunnerDirectorBase::StartLoading() {
    LoadCharacterView(false);
    LoadWorld();
    LoadSounds(StateArgs.StartingEra);
    DirectorState = State::Loading;
}

void RunnerDirectorBase::LoadWorld() {
    WorldGenerator->Init(
        {.StateArgs = StateArgs, .StartSpeed = Context->GetUserContext().GetPreRunnerSettings().RunnerSpeed});
    if (WorldGenerator->CurrentEraCatalog)
        StateArgs.WorldAssetsLoader->LoadAssets(*WorldGenerator->CurrentEraCatalog, GetQualityLevel());
}

void RunnerDirectorBase::AddAdditionalControllers() {
    // The starting era must have a catalogue entry, because the pointer is dereferenced for
    // JetpackWorldController.
    const std::shared_ptr<EraCatalogEntry> era = FindEra(StateArgs.StartingEra);
    const auto skyDome = std::make_shared<Runner::SkyDomeController>(WorldView->WorldRoot, era, GetQualityLevel());
    // Kept for AddEraSwitchController, which passes it on. Overrides therefore call this base
    // method before they add the era switch.
    SkyDomeController = skyDome;

    Runner::RunnerObjectsController& registry = *RunnerObjectsController;
    registry.Add(std::make_shared<WorldReCenteringController>());
    registry.Add(std::make_shared<CollectibleHelperController>());
    registry.Add(std::make_shared<RunnerScoreController>());
    registry.Add(std::make_shared<WorldCurvatureController>());
    registry.Add(skyDome);
    registry.Add(std::make_shared<AmbientMoodController>());
    registry.Add(std::make_shared<JetpackWorldController>(*era));
    registry.Add(std::make_shared<RunnerAnalyticsMonitor>(this, AnalyticsHelper));
    registry.Add(std::make_shared<SavePointsController>());
}

void RunnerDirectorBase::PlaceCharacterInThePath() {
    // This sets the distance to 0, so the start distance has to be written after it. The event is
    // raised last, when block, speed and distance are all in place.
    PutCharacterOnRootBlock();
    RunnerModel->PathFollower.Distance = RunnerStartData::GetPlayerStartDistance(*RunnerModel);
    OnCharacterPlacedInPath.Raise();
}

void RunnerDirectorBase::LoadCharacterView(bool reverse) {
    // The view is set within this call, so RunnerViewLoaded is already true on return, and it
    // stays true. A call during a run would send OnUpdate back to OnLoadingFinished, which then
    // starts the character again without repeating the set-up of the run.
    DirectorState = State::LoadingCharacter;
    const CharacterViewType type = reverse ? CharacterViewType::ReverseRunner : CharacterViewType::Runner;
    OnCharacterViewLoaded(CharacterController->CharacterFactory->GetCharacterView<CharacterRunnerWorldView>(
        type, StateArgs.RunnerCharacterId, StateArgs.RunnerCharacterSkinId));
}

void RunnerDirectorBase::LoadVehicleView(const std::string& vehicleId) {
    DirectorState = State::LoadingVehicle;
    // Character and skin come from CharacterController here, where LoadCharacterView takes them
    // from the run's arguments.
    OnCharacterViewLoaded(CharacterController->CharacterFactory->GetVehicleView<VehicleRunnerWorldView>(
        vehicleId, CharacterController->CharacterId, CharacterController->CharacterSkinId));
}

void RunnerDirectorBase::LoadSounds(const std::string& eraId) const {
    if (const std::shared_ptr<EraCatalogEntry> era = FindEra(eraId))
        UiView->RunnerMusicComponent->LoadEraSoundBank(*era);
}

void RunnerDirectorBase::PreloadUnlockedEras() const {
    WorldAssetsLoader::PreloadEras(*Context);
}

void RunnerDirectorBase::OnLoadingFinished() {
    // Controllers are added when the character has its place and before OnRunStart is raised. With
    // FirstLoad cleared, a later change of view only initialises and starts the character.
    if (FirstLoad) {
        PlaceCharacterInThePath();
        AddAdditionalControllers();
        UiView->PlayRunnerStartTransition();
        OnRunStart.Raise();
        FirstLoad = false;
    }
    CharacterController->Init();
    CharacterController->OnRunStart();
    // Ends the polling in OnUpdate, which would otherwise start the character again on the next
    // update.
    DirectorState = State::Running;
}

void RunnerDirectorBase::PutCharacterOnRootBlock() const {
    PathFollower& follower = RunnerModel->PathFollower;
    // Assigned first, since the speed is read through this block. The generator must already have
    // laid it.
    follower.WorldBlock = WorldGenerator->GetEraRootBlock();
    follower.Speed = follower.WorldBlock->FlowState.Speed.GetValue();
    follower.Distance = 0;
}

void RunnerDirectorBase::AddPerformanceHelper(QualityType quality) const {
    RunnerObjectsController->Add(std::make_shared<PerformanceHelper>(quality));
}

void RunnerDirectorBase::AddEraSwitchController() {
    const auto eraSwitch = std::make_shared<Runner::EraSwitchController>(StateArgs.StartingEra, SkyDomeController);
    EraSwitchController = eraSwitch;
    RunnerObjectsController->Add(eraSwitch);
}

std::shared_ptr<EraCatalogEntry> RunnerDirectorBase::FindEra(const std::string& eraId) const {
    return Context->GetCatalogs().EraCatalog->GetEntry(eraId);
}

void RunnerDirectorBase::OnCharacterViewLoaded(const Ref<BaseCharacterWorldView>& view) {
    view->GetOwner().SetParent(WorldView->GetOwner());
    view->GetOwner().SetPosition(WorldView->SpawnPoint->GetPosition());
    CharacterController->SetView(view.Cast<ICharacterRunnerActionsDelegate>());
    // Goes last, as it lets OnUpdate finish the loading: by then the view has its parent and
    // position, and the controller holds it.
    RunnerViewLoaded = true;
}

} // namespace Quenlo::Vantrel::Runner
