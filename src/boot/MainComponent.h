#pragma once

#include "engine/scene/Component.h"
#include "shell/asset_bundles/AssetLoader.h"

#include <memory>
#include <vector>

namespace Quenlo {
class ScreenLayer;
class ScreenMachine;
} // namespace Quenlo

namespace Quenlo::Engine {
class InputModule;
}

namespace Quenlo::Vantrel {

namespace Runner {
class CharacterPoolComponent;
}

class ApplicationEventsHandlerComponent;
class AudioListenerOperator;
class CameraOperatorComponent;
class ScreenStatesCatalog;

/// The heart of the main scene: it builds the process's one screen machine and presents the start-up screen.
class MainComponent final : public Engine::Component {
    QN_TYPE(MainComponent, Component);

    MainComponent();
    ~MainComponent() override;

    /// For what looks at the game from outside. Empty until the main scene has started.
    static Ref<ScreenMachine> FindScreenMachine();

    static void Describe(FieldTable<MainComponent>& table);

private:
    void WhenStarted() override;
    void WhenDestroyed() override;

    void BuildScreenMachine();
    void PresentStartup();

    Ref<AudioListenerOperator> audioListenerOperator;
    Ref<CameraOperatorComponent> cameraOperatorComponent;
    Ref<Runner::CharacterPoolComponent> characterPoolComponent;
    std::vector<Ref<ScreenLayer>> screenMachineDelegates;
    Ref<Engine::InputModule> inputModule;
    /// Swallows every touch while it is active.
    Ref<Engine::SceneObject> invisibleRaycastBlocker;
    std::shared_ptr<ScreenStatesCatalog> screenStatesCatalog;
    Ref<ApplicationEventsHandlerComponent> applicationEventsHandler;

    std::unique_ptr<ScreenMachine> screenMachine;
    /// What is loaded through it stays for as long as the main scene does.
    std::shared_ptr<AssetLoaderFactory> mainAssetLoader = std::make_shared<AssetLoaderFactory>();
};

} // namespace Quenlo::Vantrel
