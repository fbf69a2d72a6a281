/*
 * Keeps handlers in a shared vector that is copied before an edit if anyone else holds it, so a
 * raise in progress goes on walking its old list.
 */
#include "core/events/Event.h"

#include "core/containers/IsListed.h"

#include <algorithm>

namespace Quenlo {

void HandlerList::Add(const CallTarget& handler) {
    if (!handler.IsCallable())
        return;
    std::vector<CallTarget>& list = Edit();
    // Pooled objects outlive thousands of subscribers that never unsubscribe.
    std::erase_if(list, [](const CallTarget& old) { return !old.IsCallable(); });
    list.push_back(handler);
}

void HandlerList::RemoveLast(const CallTarget& handler) {
    // Checked first, so a miss copies nothing and the search below is sure to succeed.
    if (!Contains(handler))
        return;
    std::vector<CallTarget>& list = Edit();
    // A reverse iterator's base is one past its element: for A, B, A, removing A gives base 3 and
    // erases index 2.
    list.erase(std::find(list.rbegin(), list.rend(), handler).base() - 1);
}

void HandlerList::RemoveOwnedBy(const LifeToken& owner) {
    if (handlers)
        std::erase_if(Edit(), [&](const CallTarget& handler) { return handler.Owner == owner; });
}

bool HandlerList::Contains(const CallTarget& handler) const {
    return handlers && IsListed(*handlers, handler);
}

bool HandlerList::HasLiveHandlers() const {
    return handlers && std::ranges::any_of(*handlers, &CallTarget::IsCallable);
}

// Must be called before each change, as a snapshot may have been taken since the last one.
std::vector<CallTarget>& HandlerList::Edit() {
    if (!handlers)
        handlers = std::make_shared<std::vector<CallTarget>>();
    else if (handlers.use_count() > 1)
        handlers = std::make_shared<std::vector<CallTarget>>(*handlers);
    return *handlers;
}

} // namespace Quenlo
