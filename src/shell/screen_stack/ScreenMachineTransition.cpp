/*
 * Carries one change of screens through its phases, keeping the flags that the screen machine
 * reads to decide what may start. PlayTransitionOut runs the leaving screen's hook, starts the
 * load and then the animation; the machine calls PlayTransitionIn once the stack has changed. The
 * load and the two animations each have their own hold on the touch lock, so touches return only
 * when the last of them is released. Cancel can cut in at either phase and releases all three.
 */
#include "shell/screen_stack/ScreenMachineTransition.h"

#include "shell/screen_stack/ScreenMachine.h"
#include "shell/screen_stack/ScreenStackLogger.h"

namespace Quenlo {
namespace {

std::string NameOf(const std::shared_ptr<IStateBase>& state) {
    return state ? state->GetClassName() : "(null)";
}

} // namespace

ScreenMachineTransition::ScreenMachineTransition(ScreenMachine& machine, std::shared_ptr<IStateBase> fromState,
                                                 std::shared_ptr<IStateBase> toState,
                                                 std::shared_ptr<ScreenStateLoadOperation> loadOperation)
    : FromState(std::move(fromState)), ToState(std::move(toState)), LoadOperation(std::move(loadOperation)),
      machine(machine), isLoaded(!LoadOperation) {
    if (!LoadOperation)
        return;
    // The hold is released when the load completes or is canceled. A failed load gets there too:
    // the machine cancels the transition, which disposes the load while it is still pending, and
    // that raises OnCanceled.
    LoadOperation->OnStarted.Add(this, [this] { loadLock = this->machine->TouchLocker.Lock(); });
    LoadOperation->OnCompleted.Add(this, &ScreenMachineTransition::HandleLoadCompleted);
    LoadOperation->OnCanceled.Add(this, [this] { loadLock.Unlock(); });
}

std::string ScreenMachineTransition::ToString() const {
    return NameOf(FromState) + " -> " + NameOf(ToState);
}

// Gives, for example, "A (playing transition out) -> B - loading" while both are under way.
std::string ScreenMachineTransition::GetStatus() const {
    return fmt::format("{}{} -> {}{}{}{}", NameOf(FromState), isPlayingTransitionOut ? " (playing transition out)" : "",
                       NameOf(ToState), isPlayingTransitionIn ? " (playing transition in)" : "",
                       isLoading ? " - loading" : "", isCanceled ? " - canceled" : "");
}

void ScreenMachineTransition::PlayTransitionOut(Callback<> onCompleted) {
    ScreenStackLogger::Log("ScreenMachineTransition {0} - PlayTransitionOut", ToString());
    isPlayingTransitionOut = true;
    if (FromState)
        FromState->Run(IStateBase::Step::OnStartTransitionOut);
    StartLoadingIfNeeded();
    // A load can fail before it first waits, and a delegate can present. Once canceled, a transition has had its last
    // notice, and nothing would ever release a lock that it took.
    if (!isCanceled)
        NotifyDelegates(&IScreenMachineTransitionDelegate::OnTransitionOutStarted);
    if (isCanceled)
        return;
    const float duration =
        machine->transitionHandler->PlayTransitionOut(*this, [self = shared_from_this(), onCompleted] {
            // The flag has to be cleared first, since onCompleted leads to a check that turns back
            // while the transition is playing out.
            self->CompleteTransitionOut();
            onCompleted();
        });
    // A duration of 0 takes no lock. A handler that returns more must call back only after it has
    // returned, because the hold which that callback releases is taken here.
    if (duration > 0)
        transitionOutAnimationLock = machine->TouchLocker.Lock();
}

void ScreenMachineTransition::PlayTransitionIn(Callback<> onCompleted) {
    ScreenStackLogger::Log("ScreenMachineTransition {0} - PlayTransitionIn", ToString());
    isPlayingTransitionIn = true;
    // Set before anyone is notified, so that a later attempt to arrive finds it and stops.
    didPlayTransitionIn = true;
    NotifyDelegates(&IScreenMachineTransitionDelegate::OnTransitionInStarted);
    const float duration =
        machine->transitionHandler->PlayTransitionIn(*this, [self = shared_from_this(), onCompleted] {
            self->CompleteTransitionIn();
            onCompleted();
        });
    if (duration > 0)
        transitionInAnimationLock = machine->TouchLocker.Lock();
}

void ScreenMachineTransition::Cancel() {
    ScreenStackLogger::Log("ScreenMachineTransition {0} - Cancel", ToString());
    transitionOutAnimationLock.Unlock();
    transitionInAnimationLock.Unlock();
    // Set before the load is disposed, so that PlayTransitionOut sees it when the load fails
    // inside StartLoadingIfNeeded.
    isCanceled = true;
    if (LoadOperation) {
        isLoading = false;
        LoadOperation->Dispose();
    }
    machine->transitionHandler->Cancel(*this);
    NotifyDelegates(&IScreenMachineTransitionDelegate::OnTransitionCanceled);
}

void ScreenMachineTransition::StartLoadingIfNeeded() {
    if (!LoadOperation)
        return;
    // The screen owns its load from here on. The load only refers back, so the two form no cycle.
    ToState->OnDestroyed.Add([load = LoadOperation](IStateBase&) { load->Dispose(); });
    // Comes before Start, because a load that never waits completes inside that call. In the other
    // order the flag would stay set and block later pushes.
    isLoading = true;
    LoadOperation->Start();
}

void ScreenMachineTransition::HandleLoadCompleted() {
    loadLock.Unlock();
    isLoading = false;
    isLoaded = true;
}

void ScreenMachineTransition::CompleteTransitionOut() {
    isPlayingTransitionOut = false;
    transitionOutAnimationLock.Unlock();
    NotifyDelegates(&IScreenMachineTransitionDelegate::OnTransitionOutCompleted);
}

void ScreenMachineTransition::CompleteTransitionIn() {
    isPlayingTransitionIn = false;
    // Set before the hook and the delegates run, so that a present made from either does not
    // cancel a transition that is already over.
    isCompleted = true;
    transitionInAnimationLock.Unlock();
    ToState->Run(IStateBase::Step::OnCompleteTransitionIn);
    NotifyDelegates(&IScreenMachineTransitionDelegate::OnTransitionInCompleted);
}

void ScreenMachineTransition::NotifyDelegates(Notice notice) {
    Notify(machine->TransitionDelegates, notice, *this);
}

} // namespace Quenlo
