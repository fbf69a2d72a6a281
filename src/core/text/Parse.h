#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

namespace Quenlo {

/// These read the same on every device: decimal digits, an optional leading sign, "." for the point, white space
/// around. Any other text, and a number that the type cannot hold, is absent.
std::optional<int> TryParseInt(std::string_view text);
std::optional<std::int64_t> TryParseLong(std::string_view text);
std::optional<float> TryParseFloat(std::string_view text);
std::optional<double> TryParseDouble(std::string_view text);

/// "true" or "false" in any letter case.
std::optional<bool> TryParseBool(std::string_view text);

/// As above, but throwing OverflowException for a number out of range and FormatException for any other text.
int ParseInt(std::string_view text);
float ParseFloat(std::string_view text);

} // namespace Quenlo
