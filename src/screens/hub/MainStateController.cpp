/*
 * Runs the hub from its creation until it is torn down: it sets up the views, puts the characters
 * in the room, works out what to show on each return, and hands over to a run. OnCreate makes the
 * helpers that the later steps rely on. OnBringToFront then sets the tutorial flags and badges,
 * and OnTransitionInCompleted uses those flags to subscribe to input and pick a hint. Leaving
 * drops the subscriptions but keeps the room, so a covered hub can return without being rebuilt;
 * only OnDestroy gives the characters back.
 */
#include "screens/hub/MainStateController.h"

#include "analytics/ScreenEvents.h"
#include "engine/scene/SetLayerThroughout.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/catalogs/StoreCatalogs.h"
#include "model/config/settings/Collisions.h"
#include "model/config/settings/StateConfigs.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/EraSelector.h"
#include "model/logic/PreRunnerSettings.h"
#include "model/logic/TutorialController.h"
#include "model/logic/UserContext.h"
#include "model/logic/characters/CharacterManager.h"
#include "model/logic/characters/SkinManager.h"
#include "model/logic/rewards/RewardManager.h"
#include "model/logic/time_machine/TimeMachine.h"
#include "runner/characters/views/CharacterFactory.h"
#include "runner/characters/views/parts/CharacterRig.h"
#include "runner/characters/views/screens/ScreenCharacterViews.h"
#include "runner/world/ambient/LightingSettingsApplier.h"
#include "runner/world/curvature/WorldCurvature.h"
#include "screen_base/AutoOpenStatesSolver.h"
#include "screen_base/CameraOperatorComponent.h"
#include "screen_base/Context.h"
#include "screen_base/hints/TutorialHelperController.h"
#include "screens/dialogs/DialogStates.h"
#include "screens/hub/EraWorldSelectorComponent.h"
#include "screens/hub/KestrinController.h"
#include "screens/native_overlays/NativeOverlays.h"
#include "screens/rewards/LootBoxRewardStateController.h"
#include "screens/run/RunnerStateController.h"
#include "screens/tutorial/LootBoxesTutorialController.h"
#include "screens/tutorial/MainTutorialController.h"
#include "screens/tutorial/TutorialSteps.h"
#include "services/orvane/wrappers/UserSupportManager.h"
#include "settings/AudioController.h"
#include "shell/screen_stack/ScreenMachine.h"
#include "wiring/OrvaneContext.h"

#include <algorithm>

namespace Quenlo::Vantrel {

using namespace Engine;
using namespace Runner;

MainStateController::MainStateController(Context& context, MainStateArgs args)
    : StateController(context, "MainState"), args(args), model(context.GetUserContext()) {}

MainStateController::~MainStateController() = default;

UserContext& MainStateController::GetPlayer() const {
    return GetContext().GetUserContext();
}

const StoreConfigCatalogEntry& MainStateController::GetStoreConfig() const {
    return *GetContext().GetCatalogs().StoreConfigCatalog->CurrentStoreConfig;
}

// Dereferences StartingEra without a check, so it must be set before the first call; OnCreate sees
// to that.
const EraCatalogEntry& MainStateController::GetStartingEra() const {
    return *GetPlayer().GetPreRunnerSettings().StartingEra;
}

void MainStateController::OnCreate() {
    StateController::OnCreate();
    if (IsDirectlyToRunner()) {
        UiView->HideUi();
        GetContext().AutoOpenStatesSolver->IgnoreNextTransition();
    }
    WorldView->Init(IsDirectlyToRunner());
    UiView->Init(IsDirectlyToRunner());
    UiView->SetWorldView(WorldView);

    UserContext& player = GetPlayer();
    isInitialTutorialActive = !player.GetTutorialController().IsInitialTutorialDone();
    // A player who has no starting era yet gets one here, because enterEra, the era selector and
    // the run itself all go through GetStartingEra, which needs one.
    if (!player.GetPreRunnerSettings().StartingEra)
        player.GetEraSelector().UpdateAndSetLatestUnlockedEra();
    enterEra = GetStartingEra().Id;
    stateConfig = GetStateAsset<MainStateConfig>();
    mainTutorialController = std::make_unique<MainTutorialController>(GetContext(), UiView);
    LootBoxesTutorialController::GiveOwedKeys(GetContext());
    kestrinController =
        std::make_unique<KestrinController>(WorldView->KestrinAnimator, WorldView->KestrinTouchFeedbackComponent);

    SetUpEraSelector();
    PlaceCharacters();
    if (IsDirectlyToRunner())
        OnPlayButtonClick(true);
}

void MainStateController::OnDestroy() {
    // Handlers go first, so that no tap or update reaches the characters while they are being
    // handed back.
    Unsubscribe();
    // The rigs go back to their pool, and must not take the tutorial's layer with them.
    RestoreTutorialOverlayObject();
    if (tutorialOverlayObject)
        GetContext().CameraOperatorComponent->ResetToDefault();
    // Story attachments come off while the hub still holds the character views; after the loop
    // below, the views belong to the factory again.
    mainStateCharacterStoryController.RemoveStoryAttachments();
    for (const Character& character : characterMainWorldViews)
        GetContext().CharacterFactory->ReleaseView(character);
    StateController::OnDestroy();
}

void MainStateController::OnBringToFront() {
    StateController::OnBringToFront();
    UserContext& player = GetPlayer();
    const TutorialController& tutorial = player.GetTutorialController();
    // Worked out afresh on each return, since a tutorial step may have been finished on another
    // screen. SubscribeToRoom and the click handlers read both flags later, so they must be set
    // before the transition in completes.
    isInitialTutorialActive = !tutorial.IsInitialTutorialDone();
    isCharacterSelectionTutorialActive = !isInitialTutorialActive &&
                                         player.GetSkinManager().IsTutorialSkinPresentable() &&
                                         tutorial.GetNextTutorialStep() == TutorialStep::TutorialSkinEquipped;

    LightingSettingsApplier::ApplyToRenderSettings(stateConfig->LightingSettingsAsset, WorldView->DirectionalLight);
    TellCharactersTheirSlots();
    if (Orvane::UserSupportManager& support = *OrvaneContext::Get().UserSupportManager; support.IsMessagePending())
        support.ShowPendingMessage();

    RefreshLootBoxBadge();
    ShowTimeMachine();
    if (!tutorial.AreAllTutorialsDone()) {
        mainTutorialController->OnBringToFront();
        if (tutorialOverlayObject)
            GetContext().CameraOperatorComponent->RenderObjectOnTopOfEverything(*tutorialOverlayObject, true);
    }
    if (!isInitialTutorialActive) {
        RefreshGameWallButton();
        UiView->SetButtonVisible(MainButtonType::VideoGallery, GetStoreConfig().HasVideoGallery);
        RefreshNewsButton();
    }
    RefreshRouletteEntryPoint();
    // Must stay after the refreshes above: they pass its negation on to the badges, and setting it
    // sooner would change how the badges first appear.
    stateConfigured = true;
}

void MainStateController::OnTransitionInCompleted() {
    if (!TakesInput())
        return;
    StateController::OnTransitionInCompleted();
    // On the way straight to a run the hub does not subscribe to input. It asks for the run again,
    // this time giving way to pending transitions, unlike the forced attempt in OnCreate.
    if (IsDirectlyToRunner())
        return OnPlayButtonClick();
    Subscribe();
    TryShowTutorialHint();
}

void MainStateController::OnTransitionOutStarted() {
    StateController::OnTransitionOutStarted();
    Unsubscribe();
    // Reports an era change once. Arriving with era A and leaving with B posts the pair A, B and
    // stores B in enterEra; coming back and leaving with B again posts nothing.
    if (const std::string& exitEra = GetStartingEra().Id; exitEra != enterEra)
        PostEvent(EraSelectionScreenExit{std::exchange(enterEra, exitEra), exitEra});
}

void MainStateController::OnBackButtonPressed() {
    // The pupil lifted by the character hint goes back to its own layer, or it would be drawn over
    // the exit dialog. The reference is kept, so OnBringToFront can lift it again.
    RestoreTutorialOverlayObject();
    PushState(std::make_shared<ExitGameStateController>(GetContext()));
}

// Called through WorldView->OnUpdate, and so only while the hub is subscribed. Stories and the
// robot move on even when a transition is pending; the rest waits. At most one state is pushed per
// call, and consent goes before queued rewards. Consent is asked for only until the first run of
// the tutorial is done.
void MainStateController::OnUpdate(float deltaTime) {
    mainStateCharacterStoryController.OnUpdate(deltaTime);
    kestrinController->OnUpdate(deltaTime);
    if (!IsStateTransitionAvailable())
        return;

    const bool isConsentDue = GetStoreConfig().HasConsentTool && OrvaneContext::Get().IsPreferenceCollectionReady() &&
                              !GetPlayer().GetTutorialController().IsStepDone(TutorialStep::RunnerFinished);
    if (isConsentDue)
        PushState(std::make_shared<ComplianceStateController>(GetContext()));
    else if (const std::shared_ptr<RewardContent> reward = GetContext().GetRewardManager().PeekNextReward())
        PushState(MakeQueuedRewardState(GetContext(), reward));
}

void MainStateController::SetUpEraSelector() {
    const UserContext& player = GetPlayer();
    const auto [hasPrevious, hasNext] = WorldView->EraWorldSelector->SetCurrentEra(
        GetStartingEra().EraLevel, player.GetUser().UnlockedEraLevels, player.GetTimeMachine().GetEraLevelsOrder());
    // The two flags are swapped on purpose: the left button leads to the next era and the right
    // one to the previous. The last argument is true in the initial tutorial, or when there is no
    // era on either side.
    UiView->EnableEraSelectionButtons(hasNext, hasPrevious, isInitialTutorialActive || !(hasPrevious || hasNext));
}

// Puts the selected character first, so that it lands in the portal slot: with b selected, the
// active a, b, c become b, a, c. A selected character that is not among the active ones is still
// added. The shortest of slots, characters and spawn points sets the limit, so nine characters and
// five spawn points fill five slots. The slots left over stay null, which is why other methods
// check for that.
void MainStateController::PlaceCharacters() {
    const CharacterManager& characters = GetPlayer().GetCharacterManager();
    const std::string selected = characters.GetSelectedCharacterId();
    std::vector<std::string> ids = characters.GetActiveCharacterIds(false);
    std::erase(ids, selected);
    ids.insert(ids.begin(), selected);

    const int count = std::min<int>({SlotCount, int(ids.size()), int(WorldView->SpawnPoints.size())});
    for (int slot = 0; slot < count; ++slot)
        PlaceCharacter(slot, ids[slot]);
    if (!IsDirectlyToRunner())
        characterMainWorldViews[PortalSlot]->CharacterRig->AddOutlineOnCharacter();

    WorldCurvatureView::SetActive(false);
    TellCharactersTheirSlots();
    // Comes after the placing, because the stories are given the finished array of characters.
    mainStateCharacterStoryController.Init(characterMainWorldViews, WorldView->StoriesConfig);
}

void MainStateController::PlaceCharacter(int slot, const std::string& characterId) {
    const Character character = GetContext().CharacterFactory->GetCharacterView<CharacterMainWorldView>(
        CharacterViewType::MainScreen, characterId, GetPlayer().GetSkinManager().GetEquippedSkinId(characterId));
    MainStateSpawnPoint& spawnPoint = *WorldView->SpawnPoints[slot];
    spawnPoint.Populate(character->GetOwner());
    // The badge marks a character with new skins, but stays off in the initial tutorial, when
    // characters cannot be clicked.
    spawnPoint.EnableNotification(!isInitialTutorialActive &&
                                  !GetPlayer().GetSkinManager().GetNewSkins(characterId).empty());
    character->SetGameIntro(args.TransitionInScenario == TransitionInScenario::TutorialRun);
    characterMainWorldViews[slot] = character;
}

void MainStateController::TellCharactersTheirSlots() const {
    for (int slot = 0; slot < SlotCount; ++slot)
        if (const Character& character = characterMainWorldViews[slot])
            character->SetPosition(slot);
}

// Everything after the guard commits the hub to the run, so nothing may be changed before it. The
// order below matters: the go sequence is prepared and its load event hooked up, then the run's
// loader is stored, and only then does the state change and the character set off.
void MainStateController::OnPlayButtonClick(bool ignoreTransitions) {
    if (!mainTutorialController->IsAbleToRun() || !(ignoreTransitions || IsStateTransitionAvailable()))
        return;

    // This cannot be undone for this robot, so it must wait until the guard has let the run
    // through.
    kestrinController->SetAnimationAction(KestrinController::KestrinAnimationActions::IdleOnly);
    WorldView->EnableSpawnPointNotifications(false);
    AudioController::StopSfx(UiView->GetOwner());
    mainTutorialController->OnMainGoPressed();
    UiView->SetGoMusicState();
    PrepareGoSequence();
    // Tied to the hub itself and not to the subscriptions, which end as soon as the transition out
    // starts. AddUnique keeps a second call from adding the handler twice.
    WorldView->OnGoSequenceLoad.AddUnique(this, &MainStateController::LoadRunnerState);

    const RunnerStateArgs run =
        PrepareRun(GetPlayer(), GetStartingEra(), GetCurrentRunnerStartType(),
                   IsDirectlyToRunner() ? SourceScreenEnum::LootboxShop : SourceScreenEnum::Main);
    // LoadRunnerState dereferences this when the go sequence asks for the load, so it has to be
    // stored before the sequence gets going.
    worldAssetsLoader = run.WorldAssetsLoader;
    GetScreenMachine()->PresentState(std::make_shared<RunnerStateController>(GetContext(), run));

    if (const Character& runner = characterMainWorldViews[PortalSlot]) {
        runner->CharacterRig->RemoveOutlineOnCharacter();
        runner->Go();
    }
}

RunnerStartType MainStateController::GetCurrentRunnerStartType() const {
    // The tutorial's first run overrides whatever start type the player's settings hold.
    if (model.GetTutorialHintToShow() == TutorialStep::RunnerFinished)
        return RunnerStartType::Tutorial;
    return GetPlayer().GetPreRunnerSettings().StartType;
}

void MainStateController::PrepareGoSequence() const {
    // Needs a character at the portal, so PlaceCharacters must have run first.
    const CharacterMainWorldView& runner = *characterMainWorldViews[PortalSlot];
    const int eraLevel = GetStartingEra().EraLevel;
    WorldView->PrepareGoSequence(runner.GetCharacterAnimator(), *runner.GetCharacterJoint(BodyPart::Head), eraLevel);
    WorldView->EraWorldSelector->SetGoSequenceEraBinding(eraLevel);
}

void MainStateController::LoadRunnerState() {
    LoadStartingEra(*worldAssetsLoader, GetStartingEra());
}

void MainStateController::TryShowTutorialHint() {
    using enum TutorialStep;
    const TutorialStep hint = model.GetTutorialHintToShow();
    // After exactly one run, the hint to go again beats the others. With NumberOfRuns at 1 and
    // TimeMachineUpgraded as the next hint, Go is animated; at 2, the time machine is.
    const bool isSecondRunDue = !isInitialTutorialActive && GetPlayer().GetUser().NumberOfRuns == 1;
    // The box is still to be opened, yet the tutorial already allows a run, so the player is
    // pointed to Go instead of the loot boxes.
    const bool isBoxLost = hint == LootBoxOpened && mainTutorialController->IsAbleToRun();
    if (hint == RunnerFinished || isSecondRunDue || isBoxLost)
        mainTutorialController->PlayGoHintAnimation();
    else if (hint == LootBoxOpened)
        mainTutorialController->PlayLootBoxHintAnimation();
    else if (hint == TimeMachineUpgraded)
        mainTutorialController->PlayTimeMachineHintAnimation();
    else if (hint == TutorialSkinEquipped && isCharacterSelectionTutorialActive)
        ShowCharacterSelectionHint();
}

void MainStateController::ShowCharacterSelectionHint() {
    const auto pupil = std::ranges::find_if(characterMainWorldViews, [](const Character& character) {
        return character && character->CharacterId == CharacterManager::GetTutorialCharacterId();
    });
    // The tutorial's character may have no slot, as PlaceCharacters places only as many as fit.
    // Then there is nothing to point at and no hint appears.
    if (pupil == characterMainWorldViews.end())
        return;

    mainTutorialController->PlayCharacterSelectionHintAnimation((*pupil)->GetOwner());
    PostTutorialStep(CharacterSelectionStepId::ClickBrolo, StepStatusEnum::Show);
    tutorialOverlayObject = (*pupil)->GetOwner().GetParent();
    // Remembered only once, before the object is lifted. If the hint is shown again, the object
    // may already be on the overlay's layer, and storing that would make it impossible to restore
    // the real one.
    if (!GameLayerUtils::IsSupportedLayer(tutorialOverlayObjectPreviousLayer))
        tutorialOverlayObjectPreviousLayer = tutorialOverlayObject->Layer;
    GetContext().CameraOperatorComponent->RenderObjectOnTopOfEverything(*tutorialOverlayObject, true);
}

void MainStateController::FinishCharacterSelectionHint() {
    isCharacterSelectionTutorialActive = false;
    isInitialTutorialActive = false;

    // The pupil stands out until the hub has gone.
    TutorialHelperController& helper = *GetContext().TutorialHelperController;
    // The status depends on whether the hand is still visible, so it must be read before HideHand.
    PostTutorialStep(CharacterSelectionStepId::ClickBrolo, GetCompletionStatus(helper.IsHandVisible()));
    helper.PlayReversedTransition();
    helper.HideHand();
}

void MainStateController::RestoreTutorialOverlayObject() const {
    if (tutorialOverlayObject)
        SetLayerThroughout(*tutorialOverlayObject, tutorialOverlayObjectPreviousLayer);
}

} // namespace Quenlo::Vantrel
