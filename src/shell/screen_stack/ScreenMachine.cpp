/*
 * Turns requests to present, push or pop a screen into transitions, and touches the stack only
 * once the leaving screen has played out. Present and push meet in ChangeState, which also starts
 * a load, and the stack changes when both the load and the out-animation are done. A pop has no
 * load and changes the stack right after the out-animation. A transition is listed as pending from
 * before it plays out until it has played in or is canceled, and that list decides which new
 * requests are ignored or refused.
 */
#include "shell/screen_stack/ScreenMachine.h"

#include "core/fields/Enums.h"
#include "core/object/FrameEnd.h"
#include "shell/screen_stack/ScreenStackLogger.h"

#include <algorithm>

namespace Quenlo {

ScreenMachine::ScreenMachine(ScreenMachineSettings settings)
    : transitionHandler(std::move(settings.TransitionHandler)) {
    if (!transitionHandler)
        transitionHandler = std::make_shared<InstantTransitionHandler>();
    if (const std::shared_ptr<IInputSystemToggle>& input = settings.InputSystem) {
        // Both handlers share ownership of the toggle, so it lives at least as long as they do.
        TouchLocker.OnLock.Add([input] { input->DisableInput(); });
        TouchLocker.OnUnlock.Add([input] { input->EnableInput(); });
    }
    stateStack.Delegates = std::move(settings.Delegates);
}

void ScreenMachine::PresentState(const std::shared_ptr<IStateBase>& state) {
    if (!state)
        throw ArgumentNullException("state");
    ScreenStackLogger::Log("Present state: {0}", state->Id);
    // Loops over a copy, because Cancel erases from the pending list. A completed transition can
    // still be listed, when a screen presents from its OnTransitionInCompleted hook, and must not
    // be canceled after the fact.
    for (const TransitionPointer& transition : std::vector(pendingTransitions))
        if (!transition->IsCompleted() && !transition->IsCanceled())
            Cancel(*transition);
    ChangeState(state, StackOperation::PopAllAndPush);
}

void ScreenMachine::PushState(IStateBase& existingState, const std::shared_ptr<IStateBase>& stateToPush) {
    if (!stateToPush)
        throw ArgumentNullException("stateToPush");
    if (stateToPush.get() == &existingState)
        throw InvalidOperationException("Unable to push state on top of itself");
    // Comes before the checks that throw, so a repeated push, or one made while another screen is
    // still on its way, is dropped quietly instead of being reported as misuse.
    if (stateToPush->lifecycleState == LifecycleState::Pushed || IsInTransitionOut())
        return;
    if (existingState.lifecycleState == LifecycleState::Popped)
        throw InvalidOperationException("Unable to push new state on top of state which was already popped");
    if (stateStack.GetStates().empty())
        throw InvalidOperationException("Unable to push new state on top of state which is not on the stack");
    if (GetCurrentState().get() != &existingState)
        return ScreenStackLogger::Log("Unable to push new state [{0}] on top of the state [{1}] which isn't the top "
                                      "most state in the stack. Current stack:{2}",
                                      stateToPush->Id, existingState.Id, stateStack.GetDescription());
    // Marked before the change begins, so that pushing the same screen again is ignored even while
    // it is still loading.
    stateToPush->lifecycleState = LifecycleState::Pushed;
    ChangeState(stateToPush, StackOperation::Push);
}

void ScreenMachine::PopState(IStateBase& stateToPop) {
    // While a present waits, the whole stack is about to go, so popping one screen of it would be
    // pointless.
    if (stateToPop.lifecycleState == LifecycleState::Popped ||
        std::ranges::any_of(pendingTransitions, &ScreenMachineTransition::willPopEntireStack))
        return;
    if (stateStack.GetStates().empty())
        throw InvalidOperationException("Unable to pop state since no state is presented on the stack.");
    if (GetCurrentState().get() != &stateToPop)
        return;
    // The root has no screen below it to return to; it can only be replaced by a present.
    if (stateStack.GetRootState().get() == &stateToPop)
        throw InvalidOperationException(
            "Unable to pop root state. You can only pop the pushed states. Current stack: " +
            stateStack.GetDescription());
    const auto transition = std::make_shared<ScreenMachineTransition>(*this, GetCurrentState(),
                                                                      stateStack.GetStateBelowCurrentOne(), nullptr);
    // Asked before the screen is marked, since a screen marked as popped can never be popped again.
    RequireFreeToStart(*transition);
    stateToPop.lifecycleState = LifecycleState::Popped;
    ScreenStackLogger::Log("Pop state: {0}", stateToPop.GetClassName());
    // The callback holds a plain reference. The transition stays alive for it because the function
    // that it gives to the transition handler holds a shared pointer to itself.
    PlayTransitionOut(transition, {this, [this, &popping = *transition] { PopStateAndEndTransition(popping); }});
}

void ScreenMachine::ChangeState(const std::shared_ptr<IStateBase>& state, StackOperation operation) {
    ScreenStackLogger::Log("Change state to {0}, stackOperation: {1}", state->Id, EnumName(operation));
    // Set before the load starts, so that the screen can already reach its machine from LoadAsync
    // and from its hooks.
    state->screenMachine = this;
    const auto load = std::make_shared<ScreenStateLoadOperation>(*state, this);
    const auto transition = std::make_shared<ScreenMachineTransition>(*this, GetCurrentState(), state, load);
    transition->willPopEntireStack = operation == StackOperation::PopAllAndPush;

    // The load and the out-animation both end here; the later of the two goes through.
    const Callback<> tryToArrive(transition.get(), [this, &changing = *transition, operation] {
        TryChangeStateAndPlayTransitionIn(changing, operation);
    });
    // Has to be added after the transition's own handler, which its constructor added: that one
    // sets IsLoaded, and tryToArrive would turn back without it.
    load->OnCompleted.Add(tryToArrive);
    load->OnFailed.Add(transition.get(), [this, &failed = *transition] { Cancel(failed); });
    PlayTransitionOut(transition, tryToArrive);
}

void ScreenMachine::TryChangeStateAndPlayTransitionIn(ScreenMachineTransition& transition, StackOperation operation) {
    ScreenStackLogger::Log("TryChangeStateAndPlayTransitionIn: {0}", transition.ToString());
    // Called once by the load and once by the out-animation. If the load ends after 0.2 seconds
    // and the animation after 0.3, the first call returns because the screen is still playing out,
    // and the second goes on. The last test keeps the arrival from happening twice.
    if (!transition.IsLoaded() || transition.IsPlayingTransitionOut() || transition.DidPlayTransitionIn())
        return;
    // Cleared before the stack changes, so that pops made from the hooks of the arriving screens
    // are no longer ignored on account of this present.
    transition.willPopEntireStack = false;
    switch (operation) {
    case StackOperation::Push:
        stateStack.PushState(transition.ToState);
        break;
    case StackOperation::Replace:
        stateStack.ReplaceState(transition.ToState);
        break;
    case StackOperation::PopAllAndPush:
        stateStack.PopAllAndPushState(transition.ToState);
        break;
    }
    // Even if the new screen has just canceled this transition by presenting another: screens rely on playing in.
    PlayTransitionIn(transition);
}

void ScreenMachine::PopStateAndEndTransition(ScreenMachineTransition& transition) {
    stateStack.PopState();
    PlayTransitionIn(transition);
}

void ScreenMachine::PlayTransitionOut(const TransitionPointer& transition, Callback<> onCompleted) {
    RequireFreeToStart(*transition);
    // Listed before it plays, so that a push made from the leaving screen's hook finds it through
    // IsInTransitionOut and is ignored, and a present finds it and cancels it.
    pendingTransitions.push_back(transition);
    ScreenStackLogger::Log("Play transition out animation started: {0}", transition->ToString());
    transition->PlayTransitionOut([name = transition->ToString(), onCompleted] {
        ScreenStackLogger::Log("Play transition out animation completed: {0}", name);
        onCompleted();
    });
}

void ScreenMachine::PlayTransitionIn(ScreenMachineTransition& transition) {
    ScreenStackLogger::Log("End transition {0} started", transition.ToString());
    transition.PlayTransitionIn({this, [this, &transition] {
                                     ScreenStackLogger::Log("End transition {0} completed", transition.ToString());
                                     // Runs after the transition has notified its delegates, who
                                     // therefore still see it in the list.
                                     Forget(transition);
                                 }});
}

void ScreenMachine::Cancel(ScreenMachineTransition& transition) {
    ScreenStackLogger::Log("Cancel transition: {0}", transition.ToString());
    transition.Cancel();
    Forget(transition);
}

void ScreenMachine::Forget(ScreenMachineTransition& transition) {
    const TransitionPointer finished = transition.shared_from_this();
    // Callers hold plain references and may still be running inside the transition, so it is kept
    // until the frame ends. Erasing the last shared pointer here could destroy it under them.
    ReleaseAtFrameEnd(finished);
    std::erase(pendingTransitions, finished);
}

void ScreenMachine::RequireFreeToStart(const ScreenMachineTransition& transition) const {
    if (!IsInTransitionOut())
        return;
    std::vector<std::string> statuses;
    for (const TransitionPointer& pending : pendingTransitions)
        statuses.push_back(pending->GetStatus());
    throw InvalidOperationException(fmt::format("Unable to start transition: {0}, already pending transitions: {1}",
                                                transition.ToString(), fmt::join(statuses, ",")));
}

bool ScreenMachine::IsInTransitionOut() const {
    // A transition counts from the start of its out-animation until that animation and the load
    // are both over. One that is playing in does not count, so a further push can start during an
    // in-animation.
    return std::ranges::any_of(pendingTransitions, [](const TransitionPointer& transition) {
        return transition->IsPlayingTransitionOut() || transition->IsLoading();
    });
}

} // namespace Quenlo
