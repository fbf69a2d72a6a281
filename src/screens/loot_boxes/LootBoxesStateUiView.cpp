/*
 * Draws the list of box offers and the header's key and hard currency counters. DisplayOffers
 * turns the controller's data into row objects; the scroller then asks for cells, and GetCellView
 * picks a template by row type and binds the row to it. A tap travels back from the cell through
 * the row's callback to OnOfferButtonClicked, with the catalog entry and price. SetKeysText has to
 * run before DisplayOffers, because the running box's row copies the keys and the free key's time
 * stored there. Update keeps the header's countdown going between refreshes.
 */
#include "screens/loot_boxes/LootBoxesStateUiView.h"

#include "core/errors/Exceptions.h"
#include "engine/application/Application.h"
#include "engine/scene/SceneObject.h"
#include "engine/timeline/Director.h"
#include "model/config/catalogs/RewardCatalogs.h"
#include "screens/loot_boxes/LootBoxOfferUiViewRunner.h"
#include "screens/loot_boxes/LootBoxOfferUiViewTutorial.h"
#include "screens/loot_boxes/SimpleLootBoxOffers.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/HudCurrency.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/graphics/MeshEffects.h"

#include <algorithm>

namespace Quenlo::Vantrel {

using namespace Engine;
using Timeline::TimelineDirectorExtensions::PlayFromStart;

void LootBoxUiViewConfig::Describe(FieldTable<LootBoxUiViewConfig>& table) {
    // Not required, so a config that leaves it out serves runner rows.
    table.Field("cellType", &LootBoxUiViewConfig::CellType);
    table.Field("lootBoxUiView", &LootBoxUiViewConfig::LootBoxUiView).Required();
}

void LootBoxesStateUiView::Describe(FieldTable<LootBoxesStateUiView>& table) {
    using View = LootBoxesStateUiView;
    table.Field("hardCurrencyButton", &View::hardCurrencyButton).Required();
    table.Field("keysButton", &View::keysButton).Required();
    table.Field("closeButton", &View::closeButton).Required();
    table.Field("probabilitiesButton", &View::probabilitiesButton).Required();
    table.Field("scroller", &View::scroller).Required();
    table.Field("hardCurrency", &View::hardCurrency).Required();
    table.Field("keysCurrency", &View::keysCurrency).Required();
    table.Field("receiveKeyTimeline", &View::receiveKeyTimeline).Required();
    table.Field("notEnoughCurrencyTimeline", &View::notEnoughCurrencyTimeline).Required();
    table.Field("playTimelineBeforeKeyReceivedTime", &View::playTimelineBeforeKeyReceivedTime);
}

void LootBoxesStateUiView::WhenCreated() {
    BaseStateUiView::WhenCreated();
    Connect(*closeButton, OnCloseButtonClicked);
    Connect(*probabilitiesButton, OnProbabilitiesButtonClicked);
}

void LootBoxesStateUiView::SetKeysText(int64_t keyBalance, DateTime unlockTime) {
    keys = keyBalance;
    // A key in hand cancels the wait: the minimum date stands for no key on its way, both for the
    // header's countdown and for the runner row.
    freeKeyTime = keys > 0 ? DateTime::MinValue() : unlockTime;
    countdown.SetFreeKeyTime(freeKeyTime);
    keysCurrency->SetCurrency(keys);
    // Runs after the balance is set, so a running wait replaces the number on the counter at once
    // instead of a frame later.
    CountDown();
}

void LootBoxesStateUiView::ShowHardCurrency(int64_t amount) {
    hardCurrency->SetCurrency(amount);
}

void LootBoxesStateUiView::ShowShortage() {
    PlayFromStart(*notEnoughCurrencyTimeline);
}

template <class Row>
Row& LootBoxesStateUiView::AddRow(std::string_view entryId, int price) {
    // Entry and price are captured by value, so a tap reports the offer as it was when the row was
    // built.
    const auto click = [this, price, entry = data.Catalog->GetEntry(entryId)](bool) {
        OnOfferButtonClicked.Raise(entry, price);
    };
    // Rows are held by pointer, so the returned reference survives the growth of the vector; it
    // ends with the next rows.clear().
    LootBoxCellData& row = *rows.emplace_back(std::make_unique<Row>());
    row.OnOfferClick = Gated<bool>(click);
    row.OnOfferShow = data.OnOfferShow;
    return static_cast<Row&>(row);
}

template <class Row>
void LootBoxesStateUiView::AddPricedRow(std::string_view entryId, int price) {
    // During the lesson the tutorial box is the sole offer, whatever the prices are.
    if (price > 0 && !IsTutorialBoxEnabled)
        AddRow<Row>(entryId, price).Price = price;
}

void LootBoxesStateUiView::DisplayOffers(LootBoxesStateScrollViewData offers) {
    // Stored before any row is added, as AddRow and AddRunningBoxRow read the catalog, the
    // callbacks and the balances from it.
    data = std::move(offers);
    rows.clear();
    AddRunningBoxRow();
    AddPricedRow<PremiumLootBoxCellData>("PremiumBox", data.PremiumBoxPrice);
    AddPricedRow<EpicLootBoxCellData>("EpicBox", data.EpicBoxPrice);

    // Hard currency matters just when a priced box is listed. The running box's row is always
    // there, so 1 row hides the counter, and adding a premium box makes 2 and shows it.
    hardCurrency->GetOwner().SetActive(rows.size() > 1);
    ShowHardCurrency(data.HardCurrencyAmount);
    scroller->SetDataSource(this);
    // Passing the current fraction back keeps the player's place in the list across a refresh.
    scroller->ReloadData(scroller->GetScrollFraction());
    // Comes after the reload, since the animation is played on cells, and these are bound during
    // it.
    if (data.PlayOpeningCellTimelines)
        ForEachVisibleOffer(&LootBoxOfferUiView::PlayIntroAnimation);
}

// Adds exactly one row, so the list is never empty: the lesson's box first of all, else a row for
// having no box, else the running box with its key or video.
void LootBoxesStateUiView::AddRunningBoxRow() {
    if (IsTutorialBoxEnabled) {
        auto& row = AddRow<TutorialLootBoxCellData>("TutorialBox");
        row.Boxes = data.RunningBoxesAmount;
        row.Keys = keys;
        row.HandAction = {this, [this](const Ref<SceneObject>& anchor) { OnShowHandOnOffer.Raise(anchor); }};
        // The row gets the header counter's own object as the place the key flies to.
        row.KeyCurrencyHolder = keysCurrency->GetOwner();
    } else if (data.RunningBoxesAmount <= 0) {
        auto& row = AddRow<NoLootBoxCellData>("NoRunningBox");
        row.Coins = data.SoftCurrencyAmount;
        row.RunnerLootBoxesReceived = data.ReceivedRunningBoxes;
        row.RunnerLootBoxEconomyValues = data.RunningBoxPrices;
    } else {
        auto& row = AddRow<RunnerLootBoxCellData>("RunningBox");
        row.Boxes = data.RunningBoxesAmount;
        row.Keys = keys;
        row.VideoAdAvailability = data.VideoAvailabilityStatus;
        row.KeyCurrencyHolder = keysCurrency->GetOwner();
        row.FreeKeyTime = freeKeyTime;
    }
}

float LootBoxesStateUiView::GetCellViewSize(int) {
    constexpr float RowHeight = 325;
    return RowHeight;
}

Ref<ListCell> LootBoxesStateUiView::GetCellView(RecyclingList& list, int dataIndex) {
    const LootBoxCellData& row = *rows.at(dataIndex);
    // If two configs share a type, the first one is used. A type without a config throws, as the
    // row could not be drawn.
    const auto config = std::ranges::find(data.LootBoxUiViewConfigs, row.GetType(), &LootBoxUiViewConfig::CellType);
    if (config == data.LootBoxUiViewConfigs.end())
        throw NotSupportedException("The loot boxes' screen lacks a LootBoxUiViewConfig for one of its offers");

    const Ref<LootBoxOfferUiView> cell = list.TakeCell(Ref<LootBoxOfferUiView>((*config)->LootBoxUiView));
    Bind(cell, row);
    if (cell->Background)
        cell->Background->SetHorizontal(dataIndex % 2 == 1);
    return cell;
}

// The row's type decides both casts, so the type, the row's struct and the view class in its
// config have to agree. A new row type needs a case here as well as a config.
void LootBoxesStateUiView::Bind(const Ref<LootBoxOfferUiView>& cell, const LootBoxCellData& row) {
    const Callback<> onKeyReceived{this, &LootBoxesStateUiView::PlayTutorialKeyReceivedTimeline};
    switch (row.GetType()) {
    case LootBoxCellType::Tutorial:
        return cell.Cast<LootBoxOfferUiViewTutorial>()->SetData(static_cast<const TutorialLootBoxCellData&>(row),
                                                                data.KeyUnlockDateTime, onKeyReceived);
    case LootBoxCellType::Runner:
        return cell.Cast<LootBoxOfferUiViewRunner>()->SetData(static_cast<const RunnerLootBoxCellData&>(row),
                                                              onKeyReceived);
    case LootBoxCellType::NoRunner:
        return cell.Cast<LootBoxOfferUiViewNoBox>()->SetData(static_cast<const NoLootBoxCellData&>(row));
    case LootBoxCellType::Premium:
        return cell.Cast<LootBoxOfferUiViewPriced>()->SetData(
            row, static_cast<const PremiumLootBoxCellData&>(row).Price, data.HardCurrencyAmount);
    case LootBoxCellType::Epic:
        return cell.Cast<LootBoxOfferUiViewPriced>()->SetData(row, static_cast<const EpicLootBoxCellData&>(row).Price,
                                                              data.HardCurrencyAmount);
    }
}

void LootBoxesStateUiView::PlayClosingCellTimelines() {
    ForEachVisibleOffer(&LootBoxOfferUiView::PlayOutroAnimation);
}

// Both ends are included, so with first 0 and last 2 the action runs on three cells; rows scrolled
// out of view are left alone.
void LootBoxesStateUiView::ForEachVisibleOffer(void (LootBoxOfferUiView::*action)()) {
    for (int index = scroller->GetFirstVisibleIndex(); index <= scroller->GetLastVisibleIndex(); ++index)
        std::invoke(action, *scroller->GetCellAt(index).Cast<LootBoxOfferUiView>());
}

void LootBoxesStateUiView::Update() {
    BaseStateUiView::Update();
    const bool offersVideo = Application::IsInternetReachable() &&
                             data.VideoAvailabilityStatus == Orvane::VideoAdAvailabilityStatus::Available;
    // With a box but no video the runner row shows the wait itself, so the header's counter is
    // left as it is.
    if (offersVideo || data.RunningBoxesAmount == 0)
        CountDown();
}

void LootBoxesStateUiView::CountDown() {
    if (!countdown.IsRunning())
        return;
    // Seconds by which the start of the key animation is already past. If the key is due in 5 and
    // the animation leads by 2, this is -3 and nothing starts; with 1.5 left it is 0.5, and the
    // animation starts half a second in, so that it still meets the key's arrival.
    const double lead = playTimelineBeforeKeyReceivedTime - countdown.GetTimeLeft().TotalSeconds();
    // Without the check for a playing timeline, each frame would start it anew. The lesson is left
    // out, as its row plays the timeline through PlayTutorialKeyReceivedTimeline.
    if (!IsTutorialBoxEnabled && lead >= 0 && !receiveKeyTimeline->IsPlaying()) {
        receiveKeyTimeline->SetInitialTime(lead);
        receiveKeyTimeline->Play();
    }
    countdown.ShowOn(*keysCurrency);
}

void LootBoxesStateUiView::PlayTutorialKeyReceivedTimeline() {
    // The key has already arrived, so the lead-in is skipped; this is the same point that
    // CountDown would reach with no time left.
    receiveKeyTimeline->SetInitialTime(playTimelineBeforeKeyReceivedTime);
    receiveKeyTimeline->Play();
}

void LootBoxesStateUiView::TriggerProbabilitiesAvailability(bool isAvailable) {
    probabilitiesButton->GetOwner().SetActive(isAvailable);
}

void LootBoxesStateUiView::EnableScroller(bool enable) {
    scroller->IsScrollingEnabled = enable;
}

void LootBoxesStateUiView::DisplayKeysCurrency(bool show) {
    // This is also the object the rows aim their key at, so hiding the counter hides the target of
    // the flight.
    keysCurrency->GetOwner().SetActive(show);
}

void LootBoxesStateUiView::HideHelperButtons() {
    closeButton->GetOwner().SetActive(false);
    // A later TriggerProbabilitiesAvailability(true) would bring this button back; the close
    // button is not touched by it.
    probabilitiesButton->GetOwner().SetActive(false);
}

void LootBoxesStateUiView::EnableShopAccessFromCurrencyCounters(bool enable) {
    // Disables the taps on the counters and leaves them visible, unlike DisplayKeysCurrency.
    keysButton->SetEnabled(enable);
    hardCurrencyButton->SetEnabled(enable);
}

} // namespace Quenlo::Vantrel
