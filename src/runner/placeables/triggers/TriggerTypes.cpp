/*
 * Registers the controllers of the triggers, and of the splash effect, with
 * PlaceableControllerFactory. Just the controller type is passed, since its PlaceableController
 * base already names the view that it drives.
 */
#include "runner/placeables/PlaceableControllerFactory.h"
#include "runner/placeables/PlaceableTypes.h"
#include "runner/placeables/triggers/ActivityChanger.h"
#include "runner/placeables/triggers/SlowMoTrigger.h"
#include "runner/placeables/triggers/Splashes.h"
#include "runner/placeables/triggers/Triggers.h"

namespace Quenlo::Vantrel::Runner {

void RegisterTriggerTypes() {
    PlaceableControllerFactory::Register<CameraTriggerController>();
    PlaceableControllerFactory::Register<TutorialTriggerController>();
    PlaceableControllerFactory::Register<EraSwitchTriggerController>();
    PlaceableControllerFactory::Register<EventTriggerController>();
    PlaceableControllerFactory::Register<MovementTriggerController>();
    PlaceableControllerFactory::Register<SavePointTriggerController>();
    PlaceableControllerFactory::Register<SlowMoTriggerController>();
    PlaceableControllerFactory::Register<SplashTriggerController>();
    // Not a trigger itself: it looks after the effects that SpawnSplash registers while a
    // character steps through the water of a splash trigger.
    PlaceableControllerFactory::Register<WaterSplashController>();
    PlaceableControllerFactory::Register<ActivityChangerController>();
}

} // namespace Quenlo::Vantrel::Runner
