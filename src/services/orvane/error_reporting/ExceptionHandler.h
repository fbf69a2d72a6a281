#pragma once

#include <exception>

/// Turns the exceptions and failed assertions in the log into native reports. Each is fatal, except the failure of a
/// task that nobody awaited, and nothing is reported after the first fatal one. Reports go out on the main thread: a
/// fatal one logged there goes at once and does not return; all others wait for the next frame.
namespace Quenlo::Orvane::ExceptionHandler {

/// Starts watching the logging hub. A second call does nothing.
void Init();

/// Logs a caught exception as fatal. Safe on any thread.
void DispatchFatalException(const std::exception_ptr& exception);

/// Logs a caught exception as one that the game survives. Safe on any thread.
void DispatchNonFatalException(const std::exception_ptr& exception);

} // namespace Quenlo::Orvane::ExceptionHandler
