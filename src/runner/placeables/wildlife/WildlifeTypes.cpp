/*
 * Makes the controllers of the three wildlife placeables known to the factory. The registrations
 * run when RegisterWildlifeTypes is called, so that call must precede creating one of them.
 */
#include "runner/placeables/PlaceableControllerFactory.h"
#include "runner/placeables/PlaceableTypes.h"
#include "runner/placeables/wildlife/DinoFoot.h"
#include "runner/placeables/wildlife/FallingEgg.h"
#include "runner/placeables/wildlife/FeralPlant.h"

namespace Quenlo::Vantrel::Runner {

void RegisterWildlifeTypes() {
    PlaceableControllerFactory::Register<DinoFootController>();
    PlaceableControllerFactory::Register<FallingEggController>();
    PlaceableControllerFactory::Register<FeralPlantController>();
}

} // namespace Quenlo::Vantrel::Runner
