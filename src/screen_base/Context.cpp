/*
 * Builds and owns the parts of the game's model and hands them out by reference. Construction has
 * two passes: the constructor makes the parts in order of dependence, and `Init` starts some of
 * them once they all exist. `UserContext`, `RewardManager` and `AdjusterManager` receive the
 * context itself and can reach the others through its getters, so both orders matter.
 */
#include "screen_base/Context.h"

#include "model/config/catalogs/CurrencyCatalog.h"
#include "model/config/remote/ConfigAccessors.h"
#include "model/logic/ApplicationEventsHandler.h"
#include "model/logic/UserContext.h"
#include "model/logic/notifications/NotificationManager.h"
#include "model/logic/rewards/AdjusterManager.h"
#include "model/logic/rewards/RewardManager.h"
#include "screen_base/AutoOpenStatesSolver.h"
#include "screen_base/hints/TutorialHelperController.h"
#include "wiring/OrvaneContext.h"
#include "wiring/VtAdManager.h"

namespace Quenlo::Vantrel {

/// The parts ask the context for each other while they are made, so they are filled in one by one.
struct Context::Model {
    // Members are destroyed in reverse order, so the provider, from which the configs are made,
    // outlives them and the managers.
    std::optional<ConfigurationProvider> Provider;
    std::optional<UserContext> User;
    std::optional<TimeMachineConfig> TimeMachine;
    std::optional<LootBoxesConfig> LootBoxes;
    std::optional<StickersConfig> Stickers;
    std::optional<RewardManager> Rewards;
    std::optional<AdjusterManager> Adjuster;
};

// The empty `Model` is allocated before any part, because a part that is given the context may
// call a getter from its own constructor.
Context::Context(Catalogs catalogs, ApplicationEventsHandler& eventsDispatcher)
    : AnalyticsHelper(OrvaneContext::Get().GetModelServices().AppTiming),
      services(OrvaneContext::Get().GetModelServices()), catalogs(std::move(catalogs)),
      eventsDispatcher(eventsDispatcher), model(std::make_unique<Model>()) {
    const OrvaneContext& orvane = OrvaneContext::Get();
    model->Provider.emplace(*orvane.BackendConfigurationManager, *orvane.CdnConfigurationManager,
                            *orvane.PersistenceManager, orvane.CurrencyCatalog);
    // At this point the provider is the one part that can be asked for. A getter for a later part
    // would throw, since its optional is still empty.
    model->User.emplace(*this);
    model->TimeMachine.emplace(*model->Provider);
    model->LootBoxes.emplace(*model->Provider);
    model->Stickers.emplace(*model->Provider);
    model->Rewards.emplace(*this);
    model->Adjuster.emplace(*this);
}

// Defined here, where `Model` is complete, as the `unique_ptr` needs that to delete it.
Context::~Context() = default;

void Context::Init() {
    // The provider is initialized first, before the user and the managers that can read
    // configuration through the context.
    model->Provider->Init(*services.Preferences);
    model->User->Init();
    model->Rewards->Init();
    model->Adjuster->Init();
}

ApplicationEventsHandler& Context::GetEventsDispatcher() const {
    return *eventsDispatcher;
}

UserContext& Context::GetUserContext() const {
    // `value()` throws `std::bad_optional_access` when the part has not been made yet, so a wrong
    // order in the constructor shows up at once.
    return model->User.value();
}

ConfigurationProvider& Context::GetConfigurationProvider() const {
    return model->Provider.value();
}

const TimeMachineConfig& Context::GetTimeMachineConfig() const {
    return model->TimeMachine.value();
}

const LootBoxesConfig& Context::GetLootBoxesConfig() const {
    return model->LootBoxes.value();
}

const StickersConfig& Context::GetStickersConfig() const {
    return model->Stickers.value();
}

RewardManager& Context::GetRewardManager() const {
    return model->Rewards.value();
}

} // namespace Quenlo::Vantrel
