#pragma once

#include "core/events/Delegate.h"

#include <algorithm>
#include <ranges>
#include <vector>

namespace Quenlo {

/// Listeners that are called newest first. Unlike with an `Event`, one that is removed during a raise is not called.
template <class... Args>
class ListenerStack {
public:
    using Listener = Callback<Args...>;

    void Add(Listener listener) { listeners.push_back(std::move(listener)); }

    /// Drops the oldest equal listener, if there is one.
    void Remove(const Listener& listener) {
        if (const auto found = std::ranges::find(listeners, listener); found != listeners.end())
            listeners.erase(found);
    }

    bool Contains(const Listener& listener) const { return std::ranges::find(listeners, listener) != listeners.end(); }
    void Clear() { listeners.clear(); }

    /// The stack must outlive the call.
    void Raise(const Args&... args) const {
        RaiseWhile([] { return true; }, args...);
    }

    /// Asks before each listener whether to call it.
    template <class Condition>
    void RaiseWhile(Condition shouldCall, const Args&... args) const {
        const std::vector<Listener> snapshot = listeners;
        for (const Listener& listener : snapshot | std::views::reverse)
            if (Contains(listener) && shouldCall())
                listener(args...);
    }

private:
    std::vector<Listener> listeners;
};

} // namespace Quenlo
