#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Quenlo {

/// ASCII white space, whatever the device's locale.
constexpr bool IsWhiteSpace(char character) {
    return character == ' ' || (character >= '\t' && character <= '\r');
}

/// The text without the white space at its ends. The result points into the argument.
std::string_view Trim(std::string_view text);

/// Empty, or nothing but white space.
inline bool IsBlank(std::string_view text) {
    return Trim(text).empty();
}

inline bool Contains(std::string_view text, std::string_view part) {
    return text.find(part) != std::string_view::npos;
}

/// Ignores the case of ASCII letters only: for keys, headers and codes.
bool EqualsIgnoreCase(std::string_view left, std::string_view right);

enum class EmptyParts { Keep, Drop };

/// With empty parts kept there is always one part more than there are separators.
std::vector<std::string> Split(std::string_view text, std::string_view separator, EmptyParts empty = EmptyParts::Keep);

/// Replaces every occurrence, from left to right. An empty `from` occurs nowhere.
std::string Replace(std::string_view text, std::string_view from, std::string_view to);

template <class Texts>
std::string Join(const Texts& parts, std::string_view separator) {
    std::string joined;
    std::string_view before;
    for (const auto& part : parts) {
        joined.append(before).append(part);
        before = separator;
    }
    return joined;
}

} // namespace Quenlo
