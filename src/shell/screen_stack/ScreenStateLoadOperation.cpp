/*
 * Takes a screen's load from Start to a single outcome. Load awaits the screen's task, and
 * completion and cancellation both go through End, which acts only on a pending load, so the first
 * outcome wins. A failure only raises OnFailed and leaves the load pending, for Dispose to end.
 */
#include "shell/screen_stack/ScreenStateLoadOperation.h"

#include "core/fields/Enums.h"
#include "engine/scene/Time.h"
#include "shell/screen_stack/ScreenMachine.h"
#include "shell/screen_stack/ScreenStackLogger.h"

namespace Quenlo {

ScreenStateLoadOperation::ScreenStateLoadOperation(IStateBase& state, Ref<ScreenMachine> machine)
    : ScreenState(state), machine(std::move(machine)) {}

void ScreenStateLoadOperation::Start() {
    if (state != State::NotActive)
        throw InvalidOperationException(
            fmt::format("Unable to reuse same operation multiple times, state: {}", EnumName(state)));
    ScreenStackLogger::Log("Start loading state: {0}", ScreenState->Id);
    startSeconds = Engine::Time::GetRealtimeSinceStartup();
    // Set before the load runs, since End would ignore one that completes at once.
    state = State::Pending;
    OnStarted.Raise();
    Notify(machine->LoadDelegates, &IScreenMachineLoadDelegate::OnLoadingStarted, *this);
    Load(ScreenState->shared_from_this()).Detach();
}

void ScreenStateLoadOperation::Dispose() {
    ScreenStackLogger::Log("Dispose load operation for state {0}", ScreenState->Id);
    // Comes first, because End needs the pending state to raise OnCanceled. After a completed load
    // it does nothing, but the screen is still unloaded.
    MarkCanceled();
    state = State::Disposed;
    ScreenState->Unload();
}

Task<> ScreenStateLoadOperation::Load(std::shared_ptr<IStateBase> screen) {
    try {
        const Task<> load = screen->LoadAsync();
        co_await load;
    } catch (const OperationCanceledException&) {
        ScreenStackLogger::Log("Canceled loading of the state: {0}", screen->Id);
        MarkCanceled();
        co_return;
    } catch (...) {
        // A load that fails after being disposed is not announced again.
        if (state == State::Pending)
            OnFailed.Raise();
        throw;
    }
    ScreenStackLogger::Log("Successfully loaded the state: {0}", screen->Id);
    End(State::Completed, OnCompleted, &IScreenMachineLoadDelegate::OnLoadingEnded);
}

void ScreenStateLoadOperation::MarkCanceled() {
    End(State::Canceled, OnCanceled, &IScreenMachineLoadDelegate::OnLoadingCanceled);
}

void ScreenStateLoadOperation::End(State outcome, const Event<>& event, Notice notice) {
    if (state != State::Pending || !machine)
        return;
    // Measured before the event, so that handlers can read it: a start at 12.0 and an end at 12.5
    // give half a second.
    elapsed = TimeSpan::FromSeconds(Engine::Time::GetRealtimeSinceStartup() - startSeconds);
    state = outcome;
    event.Raise();
    Notify(machine->LoadDelegates, notice, *this);
}

} // namespace Quenlo
