#pragma once

#include "core/events/Event.h"
#include "core/tasks/Task.h"

#include <memory>
#include <string>

namespace Quenlo {

class ScreenMachine;
class StateUiView;
class StateWorldView;

enum class ScreenType {
    Opaque,     ///< hides the screens below it
    Transparent ///< shown over them, as a pop-up
};

enum class LifecycleState { Alive, Pushed, Popped };

/// A screen, as the screen machine sees it. Screens are held by `shared_ptr`, and one that leaves the stack stays in
/// memory until the frame ends, so it may present or pop from inside any hook or handler. The hooks come in this order:
///
///     LoadAsync, InstantiateViews, OnCreate, OnBringToFront, OnTransitionInCompleted,
///     OnTransitionOutStarted, OnSendToBack, (covered, then again from OnBringToFront), OnDestroy, Unload, DestroyViews
///
/// A covered screen that is swept away by a present gets only the last three.
class IStateBase : public Trackable, public std::enable_shared_from_this<IStateBase> {
public:
    const std::string Id;

    /// Each is raised after the hook of the same moment.
    Event<IStateBase&> OnCreated;
    Event<IStateBase&> OnDestroyed;
    Event<IStateBase&> OnSentToBack;
    Event<IStateBase&> OnBroughtToFront;
    Event<IStateBase&> OnTransitionOutStart;
    Event<IStateBase&> OnTransitionInComplete;

    ~IStateBase() override;

    ScreenType GetScreenType() const { return screenType; }
    LifecycleState GetLifecycleState() const { return lifecycleState; }
    /// Without namespaces, such as "MainStateController".
    std::string GetClassName() const;

    virtual Ref<StateUiView> GetBaseUiView() const = 0;
    virtual Ref<StateWorldView> GetBaseWorldView() const = 0;

    /// Not virtual on purpose: a derived class may hide it with a stricter one, while pop-up rules that push in the
    /// middle of a transition still reach this one.
    void PushState(const std::shared_ptr<IStateBase>& state);
    virtual void PopState();

protected:
    IStateBase(std::string id, ScreenType screenType);

    /// Empty until the screen is presented or pushed.
    const Ref<ScreenMachine>& GetScreenMachine() const { return screenMachine; }

    /// A canceled task means that the load was canceled.
    virtual Task<> LoadAsync() = 0;
    /// May be called more than once, and while the load is still running.
    virtual void Unload() = 0;
    virtual void InstantiateViews() = 0;
    virtual void DestroyViews() = 0;
    virtual void OnCreate() = 0;
    virtual void OnDestroy() = 0;
    virtual void OnBringToFront() = 0;
    virtual void OnSendToBack() = 0;
    virtual void OnTransitionOutStarted() = 0;
    virtual void OnTransitionInCompleted() = 0;

private:
    friend class ScreenMachine;
    friend class ScreenMachineTransition;
    friend class ScreenStateLoadOperation;
    friend class StateStack;

    enum class Step {
        InstantiateViews,
        DestroyViews,
        OnCreate,
        OnDestroy,
        OnSendToBack,
        OnBringToFront,
        OnStartTransitionOut,
        OnCompleteTransitionIn,
    };

    /// Logs the step, calls its hook and raises its event.
    void Run(Step step);

    ScreenType screenType;
    LifecycleState lifecycleState = LifecycleState::Alive;
    Ref<ScreenMachine> screenMachine;
};

} // namespace Quenlo
