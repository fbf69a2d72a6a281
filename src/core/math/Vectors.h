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

} // namespace Quenlo
