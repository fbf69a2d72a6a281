#pragma once

#include "core/math/Vectors.h"

#include <optional>
#include <vector>

namespace Quenlo::Cook {

/// How many straight pieces keep an arc of `angle` radians within `tolerance` of its true shape.
int StepsForArc(float radius, float angle, float tolerance);

/// The same for a whole circle: an even number, so that round things stay symmetric, or 3 or 5 for the thinnest.
int StepsForCircle(float radius, float tolerance);

struct SplineSample {
    Vector4 Point;
    /// The direction of travel, of no particular length.
    Vector4 Tangent;
};

/// A smooth curve through two or more points of up to four dimensions.
struct Spline {
    std::vector<Vector4> Points;
    bool Closed = false;
    std::optional<Vector4> StartDirection;
    std::optional<Vector4> EndDirection;

    /// As few samples as stay within `tolerance`, closest together where the curve is tightest. The first and the last
    /// are the ends; on a closed curve they are the same point.
    std::vector<SplineSample> Sample(float tolerance, int minSteps = 1) const;
};

} // namespace Quenlo::Cook
