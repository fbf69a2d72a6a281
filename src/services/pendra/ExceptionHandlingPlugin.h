#pragma once

#include <string>
#include <string_view>
#include <vector>

/// Hands exceptions to the native crash reporting. Main thread only.
namespace Quenlo::Pendra::ExceptionHandlingPlugin {

/// Prepares the reading of stack traces, so that a crash need not. The first report does it otherwise.
void Init();

/// Reports an error that the game survives.
void DispatchException(std::string_view message, const std::string& stackTrace);

/// Reports a crash. The native side ends the process; should it return or fail instead, the process ends here, with a
/// failure code and without running any more of the game.
[[noreturn]] void DispatchFatalException(std::string_view message, const std::string& stackTrace);

/// One "method;(arguments)" per frame, without its file and line. The method part is all that stood before the
/// arguments, line break included, so the entries read as a trace again when they are put end to end.
std::vector<std::string> GetMatchSeparateStacktrace(const std::string& stackTrace);

} // namespace Quenlo::Pendra::ExceptionHandlingPlugin
