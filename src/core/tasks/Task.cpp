#include "core/tasks/Task.h"

#include "core/log/Log.h"

namespace Quenlo {

void LogFailureOf(const std::shared_ptr<TaskState>& state) {
    state->WhenSettled([&settled = *state] {
        if (settled.GetStatus() == TaskStatus::Failed)
            Log::Exception(settled.ObserveError());
    });
}

Task<> CompletedTask() {
    co_return;
}

Task<> WhenAll(std::vector<Task<>> tasks) {
    std::exception_ptr firstError;
    for (const Task<>& task : tasks) {
        try {
            co_await task;
        } catch (...) {
            if (!firstError)
                firstError = std::current_exception();
        }
    }
    if (firstError)
        std::rethrow_exception(firstError);
}

} // namespace Quenlo
