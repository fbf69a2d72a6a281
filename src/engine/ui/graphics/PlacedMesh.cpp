/*
 * Turns a built mesh into one layer per paint, in the canvas's space, faded and cut to the clip
 * rectangle. Each layer is first placed whole, which also yields its box. Only when that box
 * sticks out of the clip is the layer emptied and built again, triangle by triangle, through a
 * polygon that is cut at the four sides.
 */
#include "engine/ui/graphics/PlacedMesh.h"

#include "core/math/Bounds.h"
#include "core/math/Scalars.h"

#include <array>

namespace Quenlo::Engine {

namespace {

struct Corner {
    Vector3 Position;
    Color Tint;
    Vector2 Uv;
    Vector4 Extra;
};

Corner PlaceCorner(const UiVertex& vertex, const Placement& placement) {
    return {TransformPoint(placement.ToCanvas, Vector3(vertex.Position, 0)),
            vertex.Tint.WithAlpha(vertex.Tint.A * placement.Alpha), vertex.Uv, vertex.Extra};
}

// Blends every attribute by the same fraction, so colours and texture coordinates stay in place
// along a cut edge.
Corner Blend(const Corner& from, const Corner& to, float fraction) {
    return {Lerp(from.Position, to.Position, fraction), Lerp(from.Tint, to.Tint, fraction),
            Lerp(from.Uv, to.Uv, fraction), Lerp(from.Extra, to.Extra, fraction)};
}

DynamicVertex Pack(const Corner& corner) {
    return {corner.Position, corner.Tint, corner.Uv, corner.Extra};
}

/// A triangle, or what remains of it.
struct Polygon {
    /// A cut adds one corner; the rest is room for rounding along a sliver.
    std::array<Corner, 12> Corners;
    // Only the first Count corners are valid; the others may be left from an earlier triangle.
    uint32_t Count = 0;

    void Add(const Corner& corner) {
        if (Count < Corners.size())
            Corners[Count++] = corner;
    }

    /// Keeps the part on the side of `edge` that `side` points to.
    void Cut(int axis, float edge, float side) {
        // Negative means cut away. With an edge at 10 and a side of 1, a corner at 7 has a depth
        // of -3.
        const auto depthOf = [&](const Corner& corner) { return (corner.Position[axis] - edge) * side; };
        // Also true for a polygon with no corners left, so later cuts pass over it.
        if (std::all_of(Corners.begin(), Corners.begin() + Count, [&](const Corner& c) { return depthOf(c) >= 0; }))
            return;
        // The corners are rewritten while the old ones are still being read, hence the copy.
        const Polygon whole = *this;
        Count = 0;
        for (uint32_t index = 0; index < whole.Count; ++index) {
            const Corner& from = whole.Corners[index];
            const Corner& to = whole.Corners[(index + 1) % whole.Count];
            if (depthOf(from) >= 0)
                Add(from);
            // Adds the crossing point: depths 3 and -1 give 3 / 4, so 0.75 of the way. One depth
            // is negative and the other is not, so the divisor is never zero.
            if ((depthOf(from) >= 0) != (depthOf(to) >= 0))
                Add(Blend(from, to, depthOf(from) / (depthOf(from) - depthOf(to))));
        }
    }
};

// Needs a placement with a clip. Triangles share no vertices here, since each may be cut
// differently.
void AddCut(PlacedMesh::Layer& layer, const UiMesh& mesh, std::span<const uint32_t> indices,
            const Placement& placement) {
    Polygon polygon;
    for (size_t first = 0; first + 3 <= indices.size(); first += 3) {
        polygon.Count = 0;
        for (const uint32_t index : indices.subspan(first, 3))
            polygon.Add(PlaceCorner(mesh.Vertices.at(index), placement));
        for (const int axis : {0, 1}) {
            polygon.Cut(axis, placement.Clip->GetMin()[axis], 1);
            polygon.Cut(axis, placement.Clip->GetMax()[axis], -1);
        }
        const auto hub = static_cast<uint32_t>(layer.Vertices.size());
        for (uint32_t corner = 0; corner < polygon.Count; ++corner) {
            layer.Vertices.push_back(Pack(polygon.Corners[corner]));
            // A cut triangle stays convex, so a fan round its first corner fills it. Four corners
            // give (0, 1, 2) and (0, 2, 3), counted from the hub.
            if (corner >= 2)
                layer.Indices.insert(layer.Indices.end(), {hub, hub + corner - 1, hub + corner});
        }
    }
}

void AddWhole(PlacedMesh::Layer& layer, const UiMesh& mesh, std::span<const uint32_t> indices,
              const Placement& placement) {
    // Needs at least one index, which Place makes sure of, and an empty layer, as the indices are
    // rebased to start at 0: 40 to 43 become 0 to 3.
    const auto [lowest, highest] = std::ranges::minmax(indices);
    for (uint32_t index = lowest; index <= highest; ++index)
        layer.Vertices.push_back(Pack(PlaceCorner(mesh.Vertices.at(index), placement)));
    for (const uint32_t index : indices)
        layer.Indices.push_back(index - lowest);
}

Rect GetBox(std::span<const DynamicVertex> vertices) {
    Bounds bounds;
    for (const DynamicVertex& vertex : vertices)
        bounds.Encapsulate(vertex.Position);
    return bounds.IsEmpty() ? Rect() : Rect::FromCorners(bounds.Min, bounds.Max);
}

bool Encloses(const Rect& outer, const Rect& inner) {
    // Both rectangles are upright, so two opposite corners settle it.
    return outer.Contains(inner.GetMin()) && outer.Contains(inner.GetMax());
}

void Fill(PlacedMesh::Layer& layer, const UiMesh& mesh, std::span<const uint32_t> indices, const Placement& placement) {
    AddWhole(layer, mesh, indices, placement);
    layer.Box = GetBox(layer.Vertices);
    if (!placement.Clip || Encloses(*placement.Clip, layer.Box))
        return;
    layer.Vertices.clear();
    layer.Indices.clear();
    // The box is narrowed to the clip, not measured again, so it may be larger than the triangles
    // that remain.
    layer.Box = layer.Box.Intersect(*placement.Clip);
    if (!layer.Box.IsEmpty())
        AddCut(layer, mesh, indices, placement);
}

} // namespace

void PlacedMesh::Place(const UiMesh& mesh, const Placement& placement) {
    const std::vector<UiMesh::PaintChange>& paints = mesh.GetPaints();
    const bool isVisible = placement.Alpha > 0 &&
                           std::ranges::any_of(mesh.Vertices, [](const UiVertex& vertex) { return vertex.Tint.A > 0; });
    // Every paint keeps its layer, even one with nothing to show, so layers and paints share their
    // indices.
    layers.resize(paints.size());
    for (size_t index = 0; index < paints.size(); ++index) {
        Layer& layer = layers[index];
        layer.Paint = paints[index].Paint;
        layer.Vertices.clear();
        layer.Indices.clear();
        const size_t first = paints[index].FirstIndex;
        // A paint's run ends where the next one begins, and the last at the end of the indices.
        // With starts at 0 and 6 and 18 indices, the runs are 0 to 6 and 6 to 18.
        const size_t end = index + 1 < paints.size() ? paints[index + 1].FirstIndex : mesh.Indices.size();
        if (isVisible && first < end)
            Fill(layer, mesh, std::span(mesh.Indices).subspan(first, end - first), placement);
    }
}

} // namespace Quenlo::Engine
