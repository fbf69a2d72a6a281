/*
 * Hands the screen's component classes to RegisterTypes in three groups: the state views with the
 * music and the portal view, then the portal pieces, then the HUD widgets. A class added to one of
 * these groups is registered by extending its list.
 */
#include "runner/world/RunnerScreenTypes.h"

#include "runner/world/RunnerMusicComponent.h"
#include "runner/world/RunnerPortalView.h"
#include "runner/world/RunnerStateUiView.h"
#include "runner/world/RunnerStateWorldView.h"
#include "runner/world/hud/HudDebugInfo.h"
#include "runner/world/hud/HudWidgets.h"
#include "runner/world/hud/RunnerTutorialUiView.h"
#include "runner/world/portals/PortalViews.h"

namespace Quenlo::Vantrel::Runner {

void RegisterRunnerScreenTypes() {
    RegisterTypes<RunnerStateUiView, RunnerStateWorldView, RunnerMusicComponent, RunnerPortalView>();
    RegisterTypes<PortalTrigger, EraUnlockPortalView, SpecialPathUnlockView>();
    RegisterTypes<HudScore, CollectedCurrencyNotification, NewHighScore, HudDebugInfo, RunnerTutorialUiView>();
}

} // namespace Quenlo::Vantrel::Runner
