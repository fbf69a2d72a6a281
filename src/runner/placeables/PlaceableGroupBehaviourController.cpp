#include "runner/placeables/PlaceableGroupBehaviourController.h"

#include "runner/placeables/PlaceableUtils.h"

namespace Quenlo::Vantrel::Runner {
namespace {

/// Out of the character's way.
constexpr float ParkingHeight = 10;

} // namespace

void PlaceableGroupBehaviourController::OnExit() {
    if (!view)
        return;
    for (const Ref<Engine::SceneObject>& member : PlaceableUtils::FindPassengers(GetViewObject())) {
        member->SetPosition(member->GetPosition() + Axis::Up * ParkingHeight);
        member->SetActive(false);
        member->SetParent(GetViewObject().GetParent());
    }
}

} // namespace Quenlo::Vantrel::Runner
