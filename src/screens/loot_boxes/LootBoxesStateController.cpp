/*
 * Sells and opens boxes: it reads the player's balances, has the view draw the offers from them,
 * and turns a tap into a payment and a reward screen. RefreshData is the one place that builds the
 * offers; key and video events lead back to it, mostly once transitions have settled.
 * HandleOfferClicked remembers the tapped entry, which BuyBox and OnOpenLootBox read later, even
 * after a video has been watched in between. Key and video listeners are attached when the screen
 * comes to the front and dropped when it goes to the back.
 */
#include "screens/loot_boxes/LootBoxesStateController.h"

#include "analytics/GcEvents.h"
#include "core/log/Log.h"
#include "engine/application/Application.h"
#include "model/config/catalogs/RewardCatalogs.h"
#include "model/config/catalogs/StoreCatalogs.h"
#include "model/config/remote/ConfigAccessors.h"
#include "model/config/remote/ConfigurationProvider.h"
#include "model/logic/TutorialController.h"
#include "model/logic/UserContext.h"
#include "model/logic/rewards/LootBoxKeyProvider.h"
#include "model/logic/rewards/LootBoxes.h"
#include "model/logic/rewards/RewardManager.h"
#include "screen_base/Context.h"
#include "screens/ScreenFactories.h"
#include "screens/loot_boxes/LootBoxProbabilitiesState.h"
#include "screens/loot_boxes/RunningBoxOffer.h"
#include "screens/rewards/LootBoxRewardStateController.h"
#include "screens/video_offers/VideoOfferStates.h"
#include "services/orvane/ads/video/VideoAdManager.h"
#include "services/orvane/analytics/IGcTemplate.h"
#include "services/orvane/analytics/IVideoOfferTemplate.h"
#include "services/orvane/persistence/currency/CurrencyAccount.h"
#include "shell/screen_stack/ScreenMachine.h"
#include "wiring/OrvaneContext.h"

namespace Quenlo::Vantrel {

using Orvane::VideoAdAvailabilityStatus;
using Orvane::VideoAdStatus;
using RunningBoxOffer::DescribeKeys;
using RunningBoxOffer::Placement;
using RunningBoxOffer::ReportOffer;
using Boxes = LootBoxesStateController;

LootBoxesStateController::LootBoxesStateController(Context& context)
    : StateController(context, "LootBoxesState"), model{context.GetCatalogs().LootBoxCatalog} {}

UserContext& LootBoxesStateController::GetPlayer() const {
    return GetContext().GetUserContext();
}

int64_t LootBoxesStateController::GetBalance(CurrencyType currency) const {
    return GetPlayer().GetCurrencyBalance(currency);
}

// Until this step is done, key events and RedrawOffers leave the offers as they are, so the
// lesson's row is not rebuilt under the player.
bool LootBoxesStateController::HasOpenedFirstBox() const {
    return GetPlayer().GetTutorialController().IsStepDone(TutorialStep::LootBoxOpened);
}

void LootBoxesStateController::OnCreate() {
    StateController::OnCreate();
    // Made before the listeners are added, since closing the screen and opening a box both call
    // it.
    tutorialController = std::make_shared<LootBoxesTutorialController>(GetContext(), UiView);
    UiView->OnCloseButtonClicked.Add(this, &Boxes::OnCloseButtonClick);
    UiView->OnProbabilitiesButtonClicked.Add(this, &Boxes::OnProbabilitiesButtonClick);
    UiView->OnOfferButtonClicked.Add(this, &Boxes::HandleOfferClicked);
}

void LootBoxesStateController::OnDestroy() {
    StateController::OnDestroy();
    StopListening();
}

void LootBoxesStateController::OnBringToFront() {
    StateController::OnBringToFront();
    // Until the first RefreshData, isInitialized is false, so a status that arrives during
    // registration is just stored, and the RefreshData below draws with it.
    const auto follow = [this](const auto& video) { OnVideoAvailabilityChanged(video.Availability); };
    OrvaneContext::Get().VideoAdManager->RegisterAndTriggerVideoAvailabilityDelegate(Placement, {this, follow});
    if (!GetPlayer().GetTutorialController().IsInitialTutorialDone())
        tutorialController->StartLootBoxTutorial();
    UiView->TriggerProbabilitiesAvailability(
        GetContext().GetCatalogs().StoreConfigCatalog->CurrentStoreConfig->HasLootboxProbabilityPopup);
    RefreshData();

    LootBoxKeyProvider& keys = GetPlayer().GetLootBoxKeyProvider();
    // The screen can come to the front many times, for instance after a video; unique adds keep
    // one event from being handled twice.
    keys.OnKeyReceived.AddUnique(this, &Boxes::OnKeyReceived);
    keys.OnTimerStarted.AddUnique(this, &Boxes::OnKeysChanged);
    keys.OnDataChanged.AddUnique(this, &Boxes::OnKeysChanged);
}

void LootBoxesStateController::OnSendToBack() {
    StateController::OnSendToBack();
    StopListening();
    OrvaneContext::Get().VideoAdManager->UnregisterVideoAvailabilityDelegate(Placement);
}

// Called both on going to the back and on destruction, so the key provider holds no listener of a
// destroyed state whichever way the screen ends.
void LootBoxesStateController::StopListening() {
    LootBoxKeyProvider& keys = GetPlayer().GetLootBoxKeyProvider();
    for (Event<>* event : {&keys.OnKeyReceived, &keys.OnTimerStarted, &keys.OnDataChanged})
        event->RemoveAll(this);
}

void LootBoxesStateController::OnTransitionInCompleted() {
    StateController::OnTransitionInCompleted();
    UiView->RegisterButtons();
}

void LootBoxesStateController::OnTransitionOutStarted() {
    StateController::OnTransitionOutStarted();
    UiView->UnregisterButtons();
    tutorialController->ClearActions();
}

// The result tells the caller whether the offers were redrawn.
bool LootBoxesStateController::RedrawOffers() {
    // The lesson's box costs nothing that could change.
    if (HasOpenedFirstBox())
        RefreshData();
    return HasOpenedFirstBox();
}

void LootBoxesStateController::RefreshData() {
    const Context& context = GetContext();
    const DateTime unlockTime = GetPlayer().GetLootBoxKeyProvider().GetKeyUnlockDateTime();
    const auto prices =
        context.GetConfigurationProvider().GetValues(&GameConfigurations::RunnerLootBoxEconomyConfiguration);
    // Must come before DisplayOffers: the view stores the key balance and the unlock time here and
    // builds the running box's row from them.
    UiView->SetKeysText(GetBalance(CurrencyType::Keys), unlockTime);
    // The exchange makes the opening animation play on the first refresh alone; later ones find
    // isInitialized already true and swap the rows without it.
    UiView->DisplayOffers({
        .PlayOpeningCellTimelines = !std::exchange(isInitialized, true),
        .Catalog = model.LootBoxCatalog,
        .SoftCurrencyAmount = GetBalance(CurrencyType::GoldBars),
        .HardCurrencyAmount = GetBalance(CurrencyType::HardCurrency),
        .RunningBoxesAmount = GetBalance(CurrencyType::RunningBoxes),
        .VideoAvailabilityStatus = videoStatus,
        .ReceivedRunningBoxes = GetPlayer().GetCurrencyAccount(CurrencyType::RunningBoxes).CumulativeCredit,
        .RunningBoxPrices = {prices.begin(), prices.end()},
        .PremiumBoxPrice = context.GetLootBoxesConfig().GetLootBoxPremiumPrice(),
        .EpicBoxPrice = context.GetLootBoxesConfig().GetLootBoxEpicPrice(),
        .OnOfferShow = {this, &Boxes::OnWatchVideoShow},
        .LootBoxUiViewConfigs = GetStateAssets<LootBoxUiViewConfig>(),
        .KeyUnlockDateTime = unlockTime,
    });
    DisplayKeysIfNeeded();
}

void LootBoxesStateController::RefreshWhenSettled() {
    WhenSettledOnTop({this, &Boxes::RefreshData});
}

// Decides whether the header shows the key counter. A key in hand is enough. Without one, and
// after the first box, it shows if there is no running box or a video is on offer. With 0 keys, 2
// boxes and no video it stays hidden, as the row then shows the wait itself.
void LootBoxesStateController::DisplayKeysIfNeeded() {
    const bool offersVideo =
        Engine::Application::IsInternetReachable() && videoStatus == VideoAdAvailabilityStatus::Available;
    const bool countsDownInHeader = HasOpenedFirstBox() && (GetBalance(CurrencyType::RunningBoxes) < 1 || offersVideo);
    UiView->DisplayKeysCurrency(GetBalance(CurrencyType::Keys) > 0 || countsDownInHeader);
}

void LootBoxesStateController::OnKeyReceived() {
    // Without a running box there is no row that depends on the key, so updating the header is
    // enough; the minimum date tells it that no key is awaited.
    if (GetBalance(CurrencyType::RunningBoxes) == 0)
        return UiView->SetKeysText(GetBalance(CurrencyType::Keys), DateTime::MinValue());
    // The lesson hears of the key first. OnKeysChanged then does nothing while the first box is
    // still unopened.
    tutorialController->OnKeyReceived();
    OnKeysChanged();
}

void LootBoxesStateController::OnKeysChanged() {
    if (HasOpenedFirstBox())
        RefreshWhenSettled();
}

void LootBoxesStateController::OnVideoAvailabilityChanged(VideoAdAvailabilityStatus status) {
    // The exchange stores the new status and yields the old one, so a repeated status ends here
    // without a redraw.
    if (std::exchange(videoStatus, status) == status)
        return;
    // A video matters to the offers just when there is a box to open and no key for it; with 1 key
    // or 0 boxes the new status waits in videoStatus for the next refresh.
    if (isInitialized && GetBalance(CurrencyType::Keys) == 0 && GetBalance(CurrencyType::RunningBoxes) > 0)
        RefreshWhenSettled();
}

void LootBoxesStateController::OnWatchVideoShow(bool showsVideo) {
    if (showsVideo)
        ReportOffer(VideoOffersObjectShowInstantKey{Id, DescribeKeys(GetPlayer())});
}

void LootBoxesStateController::HandleOfferClicked(const std::shared_ptr<const LootBoxCatalogEntry>& entry, int price) {
    // Kept for the whole purchase: BuyBox takes the box's currency from it, and the reward screen
    // receives it.
    clickedEntry = entry;
    if (entry->CurrencyType == CurrencyType::RunningBoxes)
        HandleRunningBoxClicked();
    else if (entry->CurrencyType == CurrencyType::PremiumBoxes)
        BuyBox(BoxTypeEnum::PremiumBox, price);
    else if (entry->CurrencyType == CurrencyType::EpicBoxes)
        BuyBox(BoxTypeEnum::EpicBox, price);
}

void LootBoxesStateController::HandleRunningBoxClicked() {
    // The row without a box sends the player to the runner to earn one. The cells play their
    // closing animation just when the change of screen was accepted, or they would vanish from a
    // screen that stays.
    if (GetBalance(CurrencyType::RunningBoxes) <= 0) {
        if (PresentState(MakeHubState(GetContext(), TransitionInScenario::DirectlyToRunner)))
            UiView->PlayClosingCellTimelines();
    } else if (GetPlayer().GetCurrencyAccount(CurrencyType::Keys).CanDebit(1)) {
        OpenRunningBox(false);
        GetPlayer().GetLootBoxKeyProvider().RemoveKey();
    } else {
        OfferVideo();
    }
}

// Reports the tap, then puts the video screen on top; the outcome comes back through the callback
// to OnVideoClipCompletion.
void LootBoxesStateController::OfferVideo() {
    ReportOffer(VideoOffersObjectClickInstantKey{Id, DescribeKeys(GetPlayer())});
    const auto complete = [this](const std::string&, VideoAdPlacementId, VideoAdStatus status) {
        OnVideoClipCompletion(status);
    };
    PushState(MakeVideoOfferState(GetContext(), videoStatus, {{this, complete}, Placement}));
}

void LootBoxesStateController::OnVideoClipCompletion(VideoAdStatus status) {
    // Any outcome but success costs nothing and opens nothing: it is reported, and the offers are
    // redrawn once the screen is back on top.
    if (status != VideoAdStatus::Success) {
        ReportOffer(VideoOffersFailInstantKey{Id, DescribeFailure(status)});
        return RefreshWhenSettled();
    }
    ReportOffer(VideoOffersCompleteInstantKey{Id, DescribeKeys(GetPlayer())});
    OpenRunningBox(true);
    RunningBoxOffer::SpendVideoKey(GetPlayer());
}

// Shared by the key and video paths. The box is taken first, and the lesson is told of it if its
// step is not yet done.
void LootBoxesStateController::OpenRunningBox(bool throughVideo) {
    LootBoxRewardStateArgs box = RunningBoxOffer::TakeBox(GetContext(), throughVideo);
    if (!HasOpenedFirstBox())
        tutorialController->OnBoxOpened();
    OnOpenLootBox(std::move(box));
}

void LootBoxesStateController::BuyBox(BoxTypeEnum type, int price) {
    UserContext& player = GetPlayer();
    // Checked before anything changes hands, so a player who is short sees the shortage animation
    // and keeps the balance: with 50 and a price of 80, no currency moves.
    if (!player.GetCurrencyAccount(CurrencyType::HardCurrency).CanDebit(price)) {
        UiView->ShowShortage();
        return Log::Info("No enough HC");
    }

    const CurrencyType box = clickedEntry->CurrencyType;
    player.TakeCurrency(CurrencyType::HardCurrency, price,
                        GcConversionSpendHardCurrencyBoxes{type, player.GetGcBountyBoxData()});
    // The header is updated directly, since a purchase does not go through RefreshData.
    UiView->ShowHardCurrency(GetBalance(CurrencyType::HardCurrency));
    // The bought box is credited and debited at once. Its balance ends where it began, while the
    // inflow and the outflow each get their own analytics event.
    player.GotCurrency(box, 1, GcBountyBoxBoxInflow{BoxInflowItem::Conversion, player.GetGcBountyBoxData()});
    player.TakeCurrency(box, 1, GcBountyBoxBoxOutflow{BoxOutflowItem::Instant, player.GetGcBountyBoxData()});
    const auto contents = player.GetLootBoxes().GenerateLootBoxContent(box, true);
    // Stored before the reward screen is created, so the paid contents do not depend on that
    // screen.
    GetContext().GetRewardManager().StorePaidBox(contents);
    OnOpenLootBox({.RewardContent = contents});
}

void LootBoxesStateController::OnOpenLootBox(LootBoxRewardStateArgs box) {
    // Completes the arguments for either kind of box: a running box arrives with what TakeBox
    // filled in, a bought one with its contents alone.
    box.LootBoxCatalogEntry = clickedEntry;
    box.TutorialController = tutorialController;
    box.SourceScreen = LootBoxRewardStateArgs::SourceScreens::Lootbox;
    // The box is paid for, so no pending transition may hold it back, and no second tap may pay for another.
    UiView->UnregisterButtons();
    GetScreenMachine()->PresentState(std::make_shared<LootBoxRewardStateController>(GetContext(), std::move(box)));
    UiView->PlayClosingCellTimelines();
}

// During the initial tutorial, back brings up the exit dialog on top instead of leaving for the
// hub.
void LootBoxesStateController::OnBackButtonPressed() {
    if (GetPlayer().GetTutorialController().IsInitialTutorialDone())
        OnCloseButtonClick();
    else
        PushState(std::make_shared<ExitGameStateController>(GetContext()));
}

void LootBoxesStateController::OnCloseButtonClick() {
    // The lesson is told before the hub is presented, while this screen is still the current one.
    tutorialController->OnClose();
    PresentState(MakeHubState(GetContext()));
}

void LootBoxesStateController::OnProbabilitiesButtonClick() {
    PushState(std::make_shared<LootBoxProbabilitiesStateController>(GetContext()));
}

} // namespace Quenlo::Vantrel
