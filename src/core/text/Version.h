#pragma once

#include <compare>
#include <optional>
#include <string>
#include <string_view>

namespace Quenlo {

/// "major.minor[.build[.revision]]", ordered number by number. A part that is left out comes before 0:
/// to make "1.2" equal "1.2.0", compare `WithMissingAsZero`.
struct Version {
    static constexpr int Missing = -1;

    int Major = 0;
    int Minor = 0;
    int Build = Missing;
    int Revision = Missing;

    /// Anything but two to four numbers, none negative, is absent, or a FormatException.
    static std::optional<Version> TryParse(std::string_view text);
    static Version Parse(std::string_view text);

    Version WithMissingAsZero() const;
    std::string ToString() const;

    auto operator<=>(const Version&) const = default;
};

} // namespace Quenlo
