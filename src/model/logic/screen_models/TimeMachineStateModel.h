#pragma once

#include "model/logic/time_machine/TimeMachine.h"

#include <limits>

namespace Quenlo::Vantrel {

class UserContext;
struct ResourceFillData;

/// What the time machine's screen shows and does: the levels, the upgrade, and the offer to fill up a resource.
class TimeMachineStateModel {
public:
    /// How many levels can be reached.
    static constexpr int MaxLevel = TimeMachine::LastLevelIndex + 1;

    struct OfferInfo {
        /// Without it the other fields mean nothing.
        bool Available = false;
        CurrencyType Currency{};
        int ResourceIndex = -1;
        int64_t Amount = std::numeric_limits<int64_t>::max();
        int HardCurrencyCost = -1;
        bool HasVideoAd = false;
    };

    explicit TimeMachineStateModel(const Ref<UserContext>& player);

    int GetCurrentLevelIndex() const { return machine->GetCurrentLevelIndex(); }
    ResourceList GetCurrentLevelRequiredResources() const { return machine->GetCurrentLevelRequiredResources(); }
    ResourceList GetCurrentLevelResources() const { return machine->GetCurrentResources(); }
    std::vector<TimeMachineLevelReward> GetRewards() const { return machine->GetRewards(); }

    bool CanUpgrade() const { return machine->CanUpgrade(); }
    LevelUpgrade GetUpgrade() const { return machine->GetUpgrade(); }
    void UnlockNextLevel(const LevelUpgrade& upgrade) { machine->IncreaseLevel(upgrade); }

    int64_t GetUserHardCurrencyAmount() const;
    Orvane::VideoAdAvailabilityStatus GetOfferVideoAdAvailabilityStatus() const {
        return machine->GetOfferVideoAdAvailabilityStatus();
    }
    Event<>& OnOfferStatusChanged() const { return machine->OnOfferStatusChanged; }

    /// For the fullest resource that has an offer; chance decides between equals, anew at each call.
    OfferInfo GetOfferInfo() const;
    /// False, and nothing changes, without an offer or without the hard currency.
    bool TryBuyOffer(const OfferInfo& offer);
    /// The reward for a video. False without an offer.
    bool AddOffer(const OfferInfo& offer);

private:
    ResourceFillData GetFillDataAfter(const OfferInfo& offer) const;

    Ref<UserContext> player;
    Ref<TimeMachine> machine;
};

} // namespace Quenlo::Vantrel
