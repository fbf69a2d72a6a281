/*
 * Works out a box's contents in two layers. Every pool of the box is drawn from first, giving
 * currencies or stickers by the kind of reward. For running boxes, presets may then replace the
 * drawn stickers, the drawn currencies, or both, since each preset is looked up by itself. Sticker
 * presets depend on what the player owns, resource presets on how many running boxes have left the
 * account.
 */
#include "model/logic/rewards/LootBoxes.h"

#include "core/containers/IsListed.h"
#include "core/fields/Enums.h"
#include "core/log/Log.h"
#include "model/config/remote/ConfigAccessors.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/IContext.h"
#include "model/logic/UserContext.h"
#include "model/logic/rewards/Rewards.h"
#include "model/logic/rewards/Stickers.h"

namespace Quenlo::Vantrel {

using enum CurrencyType;

std::shared_ptr<RewardContent> LootBoxes::GenerateLootBoxContent(CurrencyType box, bool includePresets) const {
    const UserContext& player = context.GetUserContext();
    const std::vector<std::string> poolIds = GetPoolIds(box);
    // Presets also need at least one running box credited to the account, so one that is drawn for
    // a player who has never received any is left to chance.
    const bool usesPresets =
        includePresets && box == RunningBoxes && player.GetCurrencyAccount(RunningBoxes).CumulativeCredit >= 1;
    const auto presetStickers = usesPresets ? FindPresetStickers() : std::nullopt;
    const auto presetResources = usesPresets ? FindPresetResources() : std::nullopt;

    RewardContent content{.SourceCurrency = box};
    for (const std::string& poolId : poolIds) {
        const std::optional<LootBoxRewardConfig> reward = GetRandomWeightedReward(poolId);
        // Pools that yield the same currency add up: 5 and 3 gold bars become one entry of 8. Any
        // currency that is not spendable is taken as a request for stickers, which is skipped when
        // preset stickers will fill the box.
        if (reward && IsSpendable(reward->CurrencyType))
            content.Currencies[reward->CurrencyType] += reward->Amount;
        else if (reward && !presetStickers)
            std::ranges::move(player.GetStickers().GetRandomWeightedStickers(*reward),
                              std::back_inserter(content.StickerIds));
    }
    if (presetStickers)
        content.StickerIds = *presetStickers;
    // This replaces the whole map, so drawn currencies that are not in the preset are dropped too.
    if (presetResources)
        content.Currencies = *presetResources;
    return std::make_shared<RewardContent>(std::move(content));
}

std::optional<LootBoxRewardConfig> LootBoxes::GetRandomWeightedReward(const std::string& poolId) const {
    if (const auto* pool = context.GetUserContext().GetRewards().GetLootBoxRewardsConfig(poolId))
        return *pool->Draw();
    Log::Warning("There is no reward pool \"{}\"", poolId);
    return std::nullopt;
}

std::vector<std::string> LootBoxes::GetPoolIds(CurrencyType box) const {
    const LootBoxesConfig& config = context.GetLootBoxesConfig();
    switch (box) {
    case RunningBoxes:
        return config.GetLootBoxRunningRewards();
    case PremiumBoxes:
        return config.GetLootBoxPremiumRewards();
    case EpicBoxes:
        return config.GetLootBoxEpicRewards();
    // The backend's lists for these two are crossed over, and its documents count on that.
    case TimeMachineBoxes:
        return config.GetLootBoxTimeMachineThickRewards();
    case TimeMachineThickBoxes:
        return config.GetLootBoxTimeMachineRewards();
    default:
        throw ArgumentException(fmt::format("Invalid box to open: {0}", EnumName(box)));
    }
}

/// The first row that the player has not had, and then, one by one, the stickers that no draw ever gives and those of
/// the last lesson, which would take a beginner too long to draw.
std::optional<std::vector<std::string>> LootBoxes::FindPresetStickers() const {
    const UserContext& player = context.GetUserContext();
    const Stickers& stickers = player.GetStickers();
    const auto isOwned = [&](const std::string& id) { return IsListed(player.GetUser().UserStickers, id); };
    for (std::vector<std::string> row : context.GetLootBoxesConfig().GetLootBoxStickerTableConfiguration()) {
        std::erase_if(row, [&](const std::string& id) { return !stickers.GetStickerData(id); });
        // Only the first sticker that still exists decides whether the row has been had. If `a` is
        // gone from the row a, b, c, the row becomes b, c, and a player who owns b is taken past
        // it even when c is missing.
        if (!row.empty() && !isOwned(row.front()))
            return row;
    }
    for (const auto& [albumId, album] : stickers.GetStickersByAlbum())
        for (const StickerData& sticker : album)
            if ((sticker.Weight <= 0 || albumId == TutorialAlbumId) && !isOwned(sticker.StickerId))
                return std::vector{sticker.StickerId};
    return std::nullopt;
}

std::optional<OrderedMap<CurrencyType, int64_t>> LootBoxes::FindPresetResources() const {
    const std::vector<int> table = context.GetLootBoxesConfig().GetLootBoxTableConfiguration();
    // The box in hand has left the account already.
    const int64_t row = context.GetUserContext().GetCurrencyAccount(RunningBoxes).CumulativeDebit - 1;
    // The table is flat, with `ResourceList::Count` numbers to a row, and the division ignores an
    // incomplete last row. If the count were 4, ten numbers would make two rows: the first box
    // spent gives row 0, the second row 1, and the third finds no preset. Before any box is spent
    // the row is -1.
    if (row < 0 || row >= std::ssize(table) / ResourceList::Count)
        return std::nullopt;
    OrderedMap<CurrencyType, int64_t> resources;
    // Each resource gets an entry even when its number is 0, and `HasResources` counts such an
    // entry.
    for (const CurrencyType resource : ResourcesCurrencyTypes)
        resources[resource] = table[row * ResourceList::Count + ResourceList::GetIndex(resource)];
    return resources;
}

} // namespace Quenlo::Vantrel
