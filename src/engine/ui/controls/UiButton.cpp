/*
 * Answers a click with the calls set up for it and then the event, or with the refusal calls alone
 * while the button is not interactable.
 */
#include "engine/ui/controls/UiButton.h"

namespace Quenlo::Engine {

void UiButton::Click() {
    for (const MethodCall& call : clickCalls)
        call.Invoke();
    OnClicked.Raise();
}

void UiButton::WhenClicked(const PointerEvent&) {
    if (IsInteractable())
        return Click();
    for (const MethodCall& call : refusalCalls)
        call.Invoke();
}

void UiButton::Describe(FieldTable<UiButton>& table) {
    table.Field("clickCalls", &UiButton::clickCalls);
    table.Field("refusalCalls", &UiButton::refusalCalls);
}

} // namespace Quenlo::Engine
