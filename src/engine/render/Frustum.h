#pragma once

#include "core/math/Bounds.h"

#include <array>

namespace Quenlo::Engine {

/// The part of the world that a projection can see.
class Frustum {
public:
    /// Takes everything in.
    Frustum() = default;
    explicit Frustum(const Matrix4& worldToClip);

    /// Never false for a box that is in view; may be true for one just off a corner.
    bool Touches(const Bounds& box) const;

private:
    /// Facing inwards, and not normalised.
    std::array<Vector4, 6> planes;
};

} // namespace Quenlo::Engine
