#pragma once

#include <cstdint>
#include <string_view>

namespace Quenlo {

/// A text's 32-bit FNV-1a hash. Saved games are checked against it, so the function must never change.
constexpr std::int32_t StringHash(std::string_view text) {
    constexpr std::uint32_t OffsetBasis = 2'166'136'261;
    constexpr std::uint32_t Prime = 16'777'619;

    std::uint32_t hash = OffsetBasis;
    for (const char character : text)
        hash = (hash ^ static_cast<unsigned char>(character)) * Prime;
    return static_cast<std::int32_t>(hash);
}

} // namespace Quenlo
