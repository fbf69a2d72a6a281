/*
 * Reads page counts from Linux's proc files and sysconf, and multiplies them by the page size to
 * get bytes.
 */
#include "engine/platform/MemoryUsage.h"

#include <unistd.h>

#include <fstream>

namespace Quenlo::Engine {

MemoryUsage MemoryUsage::Measure() {
    // Both stay 0 if the file cannot be opened.
    int64_t virtualPages = 0;
    int64_t residentPages = 0;
    std::ifstream("/proc/self/statm") >> virtualPages >> residentPages;
    const int64_t pageBytes = sysconf(_SC_PAGESIZE);
    return {
        .VirtualBytes = virtualPages * pageBytes,
        .ResidentBytes = residentPages * pageBytes,
        .FreeSystemBytes = sysconf(_SC_AVPHYS_PAGES) * pageBytes,
    };
}

} // namespace Quenlo::Engine
