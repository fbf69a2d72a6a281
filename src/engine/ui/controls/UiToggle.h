#pragma once

#include "core/events/Event.h"
#include "engine/ui/controls/UiControl.h"

namespace Quenlo::Engine {

/// A switch that a click flips.
class UiToggle : public UiControl, public IClickHandler {
    QN_TYPE(UiToggle, UiControl);

    /// Active exactly while the toggle is on.
    Ref<SceneObject> Checkmark;

    bool IsOn() const { return isOn; }
    /// Raises `OnValueChanged` if the value is a new one.
    void SetOn(bool on);

    Event<bool> OnValueChanged;

    void WhenClicked(const PointerEvent& pointer) override;
    static void Describe(FieldTable<UiToggle>& table);

protected:
    void WhenEnabled() override;

private:
    void ShowValue();

    bool isOn = false;
};

} // namespace Quenlo::Engine
