#pragma once

#include "core/events/Event.h"
#include "engine/ui/controls/UiControl.h"

namespace Quenlo::Engine {

/// Picks a number by a finger's place along its rectangle, from left to right.
class UiSlider : public UiControl, public IDragHandler {
    QN_TYPE(UiSlider, UiControl);

    /// The slider moves their anchors: the fill's right one, and both of the handle's.
    Ref<RectTransform> Fill;
    Ref<RectTransform> Handle;

    float GetValue() const { return value; }
    /// These keep the value in range, and whole if it must be, and raise `OnValueChanged` if it changes.
    void SetValue(float wanted);
    void SetRange(float min, float max);
    void SetWholeNumbers(bool whole);

    Event<float> OnValueChanged;

    void WhenPressed(const PointerEvent& pointer) override;
    void WhenDragged(const PointerEvent& pointer) override;
    static void Describe(FieldTable<UiSlider>& table);

protected:
    void WhenEnabled() override;

private:
    void ShowValue();

    float minValue = 0;
    float maxValue = 1;
    bool wholeNumbers = false;
    float value = 0;
};

} // namespace Quenlo::Engine
