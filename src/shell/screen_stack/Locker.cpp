/*
 * Keeps the id of each hold in a list, and raises an event only when that list stops being empty
 * or becomes empty again.
 */
#include "shell/screen_stack/Locker.h"

#include "shell/screen_stack/ScreenStackLogger.h"

namespace Quenlo {

void LockHandle::Unlock() const {
    if (locker)
        locker->ReleaseLock(id);
}

LockHandle Locker::Lock() {
    ScreenStackLogger::Log("Will lock: {0}", activeLocks.size());
    LockHandle handle;
    handle.locker = this;
    // Ids start at 1, so the 0 of a default handle matches no hold.
    handle.id = activeLocks.emplace_back(++lastId);
    ScreenStackLogger::Log("Did lock: {0}", activeLocks.size());
    if (activeLocks.size() == 1)
        OnLock.Raise();
    return handle;
}

void Locker::ReleaseLock(uint64_t id) {
    ScreenStackLogger::Log("Will unlock: {0}", activeLocks.size());
    // With holds 1 and 2, releasing 1 leaves the lock held and raises nothing; releasing 1 again
    // ends here.
    if (std::erase(activeLocks, id) == 0)
        return ScreenStackLogger::Log("Did not unlock, lock not active");
    ScreenStackLogger::Log("Did unlock: {0}", activeLocks.size());
    if (activeLocks.empty())
        OnUnlock.Raise();
}

} // namespace Quenlo
