#pragma once

#include "engine/scene/SceneObject.h"

namespace Quenlo::Vantrel::Runner::PlaceableUtils {

/// The children that are placeables in their own right, last first. They go back to their pools one by one, so whatever
/// carries them must let go of them when it leaves.
std::vector<Ref<Engine::SceneObject>> FindPassengers(const Engine::SceneObject& carrier);
/// Hands them to the carrier's parent, where they are.
void SetDownPassengers(const Engine::SceneObject& carrier);
/// Hands them to the carrier's parent, hidden and out of the character's way.
void ParkPassengers(const Engine::SceneObject& carrier);

} // namespace Quenlo::Vantrel::Runner::PlaceableUtils
