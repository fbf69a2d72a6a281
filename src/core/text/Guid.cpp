/*
 * Makes, reads and writes 128-bit ids. Both text forms come from the same hexadecimal digits, and
 * parsing checks hyphenated text against what `ToString` would write.
 */
#include "core/text/Guid.h"

#include "core/bytes/Hex.h"
#include "core/random/Random.h"
#include "core/text/Strings.h"

#include <algorithm>
#include <bit>

namespace Quenlo {
namespace {

constexpr std::size_t HyphenPositions[] = {8, 13, 18, 23};
constexpr std::size_t VersionByte = 6;
constexpr std::size_t VariantByte = 8;

} // namespace

Guid Guid::NewGuid() {
    const std::array bits{Random::NextIdBits(), Random::NextIdBits()};
    Guid guid{std::bit_cast<decltype(Bytes)>(bits)};
    // The high half of this byte becomes 4, the version, so 0xAB turns into 0x4B. The next line
    // sets the top two bits of its byte to 10, the variant, so 0xFF turns into 0xBF.
    guid.Bytes[VersionByte] = (guid.Bytes[VersionByte] & std::byte{0x0F}) | std::byte{0x40};
    guid.Bytes[VariantByte] = (guid.Bytes[VariantByte] & std::byte{0x3F}) | std::byte{0x80};
    return guid;
}

std::optional<Guid> Guid::TryParse(std::string_view text) {
    Guid guid;
    const std::optional<std::vector<std::byte>> bytes = TryFromHex(Replace(text, "-", ""));
    if (!bytes || bytes->size() != guid.Bytes.size())
        return std::nullopt;
    std::ranges::copy(*bytes, guid.Bytes.begin());
    // Removing the hyphens lost their places, so text that has some must equal the standard form,
    // letter case aside.
    const bool isWellGrouped = !Contains(text, "-") || EqualsIgnoreCase(text, guid.ToString());
    return isWellGrouped ? std::optional(guid) : std::nullopt;
}

std::string Guid::ToString() const {
    std::string text = ToCompactString();
    // The positions count the hyphens already inserted, so they must go in ascending order: 13 is
    // twelve digits and one hyphen.
    for (const std::size_t position : HyphenPositions)
        text.insert(position, 1, '-');
    return text;
}

std::string Guid::ToCompactString() const {
    return ToHex(Bytes);
}

} // namespace Quenlo
