#pragma once

#include "core/events/Event.h"

#include <cstdint>
#include <vector>

namespace Quenlo {

class Locker;

/// One party's hold on a `Locker`. Only `Unlock` releases it, not dropping it; doing so twice is harmless.
class LockHandle {
public:
    LockHandle() = default;

    void Unlock() const;

private:
    friend class Locker;

    Ref<Locker> locker;
    uint64_t id = 0;
};

/// A lock that any number of parties can hold at once.
class Locker : public Trackable {
public:
    /// Raised for the first hold and for the release of the last.
    Event<> OnLock;
    Event<> OnUnlock;

    bool IsLocked() const { return !activeLocks.empty(); }
    [[nodiscard]] LockHandle Lock();

private:
    friend class LockHandle;

    void ReleaseLock(uint64_t id);

    std::vector<uint64_t> activeLocks;
    uint64_t lastId = 0;
};

} // namespace Quenlo
