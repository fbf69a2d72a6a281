/*
 * Hands the screen's classes to `RegisterTypes` in two groups, the UI view with its carrousel and
 * level buttons, then the world view with its vials, screen and reward config, so one call
 * registers them together.
 */
#include "screens/time_machine/TimeMachineTypes.h"

#include "screens/time_machine/TimeMachineCarrousel.h"
#include "screens/time_machine/TimeMachineLevelButton.h"
#include "screens/time_machine/TimeMachineScreenComponent.h"
#include "screens/time_machine/TimeMachineStateUiView.h"
#include "screens/time_machine/TimeMachineStateWorldView.h"
#include "screens/time_machine/TimeMachineVialComponent.h"

namespace Quenlo::Vantrel {

void RegisterTimeMachineTypes() {
    RegisterTypes<TimeMachineStateUiView, TimeMachineCarrousel, TimeMachineLevelButton>();
    RegisterTypes<TimeMachineStateWorldView, TimeMachineVialComponent, TimeMachineScreenComponent,
                  TimeMachineRewardViewConfig>();
}

} // namespace Quenlo::Vantrel
