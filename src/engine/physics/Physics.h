#pragma once

#include "engine/physics/BoxCollider.h"
#include "engine/scene/Layers.h"

namespace Quenlo::Engine {

struct RayHit {
    Ref<BoxCollider> Collider;
    Vector3 Point;
    /// Outward, of length 1.
    Vector3 Normal;
    float Distance = 0;
};

enum class Triggers { Ignore, Hit };

namespace Physics {

/// A longer move in one frame, of a collider relative to a trigger, is a teleport even if nobody says so.
inline constexpr float LongestSweep = 10;

/// The nearest active collider along a ray, as everything stands at this moment. The direction may have any length,
/// but zero misses. A box that contains the origin is not hit.
std::optional<RayHit> Raycast(const Ray& ray, float maxDistance, LayerMask layers = AllLayers,
                              Triggers triggers = Triggers::Ignore);

/// What has come over a point by its own move in the frame before: a collider that was beside the point, and now holds
/// it or lies beyond. Rays miss such a one, as it is never in front of them.
std::optional<RayHit> FindArrival(const Vector3& point, LayerMask layers = AllLayers);

/// Sets the layers whose triggers notice a collider on `layer`. To begin with nothing notices anything.
void SetFiredLayers(int layer, LayerMask triggerLayers);

/// The object and those below it jump to wherever they are at the next trigger step, touching nothing on the way.
void NoteTeleport(const SceneObject& object);

/// Everything is being moved by that much, which counts as no move of anything.
void MoveWithWorld(const Vector3& offset);

} // namespace Physics
} // namespace Quenlo::Engine
