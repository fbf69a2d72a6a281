#pragma once

#include "screen_base/BaseStateViews.h"

namespace Quenlo::Vantrel {

/// A view that connects its buttons once, and lets them act only while its screen has them registered.
class GatedUiView : public BaseStateUiView {
    QN_TYPE(GatedUiView, BaseStateUiView);

    void RegisterButtons() { areButtonsRegistered = true; }
    void UnregisterButtons() { areButtonsRegistered = false; }

protected:
    /// A callback that does `action` while the buttons are registered, and else nothing.
    template <class... Arguments, class Action>
    Callback<Arguments...> Gated(Action action) {
        return {this, [this, action](Arguments... arguments) {
                    if (areButtonsRegistered)
                        action(arguments...);
                }};
    }

    /// The same for raising one of this view's own events.
    template <class... Arguments>
    Callback<Arguments...> Relay(Event<Arguments...>& event) {
        return Gated<Arguments...>([&event](Arguments... arguments) { event.Raise(arguments...); });
    }

    /// Relays the button's clicks.
    void Connect(ButtonComponent& button, Event<>& event);

private:
    bool areButtonsRegistered = false;
};

} // namespace Quenlo::Vantrel
