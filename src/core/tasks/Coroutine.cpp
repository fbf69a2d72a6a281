/*
 * Tracks live coroutines by id and resumes those waiting for a frame. Construction registers a
 * coroutine and destruction removes it, so `Resume` can ignore an id whose coroutine is gone.
 * `Enqueue` fills one list, `BeginFrame` moves it to the other and `ResumeDue` works that one off.
 */
#include "core/tasks/Coroutine.h"

#include <map>
#include <vector>

namespace Quenlo {
namespace {

std::map<Coroutine::Id, Coroutine*> liveCoroutines;
Coroutine::Id lastId = 0;

std::vector<Coroutine::Id> dueNextFrame;
std::vector<Coroutine::Id> dueThisFrame;

} // namespace

Coroutine::Coroutine(std::shared_ptr<TaskState> state) : state(std::move(state)), id(++lastId) {
    liveCoroutines.emplace(id, this);
}

Coroutine::~Coroutine() {
    liveCoroutines.erase(id);
}

std::suspend_never Coroutine::final_suspend() noexcept {
    state->Settle(error);
    return {};
}

void Coroutine::Resume(Id id) {
    const auto found = liveCoroutines.find(id);
    if (found == liveCoroutines.end())
        return;
    const Coroutine& coroutine = *found->second;
    if (coroutine.trackedOwner.IsSet() && !coroutine.trackedOwner.IsAlive()) {
        // Destroying the frame destroys `coroutine` and its `state` member too, so this copy keeps
        // the state for settling.
        const std::shared_ptr<TaskState> orphaned = coroutine.state;
        coroutine.frame.destroy();
        orphaned->Settle(MakeCancellation());
    } else {
        coroutine.frame.resume();
    }
}

void Coroutine::DropAll() {
    // Looks up the last entry afresh each time, since destroying a frame erases its entry from the
    // map.
    while (!liveCoroutines.empty())
        liveCoroutines.rbegin()->second->frame.destroy();
    dueNextFrame.clear();
    dueThisFrame.clear();
}

void NextFrame::Enqueue(Coroutine::Id id) {
    dueNextFrame.push_back(id);
}

void NextFrame::BeginFrame() {
    dueThisFrame.insert(dueThisFrame.end(), dueNextFrame.begin(), dueNextFrame.end());
    dueNextFrame.clear();
}

void NextFrame::ResumeDue() {
    // A coroutine that waits for another frame here joins `dueNextFrame`, leaving the list being
    // walked unchanged.
    for (const Coroutine::Id id : dueThisFrame)
        Coroutine::Resume(id);
    dueThisFrame.clear();
}

} // namespace Quenlo
