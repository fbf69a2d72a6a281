#pragma once

#include "core/object/Ref.h"

#include <vector>

namespace Quenlo {

class IStateBase;
class ScreenMachineTransition;
class ScreenStateLoadOperation;
class StateStack;

/// Hears of every change of the top screen.
class IStateStackDelegate {
public:
    virtual void OnCurrentStateWillChange(const StateStack& /*stack*/, IStateBase& /*newState*/) {}
    /// After a pop this comes before the uncovered screen is brought to front; after a push or present, after.
    virtual void OnCurrentStateDidChange(const StateStack& /*stack*/, IStateBase& /*newState*/) {}

protected:
    ~IStateStackDelegate() = default;
};

/// Hears of every phase of every transition.
class IScreenMachineTransitionDelegate {
public:
    virtual void OnTransitionOutStarted(ScreenMachineTransition&) {}
    virtual void OnTransitionOutCompleted(ScreenMachineTransition&) {}
    virtual void OnTransitionInStarted(ScreenMachineTransition&) {}
    /// The transition is still listed as pending, but no longer keeps a push from being accepted.
    virtual void OnTransitionInCompleted(ScreenMachineTransition&) {}
    virtual void OnTransitionCanceled(ScreenMachineTransition&) {}

protected:
    ~IScreenMachineTransitionDelegate() = default;
};

class IScreenMachineLoadDelegate {
public:
    virtual void OnLoadingStarted(ScreenStateLoadOperation&) {}
    virtual void OnLoadingEnded(ScreenStateLoadOperation&) {}
    virtual void OnLoadingCanceled(ScreenStateLoadOperation&) {}

protected:
    ~IScreenMachineLoadDelegate() = default;
};

/// Delegates in calling order. They are not owned, and must be `Trackable`; one that is gone is skipped.
template <class Interface>
using Observers = std::vector<Ref<Interface>>;

/// Reaches observers that are added meanwhile too.
template <class Interface, class... Parameters, class... Args>
void Notify(const Observers<Interface>& observers, void (Interface::*notice)(Parameters...), Args&... args) {
    for (size_t index = 0; index < observers.size(); ++index)
        if (Interface* observer = observers[index].Get())
            (observer->*notice)(args...);
}

} // namespace Quenlo
