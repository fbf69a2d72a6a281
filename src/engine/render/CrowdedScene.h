#pragma once

#include "engine/scene/Component.h"

namespace Quenlo::Engine {

/// A room full of small figures. While one is enabled, no skinned mesh is drawn at its finest, and the lowest quality
/// level draws every mesh at its simplest, however near it is.
class CrowdedScene final : public Component {
    QN_TYPE(CrowdedScene, Component);

    static void Describe(FieldTable<CrowdedScene>&) {}

    static bool IsShown();

private:
    void WhenEnabled() override;
    void WhenDisabled() override;
};

} // namespace Quenlo::Engine
