/*
 * Turns a fraction of a move into how far along the move is. `Ease` clamps the fraction, answers
 * both ends itself and hands what lies between to one curve. `Sine` to `Back` are written for the
 * gathering half alone; `Out` and `InOut` mirror them into the other forms, so a correction to one
 * reaches all its variants.
 */
#include "core/math/Easing.h"

#include "core/math/Scalars.h"

namespace Quenlo {
namespace {

using EaseIn = float (*)(float);

float Sine(float t) {
    return 1 - std::cos(t * Pi / 2);
}

float Quad(float t) {
    return t * t;
}

float Cubic(float t) {
    return t * t * t;
}

float Quart(float t) {
    return Quad(Quad(t));
}

// Dips below 0 before it rises: at t = 0.5 it gives about -0.088.
float Back(float t) {
    constexpr float TenPercentOvershoot = 1.70158f;
    return t * t * ((TenPercentOvershoot + 1) * t - TenPercentOvershoot);
}

float Out(EaseIn ease, float t) {
    return 1 - ease(1 - t);
}

float InOut(EaseIn ease, float t) {
    return t < 0.5f ? ease(2 * t) / 2 : 1 - ease(2 - 2 * t) / 2;
}

float OutElastic(float t) {
    constexpr float Period = 0.3f;
    return 1 - std::exp2(-10 * t) * std::cos(t * 2 * Pi / Period);
}

/// A fall and three bounces, each half as long as the one before.
float OutBounce(float t) {
    constexpr float TotalFalls = 2.75f;
    float time = t * TotalFalls;
    float halfWidth = 1;
    // Each pass moves `time` to the middle of the next bounce, where it is 0. With t = 0.6, 1.65
    // becomes 0.15 and the half width 0.5, giving 1 - 0.25 + 0.0225 = 0.7725. The lower bound on
    // `halfWidth` ends the loop after the third bounce.
    while (time > halfWidth && halfWidth > 0.125f) {
        time -= halfWidth * 1.5f;
        halfWidth /= 2;
    }
    return 1 - Quad(halfWidth) + Quad(time);
}

} // namespace

float Ease(Easing easing, float fraction) {
    const float t = Clamp01(fraction);
    // The formulas need not hit the ends: `OutElastic` would give about 1.0005 at 1, and `Step`
    // would stay at 0.
    if (t == 0 || t == 1)
        return t;
    switch (easing) {
    case Easing::Linear:
        return t;
    case Easing::Step:
        return 0;
    case Easing::InSine:
        return Sine(t);
    case Easing::OutSine:
        return Out(Sine, t);
    case Easing::InOutSine:
        return InOut(Sine, t);
    case Easing::InQuad:
        return Quad(t);
    case Easing::OutQuad:
        return Out(Quad, t);
    case Easing::InOutQuad:
        return InOut(Quad, t);
    case Easing::InCubic:
        return Cubic(t);
    case Easing::OutCubic:
        return Out(Cubic, t);
    case Easing::InOutCubic:
        return InOut(Cubic, t);
    case Easing::InOutQuart:
        return InOut(Quart, t);
    case Easing::InBack:
        return Back(t);
    case Easing::OutBack:
        return Out(Back, t);
    case Easing::InOutBack:
        return InOut(Back, t);
    case Easing::OutElastic:
        return OutElastic(t);
    case Easing::OutBounce:
        return OutBounce(t);
    }
    return t;
}

} // namespace Quenlo
