#pragma once

#include <string>

namespace Quenlo::Engine {

/// What the system says about the machine. Nothing in it identifies the player; what it does not say is empty or 0.
struct DeviceInfo {
    /// Asked once.
    static const DeviceInfo& Get();

    std::string Model;
    /// Its name and version.
    std::string OperatingSystem;
    std::string ProcessorType;
    int ProcessorCount = 0;
    int ProcessorMegahertz = 0;
    int MemoryMegabytes = 0;
};

} // namespace Quenlo::Engine
