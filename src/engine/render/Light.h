#pragma once

#include "core/math/Color.h"
#include "engine/scene/Component.h"

namespace Quenlo::Engine {

/// A sun, shining along its object's z axis.
class Light : public Component {
    QN_TYPE(Light, Component);

    static void Describe(FieldTable<Light>& table);

    /// The sun that Atmosphere names, if it is enabled, or else the youngest enabled light. Null in the dark.
    static const Light* GetShining();

    Color Tint;
    /// With the ambient light it should add up to a little over 1, or bright paint is washed out.
    float Intensity = 0.48f;
    /// Scales the projected shadow.
    float ShadowStrength = 1;

protected:
    void WhenEnabled() override;
    void WhenDisabled() override;
};

} // namespace Quenlo::Engine
