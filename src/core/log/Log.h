#pragma once

#include "core/events/Delegate.h"

#include <fmt/format.h>

#include <exception>
#include <string>

namespace Quenlo {

enum class LogType { Error, Assert, Warning, Log, Exception };

struct LogMessage {
    std::string Text;
    std::string StackTrace;
    LogType Type = LogType::Log;
};

/// The one log. Every function may be called from any thread; listeners run on the thread that wrote the message.
/// Everything but plain information is also printed to standard error.
namespace Log {

using Listener = Callback<const LogMessage&>;

void Write(const LogMessage& message);
void Exception(const std::exception_ptr& exception);

void AddListener(const Listener& listener);
void RemoveListener(const Listener& listener);

template <class... Args>
void Info(fmt::format_string<Args...> format, Args&&... args) {
    Write({.Text = fmt::format(format, std::forward<Args>(args)...), .Type = LogType::Log});
}

template <class... Args>
void Warning(fmt::format_string<Args...> format, Args&&... args) {
    Write({.Text = fmt::format(format, std::forward<Args>(args)...), .Type = LogType::Warning});
}

template <class... Args>
void Error(fmt::format_string<Args...> format, Args&&... args) {
    Write({.Text = fmt::format(format, std::forward<Args>(args)...), .Type = LogType::Error});
}

} // namespace Log
} // namespace Quenlo
