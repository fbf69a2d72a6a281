#pragma once

#include "model/logic/rewards/Rewards.h"

namespace Quenlo::Vantrel {

/// One wheel, and how its spin will end.
struct RouletteSetupData {
    /// In slot order. No sector is there twice, so the winning slot is the one that equals `RewardForUser`.
    std::vector<RouletteReward> AllRouletteRewards;
    RouletteReward JackpotReward;
    RouletteReward RewardForUser;
};

/// Lays out roulette wheels. It changes no balance.
class Roulette {
public:
    explicit Roulette(const Rewards& rewards) : rewards(rewards) {}

    /// Draws the prize and surrounds it with the rarest sectors; the jackpot lies on one side of slot 0.
    /// Throws `InvalidOperationException` when the pool cannot fill a wheel.
    RouletteSetupData GenerateNewRewards() const;

    /// Reorders sectors so that those of one currency lie apart.
    static std::vector<RouletteReward> Spread(const std::vector<RouletteReward>& sectors);

private:
    const Rewards& rewards;
};

} // namespace Quenlo::Vantrel
