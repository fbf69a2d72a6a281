/*
 * Reports failures of tasks and supplies one that is already finished.
 */
#include "core/tasks/Task.h"

#include "core/log/Log.h"

namespace Quenlo {

void LogFailureOf(const std::shared_ptr<TaskState>& state) {
    // Captures a plain reference, as a shared pointer would let the state own itself through its
    // stored callback.
    state->WhenSettled([&settled = *state] {
        if (settled.GetStatus() == TaskStatus::Failed)
            Log::Exception(settled.ObserveError());
    });
}

Task<> CompletedTask() {
    co_return;
}

} // namespace Quenlo
