#pragma once

#include "core/events/Event.h"
#include "model/config/RewardConfigs.h"
#include "model/logic/time_machine/ResourceList.h"
#include "services/orvane/ads/video/VideoAdStatus.h"
#include "shell/screen_stack/Observers.h"

#include <optional>

namespace Quenlo::Vantrel {

class IContext;
struct ResourceMeterData;

/// What a level costs and what it gives.
struct LevelUpgrade {
    ResourceList Price;
    TimeMachineLevelReward Reward;
};

/// The player's long-term goal: numbered levels, each of which costs some of the six resources and gives an era, an
/// era's special path or a box. Past the end of the configured list the last level repeats.
///
/// Add it to the screen stack's delegates: the order of the eras is fixed for good when the hub first comes up.
class TimeMachine : public Trackable, public IStateStackDelegate {
public:
    /// Nothing is upgraded from here.
    static constexpr int LastLevelIndex = 998;

    /// The availability of the video that fills a resource has changed.
    Event<> OnOfferStatusChanged;

    explicit TimeMachine(const IContext& context) : context(context) {}

    void Init();
    /// Gives a new player their first era, and plans the rewards round what the player has. Call it when the saved
    /// player has been replaced, or has unlocked something.
    void FitToPlayer();

    // Levels and their rewards.

    int GetCurrentLevelIndex() const;
    /// As the player sees it, from 1.
    int GetCurrentLevelNumber() const { return GetCurrentLevelIndex() + 1; }
    int GetLevelsDefinedCount() const;
    /// By level index. A new list may arrive in any frame, so this is a copy.
    std::vector<TimeMachineLevelReward> GetRewards() const { return rewards; }
    TimeMachineLevelReward GetLevelReward(int levelIndex) const;

    bool IsPirateEraFirst() const;
    /// The unlocked eras, then those still to come.
    std::vector<int> GetEraLevelsOrder() const;
    /// Era 1, then the eras as the rewards list them.
    std::vector<int> GetEraRewardsOrder() const;
    /// A level number; 1 for an era without a special path.
    int GetSpecialPathUnlockLevelForEra(int eraLevel) const;

    /// From the current level. A new list may change it in any frame, so keep what the player has been shown.
    LevelUpgrade GetUpgrade() const;
    /// Pays the price and saves; the player must have that much. Giving the reward is left to the caller.
    void IncreaseLevel(const LevelUpgrade& upgrade);

    void OnCurrentStateWillChange(const StateStack& stack, IStateBase& newState) override;

    // Resources, and the offer to fill one up for a video or hard currency.

    ResourceList GetCurrentLevelRequiredResources() const;
    ResourceList GetCurrentResources() const;
    /// What is held, but no more than is required.
    ResourceList GetDisplayedResources() const;
    /// Can pass 100; -1 for a resource that is not required.
    ResourceList GetResourcesFillRatePercentage() const;
    bool CanUpgrade() const;

    /// What one offer would give of each resource, with these balances or the current ones.
    ResourceList GetResourcesOfferAmount(const std::optional<ResourceList>& balances = {}) const;
    bool HasOfferAvailable() const;
    /// Whether only one resource has an offer, and that offer completes it.
    bool CouldUpgradeWithVideo(const ResourceList& balances, const ResourceList& required) const;
    /// By buying offers again and again.
    bool CouldUpgradeWithHardCurrency(ResourceList balances, const ResourceList& required, int64_t hardCurrency) const;
    bool CouldUpgradeWithVideoOrHardCurrency() const;
    Orvane::VideoAdAvailabilityStatus GetOfferVideoAdAvailabilityStatus() const {
        return offerVideoAdAvailabilityStatus;
    }

    /// From 0 to 100, with these balances or the current ones. Each required resource counts the same.
    int64_t GetAnalyticsProgress(const std::optional<ResourceList>& balances = {}) const;
    /// Reports where the level stands; call it after crediting resources.
    void AddCurrentLevelEvent() const;

private:
    /// The numbers are stored.
    enum class OrderOverrides { Unset = 0, Default = 1, PirateEraFirst = 2 };

    void ParseRewards();
    void ApplyGameConfiguration();
    bool IsPirateEraFirstConfigured() const;
    void SetOrderOverride(OrderOverrides order);
    void WatchOfferVideo();
    std::vector<ResourceMeterData> GetResourceMeters() const;

    const IContext& context;
    std::vector<TimeMachineLevelReward> rewards;
    std::vector<int> unlockEraOrder;
    OrderOverrides orderOverride = OrderOverrides::Unset;
    bool isSoftLaunch = false;
    /// Whether the backend has had its say.
    bool isGridLoaded = false;
    Orvane::VideoAdAvailabilityStatus offerVideoAdAvailabilityStatus = Orvane::VideoAdAvailabilityStatus::Unavailable;
};

} // namespace Quenlo::Vantrel
