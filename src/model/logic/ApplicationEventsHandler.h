#pragma once

#include "core/events/ListenerStack.h"

#include <array>

namespace Quenlo::Vantrel {

enum class ApplicationEvents { Pause, Resume, GainFocus, LoseFocus };

/// The game's listeners for what happens to the application. The newest runs first, so the player, whose saving is
/// added at start-up, is saved after everything else has reacted. A pause or a resume may come twice in a row.
class ApplicationEventsHandler : public Trackable {
public:
    void AddListener(ApplicationEvents event, Callback<> action) { GetListeners(event).Add(std::move(action)); }
    void RemoveListener(ApplicationEvents event, const Callback<>& action) { GetListeners(event).Remove(action); }

    void FireApplicationEvent(ApplicationEvents event) { GetListeners(event).Raise(); }

private:
    ListenerStack<>& GetListeners(ApplicationEvents event) { return actions.at(static_cast<size_t>(event)); }

    std::array<ListenerStack<>, static_cast<size_t>(ApplicationEvents::LoseFocus) + 1> actions;
};

} // namespace Quenlo::Vantrel
