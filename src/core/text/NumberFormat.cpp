/*
 * Writes numbers by a short pattern. Integers are split into a sign and an unsigned magnitude, and
 * the general, decimal and hexadecimal forms are written directly. Fixed and grouped forms of
 * integers and reals meet in `FormatFixed`, which works on decimal text: it rounds the digits,
 * then inserts the separators.
 */
#include "core/text/NumberFormat.h"

#include "core/errors/Exceptions.h"
#include "core/text/Culture.h"
#include "core/text/Parse.h"

#include <fmt/format.h>

#include <charconv>
#include <cmath>

namespace Quenlo {
namespace {

constexpr int DefaultDecimals = 2;
constexpr int MostDigits = 99;
constexpr std::size_t DigitsPerGroup = 3;

[[noreturn]] void ThrowUnknownPattern(std::string_view pattern) {
    throw FormatException(fmt::format("\"{}\" is not a pattern for this number", pattern));
}

// A letter alone takes the fallback. What follows it must be a number from 0 to 99, or the pattern
// is rejected.
std::size_t DigitCount(std::string_view pattern, int fallback) {
    const std::optional<int> count = pattern.size() > 1 ? TryParseInt(pattern.substr(1)) : fallback;
    if (!count || *count < 0 || *count > MostDigits)
        ThrowUnknownPattern(pattern);
    return static_cast<std::size_t>(*count);
}

bool IsGeneral(std::string_view pattern) {
    return pattern.empty() || pattern == "G";
}

// Carries through trailing nines: "199" becomes "200", and "99" grows to "100".
void AddOne(std::string& digits) {
    for (auto digit = digits.rbegin(); digit != digits.rend(); ++digit) {
        if (*digit != '9') {
            ++*digit;
            return;
        }
        *digit = '0';
    }
    digits.insert(0, 1, '1');
}

/// The digits of "12.345" with exactly that many decimals and no point. Rounding the decimal text, not the binary
/// value, makes 0.15 round as it reads.
std::string RoundedDigits(std::string_view magnitude, std::size_t decimals) {
    const std::size_t point = std::min(magnitude.find('.'), magnitude.size());
    std::string digits(magnitude);
    digits.erase(point, 1);
    // Keeps one digit more than asked, and that digit alone decides the rounding. "12.345" with
    // two decimals gives "12345"; the last 5 is dropped and "1234" becomes "1235", read as 12.35.
    // Short text is filled with zeros.
    digits.resize(point + decimals + 1, '0');
    const bool roundsUp = digits.back() >= '5';
    digits.pop_back();
    if (roundsUp)
        AddOne(digits);
    return digits;
}

std::string FormatFixed(bool isNegative, std::string_view magnitude, std::string_view pattern) {
    const bool isGrouped = pattern.starts_with('N');
    if (!isGrouped && !pattern.starts_with('F'))
        ThrowUnknownPattern(pattern);
    // For "F" the empty group separator makes the grouping loop below insert nothing.
    const Culture culture = isGrouped ? Culture::GetCurrent() : Culture{.GroupSeparator = ""};
    const std::size_t decimals = DigitCount(pattern, DefaultDecimals);

    std::string text = RoundedDigits(magnitude, decimals);
    const bool isZero = text.find_first_not_of('0') == std::string::npos;
    // Counted from the end, because rounding may have added a digit in front.
    std::size_t position = text.size() - decimals;
    if (decimals > 0)
        text.insert(position, culture.DecimalSeparator);
    // Works from right to left, so the positions still to come do not shift. "1234567" gets
    // separators at 4 and then 1, and "123" gets none.
    while (position > DigitsPerGroup) {
        position -= DigitsPerGroup;
        text.insert(position, culture.GroupSeparator);
    }
    // A negative value that rounds to zero loses its sign: -0.001 as "F2" is "0.00".
    return isNegative && !isZero ? "-" + text : text;
}

// Stays in the type it was given, since the shortest text of a `float` 0.15 is "0.15", but widened
// to `double` it would show extra digits.
template <class Real>
std::string FormatAnyReal(Real value, std::string_view pattern) {
    if (std::isnan(value))
        return "NaN";
    if (std::isinf(value))
        return value < 0 ? "-Infinity" : "Infinity";
    if (IsGeneral(pattern))
        return fmt::to_string(value);

    // The largest `double` has 309 digits before the point and the smallest ones need about 325
    // characters, so the conversion does not run out of room.
    constexpr std::size_t LongestFixedText = 400;
    char text[LongestFixedText];
    const char* const end = std::to_chars(text, std::end(text), std::abs(value), std::chars_format::fixed).ptr;
    return FormatFixed(value < 0, std::string_view(text, end), pattern);
}

} // namespace

std::string FormatInteger(std::int64_t value, std::string_view pattern) {
    const auto bits = static_cast<std::uint64_t>(value);
    // Negating the unsigned bits also works for the lowest value, whose magnitude, 2^63, does not
    // fit in `int64_t`.
    return FormatInteger(value < 0, value < 0 ? -bits : bits, pattern);
}

std::string FormatInteger(bool isNegative, std::uint64_t magnitude, std::string_view pattern) {
    const std::string_view sign = isNegative ? "-" : "";
    if (IsGeneral(pattern))
        return fmt::format("{}{}", sign, magnitude);
    // An empty pattern counts as general and has returned above, so there is a first character.
    switch (pattern.front()) {
    case 'D':
        // The count covers digits, not the sign: -42 as "D5" is "-00042". Hexadecimal keeps the
        // sign too, so -255 as "X4" is "-00FF".
        return fmt::format("{}{:0{}}", sign, magnitude, DigitCount(pattern, 1));
    case 'X':
        return fmt::format("{}{:0{}X}", sign, magnitude, DigitCount(pattern, 1));
    case 'x':
        return fmt::format("{}{:0{}x}", sign, magnitude, DigitCount(pattern, 1));
    default:
        return FormatFixed(isNegative, fmt::to_string(magnitude), pattern);
    }
}

std::string FormatReal(float value, std::string_view pattern) {
    return FormatAnyReal(value, pattern);
}

std::string FormatReal(double value, std::string_view pattern) {
    return FormatAnyReal(value, pattern);
}

} // namespace Quenlo
