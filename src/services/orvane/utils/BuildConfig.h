#pragma once

#include <string_view>

/// What kind of build this is.
namespace Quenlo::Orvane::BuildConfig {

inline constexpr bool IsRelease = true;
inline constexpr bool IsProd = false;
inline constexpr bool IsDevel = false;
inline constexpr bool IsProdOrDevel = IsProd || IsDevel;

constexpr std::string_view GetBuildType() {
    return "Release";
}

} // namespace Quenlo::Orvane::BuildConfig
