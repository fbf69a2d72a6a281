/*
 * Frees placeables from a carrier that is leaving, either where they stand or lifted and hidden.
 * Both ways collect the passengers first, because reparenting changes the very list of children
 * they are found in.
 */
#include "runner/placeables/PlaceableUtils.h"

#include "model/config/levels/Placeable.h"

#include <ranges>

namespace Quenlo::Vantrel::Runner::PlaceableUtils {

std::vector<Ref<Engine::SceneObject>> FindPassengers(const Engine::SceneObject& carrier) {
    std::vector<Ref<Engine::SceneObject>> passengers;
    // Only direct children are looked at; a placeable deeper down stays with its own parent.
    for (const auto& child : carrier.GetChildren() | std::views::reverse)
        if (child->GetComponent<Placeable>())
            passengers.emplace_back(child.get());
    return passengers;
}

void SetDownPassengers(const Engine::SceneObject& carrier) {
    for (const Ref<Engine::SceneObject>& passenger : FindPassengers(carrier))
        passenger->SetParent(carrier.GetParent(), Engine::Keep::WorldPose);
}

void ParkPassengers(const Engine::SceneObject& carrier) {
    constexpr float ParkingHeight = 10;
    for (const Ref<Engine::SceneObject>& passenger : FindPassengers(carrier)) {
        // A passenger at height 2 is lifted to 12 before it is hidden.
        passenger->SetPosition(passenger->GetPosition() + Axis::Up * ParkingHeight);
        passenger->SetActive(false);
        passenger->SetParent(carrier.GetParent());
    }
}

} // namespace Quenlo::Vantrel::Runner::PlaceableUtils
