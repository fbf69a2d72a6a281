/*
 * Expands a pattern in one pass against the fields the caller supplies, so a letter has a meaning
 * only where the caller lists it.
 */
#include "core/time/TimePattern.h"

#include <fmt/format.h>

#include <algorithm>

namespace Quenlo {
namespace {

std::string FieldText(TimeField field, std::size_t digits) {
    // The fraction is padded to its full seven digits before it is cut: 50'000 ticks are
    // "0050000", so "fff" gives "005". A longer run still gives seven.
    if (field.Letter == 'f')
        return fmt::format("{:07}", field.Value).substr(0, digits);
    const bool withinCentury = field.Letter == 'y' && digits <= 2;
    return fmt::format("{:0{}}", withinCentury ? field.Value % 100 : field.Value, digits);
}

} // namespace

std::string ExpandTimePattern(std::string_view pattern, std::span<const TimeField> fields) {
    std::string text;
    bool quoted = false;
    for (std::size_t position = 0; position < pattern.size();) {
        const char letter = pattern[position++];
        const auto field = std::ranges::find(fields, letter, &TimeField::Letter);
        // Escapes are tested before quotes, so a backslash also works inside quoted text. One at
        // the very end has nothing to escape and is copied.
        if (letter == '\\' && position < pattern.size()) {
            text += pattern[position++];
        } else if (letter == '\'') {
            quoted = !quoted;
        } else if (quoted || field == fields.end()) {
            text += letter;
        } else {
            const std::size_t runEnd = std::min(pattern.find_first_not_of(letter, position), pattern.size());
            text += FieldText(*field, runEnd - position + 1);
            position = runEnd;
        }
    }
    return text;
}

} // namespace Quenlo
