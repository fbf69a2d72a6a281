#pragma once

#include "model/config/RewardConfigs.h"
#include "model/logic/rewards/RewardContent.h"

namespace Quenlo::Vantrel {

class IContext;

/// Decides what is in a box. It changes no balance: take the box from its account first, and credit the contents
/// through the reward manager.
class LootBoxes {
public:
    explicit LootBoxes(const IContext& context) : context(context) {}

    /// With `includePresets`, the player's first running boxes hold fixed resources and stickers in place of what they
    /// draw. Throws `ArgumentException` for a currency that is no box.
    std::shared_ptr<RewardContent> GenerateLootBoxContent(CurrencyType box, bool includePresets) const;

    /// The ids of the pools that a box draws from, once for each name. Throws like the above.
    std::vector<std::string> GetPoolIds(CurrencyType box) const;
    /// Nothing, with a warning, for an unknown pool.
    std::optional<LootBoxRewardConfig> GetRandomWeightedReward(const std::string& poolId) const;

private:
    std::optional<std::vector<std::string>> FindPresetStickers() const;
    std::optional<OrderedMap<CurrencyType, int64_t>> FindPresetResources() const;

    const IContext& context;
};

} // namespace Quenlo::Vantrel
