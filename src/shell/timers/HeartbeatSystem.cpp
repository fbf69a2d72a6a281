/*
 * Keeps separate lists of members for scaled and unscaled time and passes the frame's time to
 * them. Adding only queues and removing only marks, so the lists stay unchanged while TickAll
 * walks them; AddQueuedTickables and RemoveMarkedTickables carry the changes out around the ticks.
 */
#include "shell/timers/HeartbeatSystem.h"

#include "core/containers/IsListed.h"
#include "core/object/ProcessWide.h"

namespace Quenlo {

HeartbeatSystem& HeartbeatSystem::Instance() {
    return ProcessWide<HeartbeatSystem>();
}

void HeartbeatSystem::AddTickable(const std::shared_ptr<ITickable>& tickable) {
    // Takes back a removal from the same frame: the member is still listed and keeps its place.
    tickable->markedForDestroy = false;
    if (!IsListed(GetListFor(*tickable), tickable) && !IsListed(tickablesToAdd, tickable))
        tickablesToAdd.push_back(tickable);
}

void HeartbeatSystem::RemoveTickable(ITickable& tickable) {
    tickable.markedForDestroy = true;
}

void HeartbeatSystem::AddQueuedTickables() {
    for (const std::shared_ptr<ITickable>& tickable : tickablesToAdd)
        if (!tickable->markedForDestroy)
            GetListFor(*tickable).push_back(tickable);
    tickablesToAdd.clear();
}

void HeartbeatSystem::Tick(float deltaTime) {
    TickAll(tickables, deltaTime);
}

void HeartbeatSystem::UnscaledTick(float unscaledDeltaTime) {
    TickAll(unscaledTickables, unscaledDeltaTime);
}

void HeartbeatSystem::RemoveMarkedTickables() {
    const auto isMarked = [](const std::shared_ptr<ITickable>& tickable) { return tickable->markedForDestroy; };
    std::erase_if(tickables, isMarked);
    std::erase_if(unscaledTickables, isMarked);
}

void HeartbeatSystem::OnPause() {
    for (const std::shared_ptr<ITickable>& tickable : tickables)
        tickable->OnApplicationPause();
}

void HeartbeatSystem::OnResume() {
    for (const std::shared_ptr<ITickable>& tickable : tickables)
        if (!tickable->markedForDestroy)
            tickable->OnApplicationResume();
}

void HeartbeatSystem::TickAll(const Members& members, float deltaTime) {
    // The mark is read just before each call, so a member removed by an earlier one is skipped in
    // the same frame.
    for (const std::shared_ptr<ITickable>& tickable : members)
        if (!tickable->markedForDestroy)
            tickable->Tick(deltaTime);
}

// UseUnscaledTime must not change while a member is listed, or AddTickable would search the other
// list and add it twice.
HeartbeatSystem::Members& HeartbeatSystem::GetListFor(const ITickable& tickable) {
    return tickable.UseUnscaledTime ? unscaledTickables : tickables;
}

} // namespace Quenlo
