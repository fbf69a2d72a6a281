/*
 * Checks the game's built-in lists of time machine levels, rewards and stickers, and throws at the
 * first rule that one of them breaks. Each check fetches its list's JSON by item name, parses it
 * into typed entries and tests those, so the checks share no state but the stored configurations
 * and do not depend on each other's order. The reward and sticker checks also read the default
 * game configuration, so a change to its boxes or its sticker table can make an unchanged list
 * fail. `CheckLists` runs all three and puts the list's name before the message.
 */
#include "model/config/remote/ShippedCdnItems.h"

#include "core/json/Json.h"
#include "model/config/InvalidConfigException.h"
#include "model/config/RewardConfigs.h"
#include "model/config/RewardItemTypes.h"
#include "model/config/remote/GameConfigurations.h"

#include <algorithm>
#include <map>

namespace Quenlo::Vantrel {
namespace {

// The error text in `CheckAlbum` spells these sizes out as 4 and 12, so change both together.
constexpr size_t SmallAlbumSize = 4;
constexpr size_t LargeAlbumSize = 12;

/// A draw gives the first entry one chance more than its weight, and the last one fewer.
template <class Entry>
void RequireDrawable(const std::vector<Entry>& pool, const std::string& name) {
    RequireOfConfig(!pool.empty(), "there is nothing to draw from \"" + name + "\"");
    // A last entry with weight 2 keeps one chance, while weight 1 would leave it none.
    RequireOfConfig(pool.back().Weight >= 2, "the last entry of \"" + name + "\" needs a weight of 2 or more");
}

// Works on its own copy, so the caller's list stays whole. The kept entries stay in order, which
// `RequireDrawable` needs to look at the true first and last.
template <class Entry, class Predicate>
std::vector<Entry> Filter(std::vector<Entry> list, const Predicate& keep) {
    std::erase_if(list, [&](const Entry& entry) { return !keep(entry); });
    return list;
}

bool GivesBox(const BackendTimeMachineLevelConfig& level) {
    const std::optional<CurrencyType> type = FindCurrencyOf(*level.Reward);
    return level.Reward->Type == RewardItemTypes::Currency && type && IsLootBox(*type);
}

bool IsUnlock(const BackendTimeMachineLevelConfig& level) {
    return level.Reward->Type == RewardItemTypes::Unlock;
}

/// In list order. Throws for one that the game could not read.
std::vector<TimeMachineLevelReward> ReadUnlocks(const TimeMachineLevelList& levels) {
    std::vector<TimeMachineLevelReward> unlocks;
    for (const BackendTimeMachineLevelConfig& level : levels)
        if (IsUnlock(level))
            unlocks.push_back(TimeMachineLevelReward::CreateUnlock(level.Reward->Value.value_or("")));
    return unlocks;
}

void CheckAlbum(const std::string& id, const StickerList& album) {
    RequireOfConfig(album.size() == SmallAlbumSize || album.size() == LargeAlbumSize,
                    "the album \"" + id + "\" must hold 4 or 12 stickers");
    // With as many positions as stickers, one match for each also rules out positions beyond the
    // range: 0, 1, 2, 4 fails at position 3.
    for (int position = 0; position < std::ssize(album); ++position)
        RequireOfConfig(std::ranges::count(album, position, &StickerData::Position) == 1,
                        "the album \"" + id + "\" needs one sticker at position " + std::to_string(position));
}

/// The first boxes hand these out in a set order, which a lucky draw would upset.
void CheckTutorialAlbum(const StickerList& album) {
    const GameConfigurations defaults = GameConfigurations::CreateDefaults();
    for (const std::vector<std::string>& row : defaults.LootBoxStickerTable->Values)
        for (const std::string& id : row) {
            const auto sticker = std::ranges::find(album, id, &StickerData::StickerId);
            RequireOfConfig(sticker != album.end() && sticker->Weight == 0,
                            "\"" + id + "\" must be in \"" + TutorialAlbumId + "\", with weight 0");
        }
}

} // namespace

const std::string& ShippedCdnItems::GetJson(CdnItems item) const {
    // The first configuration with the name wins, and a missing one throws instead of giving empty
    // text.
    for (const Configuration& configuration : Configurations)
        if (configuration.Name == EnumName(item))
            return configuration.ConfigurationJson;
    throw InvalidConfigException("there is no item " + std::string(EnumName(item)));
}

void ShippedCdnItems::CheckLevels() const {
    const auto levels = FromJson<TimeMachineLevelList>(GetJson(CdnItems::KVMN4_TIME_MACHINE_LEVELS));
    // The test for a reward comes first because `GivesBox` and `IsUnlock` dereference it. The
    // later steps, `ReadUnlocks` included, rely on this loop having passed.
    for (const BackendTimeMachineLevelConfig& level : levels)
        RequireOfConfig(level.Reward && (GivesBox(level) || IsUnlock(level)), "every level gives a box or an unlock");
    RequireOfConfig(!levels.empty() && GivesBox(levels.front()) && GivesBox(levels.back()),
                    "the first and the last level must give a box");

    const std::vector<TimeMachineLevelReward> unlocks = ReadUnlocks(levels);
    RequireOfConfig(!unlocks.empty() && unlocks.front().Type == TimeMachineLevelReward::RewardType::SpecialPath &&
                        unlocks.front().GetEraLevel() == 1,
                    "the special path of era 1 must be the first unlock");
}

void ShippedCdnItems::CheckRewards() const {
    using Reward = BackendWeightedRewardConfig;
    const auto rewards = FromJson<WeightedRewardList>(GetJson(CdnItems::KVMN4_REWARDS));
    for (const Reward& reward : rewards) {
        const std::optional<CurrencyType> type = reward.FindCurrency();
        // Outside the roulette, a reward passes only as a "lootbox" entry whose currency can be
        // spent or is a sticker rarity.
        const bool fitsBox = reward.CategoryId == "lootbox" && type && (IsSpendable(*type) || IsStickerRarity(*type));
        RequireOfConfig(fitsBox || reward.IsUsableOnRoulette(), "this cannot be paid out: " + ToJson(reward));
    }

    const WeightedRewardList wheel = Filter(rewards, std::mem_fn(&Reward::IsUsableOnRoulette));
    RequireOfConfig(std::ssize(wheel) >= Reward::RouletteSectorCount, "the roulette has too few entries");
    RequireDrawable(wheel, "roulette");

    const GameConfigurations game = GameConfigurations::CreateDefaults();
    // A pool id that no reward carries gives an empty list, which `RequireDrawable` rejects, so a
    // mistyped id in the default boxes is caught too.
    for (const auto& box :
         {game.LootBoxRunningConfiguration, game.LootBoxPremiumConfiguration, game.LootBoxEpicConfiguration,
          game.LootBoxTimeMachineConfiguration, game.LootBoxTimeMachineThickConfiguration})
        for (const std::string& pool : box->Values)
            RequireDrawable(Filter(rewards, [&](const Reward& reward) { return reward.PoolId == pool; }), pool);
}

void ShippedCdnItems::CheckStickers() const {
    const auto stickers = FromJson<StickerList>(GetJson(CdnItems::KVMN4_STICKERS));
    std::map<std::string, StickerList> albums;
    for (const StickerData& sticker : stickers) {
        // Each sticker finds itself, so a count of 1 means that its id is unique.
        RequireOfConfig(std::ranges::count(stickers, sticker.StickerId, &StickerData::StickerId) == 1,
                        "\"" + sticker.StickerId + "\" is listed twice");
        RequireOfConfig(IsStickerRarity(sticker.Rarity), "\"" + sticker.StickerId + "\" has no rarity");
        RequireOfConfig(sticker.Weight > 0 || sticker.SkinId == TutorialAlbumId,
                        "\"" + sticker.StickerId + "\" can never be drawn");
        albums[sticker.SkinId].push_back(sticker);
    }
    for (const auto& [id, album] : albums)
        CheckAlbum(id, album);
    // Without a tutorial album the lookup creates an empty one, and the check then fails on the
    // first id it looks for.
    CheckTutorialAlbum(albums[TutorialAlbumId]);

    // Going through the rarities instead of the stickers also catches a rarity that no sticker
    // has.
    for (const CurrencyType rarity : Filter(EnumValues<CurrencyType>(), IsStickerRarity)) {
        const std::string name(EnumText(rarity));
        const StickerList pool = Filter(stickers, [&](const StickerData& sticker) { return sticker.Rarity == rarity; });
        RequireDrawable(pool, name);
        // `front()` needs the pool that `RequireDrawable` has just found not to be empty. With
        // weight 0 the first entry would still have one chance, so stickers with weight 0 must
        // come later within their rarity.
        RequireOfConfig(pool.front().Weight > 0, "the first \"" + name + "\" is drawn even with weight 0");
    }
}

void ShippedCdnItems::CheckLists() const {
    const auto check = [this](CdnItems item, auto method) {
        try {
            (this->*method)();
        } catch (const Exception& fault) {
            throw InvalidConfigException(std::string(EnumName(item)) + ": " + fault.what());
        }
    };
    check(CdnItems::KVMN4_TIME_MACHINE_LEVELS, &ShippedCdnItems::CheckLevels);
    check(CdnItems::KVMN4_REWARDS, &ShippedCdnItems::CheckRewards);
    check(CdnItems::KVMN4_STICKERS, &ShippedCdnItems::CheckStickers);
}

void ShippedCdnItems::Describe(FieldTable<ShippedCdnItems>& table) {
    table.Check(&ShippedCdnItems::CheckLists);
}

} // namespace Quenlo::Vantrel
