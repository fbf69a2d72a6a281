/*
 * Makes vectors readable in test failures and comparable within a tolerance.
 */
#pragma once

#include "core/math/Vectors.h"

#include <gmock/gmock.h>

#include <ostream>

namespace glm {

// Stands in namespace glm so that GoogleTest finds it by the argument's type.
inline void PrintTo(const vec3& vector, std::ostream* out) {
    *out << '(' << vector.x << ", " << vector.y << ", " << vector.z << ')';
}

} // namespace glm

namespace Quenlo {

MATCHER_P3(IsNear, x, y, z, "") {
    return glm::distance(arg, Vector3(x, y, z)) < 1e-3f;
}

} // namespace Quenlo
