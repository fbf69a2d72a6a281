#include "engine/platform/Heap.h"

#include <malloc.h>

namespace Quenlo::Engine {

void GiveLargeBlocksBackWhenFreed() {
    constexpr int LargeBlock = 256 * 1024;
    // Without it the heap's end would be given back and taken again in every frame.
    constexpr int SpareAtHeapEnd = 4 * 1024 * 1024;
    mallopt(M_MMAP_THRESHOLD, LargeBlock);
    mallopt(M_TRIM_THRESHOLD, SpareAtHeapEnd);
}

} // namespace Quenlo::Engine
