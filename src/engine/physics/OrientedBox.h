#pragma once

#include "core/math/Bounds.h"
#include "core/math/Ray.h"

#include <array>
#include <optional>

namespace Quenlo::Engine {

/// A box in the world: turned, mirrored or skewed as its object is. Touching counts as overlapping.
class OrientedBox {
public:
    struct Entry {
        float Distance = 0;
        /// Outward, of length 1.
        Vector3 Normal;
    };

    /// A box that touches nothing, like one whose object is scaled to zero.
    OrientedBox() = default;
    OrientedBox(const Matrix4& localToWorld, const Vector3& localCenter, const Vector3& size);

    const Vector3& GetCenter() const { return center; }
    const Bounds& GetBounds() const { return bounds; }

    /// Where a ray with a direction of length 1 comes in. One that starts inside never does.
    std::optional<Entry> FindEntry(const Ray& ray, float maxDistance) const;

    /// For a box that has just got here by `motion`: how far along that move, in 0..1, it first touched `other`.
    std::optional<float> FindFirstContact(const OrientedBox& other, const Vector3& motion) const;

private:
    /// How far the box extends from its centre along an axis, in lengths of that axis.
    float GetReach(const Vector3& axis) const;

    Vector3 center;
    Vector3 halfSize;
    /// The object's axes in the world, scale included.
    std::array<Vector3, 3> axes;
    std::array<Vector3, 3> faceNormals;
    Bounds bounds;
    bool isCollapsed = true;
};

} // namespace Quenlo::Engine
