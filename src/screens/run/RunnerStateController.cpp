/*
 * Owns a run from its first frame to the game over screen: it builds the parts, wires them
 * together, updates them in a fixed order and decides which screen comes over or after them. A
 * death or a departure of the player may come while no screen can be pushed, so each is first
 * recorded in a flag, `queueSaveMeStatePopup` or `isPauseOwed`, and `OnUpdate` tries again until
 * it can be settled. The save-me and pause screens answer through callbacks that revive the
 * character, continue the run or quit it.
 */
#include "screens/run/RunnerStateController.h"

#include "engine/application/Application.h"
#include "engine/audio/Audio.h"
#include "engine/audio/SoundComponents.h"
#include "engine/scene/Time.h"
#include "model/config/remote/ConfigurationProvider.h"
#include "model/config/settings/StateConfigs.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/ApplicationEventsHandler.h"
#include "model/logic/TutorialController.h"
#include "model/logic/UserContext.h"
#include "model/logic/rewards/LootBoxKeyProvider.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/views/CharacterFactory.h"
#include "runner/world/RunPayout.h"
#include "runner/world/RunnerMusicComponent.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/SpeedDifficulty.h"
#include "runner/world/ambient/LightingSettingsApplier.h"
#include "runner/world/analytics/AnalyticsHelper.h"
#include "runner/world/camera/RunnerCameraController.h"
#include "runner/world/camera/RunnerCameraSelector.h"
#include "runner/world/director/RunnerDirectors.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/hud/HudWidgets.h"
#include "screen_base/Context.h"
#include "screens/ScreenFactories.h"
#include "screens/game_over/GameOverStateController.h"
#include "screens/native_overlays/NativeOverlays.h"
#include "screens/pause/PauseStateController.h"
#include "screens/run/RunnerTutorialController.h"
#include "screens/save_me/SaveMeStateController.h"
#include "services/orvane/ads/video/VideoAdManager.h"
#include "services/orvane/persistence/currency/CurrencyAccount.h"
#include "settings/AudioController.h"
#include "shell/screen_stack/ScreenMachine.h"
#include "toolkit/effects/AudioComponents.h"
#include "wiring/OrvaneContext.h"

namespace Quenlo::Vantrel {

using namespace Runner;

namespace {

constexpr int RigsToKeep = 2;
// `OnCreate` and `OnDestroy` both walk these two lists, so an event added here is also
// unsubscribed.
constexpr std::array Departures = {ApplicationEvents::LoseFocus, ApplicationEvents::Pause};
constexpr std::array Returns = {ApplicationEvents::GainFocus, ApplicationEvents::Resume};

/// While the character runs, loading must not cost it a frame; at any other time the player is waiting for it.
void SetLoadingUrgent(bool isUrgent) {
    using enum Engine::ThreadPriority;
    // Applies to the whole application, so each way out of the running game has to raise it again
    // and each return has to lower it.
    Engine::Application::GetSettings().LoadingPriority = isUrgent ? High : Low;
}

} // namespace

// `args` has been moved from by the time the body runs, so the body must read `this->args`; the
// parameter's strings may be empty.
RunnerStateController::RunnerStateController(Context& context, RunnerStateArgs args)
    : StateController(context, "RunnerState"), args(std::move(args)),
      characterController(std::make_unique<CharacterRunnerController>()),
      runnerWorldGenerator(std::make_unique<RunnerWorldGenerator>()),
      cameraController(std::make_unique<RunnerCameraController>()),
      runnerObjectsController(std::make_unique<RunnerObjectsController>(context)) {
    // Made when the screen before this one begins to leave.
    context.CharacterFactory->PrepareCharacterView(CharacterViewType::Runner, this->args.RunnerCharacterId);
}

// Defined here because the `unique_ptr` members need their complete types to delete them.
RunnerStateController::~RunnerStateController() = default;

void RunnerStateController::OnCreate() {
    StateController::OnCreate();
    for (const ApplicationEvents event : Departures)
        GetContext().GetEventsDispatcher().AddListener(event, {this, &RunnerStateController::OnPlayerLeft});
    for (const ApplicationEvents event : Returns)
        GetContext().GetEventsDispatcher().AddListener(event, {this, &RunnerStateController::OnPlayerReturned});
    // If the focus was lost before the listeners were added, no event will tell of it. The pause
    // is then owed from the start, and `OnUpdate` opens it once the intro is over.
    isPauseOwed = !Engine::Application::HasFocus();

    // Must be loaded before `CreateCharacter` and `CreateDirector`, which both read it.
    stateConfig = GetStateAsset<RunnerStateConfig>();
    LightingSettingsApplier::ApplyToRenderSettings(stateConfig->LightingSettingsAsset, WorldView->DirectionalLight);
    SetLoadingUrgent(false);
    // Counted at creation, so a run that is abandoned at once counts too.
    ++GetContext().GetUserContext().GetUser().NumberOfRuns;

    // The order matters: `ConnectParts` dereferences the model made here, and the director is
    // given an objects controller whose references `ConnectParts` has filled in.
    CreateCharacter();
    ConnectParts();
    CreateDirector();

    UiView->RunnerMusicComponent->LoadRunnerSoundBanks();
    UiView->Init();
}

void RunnerStateController::CreateCharacter() {
    Context& context = GetContext();
    characterRunnerModel = std::make_unique<CharacterRunnerModel>(context);
    characterController->SetDependencies(
        *characterRunnerModel, *runnerObjectsController, stateConfig->CharacterRunnerProperties,
        stateConfig->RunnerCameraInputFilterSettings, *context.CharacterFactory, context.AudioListenerOperator,
        {this, &RunnerStateController::OnCharacterDeath});
    // Needs the factory and the model that `SetDependencies` has just handed over.
    characterController->SetCharacterSkin(args.RunnerCharacterId, args.RunnerCharacterSkinId);
    context.CharacterFactory->ClearCharacterPool(RigsToKeep, args.RunnerCharacterId, args.RunnerCharacterSkinId);
}

void RunnerStateController::ConnectParts() {
    runnerWorldGenerator->WorldView = WorldView;
    runnerWorldGenerator->RunnerModel = *characterRunnerModel;
    runnerWorldGenerator->RunnerObjectsController = *runnerObjectsController;

    cameraController->RunnerModel = *characterRunnerModel;
    cameraController->Init(WorldView->CameraSelector, *characterController);

    // Assigns only the `RunReferences` base of the controller and leaves the rest of it as it is.
    // A reference that is not named here is reset to its default, so a new one has to be added to
    // this list.
    static_cast<RunReferences&>(*runnerObjectsController) = {.RunnerModel = *characterRunnerModel,
                                                             .CharacterController = *characterController,
                                                             .CameraController = *cameraController,
                                                             .UiView = UiView,
                                                             .WorldGenerator = *runnerWorldGenerator};

    CharacterRunnerController* const character = characterController.get();
    runnerObjectsController->OnRunnerEvent.Add(character, &CharacterRunnerController::OnRunnerEvent);
    // This event is reached through the class and not through a view, so it can outlive the run;
    // `OnDestroy` has to take the character off it.
    RunnerStateWorldView::OnNoCrashModeToggle().Add(character, &CharacterRunnerController::OnNoCrashMode);
    // Swipes have one receiver at a time. In a tutorial run it is the lesson, until
    // `RunnerTutorialDone` hands them to the character.
    if (args.IsRunnerType(RunnerStartType::Tutorial))
        CreateTutorialView();
    else
        UiView->OnSwipeDone.Add(character, &CharacterRunnerController::SetSwipeDirection);
    WorldView->OnUpdate.Add(this, &RunnerStateController::OnUpdate);
}

void RunnerStateController::CreateTutorialView() {
    tutorialController = std::make_shared<RunnerTutorialController>(*GetContext().TutorialHelperController, *this);
    // From here the lesson is run along with the other runner objects, and the member keeps it at
    // hand for `OnGameQuit`.
    runnerObjectsController->Add(tutorialController);
    UiView->OnSwipeDone.Add(tutorialController.get(), &RunnerTutorialController::SetSwipeDirection);
}

void RunnerStateController::RunnerTutorialDone() {
    UiView->OnSwipeDone.RemoveAll(tutorialController.get());
    // `AddUnique` keeps a repeated call from making each swipe count twice.
    UiView->OnSwipeDone.AddUnique(characterController.get(), &CharacterRunnerController::SetSwipeDirection);
}

void RunnerStateController::CreateDirector() {
    // Built before the payout and the director, which both hold on to it.
    analyticsHelper = std::make_unique<Runner::AnalyticsHelper>(*runnerObjectsController, WorldView);
    payout = std::make_unique<Runner::RunPayout>(*runnerObjectsController, *analyticsHelper);
    const DirectorSetup setup{args, WorldView, GetContext(), stateConfig, *analyticsHelper};
    const Ref<RunnerDirectorBase> director = RunnerDirectorFactory::CreateDirector(setup, *runnerObjectsController);
    analyticsHelper->OnRunStart(args, *director);
    // The director tells when the player takes over, which is later than the start that analytics
    // has just been given.
    director->OnRunStart.Add(this, &RunnerStateController::OnRunStart);
}

// Undoes `OnCreate`. The listeners go first, so that nothing calls into the parts while they are
// being shut down.
void RunnerStateController::OnDestroy() {
    StateController::OnDestroy();
    for (const ApplicationEvents event : Departures)
        GetContext().GetEventsDispatcher().RemoveListener(event, {this, &RunnerStateController::OnPlayerLeft});
    for (const ApplicationEvents event : Returns)
        GetContext().GetEventsDispatcher().RemoveListener(event, {this, &RunnerStateController::OnPlayerReturned});
    WorldView->OnUpdate.Clear();
    UiView->OnPauseButtonClicked.RemoveAll(this);
    UiView->OnSwipeDone.RemoveAll(characterController.get());
    RunnerStateWorldView::OnNoCrashModeToggle().RemoveAll(characterController.get());

    // Loops do not end by themselves, and a run may be quit without a death to stop them.
    StopLoopingSounds();
    GetContext().AudioListenerOperator->SetDefaultAudioListener();
    UiView->RunnerMusicComponent->TriggerExitMusicStateEvent();
    UiView->RunnerMusicComponent->UnloadEraSoundBank();
    UiView->RunnerMusicComponent->UnloadRunnerSoundBanks();

    // The generator and the objects are told to quit while the character still has its add-ons.
    runnerWorldGenerator->OnGameQuit();
    runnerObjectsController->OnGameQuit();
    // Last, because status effects take their add-ons off the character as they exit.
    GetContext().CharacterFactory->ReleaseView(characterController->RunnerPowerAddOn);
    // What is left of the run, and what its end has set off, does not belong to the next screen.
    AudioController::StopSfx(UiView->GetOwner());
}

void RunnerStateController::OnBringToFront() {
    StateController::OnBringToFront();
    // The key provider rests while the run is in front and works while another screen covers it,
    // which `OnSendToBack` sees to.
    GetContext().GetUserContext().GetLootBoxKeyProvider().Activate(false);
    SetLoadingUrgent(false);
    // Lets `OnPlayerLeft` recognise a departure that is reported in the very frame the run comes
    // back.
    broughtToFrontInFrame = Engine::Time::GetFrameCount();
}

void RunnerStateController::OnSendToBack() {
    StateController::OnSendToBack();
    GetContext().GetUserContext().GetLootBoxKeyProvider().Activate(true);
}

void RunnerStateController::OnTransitionInCompleted() {
    StateController::OnTransitionInCompleted();
    // The view's actions are registered only between the two transitions, so they do not fire
    // while the screen moves.
    UiView->RegisterActions();
}

void RunnerStateController::OnTransitionOutStarted() {
    StateController::OnTransitionOutStarted();
    UiView->UnregisterActions();
}

void RunnerStateController::OnUpdate(float deltaTime) {
    // Before the pause, so that a death that was waiting gets its screen first. The pause then
    // finds the run covered and stays owed.
    SettleOwedDeath();
    if (isPauseOwed)
        PushPauseState();
    // The view goes first, then the character, the world around it and the objects in it. The
    // camera comes last, so that it follows where the character is in this frame and not where it
    // was in the last.
    UiView->OnPreUpdate();
    characterController->OnUpdate(deltaTime);
    runnerWorldGenerator->OnUpdate();
    runnerObjectsController->OnUpdate(deltaTime);
    cameraController->OnUpdate(deltaTime);
    // The path's, since the character itself stands still in every cut scene and after a crash.
    Engine::Audio::SetIntensity(SpeedDifficulty::GetShareOfRange(float(characterRunnerModel->PathFollower.Speed)));
}

void RunnerStateController::OnRunStart() {
    ReAttachBackButton();
    // Connected only now, so the button does nothing before the run has started. `AddUnique`
    // allows for the director raising its event more than once.
    UiView->OnPauseButtonClicked.AddUnique(this, &RunnerStateController::PushPauseState);
}

void RunnerStateController::OnCharacterDeath(const CharacterRunnerCollision& collision) {
    UiView->RunnerMusicComponent->TriggerDeathMusicStateEvent();
    StopLoopingSounds();
    analyticsHelper->OnCollision(collision);
    runnerObjectsController->TriggerRunnerEvent<RunnerEvent::PlayerDeath>();
    // Raised before the death is settled, since the price depends on it: the first death asks for
    // the price of 1, the second for that of 2.
    ++amountOfDeathsThisRun;
    queueSaveMeStatePopup = true;
    // Opens the next screen at once if it can; otherwise the flag stays up and `OnUpdate` tries
    // again each frame.
    SettleOwedDeath();
}

void RunnerStateController::SettleOwedDeath() {
    if (!queueSaveMeStatePopup || !IsSettledOnTop())
        return;
    // Lowered before the push, so that one death cannot open two screens.
    queueSaveMeStatePopup = false;
    PushSaveMeState();
}

void RunnerStateController::PushSaveMeState() {
    SetLoadingUrgent(true);
    // With no offer to make, the run ends here: it is paid out and reported before the game over
    // screen is built from its totals.
    if (!CanOpenSaveMeState()) {
        payout->PayOut();
        analyticsHelper->OnRunEnd(false, args.RunnerCharacterName);
        PresentGameOverState();
        return;
    }
    // Kept for `OnCharacterSaveMe`, because the crash and the revival may change the shot.
    lastCamera = cameraController->GetLastingShot();
    PushState(std::make_shared<SaveMeStateController>(GetContext(), MakeSaveMeStateArgs()));
}

// Either a video or enough hard currency will do, but currency counts only once the runner
// tutorial is finished. A player with a balance of 0 still gets the offer if a video is ready; a
// tutorial run never gets it.
bool RunnerStateController::CanOpenSaveMeState() const {
    const bool hasVideo = OrvaneContext::Get().VideoAdManager->ProbeAvailability(VideoAdPlacementId::SaveMe) ==
                          Orvane::VideoAdAvailabilityStatus::Available;
    const UserContext& player = GetContext().GetUserContext();
    const bool canPay = player.GetCurrencyAccount(CurrencyType::HardCurrency).CanDebit(GetCurrentSaveMePrice()) &&
                        player.GetTutorialController().IsRunnerTutorialFinished();
    return (canPay || hasVideo) && !args.IsRunnerType(RunnerStartType::Tutorial);
}

int64_t RunnerStateController::GetCurrentSaveMePrice() const {
    return GetContext().GetConfigurationProvider().GetSaveMePrice(amountOfDeathsThisRun);
}

void RunnerStateController::OnCharacterSaveMe() {
    // A death that is still queued must not reopen the offer for a character who has just been
    // revived.
    queueSaveMeStatePopup = false;
    // Sent while the character is still down; `PlayerContinue` follows once it is on its feet, so
    // listeners can prepare on the first and act on the second.
    runnerObjectsController->TriggerRunnerEvent<RunnerEvent::PlayerPreContinue>();
    WorldView->OnSaveMeDone();
    characterController->OnRevive();
    UiView->RunnerMusicComponent->TriggerPreviousMusicState();
    runnerObjectsController->TriggerRunnerEvent<RunnerEvent::PlayerContinue>();
    // After the events, so that no shot chosen while reviving replaces the one from before the
    // crash.
    WorldView->CameraSelector->SetCameraShot(lastCamera);
}

void RunnerStateController::Pause() {
    WorldView->OnPause();
    characterController->OnPause();
}

void RunnerStateController::PauseFromTutorial() {
    // The button is disabled because the lesson has stopped the game itself and will start it
    // again through `UnPause`.
    UiView->SetPauseButtonInteractableStatus(false);
    Pause();
}

void RunnerStateController::UnPause(bool slowMotion) {
    // Also needed after an ordinary pause, as both kinds end here.
    UiView->SetPauseButtonInteractableStatus(true);
    WorldView->OnUnPause(slowMotion);
    characterController->OnUnPause();
}

void RunnerStateController::OnPlayerLeft() {
    // Set before the attempt, so that a refused push is made up for later; a successful one clears
    // it.
    isPauseOwed = true;
    // An ad over the run makes way for it as it stops the game. Nobody has left a run that was not to be seen.
    if (Engine::Time::GetFrameCount() != broughtToFrontInFrame)
        PushPauseState();
}

void RunnerStateController::OnPlayerReturned() {
    // A window may be back in sight while another has the keyboard.
    if (Engine::Application::HasFocus())
        isPauseOwed = false;
}

// Callable at any time, from the button, the focus events or the update. When it is refused, an
// owed pause stays owed: one that falls in the intro or in a lesson's own pause opens on the first
// update after that.
void RunnerStateController::PushPauseState() {
    // A push is refused during a transition, and time would then stand still with no screen to start it again.
    if (!IsSettledOnTop() || WorldView->IsGamePaused() || characterRunnerModel->State == CharacterRunnerStateId::Intro)
        return;
    isPauseOwed = false;
    SetLoadingUrgent(true);
    // The game stops before the push, so the run does not move on behind the pause screen.
    Pause();
    PushState(std::make_shared<PauseStateController>(GetContext(), MakePauseStateArgs()));
}

// Reached from both the pause and the save-me screen.
void RunnerStateController::OnGameQuit() {
    SetLoadingUrgent(true);
    RunnerStateWorldView::ToggleVFX(1);
    // True only for a player who has never finished the lesson and leaves it early; they go to the
    // hub without a result. Someone who repeats a lesson they once finished gets the game over
    // screen.
    const bool isLessonUnfinished =
        tutorialController && !tutorialController->AreRunnerStepsDone &&
        !GetContext().GetUserContext().GetTutorialController().IsStepDone(TutorialStep::RunnerFinished);
    if (isLessonUnfinished)
        PresentState(MakeHubState(GetContext()));
    else
        PresentGameOverState();
}

void RunnerStateController::PresentGameOverState() {
    // A second request during the transition is dropped, so the result is shown once.
    if (!IsStateTransitionAvailable())
        return;
    SetLoadingUrgent(true);
    std::shared_ptr<IStateBase> next = std::make_shared<GameOverStateController>(GetContext(), MakeGameOverStateArgs());
    // The compliance screen goes in between and carries the game over screen in its arguments.
    // `next` is copied into them before it is assigned anew, so the screen does not end up holding
    // itself.
    if (args.OpenComplianceOnQuit && OrvaneContext::Get().IsPreferenceCollectionReady())
        next = std::make_shared<ComplianceStateController>(GetContext(), ComplianceStateArgs{next});
    PresentState(next);
}

SaveMeStateArgs RunnerStateController::MakeSaveMeStateArgs() {
    SaveMeStateArgs offer;
    offer.Payout = *payout;
    offer.AnalyticsHelper = *analyticsHelper;
    offer.RunnerCharacterName = args.RunnerCharacterName;
    // Fixed when the offer is made, from the count that already includes this death.
    offer.SaveMePrice = GetCurrentSaveMePrice();
    offer.OnSaveMe.Add(this, &RunnerStateController::OnCharacterSaveMe);
    offer.OnQuit.Add(this, &RunnerStateController::OnGameQuit);
    return offer;
}

PauseStateArgs RunnerStateController::MakePauseStateArgs() {
    PauseStateArgs pause;
    pause.Payout = *payout;
    pause.AnalyticsHelper = *analyticsHelper;
    pause.RunnerCharacterName = args.RunnerCharacterName;
    // Continuing goes through `UnPause`, which starts the world and the character again; quitting
    // takes the same path as from the save-me screen.
    pause.OnContinue.Add(this, &RunnerStateController::UnPause);
    pause.OnQuit.Add(this, &RunnerStateController::OnGameQuit);
    return pause;
}

// Takes the totals as they stand at the call. The high score is the one the player was shown
// during the run, not a new comparison.
GameOverStateArgs RunnerStateController::MakeGameOverStateArgs() const {
    return {.SelectedCharacterName = args.RunnerCharacterName,
            .AchievedScore = characterRunnerModel->Score,
            .AchievedGoldBarsCount = characterRunnerModel->GoldBars,
            .NewHighScoreAchieved = UiView->NewHighScore->HighScoreAchievedShown};
}

// Both halves are needed: a run that is covered by another screen may be free of transitions, and
// one on top may still be moving in or out.
bool RunnerStateController::IsSettledOnTop() const {
    return IsStateTransitionAvailable() && GetScreenMachine()->GetCurrentState().get() == this;
}

// Called at a death and again on leaving, so it has to bear being posted twice.
void RunnerStateController::StopLoopingSounds() const {
    UiView->AudioEmitter->Post({{"Stop_All_Loop_Runner"}});
}

} // namespace Quenlo::Vantrel
