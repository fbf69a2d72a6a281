/*
 * Tests boxes against rays and against each other by clipping a straight move to slabs. The
 * constructor derives axes, face normals and bounds from the object's matrix. FindEntry and
 * FindFirstContact project the move onto a set of axes, and Passage narrows the stretch that is
 * left; once nothing is left, it is a miss. Both turn a collapsed box away first, as it has no
 * normals.
 */
#include "engine/physics/OrientedBox.h"

#include <algorithm>

namespace Quenlo::Engine {
namespace {

constexpr int AxisCount = 3;
// Compared with the matrix's determinant: a scale of 1e-6 on all three axes comes to about 1e-18.
constexpr float LeastVolumeScale = 1e-18f;

/// The stretch of a straight move that lies within every slab seen so far.
struct Passage {
    float Enter = 0;
    float Leave = 0;

    /// Keeps the part in which `start + speed * t` is no further than `reach` from 0. False when none is left.
    bool Clip(float start, float speed, float reach) {
        // A move along the slab never crosses its sides, so it is inside throughout or not at all;
        // dividing by 0 would not tell.
        if (speed == 0)
            return std::abs(start) <= reach;
        // From -5 at speed 2 with a reach of 1, the sides are crossed at t = 2 and t = 3. A
        // negative speed swaps the two, hence the min and max below.
        const float first = (-reach - start) / speed;
        const float second = (reach - start) / speed;
        Enter = std::max(Enter, std::min(first, second));
        Leave = std::min(Leave, std::max(first, second));
        return Enter <= Leave;
    }
};

} // namespace

OrientedBox::OrientedBox(const Matrix4& localToWorld, const Vector3& localCenter, const Vector3& size)
    : center(TransformPoint(localToWorld, localCenter)), halfSize(glm::abs(size) / 2.f),
      axes{Vector3(localToWorld[0]), Vector3(localToWorld[1]), Vector3(localToWorld[2])},
      bounds(Bounds::FromCenter(localCenter, glm::abs(size)).Transformed(localToWorld)),
      isCollapsed(std::abs(glm::determinant(glm::mat3(localToWorld))) < LeastVolumeScale) {
    // In a skewed box a face's normal is not the third axis, so it comes from the two edges that
    // span the face. A collapsed box could give a zero vector, which cannot be normalized.
    for (int axis = 0; axis < AxisCount && !isCollapsed; ++axis)
        faceNormals[axis] = glm::normalize(glm::cross(axes[(axis + 1) % AxisCount], axes[(axis + 2) % AxisCount]));
}

float OrientedBox::GetReach(const Vector3& axis) const {
    const Vector3 along(glm::dot(axes[0], axis), glm::dot(axes[1], axis), glm::dot(axes[2], axis));
    return glm::dot(glm::abs(along), halfSize);
}

std::optional<OrientedBox::Entry> OrientedBox::FindEntry(const Ray& ray, float maxDistance) const {
    if (isCollapsed)
        return std::nullopt;
    // Starting far below 0 lets an origin inside the box give a negative Enter, which the last
    // line rejects; starting at 0 would make it a hit.
    Passage passage{std::numeric_limits<float>::lowest(), maxDistance};
    Vector3 entered;
    for (const Vector3& normal : faceNormals) {
        const float speed = glm::dot(ray.Direction, normal);
        const float enterBefore = passage.Enter;
        if (!passage.Clip(glm::dot(ray.Origin - center, normal), speed, GetReach(normal)))
            return std::nullopt;
        // The slab entered last decides the face, and its normal is turned against the ray.
        if (passage.Enter > enterBefore)
            entered = speed > 0 ? -normal : normal;
    }
    return passage.Enter >= 0 ? std::optional(Entry{passage.Enter, entered}) : std::nullopt;
}

std::optional<float> OrientedBox::FindFirstContact(const OrientedBox& other, const Vector3& motion) const {
    Bounds swept = bounds;
    swept.Encapsulate(Bounds{bounds.Min - motion, bounds.Max - motion});
    if (isCollapsed || other.isCollapsed || !swept.Intersects(other.bounds))
        return std::nullopt;

    // Two boxes are apart exactly when their shadows are, on a face's normal or across a pair of their edges.
    const Vector3 start = center - motion - other.center;
    // 0 is where the move began and 1 is where the box is now. Without motion, the result is 0 for
    // boxes that overlap.
    Passage passage{0, 1};
    const auto meetOn = [&](const Vector3& axis) {
        return passage.Clip(glm::dot(start, axis), glm::dot(motion, axis), GetReach(axis) + other.GetReach(axis));
    };
    if (!std::ranges::all_of(faceNormals, meetOn) || !std::ranges::all_of(other.faceNormals, meetOn))
        return std::nullopt;
    // Parallel edges give a zero axis, on which start, speed and reach are all 0, so it rules
    // nothing out.
    for (const Vector3& edge : axes)
        for (const Vector3& otherEdge : other.axes)
            if (!meetOn(glm::cross(edge, otherEdge)))
                return std::nullopt;
    return passage.Enter;
}

} // namespace Quenlo::Engine
