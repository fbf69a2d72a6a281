#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace Quenlo::Engine {

/// From now on, a signal that ends the process, such as a segmentation fault, leaves the stack trace in `traceFile` and
/// starts this program once more with `arguments`, which can then tell the player.
void ReportFatalSignals(const std::filesystem::path& traceFile, std::vector<std::string> arguments);

} // namespace Quenlo::Engine
