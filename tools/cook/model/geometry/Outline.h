#pragma once

#include "core/math/Vectors.h"

#include <span>
#include <vector>

namespace Quenlo::Cook {

/// A point of a flattened outline. A sharp corner is two of them in one place, one for each side.
struct OutlinePoint {
    Vector2 Position;
    Vector2 Normal;
    /// Moving every point by this much grows the outline by one unit.
    Vector2 Outwards;
};

/// A flat figure: the profile of a lathe or the face of an extrusion.
struct Outline {
    /// x, y and the radius that rounds the corner, in either direction round the figure. A corner of radius `Curved`
    /// is no corner at all: the outline passes through it in a smooth curve.
    std::vector<Vector3> Corners;
    /// An open outline is a profile, whose inside lies towards x = 0.
    bool Closed = true;

    static constexpr float Curved = -1;

    /// The outline as straight pieces within `tolerance`, anticlockwise.
    std::vector<OutlinePoint> Flatten(float tolerance) const;
};

/// The distance from a point to a closed polygon; negative inside.
float DistanceToPolygon(std::span<const Vector2> polygon, Vector2 point);

/// Fills an anticlockwise polygon without holes. Gives three indices for each triangle, anticlockwise.
std::vector<int> Triangulate(std::span<const Vector2> polygon);

} // namespace Quenlo::Cook
