#pragma once

#include "engine/ui/graphics/Graphic.h"
#include "engine/ui/layout/LayoutGroup.h"

// Components that matter by being there, and do nothing.
namespace Quenlo::Vantrel {

/// Takes touches in its rectangle and draws nothing.
class InvisibleRaycastTargetComponent final : public Engine::Graphic {
    QN_TYPE(InvisibleRaycastTargetComponent, Graphic);

protected:
    void BuildMesh(Engine::UiMesh&, const Rect&, const Color&) override {}
};

/// A layout group whose children stay where code has put them.
class ManualUpdateLayoutGroup final : public Engine::LayoutGroup {
    QN_TYPE(ManualUpdateLayoutGroup, LayoutGroup);

    void Arrange(Engine::RectAxis) override {}
    float GetPreferredLength(Engine::RectAxis axis) override { return GetRectTransform().GetSize()[axis]; }
};

/// Marks what keeps touches from the screen under an overlay.
class OverlayRaycastBlockerComponent final : public Engine::Component {
    QN_TYPE(OverlayRaycastBlockerComponent, Component);
};

/// Marks an object that code replaces.
class PlaceholderComponent final : public Engine::Component {
    QN_TYPE(PlaceholderComponent, Component);
};

} // namespace Quenlo::Vantrel
