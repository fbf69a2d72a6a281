#pragma once

#include "core/math/Vectors.h"

namespace Quenlo::Cook {

/// A value from -1 to 1 that depends only on its arguments.
float HashNoise(glm::ivec3 cell, int seed);

/// Smooth noise from -1 to 1, with bumps about one unit across.
float SmoothNoise(Vector3 point, int seed);

} // namespace Quenlo::Cook
