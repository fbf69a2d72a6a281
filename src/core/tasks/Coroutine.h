#pragma once

#include "core/tasks/TaskState.h"

#include <coroutine>
#include <cstdint>
#include <memory>

namespace Quenlo {

/// The part of a task's coroutine frame that does not depend on its result. Waiting coroutines are resumed by id,
/// so whatever they wait for may outlive them.
class Coroutine {
public:
    using Id = uint64_t;

    Coroutine(const Coroutine&) = delete;
    Coroutine& operator=(const Coroutine&) = delete;

    /// Cancels the coroutine instead when its owner has died in the meantime.
    static void Resume(Id id);
    /// Frees every waiting coroutine without resuming it, at shutdown.
    static void DropAll();

    Id GetId() const { return id; }

    std::suspend_never initial_suspend() noexcept { return {}; }
    std::suspend_never final_suspend() noexcept;
    void unhandled_exception() { error = std::current_exception(); }

protected:
    explicit Coroutine(std::shared_ptr<TaskState> state);
    ~Coroutine();

    template <class Owner>
    void BelongTo(Owner& candidate) {
        if constexpr (requires { candidate.weak_from_this(); })
            sharedOwner = candidate.weak_from_this().lock();
        if constexpr (std::is_convertible_v<Owner*, const Trackable*>)
            if (!sharedOwner)
                trackedOwner = LifeTokenOf(candidate);
    }

    std::shared_ptr<TaskState> state;
    std::coroutine_handle<> frame;

private:
    Id id;
    std::exception_ptr error;
    std::shared_ptr<const void> sharedOwner;
    LifeToken trackedOwner;
};

/// `co_await NextFrame();` goes on in the task phase of the next frame.
struct NextFrame {
    bool await_ready() const { return false; }
    void await_resume() const {}

    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> waiting) const {
        Enqueue(waiting.promise().GetId());
    }

    /// The frame loop calls these two: the first at the start of a frame, the second in its task phase.
    static void BeginFrame();
    static void ResumeDue();

private:
    static void Enqueue(Coroutine::Id id);
};

} // namespace Quenlo
