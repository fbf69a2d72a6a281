/*
 * Turns a finger's place along the track into a value and the value into anchors. Every change
 * made through the methods passes through `SetValue`, which rounds, limits, shows and then reports
 * it.
 */
#include "engine/ui/controls/UiSlider.h"

#include "core/math/Scalars.h"

namespace Quenlo::Engine {

void UiSlider::SetValue(float wanted) {
    // With whole numbers from 0 to 10, 3.6 becomes 4 and 12 becomes 10. The minimum is applied
    // last, so it wins if the limits are crossed.
    const float allowed = std::max(std::min(wholeNumbers ? std::round(wanted) : wanted, maxValue), minValue);
    const bool isNew = std::exchange(value, allowed) != allowed;
    // Shown even when the value stays, as a new range moves it: 5 lies halfway in 0 to 10 but at a
    // quarter in 0 to 20.
    ShowValue();
    if (isNew)
        OnValueChanged.Raise(allowed);
}

void UiSlider::SetRange(float min, float max) {
    minValue = min;
    maxValue = max;
    SetValue(value);
}

void UiSlider::SetWholeNumbers(bool whole) {
    wholeNumbers = whole;
    SetValue(value);
}

void UiSlider::WhenPressed(const PointerEvent& pointer) {
    UiControl::WhenPressed(pointer);
    // A press alone sets the value, before any drag.
    WhenDragged(pointer);
}

void UiSlider::WhenDragged(const PointerEvent& pointer) {
    const std::optional<Vector2> point = ScreenToLocal(pointer.Position);
    const Rect& track = GetRectTransform().GetRect();
    if (point && IsInteractable())
        SetValue(Lerp(minValue, maxValue, InverseLerp(track.X, track.GetMax().x, point->x)));
}

void UiSlider::WhenEnabled() {
    UiControl::WhenEnabled();
    ShowValue();
}

void UiSlider::ShowValue() {
    const float fraction = InverseLerp(minValue, maxValue, value);
    if (Fill)
        Fill->SetAnchors(Fill->GetAnchorMin(), {fraction, Fill->GetAnchorMax().y});
    if (Handle)
        Handle->SetAnchors({fraction, Handle->GetAnchorMin().y}, {fraction, Handle->GetAnchorMax().y});
}

void UiSlider::Describe(FieldTable<UiSlider>& table) {
    table.Field("fill", &UiSlider::Fill);
    table.Field("handle", &UiSlider::Handle);
    table.Field("minValue", &UiSlider::minValue);
    table.Field("maxValue", &UiSlider::maxValue);
    table.Field("wholeNumbers", &UiSlider::wholeNumbers);
    table.Field("value", &UiSlider::value);
}

} // namespace Quenlo::Engine
