#pragma once

#include "model/config/cells/LootBoxCells.h"
#include "screens/loot_boxes/KeyCountdown.h"
#include "screens/loot_boxes/LootBoxOfferUiView.h"

namespace Quenlo::Vantrel {

class ButtonComponent;

/// The player's running boxes, and the way to open one: a key, else a video, else the wait for the free key, which
/// flies to the header's key counter as the wait ends.
class LootBoxOfferUiViewRunner final : public LootBoxOfferUiView {
    QN_TYPE(LootBoxOfferUiViewRunner, LootBoxOfferUiView);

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
    void PlayKeyToHeaderAnimation();
    void FinishKeyToHeaderAnimation();

    Ref<ButtonComponent> openButton;
    Ref<ButtonComponent> watchAdButton;
    /// Shown while neither button is.
    Ref<HudCurrency> keyTimerHolder;
    std::vector<Ref<HudCurrency>> boxCounters;
    /// Shows the countdown, and is what flies to the header.
    Ref<HudCurrency> keysCurrency;
    Ref<Engine::Director> openButtonShowTimeline;
    Ref<Engine::Director> keyToHeaderTimeline;
    /// The seconds before the key is due at which it sets off.
    double playTimelineBeforeKeyReceivedTime = 0;

    RunnerLootBoxCellData data;
    KeyCountdown countdown;
    /// The key counter's parent, for as long as it is flying.
    Ref<Engine::SceneObject> flyingKeyHome;
    bool isKeyFlyDone = true;
    bool isKeyTimerSequence = false;
    bool isVideoButtonShown = false;
};

} // namespace Quenlo::Vantrel
