#pragma once

#include "cook/model/shapes/Shape.h"

namespace Quenlo::Cook {

/// Lays regions of paint over a surface, in order. A crisp region cuts the triangles along its border, which it follows
/// within about `tolerance`, so that it has a clean edge however few triangles there are.
void PaintSurface(Surface& surface, const Shapes& regions, bool mirrored, float tolerance);

/// The finish of one point under regions of paint.
Finish PaintPoint(Vector3 point, const Shapes& regions, Inheritance under);

/// Whether any region cuts along a curve, which leaves more triangles than are needed.
bool CutsCurves(const Shapes& regions);

} // namespace Quenlo::Cook
