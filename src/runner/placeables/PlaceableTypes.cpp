/*
 * Fills the controller factory's table: the group kind here, the others through one function for
 * each folder. A view type that none of them registers gets a plain runner object.
 */
#include "runner/placeables/PlaceableTypes.h"

#include "runner/placeables/PlaceableControllerFactory.h"
#include "runner/placeables/PlaceableGroupBehaviourController.h"

namespace Quenlo::Vantrel::Runner {

void RegisterPlaceableTypes() {
    PlaceableControllerFactory::Register<PlaceableGroupBehaviourController>();
    RegisterMoverTypes();
    RegisterPropTypes();
    RegisterWildlifeTypes();
    RegisterTrapTypes();
    RegisterLauncherTypes();
    RegisterPickupTypes();
    RegisterSpecialPathTypes();
    RegisterTriggerTypes();
    RegisterEmitterTypes();
}

} // namespace Quenlo::Vantrel::Runner
