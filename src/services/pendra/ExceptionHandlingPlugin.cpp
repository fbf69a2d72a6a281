/*
 * Sends exceptions to the native side with the stack trace split into one entry per recognised
 * frame. Both dispatch functions go through `Report`, and the fatal one then ends the process. A
 * trace in which no frame is recognised gives an empty list.
 */
#include "services/pendra/ExceptionHandlingPlugin.h"

#include "core/errors/Guarded.h"
#include "services/pendra/AndroidPluginManager.h"

#include <cstdio>
#include <cstdlib>
#include <regex>

namespace Quenlo::Pendra::ExceptionHandlingPlugin {
namespace {

constexpr int MethodGroup = 1;
constexpr int ArgumentsGroup = 2;

const std::regex& GetStackTraceLineRegex() {
    // The optional tail swallows the source position; without it, ` (at Main.cs:12)` would match
    // as a frame of its own. `A:Run(Int32) (at Main.cs:12)` ends up as `A:Run;(Int32)`.
    static const std::regex pattern(R"(([^()]+)(\([^()]*?\))(?:\s(?:\[.*\]\s*in\s|\(at\s*).*:\d+)?)");
    return pattern;
}

void Report(std::string_view method, std::string_view message, const std::string& stackTrace) {
    AndroidPluginManager::ActivityCall(method, {message, GetMatchSeparateStacktrace(stackTrace)});
}

} // namespace

void Init() {
    // The pattern is built on first use; doing that now spares the first exception the work.
    GetStackTraceLineRegex();
}

void DispatchException(std::string_view message, const std::string& stackTrace) {
    Report("reportNonFatalError", message, stackTrace);
}

void DispatchFatalException(std::string_view message, const std::string& stackTrace) {
    Guarded([&] { Report("dispatchException", message, stackTrace); });
    // `_Exit` runs no destructors or `atexit` handlers and need not flush streams, so buffered
    // output is written here first.
    std::fflush(nullptr);
    std::_Exit(EXIT_FAILURE);
}

std::vector<std::string> GetMatchSeparateStacktrace(const std::string& stackTrace) {
    std::vector<std::string> lines;
    const std::sregex_iterator end;
    for (std::sregex_iterator frame(stackTrace.begin(), stackTrace.end(), GetStackTraceLineRegex()); frame != end;
         ++frame)
        lines.push_back(frame->str(MethodGroup) + ";" + frame->str(ArgumentsGroup));
    return lines;
}

} // namespace Quenlo::Pendra::ExceptionHandlingPlugin
