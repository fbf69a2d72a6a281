#pragma once

#include "cook/model/ShapeMesher.h"

namespace Quenlo::Cook {

/// Drops the triangles that lie inside another solid part and will stay there, because both follow the same joint.
void RemoveBuriedFaces(ModelParts& parts);

/// Drops the triangles that show their back to every viewpoint.
void RemoveAvertedFaces(Surface& surface, const Bounds& viewpoints);

} // namespace Quenlo::Cook
