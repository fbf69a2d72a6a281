/*
 * Reads and writes versions of two to four numbers separated by dots. A part that is left out is
 * held as Missing, which is negative, so parsing has to refuse negative input to keep the two
 * apart.
 */
#include "core/text/Version.h"

#include "core/errors/Exceptions.h"
#include "core/text/Parse.h"
#include "core/text/Strings.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

namespace Quenlo {

std::optional<Version> Version::TryParse(std::string_view text) {
    std::array numbers{Missing, Missing, Missing, Missing};
    const std::vector<std::string> parts = Split(text, ".");
    if (parts.size() < 2 || parts.size() > numbers.size())
        return std::nullopt;
    for (std::size_t index = 0; index < parts.size(); ++index) {
        // An unreadable part becomes Missing too, so the one test below refuses it together with
        // negative numbers.
        numbers[index] = TryParseInt(parts[index]).value_or(Missing);
        if (numbers[index] < 0)
            return std::nullopt;
    }
    return Version{numbers[0], numbers[1], numbers[2], numbers[3]};
}

Version Version::Parse(std::string_view text) {
    if (const std::optional<Version> version = TryParse(text))
        return *version;
    throw FormatException("Not a version: " + std::string(text));
}

Version Version::WithMissingAsZero() const {
    // Missing is -1, so the maximum with 0 changes just the parts left out: 1.2 becomes 1.2.0.0.
    return {Major, Minor, std::max(Build, 0), std::max(Revision, 0)};
}

std::string Version::ToString() const {
    std::string text = fmt::format("{}.{}", Major, Minor);
    for (const int part : {Build, Revision}) {
        if (part != Missing)
            text += fmt::format(".{}", part);
    }
    return text;
}

} // namespace Quenlo
