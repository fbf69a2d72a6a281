#pragma once

#include "core/time/TimeSpan.h"
#include "shell/screen_stack/IStateBase.h"
#include "shell/screen_stack/Observers.h"

#include <memory>

namespace Quenlo {

enum class ScreenMachineLoadOperationState { NotActive, Pending, Completed, Canceled, Disposed };

/// Runs a screen's load once and times it. Disposing it unloads the screen; a load that ends later changes nothing.
class ScreenStateLoadOperation : public std::enable_shared_from_this<ScreenStateLoadOperation> {
public:
    const Ref<IStateBase> ScreenState;

    Event<> OnStarted;
    Event<> OnCompleted;
    Event<> OnCanceled;
    /// The load threw. Its exception is logged after this.
    Event<> OnFailed;

    ScreenStateLoadOperation(IStateBase& state, Ref<ScreenMachine> machine);

    /// Zero until the load has completed or was canceled.
    TimeSpan GetElapsed() const { return elapsed; }

    void Start();
    void Dispose();

private:
    using State = ScreenMachineLoadOperationState;
    using Notice = void (IScreenMachineLoadDelegate::*)(ScreenStateLoadOperation&);

    Task<> Load(std::shared_ptr<IStateBase> screen);
    void MarkCanceled();
    void End(State outcome, const Event<>& event, Notice notice);

    Ref<ScreenMachine> machine;
    State state = State::NotActive;
    double startSeconds = 0;
    TimeSpan elapsed;
};

} // namespace Quenlo
