#pragma once

#include "core/events/Event.h"

#include <exception>
#include <functional>
#include <optional>
#include <vector>

namespace Quenlo {

enum class TaskStatus { Pending, Succeeded, Failed, Canceled };

/// The outcome that a task and whoever produces it share. It is settled once, on the main thread.
class TaskState {
public:
    TaskState() = default;
    TaskState(const TaskState&) = delete;
    TaskState& operator=(const TaskState&) = delete;
    ~TaskState();

    /// Raised when the last handle to a failed task goes and nobody has looked at its error.
    static Event<std::exception_ptr>& OnUnobservedFailure();

    TaskStatus GetStatus() const { return status; }
    std::exception_ptr ObserveError();
    /// Throws what kept the task from succeeding.
    void RequireSuccess();

    /// No error means success; an `OperationCanceledException` means canceled. Continuations run inside this call.
    void Settle(std::exception_ptr outcome);
    /// Runs at once when the task is already settled.
    void WhenSettled(std::function<void()> continuation);

private:
    TaskStatus status = TaskStatus::Pending;
    std::exception_ptr error;
    bool isObserved = false;
    std::vector<std::function<void()>> continuations;
};

template <class T>
struct TaskResult : TaskState {
    std::optional<T> Value;
};

template <>
struct TaskResult<void> : TaskState {};

std::exception_ptr MakeCancellation();

} // namespace Quenlo
