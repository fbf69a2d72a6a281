#include "engine/platform/Heap.h"

#include "core/log/WorkLog.h"

#include <malloc.h>
#include <sys/mman.h>

#include <cstdlib>
#include <thread>

namespace Quenlo::Engine {
namespace {

bool isLaunching = false;

/// Needs Linux 5.14; before, it does nothing.
void PutPagesUnder(uintptr_t address, size_t size) {
    // While it works, no thread can map or unmap anything.
    constexpr size_t Step = 256 * 1024;
    for (size_t offset = 0; offset < size; offset += Step)
        madvise(reinterpret_cast<void*>(address + offset), Step, MADV_POPULATE_WRITE);
}

} // namespace

void TakeRoomForLaunch() {
    // About what the launch takes from the heap.
    constexpr int Room = 96 * 1024 * 1024;
    constexpr size_t Page = 4096;
    isLaunching = true;
    // A heap for each worker would hold on to as much again as the largest load needed.
    mallopt(M_ARENA_MAX, 1);
    mallopt(M_MMAP_MAX, 0);
    mallopt(M_TRIM_THRESHOLD, 2 * Room);
    void* const room = std::aligned_alloc(Page, Room);
    const auto address = reinterpret_cast<uintptr_t>(room);
    std::free(room);
    std::thread(PutPagesUnder, address, Room).detach();
}

void GiveLargeBlocksBackWhenFreed() {
    constexpr int UsualMostLargeBlocks = 65536;
    // More than the graphics driver's buffers of a megabyte: it takes a new one every second or so, and clearing fresh
    // pages for it doubles what that frame costs.
    constexpr int LargeBlock = 5 * 256 * 1024;
    // More than a software rasteriser needs for one frame, or the heap's end would be given back and taken again in
    // each of them, which triples what the hub costs.
    constexpr int SpareAtHeapEnd = 32 * 1024 * 1024;
    mallopt(M_MMAP_THRESHOLD, LargeBlock);
    mallopt(M_TRIM_THRESHOLD, SpareAtHeapEnd);
    mallopt(M_MMAP_MAX, UsualMostLargeBlocks);
    isLaunching = false;
}

void GiveFreeMemoryBack() {
    // Looking for gaps takes long, even when there are hardly any.
    constexpr size_t WorthGivingBack = 8 * 1024 * 1024;
    const WorkLog::Note note("trim the heap");
    if (!isLaunching && mallinfo2().fordblks >= WorthGivingBack)
        malloc_trim(0);
}

} // namespace Quenlo::Engine
