/*
 * Runs the time machine screen: it reads the model, hands one snapshot of it to the UI view and
 * the world view, and turns their events into upgrades, offer purchases, video offers and exits.
 * View events are heard from the end of the transition in to the start of the transition out.
 * Upgrades and fills play in both views at once, and the controller goes on when both have
 * reported their end. The members upgrade, isFilling and processingOfferInfo mark such work as
 * under way and hold back changes to the offer on show.
 */
#include "screens/time_machine/TimeMachineStateController.h"

#include "analytics/VideoOfferEvents.h"
#include "engine/scene/SceneObject.h"
#include "model/config/catalogs/RewardCatalogs.h"
#include "model/logic/TutorialController.h"
#include "model/logic/UserContext.h"
#include "runner/world/ambient/LightingSettingsApplier.h"
#include "screen_base/Context.h"
#include "screens/ScreenFactories.h"
#include "screens/roulette/RouletteOffer.h"
#include "screens/time_machine/TimeMachineLevelRewards.h"
#include "screens/time_machine/TimeMachineScreenComponent.h"
#include "screens/video_offers/VideoOfferStates.h"
#include "services/orvane/ads/video/VideoAdManager.h"
#include "services/orvane/analytics/IVideoOfferTemplate.h"
#include "wiring/OrvaneContext.h"

namespace Quenlo::Vantrel {

using Orvane::VideoAdAvailabilityStatus;
using Orvane::VideoAdStatus;
using Opener = TimeMachineStateArgs::Opener;
using Screen = TimeMachineStateController;

namespace {

// The UI view and the world view each report the end of their own animation. The counters start
// here and go 2, 1, 0, so the work goes on at the second report.
constexpr int ViewCount = 2;

void ReportOffer(const Orvane::IVideoOfferTemplate& stage) {
    OrvaneContext::Get().VideoAdManager->ReportEvent(stage, VideoAdPlacementId::TimeMachineOffer);
}

ResourceFillData DescribeFill(const UserContext& player) {
    const TimeMachine& machine = player.GetTimeMachine();
    return {machine.GetCurrentLevelNumber(), machine.GetAnalyticsProgress()};
}

} // namespace

std::shared_ptr<IStateBase> MakeTimeMachineState(Context& context, TimeMachineStateArgs args) {
    return std::make_shared<TimeMachineStateController>(context, args);
}

// The model counts levels from 0 and the visit from 1, so index 4 is recorded as level 5. The
// visit reads the model, which must therefore be declared before it in the class.
TimeMachineStateController::TimeMachineStateController(Context& context, TimeMachineStateArgs args)
    : StateController(context, "TimeMachineState"), args(args), model(context.GetUserContext()),
      visit(model.GetCurrentLevelIndex() + 1), fromRewardCollect(args.PreviousState == Opener::LootBoxReward) {}

UserContext& TimeMachineStateController::GetPlayer() const {
    return GetContext().GetUserContext();
}

bool TimeMachineStateController::IsTutorialDone() const {
    return GetPlayer().GetTutorialController().IsInitialTutorialDone();
}

void TimeMachineStateController::OnCreate() {
    StateController::OnCreate();
    UiView->SetWorldView(WorldView);
    // Stays attached from creation to destruction, unlike the view events in SetListening, so a
    // change that arrives during a transition is still seen.
    model.OnOfferStatusChanged().Add(this, &Screen::OnOfferStatusChanged);
    LoadRewardViewConfigs().Detach();
    if (!IsTutorialDone())
        tutorialController.emplace(GetContext(), UiView->UpgradeButtonTutorialHandData);
    Runner::LightingSettingsApplier::ResetRenderSettings();
}

void TimeMachineStateController::OnDestroy() {
    model.OnOfferStatusChanged().RemoveAll(this);
    SetListening(false);
    StateController::OnDestroy();
}

Task<> TimeMachineStateController::LoadRewardViewConfigs() {
    const auto& entries = GetContext().GetCatalogs().TimeMachineRewardCatalog->GetAllEntries();
    const std::shared_ptr<AssetLoader> loader = NewLoader();
    for (const auto& entry : entries)
        loader->AddAssetReference(entry->ViewConfig);
    // Copied into the coroutine because this controller may be destroyed during the load. After
    // the wait the code must not touch members; an empty view means there is nothing left to fill.
    const Ref<TimeMachineStateWorldView> view = WorldView;
    const Task<> load = loader->LoadAsync();
    co_await load;
    if (!view)
        co_return;

    TimeMachineStateWorldView::RewardViews configs;
    for (const auto& entry : entries)
        configs.push_back(loader->GetAsset<TimeMachineRewardViewConfig>(entry->ViewConfig));
    view->UpdateRewards(std::move(configs));
}

void TimeMachineStateController::OnBringToFront() {
    StateController::OnBringToFront();
    // Marks left by an earlier upgrade or fill are dropped, or they would go on blocking clicks
    // and redraws.
    upgrade.reset();
    isFilling = false;
    if (std::exchange(fromRewardCollect, false))
        WorldView->ClearResources();
    // With an offer set aside for a video, drawing is left to OnVideoClipCompletion, which acts on
    // the video's result.
    if (!processingOfferInfo)
        UpdateViews();
}

void TimeMachineStateController::OnTransitionInCompleted() {
    StateController::OnTransitionInCompleted();
    UiView->OnTransitionInCompleted();
    SetListening(true);
    UiView->RegisterButtons();
    if (tutorialController && model.CanUpgrade())
        tutorialController->PlayUpgradeClickAnimation();
}

void TimeMachineStateController::OnTransitionOutStarted() {
    StateController::OnTransitionOutStarted();
    SetListening(false);
    UiView->UnregisterButtons();
}

bool TimeMachineStateController::RedrawOffers() {
    // What has been paid for shows to its end, and the views are drawn anew after that.
    if (upgrade || isFilling)
        return false;
    UpdateViews();
    return true;
}

void TimeMachineStateController::SetListening(bool listening) {
    const auto wire = [listening](auto& event, auto* listener, auto handler) {
        // Adding a handler twice would break the countdowns: one view would count twice and finish
        // them alone. AddUnique prevents that when listening is switched on again.
        if (listening)
            event.AddUnique(listener, handler);
        else
            event.Remove(listener, handler);
    };
    wire(UiView->OnCloseButtonClicked, this, &Screen::OnCloseButtonClicked);
    wire(UiView->OnOfferBuyButtonClicked, this, &Screen::OnOfferBuyButtonClicked);
    wire(UiView->OnOfferVideoAdClicked, this, &Screen::OnOfferVideoAdButtonClicked);
    wire(UiView->OnUpgradeButtonClicked, this, &Screen::OnUpgradeButtonClicked);
    wire(UiView->OnUpgradeCompleted, this, &Screen::OnUpgradeCompleted);
    wire(UiView->OnOfferFillCompleted, this, &Screen::OnOfferFillCompleted);
    wire(UiView->OnTap, this, &Screen::OnTap);
    wire(UiView->OnLevelChanged, &visit, &TimeMachineVisit::OnLevelChanged);
    wire(UiView->OnLevelTapped, &visit, &TimeMachineVisit::OnLevelTapped);
    wire(UiView->OnArrowTapped, &visit, &TimeMachineVisit::OnArrowTapped);
    wire(UiView->OnSwipe, &visit, &TimeMachineVisit::OnSwipe);
    wire(WorldView->OnUpgradeCompleted, this, &Screen::OnUpgradeCompleted);
    wire(WorldView->OnOfferFillCompleted, this, &Screen::OnOfferFillCompleted);
}

void TimeMachineStateController::UpdateViews() {
    currentOfferInfo = model.GetOfferInfo();
    const TimeMachineViewDataPointer data = GetViewData();
    WorldView->UpdateView(data);
    UiView->UpdateView(data);
    if (data->Offer.Show)
        UiView->UpdateOfferText();
}

TimeMachineViewDataPointer TimeMachineStateController::GetViewData() {
    // While a video is under way the offer set aside for it is shown, not the one last read from
    // the model.
    const OfferInfo offer = processingOfferInfo.value_or(currentOfferInfo);
    const int64_t hardCurrency = model.GetUserHardCurrencyAmount();
    // CurrentLevel and MaxLevel both count from 0, hence the minus one. Before the tutorial is
    // done the close button is held back while an upgrade is possible.
    return std::make_shared<TimeMachineStateViewData>(TimeMachineStateViewData{
        .CurrentLevel = model.GetCurrentLevelIndex(),
        .MaxLevel = TimeMachineStateModel::MaxLevel - 1,
        .Offer = {.Show = offer.Available,
                  .ResourceIndex = offer.ResourceIndex,
                  .Amount = offer.Amount,
                  .CanBuy = hardCurrency >= offer.HardCurrencyCost,
                  .HardCurrencyCost = offer.HardCurrencyCost,
                  .HasVideoAd = offer.HasVideoAd},
        .HardCurrencyAmount = hardCurrency,
        .CanUpgrade = model.CanUpgrade(),
        .CanShowCloseButton = IsTutorialDone() || !model.CanUpgrade(),
        .IsUpgradeTutorialCompleted = IsTutorialDone(),
        .CurrentResources = model.GetCurrentLevelResources(),
        .RequiredResources = model.GetCurrentLevelRequiredResources(),
        .Rewards = model.GetRewards(),
        .OnOfferShow = {this, &Screen::OnOfferShow},
    });
}

void TimeMachineStateController::OnTap() {
    UiView->FastForwardUpgradeTimeline();
    WorldView->FastForwardUpgradeTimeline();
}

void TimeMachineStateController::OnUpgradeButtonClicked() {
    if (!model.CanUpgrade() || upgrade)
        return;
    if (tutorialController)
        tutorialController->OnUpgradeButtonClicked();
    // Set before the views start, since a view that reported at once would otherwise take the
    // counter from 0 to -1 and the upgrade would not finish. The copy in upgrade also keeps the
    // reward at hand after the model has moved on.
    upgradeCallbacksLeft = ViewCount;
    upgrade = model.GetUpgrade();
    UiView->Upgrade();
    WorldView->Upgrade();
}

void TimeMachineStateController::OnUpgradeCompleted() {
    if (--upgradeCallbacksLeft != 0)
        return;
    if (tutorialController)
        tutorialController->CompleteTimeMachineTutorial();

    // The level is unlocked before its reward is given, as GiveLevelReward expects. The upgrade
    // mark stays set afterwards, so the upgrade and back buttons do nothing while the next screen
    // comes in.
    model.UnlockNextLevel(*upgrade);
    const std::shared_ptr<IStateBase> next = GiveLevelReward(GetContext(), upgrade->Reward);
    // Comes after the unlock, so the exit is reported with the new level.
    ReportTimeMachineExit();
    if (upgrade->Reward.Type == TimeMachineLevelReward::RewardType::TimeMachineLootBox)
        WorldView->GetOwner().SetActive(false);
    PresentState(next);
}

void TimeMachineStateController::OnOfferStatusChanged() {
    if (upgrade || isFilling || processingOfferInfo)
        return;
    // Only the video comes and goes. The part on offer stays, and so does the level that the player is looking at.
    const bool hasVideo = model.GetOfferInfo().HasVideoAd;
    // The exchange stores the new value and compares the old one, so the UI is redrawn only on a
    // change. A change skipped by the return above is picked up when UpdateViews reads the model
    // again.
    if (std::exchange(currentOfferInfo.HasVideoAd, hasVideo) != hasVideo)
        UiView->UpdateOffer(GetViewData());
}

OptionsAvailableEnum TimeMachineStateController::GetOptionsBesideVideo() const {
    return isHardCurrencyOfferShown ? OptionsAvailableEnum::Both : OptionsAvailableEnum::Video;
}

void TimeMachineStateController::OnOfferShow(bool hardCurrencyOffer, bool videoOffer) {
    isHardCurrencyOfferShown = hardCurrencyOffer;
    isVideoOfferShown = videoOffer;
    const ResourceFillData fill = DescribeFill(GetPlayer());
    if (videoOffer || !hardCurrencyOffer)
        ReportOffer(VideoOffersObjectShowResourceFill{GetOptionsBesideVideo(), fill});
    else
        ReportOffer(NoVideoOffersObjectShowResourceFill{.OfferPrice = currentOfferInfo.HardCurrencyCost, .Data = fill});
}

void TimeMachineStateController::OnOfferBuyButtonClicked() {
    const auto options = isVideoOfferShown ? OptionsAvailableEnum::Both : OptionsAvailableEnum::HardCurrency;
    const int price = currentOfferInfo.HardCurrencyCost;
    ReportOffer(NoVideoOffersObjectClickResourceFill{options, price, DescribeFill(GetPlayer())});
    if (!model.TryBuyOffer(currentOfferInfo))
        return;
    // The fill is described anew, so this report includes the bought resources, while the click
    // report shows the state before.
    ReportOffer(NoVideoOffersCompleteResourceFill{options, price, DescribeFill(GetPlayer())});
    UiView->ShowHardCurrency(model.GetUserHardCurrencyAmount());
    OfferFill();
}

void TimeMachineStateController::OnOfferVideoAdButtonClicked() {
    // During a fill the offer on show has been taken already.
    if (isFilling || !IsStateTransitionAvailable())
        return;
    ReportOffer(VideoOffersObjectClickResourceFill{GetOptionsBesideVideo(), DescribeFill(GetPlayer())});
    ReportTimeMachineExit();

    const VideoAdAvailabilityStatus availability = model.GetOfferVideoAdAvailabilityStatus();
    // Sets the offer aside so that the player gets what was on show at the click, even if the
    // model's offer changes meanwhile. Without an available video nothing is set aside.
    if (availability == VideoAdAvailabilityStatus::Available)
        processingOfferInfo = currentOfferInfo;
    const auto complete = [this](const std::string&, VideoAdPlacementId placement, VideoAdStatus status) {
        if (placement == VideoAdPlacementId::TimeMachineOffer)
            OnVideoClipCompletion(status);
    };
    PushState(
        MakeVideoOfferState(GetContext(), availability, {{this, complete}, VideoAdPlacementId::TimeMachineOffer}));
}

void TimeMachineStateController::OnVideoClipCompletion(VideoAdStatus status) {
    // The mark is cleared before any redraw, so GetViewData goes back to the model's offer. If
    // nothing was set aside, an empty offer stands in.
    const OfferInfo offer = std::exchange(processingOfferInfo, std::nullopt).value_or(OfferInfo{});
    if (status != VideoAdStatus::Success) {
        ReportOffer(VideoOffersFailResourceFill{GetOptionsBesideVideo(), DescribeFailure(status)});
        return UpdateViews();
    }
    ReportOffer(VideoOffersCompleteResourceFill{GetOptionsBesideVideo(), DescribeFill(GetPlayer())});
    if (model.AddOffer(offer))
        OfferFill();
}

void TimeMachineStateController::OfferFill() {
    isFilling = true;
    offerFillCallbacksLeft = ViewCount;
    UiView->OfferFill();
    WorldView->OfferFill();
}

void TimeMachineStateController::OnOfferFillCompleted() {
    if (--offerFillCallbacksLeft != 0)
        return;
    UpdateViews();
    // Cleared after the redraw, so a status change raised while drawing is still ignored.
    isFilling = false;
}

void TimeMachineStateController::OnBackButtonPressed() {
    if (upgrade)
        return;
    // Back closes the screen only when the tutorial is done and there is nothing to upgrade;
    // otherwise it leads to the exit-game state.
    if (IsTutorialDone() && !model.CanUpgrade())
        OnCloseButtonClicked();
    else
        PushState(std::make_shared<ExitGameStateController>(GetContext()));
}

void TimeMachineStateController::OnBannerAdClick(const std::string& data) {
    if (!upgrade)
        StateController::OnBannerAdClick(data);
}

void TimeMachineStateController::OnCloseButtonClicked() {
    ReportTimeMachineExit();
    // The roulette needs both its opener and a video that is ready. Without the video the player
    // goes to the hub, since the check below asks for the box opener.
    if (args.PreviousState == TimeMachineStateArgs::Opener::RouletteRewardSequence &&
        model.GetOfferVideoAdAvailabilityStatus() == Orvane::VideoAdAvailabilityStatus::Available) {
        PresentState(MakeRouletteState(GetContext()));
        return;
    }
    const bool returnsToBoxes =
        args.PreviousState == TimeMachineStateArgs::Opener::LootBoxReward && args.ShouldGoBackToLootBoxes;
    PresentState(returnsToBoxes ? MakeLootBoxesState(GetContext()) : MakeHubState(GetContext()));
}

void TimeMachineStateController::ReportTimeMachineExit() const {
    PostEvent(visit.DescribeExit(model.GetCurrentLevelIndex() + 1));
}

} // namespace Quenlo::Vantrel
