#pragma once

#include "core/math/Vectors.h"

// Every angle here is in degrees.
namespace Quenlo {

/// Turns about z, then x, then y.
Quaternion FromEuler(const Vector3& degrees);
/// Each angle is in 0..360.
Vector3 ToEuler(const Quaternion& rotation);

Quaternion AngleAxis(float degrees, const Vector3& axis);
/// Points z along `forward` with y as near to `up` as can be. A zero `forward` gives no rotation.
Quaternion LookRotation(const Vector3& forward, const Vector3& up = Axis::Up);
/// The shortest turn that takes one direction to another.
Quaternion FromToRotation(const Vector3& from, const Vector3& to);

/// Takes the shorter way round; `fraction` is clamped to 0..1.
Quaternion Slerp(const Quaternion& from, const Quaternion& to, float fraction);
Quaternion SlerpUnclamped(const Quaternion& from, const Quaternion& to, float fraction);

float AngleBetween(const Quaternion& a, const Quaternion& b);
float AngleBetween(const Vector3& a, const Vector3& b);
float SignedAngle(const Vector3& from, const Vector3& to, const Vector3& axis);

} // namespace Quenlo
