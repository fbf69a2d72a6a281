/*
 * Evaluates curves and gradients through one shared search for the two keys around a time. Keys
 * must be sorted by time. Outside their range the first or last value holds, and `Evaluate`
 * catches an empty list before `Sample` would read from it.
 */
#include "core/math/Curve.h"

#include "core/math/Scalars.h"

namespace Quenlo {
namespace {

template <class Key, class Blend>
auto Sample(const std::vector<Key>& keys, float time, Blend blend) {
    // Finds the first key later than `time`, so the two keys used below never share a time. Where
    // several keys do, the last of them counts from that moment on.
    const auto after = std::ranges::upper_bound(keys, time, {}, &Key::Time);
    if (after == keys.begin())
        return keys.front().Value;
    if (after == keys.end())
        return keys.back().Value;
    const Key& before = *(after - 1);
    return blend(before, *after, InverseLerp(before.Time, after->Time, time));
}

float BlendHermite(const CurveKey& from, const CurveKey& to, float t) {
    const float rest = 1 - t;
    // Adds the slopes to the eased blend and is 0 at both keys. Slopes are per unit of time, hence
    // the factor for the span: slopes of 2 across a span of 2 give (1.5 - 0.5) * 0.25 * 0.75 * 2 =
    // 0.375 at t = 0.25.
    const float bulge = (from.OutSlope * rest - to.InSlope * t) * t * rest * (to.Time - from.Time);
    return LerpUnclamped(from.Value, to.Value, SmoothStep(t)) + bulge;
}

Color BlendColors(const GradientKey& from, const GradientKey& to, float t) {
    return LerpUnclamped(from.Value, to.Value, t);
}

} // namespace

Curve Curve::Constant(float value) {
    return {{{0, value}}};
}

Curve Curve::Linear(float startTime, float startValue, float endTime, float endValue) {
    // Equal times would divide by zero.
    const float slope = endTime == startTime ? 0 : (endValue - startValue) / (endTime - startTime);
    return {{{startTime, startValue, slope, slope}, {endTime, endValue, slope, slope}}};
}

float Curve::Evaluate(float time) const {
    return Keys.empty() ? 0 : Sample(Keys, time, BlendHermite);
}

Color Gradient::Evaluate(float time) const {
    return Keys.empty() ? Color::White : Sample(Keys, time, BlendColors);
}

} // namespace Quenlo
