/*
 * Registers the shell's components, views and localization table type, grouped roughly by area. It
 * runs as the middle step of `RegisterGameTypes`, after the engine's own types. `BaseLocalizer` is
 * not in the lists: it is abstract, so no object can be of exactly that type.
 */
#include "shell/boot/ShellTypes.h"

#include "services/wiring/ApplicationEventsHandlerComponent.h"
#include "shell/boot/BootComponents.h"
#include "shell/boot/MainComponent.h"
#include "shell/boot/StartupState.h"
#include "shell/localization/LocalizationAsset.h"
#include "shell/screen_stack/layers/LayeredComponents.h"
#include "shell/screen_stack/layers/ScreenCurtain.h"
#include "shell/screen_stack/layers/ScreenLayers.h"
#include "shell/screens/CameraOperatorComponent.h"
#include "shell/screens/StateTransitionComponent.h"
#include "shell/screens/hints/TutorialViews.h"
#include "shell/timers/HeartbeatSystemComponent.h"

namespace Quenlo::Vantrel {

void RegisterShellTypes() {
    // `LocalizationAsset` is the type that the resource loader casts key and translation tables
    // to.
    RegisterTypes<ApplicationEventsHandlerComponent, HeartbeatSystemComponent, LocalizationAsset>();
    RegisterTypes<ScreenUiLayer, ScreenUiLayerWithBackground, ScreenWorldLayer, ScreenCurtain>();
    RegisterTypes<LayeredCanvasComponent, LayeredParticleComponent, LayeredRendererComponent>();
    RegisterTypes<BaseStateUiView, BaseStateWorldView, PopupStateUiView, NativeStateUiView, StateTransitionComponent>();
    RegisterTypes<CameraOperatorComponent, TutorialHandUiView, TutorialBackgroundOverlayUiView>();
    RegisterTypes<BootstrapComponent, MainComponent, SleepTimeComponent, FpsCounter>();
    RegisterTypes<SplashImageComponent, StartupStateUiView>();
}

} // namespace Quenlo::Vantrel
