#pragma once

#include "cook/model/geometry/Outline.h"
#include "cook/model/geometry/Surface.h"

namespace Quenlo::Cook {

/// The point `step` of `steps` round the unit circle, starting at (1, 0).
Vector2 OnCircle(int step, int steps);

/// Spins a profile round the y axis.
Surface Revolve(std::span<const OutlinePoint> profile, bool closed, int sides);

/// Gives a face in the xy plane a depth along z, centred on z = 0, and rounds both rims by `bevel`.
Surface Extrude(std::span<const OutlinePoint> face, float depth, float bevel, float tolerance);

/// The flat side of a convex solid: the points p with dot(Normal, p) = Distance.
struct Facet {
    Vector3 Normal;
    float Distance = 0;
};

/// The solid that lies behind all the facets, which must enclose the origin. Its normals point away from the origin.
Surface Chisel(std::span<const Facet> facets);

} // namespace Quenlo::Cook
