#pragma once

#include "engine/ui/UiComponent.h"

namespace Quenlo::Engine {

/// Sizes or places rectangles before each frame is drawn: parents before children, and all widths before any height.
class LayoutController : public UiComponent {
    QN_TYPE(LayoutController, UiComponent);

    /// Appends the running controllers of one object, in the order in which they act.
    static void Collect(const SceneObject& object, std::vector<LayoutController*>& controllers);

    /// It must not add, remove, activate or deactivate anything.
    virtual void Arrange(RectAxis axis) = 0;

protected:
    /// One that sizes its own rectangle acts before one that fills it.
    virtual bool SizesOwnRect() const { return false; }
};

} // namespace Quenlo::Engine
