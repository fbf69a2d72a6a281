#pragma once

#include <array>
#include <compare>
#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

namespace Quenlo {

/// A 128-bit id; all zeros by default.
struct Guid {
    std::array<std::byte, 16> Bytes{};

    /// A random (version 4) id. It follows from the process seed, so a replay makes the same ids. Safe on any thread.
    static Guid NewGuid();

    /// Takes either text form, in any letter case.
    static std::optional<Guid> TryParse(std::string_view text);

    /// 36 characters: lower-case hexadecimal digits in groups of 8, 4, 4, 4 and 12, joined by hyphens.
    std::string ToString() const;

    /// The 32 digits alone.
    std::string ToCompactString() const;

    auto operator<=>(const Guid&) const = default;
};

} // namespace Quenlo
