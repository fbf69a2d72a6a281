/*
 * Converts bytes to Base64 and back by shifting them through a 32-bit buffer. The encoder puts in
 * 8 bits and takes out 6 at a time, the decoder does the reverse, and `bitCount` tells how many
 * low bits are still to be used. Used bits are left above those, where the mask or the cast to a
 * byte removes them.
 */
#include "core/text/Base64.h"

#include "core/errors/Exceptions.h"
#include "core/text/Strings.h"

#include <cstdint>

namespace Quenlo {
namespace {

constexpr std::string_view Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
constexpr char Padding = '=';
constexpr int BitsPerByte = 8;
constexpr int BitsPerDigit = 6;
constexpr std::uint32_t DigitMask = (1 << BitsPerDigit) - 1;
constexpr std::size_t DigitsPerGroup = 4;

} // namespace

std::string ToBase64(std::span<const std::byte> bytes) {
    std::string text;
    std::uint32_t bits = 0;
    int bitCount = 0;
    for (const std::byte byte : bytes) {
        bits = bits << BitsPerByte | std::to_integer<std::uint32_t>(byte);
        for (bitCount += BitsPerByte; bitCount >= BitsPerDigit; bitCount -= BitsPerDigit)
            text += Alphabet[bits >> (bitCount - BitsPerDigit) & DigitMask];
    }
    // Zeros fill up the last digit. The byte 0x4D gives 010011, "T", and leaves 01, which becomes
    // 010000, "Q"; padding then makes "TQ==".
    if (bitCount > 0)
        text += Alphabet[bits << (BitsPerDigit - bitCount) & DigitMask];
    while (text.size() % DigitsPerGroup != 0)
        text += Padding;
    return text;
}

std::vector<std::byte> FromBase64(std::string_view text) {
    std::string digits(text);
    std::erase_if(digits, IsWhiteSpace);
    // With nothing but padding, or no text, the search gives `npos` and adding one wraps to 0.
    // Empty text thus decodes to no bytes, while "====" fails the check for more than two padding
    // characters.
    const std::size_t digitCount = digits.find_last_not_of(Padding) + 1;
    if (digits.size() % DigitsPerGroup != 0 || digits.size() - digitCount > 2)
        throw FormatException("The Base64 text is cut off or wrongly padded");
    digits.resize(digitCount);

    std::vector<std::byte> bytes;
    std::uint32_t bits = 0;
    int bitCount = 0;
    for (const char digit : digits) {
        // Padding was cut from the end only, so a "=" between digits is rejected here.
        const std::size_t value = Alphabet.find(digit);
        if (value == std::string_view::npos)
            throw FormatException("The text holds a character that is not Base64");
        bits = bits << BitsPerDigit | static_cast<std::uint32_t>(value);
        bitCount += BitsPerDigit;
        if (bitCount >= BitsPerByte) {
            bitCount -= BitsPerByte;
            bytes.push_back(static_cast<std::byte>(bits >> bitCount));
        }
    }
    return bytes;
}

} // namespace Quenlo
