#pragma once

#include "core/math/Vectors.h"

namespace Quenlo::Engine {

enum class Alignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };

/// The share of the spare room that goes to the left of the content (x) and above it (y): 0, 0.5 or 1.
inline Vector2 GetLeadingShare(Alignment alignment) {
    const int index = static_cast<int>(alignment);
    return Vector2(index % 3, index / 3) * 0.5f;
}

} // namespace Quenlo::Engine
