#pragma once

#include "engine/scene/Component.h"

#include <vector>

namespace Quenlo::Engine {

/// The triggers that notice the colliders of one layer.
struct TriggerRule {
    int Layer = 0;
    std::vector<int> FiredLayers;

    static void Describe(FieldTable<TriggerRule>& table);
};

/// Lets a scene fill in the table of which layers fire which triggers. The rules outlast the component.
class PhysicsSettings final : public Component {
    QN_TYPE(PhysicsSettings, Component);

    std::vector<TriggerRule> Rules;

    static void Describe(FieldTable<PhysicsSettings>& table);

protected:
    void WhenEnabled() override;
};

} // namespace Quenlo::Engine
