// The hub's buttons, the things in its room that can be tapped, and the badges that invite a tap.
#include "analytics/VideoOfferEvents.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/catalogs/StoreCatalogs.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/PreRunnerSettings.h"
#include "model/logic/UserContext.h"
#include "model/logic/characters/CharacterManager.h"
#include "model/logic/rewards/LootBoxKeyProvider.h"
#include "model/logic/time_machine/TimeMachine.h"
#include "runner/characters/views/screens/ScreenCharacterViews.h"
#include "screen_base/Context.h"
#include "screens/ScreenFactories.h"
#include "screens/character_selection/CharacterSelectionStateArgs.h"
#include "screens/hub/EraWorldSelectorComponent.h"
#include "screens/hub/KestrinController.h"
#include "screens/hub/MainStateController.h"
#include "screens/native_overlays/NativeOverlays.h"
#include "screens/native_overlays/NativePopups.h"
#include "screens/roulette/RouletteOffer.h"
#include "screens/settings/SettingsStates.h"
#include "screens/shop/ShopStateController.h"
#include "screens/time_machine/TimeMachineStateArgs.h"
#include "screens/tutorial/MainTutorialController.h"
#include "screens/video_offers/VideoOfferStates.h"
#include "services/orvane/ads/video/VideoAdManager.h"
#include "services/orvane/analytics/IVideoOfferTemplate.h"
#include "services/orvane/news/NewsManager.h"
#include "services/orvane/wrappers/GameWallManager.h"
#include "services/orvane/wrappers/VideoGalleryManager.h"
#include "services/pendra/AppPlugin.h"
#include "shell/screen_stack/ScreenMachine.h"
#include "toolkit/widgets/input/TouchDetectors.h"
#include "toolkit/widgets/input/TouchFeedbackComponent.h"
#include "wiring/OrvaneContext.h"

#include <algorithm>
#include <functional>

namespace Quenlo::Vantrel {

using Orvane::VideoAdAvailabilityStatus;
using Orvane::VideoAdStatus;
using Hub = MainStateController;

namespace {

Orvane::VideoAdManager<VideoAdPlacementId>& GetVideos() {
    return *OrvaneContext::Get().VideoAdManager;
}

} // namespace

/// `handler` is a method of the hub, or a lambda.
template <class... Args, class Handler>
void MainStateController::Listen(Event<Args...>& event, Handler handler) {
    // Ties each handler to the current Subscriptions object, so Subscribe must have created it
    // first. A method is called on the hub with exactly the event's arguments; a handler that
    // takes fewer needs a lambda. Being a template defined in this source file, it can be used
    // only here.
    if constexpr (std::is_member_function_pointer_v<Handler>)
        event.Add(&*subscriptions, [this, handler](Args... values) { (this->*handler)(values...); });
    else
        event.Add(&*subscriptions, handler);
}

void MainStateController::Subscribe() {
    // Drops any earlier handlers, so that subscribing twice does not make each tap count twice.
    // The new Subscriptions object must exist before the three calls below, which use its address
    // as the owner.
    Unsubscribe();
    subscriptions.emplace();
    SubscribeToButtons();
    SubscribeToRoom();
    SubscribeToServices();
}

void MainStateController::Unsubscribe() {
    // The optional also records whether the roulette delegate is registered, so this may be called
    // repeatedly: by Subscribe, on leaving and again from OnDestroy.
    if (!subscriptions)
        return;
    subscriptions.reset();
    // The delegate is registered with the hub as its owner, so resetting the subscriptions does
    // not remove it.
    GetVideos().UnregisterVideoAvailabilityDelegate(VideoAdPlacementId::Roulette);
}

void MainStateController::SubscribeToButtons() {
    // Needs a lambda, since a call through a method pointer cannot fill in the default for
    // ignoreTransitions.
    Listen(UiView->OnPlayButtonClicked, [this] { OnPlayButtonClick(); });
    Listen(UiView->OnSettingsButtonClicked, &Hub::OnSettingsButtonClick);
    Listen(UiView->OnLootBoxesButtonClicked, &Hub::OnLootBoxesButtonClick);
    Listen(UiView->OnTimeMachineButtonClicked, &Hub::OnTimeMachineButtonClick);
    Listen(UiView->OnGameWallButtonClicked, &Hub::OnGameWallButtonClick);
    Listen(UiView->OnVideoGalleryButtonClicked, &Hub::OnVideoGalleryButtonClick);
    Listen(UiView->OnShopButtonClicked, &Hub::OnShopButtonClick);
    Listen(UiView->OnNewsButtonClicked, &Hub::OnNewsButtonClick);
    Listen(UiView->OnLeftRightEraSelectionClicked, &Hub::OnEraSelectionClick);
}

void MainStateController::SubscribeToRoom() {
    // Touches reach the room in two stages: the detector passes them to the world view, whose own
    // events then call the handlers below. Only the start of a touch carries a position; the tap
    // is passed on without one.
    Listen(UiView->TouchDetector->OnTouchBeganDetected, [this](Vector2 at) { WorldView->OnWorldObjectTapBegan(at); });
    Listen(UiView->TouchDetector->OnTapped, [this](Vector2) { WorldView->OnWorldObjectTapped(); });
    Listen(WorldView->OnUpdate, &Hub::OnUpdate);
    Listen(WorldView->OnCharacterSelectionTouchBegan, &Hub::OnCharacterTouch);
    Listen(WorldView->OnCharacterSelectionClicked, &Hub::OnCharacterClick);
    // While the player is being taught to pick a character, the portal, time machine and roulette
    // get no handlers at all. The choice is made once per Subscribe, so a changed flag takes
    // effect only at the next one.
    if (isCharacterSelectionTutorialActive)
        return;

    Listen(WorldView->OnPortalTouchBegan, &Hub::OnPortalTouch);
    Listen(WorldView->OnPortalClicked, &Hub::OnPortalClick);
    Listen(WorldView->OnTimeMachineTouchBegan, &Hub::OnTimeMachineTouch);
    Listen(WorldView->OnTimeMachineClicked, &Hub::OnTimeMachineButtonClick);
    Listen(WorldView->OnRouletteTouchBegan, [this] { WorldView->RouletteTouchFeedbackComponent->PlayAnimation(); });
    Listen(WorldView->OnRouletteClicked, &Hub::OnRouletteClick);
}

void MainStateController::SubscribeToServices() {
    model.AddTimeMachineOfferChangeListener({&*subscriptions, [this] { RefreshTimeMachineBadge(); }});
    Listen(GetPlayer().GetLootBoxKeyProvider().OnKeyReceived, &Hub::RefreshLootBoxBadge);

    Orvane::GameWallManager& gameWall = *OrvaneContext::Get().GameWallManager;
    // The value is dropped because the refresh asks the manager for both states itself, so either
    // event leads to the same redraw.
    Listen(gameWall.AvailabilityChanged, [this](bool) { RefreshGameWallButton(); });
    Listen(gameWall.RewardAvailabilityChanged, [this](bool) { RefreshGameWallButton(); });

    // Registering again on each return may deliver a status that is already known;
    // OnRouletteAvailabilityChange ignores it.
    const auto follow = [this](const auto& video) { OnRouletteAvailabilityChange(video.Availability); };
    GetVideos().RegisterAndTriggerVideoAvailabilityDelegate(VideoAdPlacementId::Roulette, {this, follow});
}

void MainStateController::OnSettingsButtonClick() {
    PresentState(std::make_shared<SettingsStateController>(GetContext()));
}

void MainStateController::OnLootBoxesButtonClick() {
    mainTutorialController->OnLootBoxPressed();
    PresentState(MakeLootBoxesState(GetContext()));
}

void MainStateController::OnTimeMachineButtonClick() {
    // Both the button and the machine in the room lead here, so this one check covers the two.
    if (!mainTutorialController->IsTimeMachineClickable())
        return;
    mainTutorialController->OnTimeMachinePressed();
    PresentState(MakeTimeMachineState(GetContext()));
}

void MainStateController::OnShopButtonClick() {
    PushState(std::make_shared<ShopStateController>(GetContext()));
}

void MainStateController::OnGameWallButtonClick() {
    if (GetStoreConfig().HasGameWall)
        PushState(std::make_shared<GameWallStateController>(GetContext()));
}

void MainStateController::OnVideoGalleryButtonClick() {
    if (!GetStoreConfig().HasVideoGallery)
        return;
    // Without a network the player gets a message instead of the gallery, and no impression is
    // reported.
    if (!Pendra::AppPlugin::IsNetworkAvailable())
        return PushState(std::make_shared<NoInternetConnectionStateController>(GetContext()));
    PushState(std::make_shared<VideoGalleryStateController>(GetContext(), VideoGalleryStateArgs{"VideoGalleryButton"}));
    OrvaneContext::Get().VideoGalleryManager->ReportVideoGalleryButtonImpression();
}

void MainStateController::OnNewsButtonClick() {
    PushState(std::make_shared<NewsStateController>(GetContext(), NewsStateArgs{.IsAutoNews = false}));
}

void MainStateController::OnEraSelectionClick(bool right) {
    VtVantrelUser& user = GetPlayer().GetUser();
    const std::vector<int>& unlocked = user.UnlockedEraLevels;
    const auto current = std::ranges::find(unlocked, GetStartingEra().EraLevel);
    // Also covers an empty list, which would otherwise make the remainder below divide by zero.
    if (current == unlocked.end())
        return;

    // The wheel turns towards the arrow, so the left one brings up the next era.
    const auto count = std::ssize(unlocked);
    // Steps through the unlocked eras and wraps at both ends. With four eras, left from index 3
    // gives (3 + 1) % 4 = 0, and right from index 0 gives (0 + 3) % 4 = 3. Adding count - 1
    // instead of subtracting 1 keeps the sum from going negative.
    const int target = static_cast<int>((current - unlocked.begin() + (right ? count - 1 : 1)) % count);
    const auto era = GetContext().GetCatalogs().EraCatalog->GetByEraLevel(unlocked[target]);
    EraWorldSelectorComponent& wheel = *WorldView->EraWorldSelector;
    // Nothing is stored until the wheel has accepted the turn; otherwise the room would show one
    // era and the next run start in another.
    if (!era || !wheel.RotateToCurrentEra(right, target))
        return;

    GetPlayer().GetPreRunnerSettings().StartingEra = era;
    // This is a position in UnlockedEraLevels, not an era level: with levels 1, 2 and 5 unlocked,
    // index 2 stands for level 5.
    user.CurrentEraIndex = target;
    const auto [hasPrevious, hasNext] = wheel.GetSelection();
    WorldView->PlayTimePortalSpinSfx();
    UiView->EnableEraSelectionButtons(hasNext, hasPrevious, isInitialTutorialActive);
}

void MainStateController::OnPortalTouch() {
    // The portal answers a touch only when the tutorial would also let the click through.
    if (mainTutorialController->IsPortalClickable())
        WorldView->PortalTouchFeedbackComponent->PlayAnimation();
}

void MainStateController::OnPortalClick() {
    // Checked on top of the conditions in OnPlayButtonClick, so the portal can be closed while the
    // play button still works.
    if (mainTutorialController->IsPortalClickable())
        OnPlayButtonClick();
}

void MainStateController::OnTimeMachineTouch() {
    if (mainTutorialController->IsTimeMachineClickable())
        kestrinController->PlayOnTouchBeganAnimation();
}

void MainStateController::OnCharacterTouch(int slot) {
    if (!isInitialTutorialActive && (slot == PortalSlot || !isCharacterSelectionTutorialActive))
        mainStateCharacterStoryController.ShowStoryTouchFeedback(slot);
}

void MainStateController::OnCharacterClick(int slot) {
    // A slot outside the array throws here, while a slot that was left empty is simply ignored
    // below.
    const Character& character = characterMainWorldViews.at(slot);
    if (isInitialTutorialActive || !character)
        return;
    const CharacterSelectionStateArgs selection{character->CharacterId};
    if (!isCharacterSelectionTutorialActive) {
        PresentState(MakeCharacterSelectionState(GetContext(), selection));
    } else if (character->CharacterId == CharacterManager::GetTutorialCharacterId()) {
        // In the tutorial only its own character can be chosen; clicks on the others do nothing.
        // The hint is finished first, so that its step is reported and the hand is gone before the
        // next screen comes up.
        FinishCharacterSelectionHint();
        GetScreenMachine()->PresentState(MakeCharacterSelectionState(GetContext(), selection));
    }
}

void MainStateController::RefreshLootBoxBadge() {
    // Runs on each return and whenever a key arrives.
    UiView->EnableLootBoxNotification(model.IsAnyFreeLootBoxAvailable(), !stateConfigured);
}

bool MainStateController::RedrawOffers() {
    ShowTimeMachine();
    return false;
}

void MainStateController::ShowTimeMachine() {
    WorldView->UpdateTimeMachineLevelText(model.GetTimeMachineLevel(), GetPlayer().GetTimeMachine().GetRewards());
    RefreshTimeMachineBadge();
}

// Runs on each return, when offers are redrawn, and when the model reports a changed offer. The
// badge and the machine follow the state both ways, but the robot is told only when an upgrade is
// possible.
void MainStateController::RefreshTimeMachineBadge() {
    const bool isUpgradable = model.IsTimeMachineUpgradable();
    UiView->EnableTimeMachineNotification(isUpgradable, !stateConfigured);
    WorldView->SetTimeMachineUpgradeReady(isUpgradable);
    if (isUpgradable)
        kestrinController->SetAnimationAction(KestrinController::KestrinAnimationActions::Upgrade);
}

void MainStateController::RefreshGameWallButton() {
    const Orvane::GameWallManager& gameWall = *OrvaneContext::Get().GameWallManager;
    // The tutorial is checked here as well as in OnBringToFront, because the manager's events call
    // this at other times too. The reward badge is updated only while the button is shown.
    const bool isShown = GetStoreConfig().HasGameWall && !isInitialTutorialActive && gameWall.IsAvailable();
    UiView->SetButtonVisible(MainButtonType::GameWall, isShown);
    if (isShown)
        UiView->EnableGameWallNotification(gameWall.IsRewardAvailable(), !stateConfigured);
}

void MainStateController::RefreshNewsButton() {
    Orvane::ManualNewsManager& news = *OrvaneContext::Get().ManualNewsManager;
    UiView->SetButtonVisible(MainButtonType::News, news.IsNewsReady());
    // The image is set up from the current news item, so it is touched only once there is one.
    if (news.IsNewsReady()) {
        UiView->InitializeNewsImageComponent(news.GetManualNewsInteraction());
        UiView->UpdateNewsImageComponent();
    }
}

void MainStateController::RefreshRouletteEntryPoint() {
    const auto& pending = GetScreenMachine()->GetPendingTransitions();
    // If the roulette is already next in line, the box and its flag stay as they are, so the offer
    // is neither withdrawn nor reported again on the way there. A pending transition may have no
    // target state, hence the null check.
    if (!pending.empty() && pending.front()->ToState && pending.front()->ToState->Id == "RouletteState")
        return;

    const bool isOffered = !IsDirectlyToRunner() && !isInitialTutorialActive &&
                           rouletteVideoAdAvailabilityStatus == VideoAdAvailabilityStatus::Available;
    // Reports an offer once per appearance. Going from unavailable to available reports it, a
    // further refresh does not, and losing the video and getting it back reports it again.
    if (isOffered && !isRouletteShown)
        ReportRouletteOffer(VideoOffersObjectShowRandomReward{Id, DescribeRouletteProgress(GetPlayer())});
    isRouletteShown = isOffered;
    WorldView->EnableRouletteBox(isOffered);
}

void MainStateController::OnRouletteAvailabilityChange(VideoAdAvailabilityStatus availability) {
    // In a store without rewarded videos the status never leaves Unavailable, which also keeps the
    // box hidden in RefreshRouletteEntryPoint.
    if (!GetStoreConfig().HasRewardedVideos || availability == rouletteVideoAdAvailabilityStatus)
        return;
    rouletteVideoAdAvailabilityStatus = availability;
    RefreshRouletteEntryPoint();
}

void MainStateController::OnRouletteClick() {
    if (!GetStoreConfig().HasRewardedVideos || !IsStateTransitionAvailable())
        return;
    ReportRouletteOffer(VideoOffersObjectClickRandomReward{DescribeRouletteProgress(GetPlayer())});
    // Owned by the hub, not by the subscriptions: those end when the video offer covers the hub,
    // and the result arrives after that.
    const auto complete = [this](const std::string&, VideoAdPlacementId, VideoAdStatus status) {
        OnRouletteVideoCompletion(status);
    };
    PushState(MakeVideoOfferState(GetContext(), rouletteVideoAdAvailabilityStatus,
                                  {{this, complete}, VideoAdPlacementId::Roulette}));
}

void MainStateController::OnRouletteVideoCompletion(VideoAdStatus status) {
    // Anything but success is reported with its reason and leaves the player where they are; only
    // a video watched to its end opens the roulette.
    if (status != VideoAdStatus::Success)
        return ReportRouletteOffer(VideoOffersFailRandomReward{DescribeFailure(status)});
    ReportRouletteOffer(VideoOffersCompleteRandomReward{DescribeRouletteProgress(GetPlayer())});
    GetScreenMachine()->PresentState(MakeRouletteState(GetContext(), {.FromWatchAd = true}));
}

} // namespace Quenlo::Vantrel
