/*
 * Reads numbers and booleans from text, ignoring white space around them. `Read` does the work for
 * all number types and returns an error code; `TryParse` turns any error into an empty result,
 * while `Parse` throws and tells overflow from malformed text.
 */
#include "core/text/Parse.h"

#include "core/errors/Exceptions.h"
#include "core/text/Strings.h"

#include <charconv>
#include <cmath>

namespace Quenlo {
namespace {

template <class Number>
std::errc Read(std::string_view text, Number& number) {
    text = Trim(text);
    // `from_chars` does not accept a leading plus, so one is removed. It stays in "+-5", which
    // would otherwise pass as -5.
    if (text.starts_with('+') && !text.starts_with("+-"))
        text.remove_prefix(1);
    const char* const end = text.data() + text.size();
    const std::from_chars_result result = std::from_chars(text.data(), end, number);
    // The whole text must be used, so "12abc" fails, and `isfinite` turns away "inf" and "nan",
    // which `from_chars` accepts. A number out of range is still read to its end and leaves
    // `number` at the caller's zero, so its own error code gets through.
    return result.ptr == end && std::isfinite(number) ? result.ec : std::errc::invalid_argument;
}

template <class Number>
std::optional<Number> TryParse(std::string_view text) {
    Number number{};
    return Read(text, number) == std::errc() ? std::optional(number) : std::nullopt;
}

template <class Number>
Number Parse(std::string_view text) {
    Number number{};
    const std::errc error = Read(text, number);
    if (error == std::errc::result_out_of_range)
        throw OverflowException("The number is out of range: " + std::string(text));
    if (error != std::errc())
        throw FormatException("Not a number: " + std::string(text));
    return number;
}

} // namespace

std::optional<int> TryParseInt(std::string_view text) {
    return TryParse<int>(text);
}

std::optional<std::int64_t> TryParseLong(std::string_view text) {
    return TryParse<std::int64_t>(text);
}

std::optional<float> TryParseFloat(std::string_view text) {
    return TryParse<float>(text);
}

std::optional<double> TryParseDouble(std::string_view text) {
    return TryParse<double>(text);
}

// Accepts only the two words, in any letter case; "1" or empty text gives no value.
std::optional<bool> TryParseBool(std::string_view text) {
    if (EqualsIgnoreCase(Trim(text), "true"))
        return true;
    if (EqualsIgnoreCase(Trim(text), "false"))
        return false;
    return std::nullopt;
}

int ParseInt(std::string_view text) {
    return Parse<int>(text);
}

float ParseFloat(std::string_view text) {
    return Parse<float>(text);
}

} // namespace Quenlo
