#pragma once

namespace Quenlo {

/// Writes the exception being handled to the log.
void LogCurrentException();

/// Runs a callback; an exception is logged instead of unwinding the caller.
template <class Callable>
void Guarded(Callable&& callback) {
    try {
        callback();
    } catch (...) {
        LogCurrentException();
    }
}

} // namespace Quenlo
