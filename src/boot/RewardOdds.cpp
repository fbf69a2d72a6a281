/*
 * Writes out, as rich text, the chances of the prizes in loot boxes, sticker pools and the wheel.
 * The three Add functions append finished lines to one shared vector, and the order in which they
 * are called is the order on screen; the lines are joined at the end. Chances come from the
 * weighted pools themselves, and the same two helpers turn a prize and its chance into text in
 * each section, so the sections read alike.
 */
#include "boot/RewardOdds.h"

#include "core/text/NumberFormat.h"
#include "core/text/Strings.h"
#include "host/HostContext.h"
#include "model/config/catalogs/CurrencyCatalog.h"
#include "model/logic/UserContext.h"
#include "model/logic/rewards/LootBoxes.h"
#include "model/logic/rewards/Rewards.h"
#include "model/logic/rewards/Stickers.h"
#include "shell/localization/L10n.h"
#include "toolkit/widgets/text/TextSprite.h"

#include <fmt/format.h>

#include <algorithm>

namespace Quenlo::Vantrel {
namespace {

using enum CurrencyType;

/// Keeps a prize and its chance on one line.
constexpr std::string_view Tie = "\u00A0";

// The order here is the order in which the boxes are listed.
constexpr std::pair<CurrencyType, const char*> Boxes[] = {
    {RunningBoxes, "lootboxes.running"},       {PremiumBoxes, "lootboxes.premium"},      {EpicBoxes, "lootboxes.epic"},
    {TimeMachineBoxes, "Odds.TimeMachineBox"}, {TimeMachineThickBoxes, "Odds.ThickBox"},
};
// Serves twice: as the order of the sticker lines, and as the test in DescribePrize for whether a
// currency is a sticker. A rarity left out of it would be described as an ordinary currency.
constexpr std::pair<CurrencyType, const char*> Rarities[] = {
    {CommonSticker, "Odds.Common"},
    {RareSticker, "Odds.Rare"},
    {EpicSticker, "Odds.Epic"},
    {LegendarySticker, "Odds.Legendary"},
};

std::string MakeHeading(const std::string& words) {
    return fmt::format("<size=130%><b>{}</b></size>", words);
}

std::string FormatChance(double chance) {
    constexpr double Rare = 0.01;
    return L10n::GetText("Odds.Percent", FormatReal(chance * 100, chance < Rare ? "N2" : "N1"));
}

// A sticker is named by its rarity and shows its amount only above 1, so 3 adds "×3" and 1 adds
// nothing. Other currencies show the catalog's sprite and the amount, even when it is 1.
std::string DescribePrize(const UserContext& player, CurrencyType currency, int64_t amount) {
    const auto* rarity = std::ranges::find(Rarities, currency, &std::pair<CurrencyType, const char*>::first);
    if (rarity != std::end(Rarities))
        return fmt::format("{}{}{}{}", TextSprite::GetText(TextSprite::Icon::Sticker), Tie,
                           L10n::GetText(rarity->second), amount > 1 ? fmt::format("{}×{}", Tie, amount) : "");
    return fmt::format("{}{}{}", player.GetCurrencyCatalog().GetByCurrencyType(currency)->TextSpriteCode, Tie,
                       FormatInteger(amount, "N0"));
}

/// A line for each entry, whose prize `describe` gives.
template <class Entry, class Describe>
std::string DescribePool(const WeightedPool<Entry>& pool, const Describe& describe) {
    // Chances and entries run in parallel, so one index serves both. Entries with no chance are
    // left out of the text.
    const std::vector<double> chances = pool.GetChances();
    std::vector<std::string> prizes;
    for (size_t index = 0; index < chances.size(); ++index)
        if (chances[index] > 0)
            prizes.push_back(fmt::format("{}:{}<color=#8a4fd0>{}</color>", describe(pool.GetEntries()[index]), Tie,
                                         FormatChance(chances[index])));
    return Join(prizes, "\n");
}

void AddBoxes(std::vector<std::string>& lines, const UserContext& player) {
    const auto describe = [&](const LootBoxRewardConfig& reward) {
        return DescribePrize(player, reward.CurrencyType, reward.Amount);
    };
    for (const auto& [box, name] : Boxes) {
        lines.push_back(MakeHeading(player.GetCurrencyCatalog().GetByCurrencyType(box)->TextSpriteCode +
                                    std::string(Tie) + L10n::GetText(name)));
        if (box == RunningBoxes)
            lines.push_back(L10n::GetText("Odds.FirstBoxes"));
        // A pool that the box draws from more than once is described once, with its count: ids A,
        // A, B give A two draws and B one. An id without a rewards config is passed over.
        OrderedMap<std::string, int> draws;
        for (const std::string& pool : player.GetLootBoxes().GetPoolIds(box))
            ++draws[pool];
        for (const auto& [id, times] : draws)
            if (const auto* pool = player.GetRewards().GetLootBoxRewardsConfig(id))
                lines.push_back(
                    fmt::format("<b>{}</b>\n{}\n", L10n::GetText("Odds.Draws", times), DescribePool(*pool, describe)));
    }
}

void AddStickers(std::vector<std::string>& lines, const UserContext& player) {
    lines.push_back(MakeHeading(L10n::GetText("Odds.Stickers")));
    lines.push_back(L10n::GetText("Odds.OwnedStickers"));
    for (const auto& [rarity, name] : Rarities) {
        const WeightedPool<std::string>* pool = player.GetStickers().GetPools().Find(rarity);
        if (!pool)
            continue;
        std::vector<double> chances = pool->GetChances();
        // Must come before the minimum and the count are taken: with chances 0, 0.1 and 0.3 the
        // line should speak of two stickers from 10% up, not of three from 0%.
        std::erase(chances, 0);
        const auto [least, most] = std::ranges::minmax(chances);
        const std::string lowest = FormatChance(least);
        const std::string highest = FormatChance(most);
        lines.push_back(DescribePrize(player, rarity, 1) + ": " +
                        L10n::GetText("Odds.Each", chances.size(),
                                      lowest == highest ? lowest : fmt::format("{} – {}", lowest, highest)));
    }
    // An empty line, which sets the wheel's heading apart when it follows.
    lines.emplace_back();
}

void AddWheel(std::vector<std::string>& lines, const UserContext& player) {
    lines.push_back(MakeHeading(L10n::GetText("Roulette.Title")));
    lines.push_back(DescribePool(player.GetRewards().GetRouletteRewardsConfig(), [&](const RouletteReward& sector) {
        return DescribePrize(player, sector->CurrencyType, sector->Amount);
    }));
}

} // namespace

std::string DescribeOdds(const UserContext& player, Host::OddsTopic topic) {
    std::vector<std::string> lines;
    // Each test excludes one topic, so a topic that is neither Wheel nor Boxes gets all the
    // sections.
    if (topic != Host::OddsTopic::Wheel) {
        AddBoxes(lines, player);
        AddStickers(lines, player);
    }
    if (topic != Host::OddsTopic::Boxes)
        AddWheel(lines, player);
    return Join(lines, "\n");
}

} // namespace Quenlo::Vantrel
