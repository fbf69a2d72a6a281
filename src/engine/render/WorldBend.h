#pragma once

#include "core/math/Bounds.h"

namespace Quenlo::Engine {

/// How the world curves away from a pivot: a point moves by the factor times the square of its distance along the
/// ground, over ten. A factor of 0.01 (a curvature of 1) thus moves what is 100 units away by 10.
struct WorldBend {
    /// From the global shader values "_BendingPivot", "_BendingFactor" and "_DisableBending".
    static WorldBend FromGlobals();

    /// A box that holds all of the given one after bending.
    Bounds Apply(const Bounds& straight) const;

    Vector3 Pivot;
    Vector3 PerSquareUnit;
};

} // namespace Quenlo::Engine
