#pragma once

#include <string>
#include <vector>

/// Keeps the list of log-file paths that the support mail attaches. The first use in a process adds a path for that
/// process. Nothing is written to the files, so a path may name none. Main thread only.
namespace Quenlo::FileLogger {

/// This process's path, in the persistent data folder.
std::string GetLogPath();
/// Oldest first, ending with this process's.
std::vector<std::string> GetLogPaths();

/// Moves on to a path stamped with the current local time, and stores it at the end of the list.
void CreateNewLogFile();

} // namespace Quenlo::FileLogger
