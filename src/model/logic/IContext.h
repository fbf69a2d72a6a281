#pragma once

#include "core/object/Ref.h"
#include "model/config/VideoAdPlacementId.h"

namespace Quenlo::Orvane {
class AppSession;
class AppTiming;
class BackendConfigurationManager;
class CurrencyManager;
class IPreferences;
class PersistenceManagerBase;
template <class T>
class PurchaseManager;
template <class T>
class VideoAdManager;
} // namespace Quenlo::Orvane

namespace Quenlo::Vantrel {

class ApplicationEventsHandler;
class ConfigurationProvider;
class LootBoxesConfig;
class RewardManager;
class StickersConfig;
class TimeMachineConfig;
class UserContext;
class VtIapPack;
struct Catalogs;

/// All that the player model uses of the services library. It knows no other way there, so it runs without screens.
struct ModelServices {
    /// The game's own store.
    Ref<Orvane::IPreferences> Preferences;
    Ref<Orvane::BackendConfigurationManager> BackendConfigurationManager;
    Ref<Orvane::AppTiming> AppTiming;
    Ref<Orvane::AppSession> AppSession;
    /// Keeps a `VtVantrelUser`.
    Ref<Orvane::PersistenceManagerBase> PersistenceManager;
    Ref<Orvane::CurrencyManager> CurrencyManager;
    Ref<Orvane::PurchaseManager<VtIapPack>> PurchaseManager;
    Ref<Orvane::VideoAdManager<VideoAdPlacementId>> VideoAdManager;
};

/// How the game's logic sees the shared context, which outlives everything that is given it.
///
/// Make the parts in this order: services and catalogs, `ConfigurationProvider`, `UserContext`, the three
/// configurations, `RewardManager`, `AdjusterManager`. Then initialize the provider and the user context, in that
/// order, and last the reward manager and the adjuster manager: the rewards that wait for those two need the rest.
class IContext {
public:
    virtual ~IContext() = default;

    virtual const ModelServices& GetServices() const = 0;
    virtual UserContext& GetUserContext() const = 0;
    virtual const Catalogs& GetCatalogs() const = 0;
    virtual ApplicationEventsHandler& GetEventsDispatcher() const = 0;
    virtual ConfigurationProvider& GetConfigurationProvider() const = 0;
    virtual const TimeMachineConfig& GetTimeMachineConfig() const = 0;
    virtual const LootBoxesConfig& GetLootBoxesConfig() const = 0;
    virtual const StickersConfig& GetStickersConfig() const = 0;
    virtual RewardManager& GetRewardManager() const = 0;
};

} // namespace Quenlo::Vantrel
