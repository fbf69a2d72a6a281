#pragma once

#include "shell/screen_stack/Locker.h"
#include "shell/screen_stack/ScreenStateLoadOperation.h"

#include <memory>
#include <string>

namespace Quenlo {

/// One change of the stack in progress: the leaving screen plays out while the arriving one loads, and then the
/// arriving one plays in. Touches are locked during the load and during each animation that takes time.
class ScreenMachineTransition : public Trackable, public std::enable_shared_from_this<ScreenMachineTransition> {
public:
    /// Null for the very first screen. It is still in memory after it has been destroyed.
    const std::shared_ptr<IStateBase> FromState;
    const std::shared_ptr<IStateBase> ToState;
    /// Null for a pop, which loads nothing.
    const std::shared_ptr<ScreenStateLoadOperation> LoadOperation;

    /// Made by the screen machine.
    ScreenMachineTransition(ScreenMachine& machine, std::shared_ptr<IStateBase> fromState,
                            std::shared_ptr<IStateBase> toState,
                            std::shared_ptr<ScreenStateLoadOperation> loadOperation);

    bool IsPlayingTransitionOut() const { return isPlayingTransitionOut; }
    bool IsPlayingTransitionIn() const { return isPlayingTransitionIn; }
    bool IsLoading() const { return isLoading; }
    bool IsLoaded() const { return isLoaded; }
    bool IsCanceled() const { return isCanceled; }
    bool IsCompleted() const { return isCompleted; }
    bool DidPlayTransitionIn() const { return didPlayTransitionIn; }

    /// The two screens' class names.
    std::string ToString() const;
    /// The same, with what each is doing.
    std::string GetStatus() const;

private:
    friend class ScreenMachine;

    using Notice = void (IScreenMachineTransitionDelegate::*)(ScreenMachineTransition&);

    void PlayTransitionOut(Callback<> onCompleted);
    void PlayTransitionIn(Callback<> onCompleted);
    void Cancel();

    void StartLoadingIfNeeded();
    void HandleLoadCompleted();
    void CompleteTransitionOut();
    void CompleteTransitionIn();
    void NotifyDelegates(Notice notice);

    Ref<ScreenMachine> machine;
    LockHandle transitionOutAnimationLock;
    LockHandle transitionInAnimationLock;
    LockHandle loadLock;

    bool isPlayingTransitionOut = false;
    bool isPlayingTransitionIn = false;
    bool didPlayTransitionIn = false;
    bool isLoading = false;
    bool isLoaded = false;
    bool isCanceled = false;
    bool isCompleted = false;
    /// Set while a present waits to replace the stack.
    bool willPopEntireStack = false;
};

} // namespace Quenlo
