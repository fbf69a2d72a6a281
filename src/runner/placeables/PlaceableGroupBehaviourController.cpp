/*
 * Parks a leaving group's members through `PlaceableUtils`, unless the view has already been
 * destroyed.
 */
#include "runner/placeables/PlaceableGroupBehaviourController.h"

#include "runner/placeables/PlaceableUtils.h"

namespace Quenlo::Vantrel::Runner {

void PlaceableGroupBehaviourController::OnExit() {
    if (view)
        PlaceableUtils::ParkPassengers(GetViewObject());
}

} // namespace Quenlo::Vantrel::Runner
