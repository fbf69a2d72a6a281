/*
 * Lists the collider in the physics world while it is enabled, and works out its box in the world
 * on demand.
 */
#include "engine/physics/BoxCollider.h"

#include "engine/physics/PhysicsWorld.h"

namespace Quenlo::Engine {

void BoxCollider::Describe(FieldTable<BoxCollider>& table) {
    table.Field("center", &BoxCollider::Center);
    table.Field("size", &BoxCollider::Size);
    table.Field("isTrigger", &BoxCollider::IsTrigger);
}

const OrientedBox& BoxCollider::GetBox() const {
    // An empty `boxSource` differs from any source, so the first call builds the box; later ones
    // rebuild it only after a change of pose, centre or size.
    if (const BoxSource source{GetOwner().GetPoseVersion(), Center, Size}; source != boxSource) {
        box = OrientedBox(GetOwner().GetLocalToWorld(), Center, Size);
        boxSource = source;
    }
    return box;
}

void BoxCollider::WhenEnabled() {
    PhysicsWorld::Get().Add(*this);
}

void BoxCollider::WhenDisabled() {
    PhysicsWorld::Get().Remove(*this);
}

} // namespace Quenlo::Engine
