#pragma once

#include <algorithm>
#include <cmath>
#include <limits>

namespace Quenlo::Vantrel {

/// Drops the fraction, and stops at the ends of the range: rates and shares come from the backend and can be anything.
inline int ToWholeAmount(float value) {
    using Limits = std::numeric_limits<int>;
    return std::isnan(value) ? 0 : static_cast<int>(std::clamp<double>(value, Limits::min(), Limits::max()));
}

} // namespace Quenlo::Vantrel
