/*
 * Fills composite formats whose arguments are known only at run time. `FormatList` walks the
 * format, copies plain text, and hands the inside of each pair of braces to `FillPlaceholder`.
 * That splits it into index, width and pattern, has the argument write itself through
 * `ArgumentWriter`, and pads the result.
 */
#include "core/text/Format.h"

#include "core/errors/Exceptions.h"
#include "core/text/NumberFormat.h"
#include "core/text/Parse.h"

#include <fmt/format.h>

namespace Quenlo {
namespace {

constexpr int WidestField = 1000;

// The visitor for the argument's variant: the stored type picks the overload, and text ignores the
// pattern.
struct ArgumentWriter {
    std::string_view Pattern;

    std::string operator()(const std::string& text) const { return text; }
    std::string operator()(std::int64_t number) const { return FormatInteger(number, Pattern); }
    std::string operator()(std::uint64_t number) const { return FormatInteger(false, number, Pattern); }
    std::string operator()(float number) const { return FormatReal(number, Pattern); }
    std::string operator()(double number) const { return FormatReal(number, Pattern); }
    std::string operator()(DateTime time) const { return time.ToString(Pattern); }
    std::string operator()(TimeSpan span) const { return span.ToString(Pattern); }
};

/// Cuts the text at the first separator and returns what followed it.
std::optional<std::string_view> CutSuffix(std::string_view& text, char separator) {
    const std::size_t position = text.find(separator);
    if (position == std::string_view::npos)
        return std::nullopt;
    const std::string_view suffix = text.substr(position + 1);
    text = text.substr(0, position);
    return suffix;
}

std::string FillPlaceholder(std::string_view placeholder, std::span<const FormatArgument> arguments) {
    std::string_view rest = placeholder;
    // The pattern is cut off first, so it may hold commas and further colons. "0,-8:N1" leaves
    // "0,-8", then the width -8 and the index 0. Each cut shortens `rest`, so the index must be
    // read last.
    const std::string_view pattern = CutSuffix(rest, ':').value_or("");
    const std::optional<int> width = TryParseInt(CutSuffix(rest, ',').value_or("0"));
    const std::optional<int> index = TryParseInt(rest);
    // The limit keeps a format from asking for huge padding, and it also means that negating the
    // width below cannot overflow.
    if (!index || !width || *width < -WidestField || *width > WidestField)
        throw FormatException(fmt::format("{{{}}} is not a placeholder", placeholder));
    if (*index < 0 || *index >= std::ssize(arguments))
        throw FormatException(fmt::format("{{{}}} has no argument: there are {}", placeholder, arguments.size()));

    const std::string text = arguments[*index].ToString(pattern);
    // The width passed to fmt must not be negative, so the sign chooses the alignment instead.
    // Width 0 adds nothing, and longer text is not cut.
    return *width < 0 ? fmt::format("{:<{}}", text, -*width) : fmt::format("{:>{}}", text, *width);
}

} // namespace

std::string FormatArgument::ToString(std::string_view pattern) const {
    return std::visit(ArgumentWriter{pattern}, value);
}

std::string FormatList(std::string_view format, std::span<const FormatArgument> arguments) {
    std::string text;
    for (std::size_t position = 0; position < format.size(); ++position) {
        const std::string_view rest = format.substr(position);
        if (rest.starts_with("{{") || rest.starts_with("}}")) {
            // Steps to the second brace and copies that one; the loop then moves past it.
            text += format[++position];
        } else if (rest.front() != '{' && rest.front() != '}') {
            text += rest.front();
        } else {
            const std::size_t end = rest.find('}');
            // An `end` of 0 is a "}" that nothing opened, and `npos` is a "{" that nothing closes.
            if (end == 0 || end == std::string_view::npos)
                throw FormatException(fmt::format("Stray brace in the format \"{}\"", format));
            text += FillPlaceholder(rest.substr(1, end - 1), arguments);
            // Lands on the closing brace, which the loop steps over. In "{0}!" `end` is 2, so the
            // next character read is "!".
            position += end;
        }
    }
    return text;
}

} // namespace Quenlo
