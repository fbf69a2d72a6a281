/*
 * Registers the pickups' controllers with the placeable factory, along with the base view type
 * that they share.
 */
#include "runner/placeables/PlaceableControllerFactory.h"
#include "runner/placeables/PlaceableTypes.h"
#include "runner/placeables/pickups/Gold.h"
#include "runner/placeables/pickups/PowerUps.h"
#include "runner/placeables/pickups/SpeedPad.h"

namespace Quenlo::Vantrel::Runner {

void RegisterPickupTypes() {
    // The base view has no controller in this list, so its type is registered by itself.
    RegisterTypes<PlaceableCollectible>();
    PlaceableControllerFactory::Register<GoldBarController>();
    PlaceableControllerFactory::Register<GoldPileController>();
    PlaceableControllerFactory::Register<PowerPickUpController>();
    PlaceableControllerFactory::Register<PowerUpGeneratorController>();
    PlaceableControllerFactory::Register<SpeedPadController>();
}

} // namespace Quenlo::Vantrel::Runner
