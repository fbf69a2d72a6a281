#pragma once

#include "core/math/Color.h"

#include <vector>

namespace Quenlo {

struct CurveKey {
    float Time = 0;
    float Value = 0;
    float InSlope = 0;
    float OutSlope = 0;
};

/// A smooth function through keys in time order. It keeps its end values outside them, and is 0 without any.
/// Content writes a number for a constant, the name of an `Easing` for its course from 0 to 1, or keys as
/// {time, value} (straight lines to its neighbours), {time, value, slope} or {time, value, inSlope, outSlope}.
struct Curve {
    std::vector<CurveKey> Keys;

    static Curve Constant(float value);
    static Curve Linear(float startTime, float startValue, float endTime, float endValue);

    float Evaluate(float time) const;
    float GetEndTime() const { return Keys.empty() ? 0 : Keys.back().Time; }
};

struct GradientKey {
    float Time = 0;
    Color Value;
};

/// Colours blended between keys in time order; white without any. Content writes keys as {time, colour}.
struct Gradient {
    std::vector<GradientKey> Keys;

    Color Evaluate(float time) const;
};

} // namespace Quenlo
