#pragma once

#include "core/tasks/Task.h"

#include <functional>
#include <memory>
#include <type_traits>

/// The two threads that serve blocking work. Everything here is called on the main thread.
namespace Quenlo::Workers {

/// Runs `work` on a worker, then `finish` on the main thread with the exception of `work`, if any.
/// Both are destroyed on the main thread.
void Enqueue(std::function<void()> work, std::function<void(std::exception_ptr)> finish);

/// Runs `work` on a worker. The task ends on the main thread, in a later frame. `work` must own what it touches.
template <class Work, class Result = std::invoke_result_t<Work&>>
Task<Result> Run(Work work) {
    const auto state = std::make_shared<TaskResult<Result>>();
    Enqueue(
        [state, work = std::move(work)]() mutable {
            if constexpr (std::is_void_v<Result>)
                work();
            else
                state->Value.emplace(work());
        },
        [state](std::exception_ptr error) { state->Settle(std::move(error)); });
    return Task<Result>(state);
}

/// While set, work runs on the main thread at the start of the next frame, so that a script always sees the same game.
void SetDeterministic(bool deterministic);
bool IsDeterministic();

/// Waits for the jobs that are running and drops the rest, unfinished. The threads start again with the next job.
void Stop();

} // namespace Quenlo::Workers
