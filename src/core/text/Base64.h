#pragma once

#include <cstddef>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Quenlo {

/// RFC 4648, with padding.
std::string ToBase64(std::span<const std::byte> bytes);

/// Skips white space. Throws FormatException for any other stray character, and for wrong padding.
std::vector<std::byte> FromBase64(std::string_view text);

} // namespace Quenlo
