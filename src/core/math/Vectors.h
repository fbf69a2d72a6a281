#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

namespace Quenlo {

// The world is left-handed: x right, y up, z forward. Vectors start at zero, rotations and matrices at identity.
using Vector2 = glm::vec2;
using Vector3 = glm::vec3;
using Vector4 = glm::vec4;
using Quaternion = glm::quat;
using Matrix4 = glm::mat4;

namespace Axis {
inline const Vector3 Right{1, 0, 0};
inline const Vector3 Up{0, 1, 0};
inline const Vector3 Forward{0, 0, 1};
} // namespace Axis

/// A vector too short to have a direction gives zero.
template <glm::length_t Size>
glm::vec<Size, float> Normalized(const glm::vec<Size, float>& vector) {
    const float length = glm::length(vector);
    return length > 1e-5f ? vector / length : glm::vec<Size, float>(0);
}

template <glm::length_t Size>
glm::vec<Size, float> MoveTowards(const glm::vec<Size, float>& current, const glm::vec<Size, float>& target,
                                  float maxStep) {
    const float distance = glm::distance(current, target);
    return distance <= maxStep || distance == 0 ? target : current + (target - current) * (maxStep / distance);
}

inline Vector3 TransformPoint(const Matrix4& matrix, const Vector3& point) {
    return Vector3(matrix * Vector4(point, 1));
}

inline Vector3 TransformVector(const Matrix4& matrix, const Vector3& vector) {
    return Vector3(matrix * Vector4(vector, 0));
}

/// Scales, then rotates, then moves.
inline Matrix4 ComposeMatrix(const Vector3& position, const Quaternion& rotation, const Vector3& scale) {
    const glm::mat3 axes = glm::mat3_cast(rotation);
    return {Vector4(axes[0] * scale.x, 0), Vector4(axes[1] * scale.y, 0), Vector4(axes[2] * scale.z, 0),
            Vector4(position, 1)};
}

} // namespace Quenlo
