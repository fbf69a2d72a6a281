/*
 * Builds, blends and measures rotations, converting between degrees and the radians that glm works
 * in. Input directions pass through `Normalized`, so one that is too short becomes zero and ends
 * in no rotation rather than a division by zero. `LookRotation` falls back on `FromToRotation`,
 * which in turn needs `AnyPerpendicular` for opposite directions.
 */
#include "core/math/Rotations.h"

#include "core/math/Scalars.h"

namespace Quenlo {
namespace {

constexpr float NearlyOne = 0.999999f;

// Crosses with an axis that is well away from `direction`, as a nearly parallel one would give a
// product close to zero.
Vector3 AnyPerpendicular(const Vector3& direction) {
    return Normalized(glm::cross(std::abs(direction.z) < 0.9f ? Axis::Forward : Axis::Up, direction));
}

float ToPositiveDegrees(float radians) {
    constexpr float RoundingNoise = 1e-4f;
    const float degrees = radians * RadiansToDegrees;
    // Noise just below zero becomes 0 instead of jumping to nearly 360.
    return degrees < -RoundingNoise ? degrees + 360 : std::max(degrees, 0.f);
}

} // namespace

Quaternion FromEuler(const Vector3& degrees) {
    return AngleAxis(degrees.y, Axis::Up) * AngleAxis(degrees.x, Axis::Right) * AngleAxis(degrees.z, Axis::Forward);
}

Vector3 ToEuler(const Quaternion& rotation) {
    const glm::mat3 axes = glm::mat3_cast(glm::normalize(rotation));
    const float pitchSine = -axes[2].y;
    // Looking straight up or down, yaw and roll turn about the same axis: yaw takes it all.
    if (std::abs(pitchSine) > NearlyOne)
        return {pitchSine > 0 ? 90 : 270, ToPositiveDegrees(std::atan2(-axes[0].z, axes[0].x)), 0};
    // `asin` stays within -90..90, so a pitch of 100 comes back as 80 with yaw and roll turned by
    // 180: the same rotation in other numbers.
    return {ToPositiveDegrees(std::asin(pitchSine)), ToPositiveDegrees(std::atan2(axes[2].x, axes[2].z)),
            ToPositiveDegrees(std::atan2(axes[0].y, axes[1].y))};
}

Quaternion AngleAxis(float degrees, const Vector3& axis) {
    const Vector3 direction = Normalized(axis);
    return direction == Vector3() ? Quaternion() : glm::angleAxis(degrees * DegreesToRadians, direction);
}

Quaternion LookRotation(const Vector3& forward, const Vector3& up) {
    const Vector3 z = Normalized(forward);
    if (z == Vector3())
        return {};
    // Zero when `up` is zero or parallel to `forward`; the shortest turn then decides the roll.
    const Vector3 x = Normalized(glm::cross(up, z));
    if (x == Vector3())
        return FromToRotation(Axis::Forward, z);
    return glm::quat_cast(glm::mat3(x, glm::cross(z, x), z));
}

Quaternion FromToRotation(const Vector3& from, const Vector3& to) {
    const Vector3 start = Normalized(from);
    const Vector3 end = Normalized(to);
    const float cosine = glm::dot(start, end);
    // For opposite directions both the cross product and 1 + cosine vanish, leaving no axis to
    // normalize.
    if (cosine < -NearlyOne)
        return AngleAxis(180, AnyPerpendicular(start));
    // Normalizing halves the angle: for 90 degrees, 1 and a unit axis become the cosine and sine
    // of 45.
    return glm::normalize(Quaternion(1 + cosine, glm::cross(start, end)));
}

Quaternion Slerp(const Quaternion& from, const Quaternion& to, float fraction) {
    return SlerpUnclamped(from, to, Clamp01(fraction));
}

Quaternion SlerpUnclamped(const Quaternion& from, const Quaternion& to, float fraction) {
    return glm::normalize(glm::slerp(from, to, fraction));
}

float AngleBetween(const Quaternion& a, const Quaternion& b) {
    // A quaternion and its negative are the same rotation, hence the absolute value.
    const float cosine = std::abs(glm::dot(a, b));
    return cosine > NearlyOne ? 0 : 2 * std::acos(cosine) * RadiansToDegrees;
}

float AngleBetween(const Vector3& a, const Vector3& b) {
    // Both arguments scale with the lengths, so the vectors need not be normalized.
    return std::atan2(glm::length(glm::cross(a, b)), glm::dot(a, b)) * RadiansToDegrees;
}

float SignedAngle(const Vector3& from, const Vector3& to, const Vector3& axis) {
    const float angle = AngleBetween(from, to);
    return glm::dot(axis, glm::cross(from, to)) < 0 ? -angle : angle;
}

} // namespace Quenlo
