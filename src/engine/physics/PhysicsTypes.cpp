/*
 * Registers the collider and the settings component, the two physics types, in one call.
 */
#include "engine/physics/PhysicsTypes.h"

#include "engine/physics/BoxCollider.h"
#include "engine/physics/PhysicsSettings.h"

namespace Quenlo::Engine {

void RegisterPhysicsTypes() {
    RegisterTypes<BoxCollider, PhysicsSettings>();
}

} // namespace Quenlo::Engine
