#include "core/log/Log.h"

#include "core/errors/Exceptions.h"
#include "core/events/Event.h"

#include <cstdio>
#include <mutex>

namespace Quenlo {
namespace {

using LogEvent = Event<const LogMessage&>;

std::mutex listenersMutex;
LogEvent listeners;

LogEvent CopyListeners() {
    const std::lock_guard lock(listenersMutex);
    return listeners;
}

/// Edits a copy, so a list that another thread is walking is never touched.
void EditListeners(void (LogEvent::*edit)(const Log::Listener&), const Log::Listener& listener) {
    const std::lock_guard lock(listenersMutex);
    LogEvent edited = listeners;
    (edited.*edit)(listener);
    listeners = edited;
}

void Print(const LogMessage& message) {
    const char* label = message.Type == LogType::Warning ? "warning" : "error";
    std::fputs(fmt::format("{}: {}\n{}", label, message.Text, message.StackTrace).c_str(), stderr);
}

} // namespace

void Log::Write(const LogMessage& message) {
    if (message.Type != LogType::Log)
        Print(message);
    CopyListeners().Raise(message);
}

void Log::Exception(const std::exception_ptr& exception) {
    Write({DescribeException(exception), DescribeStackTrace(exception), LogType::Exception});
}

void Log::AddListener(const Listener& listener) {
    EditListeners(&LogEvent::Add, listener);
}

void Log::RemoveListener(const Listener& listener) {
    EditListeners(&LogEvent::Remove, listener);
}

void LogCurrentException() {
    Log::Exception(std::current_exception());
}

} // namespace Quenlo
