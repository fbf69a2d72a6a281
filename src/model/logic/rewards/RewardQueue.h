#pragma once

#include "core/object/Ref.h"
#include "model/logic/rewards/RewardContent.h"

namespace Quenlo::Orvane {
class IPreferences;
}

namespace Quenlo::Vantrel {

/// The rewards that the player is owed, oldest first. Each is stored from the moment it is added until it is settled,
/// so one that was taken for a screen that never credited it waits again at the next launch.
class RewardQueue {
public:
    using Reward = std::shared_ptr<RewardContent>;

    static constexpr const char* StoreKey = "RewardManager.RewardQueue";
    /// Where a stored queue that cannot be read is set aside, for support to look at.
    static constexpr const char* UnreadableKey = "RewardManager.RewardQueue.Unreadable";

    explicit RewardQueue(Ref<Orvane::IPreferences> preferences);

    void Add(Reward reward);
    /// For one that is on its way to a screen already: only a later launch would hand it out.
    void AddAsTaken(Reward reward);
    bool HoldsSkin(const std::string& skinId) const;
    /// How much of it the player gets with all that was not taken yet.
    int64_t CountWaiting(CurrencyType currency) const;
    /// The oldest that was not taken yet, or null.
    Reward Peek() const;
    /// Throws `InvalidOperationException` when nothing waits.
    Reward Take();
    /// Forgets the reward for good. One that was never queued is ignored.
    void Settle(const RewardContent& reward);

private:
    void Store() const;

    Ref<Orvane::IPreferences> preferences;
    /// Those that were taken come first.
    std::vector<Reward> owed;
    size_t takenCount = 0;
};

} // namespace Quenlo::Vantrel
