/*
 * Gathers vertices and indices, and records at which index each paint takes over. The paint list
 * is never empty, so its last entry can be read without a check.
 */
#include "engine/ui/graphics/UiMesh.h"

namespace Quenlo::Engine {

void UiMesh::Clear() {
    Vertices.clear();
    Indices.clear();
    paints.resize(1);
}

// A paint that has no triangles yet is overwritten, and repeating the current one adds no entry,
// so neither leaves an empty range.
void UiMesh::UsePaint(const UiPaint& paint) {
    if (paints.back().FirstIndex == Indices.size())
        paints.back().Paint = paint;
    else if (paints.back().Paint != paint)
        paints.push_back({Indices.size(), paint});
}

void UiMesh::AddTriangle(uint32_t first, uint32_t second, uint32_t third) {
    Indices.insert(Indices.end(), {first, second, third});
}

void UiMesh::AddQuad(const Rect& area, const Rect& uv, const Color& tint) {
    const auto first = static_cast<uint32_t>(Vertices.size());
    for (const Vector2& corner : {Vector2(0, 0), Vector2(0, 1), Vector2(1, 1), Vector2(1, 0)})
        Vertices.push_back({area.GetMin() + area.GetSize() * corner, tint, uv.GetMin() + uv.GetSize() * corner});
    AddTriangle(first, first + 1, first + 2);
    AddTriangle(first, first + 2, first + 3);
}

} // namespace Quenlo::Engine
