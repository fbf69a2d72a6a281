#pragma once

#include "screens/loot_boxes/KeyedLootBoxOfferUiView.h"
#include "screens/loot_boxes/LootBoxCells.h"

namespace Quenlo::Vantrel {

/// The player's running boxes, and the way to open one: a key, else a video, else the wait for the free key, which
/// flies to the header's key counter as the wait ends.
class LootBoxOfferUiViewRunner final : public KeyedLootBoxOfferUiView {
    QN_TYPE(LootBoxOfferUiViewRunner, KeyedLootBoxOfferUiView);

    /// The button that was offered last.
    Ref<ButtonComponent> ActiveButton;

    /// `onKeyReceived` hears that the key has reached the header.
    void SetData(const RunnerLootBoxCellData& cellData, const Callback<>& onKeyReceived = {});

    static void Describe(FieldTable<LootBoxOfferUiViewRunner>& table);

private:
    void WhenCreated() override;
    void Update() override;

    void PrepareKeyTimer();
    void SetButtons();
    void CountDown();

    Ref<ButtonComponent> watchAdButton;
    /// Shown while neither button is.
    Ref<HudCurrency> keyTimerHolder;
    std::vector<Ref<HudCurrency>> boxCounters;
    /// The seconds before the key is due at which it sets off.
    double playTimelineBeforeKeyReceivedTime = 0;

    RunnerLootBoxCellData data;
    bool isKeyFlyDone = true;
    bool isKeyTimerSequence = false;
    bool isVideoButtonShown = false;
};

} // namespace Quenlo::Vantrel
