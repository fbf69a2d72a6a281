#pragma once

#include <string>
#include <string_view>

namespace Quenlo {

/// Stands in for bytes that are not UTF-8 and for numbers that are not characters.
inline constexpr char32_t ReplacementCharacter = 0xFFFD;

/// False for cut-off and overlong sequences, surrogates, and numbers beyond U+10FFFF.
bool IsValidUtf8(std::string_view text);

/// Removes the first character from a text that is not empty, and returns it. A bad byte is taken alone.
char32_t TakeCodePoint(std::string_view& text);
std::u32string DecodeUtf8(std::string_view text);

void AppendUtf8(std::string& text, char32_t codePoint);
std::string EncodeUtf8(std::u32string_view codePoints);

std::u16string ToUtf16(std::string_view text);

/// Makes bytes from outside fit to be written as text: each bad one becomes the replacement character.
std::string RepairUtf8(std::string_view text);

} // namespace Quenlo
