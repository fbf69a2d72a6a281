#pragma once

#include "engine/ui/RectTransform.h"

namespace Quenlo::Engine {

class Canvas;

/// A component that lives in a rectangle.
class UiComponent : public Component {
    QN_TYPE(UiComponent, Component);

    /// Its object's rectangle, which is added if there is none.
    RectTransform& GetRectTransform() const;
    /// The nearest canvas at or above it.
    Ref<Canvas> GetCanvas() const;
    /// Where a screen point falls in its rectangle's space, seen through its canvas's camera.
    std::optional<Vector2> ScreenToLocal(Vector2 screenPoint) const;

protected:
    void WhenCreated() override { GetRectTransform(); }

private:
    mutable Ref<RectTransform> rectTransform;
};

} // namespace Quenlo::Engine
