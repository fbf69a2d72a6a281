/*
 * Sorts one flat list of weighted rewards into a pool for each loot-box pool id and a single pool
 * for the roulette. `Init` parses the default list and then subscribes, so that each later list of
 * weighted rewards replaces the pools while lists of other kinds are passed over. A parse starts
 * from nothing, so entries of two lists never mix, and a loot-box pool obtained before it is gone
 * afterwards.
 */
#include "model/logic/rewards/Rewards.h"

#include "model/config/RewardItemTypes.h"
#include "model/config/remote/ConfigurationProvider.h"
#include "model/logic/IContext.h"

namespace Quenlo::Vantrel {

void Rewards::Init() {
    ConfigurationProvider& provider = context.GetConfigurationProvider();
    ParseRewards(*provider.GetDefaultRewardsConfig());
    provider.OnConfigurationChanged.Add(this, [this](const CdnItemList& list) {
        if (const auto* entries = std::get_if<std::shared_ptr<WeightedRewardList>>(&list))
            ParseRewards(**entries);
    });
}

const WeightedPool<LootBoxRewardConfig>* Rewards::GetLootBoxRewardsConfig(const std::string& poolId) const {
    const auto found = lootBoxPools.find(poolId);
    return found != lootBoxPools.end() ? &found->second : nullptr;
}

void Rewards::ParseRewards(const WeightedRewardList& entries) {
    lootBoxPools.clear();
    rouletteRewards = {};
    rouletteJackpot = nullptr;
    for (const BackendWeightedRewardConfig& entry : entries) {
        // An entry that the roulette can use goes there alone, even if its category is the loot
        // box. The other branch checks the pool id and the currency because `AddLootBoxReward`
        // dereferences both.
        if (entry.IsUsableOnRoulette())
            AddRouletteReward(entry);
        else if (entry.CategoryId == "lootbox" && entry.PoolId && entry.FindCurrency())
            AddLootBoxReward(entry);
    }
}

void Rewards::AddLootBoxReward(const BackendWeightedRewardConfig& entry) {
    // An entry of another type keeps its share of the draws, and gives nothing.
    LootBoxRewardConfig reward{entry.Weight, CurrencyType::CommonSticker, 0};
    if (entry.Reward->Type == RewardItemTypes::Currency)
        reward = {entry.Weight, *entry.FindCurrency(), entry.Reward->Amount};
    // The first accepted entry creates the pool, so an id whose entries are all left out stays
    // unknown.
    if (IsSpendable(reward.CurrencyType) || IsStickerRarity(reward.CurrencyType))
        lootBoxPools[*entry.PoolId].Add(reward, entry.Weight);
}

void Rewards::AddRouletteReward(const BackendWeightedRewardConfig& entry) {
    const RouletteReward reward = std::make_shared<RouletteRewardConfig>(
        RouletteRewardConfig{entry.Weight, *entry.FindCurrency(), entry.Reward->Amount});
    rouletteRewards.Add(reward, entry.Weight);
    // A strict comparison keeps the earlier of equals: with weights 5, 2 and 2 the jackpot is the
    // second entry. It shares its object with the pool, so the two can be compared by pointer.
    if (!rouletteJackpot || reward->Weight < rouletteJackpot->Weight)
        rouletteJackpot = reward;
}

} // namespace Quenlo::Vantrel
