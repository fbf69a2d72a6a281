/*
 * Builds the screen machine and presents the first state on it. On start the component creates the
 * machine from the objects that content gave it, makes it findable process-wide, and then hands
 * the startup state what it works with. The machine has to be built first, because presenting a
 * state goes through it. Input is switched by a small adapter that the machine receives among its
 * settings.
 */
#include "boot/MainComponent.h"

#include "boot/StartupState.h"
#include "core/object/ProcessWide.h"
#include "engine/application/Application.h"
#include "engine/ui/input/InputModule.h"
#include "model/config/catalogs/ScreenStatesCatalog.h"
#include "runner/characters/views/parts/CharacterPoolComponent.h"
#include "screen_base/CameraOperatorComponent.h"
#include "screen_base/ScreenMachineTransitionHandler.h"
#include "shell/screen_stack/ScreenMachine.h"
#include "shell/screen_stack/ScreenStackLogger.h"
#include "shell/screen_stack/layers/ScreenLayers.h"
#include "toolkit/effects/AudioComponents.h"
#include "wiring/ApplicationEventsHandlerComponent.h"

namespace Quenlo::Vantrel {

using namespace Engine;

namespace {

/// Without a blocker it does nothing at all.
class InputSystemToggle final : public IInputSystemToggle {
public:
    InputSystemToggle(Ref<InputModule> inputModule, Ref<SceneObject> invisibleRaycastBlocker)
        : inputModule(std::move(inputModule)), invisibleRaycastBlocker(std::move(invisibleRaycastBlocker)) {}

    void EnableInput() override { SetEnabled(true); }
    void DisableInput() override { SetEnabled(false); }

private:
    // The blocker and the input module go opposite ways: `false` makes the blocker active and
    // deactivates the module, and `true` undoes both.
    void SetEnabled(bool enabled) {
        if (!invisibleRaycastBlocker)
            return;
        ScreenStackLogger::Log("SetEnabled: {0}", enabled);
        invisibleRaycastBlocker->SetActive(!enabled);
        if (enabled)
            inputModule->Activate();
        else
            inputModule->Deactivate();
    }

    Ref<InputModule> inputModule;
    Ref<SceneObject> invisibleRaycastBlocker;
};

} // namespace

void MainComponent::Describe(FieldTable<MainComponent>& table) {
    table.Field("audioListenerOperator", &MainComponent::audioListenerOperator).Required();
    table.Field("cameraOperatorComponent", &MainComponent::cameraOperatorComponent).Required();
    table.Field("characterPoolComponent", &MainComponent::characterPoolComponent).Required();
    // The one field here that is not required. An empty list gives a machine without delegates.
    table.Field("screenMachineDelegates", &MainComponent::screenMachineDelegates);
    table.Field("inputModule", &MainComponent::inputModule).Required();
    table.Field("invisibleRaycastBlocker", &MainComponent::invisibleRaycastBlocker).Required();
    table.Field("screenStatesCatalog", &MainComponent::screenStatesCatalog).Required();
    table.Field("applicationEventsHandler", &MainComponent::applicationEventsHandler).Required();
}

// Defaulted here, where ScreenMachine is a complete type, as a unique_ptr needs in order to delete
// what it owns.
MainComponent::MainComponent() = default;
MainComponent::~MainComponent() = default;

// The Ref is empty until BuildScreenMachine has run, so callers have to test it, as the host
// callbacks in Game do.
Ref<ScreenMachine> MainComponent::FindScreenMachine() {
    return ProcessWide<Ref<ScreenMachine>>();
}

void MainComponent::WhenStarted() {
    // Raised first, ahead of any loading that the startup state sets off.
    Application::GetSettings().LoadingPriority = ThreadPriority::High;
    BuildScreenMachine();
    PresentStartup();
}

// This is the loader that PresentStartup also hands to the startup state, so its disposal concerns
// that state too.
void MainComponent::WhenDestroyed() {
    mainAssetLoader->Dispose();
}

void MainComponent::BuildScreenMachine() {
    screenMachine = std::make_unique<ScreenMachine>(
        ScreenMachineSettings{.InputSystem = std::make_shared<InputSystemToggle>(inputModule, invisibleRaycastBlocker),
                              .TransitionHandler = std::make_shared<ScreenMachineTransitionHandler>(),
                              .Delegates = {screenMachineDelegates.begin(), screenMachineDelegates.end()}});
    // Only a Ref is stored, while screenMachine keeps the ownership. From here on
    // FindScreenMachine returns this machine.
    ProcessWide<Ref<ScreenMachine>>() = *screenMachine;
}

// The state gets its collaborators through the arguments, so each of the required fields that it
// uses must be set by content before this runs.
void MainComponent::PresentStartup() {
    screenMachine->PresentState(std::make_shared<StartupStateController>(
        StartupStateArgs{.ApplicationEventsDispatcher = applicationEventsHandler->ApplicationEventHandler,
                         .CameraOperatorComponent = cameraOperatorComponent,
                         .CharacterPoolComponent = characterPoolComponent,
                         .AudioListenerOperator = audioListenerOperator,
                         .ScreenStatesCatalog = screenStatesCatalog,
                         .MainAssetLoader = mainAssetLoader}));
}

} // namespace Quenlo::Vantrel
