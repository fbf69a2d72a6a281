#pragma once

#include "core/math/Vectors.h"

#include <cmath>

namespace Quenlo::Vantrel::Runner::MathUtility {

/// Snaps what is nearly 0, 1 or -1.
inline float RoundFloat(float value) {
    const double size = std::abs(value);
    if (size < 0.011f)
        return 0;
    return size > 0.99 && size < 1 ? std::copysign(1.f, value) : value;
}

/// Makes a direction that nearly follows an axis follow it exactly, so that pieces of track meet without a seam.
inline Vector3 RoundVector(const Vector3& vector) {
    return {RoundFloat(vector.x), RoundFloat(vector.y), RoundFloat(vector.z)};
}

} // namespace Quenlo::Vantrel::Runner::MathUtility
