#pragma once

#include "core/errors/Guarded.h"
#include "core/events/Delegate.h"

#include <memory>
#include <vector>

namespace Quenlo {

/// The handlers of an event. The list is copied on write, so holding the old one is a snapshot that costs nothing.
class HandlerList {
public:
    using Snapshot = std::shared_ptr<const std::vector<CallTarget>>;

    void Add(const CallTarget& handler);
    void RemoveLast(const CallTarget& handler);
    void RemoveOwnedBy(const LifeToken& owner);
    void Clear() { handlers.reset(); }

    bool Contains(const CallTarget& handler) const;
    bool HasLiveHandlers() const;
    Snapshot TakeSnapshot() const { return handlers; }

private:
    std::vector<CallTarget>& Edit();

    std::shared_ptr<std::vector<CallTarget>> handlers;
};

/// Calls its handlers synchronously, in subscription order, as they stood when the raise began. Handlers may
/// subscribe, unsubscribe, raise again or destroy the event. One whose object is gone is skipped; an exception
/// ends the raise and reaches the raiser. Raising allocates nothing.
template <class... Args>
class Event {
public:
    using Handler = Callback<Args...>;

    /// Adding a handler twice calls it twice.
    void Add(const Handler& handler) { handlers.Add(handler.target); }
    /// Drops the last equal handler, if there is one.
    void Remove(const Handler& handler) { handlers.RemoveLast(handler.target); }
    bool Contains(const Handler& handler) const { return handlers.Contains(handler.target); }

    template <class Owner, class Callable>
    void Add(const Owner& owner, Callable callable) {
        Add(Handler(owner, std::move(callable)));
    }

    template <class Owner, class Class, class Method>
    void Remove(const Owner& owner, Method Class::* method) {
        if (owner)
            Remove(Handler(owner, method));
    }

    /// Subscribes unless the pair is subscribed already, for hooks that may come twice.
    template <class Owner, class Class, class Method>
    void AddUnique(const Owner& owner, Method Class::* method) {
        if (const Handler handler(owner, method); !Contains(handler))
            Add(handler);
    }

    /// Drops every handler of `owner`, lambdas included.
    template <class Owner>
    void RemoveAll(const Owner* owner) {
        handlers.RemoveOwnedBy(LifeTokenOf(*owner));
    }

    void Clear() { handlers.Clear(); }
    bool HasHandlers() const { return handlers.HasLiveHandlers(); }

    void Raise(const Args&... args) const {
        if (const HandlerList::Snapshot snapshot = handlers.TakeSnapshot())
            for (const CallTarget& handler : *snapshot)
                Handler::Call(handler, args...);
    }

    /// As `Raise`, but a handler's exception is logged and the others still run: how the engine calls the game.
    void RaiseGuarded(const Args&... args) const {
        if (const HandlerList::Snapshot snapshot = handlers.TakeSnapshot())
            for (const CallTarget& handler : *snapshot)
                Guarded([&] { Handler::Call(handler, args...); });
    }

private:
    HandlerList handlers;
};

} // namespace Quenlo
