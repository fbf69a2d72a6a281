/*
 * Registers the controllers of the ramp, both push-ups, the slide-under and the swing rope with
 * the controller factory, so a new launcher in this folder needs a line of its own in this
 * function.
 */
#include "runner/placeables/PlaceableControllerFactory.h"
#include "runner/placeables/PlaceableTypes.h"
#include "runner/placeables/launchers/BigRamp.h"
#include "runner/placeables/launchers/PushUp.h"
#include "runner/placeables/launchers/SlideUnder.h"
#include "runner/placeables/launchers/SwingRope.h"

namespace Quenlo::Vantrel::Runner {

void RegisterLauncherTypes() {
    PlaceableControllerFactory::Register<BigRampController>();
    PlaceableControllerFactory::Register<PushUpController>();
    PlaceableControllerFactory::Register<PushUpWithDistanceController>();
    PlaceableControllerFactory::Register<SlideUnderController>();
    PlaceableControllerFactory::Register<SwingRopeController>();
}

} // namespace Quenlo::Vantrel::Runner
