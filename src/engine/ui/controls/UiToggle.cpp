/*
 * Keeps an on/off state, flipped by clicks while interactable, and shows it in the checkmark
 * before listeners hear of it.
 */
#include "engine/ui/controls/UiToggle.h"

namespace Quenlo::Engine {

void UiToggle::SetOn(bool on) {
    if (std::exchange(isOn, on) == on)
        return;
    ShowValue();
    OnValueChanged.Raise(on);
}

void UiToggle::WhenClicked(const PointerEvent&) {
    if (IsInteractable())
        SetOn(!isOn);
}

// Brings the checkmark in line with a state that was set without `SetOn`.
void UiToggle::WhenEnabled() {
    UiControl::WhenEnabled();
    ShowValue();
}

void UiToggle::ShowValue() {
    if (Checkmark)
        Checkmark->SetActive(isOn);
}

void UiToggle::Describe(FieldTable<UiToggle>& table) {
    table.Field("isOn", &UiToggle::isOn);
    table.Field("checkmark", &UiToggle::Checkmark);
}

} // namespace Quenlo::Engine
