/*
 * Keeps the list of log paths in the engine's preferences as one joined string, so it outlasts the
 * process. The process-wide `LogFiles` adds a path when it is constructed, and `CreateNewLogFile`
 * adds more through the same method.
 */
#include "shell/logs/FileLogger.h"

#include "core/object/ProcessWide.h"
#include "core/text/Strings.h"
#include "core/time/Clock.h"
#include "engine/application/Application.h"
#include "engine/application/EnginePreferences.h"

#include <fmt/format.h>
#include <unistd.h>

namespace Quenlo::FileLogger {
namespace {

using namespace Engine;

constexpr std::string_view PathsKey = "FileLogger.LogFilePaths";
constexpr std::string_view Separator = ",";

std::string MakePath() {
    // The process id tells apart two processes that start within the same second.
    const std::string name = fmt::format("QnAppLog_{}_{}.log", Clock::Now().ToString("yyyy-MM-dd-HH-mm-ss"), getpid());
    return Application::GetSettings().PersistentDataPath / name;
}

struct LogFiles {
    std::vector<std::string> Paths;

    LogFiles() { AddNewPath(); }

    void AddNewPath() {
        const std::string path = MakePath();
        // Dropping empty parts makes a blank preference an empty list, not a list with one empty
        // path.
        Paths = Split(EnginePreferences::GetString(PathsKey), Separator, EmptyParts::Drop);
        // Two calls within one second make the same path, which is then listed once. Either way
        // the list ends with the current path, so `back()` has an entry to return.
        if (Paths.empty() || Paths.back() != path)
            Paths.push_back(path);
        EnginePreferences::SetString(PathsKey, Join(Paths, Separator));
    }
};

} // namespace

std::string GetLogPath() {
    return ProcessWide<LogFiles>().Paths.back();
}

std::vector<std::string> GetLogPaths() {
    return ProcessWide<LogFiles>().Paths;
}

void CreateNewLogFile() {
    ProcessWide<LogFiles>().AddNewPath();
}

} // namespace Quenlo::FileLogger
