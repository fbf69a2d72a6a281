#include "runner/placeables/PlaceableUtils.h"

#include "model/config/levels/Placeable.h"

#include <ranges>

namespace Quenlo::Vantrel::Runner::PlaceableUtils {

std::vector<Ref<Engine::SceneObject>> FindPassengers(const Engine::SceneObject& carrier) {
    std::vector<Ref<Engine::SceneObject>> passengers;
    for (const auto& child : carrier.GetChildren() | std::views::reverse)
        if (child->GetComponent<Placeable>())
            passengers.emplace_back(child.get());
    return passengers;
}

} // namespace Quenlo::Vantrel::Runner::PlaceableUtils
