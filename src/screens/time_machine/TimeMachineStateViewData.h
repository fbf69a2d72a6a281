#pragma once

#include "core/events/Event.h"
#include "model/config/RewardConfigs.h"
#include "model/logic/time_machine/ResourceList.h"

#include <memory>
#include <vector>

namespace Quenlo::Vantrel {

/// What the time machine's views show, as of the latest refresh. Levels count from 0.
struct TimeMachineStateViewData {
    struct OfferData {
        bool Show = false;
        int ResourceIndex = -1;
        int64_t Amount = 0;
        /// True without an offer.
        bool CanBuy = false;
        int HardCurrencyCost = -1;
        bool HasVideoAd = false;
    };

    int CurrentLevel = 0;
    int MaxLevel = 0;
    OfferData Offer;
    int64_t HardCurrencyAmount = 0;
    bool CanUpgrade = false;
    bool CanShowCloseButton = false;
    bool IsUpgradeTutorialCompleted = false;
    ResourceList CurrentResources;
    ResourceList RequiredResources;
    /// By level; the last one repeats.
    std::vector<TimeMachineLevelReward> Rewards;
    /// Carries `CanBuy` and `HasVideoAd`.
    Callback<bool, bool> OnOfferShow;

    bool IsResourceEnabled(int index) const { return RequiredResources[index] > 0; }
};

/// The two views and the carousel share one record, and keep it until the next.
using TimeMachineViewDataPointer = std::shared_ptr<const TimeMachineStateViewData>;

} // namespace Quenlo::Vantrel
