#pragma once

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Quenlo {

inline constexpr float Pi = std::numbers::pi_v<float>;
inline constexpr float DegreesToRadians = Pi / 180;
inline constexpr float RadiansToDegrees = 180 / Pi;

constexpr float Clamp01(float value) {
    return std::clamp(value, 0.f, 1.f);
}

/// Works for numbers, vectors and colours.
template <class T>
constexpr T LerpUnclamped(const T& from, const T& to, float fraction) {
    return from + (to - from) * fraction;
}

template <class T>
constexpr T Lerp(const T& from, const T& to, float fraction) {
    return LerpUnclamped(from, to, Clamp01(fraction));
}

/// Where `value` lies between the two, in 0..1; 0 when they are equal.
constexpr float InverseLerp(float from, float to, float value) {
    return from == to ? 0 : Clamp01((value - from) / (to - from));
}

constexpr float SmoothStep(float fraction) {
    const float t = Clamp01(fraction);
    return t * t * (3 - 2 * t);
}

inline float MoveTowards(float current, float target, float maxStep) {
    return std::abs(target - current) <= maxStep ? target : current + (target > current ? maxStep : -maxStep);
}

/// Wraps into 0..length, also from below zero.
inline float Repeat(float value, float length) {
    return std::clamp(value - std::floor(value / length) * length, 0.f, length);
}

/// The shorter way round from one angle to another, in -180..180 degrees.
inline float DeltaAngle(float from, float to) {
    const float delta = Repeat(to - from, 360);
    return delta > 180 ? delta - 360 : delta;
}

/// Halves go to the even neighbour.
inline int RoundToInt(float value) {
    return static_cast<int>(std::lrint(value));
}

} // namespace Quenlo
