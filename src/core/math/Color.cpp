/*
 * Converts colours between hex text, floats and packed bytes. Parsed text has red in the highest
 * byte, packed colours have it in the lowest.
 */
#include "core/math/Color.h"

#include "core/math/Scalars.h"

#include <charconv>

namespace Quenlo {

std::optional<Color> Color::Parse(std::string_view text) {
    const bool hasAlpha = text.size() == std::string_view("#rrggbbaa").size();
    if (!text.starts_with('#') || (!hasAlpha && text.size() != std::string_view("#rrggbb").size()))
        return std::nullopt;
    uint32_t bits = 0;
    const char* end = text.data() + text.size();
    // Parsing stops at the first character that is no hex digit, so "#12345g" does not reach the
    // end and is refused.
    if (std::from_chars(text.data() + 1, end, bits, 16).ptr != end)
        return std::nullopt;
    // "#ff8000" becomes 0xff8000ff, so both lengths share the shifts below.
    if (!hasAlpha)
        bits = bits << 8 | 0xff;
    const auto channel = [bits](int shift) { return static_cast<float>(bits >> shift & 0xff) / 255; };
    return Color{channel(24), channel(16), channel(8), channel(0)};
}

uint32_t Color::Pack() const {
    // Adding a half rounds to the nearest step: 0.5 becomes 128.
    const auto byte = [](float channel) { return static_cast<uint32_t>(Clamp01(channel) * 255 + 0.5f); };
    return byte(R) | byte(G) << 8 | byte(B) << 16 | byte(A) << 24;
}

PackedColor::PackedColor(const Color& color) {
    const uint32_t bits = color.Pack();
    *this = PackedColor(bits, bits >> 8, bits >> 16, bits >> 24);
}

} // namespace Quenlo
