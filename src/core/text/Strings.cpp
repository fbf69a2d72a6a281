/*
 * Trims, compares, splits and replaces text byte by byte, without asking the locale. Replacing is
 * splitting at the old text and joining the pieces with the new one, so it inherits the splitting
 * rules for empty parts and for an empty separator.
 */
#include "core/text/Strings.h"

#include <algorithm>

namespace Quenlo {

std::string_view Trim(std::string_view text) {
    while (!text.empty() && IsWhiteSpace(text.front()))
        text.remove_prefix(1);
    while (!text.empty() && IsWhiteSpace(text.back()))
        text.remove_suffix(1);
    return text;
}

bool EqualsIgnoreCase(std::string_view left, std::string_view right) {
    const auto lower = [](char letter) { return letter >= 'A' && letter <= 'Z' ? letter - 'A' + 'a' : letter; };
    return std::ranges::equal(left, right, {}, lower, lower);
}

std::vector<std::string> Split(std::string_view text, std::string_view separator, EmptyParts empty) {
    std::vector<std::string> parts;
    while (true) {
        // An empty separator would be found at 0 again and again and remove nothing, so it counts
        // as not found and the text stays one part.
        const std::size_t end = separator.empty() ? std::string_view::npos : text.find(separator);
        const std::string_view part = text.substr(0, end);
        if (empty == EmptyParts::Keep || !part.empty())
            parts.emplace_back(part);
        if (end == std::string_view::npos)
            return parts;
        text.remove_prefix(end + separator.size());
    }
}

std::string Replace(std::string_view text, std::string_view from, std::string_view to) {
    return Join(Split(text, from), to);
}

} // namespace Quenlo
