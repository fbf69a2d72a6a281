#pragma once

#include "core/math/Color.h"
#include "core/math/Rect.h"

#include <memory>
#include <vector>

namespace Quenlo::Engine {

class Material;
class Texture;

struct UiVertex {
    Vector2 Position;
    Color Tint;
    Vector2 Uv;
    /// The second texture coordinate: what it means is up to the shader.
    Vector4 Extra;
};

/// What triangles are drawn with. Without a material they take the canvas's.
struct UiPaint {
    std::shared_ptr<Material> Surface;
    std::shared_ptr<Texture> Picture;

    bool operator==(const UiPaint&) const = default;
};

/// The triangles of one graphic, in its rectangle's space.
class UiMesh {
public:
    struct PaintChange {
        size_t FirstIndex = 0;
        UiPaint Paint;
    };

    /// Drops the triangles and keeps the first paint.
    void Clear();

    /// For the triangles added from now on.
    void UsePaint(const UiPaint& paint);
    const std::vector<PaintChange>& GetPaints() const { return paints; }

    void AddTriangle(uint32_t first, uint32_t second, uint32_t third);
    /// Its corners are added in the order bottom left, top left, top right, bottom right.
    void AddQuad(const Rect& area, const Rect& uv, const Color& tint);

    std::vector<UiVertex> Vertices;
    std::vector<uint32_t> Indices;

private:
    std::vector<PaintChange> paints{1};
};

} // namespace Quenlo::Engine
