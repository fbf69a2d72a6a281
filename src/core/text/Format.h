#pragma once

#include "core/time/DateTime.h"

#include <array>
#include <concepts>
#include <span>
#include <string>
#include <string_view>
#include <variant>

namespace Quenlo {

/// One value for a composite format. It owns its text, so a list of them can be kept and formatted again later.
class FormatArgument {
public:
    FormatArgument(std::string text) : value(std::move(text)) {}
    FormatArgument(std::string_view text) : value(std::string(text)) {}
    FormatArgument(const char* text) : value(std::string(text)) {}
    FormatArgument(char character) : value(std::string(1, character)) {}
    FormatArgument(std::same_as<bool> auto truth) : FormatArgument(truth ? "True" : "False") {}
    FormatArgument(std::signed_integral auto number) : value(std::int64_t{number}) {}
    FormatArgument(unsigned number) : value(std::uint64_t{number}) {}
    FormatArgument(std::uint64_t number) : value(number) {}
    FormatArgument(float number) : value(number) {}
    FormatArgument(double number) : value(number) {}
    FormatArgument(DateTime time) : value(time) {}
    FormatArgument(TimeSpan span) : value(span) {}

    /// Numbers take the patterns of NumberFormat.h, dates and spans those of their `ToString`. Text ignores it.
    std::string ToString(std::string_view pattern = {}) const;

private:
    std::variant<std::string, std::int64_t, std::uint64_t, float, double, DateTime, TimeSpan> value;
};

/// Fills in a format that is data, such as a translated text; for a format written in code, prefer `fmt::format`.
/// A placeholder is "{index[,width][:pattern]}", where a negative width pads on the right; "{{" and "}}" are braces.
/// Throws FormatException for a stray brace and for an index that has no argument.
std::string FormatList(std::string_view format, std::span<const FormatArgument> arguments);

template <class... Arguments>
std::string Format(std::string_view format, const Arguments&... arguments) {
    return FormatList(format, std::array<FormatArgument, sizeof...(Arguments)>{FormatArgument(arguments)...});
}

} // namespace Quenlo
