/*
 * Draws the prize first and then builds a wheel around it, so the look of the wheel has no
 * influence on the odds. The sectors are chosen by rarity, spread by currency, and only then
 * joined by the jackpot. Sectors are compared by pointer throughout, so two with equal contents
 * still count as different.
 */
#include "model/logic/rewards/Roulette.h"

#include "core/containers/OrderedMap.h"

#include <ranges>

namespace Quenlo::Vantrel {
namespace {

using Sectors = std::vector<RouletteReward>;

constexpr size_t SlotCount = BackendWeightedRewardConfig::RouletteSectorCount;
// The wheel is a ring, so the last slot lies as close to slot 0 as slot 1 does.
constexpr size_t JackpotSlots[] = {SlotCount - 1, 1};

/// Everything on the wheel but the jackpot.
Sectors ChooseSectors(Sectors candidates, const RouletteReward& prize, const RouletteReward& jackpot) {
    std::ranges::stable_sort(candidates, {}, &RouletteRewardConfig::Weight);
    Sectors chosen;
    // The prize goes in before the rarest sectors fill the wheel, as a common one might find no
    // room left. If it is the jackpot, it is added later by `GenerateNewRewards`.
    if (prize != jackpot)
        chosen.push_back(prize);
    for (const RouletteReward& sector : candidates)
        if (sector != prize && sector != jackpot && chosen.size() < SlotCount - 1)
            chosen.push_back(sector);
    return chosen;
}

/// The largest group first; of equal ones, that which appeared last.
std::vector<Sectors> GroupByCurrency(const Sectors& sectors) {
    OrderedMap<CurrencyType, Sectors> byCurrency;
    for (const RouletteReward& sector : sectors)
        byCurrency[sector->CurrencyType].push_back(sector);
    std::vector<Sectors> groups;
    // Inserting in front reverses the order of appearance, and the stable sort keeps that order
    // among groups of one size.
    for (const auto& [currency, group] : byCurrency)
        groups.insert(groups.begin(), group);
    std::ranges::stable_sort(groups, std::greater(), &Sectors::size);
    return groups;
}

} // namespace

RouletteSetupData Roulette::GenerateNewRewards() const {
    const WeightedPool<RouletteReward>& pool = rewards.GetRouletteRewardsConfig();
    if (pool.GetEntries().size() < SlotCount)
        throw InvalidOperationException("There are too few roulette rewards to fill the wheel");

    const RouletteReward& jackpot = rewards.GetRouletteJackpotRewardConfig();
    const RouletteReward& prize = *pool.Draw();
    Sectors wheel = Spread(ChooseSectors(pool.GetEntries(), prize, jackpot));
    // The jackpot comes last, as `Spread` would move it. A pool that passed the check yields
    // exactly `SlotCount - 1` other sectors, so the higher of the two positions is the end of the
    // vector.
    wheel.insert(wheel.begin() + JackpotSlots[Random::Shared().Next(std::size(JackpotSlots))], jackpot);
    return {std::move(wheel), jackpot, prize};
}

Sectors Roulette::Spread(const Sectors& sectors) {
    const std::vector<Sectors> groups = GroupByCurrency(sectors);
    if (groups.empty())
        return {};

    // Each lap round the wheel puts one sector behind every sector that is there already.
    Sectors wheel = groups.front();
    size_t slot = 1;
    // Groups A A A, B B and C grow from A A A to A B A A, A B A B A and A B A B A C. A slot equal
    // to the size still appends; only one beyond it starts a new lap.
    for (const RouletteReward& sector : groups | std::views::drop(1) | std::views::join) {
        if (slot > wheel.size())
            slot = 1;
        wheel.insert(wheel.begin() + slot, sector);
        slot += 2;
    }
    return wheel;
}

} // namespace Quenlo::Vantrel
