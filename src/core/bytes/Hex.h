#pragma once

#include "core/bytes/Bytes.h"

#include <optional>

namespace Quenlo {

/// Two lower-case digits a byte.
std::string ToHex(std::span<const std::byte> bytes);

/// Takes pairs of digits in any letter case, and nothing else.
std::optional<std::vector<std::byte>> TryFromHex(std::string_view text);

} // namespace Quenlo
