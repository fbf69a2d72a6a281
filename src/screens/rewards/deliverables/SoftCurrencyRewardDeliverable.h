#pragma once

#include "screens/rewards/deliverables/RewardDeliverable.h"

#include <vector>

namespace Quenlo::Vantrel {

class ButtonNotificationComponent;
class IContext;
class ProgressBarComponent;

/// How things stood before gold was turned into running boxes, and how many it bought.
struct GoldConversion {
    int64_t BalanceBefore = 0;
    int64_t Gained = 0;
    std::vector<int64_t> Prices;
    int64_t BoxesEverReceived = 0;
    int64_t BoxesHeld = 0;
    int64_t BoxesBought = 0;
};

/// Buys running boxes while the gold lasts. `gained` has been credited already, on top of `balanceBefore`.
GoldConversion ConvertGoldToBoxes(const IContext& context, int64_t balanceBefore, int64_t gained);

/// Gold bars fly into the bar that leads to the next running box.
class SoftCurrencyRewardDeliverable final : public RewardDeliverable {
    QN_TYPE(SoftCurrencyRewardDeliverable, RewardDeliverable);

    void SetReward(int64_t amount) override;
    void SetConversion(const GoldConversion& conversion);
    void PlayReceiveTimeline() override;
    void EnableLootBoxButtonNotification(bool enable);

    static void Describe(FieldTable<SoftCurrencyRewardDeliverable>& table);

private:
    void WhenEnabled() override;
    void WhenDisabled() override { StopListeningToBar(); }
    void SkipReceiveToEnd() override;

    void StopListeningToBar();
    void OnStartProgressFill(int64_t amountLeft);
    void OnFullProgressReached();
    void OnFullProgressMissed();
    void PlayAchievedTimeline();
    void PlayOutcome(Engine::Director& outcome);
    void Hide();

    Ref<Engine::UiText> amountText;
    Ref<ProgressBarComponent> progressBarComponent;
    Ref<Engine::Director> lootBoxAchievedTimeline;
    Ref<Engine::Director> lootBoxNotAchievedTimeline;
    Ref<ButtonNotificationComponent> lootBoxButtonNotificationComponent;
    Ref<Engine::Director> flyInGoldBarsTimeline;
    Ref<Engine::SceneObject> lootBoxButton;
    /// Beneath the boxes that were bought.
    Ref<BaseLocalizer> wonWords;

    int64_t achievedGoldBars = 0;
    int64_t boughtLootBoxes = 0;
};

} // namespace Quenlo::Vantrel
