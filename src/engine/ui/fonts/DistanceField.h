#pragma once

#include "engine/ui/fonts/FontFace.h"

namespace Quenlo::Engine {

/// How far each texel's centre lies from a shape's edge, in texels: positive inside, negative outside.
/// Cutting it at any level gives the shape grown by that much, with round corners, and sharp at any magnification.
class DistanceField {
public:
    /// The edges are in texels from the bottom left. Distances are clamped to `reach`.
    DistanceField(std::span<const OutlineEdge> edges, glm::ivec2 size, float reach);

    float At(int x, int y) const { return distances[static_cast<size_t>(y * size.x + x)]; }

private:
    void MeasureAround(const OutlineEdge& edge, float reach);
    void ApplySigns(std::span<const OutlineEdge> edges);

    glm::ivec2 size;
    std::vector<float> distances;
};

} // namespace Quenlo::Engine
