#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Quenlo {

/// A pattern is a letter and an optional count of digits. Halves round away from zero.
///   none, "G"  the shortest text that reads back
///   "D2"       at least that many digits (integers only)
///   "X8", "x"  hexadecimal, likewise
///   "F1"       that many decimals, two by default
///   "N0"       like "F", grouped in thousands as the current `Culture` does
/// Any other pattern throws FormatException.
std::string FormatInteger(std::int64_t value, std::string_view pattern = {});
std::string FormatInteger(bool isNegative, std::uint64_t magnitude, std::string_view pattern);
std::string FormatReal(float value, std::string_view pattern = {});
std::string FormatReal(double value, std::string_view pattern = {});

} // namespace Quenlo
