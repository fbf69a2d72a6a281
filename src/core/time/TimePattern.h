#pragma once

#include <span>
#include <string>
#include <string_view>

namespace Quenlo {

/// The value that a letter of a date or time pattern stands for.
struct TimeField {
    char Letter;
    int Value;
};

/// Replaces each run of a field's letter by its value, padded with zeros to the length of the run. "yy" is the year
/// within its century; a run of 'f' is that many leading digits of a second's fraction, given in ticks.
/// A character after a backslash, text in single quotes and every other character stand for themselves.
std::string ExpandTimePattern(std::string_view pattern, std::span<const TimeField> fields);

} // namespace Quenlo
