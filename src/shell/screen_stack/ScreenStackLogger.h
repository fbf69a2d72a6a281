#pragma once

#include <fmt/format.h>

#include <memory>
#include <string>

namespace Quenlo {

class IScreenStackLogger {
public:
    virtual ~IScreenStackLogger() = default;

    virtual void Log(const std::string& line) = 0;
};

/// The screen machine's trace. It is silent until a logger is registered, which the shipped game never does.
namespace ScreenStackLogger {

void Register(std::unique_ptr<IScreenStackLogger> logger);
void Write(fmt::string_view format, fmt::format_args args);

template <class... Args>
void Log(fmt::format_string<const Args&...> format, const Args&... args) {
    Write(format, fmt::make_format_args(args...));
}

} // namespace ScreenStackLogger
} // namespace Quenlo
