#include "host/services/ReportService.h"

#include "core/bytes/Files.h"
#include "core/errors/Exceptions.h"
#include "core/text/Strings.h"
#include "core/time/Clock.h"

#include <cstdio>
#include <fstream>

namespace Quenlo::Host {

using namespace Engine;

namespace {

namespace fs = std::filesystem;

fs::path FindFreeCrashName(const fs::path& folder) {
    const std::string moment = Clock::UtcNow().ToString("yyyyMMdd-HHmmss");
    for (int number = 1;; ++number)
        if (fs::path name = folder / fmt::format("crash-{}-{}.txt", moment, number); !fs::exists(name))
            return name;
}

/// The lines keep their own breaks, and have a semicolon before each argument list.
std::string JoinStackLines(const std::vector<std::string>& lines) {
    return Replace(Join(lines, ""), ";(", "(");
}

/// `fmt::print` would throw once the terminal is closed.
void Tell(const std::string& line) {
    std::fputs(line.c_str(), stderr);
}

} // namespace

ReportService::ReportService(HostContext& context) : Service(context) {
    Switchboard::Methods& activity = context.Calls.OfActivity();
    activity.Handle("addBqEvent", [this](const NativeCall& call) { AppendEvent(call[0].AsText()); });
    activity.Handle("dispatchException",
                    [this](const NativeCall& call) { Crash(call[0].AsText(), call[1].AsTexts()); });
    // Nothing is uploaded, and an error that the game survives is in the log already.
    activity.Ignore({"sendBqEventsToBackend", "logAppsFlyerEvent", "reportNonFatalError"});
}

/// An event that cannot be written is lost: the player is told only of what matters to them.
void ReportService::AppendEvent(const std::string& event) const {
    const std::string line = Replace(event, "\n", " ") + "\n";
    if (line.size() > MaxEventFileBytes)
        return;
    const fs::path file = context.DataFolder / "events.jsonl";
    std::error_code error;
    if (const uintmax_t size = fs::file_size(file, error); !error && size + line.size() > MaxEventFileBytes) {
        fs::rename(file, context.DataFolder / "events.old.jsonl", error);
        if (error)
            return;
    }
    std::ofstream(file, std::ios::app) << line;
}

/// Nothing is committed, so the frame that failed leaves no trace in the saved game.
void ReportService::Crash(const std::string& message, const std::vector<std::string>& stackLines) const {
    try {
        const fs::path file = FindFreeCrashName(context.DataFolder);
        WriteFileAtomically(
            file, fmt::format("{}\n{}\n{}\n", Clock::UtcNow().ToIso8601(), message, JoinStackLines(stackLines)));
        Tell(fmt::format("The game has crashed. The report is in {}\n", file.string()));
    } catch (const std::exception& error) {
        Tell(fmt::format("The game has crashed, and the report could not be written: {}\n", error.what()));
    }
    OnCrashed.RaiseGuarded();
    std::fflush(nullptr);
    std::_Exit(EXIT_FAILURE);
}

} // namespace Quenlo::Host
