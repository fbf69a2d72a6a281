/*
 * Hands the component, layer, view and asset types of the shell and the boot code to
 * RegisterTypes, grouped by purpose over several calls.
 */
#include "boot/ShellTypes.h"

#include "boot/BootComponents.h"
#include "boot/MainComponent.h"
#include "boot/StartupState.h"
#include "screen_base/CameraOperatorComponent.h"
#include "screen_base/StateTransitionComponent.h"
#include "screen_base/hints/TutorialViews.h"
#include "shell/localization/LocalizationAsset.h"
#include "shell/screen_stack/layers/LayeredComponents.h"
#include "shell/screen_stack/layers/ScreenCurtain.h"
#include "shell/screen_stack/layers/ScreenLayers.h"
#include "shell/timers/HeartbeatSystemComponent.h"
#include "wiring/ApplicationEventsHandlerComponent.h"

namespace Quenlo::Vantrel {

// The lists are kept by hand, and a new type has to be added to one of them as well as have its
// header included above. BaseStateUiView goes in before StartupStateUiView, which derives from it.
void RegisterShellTypes() {
    RegisterTypes<ApplicationEventsHandlerComponent, HeartbeatSystemComponent, LocalizationAsset>();
    RegisterTypes<ScreenUiLayer, ScreenUiLayerWithBackground, ScreenWorldLayer, ScreenCurtain>();
    RegisterTypes<LayeredCanvasComponent, LayeredParticleComponent, LayeredRendererComponent>();
    RegisterTypes<BaseStateUiView, BaseStateWorldView, PopupStateUiView, NativeStateUiView, StateTransitionComponent>();
    RegisterTypes<CameraOperatorComponent, TutorialHandUiView, TutorialBackgroundOverlayUiView>();
    RegisterTypes<BootstrapComponent, MainComponent, SleepTimeComponent, FpsCounter>();
    RegisterTypes<SplashImageComponent, StartupStateUiView>();
}

} // namespace Quenlo::Vantrel
