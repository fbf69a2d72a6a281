/*
 * Decides whether a control may react and tints its graphic to match. Presses, releases, enabling
 * and changes of setting all go through `ShowPressed`, which works out the shade from scratch, so
 * no earlier tint has to be remembered.
 */
#include "engine/ui/controls/UiControl.h"

#include "engine/ui/canvas/CanvasGroup.h"
#include "engine/ui/graphics/Graphic.h"

namespace Quenlo::Engine {

namespace {

constexpr Color PressedShade{0.8f, 0.8f, 0.8f, 1};
constexpr Color InertShade{0.8f, 0.8f, 0.8f, 0.5f};

} // namespace

bool UiControl::IsInteractable() const {
    // A disabled group locks nothing, while one on an inactive object still counts.
    const auto locks = [](const Ref<CanvasGroup>& group) { return group->IsEnabled() && !group->Interactable; };
    return interactable &&
           std::ranges::none_of(GetOwner().GetComponentsInParent<CanvasGroup>(Include::Inactive), locks);
}

void UiControl::SetInteractable(bool value) {
    interactable = value;
    // Drops a pressed look too, even if the finger is still down.
    ShowPressed(false);
}

void UiControl::SetTransition(ControlTransition value) {
    transition = value;
    ShowPressed(false);
}

void UiControl::WhenPressed(const PointerEvent&) {
    ShowPressed(IsInteractable());
}

void UiControl::WhenReleased(const PointerEvent&) {
    ShowPressed(false);
}

void UiControl::ShowPressed(bool pressed) {
    const Ref<Graphic> graphic = targetGraphic ? targetGraphic : GetOwner().GetComponent<Graphic>();
    if (!graphic)
        return;
    const Color shade = !interactable ? InertShade : pressed ? PressedShade : Color::White;
    // Without a transition the shade is still set to white, which clears what an earlier
    // transition left.
    graphic->SetShade(transition == ControlTransition::Shade ? shade : Color::White);
}

void UiControl::Describe(FieldTable<UiControl>& table) {
    table.Field("interactable", &UiControl::interactable);
    table.Field("transition", &UiControl::transition);
    table.Field("targetGraphic", &UiControl::targetGraphic);
}

} // namespace Quenlo::Engine
