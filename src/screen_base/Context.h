#pragma once

#include "engine/assets/AssetReference.h"
#include "model/config/catalogs/Catalogs.h"
#include "model/logic/IContext.h"
#include "wiring/AnalyticsHelper.h"

#include <functional>
#include <memory>

namespace Quenlo {
class IStateBase;
}

namespace Quenlo::Vantrel {

namespace Runner {
class CharacterFactory;
}

class AudioListenerOperator;
class AutoOpenStatesSolver;
class CameraOperatorComponent;
class NotificationManager;
class TutorialHelperController;
class VtAdManager;

/// What every screen is given: the player model, the catalogs, the configuration and the shared helpers.
/// Start-up makes it once the services are running, and it lasts as long as the process.
class Context final : public IContext, public Trackable {
public:
    Engine::AssetReference DebugMenu;
    std::unique_ptr<Vantrel::TutorialHelperController> TutorialHelperController;
    Ref<Vantrel::CameraOperatorComponent> CameraOperatorComponent;
    Ref<Runner::CharacterFactory> CharacterFactory;
    Ref<Vantrel::AudioListenerOperator> AudioListenerOperator;
    Vantrel::AnalyticsHelper AnalyticsHelper;
    /// Makes the screen that the banner shown offline leads to.
    std::function<std::shared_ptr<IStateBase>(Context&)> MakeOfflineBannerState;

    Context(Catalogs catalogs, ApplicationEventsHandler& eventsDispatcher);
    ~Context() override;

    /// Call once, right after construction.
    void Init();

    const ModelServices& GetServices() const override { return services; }
    const Catalogs& GetCatalogs() const override { return catalogs; }
    ApplicationEventsHandler& GetEventsDispatcher() const override;
    UserContext& GetUserContext() const override;
    ConfigurationProvider& GetConfigurationProvider() const override;
    const TimeMachineConfig& GetTimeMachineConfig() const override;
    const LootBoxesConfig& GetLootBoxesConfig() const override;
    const StickersConfig& GetStickersConfig() const override;
    RewardManager& GetRewardManager() const override;

private:
    struct Model;

    ModelServices services;
    Catalogs catalogs;
    Ref<ApplicationEventsHandler> eventsDispatcher;
    std::unique_ptr<Model> model;

public:
    // Set by the later steps of start-up. They use the model, so they are declared after it and die before it.
    std::unique_ptr<Vantrel::VtAdManager> VtAdManager;
    std::unique_ptr<Vantrel::AutoOpenStatesSolver> AutoOpenStatesSolver;
    std::unique_ptr<Vantrel::NotificationManager> NotificationManager;
};

} // namespace Quenlo::Vantrel
