/*
 * Holds one task outcome from pending to settled. `Settle` derives the status from an exception
 * pointer, stores both and then runs the queued continuations, while `WhenSettled` queues one or,
 * once settled, runs it directly. Taking the error through `ObserveError` or `RequireSuccess`
 * marks it as seen, and the destructor reports a failure that still lacks that mark.
 */
#include "core/tasks/TaskState.h"

#include "core/errors/Exceptions.h"
#include "core/log/Log.h"

#include <utility>

namespace Quenlo {
namespace {

// The type behind an `exception_ptr` shows only when it is thrown, so this rethrows it and lets
// the catch clauses choose.
TaskStatus StatusOf(const std::exception_ptr& outcome) {
    if (!outcome)
        return TaskStatus::Succeeded;
    try {
        std::rethrow_exception(outcome);
    } catch (const OperationCanceledException&) {
        return TaskStatus::Canceled;
    } catch (...) {
        return TaskStatus::Failed;
    }
}

} // namespace

TaskState::~TaskState() {
    if (status != TaskStatus::Failed || isObserved)
        return;
    Log::Error("A task failed and nobody awaited it: {}", DescribeException(error));
    OnUnobservedFailure().RaiseGuarded(error);
}

Event<std::exception_ptr>& TaskState::OnUnobservedFailure() {
    static Event<std::exception_ptr> event;
    return event;
}

std::exception_ptr TaskState::ObserveError() {
    isObserved = true;
    return error;
}

void TaskState::RequireSuccess() {
    if (status == TaskStatus::Pending)
        throw InvalidOperationException("The task has not finished");
    // A canceled task holds an error as well, so it throws its `OperationCanceledException` here.
    if (error)
        std::rethrow_exception(ObserveError());
}

void TaskState::Settle(std::exception_ptr outcome) {
    if (status != TaskStatus::Pending)
        return;
    status = StatusOf(outcome);
    error = std::move(outcome);
    // Status and error are already in place for the continuations to read. The list is moved out
    // first, so the loop does not depend on the member.
    for (const std::function<void()>& continuation : std::exchange(continuations, {}))
        Guarded(continuation);
}

void TaskState::WhenSettled(std::function<void()> continuation) {
    if (status == TaskStatus::Pending)
        continuations.push_back(std::move(continuation));
    else
        continuation();
}

std::exception_ptr MakeCancellation() {
    return std::make_exception_ptr(OperationCanceledException("A task was canceled."));
}

} // namespace Quenlo
