/*
 * Converts between UTF-8, code points and UTF-16. Decoding and validation share one strict step,
 * which takes a whole well-formed sequence or leaves the text alone. Validation stops at the first
 * failure, while decoding gives up one byte, yields the replacement character and goes on.
 * Encoding replaces numbers that are not characters in the same way.
 */
#include "core/text/Utf8.h"

#include <bit>
#include <optional>

namespace Quenlo {
namespace {

constexpr int BitsPerTrailByte = 6;
constexpr unsigned TrailMark = 0x80;
constexpr unsigned TrailMask = 0x3F;
constexpr int LongestSequence = 4;

constexpr bool IsCharacter(char32_t codePoint) {
    const bool isSurrogate = codePoint >= 0xD800 && codePoint <= 0xDFFF;
    return codePoint <= 0x10FFFF && !isSurrogate;
}

constexpr int EncodedLength(char32_t codePoint) {
    return 1 + (codePoint >= 0x80) + (codePoint >= 0x800) + (codePoint >= 0x10000);
}

/// Leaves the text as it is when it does not begin with a well-formed sequence.
std::optional<char32_t> TryTakeCodePoint(std::string_view& text) {
    const auto lead = static_cast<unsigned char>(text.front());
    // The leading one bits give the length of the sequence: none for ASCII, 2 to 4 for a longer
    // one. A single one bit marks a trail byte, which cannot come first. 0xE2 is 1110 0010, so it
    // begins three bytes.
    const int length = std::countl_one(lead);
    if (length == 0) {
        text.remove_prefix(1);
        return lead;
    }
    if (length == 1 || length > LongestSequence || length > std::ssize(text))
        return std::nullopt;

    char32_t codePoint = lead & (0xFFu >> length);
    for (const unsigned char trail : text.substr(1, length - 1)) {
        if ((trail & ~TrailMask) != TrailMark)
            return std::nullopt;
        codePoint = codePoint << BitsPerTrailByte | (trail & TrailMask);
    }
    // Bytes can spell a number in more room than it needs: C0 80 gives 0, whose encoded length is
    // 1 and not 2, so it is refused.
    if (!IsCharacter(codePoint) || EncodedLength(codePoint) != length)
        return std::nullopt;
    text.remove_prefix(length);
    return codePoint;
}

} // namespace

bool IsValidUtf8(std::string_view text) {
    while (!text.empty()) {
        if (!TryTakeCodePoint(text))
            return false;
    }
    return true;
}

char32_t TakeCodePoint(std::string_view& text) {
    if (const std::optional<char32_t> codePoint = TryTakeCodePoint(text))
        return *codePoint;
    // Giving up just one byte keeps a good character that follows a broken lead, and lets the
    // loops of the callers end.
    text.remove_prefix(1);
    return ReplacementCharacter;
}

std::u32string DecodeUtf8(std::string_view text) {
    std::u32string codePoints;
    while (!text.empty())
        codePoints += TakeCodePoint(text);
    return codePoints;
}

void AppendUtf8(std::string& text, char32_t codePoint) {
    if (!IsCharacter(codePoint))
        codePoint = ReplacementCharacter;
    const int length = EncodedLength(codePoint);
    // The shift leaves as many one bits at the top of the low byte as the sequence has bytes; the
    // cast drops what lies above. For length 3 this is 0x1FE0, hence 0xE0.
    const unsigned leadMark = length == 1 ? 0 : 0xFF00u >> length;
    int shift = (length - 1) * BitsPerTrailByte;
    text += static_cast<char>(leadMark | codePoint >> shift);
    while (shift > 0) {
        shift -= BitsPerTrailByte;
        text += static_cast<char>(TrailMark | (codePoint >> shift & TrailMask));
    }
}

std::string EncodeUtf8(std::u32string_view codePoints) {
    std::string text;
    for (const char32_t codePoint : codePoints)
        AppendUtf8(text, codePoint);
    return text;
}

std::u16string ToUtf16(std::string_view text) {
    std::u16string units;
    while (!text.empty()) {
        char32_t codePoint = TakeCodePoint(text);
        if (codePoint >= 0x10000) {
            // Beyond 0xFFFF a character takes a surrogate pair. U+1F600 less 0x10000 is 0xF600,
            // which gives 0xD83D from the upper bits and 0xDE00 from the low ten.
            units += static_cast<char16_t>(0xD800 + ((codePoint - 0x10000) >> 10));
            codePoint = 0xDC00 + (codePoint & 0x3FF);
        }
        units += static_cast<char16_t>(codePoint);
    }
    return units;
}

std::string RepairUtf8(std::string_view text) {
    return IsValidUtf8(text) ? std::string(text) : EncodeUtf8(DecodeUtf8(text));
}

} // namespace Quenlo
