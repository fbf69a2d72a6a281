#pragma once

#include "core/object/Trackable.h"
#include "model/config/RewardConfigs.h"
#include "model/config/remote/CdnItems.h"
#include "model/logic/rewards/WeightedPool.h"

#include <map>

namespace Quenlo::Vantrel {

class IContext;

/// A sector of the roulette. Two are the same only when they are one object, which outlives a new list.
using RouletteReward = std::shared_ptr<const RouletteRewardConfig>;

/// The pools that boxes and the roulette draw from, rebuilt whenever a new list of weighted rewards arrives: do not
/// keep a pool beyond the frame. Entries that could not be paid out are left out.
class Rewards : public Trackable {
public:
    explicit Rewards(const IContext& context) : context(context) {}

    void Init();

    /// Null for an unknown pool.
    const WeightedPool<LootBoxRewardConfig>* GetLootBoxRewardsConfig(const std::string& poolId) const;
    const WeightedPool<RouletteReward>& GetRouletteRewardsConfig() const { return rouletteRewards; }
    /// The first of the rarest sectors.
    const RouletteReward& GetRouletteJackpotRewardConfig() const { return rouletteJackpot; }

    void ParseRewards(const WeightedRewardList& entries);

private:
    void AddLootBoxReward(const BackendWeightedRewardConfig& entry);
    void AddRouletteReward(const BackendWeightedRewardConfig& entry);

    const IContext& context;
    std::map<std::string, WeightedPool<LootBoxRewardConfig>> lootBoxPools;
    WeightedPool<RouletteReward> rouletteRewards;
    RouletteReward rouletteJackpot;
};

} // namespace Quenlo::Vantrel
