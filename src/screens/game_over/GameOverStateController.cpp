/*
 * Runs the screen after a run: it spends the gold on running boxes at once, lets the view play the
 * awarding afterwards, and handles opening a box, playing again and leaving. Balances are read
 * afresh from the player's accounts and pushed to the view, which works from its own copies.
 * Coming to the front configures the view, the end of the transition attaches the button handlers,
 * and going out detaches them. The flags isConfigured, isAwardingFinished and
 * isAwardingInterrupted carry the awarding's progress across visits of other screens. While it
 * exists, tutorialController switches the whole flow to the lesson with the first box.
 */
#include "screens/game_over/GameOverStateController.h"

#include "model/config/catalogs/EraCatalog.h"
#include "model/config/remote/ConfigurationProvider.h"
#include "model/config/settings/GameLayers.h"
#include "model/config/settings/StateConfigs.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/EraSelector.h"
#include "model/logic/PreRunnerSettings.h"
#include "model/logic/TutorialController.h"
#include "model/logic/UserContext.h"
#include "model/logic/characters/CharacterManager.h"
#include "model/logic/characters/SkinManager.h"
#include "model/logic/rewards/LootBoxKeyProvider.h"
#include "model/logic/rewards/RewardManager.h"
#include "model/logic/time_machine/TimeMachine.h"
#include "runner/characters/views/CharacterFactory.h"
#include "runner/characters/views/screens/ScreenCharacterViews.h"
#include "runner/world/ambient/LightingSettingsApplier.h"
#include "runner/world/curvature/WorldCurvature.h"
#include "screen_base/CameraOperatorComponent.h"
#include "screen_base/Context.h"
#include "screens/ScreenFactories.h"
#include "screens/loot_boxes/RunningBoxOffer.h"
#include "screens/rewards/LootBoxRewardStateController.h"
#include "screens/run/RunnerStateController.h"
#include "screens/tutorial/GameOverTutorialController.h"
#include "screens/video_offers/VideoOfferStates.h"
#include "services/orvane/ads/video/VideoAdManager.h"
#include "services/orvane/analytics/IVideoOfferTemplate.h"
#include "services/orvane/persistence/currency/CurrencyAccount.h"
#include "services/pendra/AppPlugin.h"
#include "settings/AudioController.h"
#include "toolkit/widgets/ProgressBarComponent.h"
#include "wiring/OrvaneContext.h"

namespace Quenlo::Vantrel {

using namespace Runner;
using Engine::MaskOf;
using Orvane::VideoAdAvailabilityStatus;
using Orvane::VideoAdStatus;
using RunningBoxOffer::Placement;
using RunningBoxOffer::ReportOffer;
using GameOver = GameOverStateController;

namespace {

// In the go sequence the world camera draws these layers and the secondary camera the ones below.
// No layer is in both masks, so nothing is drawn twice.
constexpr Engine::LayerMask GoWorldLayers = MaskOf(GameLayers::Default) | MaskOf(GameLayers::Showcase);
constexpr Engine::LayerMask GoOnTopLayers = MaskOf(GameLayers::Foreground) | MaskOf(GameLayers::Characters);

} // namespace

// The network state is sampled here so that the first OnUpdate has something to compare with and
// refreshes the boxes only on a real change.
GameOverStateController::GameOverStateController(Context& context, GameOverStateArgs args)
    : StateController(context, "GameOverState"), args(std::move(args)),
      isNetworkAvailable(Pendra::AppPlugin::IsNetworkAvailable()) {
    idleBreaks.Restart();
}

// Defined here because the header only declares GameOverTutorialController, and the unique_ptr
// needs the complete type to delete it.
GameOverStateController::~GameOverStateController() = default;

UserContext& GameOverStateController::GetPlayer() const {
    return GetContext().GetUserContext();
}

int64_t GameOverStateController::GetBalance(CurrencyType currency) const {
    return GetPlayer().GetCurrencyBalance(currency);
}

// The era has to be chosen before PlaceCharacter, which binds the go sequence to its level.
void GameOverStateController::OnCreate() {
    StateController::OnCreate();
    // Attached for the life of the state and not in RegisterActions, so a bar that fills during a
    // transition is still heard. OnDestroy removes it.
    UiView->OnFullProgressBar.Add(this, &GameOver::OnFullProgressBar);
    const UserContext& player = GetPlayer();
    // Decided once per screen. From here on the mere existence of the controller means that the
    // lesson is on, even after the step is done.
    if (!player.GetTutorialController().IsStepDone(TutorialStep::LootBoxOpened))
        tutorialController = std::make_unique<GameOverTutorialController>(GetContext(), UiView);
    currentEra = player.GetEraSelector().UpdateAndSetCurrentEra();
    PlaceCharacter();
    WorldView->SetCurrentEra(currentEra->EraLevel, player.GetUser().UnlockedEraLevels,
                             player.GetTimeMachine().GetEraLevelsOrder());
    WorldView->SetCamera(GetContext().CameraOperatorComponent->WorldCamera);
}

// Hands the character's view back to the factory that PlaceCharacter got it from, and resets the
// cameras that PrepareGoSequence may have changed. The actions may be gone already after the
// transition out; removing them again does nothing more.
void GameOverStateController::OnDestroy() {
    StateController::OnDestroy();
    UnregisterActions();
    UiView->OnFullProgressBar.RemoveAll(this);
    AudioController::StopCharacterVoices(UiView->GetOwner());
    GetContext().CharacterFactory->ReleaseView(character);
    GetContext().CameraOperatorComponent->ResetToDefault();
}

// Runs on the first showing and again whenever a screen above is gone. The steps up to ShowBoxes
// are repeated each time; the lighting and the bar's events are set up on the first showing only.
void GameOverStateController::OnBringToFront() {
    StateController::OnBringToFront();
    // Cleared before the delegate is registered, since OnVideoAvailability drops every report
    // while it is set. Resetting the status as well lets an available video count as a change
    // again.
    isVideoInProgress = false;
    videoStatus = VideoAdAvailabilityStatus::Unavailable;
    UiView->SetVideoAdAvailability(videoStatus);
    const auto follow = [this](const auto& video) { OnVideoAvailability(video.Availability); };
    OrvaneContext::Get().VideoAdManager->RegisterAndTriggerVideoAvailabilityDelegate(Placement, {this, follow});

    Configure();
    // Follows Configure because ConvertGoldBars has just bought boxes, and the count given to the
    // view's Init was read before that.
    ShowBoxes();
    // False on the first showing, which goes on to start the bar. On a return the bar jumps to its
    // end, and an awarding that had not finished is marked so that OnTransitionInCompleted ends
    // it. Configure has to come earlier, as it still needs the old value.
    if (std::exchange(isConfigured, true)) {
        UiView->ProgressBar->Instant();
        UiView->SetBackgroundTouchEnabled(true);
        isAwardingInterrupted = !isAwardingFinished;
        return;
    }
    LightingSettingsApplier::ApplyToRenderSettings(GetStateAsset<GameOverStateConfig>()->LightingSettingsAsset,
                                                   WorldView->DirectionalLight);
    UiView->RegisterProgressBar();
}

void GameOverStateController::OnSendToBack() {
    StateController::OnSendToBack();
    // The bar is completed without its events, so this may be the last chance.
    if (tutorialController)
        MarkRunnerFinished();
    UiView->UnregisterProgressBar();
    OrvaneContext::Get().VideoAdManager->UnregisterVideoAvailabilityDelegate(Placement);
}

// The handlers are attached first, because OnProgressBarFinished raises OnLootBoxAwardingFinished,
// and without a listener isAwardingFinished would stay false. The exchange ends an interrupted
// awarding just once.
void GameOverStateController::OnTransitionInCompleted() {
    StateController::OnTransitionInCompleted();
    RegisterActions();
    if (std::exchange(isAwardingInterrupted, false))
        UiView->OnProgressBarFinished();
    else if (isAwardingFinished)
        PointAtBoxes();
}

void GameOverStateController::OnTransitionOutStarted() {
    StateController::OnTransitionOutStarted();
    UnregisterActions();
}

// While the awarding runs, the back key acts like a tap on the background. Afterwards it leaves
// for the hub, or, as long as the runner tutorial is unfinished, asks whether to quit the game.
void GameOverStateController::OnBackButtonPressed() {
    if (!IsStateTransitionAvailable())
        return;
    if (!isAwardingFinished)
        UiView->BackgroundPress();
    else if (GetPlayer().GetTutorialController().IsRunnerTutorialFinished())
        OnExitButtonClick();
    else
        PushState(std::make_shared<ExitGameStateController>(GetContext()));
}

// Shows the character selected now, in the skin equipped for it. The go sequence gets its head
// joint for the current era, so currentEra must be set.
void GameOverStateController::PlaceCharacter() {
    const std::string characterId = GetPlayer().GetCharacterManager().GetSelectedCharacterId();
    character = GetContext().CharacterFactory->GetCharacterView<CharacterGameOverWorldView>(
        CharacterViewType::GameOver, characterId, GetPlayer().GetSkinManager().GetEquippedSkinId(characterId));
    WorldView->PlaceCharacter(character->GetOwner());
    WorldView->SetGoSequenceCharacterBinding(*character->GetCharacterJoint(BodyPart::Head), currentEra->EraLevel);
    WorldCurvatureView::SetActive(false);
}

// AddUnique keeps a handler from being attached twice when the transition in completes more than
// once. Whatever is added here must also be removed in UnregisterActions.
void GameOverStateController::RegisterActions() {
    UiView->OnPlayButtonClicked.AddUnique(this, &GameOver::OnPlayButtonClick);
    UiView->OnExitButtonClicked.AddUnique(this, &GameOver::OnExitButtonClick);
    UiView->OnOfferButtonClicked.AddUnique(this, &GameOver::OnOfferButtonClick);
    UiView->OnLootBoxButtonClicked.AddUnique(this, &GameOver::OnLootBoxButtonClick);
    UiView->OnLootBoxAwardingFinished.AddUnique(this, &GameOver::OnLootBoxAwardingFinished);
    UiView->RegisterButtons();
    GetPlayer().GetLootBoxKeyProvider().OnKeyReceived.AddUnique(this, &GameOver::OnKeyReceived);
    WorldView->OnUpdate.AddUnique(this, &GameOver::OnUpdate);
}

void GameOverStateController::UnregisterActions() {
    for (Event<>* event : {&UiView->OnPlayButtonClicked, &UiView->OnExitButtonClicked, &UiView->OnOfferButtonClicked,
                           &UiView->OnLootBoxButtonClicked, &UiView->OnLootBoxAwardingFinished,
                           &GetPlayer().GetLootBoxKeyProvider().OnKeyReceived})
        event->RemoveAll(this);
    UiView->UnregisterButtons();
    WorldView->OnUpdate.RemoveAll(this);
}

void GameOverStateController::OnUpdate(float deltaTime) {
    UiView->UpdateKeyTimer();
    // The exchange stores the new state while comparing it with the old one, so going offline
    // refreshes the boxes in one frame and not in those that follow.
    if (const bool isOnline = Pendra::AppPlugin::IsNetworkAvailable();
        std::exchange(isNetworkAvailable, isOnline) != isOnline)
        ShowBoxes();
    idleBreaks.Update(*character, deltaTime);
}

// The order matters: Init hands the view the tutorial flag and the offer callback that later calls
// use, and the notification is decided after ConvertGoldBars, so that boxes bought just now count.
void GameOverStateController::Configure() {
    if (tutorialController)
        tutorialController->SetTutorialButtonsVisible(false);
    UiView->Init(tutorialController != nullptr, GetBalance(CurrencyType::RunningBoxes), {this, &GameOver::OnOfferShow});
    ShowKeys();
    ConvertGoldBars();
    UiView->EnableLootBoxButtonNotification(CanOpenFreeLootBox() || (tutorialController && isConfigured), true);
    UiView->SetScore(args.AchievedScore);
    UiView->SetAchievedGoldBars(args.AchievedGoldBarsCount);
    // The gold has already flown into the bar when the player returns, so the counter then starts
    // at 0.
    UiView->SetGoldBarCounter(isConfigured ? 0 : args.AchievedGoldBarsCount);
}

// The balances are read before anything is bought, as the bar has to show the way to the purchase.
// With 130 gold bars on the first showing, 50 of them from this run, it starts at 80 and gains 50.
void GameOverStateController::ConvertGoldBars() {
    const int64_t gold = GetBalance(CurrencyType::GoldBars);
    const int64_t achieved = args.AchievedGoldBarsCount;
    const int64_t boxes = GetBalance(CurrencyType::RunningBoxes);
    const int64_t level = GetPlayer().GetCurrencyAccount(CurrencyType::RunningBoxes).CumulativeCredit;
    RewardManager& rewards = GetContext().GetRewardManager();
    // The bar gets the run's own gold as its single price, so a run of 40 fills it from 0 to 40
    // exactly, whatever else the player owns.
    if (tutorialController) {
        // The first box costs whatever the player has.
        UiView->ProgressBar->Init(0, achieved, {achieved}, level, boxes);
        // Without this check every return to the screen would buy another box with the gold left.
        if (!isConfigured)
            rewards.BuyLootBox(gold);
        return;
    }
    const ConfigurationProvider& configuration = GetContext().GetConfigurationProvider();
    const auto prices = configuration.GetValues(&GameConfigurations::RunnerLootBoxEconomyConfiguration);
    UiView->ProgressBar->Init(gold - achieved, achieved, {prices.begin(), prices.end()}, level, boxes);
    rewards.BuyLootBoxesWithGoldBars();
}

// Comes once for each box the bar fills. The two conditions don't exclude each other: the lesson
// shows the notification instantly, a box that can be opened for free asks for it with its
// animation.
void GameOverStateController::OnFullProgressBar() {
    MarkRunnerFinished();
    if (!GetPlayer().GetTutorialController().IsStepDone(TutorialStep::LootBoxOpened))
        UiView->EnableLootBoxButtonNotification(true, true);
    if (CanOpenFreeLootBox())
        UiView->EnableLootBoxButtonNotification(true, false);
}

// From here on the back key leaves the screen instead of skipping the awarding.
void GameOverStateController::OnLootBoxAwardingFinished() {
    PointAtBoxes();
    isAwardingFinished = true;
}

void GameOverStateController::PointAtBoxes() {
    if (tutorialController)
        tutorialController->PlayLootBoxClickAnimation();
}

void GameOverStateController::MarkRunnerFinished() const {
    GetPlayer().GetTutorialController().MarkStepAsDone(TutorialStep::RunnerFinished);
}

// A free opening takes a box and a means to pay for it. Two boxes, no key and an available video
// give true; three keys without a box give false. The view applies the same rule to its own
// copies, so both must change together.
bool GameOverStateController::CanOpenFreeLootBox() const {
    return GetBalance(CurrencyType::RunningBoxes) > 0 &&
           (GetBalance(CurrencyType::Keys) > 0 || videoStatus == VideoAdAvailabilityStatus::Available);
}

void GameOverStateController::ShowKeys() const {
    UiView->SetKeysText(GetBalance(CurrencyType::Keys), GetPlayer().GetLootBoxKeyProvider().GetKeyUnlockDateTime());
}

void GameOverStateController::ShowBoxes() const {
    UiView->SetRunnerBoxesData(GetBalance(CurrencyType::RunningBoxes), GetBalance(CurrencyType::Keys));
}

// The view takes the new count at once, but offers the box only if its bar has finished.
void GameOverStateController::OnKeyReceived() {
    ShowKeys();
    UiView->SetLootBoxObtainableWithKey();
}

// Repeated reports are dropped, and so are those that come while a video is in progress;
// OnBringToFront asks again afterwards. Before the first Configure only the status is stored, and
// Configure then takes it into account.
void GameOverStateController::OnVideoAvailability(VideoAdAvailabilityStatus status) {
    if (status == videoStatus || isVideoInProgress)
        return;
    videoStatus = status;
    UiView->SetVideoAdAvailability(status);
    if (!isConfigured || !CanOpenFreeLootBox())
        return;
    UiView->EnableLootBoxButtonNotification(true, true);
    // A key takes precedence over a video, as it does in OnOfferButtonClick.
    if (GetBalance(CurrencyType::Keys) > 0)
        UiView->SetLootBoxObtainableWithKey();
    else
        UiView->SetLootBoxObtainableWithWatchAd();
}

// Offers that a key pays for are not reported.
void GameOverStateController::OnOfferShow(bool showsVideo) {
    if (showsVideo)
        ReportOffer(VideoOffersObjectShowInstantKey{Id, RunningBoxOffer::DescribeKeys(GetPlayer())});
}

// Pays with a key if there is one and opens the box straight away. Otherwise the video offer is
// pushed, and OnVideoCompletion decides about the box.
void GameOverStateController::OnOfferButtonClick() {
    NoteTutorialClick();
    UserContext& player = GetPlayer();
    if (player.GetCurrencyAccount(CurrencyType::Keys).CanDebit(1)) {
        player.GetLootBoxKeyProvider().RemoveKey();
        return OpenRunningBox(false);
    }
    ReportOffer(VideoOffersObjectClickInstantKey{Id, RunningBoxOffer::DescribeKeys(player)});
    const auto complete = [this](const std::string&, VideoAdPlacementId, VideoAdStatus status) {
        OnVideoCompletion(status);
    };
    // Set before the push, so that changes of availability during the video don't alter the offer.
    // It stays false if the pushed state has no video to play.
    isVideoInProgress = videoStatus == VideoAdAvailabilityStatus::Available;
    PushState(MakeVideoOfferState(GetContext(), videoStatus, {{this, complete}, Placement}));
}

// A failed video is only reported and costs no box. After a success the key is spent before the
// report, which therefore describes the keys that remain.
void GameOverStateController::OnVideoCompletion(VideoAdStatus status) {
    if (status != VideoAdStatus::Success)
        return ReportOffer(VideoOffersFailInstantKey{Id, DescribeFailure(status)});
    RunningBoxOffer::SpendVideoKey(GetPlayer());
    ReportOffer(VideoOffersCompleteInstantKey{Id, RunningBoxOffer::DescribeKeys(GetPlayer())});
    OpenRunningBox(true);
}

// The box is taken at once, but its screen is pushed only when this state has settled on top,
// since the video offer may still be above it. The lambda holds a copy of the box because it
// outlives this call.
void GameOverStateController::OpenRunningBox(bool throughVideo) {
    LootBoxRewardStateArgs box = RunningBoxOffer::TakeBox(GetContext(), throughVideo);
    box.SourceScreen = LootBoxRewardStateArgs::SourceScreens::GameOver;
    WhenSettledOnTop([this, box] { PushState(std::make_shared<LootBoxRewardStateController>(GetContext(), box)); });
}

void GameOverStateController::OnLootBoxButtonClick() {
    NoteTutorialClick();
    PresentState(MakeLootBoxesState(GetContext()));
}

// A tap on either box button ends the pointing and counts the runner step as done, even if the bar
// never filled. Outside the lesson it does nothing.
void GameOverStateController::NoteTutorialClick() {
    if (!tutorialController)
        return;
    tutorialController->OnLootBoxButtonClicked();
    MarkRunnerFinished();
}

void GameOverStateController::OnExitButtonClick() {
    PresentState(MakeHubState(GetContext()));
}

void GameOverStateController::OnPlayButtonClick() {
    PrepareGoSequence();
    const RunnerStartType startType = GetPlayer().GetPreRunnerSettings().StartType;
    // A start that unlocked an era is followed by a normal run; other start types are repeated as
    // they are.
    RunnerStateArgs run = PrepareRun(GetPlayer(), *currentEra,
                                     startType == RunnerStartType::EraUnlock ? RunnerStartType::NormalRun : startType,
                                     SourceScreenEnum::GameOver);
    // The character of the finished run, taken from args and not from the current selection.
    run.RunnerCharacterName = args.SelectedCharacterName;
    // Loading is requested before the runner state is presented, so it can go on during the
    // transition.
    LoadStartingEra(*run.WorldAssetsLoader, *currentEra);
    PresentState(std::make_shared<RunnerStateController>(GetContext(), run));
}

void GameOverStateController::PrepareGoSequence() {
    UiView->SetGoMusicState();
    character->Go();
    CameraOperatorComponent& cameras = *GetContext().CameraOperatorComponent;
    cameras.SetWorldCameraCullingMask(GoWorldLayers);
    cameras.SetSecondaryWorldCameraCullingMask(GoOnTopLayers);
    cameras.EnableSecondaryWorldCamera(true, true);
    WorldView->SetGoSequenceEraBinding();
}

} // namespace Quenlo::Vantrel
