#pragma once

#include <cstdint>

namespace Quenlo::Engine {

/// The memory that this process holds and that the machine has left. What the system does not say is 0.
struct MemoryUsage {
    /// Asks the system anew, so it is not for every frame.
    static MemoryUsage Measure();

    int64_t VirtualBytes = 0;
    int64_t ResidentBytes = 0;
    int64_t FreeSystemBytes = 0;
};

} // namespace Quenlo::Engine
