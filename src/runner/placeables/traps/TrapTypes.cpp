/*
 * Registers the trap controllers with the factory, and the road hole as a type of its own, in a
 * single call.
 */
#include "runner/placeables/PlaceableControllerFactory.h"
#include "runner/placeables/PlaceableTypes.h"
#include "runner/placeables/traps/GrapeBarrel.h"
#include "runner/placeables/traps/KrakenTentacle.h"
#include "runner/placeables/traps/OscillatingAnchor.h"
#include "runner/placeables/traps/PusherRaccoon.h"
#include "runner/placeables/traps/RacoonThrower.h"
#include "runner/placeables/traps/RoadWithHoles.h"
#include "runner/placeables/traps/SharkFin.h"

namespace Quenlo::Vantrel::Runner {

void RegisterTrapTypes() {
    PlaceableControllerFactory::Register<GrapeBarrelController>();
    PlaceableControllerFactory::Register<KrakenTentacleController>();
    PlaceableControllerFactory::Register<OscillatingAnchorController>();
    PlaceableControllerFactory::Register<PusherRaccoonController>();
    PlaceableControllerFactory::Register<RacoonThrowerController>();
    PlaceableControllerFactory::Register<RoadWithHolesController>();
    PlaceableControllerFactory::Register<SharkFinController>();
    // No controller is registered for the hole: RoadWithHolesController finds it among its block's
    // placeables and reads its collider, so it needs only its type to be known.
    RegisterTypes<PlaceableRoadHole>();
}

} // namespace Quenlo::Vantrel::Runner
