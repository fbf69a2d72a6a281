#include "engine/platform/Heap.h"

#include "core/log/WorkLog.h"

#include <malloc.h>

namespace Quenlo::Engine {

void GiveLargeBlocksBackWhenFreed() {
    constexpr int LargeBlock = 1024 * 1024;
    // More than a software rasteriser needs for one frame, or the heap's end would be given back and taken again in
    // each of them, which triples what the hub costs.
    constexpr int SpareAtHeapEnd = 32 * 1024 * 1024;
    mallopt(M_MMAP_THRESHOLD, LargeBlock);
    mallopt(M_TRIM_THRESHOLD, SpareAtHeapEnd);
    // A heap for each worker would hold on to as much again as the largest load needed.
    mallopt(M_ARENA_MAX, 1);
}

void GiveFreeMemoryBack() {
    // Looking for gaps takes long, even when there are hardly any.
    constexpr size_t WorthGivingBack = 8 * 1024 * 1024;
    const WorkLog::Note note("trim the heap");
    if (mallinfo2().fordblks >= WorthGivingBack)
        malloc_trim(0);
}

} // namespace Quenlo::Engine
