/*
 * Derives six planes from a world-to-clip matrix and tests boxes against them. A point is inside
 * where -w <= x <= w, which gives the planes row 3 + row 0 and row 3 - row 0.
 */
#include "engine/render/Frustum.h"

#include <algorithm>

namespace Quenlo::Engine {

Frustum::Frustum(const Matrix4& worldToClip) {
    const Matrix4 rows = glm::transpose(worldToClip);
    for (int axis = 0; axis < 3; ++axis) {
        planes[2 * axis] = rows[3] + rows[axis];
        planes[2 * axis + 1] = rows[3] - rows[axis];
    }
}

bool Frustum::Touches(const Bounds& box) const {
    const Vector3 center = box.GetCenter();
    const Vector3 extents = box.GetExtents();
    return std::ranges::all_of(planes, [&](const Vector4& plane) {
        const Vector3 normal(plane);
        // Tests the corner farthest along the normal; if that is outside, so is the box.
        return glm::dot(normal, center) + plane.w + glm::dot(glm::abs(normal), extents) >= 0;
    });
}

} // namespace Quenlo::Engine
