#pragma once

#include "model/logic/IContext.h"

#include <memory>

namespace Quenlo::Vantrel {

class AdjusterManager;
class NotificationManager;

/// The player model as start-up leaves it, on the game's own catalogs and the real services, but without screens.
/// Make it in a running engine, once the plugins are connected to a native side.
class HeadlessGame final : public IContext {
public:
    static constexpr const char* StoreName = "game";

    HeadlessGame();
    ~HeadlessGame() override;

    const ModelServices& GetServices() const override;
    UserContext& GetUserContext() const override;
    const Catalogs& GetCatalogs() const override;
    ApplicationEventsHandler& GetEventsDispatcher() const override;
    ConfigurationProvider& GetConfigurationProvider() const override;
    const TimeMachineConfig& GetTimeMachineConfig() const override;
    const LootBoxesConfig& GetLootBoxesConfig() const override;
    const StickersConfig& GetStickersConfig() const override;
    RewardManager& GetRewardManager() const override;
    AdjusterManager& GetAdjusterManager() const;
    NotificationManager& GetNotificationManager() const;

private:
    struct Services;
    struct Model;

    std::unique_ptr<Services> services;
    std::unique_ptr<Model> model;
};

} // namespace Quenlo::Vantrel
