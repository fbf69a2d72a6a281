#pragma once

#include "shell/screen_stack/ScreenMachineTransition.h"
#include "shell/screen_stack/StateStack.h"
#include "shell/screen_stack/TransitionHandlers.h"

#include <memory>
#include <vector>

namespace Quenlo {

class IInputSystemToggle {
public:
    virtual ~IInputSystemToggle() = default;

    virtual void EnableInput() = 0;
    virtual void DisableInput() = 0;
};

/// Everything is optional.
struct ScreenMachineSettings {
    /// Switched off while touches are locked.
    std::shared_ptr<IInputSystemToggle> InputSystem;
    std::shared_ptr<IScreenMachineTransitionHandler> TransitionHandler;
    Observers<IStateStackDelegate> Delegates;
};

enum class StackOperation { Push, Replace, PopAllAndPush };

/// Owns the stack of screens and changes it only through transitions. Screens push and pop through their own
/// `PushState` and `PopState`. Exceptions from hooks and delegates pass on to whoever set the step off.
class ScreenMachine : public Trackable {
public:
    using TransitionPointer = std::shared_ptr<ScreenMachineTransition>;

    Observers<IScreenMachineTransitionDelegate> TransitionDelegates;
    Observers<IScreenMachineLoadDelegate> LoadDelegates;
    Locker TouchLocker;

    explicit ScreenMachine(ScreenMachineSettings settings = {});
    ScreenMachine(const ScreenMachine&) = delete;
    ScreenMachine& operator=(const ScreenMachine&) = delete;

    const StateStack& GetStack() const { return stateStack; }
    std::shared_ptr<IStateBase> GetCurrentState() const { return stateStack.GetCurrentState(); }
    Observers<IStateStackDelegate>& GetStackDelegates() { return stateStack.Delegates; }
    /// In the order they were started.
    const std::vector<TransitionPointer>& GetPendingTransitions() const { return pendingTransitions; }

    /// Replaces the whole stack, canceling every transition that has not completed.
    void PresentState(const std::shared_ptr<IStateBase>& state);

private:
    friend class IStateBase;
    friend class ScreenMachineTransition;

    /// Ignored while another transition plays out or loads, and when `existingState` is not on top.
    void PushState(IStateBase& existingState, const std::shared_ptr<IStateBase>& stateToPush);
    /// Ignored while a present is pending, and when the screen is not on top.
    void PopState(IStateBase& stateToPop);

    void ChangeState(const std::shared_ptr<IStateBase>& state, StackOperation operation);
    void TryChangeStateAndPlayTransitionIn(ScreenMachineTransition& transition, StackOperation operation);
    void PopStateAndEndTransition(ScreenMachineTransition& transition);
    void PlayTransitionOut(const TransitionPointer& transition, Callback<> onCompleted);
    void PlayTransitionIn(ScreenMachineTransition& transition);
    void Cancel(ScreenMachineTransition& transition);
    void Forget(ScreenMachineTransition& transition);
    void RequireFreeToStart(const ScreenMachineTransition& transition) const;
    bool IsInTransitionOut() const;

    StateStack stateStack;
    std::shared_ptr<IScreenMachineTransitionHandler> transitionHandler;
    std::vector<TransitionPointer> pendingTransitions;
};

} // namespace Quenlo
