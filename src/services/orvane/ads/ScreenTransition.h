#pragma once

#include <optional>
#include <string>

namespace Quenlo::Orvane {

/// A move from one screen to another, by their ids.
struct ScreenTransition {
    std::optional<std::string> From;
    std::optional<std::string> To;

    bool operator==(const ScreenTransition&) const = default;
};

} // namespace Quenlo::Orvane
