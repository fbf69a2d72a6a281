#pragma once

#include "core/events/Event.h"
#include "core/fields/MethodCall.h"
#include "engine/ui/controls/UiControl.h"

namespace Quenlo::Engine {

/// A plain button: it needs a raycast target on its object or below.
class UiButton : public UiControl, public IClickHandler {
    QN_TYPE(UiButton, UiControl);

    /// Makes the calls that content set up and raises `OnClicked`, interactable or not.
    void Click();

    Event<> OnClicked;

    void WhenClicked(const PointerEvent& pointer) override;
    static void Describe(FieldTable<UiButton>& table);

private:
    std::vector<MethodCall> clickCalls;
    /// Made by a tap while it is not interactable.
    std::vector<MethodCall> refusalCalls;
};

} // namespace Quenlo::Engine
