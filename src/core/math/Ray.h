/*
 * Measures the distance of `GetPoint` in lengths of `Direction`, which nothing here normalizes.
 */
#pragma once

#include "core/math/Vectors.h"

namespace Quenlo {

struct Ray {
    Vector3 Origin;
    Vector3 Direction;

    Vector3 GetPoint(float distance) const { return Origin + Direction * distance; }
};

} // namespace Quenlo
