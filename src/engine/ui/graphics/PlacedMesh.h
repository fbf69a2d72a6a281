#pragma once

#include "engine/render/DrawList.h"
#include "engine/ui/graphics/UiMesh.h"

namespace Quenlo::Engine {

/// Where a graphic lies on its canvas, and what the objects above it do to it.
struct Placement {
    Matrix4 ToCanvas{1};
    float Alpha = 1;
    /// In the canvas's space.
    std::optional<Rect> Clip;

    bool operator==(const Placement&) const = default;
};

/// A mesh moved onto its canvas, faded and cut, ready to be drawn. Cutting the triangles themselves costs the
/// rasteriser nothing and never splits a draw.
class PlacedMesh {
public:
    struct Layer {
        UiPaint Paint;
        std::vector<DynamicVertex> Vertices;
        std::vector<uint32_t> Indices;
        Rect Box;
    };

    /// Reuses its memory. What cannot be seen is left out.
    void Place(const UiMesh& mesh, const Placement& placement);

    std::span<const Layer> GetLayers() const { return layers; }

private:
    std::vector<Layer> layers;
};

} // namespace Quenlo::Engine
