/*
 * Sends each message first to standard error, unless it is plain information, and then to the
 * listeners. Exceptions are turned into a text and a stack trace and take the same path.
 */
#include "core/log/Log.h"

#include "core/errors/Exceptions.h"
#include "core/events/ThreadSafeEvent.h"

#include <cstdio>

namespace Quenlo {
namespace {

ThreadSafeEvent<const LogMessage&> listeners;

void Print(const LogMessage& message) {
    // Errors, asserts and exceptions share one label. Plain information does not get here, as
    // `Write` holds it back.
    const char* label = message.Type == LogType::Warning ? "warning" : "error";
    std::fputs(fmt::format("{}: {}\n{}", label, message.Text, message.StackTrace).c_str(), stderr);
}

} // namespace

void Log::Write(const LogMessage& message) {
    if (message.Type != LogType::Log)
        Print(message);
    listeners.Raise(message);
}

void Log::Exception(const std::exception_ptr& exception) {
    Write({DescribeException(exception), DescribeStackTrace(exception), LogType::Exception});
}

void Log::AddListener(const Listener& listener) {
    listeners.Add(listener);
}

void Log::RemoveListener(const Listener& listener) {
    listeners.Remove(listener);
}

// Belongs inside a catch block; elsewhere `std::current_exception` gives a null pointer.
void LogCurrentException() {
    Log::Exception(std::current_exception());
}

} // namespace Quenlo
