/*
 * Answers ray queries by scanning the active colliders, and passes the rest on to PhysicsWorld.
 * Both queries filter by layer and trigger before the costlier OrientedBox::FindEntry, and GetBox
 * brings a moved collider's box up to date first.
 */
#include "engine/physics/Physics.h"

#include "engine/physics/PhysicsWorld.h"

namespace Quenlo::Engine::Physics {

std::optional<RayHit> Raycast(const Ray& ray, float maxDistance, LayerMask layers, Triggers triggers) {
    // With length 1, distances along the ray are world distances and can be compared with
    // `maxDistance`.
    const Ray unit{ray.Origin, Normalized(ray.Direction)};
    if (unit.Direction == Vector3())
        return std::nullopt;
    Bounds reach{unit.Origin, unit.Origin};
    // An infinite distance is capped, since infinity times a direction component of 0 would be NaN
    // and spoil the bounds.
    reach.Encapsulate(unit.GetPoint(std::min(maxDistance, std::numeric_limits<float>::max())));

    std::optional<RayHit> nearest;
    const ActiveList<BoxCollider>& colliders = PhysicsWorld::Get().GetColliders();
    for (size_t index = 0; index < colliders.GetCount(); ++index) {
        BoxCollider& collider = colliders[index];
        if ((collider.IsTrigger && triggers == Triggers::Ignore) || !(MaskOf(collider.GetOwner().Layer) & layers))
            continue;
        const OrientedBox& box = collider.GetBox();
        if (!box.GetBounds().Intersects(reach))
            continue;
        // The nearest distance so far becomes the limit, so farther boxes drop out; at equal
        // distance the later collider wins.
        if (const auto entry = box.FindEntry(unit, nearest ? nearest->Distance : maxDistance))
            nearest = RayHit{collider, unit.GetPoint(entry->Distance), entry->Normal, entry->Distance};
    }
    return nearest;
}

// A box of half size 1 that moved 3 along x and is now centred on the point is tested from x = 3
// backwards, and entered after 2. The first match in list order is returned, which need not be the
// nearest.
std::optional<RayHit> FindArrival(const Vector3& point, LayerMask layers) {
    const ActiveList<BoxCollider>& colliders = PhysicsWorld::Get().GetColliders();
    for (size_t index = 0; index < colliders.GetCount(); ++index) {
        BoxCollider& collider = colliders[index];
        const Vector3& move = collider.GetLastMove();
        if (move == Vector3() || collider.IsTrigger || !(MaskOf(collider.GetOwner().Layer) & layers))
            continue;
        // Seen from the collider, it is the point that has moved, and the other way.
        if (const auto entry = collider.GetBox().FindEntry({point + move, -Normalized(move)}, glm::length(move)))
            return RayHit{collider, point, entry->Normal, 0};
    }
    return std::nullopt;
}

void SetFiredLayers(int layer, LayerMask triggerLayers) {
    PhysicsWorld::Get().SetFiredLayers(layer, triggerLayers);
}

void NoteTeleport(const SceneObject& object) {
    PhysicsWorld::Get().NoteTeleport(object);
}

void MoveWithWorld(const Vector3& offset) {
    PhysicsWorld::Get().MoveWithWorld(offset);
}

} // namespace Quenlo::Engine::Physics
