#pragma once

#include "cook/model/geometry/Surface.h"

namespace Quenlo::Cook {

/// Drops as many vertices as it can while staying within about `tolerance`. Creases and colour borders keep their
/// shape, and places where the joints' weights change keep enough vertices to bend.
Surface Simplify(Surface surface, float tolerance);

/// Orders triangles and vertices so that they are quick to draw.
void OrderForDrawing(Surface& surface);

} // namespace Quenlo::Cook
