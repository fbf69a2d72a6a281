/*
 * Keeps the player's level and the rewards planned for it in step with the saved player, the
 * remote level list and the choice of which era comes first. Init reads the stored choice, fits
 * the player and subscribes to changes; each later change that matters leads back to ParseRewards,
 * which replans everything. The era choice starts open, is settled once and is then kept in the
 * preferences. Upgrades pay the price, raise the level and note unlocks for later planning.
 */
#include "model/logic/time_machine/TimeMachine.h"

#include "analytics/GcEvents.h"
#include "analytics/TimeMachineEvents.h"
#include "analytics/UserInfoEvents.h"
#include "core/containers/IsListed.h"
#include "core/text/Version.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/remote/ConfigAccessors.h"
#include "model/config/remote/GameBackendConfiguration.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/IContext.h"
#include "model/logic/UserContext.h"
#include "model/logic/time_machine/LevelRewardPlanner.h"
#include "services/orvane/analytics/IGcTemplate.h"
#include "services/orvane/backend/BackendConfigurationManager.h"
#include "services/orvane/preferences/IPreferences.h"
#include "services/pendra/AppPlugin.h"
#include "shell/screen_stack/IStateBase.h"

namespace Quenlo::Vantrel {
namespace {

using RewardType = TimeMachineLevelReward::RewardType;

constexpr std::string_view OrderOverrideKey = "OrderOverride";
constexpr std::string_view LastUnlockLevelKey = "LastUnlockLevel";
constexpr std::string_view HubId = "MainState";
constexpr Version FirstFullRelease{1, 0, 50, 0};

bool IsSoftLaunchBuild() {
    const std::optional<Version> version = Version::TryParse(Pendra::AppPlugin::GetAppVersion());
    // Missing parts are filled with zeros before comparing, so 1.0.49 counts as soft launch and
    // 1.0.50 does not. A version that cannot be read counts as a full release.
    return version && version->WithMissingAsZero() < FirstFullRelease;
}

void AddOnce(std::vector<int>& eraLevels, int eraLevel) {
    if (!IsListed(eraLevels, eraLevel))
        eraLevels.push_back(eraLevel);
}

} // namespace

void TimeMachine::Init() {
    const ModelServices& services = context.GetServices();
    // This flag and the stored order must be set before FitToPlayer, because the planning in it
    // reads both.
    isSoftLaunch = IsSoftLaunchBuild();
    orderOverride = static_cast<OrderOverrides>(services.Preferences->GetInt(OrderOverrideKey));
    FitToPlayer();

    context.GetConfigurationProvider().OnConfigurationChanged.Add(this, [this](const CdnItemList& list) {
        // Changes to other configuration items leave the rewards as they are.
        if (std::holds_alternative<std::shared_ptr<TimeMachineLevelList>>(list))
            ParseRewards();
    });
    services.BackendConfigurationManager->RegisterAndTriggerConfigurationChanged<GameBackendConfiguration>(
        {this, [this](const std::shared_ptr<GameBackendConfiguration>&) { ApplyGameConfiguration(); }});
    WatchOfferVideo();
}

void TimeMachine::FitToPlayer() {
    VtVantrelUser& user = context.GetUserContext().GetUser();
    // The old list is taken out and refilled, which drops unknown levels and repeats but keeps the
    // order: 3, 1, 3 becomes 3, 1.
    for (const int eraLevel : std::exchange(user.UnlockedEraLevels, {}))
        if (EraCatalog::IsEraLevel(eraLevel))
            AddOnce(user.UnlockedEraLevels, eraLevel);
    if (user.UnlockedEraLevels.empty()) {
        user.CurrentEraIndex = 0;
        user.UnlockedEraLevels = {IsPirateEraFirst() ? LevelRewardPlanner::PirateEra : LevelRewardPlanner::FirstEra};
    }
    // Comes last, since planning compares the rewards with the list just repaired.
    ParseRewards();
}

int TimeMachine::GetCurrentLevelIndex() const {
    return context.GetUserContext().GetUser().TimeMachineLevel;
}

int TimeMachine::GetLevelsDefinedCount() const {
    // Counts the configured list. The planned rewards can differ in number, as deferred unlocks
    // and a closing box may be added.
    return static_cast<int>(context.GetTimeMachineConfig().GetLevels()->size());
}

TimeMachineLevelReward TimeMachine::GetLevelReward(int levelIndex) const {
    // Needs a plan, so Init must have run. With 40 rewards, index 500 gives the one at index 39,
    // which the planner has made sure is a box.
    return rewards[std::clamp(levelIndex, 0, static_cast<int>(rewards.size()) - 1)];
}

bool TimeMachine::IsPirateEraFirst() const {
    // A stored choice wins; the remote flag counts only while nothing is stored.
    return orderOverride == OrderOverrides::PirateEraFirst ||
           (orderOverride == OrderOverrides::Unset && IsPirateEraFirstConfigured());
}

std::vector<int> TimeMachine::GetEraLevelsOrder() const {
    std::vector<int> order = context.GetUserContext().GetUser().UnlockedEraLevels;
    for (const int eraLevel : unlockEraOrder)
        AddOnce(order, eraLevel);
    // The hub's wheel has a gem for every era, even for one that no level unlocks.
    for (int eraLevel = LevelRewardPlanner::FirstEra; EraCatalog::IsEraLevel(eraLevel); ++eraLevel)
        AddOnce(order, eraLevel);
    return order;
}

std::vector<int> TimeMachine::GetEraRewardsOrder() const {
    std::vector<int> order{LevelRewardPlanner::FirstEra};
    for (const TimeMachineLevelReward& reward : rewards)
        if (reward.Type == RewardType::Era)
            order.push_back(reward.GetEraLevel());
    return order;
}

int TimeMachine::GetSpecialPathUnlockLevelForEra(int eraLevel) const {
    const auto found = std::ranges::find_if(rewards, [&](const TimeMachineLevelReward& reward) {
        return reward.Type == RewardType::SpecialPath && reward.GetEraLevel() == eraLevel;
    });
    // Turns a position into a level number: the reward at index 7 belongs to level 8.
    return found != rewards.end() ? static_cast<int>(found - rewards.begin()) + 1 : 1;
}

LevelUpgrade TimeMachine::GetUpgrade() const {
    return {GetCurrentLevelRequiredResources(), GetLevelReward(GetCurrentLevelIndex())};
}

void TimeMachine::IncreaseLevel(const LevelUpgrade& upgrade) {
    // At the last level nothing is taken and nothing is saved.
    if (GetCurrentLevelIndex() >= LastLevelIndex)
        return;

    UserContext& player = context.GetUserContext();
    // Built before the currencies are taken, so that the progress it reports is the one the player
    // paid with.
    const GcUpgradeSpendResources cause{ResourceFillData{GetCurrentLevelNumber(), GetAnalyticsProgress()}};
    for (const CurrencyType resource : ResourcesCurrencyTypes)
        player.TakeCurrency(resource, upgrade.Price[resource], cause);

    ++player.GetUser().TimeMachineLevel;
    // Runs after the level is raised: an unlock bought at index 4 stores 5, the index it took the
    // player to, which is where the planner starts counting costs. Boxes leave the stored value
    // alone.
    if (upgrade.Reward.Type != RewardType::TimeMachineLootBox)
        context.GetServices().Preferences->Set(LastUnlockLevelKey, GetCurrentLevelIndex());
    player.SaveUser();

    // Both events follow the raise, so they carry the new level's number, and the progress is
    // measured against the new price.
    PostEvent(TimeMachineUpgrade{GetCurrentLevelNumber()});
    PostEvent(TimeMachineResourcesNewLevel{GetCurrentLevelNumber(), GetAnalyticsProgress(),
                                           TimeMachineResourcesNewLevelData{GetResourceMeters()}});
}

void TimeMachine::OnCurrentStateWillChange(const StateStack&, IStateBase& newState) {
    // Only the first arrival at the hub with the choice still open gets past here.
    if (orderOverride != OrderOverrides::Unset || newState.Id != HubId)
        return;
    SetOrderOverride(OrderOverrides::Default);
    // Reported only once the backend's configuration has come. A failure means that it asks for
    // pirates first although the order has just been fixed otherwise.
    if (isGridLoaded)
        PostEvent(UserInfoConfigCheck{IsPirateEraFirstConfigured() ? VerifiedParametersEnum::Fail
                                                                   : VerifiedParametersEnum::Successful});
}

void TimeMachine::ParseRewards() {
    const UserContext& player = context.GetUserContext();
    VtVantrelUser& user = player.GetUser();
    // The starting era is replaced in place, so the player keeps the same number of eras.
    if (IsPirateEraFirst() && !user.UnlockedEraLevels.empty())
        user.UnlockedEraLevels.front() = LevelRewardPlanner::PirateEra;
    // The first time the remote flag is seen it is stored, so that switching it off later cannot
    // turn the order back.
    if (IsPirateEraFirst() && orderOverride == OrderOverrides::Unset) {
        SetOrderOverride(OrderOverrides::PirateEraFirst);
        PostEvent(UserInfoConfigCheck{VerifiedParametersEnum::Successful});
    }

    // The planner holds the list by reference; this pointer keeps it alive until the plan is made.
    const std::shared_ptr<TimeMachineLevelList> levels = context.GetTimeMachineConfig().GetLevels();
    const LevelRewardPlanner::Options options{.IsPirateEraFirst = IsPirateEraFirst(),
                                              .GrantsMissedUnlocks = isSoftLaunch,
                                              .LastUnlockLevel = context.GetServices().Preferences->GetInt(
                                                  LastUnlockLevelKey, LevelRewardPlanner::NoUnlockYet)};
    // In a soft launch build this also adds missed unlocks to the player, and nothing here saves
    // them.
    LevelRewardPlanner::Plan plan = LevelRewardPlanner(*levels, user, options).MakePlan(player.GetCurrencyCatalog());
    rewards = std::move(plan.Rewards);
    unlockEraOrder = std::move(plan.UnlockEraOrder);
}

void TimeMachine::ApplyGameConfiguration() {
    // Without pirates first the plan would come out the same. The answer cannot fall back from yes
    // to no, because ParseRewards has stored the yes.
    if (IsPirateEraFirst())
        ParseRewards();
    isGridLoaded = true;
}

bool TimeMachine::IsPirateEraFirstConfigured() const {
    return context.GetConfigurationProvider().GameExtConfiguration.TimeMachineLevelsOverrideConfig->IsPirateWorldFirst;
}

// Memory and preferences change together, so the choice outlasts a restart.
void TimeMachine::SetOrderOverride(OrderOverrides order) {
    orderOverride = order;
    context.GetServices().Preferences->Set(OrderOverrideKey, static_cast<int>(order));
}

} // namespace Quenlo::Vantrel
