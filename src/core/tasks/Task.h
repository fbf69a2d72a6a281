#pragma once

#include "core/errors/Exceptions.h"
#include "core/tasks/Coroutine.h"

#include <memory>
#include <utility>
#include <vector>

namespace Quenlo {

template <class T>
class TaskPromise;

/// Logs the task's failure, should it fail, as an uncaught exception.
void LogFailureOf(const std::shared_ptr<TaskState>& state);

/// Work that finishes later. A function that returns a task is a coroutine that starts at once, runs on the main
/// thread and goes on whether or not the handle is kept.
///
/// Its owner is `this` (or a free function's first argument). An owner held by `shared_from_this` is kept alive until
/// the coroutine ends; a `Trackable` one that dies cancels it at its next resumption. Take other arguments by value,
/// and never make a lambda a coroutine: its captures die at the first wait.
template <class T = void>
class [[nodiscard]] Task {
public:
    using promise_type = TaskPromise<T>;

    /// Stands for no work; only `IsSet` may be asked.
    Task() = default;
    explicit Task(std::shared_ptr<TaskResult<T>> state) : state(std::move(state)) {}

    bool IsSet() const { return state != nullptr; }
    TaskStatus GetStatus() const { return state->GetStatus(); }
    bool IsDone() const { return GetStatus() != TaskStatus::Pending; }
    std::exception_ptr GetError() const { return state->ObserveError(); }

    /// Throws the task's error, or when it has not finished.
    T GetResult() const {
        state->RequireSuccess();
        if constexpr (!std::is_void_v<T>)
            return *state->Value;
    }

    /// Calls back when the task ends in any way; at once if it already has.
    void WhenDone(Callback<> continuation) const { state->WhenSettled(std::move(continuation)); }

    /// For a task that nobody will await: a failure then counts as an uncaught exception.
    void Detach() const { LogFailureOf(state); }

    struct Awaiter {
        Task Awaited;

        bool await_ready() const { return Awaited.IsDone(); }
        T await_resume() const { return Awaited.GetResult(); }

        template <class Promise>
        void await_suspend(std::coroutine_handle<Promise> waiting) const {
            Awaited.state->WhenSettled([id = waiting.promise().GetId()] { Coroutine::Resume(id); });
        }
    };

    /// g++ 12 frees some temporaries inside a `co_await` expression twice, so only a named task can be awaited.
    Awaiter operator co_await() const& { return Awaiter{*this}; }
    Awaiter operator co_await() const&& = delete;

private:
    std::shared_ptr<TaskResult<T>> state;
};

/// The producing end of a task that is not a coroutine. The first outcome counts. Main thread only.
template <class T = void>
class TaskSource {
public:
    Task<T> GetTask() const { return Task<T>(state); }

    template <class... Result>
    void SetResult(Result&&... result) const {
        if constexpr (!std::is_void_v<T>)
            if (state->GetStatus() == TaskStatus::Pending)
                state->Value.emplace(std::forward<Result>(result)...);
        Settle(nullptr);
    }

    void SetError(std::exception_ptr error) const { Settle(std::move(error)); }
    void Cancel() const { Settle(MakeCancellation()); }

private:
    /// A continuation may destroy this source.
    void Settle(std::exception_ptr outcome) const { std::shared_ptr(state)->Settle(std::move(outcome)); }

    std::shared_ptr<TaskResult<T>> state = std::make_shared<TaskResult<T>>();
};

template <class T>
class TaskReturn : public Coroutine {
public:
    void return_value(T value) { static_cast<TaskResult<T>&>(*state).Value.emplace(std::move(value)); }

protected:
    using Coroutine::Coroutine;
};

template <>
class TaskReturn<void> : public Coroutine {
public:
    void return_void() {}

protected:
    using Coroutine::Coroutine;
};

template <class T>
class TaskPromise : public TaskReturn<T> {
public:
    TaskPromise() : TaskReturn<T>(std::make_shared<TaskResult<T>>()) {}

    template <class Owner, class... Others>
    explicit TaskPromise(Owner& owner, Others&...) : TaskPromise() {
        this->BelongTo(owner);
    }

    Task<T> get_return_object() {
        this->frame = std::coroutine_handle<TaskPromise>::from_promise(*this);
        return Task<T>(std::static_pointer_cast<TaskResult<T>>(this->state));
    }
};

Task<> CompletedTask();

} // namespace Quenlo
