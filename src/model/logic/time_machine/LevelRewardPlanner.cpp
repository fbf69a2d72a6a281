/*
 * Fits the configured level rewards to one player, adding them in level order to a plan whose size
 * decides where the next reward lands. Each step first lets in deferred unlocks that are due, then
 * places the level's own reward, a box in its stead, or puts a missed unlock aside for later.
 * Planning may also write to the player's unlocked lists, so it is more than a calculation.
 */
#include "model/logic/time_machine/LevelRewardPlanner.h"

#include "core/containers/IsListed.h"
#include "core/fields/Enums.h"
#include "model/config/RewardItemTypes.h"
#include "model/data/VtVantrelUser.h"

#include <numeric>

namespace Quenlo::Vantrel {
namespace {

using enum TimeMachineLevelReward::RewardType;

/// The first era and its special path come later, in the places that the pirates have left free.
TimeMachineLevelReward PutPiratesFirst(const TimeMachineLevelReward& reward) {
    // The two rewards trade places: the level that gave era 3 gives the special path of era 1, and
    // the level that gave that path gives era 1.
    if (reward.Type == Era && reward.GetEraLevel() == LevelRewardPlanner::PirateEra)
        return {.Id = RewardItemTypes::Unlock, .Type = SpecialPath, .Amount = LevelRewardPlanner::FirstEra};
    if (reward.Type == SpecialPath && reward.GetEraLevel() == LevelRewardPlanner::FirstEra)
        return {.Id = RewardItemTypes::Unlock, .Type = Era, .Amount = LevelRewardPlanner::FirstEra};
    return reward;
}

TimeMachineLevelReward MakeBoxReward(int64_t amount) {
    constexpr CurrencyType Box = CurrencyType::TimeMachineBoxes;
    return {std::string(EnumText(Box)), TimeMachineLootBox, Box, amount};
}

} // namespace

LevelRewardPlanner::Plan LevelRewardPlanner::MakePlan(const CurrencyCatalog& currencies) {
    for (int index = 0; index < std::ssize(levels); ++index) {
        // Goes before the level's own reward, so that a deferred unlock takes this position and
        // pushes the rest back by one.
        PlaceDeferred();
        const TimeMachineLevelReward reward = TimeMachineLevelReward::Create(levels[index].Reward.value(), currencies);
        Place(index, options.IsPirateEraFirst ? PutPiratesFirst(reward) : reward);
    }
    // The last reward repeats for ever, which an unlock cannot.
    if (plan.Rewards.empty() || plan.Rewards.back().Type != TimeMachineLootBox)
        plan.Rewards.push_back(MakeBoxReward(1));
    // The plan is a member, so without the move it would be copied.
    return std::move(plan);
}

void LevelRewardPlanner::Place(int levelIndex, const TimeMachineLevelReward& reward) {
    if (reward.Type == TimeMachineLootBox)
        return plan.Rewards.push_back(reward);
    // Noted before the reward's fate is settled, so an era that becomes a box or is deferred still
    // counts in the order.
    if (reward.Type == Era)
        plan.UnlockEraOrder.push_back(reward.GetEraLevel());

    // Boxes have returned above, so whatever is not an era is treated as a special path.
    std::vector<int>& unlocked = reward.Type == Era ? user.UnlockedEraLevels : user.UnlockedSpecialPathLevels;
    const bool isUnlocked = IsListed(unlocked, reward.GetEraLevel());
    const bool isPlanned = std::ranges::any_of(plan.Rewards, [&](const TimeMachineLevelReward& earlier) {
        return earlier.Type == reward.Type && earlier.GetEraLevel() == reward.GetEraLevel();
    });
    if (levelIndex >= user.TimeMachineLevel)
        return plan.Rewards.push_back(isUnlocked || isPlanned ? MakeBoxReward(reward.Amount) : reward);
    // With the player at level index 5, indexes 0 to 4 are behind them and come this far.
    if (!isUnlocked && !options.GrantsMissedUnlocks)
        return Defer(levelIndex, reward);
    if (!isUnlocked)
        unlocked.push_back(reward.GetEraLevel());
    plan.Rewards.push_back(reward);
}

void LevelRewardPlanner::PlaceDeferred() {
    // Keys count from 1: with four rewards planned, key 5 is due. Each one placed makes the plan
    // longer, so neighbouring keys 5 and 6 come out in one call; a missing key ends the loop.
    while (auto due = deferred.extract(static_cast<int>(plan.Rewards.size()) + 1))
        plan.Rewards.push_back(std::move(due.mapped()));
}

void LevelRewardPlanner::Defer(int levelIndex, const TimeMachineLevelReward& reward) {
    int levelNumber = GetLevelForReward(levelIndex);
    // The map holds one reward for each number, so a taken number passes the reward on to the next
    // free one.
    while (deferred.contains(levelNumber))
        ++levelNumber;
    deferred.emplace(levelNumber, reward);
    // The next missed unlock is measured from this one. Only the planner's own copy of the options
    // changes.
    options.LastUnlockLevel = levelNumber;
}

/// A missed unlock costs as much collecting, from the player's last unlock on, as it did from the unlock before it.
int LevelRewardPlanner::GetLevelForReward(int levelIndex) const {
    if (options.LastUnlockLevel == NoUnlockYet)
        return user.TimeMachineLevel + 1;

    // The unlock's own level counts, the previous unlock's does not.
    int64_t remaining = GetCost(levelIndex);
    for (int earlier = levelIndex - 1; earlier >= 0 && levels[earlier].Reward->Type != RewardItemTypes::Unlock;
         --earlier)
        remaining += GetCost(earlier);

    const int lastLevel = static_cast<int>(levels.size()) - 1;
    int level = std::clamp(options.LastUnlockLevel, 0, lastLevel);
    // Say each level costs 100 and the unlock stands two levels after the one before: 200 remain.
    // From index 4 the loop pays for 4 and 5 and returns 6, the number of the level at index 5. It
    // stops at the last level even if some cost is left.
    while (remaining > 0 && level < lastLevel)
        remaining -= GetCost(level++);
    return level;
}

int64_t LevelRewardPlanner::GetCost(int levelIndex) const {
    const auto requirements = levels[levelIndex].GetRequirements();
    // The resources are added up as equals; the 64-bit start value keeps the sum from being made
    // in int.
    return std::accumulate(requirements.begin(), requirements.end(), int64_t{0});
}

} // namespace Quenlo::Vantrel
