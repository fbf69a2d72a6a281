#pragma once

#include "engine/scene/Component.h"

namespace Quenlo::Engine {

/// While one is enabled, the lowest quality level draws every mesh at its simplest, however near it is.
class CrowdedScene final : public Component {
    QN_TYPE(CrowdedScene, Component);

    static void Describe(FieldTable<CrowdedScene>&) {}

    static bool IsShown();

private:
    void WhenEnabled() override;
    void WhenDisabled() override;
};

} // namespace Quenlo::Engine
