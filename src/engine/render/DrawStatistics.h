#pragma once

namespace Quenlo::Engine {

/// What one frame sent to the graphics driver, over all its cameras.
struct DrawStatistics {
    int Triangles = 0;
    int Draws = 0;
    /// Shader variants that had to be compiled on the spot: the warm-up should have listed them.
    int LateCompiles = 0;
};

} // namespace Quenlo::Engine
