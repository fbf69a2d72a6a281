#pragma once

#include "cook/model/geometry/Surface.h"

namespace Quenlo::Cook {

/// The distance from a point to a solid; negative inside. It may be off by a factor of two.
using DistanceField = std::function<float(Vector3)>;

/// The skin of the part of a solid that lies within `bounds`, as triangles about `cellSize` across whose corners lie on
/// the solid. Anything thinner than a cell is lost.
Surface MeshField(const DistanceField& field, const Bounds& bounds, float cellSize);

} // namespace Quenlo::Cook
