/*
 * Turns bytes into hex digits and back; the reader gives up on the whole text at the first bad
 * pair.
 */
#include "core/bytes/Hex.h"

#include <fmt/format.h>

#include <charconv>

namespace Quenlo {

std::string ToHex(std::span<const std::byte> bytes) {
    std::string text;
    for (const std::byte byte : bytes)
        text += fmt::format("{:02x}", std::to_integer<int>(byte));
    return text;
}

std::optional<std::vector<std::byte>> TryFromHex(std::string_view text) {
    std::vector<std::byte> bytes;
    for (; text.size() >= 2; text.remove_prefix(2)) {
        unsigned char value = 0;
        const char* const pairEnd = text.data() + 2;
        // Both characters must be consumed: "1g" stops after the 1 and "0x" after the 0, so both
        // are refused.
        if (std::from_chars(text.data(), pairEnd, value, 16).ptr != pairEnd)
            return std::nullopt;
        bytes.push_back(std::byte{value});
    }
    // An odd length leaves one digit over.
    if (!text.empty())
        return std::nullopt;
    return bytes;
}

} // namespace Quenlo
