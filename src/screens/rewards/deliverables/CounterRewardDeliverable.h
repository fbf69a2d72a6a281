#pragma once

#include "screens/rewards/deliverables/RewardDeliverable.h"

namespace Quenlo::Vantrel {

class HudCurrency;

/// Keys or hard currency: icons fly into a counter, which then shows the new balance.
class CounterRewardDeliverable final : public RewardDeliverable {
    QN_TYPE(CounterRewardDeliverable, RewardDeliverable);

    void SetCurrentAmount(int64_t amount) override;
    void UpdateAmount() override;
    void SetReward(int64_t amount) override;
    void PlayReceiveTimeline() override;

    static void Describe(FieldTable<CounterRewardDeliverable>& table);

private:
    void SkipReceiveToEnd() override;

    Ref<Engine::UiText> amountText;
    /// Each beside the last, for a second and a third one.
    std::vector<Ref<Engine::SceneObject>> morePictures;
    Ref<HudCurrency> hudCurrency;
    Ref<Engine::Director> flyInTimeline;

    int64_t achievedAmount = 0;
};

} // namespace Quenlo::Vantrel
