/*
 * Passes actions from any thread to the main one through a queue under a mutex.
 */
#include "core/tasks/MainThread.h"

#include "core/errors/Guarded.h"

#include <mutex>
#include <thread>
#include <utility>
#include <vector>

namespace Quenlo::MainThread {
namespace {

// Set during static initialization, so it relies on that happening on the main thread.
const std::thread::id mainThreadId = std::this_thread::get_id();

std::mutex postedMutex;
std::vector<std::function<void()>> posted;

std::vector<std::function<void()>> TakePosted() {
    const std::lock_guard lock(postedMutex);
    return std::exchange(posted, {});
}

} // namespace

bool IsCurrent() {
    return std::this_thread::get_id() == mainThreadId;
}

void Post(std::function<void()> action) {
    const std::lock_guard lock(postedMutex);
    posted.push_back(std::move(action));
}

void RunPosted() {
    // The lock is released before the actions run, so they may call `Post` themselves; what they
    // add waits for the next call.
    for (const std::function<void()>& action : TakePosted())
        Guarded(action);
}

void DropPosted() {
    TakePosted();
}

} // namespace Quenlo::MainThread
