/*
 * Plays an opening cut scene before the player gets the character, with an OnUpdate in place of
 * the base one. RunnerDirectorEraUnlock waits for world and portal, plays the portal's timeline,
 * and switches era when the timeline has stopped and the switch is ready. RunnerDirectorPathUnlock
 * waits for the world, then goes through timed stages for the gate, the running and the controls.
 * Both place the character and add the controllers themselves instead of calling
 * OnLoadingFinished, and DirectorState tells loading, cut scene and run apart.
 */
#include "runner/world/director/UnlockDirectors.h"

#include "engine/animation/Animator.h"
#include "engine/application/Application.h"
#include "engine/scene/Instantiate.h"
#include "model/config/catalogs/EraCatalog.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/views/CharacterFactory.h"
#include "runner/characters/views/CharacterRunnerWorldView.h"
#include "runner/game_path/WorldPathUtils.h"
#include "runner/world/RunnerMusicComponent.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/RunnerStateUiView.h"
#include "runner/world/RunnerStateWorldView.h"
#include "runner/world/camera/RunnerCameraSelector.h"
#include "runner/world/generator/EnvironmentPiece.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/generator/WorldAssetsLoader.h"
#include "runner/world/generator/WorldBlock.h"
#include "runner/world/hud/HudWidgets.h"
#include "runner/world/portals/EraSwitchController.h"
#include "runner/world/portals/PortalViews.h"
#include "settings/PerformanceSettingsHelper.h"
#include "shell/asset_bundles/AssetLoader.h"
#include "toolkit/effects/AudioComponents.h"
#include "toolkit/effects/QualityAssetSelector.h"

namespace Quenlo::Vantrel::Runner {

using namespace Engine;
using PerformanceSettingsHelper::GetQualityLevel;

namespace {

constexpr int EraUnlockSpeed = 12;
constexpr int PathUnlockSpeed = 14;

// Where each cut scene has the character, along the first block.
constexpr float PortalDistance = 64;
constexpr float GateViewingDistance = 30;

// How long the steps of a path's unlocking take, in seconds.
constexpr float TimeBeforeAnimation = 2;
constexpr float TimeBeforeRunning = 3;
constexpr float TimeBeforeControls = 2;

/// Sets the position too, or the first update would collect all the gold on the way there.
void StandAt(CharacterRunnerModel& character, float distance) {
    character.PathFollower.Distance = distance;
    // Advancing by 0 yields the point at the distance just set, without moving on from it.
    character.Position = WorldPathUtils::Advance(character.PathFollower, 0).Position;
}

void HideHud(RunnerStateUiView& hud) {
    hud.DisplayTopHud(false);
    hud.OnScoreIncreased(0);
}

void ListenThroughCharacter(const CharacterRunnerController& character) {
    character.AudioListenerOperator->SetAudioListener(character.CharacterRunnerView->GetAudioListener());
}

} // namespace

void RunnerDirectorEraUnlock::OnEnter() {
    // Lets GameQuit release the portal, its loader and the second character in the middle of the
    // cut scene.
    Listen(RunnerObjectsController, &RunnerObjectsController::OnRunnerEvent, &RunnerDirectorEraUnlock::OnRunnerEvent);
}

void RunnerDirectorEraUnlock::OnUpdate(float) {
    // One step at most per update. The character's view needs no check, as StartLoading sets it
    // before the state becomes Loading, while the portal is delivered through a callback. The
    // switch waits for whichever comes later, the end of the timeline or the new era.
    if (DirectorState == State::BundleLoad && StateArgs.WorldAssetsLoader->IsDone())
        StartLoading();
    else if (DirectorState == State::Loading && WorldGenerator->IsReady() && unlockPortalView)
        OnAssetsLoaded();
    else if (DirectorState == State::Unlocking && !unlockPortalView->IsPlaying() &&
             EraSwitchController->IsSwitchReady())
        SwitchEra();
}

void RunnerDirectorEraUnlock::LoadWorld() {
    WorldGenerator->Init({.StateArgs = StateArgs,
                          .StartBlockType = BlockType::Portal,
                          .StartRoadShape = PathShapeType::CrossroadOpen,
                          .StartSpeed = EraUnlockSpeed});
    // Portal and Gorvo are requested along with the world, since OnAssetsLoaded binds parts of all
    // three to one timeline.
    LoadPortal();
    LoadGorvo();
}

void RunnerDirectorEraUnlock::LoadPortal() {
    WorldGenerator->NextEraCatalog = FindEra(StateArgs.UnlockingEra);
    portalLoader = AssetLoader::Create(WorldGenerator->NextEraCatalog->UnlockPortal);
    // Attached before the load starts, so that a load completing at once still reaches
    // InstantiatePortal.
    portalLoader->OnComplete.Add(this, &RunnerDirectorEraUnlock::InstantiatePortal);
    portalLoader->LoadAsync().Detach();
}

void RunnerDirectorEraUnlock::InstantiatePortal(AssetLoader& loader) {
    const auto portalTemplate = loader.GetAsset<SceneObject>(FindEra(StateArgs.UnlockingEra)->UnlockPortal);
    const Ref<SceneObject> portal = Instantiate(portalTemplate, WorldView->WorldRoot);
    // The portal, Gorvo and the character all use the same 64, so the cut scene begins with them
    // at one mark.
    portal->SetPosition({0, 0, PortalDistance});
    if (const auto selector = portal->GetComponent<QualityAssetSelector>())
        selector->PrepareForQuality(PerformanceSettingsHelper::GetQualityLevel());
    unlockPortalView = portal->GetComponent<EraUnlockPortalView>();
    unlockPortalView->OnDisableEnvironment.Add(this, &RunnerDirectorEraUnlock::DisableEnvironment);
}

void RunnerDirectorEraUnlock::LoadGorvo() {
    gorvoRunnerWorldView = CharacterController->CharacterFactory->GetCharacterView<GorvoRunnerWorldView>(
        CharacterViewType::Runner, "gorvo", "gorvo_default");
    gorvoRunnerWorldView->LqShadow->SetActive(false);
    gorvoRunnerWorldView->GetOwner().SetParent(WorldView->GetOwner());
    gorvoRunnerWorldView->GetOwner().SetPosition({0, 0, PortalDistance});
}

void RunnerDirectorEraUnlock::AddAdditionalControllers() {
    RunnerDirectorBase::AddAdditionalControllers();
    AddPerformanceHelper(QualityType::High);
    AddEraSwitchController();
    // High for the cut scene; SwitchEra goes back to the level from the settings.
    RunnerObjectsController->TriggerRunnerEvent<RunnerEvent::ViewDistanceSetting>(QualityType::High);
}

void RunnerDirectorEraUnlock::OnAssetsLoaded() {
    DirectorState = State::Unlocking;
    // Both rigs and the road must be bound before Play, as the timeline works on them.
    unlockPortalView->SetTimelineBindings(CharacterController->RunnerPowerAddOn->GetCharacterAnimator(),
                                          gorvoRunnerWorldView->GetCharacterAnimator(),
                                          WorldGenerator->GetEraRootBlock()->EnvironmentPiece->RoadMeshTransform);
    unlockPortalView->Play();
    UiView->PlayEraUnlockFade();
    HideHud(*UiView);

    // StandAt follows because this call puts the character at the ordinary start distance.
    // SetUnlockMode comes later still, since AddAdditionalControllers is what creates the switch
    // controller.
    PlaceCharacterInThePath();
    StandAt(*RunnerModel, PortalDistance);
    AddAdditionalControllers();
    // Holds while the cut scene plays; SwitchEra sets Low for the run.
    Application::GetSettings().LoadingPriority = ThreadPriority::Normal;
    EraSwitchController->SetUnlockMode(StateArgs.UnlockingEra);

    ListenThroughCharacter(*CharacterController);
    UiView->RunnerMusicComponent->TriggerUnlockMusicStateEvent();
    // Initialised but not yet started: the controller's OnRunStart waits for SwitchEra. The
    // director's own OnRunStart event is raised here and once more there, so its listeners must
    // bear two calls.
    CharacterController->Init();
    OnRunStart.Raise();
    FirstLoad = false;
}

void RunnerDirectorEraUnlock::DisableEnvironment() {
    RunnerModel->PathFollower.WorldBlock->HideUntilEraSwitch(true);
}

void RunnerDirectorEraUnlock::SwitchEra() {
    Application::GetSettings().LoadingPriority = ThreadPriority::Low;
    // The timeline was bound to this character's animator, so it is reset before the character
    // starts to run.
    CharacterController->CharacterRunnerView->ResetAnimator();
    CharacterController->OnRunStart();
    RunnerObjectsController->TriggerRunnerEvent<RunnerEvent::ViewDistanceSetting>(GetQualityLevel());
    DirectorState = State::Running;
    OnRunStart.Raise();
    UiView->DisplayTopHud(true);
    DestroyAndUnloadAssets();
    EraSwitchController->SwitchEra();
}

void RunnerDirectorEraUnlock::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument&) {
    if (event == RunnerEvent::GameQuit)
        DestroyAndUnloadAssets();
}

void RunnerDirectorEraUnlock::DestroyAndUnloadAssets() {
    // The member is emptied as it is read, here and for the loader below, so a second call finds
    // neither of them.
    if (const Ref<EraUnlockPortalView> portal = std::exchange(unlockPortalView, nullptr)) {
        // Stops the timeline, which must let go of both rigs before they are used again.
        portal->GetOwner().SetActive(false);
        Destroy(portal->GetOwner());
    }
    // Follows the portal's destruction, since the portal was made from this loader's asset.
    // Clearing OnComplete keeps a load still under way from instantiating a portal after the
    // clean-up.
    if (const std::shared_ptr<AssetLoader> loader = std::exchange(portalLoader, nullptr)) {
        loader->OnComplete.Clear();
        loader->Dispose();
    }
    CharacterController->CharacterFactory->ReleaseView(std::exchange(gorvoRunnerWorldView, nullptr));
}

void RunnerDirectorPathUnlock::OnUpdate(float deltaTime) {
    if (DirectorState == State::BundleLoad && StateArgs.WorldAssetsLoader->IsDone())
        StartLoading();
    else if (DirectorState == State::Loading && WorldGenerator->IsReady())
        OnWorldLoaded();
    // Called in every director state. While unlockState is Loading no branch matches, and the time
    // added until then is dropped when OnWorldLoaded enters the first stage.
    UpdateSequence(deltaTime);
}

void RunnerDirectorPathUnlock::LoadWorld() {
    WorldGenerator->Init({.StateArgs = StateArgs,
                          .StartBlockType = BlockType::SpecialCrossroad,
                          .StartRoadShape = PathShapeType::CrossroadUnlock,
                          .StartSpeed = PathUnlockSpeed});
}

void RunnerDirectorPathUnlock::AddAdditionalControllers() {
    RunnerDirectorBase::AddAdditionalControllers();
    AddPerformanceHelper(QualityType::High);
    AddEraSwitchController();
    RunnerObjectsController->TriggerRunnerEvent<RunnerEvent::ViewDistanceSetting>(GetQualityLevel());
}

void RunnerDirectorPathUnlock::OnWorldLoaded() {
    DirectorState = State::Unlocking;
    PlaceCharacterInThePath();
    StandAt(*RunnerModel, GateViewingDistance);
    AddAdditionalControllers();

    ListenThroughCharacter(*CharacterController);
    UiView->RunnerMusicComponent->TriggerMainPathMusicState();
    CharacterController->Init();
    // Cuts the character off from swipes until ActivateCharacterControls connects it again.
    UiView->OnSwipeDone.RemoveAll(&*CharacterController);
    WorldView->CameraSelector->SetCameraShot(RunnerCameraType::UnlockPath);

    const SceneObject& crossroad = *WorldGenerator->GetEraRootBlock()->BlockRoot;
    // The crossroad must hold at least one such view. Inactive ones are searched too, and the
    // first is taken.
    unlockView = crossroad.GetComponentsInChildren<SpecialPathUnlockView>(Include::Inactive).at(0);
    unlockView->Reset();
    UiView->PlayWhiteScreenFade();
    HideHud(*UiView);
    Enter(UnlockState::WaitToStartAnim);
}

void RunnerDirectorPathUnlock::UpdateSequence(float deltaTime) {
    // Enter sets the timer to 0 at each stage, so the limits add up: counted from the loaded
    // world, the gate starts after 2 seconds, the character after 2 + 3 = 5 and the controls after
    // 5 + 2 = 7. One update takes one stage at most, and the comparisons are strict, so each
    // change falls slightly later.
    timer += deltaTime;
    if (unlockState == UnlockState::WaitToStartAnim && timer > TimeBeforeAnimation)
        StartUnlockAnimation();
    else if (unlockState == UnlockState::WaitToStartRunner && timer > TimeBeforeRunning)
        StartCharacterRunning();
    else if (unlockState == UnlockState::WaitToActivateControls && timer > TimeBeforeControls)
        ActivateCharacterControls();
}

void RunnerDirectorPathUnlock::Enter(UnlockState state) {
    unlockState = state;
    timer = 0;
}

void RunnerDirectorPathUnlock::StartUnlockAnimation() {
    unlockView->Play();
    Enter(UnlockState::WaitToStartRunner);
}

void RunnerDirectorPathUnlock::StartCharacterRunning() {
    // The score comes up first; the top HUD and the swipes wait for ActivateCharacterControls.
    UiView->ScoreHud->GetOwner().SetActive(true);
    CharacterController->OnRunStart();
    WorldView->CameraSelector->SetCameraShot(RunnerCameraType::Behind);
    DirectorState = State::Running;
    // Raised when the character sets off, not when OnWorldLoaded placed it.
    OnRunStart.Raise();
    Enter(UnlockState::WaitToActivateControls);
}

void RunnerDirectorPathUnlock::ActivateCharacterControls() {
    UiView->DisplayTopHud(true);
    // AddUnique keeps a swipe from being handled twice, should the controller already be attached.
    UiView->OnSwipeDone.AddUnique(&*CharacterController, &CharacterRunnerController::SetSwipeDirection);
    // No branch of UpdateSequence matches Run, so the sequence ends here, though the timer counts
    // on.
    Enter(UnlockState::Run);
}

} // namespace Quenlo::Vantrel::Runner
