/*
 * Registers the controllers of the movers with the factory, one call for each type.
 * AutomaticMovableGroupController has no include of its own here; its header comes in through
 * those of the doll and the rock, which build on it.
 */
#include "runner/placeables/PlaceableControllerFactory.h"
#include "runner/placeables/PlaceableTypes.h"
#include "runner/placeables/movers/CartDoll.h"
#include "runner/placeables/movers/RollingColumn.h"
#include "runner/placeables/movers/TriggerableMovableGroup.h"
#include "runner/placeables/movers/VolcanoRock.h"

namespace Quenlo::Vantrel::Runner {

void RegisterMoverTypes() {
    PlaceableControllerFactory::Register<AutomaticMovableGroupController>();
    PlaceableControllerFactory::Register<TriggerableMovableGroupController>();
    PlaceableControllerFactory::Register<VolcanoRockController>();
    PlaceableControllerFactory::Register<RollingColumnController>();
    PlaceableControllerFactory::Register<CartDollController>();
}

} // namespace Quenlo::Vantrel::Runner
