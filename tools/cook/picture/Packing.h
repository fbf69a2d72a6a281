#pragma once

#include "core/math/Vectors.h"

#include <span>
#include <vector>

namespace Quenlo::Cook {

struct Packing {
    glm::ivec2 Size{0};
    /// The top left of each rectangle, in the order they were given.
    std::vector<glm::ivec2> Corners;
};

/// Lays rectangles out, tallest first, at the width that takes the least room.
/// Throws ArgumentException when they do not fit a square of `largestSide`.
Packing PackRectangles(std::span<const glm::ivec2> sizes, int largestSide);

} // namespace Quenlo::Cook
