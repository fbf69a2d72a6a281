#pragma once

#include "core/math/Color.h"
#include "engine/ui/UiComponent.h"
#include "engine/ui/input/PointerHandlers.h"

namespace Quenlo::Engine {

class Graphic;

enum class ControlTransition {
    None,
    /// The target graphic darkens while pressed and pales while the control is not interactable.
    Shade,
};

/// The base of buttons, toggles and sliders. One that is not interactable still takes touches, and does nothing.
class UiControl : public UiComponent, public IPressHandler {
    QN_TYPE(UiControl, UiComponent);

    /// Its own flag, and that of every canvas group round it.
    bool IsInteractable() const;
    void SetInteractable(bool value);
    void SetTransition(ControlTransition value);

    void WhenPressed(const PointerEvent& pointer) override;
    void WhenReleased(const PointerEvent& pointer) override;

    static void Describe(FieldTable<UiControl>& table);

protected:
    void WhenEnabled() override { ShowPressed(false); }
    void WhenDisabled() override { ShowPressed(false); }

private:
    void ShowPressed(bool pressed);

    bool interactable = true;
    ControlTransition transition = ControlTransition::Shade;
    /// By default the graphic on its own object.
    Ref<Graphic> targetGraphic;
};

} // namespace Quenlo::Engine
