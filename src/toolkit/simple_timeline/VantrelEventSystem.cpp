/*
 * Keeps a list of callbacks for each event and runs them in the order they subscribed when that
 * event is emitted. The current system is reached through one process-wide reference, which a new
 * system overwrites as it is created. A receiver looks the system up when it starts and keeps its
 * own reference, so that it later unsubscribes from the system it joined, even if another has
 * become current.
 */
#include "toolkit/simple_timeline/VantrelEventSystem.h"

#include "core/log/Log.h"
#include "core/object/ProcessWide.h"

#include <algorithm>

namespace Quenlo::Vantrel {

Ref<VantrelEventSystem> VantrelEventSystem::GetInstance() {
    return ProcessWide<Ref<VantrelEventSystem>>();
}

void VantrelEventSystem::WhenCreated() {
    ProcessWide<Ref<VantrelEventSystem>>() = this;
}

void VantrelEventSystem::SubscribeEvent(VantrelEvent event, Callback<> callback) {
    callbacksByEvent[event].push_back(std::move(callback));
}

void VantrelEventSystem::UnsubscribeEvent(VantrelEvent event, const Callback<>& callback) {
    std::vector<Callback<>>& callbacks = callbacksByEvent[event];
    // Removes only the first equal callback, so one that was subscribed twice stays subscribed
    // once.
    if (const auto found = std::ranges::find(callbacks, callback); found != callbacks.end())
        callbacks.erase(found);
    else
        Log::Error("WTF, event should be removed: {} {}", EnumName(event), StackTrace::Capture().ToString());
}

void VantrelEventSystem::EmitEvent(VantrelEvent event) {
    const std::vector<Callback<>>& callbacks = callbacksByEvent[event];
    if (callbacks.empty())
        Log::Error("Event of type {} not found! There are no active subscribers for this event.", EnumName(event));
    // Goes by index because a callback that subscribes to this event can make the vector
    // reallocate, which would invalidate iterators.
    for (size_t index = 0; index < callbacks.size(); ++index)
        callbacks[index]();
}

void VantrelEventReceiver::Describe(FieldTable<VantrelEventReceiver>& table) {
    table.Field("event", &VantrelEventReceiver::Received);
    table.Field("calls", &VantrelEventReceiver::Calls);
}

void VantrelEventReceiver::InvokeEvent() {
    std::ranges::for_each(Calls, &MethodCall::Invoke);
}

void VantrelEventReceiver::WhenStarted() {
    subscribedTo = VantrelEventSystem::GetInstance();
    subscribedTo->SubscribeEvent(Received, {this, &VantrelEventReceiver::InvokeEvent});
}

void VantrelEventReceiver::WhenDestroyed() {
    // Empty when the object is destroyed before it has started, or when the system went first.
    if (subscribedTo)
        subscribedTo->UnsubscribeEvent(Received, {this, &VantrelEventReceiver::InvokeEvent});
}

} // namespace Quenlo::Vantrel
