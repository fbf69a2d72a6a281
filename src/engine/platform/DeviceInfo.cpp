/*
 * Reads the machine's facts from Linux's `/sys` and `/proc`, `uname` and `sysconf`, gathers them
 * into one struct on the first request and hands out that same struct from then on.
 */
#include "engine/platform/DeviceInfo.h"

#include "core/text/Parse.h"
#include "core/text/Strings.h"

#include <sys/utsname.h>
#include <unistd.h>

#include <fstream>

namespace Quenlo::Engine {
namespace {

// A `long`, like the page product it divides: 4194304 pages of 4096 bytes overflow an `int` but
// come out as 16384.
constexpr long BytesPerMegabyte = 1024 * 1024;

std::string ReadModel() {
    std::string model;
    std::getline(std::ifstream("/sys/class/dmi/id/product_name"), model);
    return model;
}

/// The lines read "name : value", and repeat for each processor.
std::string ReadProcessorFact(std::string_view name) {
    std::ifstream file("/proc/cpuinfo");
    // The name must match in full once trimmed, and the first match ends the search, so the
    // megahertz are those of the first processor listed.
    for (std::string line; std::getline(file, line);)
        if (const size_t colon = line.find(':'); colon != std::string::npos && Trim(line.substr(0, colon)) == name)
            return std::string(Trim(line.substr(colon + 1)));
    return {};
}

DeviceInfo Query() {
    utsname system{};
    uname(&system);
    const std::string processorType = ReadProcessorFact("model name");
    return {
        .Model = ReadModel(),
        .OperatingSystem = std::string(system.sysname) + " " + system.release,
        .ProcessorType = processorType.empty() ? system.machine : processorType,
        .ProcessorCount = static_cast<int>(sysconf(_SC_NPROCESSORS_ONLN)),
        .ProcessorMegahertz = static_cast<int>(TryParseDouble(ReadProcessorFact("cpu MHz")).value_or(0)),
        .MemoryMegabytes = static_cast<int>(sysconf(_SC_PHYS_PAGES) * sysconf(_SC_PAGESIZE) / BytesPerMegabyte),
    };
}

} // namespace

const DeviceInfo& DeviceInfo::Get() {
    static const DeviceInfo info = Query();
    return info;
}

} // namespace Quenlo::Engine
