#pragma once

#include "engine/ui/controls/RecyclingList.h"
#include "screens/GatedUiView.h"
#include "screens/loot_boxes/KeyCountdown.h"
#include "screens/loot_boxes/LootBoxesStateScrollViewData.h"
#include "screens/tutorial/LootBoxesTutorialController.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel {

class LootBoxCatalogEntry;

/// The list of offers under the counters of keys and hard currency. Its events are raised only while its buttons are
/// registered.
class LootBoxesStateUiView final : public GatedUiView, public Engine::IListDataSource, public ILootBoxesTutorialView {
    QN_TYPE(LootBoxesStateUiView, GatedUiView);

    Event<> OnCloseButtonClicked;
    Event<> OnProbabilitiesButtonClicked;
    /// With the price that the offer shows, or 0.
    Event<const std::shared_ptr<const LootBoxCatalogEntry>&, int> OnOfferButtonClicked;

    /// Without keys the counter counts down to `unlockTime`. The offers learn of it at the next `DisplayOffers`.
    void SetKeysText(int64_t keyBalance, DateTime unlockTime);
    /// Keeps the scroll position.
    void DisplayOffers(LootBoxesStateScrollViewData offers);
    void ShowHardCurrency(int64_t amount);
    void ShowShortage();
    void PlayClosingCellTimelines();
    void TriggerProbabilitiesAvailability(bool isAvailable);

    void EnableScroller(bool enable) override;
    void DisplayKeysCurrency(bool show) override;
    void HideHelperButtons() override;
    void EnableShopAccessFromCurrencyCounters(bool enable) override;

    int GetNumberOfCells() override { return static_cast<int>(rows.size()); }
    float GetCellViewSize(int dataIndex) override;
    Ref<Engine::ListCell> GetCellView(Engine::RecyclingList& list, int dataIndex) override;

    static void Describe(FieldTable<LootBoxesStateUiView>& table);

private:
    void WhenCreated() override;
    void Update() override;

    template <class Row>
    Row& AddRow(std::string_view entryId, int price = 0);
    template <class Row>
    void AddPricedRow(std::string_view entryId, int price);
    void AddRunningBoxRow();
    void Bind(const Ref<LootBoxOfferUiView>& cell, const LootBoxCellData& row);
    void ForEachVisibleOffer(void (LootBoxOfferUiView::*action)());
    void CountDown();
    void PlayTutorialKeyReceivedTimeline();

    Ref<ButtonComponent> hardCurrencyButton;
    Ref<ButtonComponent> keysButton;
    Ref<ButtonComponent> closeButton;
    Ref<ButtonComponent> probabilitiesButton;
    Ref<Engine::RecyclingList> scroller;
    Ref<HudCurrency> hardCurrency;
    Ref<HudCurrency> keysCurrency;
    Ref<Engine::Director> notEnoughCurrencyTimeline;
    Ref<Engine::Director> receiveKeyTimeline;
    /// The moment of that timeline at which the key arrives, in seconds.
    double playTimelineBeforeKeyReceivedTime = 0;

    LootBoxesStateScrollViewData data;
    std::vector<std::unique_ptr<LootBoxCellData>> rows;
    int64_t keys = 0;
    DateTime freeKeyTime;
    KeyCountdown countdown;
};

} // namespace Quenlo::Vantrel
