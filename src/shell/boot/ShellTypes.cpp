#include "shell/boot/ShellTypes.h"

#include "services/wiring/ApplicationEventsHandlerComponent.h"
#include "shell/localization/LocalizationAsset.h"
#include "shell/screen_stack/layers/LayeredComponents.h"
#include "shell/screen_stack/layers/ScreenLayers.h"
#include "shell/timers/HeartbeatSystemComponent.h"

namespace Quenlo::Vantrel {

void RegisterShellTypes() {
    RegisterTypes<ApplicationEventsHandlerComponent, HeartbeatSystemComponent, LocalizationAsset>();
    RegisterTypes<ScreenUiLayer, ScreenUiLayerWithBackground, ScreenWorldLayer>();
    RegisterTypes<LayeredCanvasComponent, LayeredParticleComponent, LayeredRendererComponent>();
}

} // namespace Quenlo::Vantrel
