#pragma once

#include "shell/screen_stack/IStateBase.h"
#include "shell/screen_stack/Observers.h"

#include <memory>
#include <string>
#include <vector>

namespace Quenlo {

/// The screens from the root to the top. It runs their hooks and tells its delegates in a fixed order;
/// only the screen machine changes it.
class StateStack {
public:
    using StatePointer = std::shared_ptr<IStateBase>;

    Observers<IStateStackDelegate> Delegates;

    const std::vector<StatePointer>& GetStates() const { return states; }
    /// Each is null when there is no such screen.
    StatePointer GetRootState() const;
    StatePointer GetCurrentState() const;
    StatePointer GetStateBelowCurrentOne() const;
    /// The topmost opaque screen, or else the root: what is seen below the pop-ups.
    StatePointer GetGroundState() const;

    bool IsStateCoveredByOpaqueState(const IStateBase& state) const;
    /// The ids from the root up, such as "MainState -> PauseState".
    std::string GetDescription() const;

    void PushState(const StatePointer& newState);
    /// There must be a screen below the top.
    void PopState();
    void ReplaceState(const StatePointer& newState);
    /// Destroys the old screens root first.
    void PopAllAndPushState(const StatePointer& newState);

private:
    void Announce(IStateBase& newState);
    void CreateStateAndBringToFront(const StatePointer& newState);
    void DestroyState(StatePointer state);

    std::vector<StatePointer> states;
};

} // namespace Quenlo
