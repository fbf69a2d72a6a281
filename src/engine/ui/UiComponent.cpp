/*
 * Links a component to the rectangle on its own object, which it looks up once and keeps, and to
 * the canvas around it, which it searches for on each call.
 */
#include "engine/ui/UiComponent.h"

#include "engine/render/Camera.h"
#include "engine/ui/canvas/Canvas.h"

namespace Quenlo::Engine {

RectTransform& UiComponent::GetRectTransform() const {
    if (!rectTransform)
        rectTransform = RectTransform::Of(GetOwner());
    return *rectTransform;
}

Ref<Canvas> UiComponent::GetCanvas() const {
    return GetOwner().GetComponentInParent<Canvas>(Include::Inactive);
}

// Without a canvas the point is converted with no camera, as for a screen overlay.
std::optional<Vector2> UiComponent::ScreenToLocal(Vector2 screenPoint) const {
    const Ref<Canvas> canvas = GetCanvas();
    return GetRectTransform().ScreenToLocal(screenPoint, canvas ? canvas->GetCamera() : nullptr);
}

} // namespace Quenlo::Engine
