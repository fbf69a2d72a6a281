/*
 * Prepares another era step by step and moves the run into it. OnUpdate polls the steps that wait
 * for something to finish: the current world, the assets, then the new blocks. Portal triggers
 * drive the rest: the lane orders the blocks, the portal makes the switch, and the exit drops the
 * prepared era and starts the cycle again. With an era set to unlock, that era replaces the random
 * draw, its blocks are ordered as soon as its assets are loaded, and no portal is spawned.
 */
#include "runner/world/portals/EraSwitchController.h"

#include "core/containers/IsListed.h"
#include "engine/audio/Audio.h"
#include "engine/physics/Physics.h"
#include "model/config/catalogs/Catalogs.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/IContext.h"
#include "model/logic/UserContext.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/placeables/pickups/CollectibleHelperController.h"
#include "runner/placeables/triggers/TriggerData.h"
#include "runner/world/RunnerMusicComponent.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/RunnerPortalView.h"
#include "runner/world/RunnerRandom.h"
#include "runner/world/RunnerStartData.h"
#include "runner/world/RunnerStateUiView.h"
#include "runner/world/RunnerStateWorldView.h"
#include "runner/world/ambient/LightingSettingsApplier.h"
#include "runner/world/ambient/SkyDomeController.h"
#include "runner/world/antagonist/RunnerGorvoGoSequenceController.h"
#include "runner/world/camera/RunnerCameraController.h"
#include "runner/world/flows/TrackRules.h"
#include "runner/world/generator/EnvironmentPiece.h"
#include "runner/world/generator/RunnerEraGenerator.h"
#include "runner/world/generator/RunnerPlaceablesPool.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/generator/WorldAssetsLoader.h"

namespace Quenlo::Vantrel::Runner {

using Engine::SceneObject;

namespace {

/// Keeps the start of a load out of the frames that are busy with a switch.
constexpr int FramesBeforeLoading = 2;

/// "EraAncient" has "ptl_Ancient_Portal".
std::string GetPortalName(const EraCatalogEntry& era) {
    // The first three characters are cut off unchecked, so an Id must have at least that many, or
    // substr throws.
    constexpr std::string_view Prefix = "Era";
    return "ptl_" + era.Id.substr(Prefix.size()) + "_Portal";
}

} // namespace

EraSwitchController::EraSwitchController(std::string startEra, Ref<SkyDomeController> skyDome)
    : currentEraId(std::move(startEra)), skyDome(std::move(skyDome)) {}

void EraSwitchController::OnEnter() {
    // The flag is set through a static call and not held by this object, so a new run clears it
    // before anything is loaded.
    TrackRules::SetNextEraLoaded(false);
    // With one unlocked level there is nothing to draw. OnUpdate does nothing in this state, so no
    // load begins.
    if (RunnerModel->Context.GetUserContext().GetUser().UnlockedEraLevels.size() == 1)
        switchState = SwitchState::NoErasUnlocked;
    Listen(RunnerObjectsController, &RunnerObjectsController::OnRunnerEvent, &EraSwitchController::OnRunnerEvent);
}

void EraSwitchController::OnUpdate(float) {
    switch (switchState) {
    case SwitchState::LoadingPreviousEra:
        if (WorldGenerator->IsReady())
            WaitForNextEra();
        break;
    case SwitchState::WaitingToStartLoading:
        // An era to unlock is loaded without a delay. Otherwise frames are counted once the
        // character has a block, since the increment is not reached before that: the first such
        // update counts 1 and waits, the second counts 2 and draws.
        if (IsInUnlockMode())
            LoadNextEra(RunnerModel->Context.GetCatalogs().EraCatalog->GetEntry(eraToUnlock));
        else if (RunnerModel->PathFollower.WorldBlock && ++framesWaiting >= FramesBeforeLoading)
            LoadNextEra(DrawNextEra());
        break;
    case SwitchState::LoadingNewEraAssets:
        if (nextEraAssetsLoader->IsDone())
            OnNextEraLoaded();
        break;
    case SwitchState::CreatingNewEraBlocks:
        if (WorldGenerator->NextEraGenerator->IsReady())
            switchState = SwitchState::WaitingForEraSwitch;
        break;
    // WaitingToCreateNewEraBlocks and WaitingForEraSwitch are left through portal triggers or
    // direct calls, so there is nothing to poll for them.
    default:
        break;
    }
}

void EraSwitchController::WaitForNextEra() {
    TrackRules::SetNextEraLoaded(false);
    switchState = SwitchState::WaitingToStartLoading;
    framesWaiting = 0;
}

// Unlocks are stored as levels, while the current era is known by its Id. With levels 1, 2 and 3
// unlocked and the character in the era of level 2, the eras of levels 1 and 3 are candidates.
std::shared_ptr<EraCatalogEntry> EraSwitchController::DrawNextEra() const {
    const IContext& context = RunnerModel->Context;
    const std::vector<int>& unlocked = context.GetUserContext().GetUser().UnlockedEraLevels;
    std::vector<std::shared_ptr<EraCatalogEntry>> candidates;
    for (const std::shared_ptr<EraCatalogEntry>& era : context.GetCatalogs().EraCatalog->GetAllEntries())
        if (era->Id != currentEraId && IsListed(unlocked, era->EraLevel))
            candidates.push_back(era);
    return candidates.empty() ? nullptr : candidates[RunnerRandom::Next(0, static_cast<int>(candidates.size()))];
}

void EraSwitchController::LoadNextEra(std::shared_ptr<EraCatalogEntry> era) {
    nextEraCatalog = std::move(era);
    // A null era ends the cycle here, before anything below dereferences it.
    switchState = nextEraCatalog ? SwitchState::LoadingNewEraAssets : SwitchState::NoErasUnlocked;
    if (!nextEraCatalog)
        return;
    nextEraAssetsLoader = WorldGenerator->PreloadNextEraAssets(nextEraCatalog);
    // The task is stored to hold on to the sounds. OnUpdate waits for the assets loader and not
    // for this.
    nextEraSounds = Engine::Audio::FetchBank(nextEraCatalog->EraSoundBank.Name);
}

void EraSwitchController::OnNextEraLoaded() {
    // The state has to change first, because PrepareNewEraBlocks returns at once in any other
    // state.
    switchState = SwitchState::WaitingToCreateNewEraBlocks;
    if (IsInUnlockMode())
        PrepareNewEraBlocks();
    TrackRules::SetNextEraLoaded(true);
}

void EraSwitchController::PrepareNewEraBlocks() {
    // A repeated lane trigger, or one that comes before the assets are loaded, is ignored here.
    if (switchState != SwitchState::WaitingToCreateNewEraBlocks)
        return;
    switchState = SwitchState::CreatingNewEraBlocks;
    WorldGenerator->PrepareNewEraBlocks(nextEraCatalog, IsInUnlockMode());
}

void EraSwitchController::DropPreparedEra() {
    // The portal came from the next era's pool, so it goes back there before that era is cleaned
    // up.
    ReleasePortal();
    WorldGenerator->CleanupUnusedEra();
    WaitForNextEra();
}

void EraSwitchController::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument) {
    if (event == RunnerEvent::GameQuit) {
        DropPreparedEra();
        // Dropping the era leaves the state at WaitingToStartLoading. Without this line the next
        // updates of a run that is ending could begin another load.
        switchState = SwitchState::NoErasUnlocked;
    } else if (const auto* mount = argument.Get<RunnerEvent::PortalSpawned>()) {
        SpawnPortal(*mount);
    } else if (const auto* trigger = argument.Get<RunnerEvent::PortalTriggered>()) {
        OnPortalTriggered(*trigger);
    }
}

void EraSwitchController::OnPortalTriggered(const EraTriggerData& trigger) {
    using enum EraTriggerData::EraTriggerType;
    if (trigger.TriggerType == EnterPortalLane)
        PrepareNewEraBlocks();
    else if (trigger.TriggerType == EnterPortal)
        SwitchEra();
    else if (trigger.TriggerType == ExitPortalPiece)
        DropPreparedEra();
}

void EraSwitchController::SpawnPortal(const Ref<SceneObject>& mount) {
    if (IsInUnlockMode() || !WorldGenerator->NextEraPool)
        return;
    // The mount is captured by value, so the callback holds its own reference whenever it runs.
    // Parenting comes before the local values, which are relative to the parent and put the portal
    // exactly on its mount.
    const auto mountPortal = [this, mount](const Ref<SceneObject>& portal) {
        portal->SetParent(mount);
        portal->SetLocalPosition({});
        portal->SetLocalRotation({});
        portal->SetLocalScale(Vector3(1));
        portal->SetActive(true);
        portalView = portal->GetComponent<RunnerPortalView>();
    };
    WorldGenerator->NextEraPool->Spawn(GetPortalName(*nextEraCatalog), CommandPriority::Instant, {this, mountPortal});
}

void EraSwitchController::ReleasePortal() {
    // The exchange empties the field before the despawn, so a second call finds null and does not
    // return the same portal twice.
    if (const Ref<RunnerPortalView> portal = std::exchange(portalView, nullptr))
        WorldGenerator->NextEraPool->Despawn(portal);
}

void EraSwitchController::SwitchEra() {
    if (!IsSwitchReady())
        return;
    const float startDistance = RunnerStartData::GetPlayerStartDistance(*RunnerModel);
    // The portal hangs on a piece of the old era, and would be destroyed with it.
    ReleasePortal();
    // The sky dome draws on the next era's pool, so it is changed before the generator makes that
    // era the current one.
    skyDome->SwitchEra(AssetId::FromName(nextEraCatalog->SkyDome), *WorldGenerator->NextEraPool);
    WorldGenerator->SwitchEra();
    PutCharacterOnNewTrack(startDistance);
    RunnerObjectsController->Add(std::make_shared<RunnerGorvoGoSequenceController>(
        RunnerStartData::GetGorvoIntroDistance(*RunnerModel), RunnerStartData::GetGorvoRunDistance(*RunnerModel)));
    ApplyMoodOfNewTrack();

    UiView->PlayEraSwitchFade();
    UiView->RunnerMusicComponent->LoadEraSoundBank(*nextEraCatalog);
    UiView->RunnerMusicComponent->TriggerMainPathMusicState();

    // The new Id keeps this era out of the next draw, and clearing `eraToUnlock` returns to random
    // draws. Both must be done before the next load begins.
    currentEraId = nextEraCatalog->Id;
    eraToUnlock.clear();
    WaitForNextEra();
}

void EraSwitchController::PutCharacterOnNewTrack(float distance) const {
    RunnerModel->Position = {0, 0, distance};
    RunnerModel->Rotation = {1, 0, 0, 0};
    // The root block belongs to the new era because the generator has already switched. Position
    // and follower get the same distance: with 12, the character stands at z 12 and the follower
    // is 12 along the block.
    PathFollower& follower = RunnerModel->PathFollower;
    follower.WorldBlock = WorldGenerator->GetEraRootBlock();
    follower.Distance = distance;
    follower.Segment = 0;
    follower.Path = 0;

    // The model must already hold the new position when these are told of the jump.
    Engine::Physics::NoteTeleport(CharacterController->CharacterRunnerView->GetGameObject());
    CollectibleHelperController::OnPlayerTeleport(*RunnerModel);
    CameraController->OnPlayerTeleport();
    CameraController->ChangeCamera(RunnerCameraType::Behind);
    RunnerStateWorldView::ForceWorldReposition() = true;
}

void EraSwitchController::ApplyMoodOfNewTrack() const {
    const auto& mood = WorldGenerator->GetEraRootBlock()->EnvironmentPiece->AmbientType;
    // A root piece without a mood leaves the present lighting as it is.
    if (!mood)
        return;
    LightingSettingsApplier::BlendNewRenderSettings(mood);
    // Going straight to 1 completes the blend in one step, so the new light arrives together with
    // the new track.
    LightingSettingsApplier::BlendAppliedRenderSettings(1);
    LightingSettingsApplier::SetRenderSettingsPostBlending();
}

} // namespace Quenlo::Vantrel::Runner
