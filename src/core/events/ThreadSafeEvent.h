#pragma once

#include "core/events/Event.h"

#include <mutex>

namespace Quenlo {

/// An `Event` that any thread may raise, subscribe to or leave. Handlers run on the raising thread, outside the lock.
template <class... Args>
class ThreadSafeEvent {
public:
    using Handler = Callback<Args...>;

    void Add(const Handler& handler) { Edit(&Event<Args...>::Add, handler); }
    void Remove(const Handler& handler) { Edit(&Event<Args...>::Remove, handler); }
    void Raise(const Args&... args) const { Copy().Raise(args...); }

private:
    Event<Args...> Copy() const {
        const std::lock_guard lock(mutex);
        return event;
    }

    /// Edits a copy, so a list that another thread is walking is never touched.
    void Edit(void (Event<Args...>::*edit)(const Handler&), const Handler& handler) {
        const std::lock_guard lock(mutex);
        Event<Args...> edited = event;
        (edited.*edit)(handler);
        event = edited;
    }

    mutable std::mutex mutex;
    Event<Args...> event;
};

} // namespace Quenlo
