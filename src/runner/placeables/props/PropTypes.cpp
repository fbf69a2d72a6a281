/*
 * Registers the props at one entry point: the destroyable goes in as a bare type, since it has no
 * controller, and the breakable and the reversible go in through theirs.
 */
#include "runner/placeables/PlaceableControllerFactory.h"
#include "runner/placeables/PlaceableTypes.h"
#include "runner/placeables/props/Breakable.h"
#include "runner/placeables/props/Destroyable.h"
#include "runner/placeables/props/Reversible.h"

namespace Quenlo::Vantrel::Runner {

void RegisterPropTypes() {
    RegisterTypes<PlaceableDestroyable>();
    PlaceableControllerFactory::Register<BreakableController>();
    PlaceableControllerFactory::Register<ReversibleController>();
}

} // namespace Quenlo::Vantrel::Runner
