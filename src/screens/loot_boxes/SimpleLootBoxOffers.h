#pragma once

#include "screens/loot_boxes/LootBoxCells.h"
#include "screens/loot_boxes/LootBoxOfferUiView.h"

namespace Quenlo::Vantrel {

class ButtonComponent;
class ProgressBarComponent;

/// An offer with one button, which is always there.
class SimpleLootBoxOfferUiView : public LootBoxOfferUiView {
    QN_TYPE(SimpleLootBoxOfferUiView, LootBoxOfferUiView);

    static void Describe(FieldTable<SimpleLootBoxOfferUiView>& table);

protected:
    Ref<ButtonComponent> openButton;
    Callback<bool> onOfferClick;

private:
    void WhenCreated() override;
    void Click() { onOfferClick(false); }
};

/// Stands in for the running box while the player has none: how far the gold is from the next, and a way into a run.
class LootBoxOfferUiViewNoBox final : public SimpleLootBoxOfferUiView {
    QN_TYPE(LootBoxOfferUiViewNoBox, SimpleLootBoxOfferUiView);

    void SetData(const NoLootBoxCellData& data);

    static void Describe(FieldTable<LootBoxOfferUiViewNoBox>& table);

private:
    Ref<ProgressBarComponent> progressBar;
};

/// A box for hard currency: the premium one or the epic one.
class LootBoxOfferUiViewPriced final : public SimpleLootBoxOfferUiView {
    QN_TYPE(LootBoxOfferUiViewPriced, SimpleLootBoxOfferUiView);

    /// The button is disabled while `balance` does not cover the price.
    void SetData(const LootBoxCellData& data, int price, int64_t balance);
};

} // namespace Quenlo::Vantrel
