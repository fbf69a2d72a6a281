#pragma once

#include "model/config/RewardConfigs.h"
#include "model/config/remote/CdnItems.h"

#include <map>

namespace Quenlo::Vantrel {

class VtVantrelUser;

/// Fits the configured levels to one player, whose progress may come from another list. An unlock still ahead that the
/// player has already becomes a box; one left behind that they lack is moved ahead of them, which shifts the rewards
/// in between, or is dropped when the list ends first. Use a planner once.
class LevelRewardPlanner {
public:
    static constexpr int NoUnlockYet = -1;
    static constexpr int FirstEra = 1;
    static constexpr int PirateEra = 3;

    struct Options {
        bool IsPirateEraFirst = false;
        /// Missed unlocks are simply added to the player.
        bool GrantsMissedUnlocks = false;
        /// The level index that the player's last unlock took them to.
        int LastUnlockLevel = NoUnlockYet;
    };

    struct Plan {
        /// Never empty, and it ends with a box.
        std::vector<TimeMachineLevelReward> Rewards;
        /// Every era that the levels unlock, whatever became of its reward.
        std::vector<int> UnlockEraOrder;
    };

    LevelRewardPlanner(const TimeMachineLevelList& levels, VtVantrelUser& user, Options options)
        : levels(levels), user(user), options(options) {}

    Plan MakePlan(const CurrencyCatalog& currencies);

private:
    void Place(int levelIndex, const TimeMachineLevelReward& reward);
    void PlaceDeferred();
    void Defer(int levelIndex, const TimeMachineLevelReward& reward);
    int GetLevelForReward(int levelIndex) const;
    int64_t GetCost(int levelIndex) const;

    const TimeMachineLevelList& levels;
    VtVantrelUser& user;
    Options options;
    Plan plan;
    /// By the level number that each is to have.
    std::map<int, TimeMachineLevelReward> deferred;
};

} // namespace Quenlo::Vantrel
