/*
 * Copies a scene's trigger rules into the physics world when the component is enabled. Each rule
 * replaces its layer's whole mask, so the later of two rules for one layer wins, and a rule
 * without fired layers silences its layer.
 */
#include "engine/physics/PhysicsSettings.h"

#include "engine/physics/Physics.h"

namespace Quenlo::Engine {

void TriggerRule::Describe(FieldTable<TriggerRule>& table) {
    table.Field("layer", &TriggerRule::Layer);
    table.Field("fires", &TriggerRule::FiredLayers);
}

void PhysicsSettings::Describe(FieldTable<PhysicsSettings>& table) {
    table.Field("rules", &PhysicsSettings::Rules);
}

void PhysicsSettings::WhenEnabled() {
    for (const TriggerRule& rule : Rules) {
        LayerMask fired = 0;
        for (const int layer : rule.FiredLayers)
            fired |= MaskOf(layer);
        Physics::SetFiredLayers(rule.Layer, fired);
    }
}

} // namespace Quenlo::Engine
