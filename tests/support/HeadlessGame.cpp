/*
 * Builds the player model on real services and cooked catalogs, in two layers: the services first,
 * then the model, which reaches them through this object as its context. Both layers are plain
 * structs whose members are built in the order they are declared, so that order is the start-up
 * order and must follow the dependencies. Once both exist, the constructor initialises
 * configuration, player, rewards, characters and skins in turn. The getters only hand out
 * references into the two layers, which are valid as long as this object lives.
 */
#include "support/HeadlessGame.h"

#include "engine/scene/SceneObject.h"
#include "model/config/catalogs/Catalogs.h"
#include "model/config/catalogs/CurrencyCatalog.h"
#include "model/config/catalogs/StoreCatalogs.h"
#include "model/config/remote/ConfigAccessors.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/UserContext.h"
#include "model/logic/characters/CharacterManager.h"
#include "model/logic/characters/SkinManager.h"
#include "model/logic/notifications/NotificationManager.h"
#include "model/logic/rewards/AdjusterManager.h"
#include "model/logic/rewards/RewardManager.h"
#include "services/orvane/ads/video/VideoAdManager.h"
#include "services/orvane/backend/BackendConfigurationManager.h"
#include "services/orvane/cdn/CdnConfigurationManager.h"
#include "services/orvane/persistence/PersistenceManager.h"
#include "services/orvane/persistence/currency/CurrencyManager.h"
#include "services/orvane/purchases/PurchaseManager.h"
#include "services/orvane/timers/AppSession.h"
#include "services/orvane/timers/AppTiming.h"
#include "services/orvane/wrappers/LocalNotificationManager.h"
#include "services/orvane/wrappers/PushManager.h"
#include "services/pendra/PendraContext.h"
#include "shell/asset_bundles/AssetLoader.h"
#include "shell/localization/L10n.h"
#include "shell/timers/HeartbeatSystemComponent.h"
#include "support/CookedAssets.h"
#include "wiring/ApplicationEventsHandlerComponent.h"

namespace Quenlo::Vantrel {
namespace {

using namespace Orvane;

const VideoAdPlacementPosition<VideoAdPlacementId> VideoPlacements[] = {
    {VideoAdPlacementId::TimeMachineOffer, {2, 0}, "resource-fill"}};

// Loads a set of catalogs in three steps that must keep their order: the batch requests what it
// needs from the index, the loader loads it, and the batch collects the results. Extra arguments
// go to Collect alone, such as the nullptr for the game catalogs.
template <class Batch, class... Extra>
Batch LoadBatch(Extra... extra) {
    const std::shared_ptr<CatalogIndex> index = LoadCooked<CatalogIndex>("catalogs/index");
    const std::shared_ptr<AssetLoader> loader = AssetLoader::Create();
    Batch::Request(*index, *loader);
    loader->Load();
    return Batch::Collect(*index, *loader, extra...);
}

} // namespace

// Each member may use only those above it, and they are destroyed in reverse. Moving one up past
// something it is built from would hand it an object that does not exist yet.
struct HeadlessGame::Services {
    const Pendra::Plugins& Plugins = Pendra::PendraContext::GetPlugins();
    // Comes before the managers because the CDN, currency, purchase and configuration members
    // below read their catalogs from it.
    const OrvaneCatalog ServiceData = LoadBatch<OrvaneCatalog>();
    const Catalogs GameData = LoadBatch<Catalogs>(nullptr);
    const Ref<ApplicationEventsHandlerComponent> Events =
        Engine::SceneObject::Create("Events")->AddComponent<ApplicationEventsHandlerComponent>();

    Preferences Store{StoreName};
    BackendConfigurationManager Backend{*Plugins.GridPlugin};
    AppTiming Timing{Store};
    AppSession Session{Timing, Store};
    CdnConfigurationManager<CdnItems> Cdn{Backend, *ServiceData.CdnConfigurations};
    VideoAdManager<VideoAdPlacementId> Videos{
        {Store, Plugins.VideoAdPlugin, Plugins.DialogsPlugin, Session, Timing, Backend}, VideoPlacements};
    PersistenceManager<VtVantrelUser> Persistence{{Plugins.BigQueryPlugin, Backend, Store, Plugins.ICloudPlugin}};
    CurrencyManager Currencies{Persistence, ServiceData.CurrencyCatalog->GetCurrencies()};
    // Takes the pack group of the first entry for the whole purchase manager, so the catalog must
    // have at least one entry.
    PurchaseManager<VtIapPack> Purchases{Plugins.StorePlugin, Backend,
                                         *ServiceData.IapCatalog->GetAllEntries().front()->PackGroup};
    PushManager Push{Plugins.PushPlugin, *Plugins.LocalNotificationPlugin, Store, Backend};
    LocalNotificationManager Reminders{Plugins.LocalNotificationPlugin};

    // Gathers the services above into the one object that GetServices hands out.
    const ModelServices ForModel{Store, Backend, Timing, Session, Persistence, Currencies, Purchases, Videos};
    ConfigurationProvider Provider{Backend, Cdn, Persistence, ServiceData.CurrencyCatalog};
};

struct HeadlessGame::Model {
    // The two references come first because the members below are built from them.
    const IContext& Context;
    Services& Built;

    UserContext Player{Context};
    TimeMachineConfig MachineConfig{Built.Provider};
    LootBoxesConfig BoxesConfig{Built.Provider};
    StickersConfig AlbumsConfig{Built.Provider};
    RewardManager Rewarder{Context};
    AdjusterManager Adjuster{Context};
    NotificationManager Notifier{Context, Built.Reminders, Built.Push};
};

HeadlessGame::HeadlessGame() {
    // The event builder gets its plugin from static settings, not from a constructor, so this is
    // set before any service is made that might send an event.
    BigQueryEventBuilder::GetSettings().BigQueryPlugin = Pendra::PendraContext::GetPlugins().BigQueryPlugin;
    Engine::SceneObject::Create("Heartbeat")->AddComponent<HeartbeatSystemComponent>();
    services = std::make_unique<Services>();
    // Detached, so the constructor goes on without waiting for the texts.
    L10n::InitAsync(std::make_shared<ResourcesLocalizationLoader>(), "en").Detach();
    // The services must already be set, since the model's members are built from them. The model
    // pointer is still null meanwhile, so a member's constructor may ask the context for services
    // or catalogs, but not for the player, the configs or the reward manager.
    model.reset(new Model{*this, *services});

    // Initialising starts only now that both pointers are set, so from here on the managers can
    // find one another through the context.
    services->Provider.Init(services->Store);
    model->Player.Init();
    model->Rewarder.Init();
    model->Adjuster.Init();
    model->Player.GetCharacterManager().InitializeCharacters();
    model->Player.GetSkinManager().InitializeSkins();
    // Last, so that the player, characters and skins are ready before messages start to flow.
    Pendra::PendraContext::StartSendingMessages();
}

// Defined here, where both structs are complete, as their unique_ptr needs. The model is destroyed
// before the services, because it is declared after them and refers to them.
HeadlessGame::~HeadlessGame() = default;

const ModelServices& HeadlessGame::GetServices() const {
    return services->ForModel;
}

UserContext& HeadlessGame::GetUserContext() const {
    return model->Player;
}

const Catalogs& HeadlessGame::GetCatalogs() const {
    return services->GameData;
}

ApplicationEventsHandler& HeadlessGame::GetEventsDispatcher() const {
    return services->Events->ApplicationEventHandler;
}

ConfigurationProvider& HeadlessGame::GetConfigurationProvider() const {
    return services->Provider;
}

const TimeMachineConfig& HeadlessGame::GetTimeMachineConfig() const {
    return model->MachineConfig;
}

const LootBoxesConfig& HeadlessGame::GetLootBoxesConfig() const {
    return model->BoxesConfig;
}

const StickersConfig& HeadlessGame::GetStickersConfig() const {
    return model->AlbumsConfig;
}

RewardManager& HeadlessGame::GetRewardManager() const {
    return model->Rewarder;
}

AdjusterManager& HeadlessGame::GetAdjusterManager() const {
    return model->Adjuster;
}

NotificationManager& HeadlessGame::GetNotificationManager() const {
    return model->Notifier;
}

} // namespace Quenlo::Vantrel
