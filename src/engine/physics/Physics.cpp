#include "engine/physics/Physics.h"

#include "engine/physics/PhysicsWorld.h"

namespace Quenlo::Engine::Physics {

std::optional<RayHit> Raycast(const Ray& ray, float maxDistance, LayerMask layers, Triggers triggers) {
    const Ray unit{ray.Origin, Normalized(ray.Direction)};
    if (unit.Direction == Vector3())
        return std::nullopt;
    Bounds reach{unit.Origin, unit.Origin};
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
        if (const auto entry = box.FindEntry(unit, nearest ? nearest->Distance : maxDistance))
            nearest = RayHit{collider, unit.GetPoint(entry->Distance), entry->Normal, entry->Distance};
    }
    return nearest;
}

void SetFiredLayers(int layer, LayerMask triggerLayers) {
    PhysicsWorld::Get().SetFiredLayers(layer, triggerLayers);
}

void NoteTeleport(const SceneObject& object) {
    PhysicsWorld::Get().NoteTeleport(object);
}

} // namespace Quenlo::Engine::Physics
