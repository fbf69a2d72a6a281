#pragma once

#include "boot/StartupLoaders.h"
#include "screen_base/StateController.h"

#include <functional>

namespace Quenlo::Orvane {
class IPreferences;
}

namespace Quenlo::Vantrel {

namespace Runner {
class CharacterPoolComponent;
}

class ApplicationEventsHandler;
class AudioListenerOperator;
class CameraOperatorComponent;
class SlicedFilledImage;
class StartupStateConfig;

class StartupStateUiView final : public BaseStateUiView {
    QN_TYPE(StartupStateUiView, BaseStateUiView);

    /// A value outside 0 to 1 is ignored.
    void SetProgress(float progress);

    static void Describe(FieldTable<StartupStateUiView>& table);

private:
    Ref<SlicedFilledImage> loadingBarFill;
};

/// What the main scene hands to start-up.
struct StartupStateArgs {
    Ref<ApplicationEventsHandler> ApplicationEventsDispatcher;
    Ref<Vantrel::CameraOperatorComponent> CameraOperatorComponent;
    Ref<Runner::CharacterPoolComponent> CharacterPoolComponent;
    Ref<Vantrel::AudioListenerOperator> AudioListenerOperator;
    std::shared_ptr<Vantrel::ScreenStatesCatalog> ScreenStatesCatalog;
    std::shared_ptr<AssetLoaderFactory> MainAssetLoader;
};

/// The loading screen. Behind its bar one routine brings the whole game up, in a fixed order, and presents the first
/// real screen. The routine outlives the screen; an error in it is fatal.
class StartupStateController final : public StateController<StartupStateUiView> {
public:
    static constexpr const char* ScreenId = "StartupState";

    explicit StartupStateController(StartupStateArgs args);

    /// For what looks at the game from outside. Empty until the routine has made it.
    static Ref<Context> FindContext();

private:
    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override {}
    void OnSendToBack() override {}
    void OnBackButtonPressed() override {}

    Task<> InitializeAppContext();
    /// Shows it and lets a frame be drawn.
    Task<> SetProgress(float progress);
    /// Creeps from one value to the other until `isDone`.
    Task<> SetProgress(std::function<bool()> isDone, float from, float to);

    void StartServices(std::shared_ptr<Orvane::IPreferences> preferences, const OrvaneCatalog& catalog) const;
    void BuildContext(const Catalogs& catalogs);
    void InstallScreenDelegates() const;
    void InitializeCharacters() const;

    StartupStateArgs args;
    std::shared_ptr<StartupStateConfig> stateConfig;
    ShaderCompiler shaderCompiler;
};

} // namespace Quenlo::Vantrel
