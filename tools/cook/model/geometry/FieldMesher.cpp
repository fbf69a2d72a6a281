/*
 * Samples a distance field on a grid and joins the places where its sign changes into triangles.
 * Run keeps a fixed order: all distances first, then a vertex for each crossed cell, then the
 * quads, which look those vertices up by cell. A mesher serves for one run, as the surface is
 * moved out at the end.
 */
#include "cook/model/geometry/FieldMesher.h"

namespace Quenlo::Cook {
namespace {

using Cell = glm::ivec3;

constexpr int CornerCount = 8;

Cell CornerOffset(int corner) {
    return {corner & 1, corner >> 1 & 1, corner >> 2};
}

// Axes 3 and 4 wrap round to x and y, which JoinVertices relies on.
Cell Step(int axis) {
    return CornerOffset(1 << axis % 3);
}

/// Surface nets: one vertex in each cell that the skin crosses, and one quad across each grid edge that it crosses.
class FieldMesher {
public:
    // Ten cells across give 10 + 4 + 1 = 15 points, centred on the bounds. Values build on earlier
    // ones, so the order of the fields below matters.
    FieldMesher(const DistanceField& field, const Bounds& bounds, float cellSize)
        : field(field), cellSize(cellSize), size(Cell(glm::ceil(bounds.GetSize() / cellSize)) + 2 * Margin + 1),
          origin(bounds.GetCenter() - Vector3(size - 1) * cellSize / 2.0f), distances(size.x * size.y * size.z),
          vertexOfCell(distances.size()) {}

    Surface Run() {
        SampleBlock({}, size);
        ForEachCell({}, size - 1, [&](Cell cell) { PlaceVertex(cell); });
        // Starts at 1 because a quad reaches back to the cells before this one.
        ForEachCell(Cell(1), size - 1, [&](Cell cell) { JoinVertices(cell); });
        return std::move(surface);
    }

private:
    static constexpr int Margin = 2;

    static void ForEachCell(Cell from, Cell to, const auto& visit) {
        for (int z = from.z; z < to.z; ++z) {
            for (int y = from.y; y < to.y; ++y) {
                for (int x = from.x; x < to.x; ++x)
                    visit(Cell(x, y, z));
            }
        }
    }

    int IndexOf(Cell cell) const { return (cell.z * size.y + cell.y) * size.x + cell.x; }
    Vector3 PositionOf(Vector3 cell) const { return origin + cell * cellSize; }

    /// A block that is far from the skin needs only one sample, for its sign.
    void SampleBlock(Cell from, Cell to) {
        constexpr float SafetyFactor = 2;
        const Cell span = to - from;
        const int longest = span.x >= span.y && span.x >= span.z ? 0 : span.y >= span.z ? 1 : 2;
        const float distance = field(PositionOf(Vector3(from + to - 1) / 2.0f));
        // Even if the distance is twice too large, half a cell is left between the block and the
        // skin. For 3 x 3 x 3 points the reach is 1.73 * 2 + 1 = 4.46 cells.
        const float reach = (glm::length(Vector3(span - 1)) / 2 * SafetyFactor + 1) * cellSize;
        if (span[longest] == 1 || std::abs(distance) > reach)
            return ForEachCell(from, to, [&](Cell cell) { distances[IndexOf(cell)] = distance; });

        const Cell half = Step(longest) * (span[longest] / 2);
        // Five points become 2 and 3, so neither half is empty.
        SampleBlock(from, to - Step(longest) * span[longest] + half);
        SampleBlock(from + half, to);
    }

    // Four samples at the corners of a tetrahedron are enough: along each axis they add up to four
    // steps times the slope.
    Vector3 GradientAt(Vector3 point, float step) const {
        Vector3 gradient;
        for (const Vector3& corner : {Vector3(1, -1, -1), Vector3(-1, -1, 1), Vector3(-1, 1, -1), Vector3(1, 1, 1)})
            gradient += corner * field(point + corner * step);
        return gradient / (4 * step);
    }

    void PlaceVertex(Cell cell) {
        std::array<float, CornerCount> corners;
        for (int corner = 0; corner < CornerCount; ++corner)
            corners[corner] = distances[IndexOf(cell + CornerOffset(corner))];
        if (std::ranges::min(corners) >= 0 || std::ranges::max(corners) < 0)
            return;

        Vector3 sum;
        float crossings = 0;
        for (int from = 0; from < CornerCount; ++from) {
            // Where the bit is already set, `to` equals `from` and is skipped below, so each of
            // the 12 edges counts once.
            for (const int to : {from | 1, from | 2, from | 4}) {
                if ((corners[from] < 0) == (corners[to] < 0))
                    continue;
                // Distances of -1 and 3 cross at -1 / (-1 - 3) = 0.25. The signs differ, so the
                // divisor isn't zero.
                const float amount = corners[from] / (corners[from] - corners[to]);
                sum += glm::mix(Vector3(CornerOffset(from)), Vector3(CornerOffset(to)), amount);
                ++crossings;
            }
        }
        const Vector3 guess = PositionOf(Vector3(cell) + sum / crossings);
        const Vector3 gradient = GradientAt(guess, cellSize / 3);
        // Dividing by the slope makes up for a field that is too steep or too flat: 0.4 at a slope
        // of 2 is 0.2 away. The floor and the clamp below stop a poor slope from throwing the
        // vertex far off.
        const float height = field(guess) / std::max(glm::length(gradient), 0.1f);
        const Vector3 position = guess - Unit(gradient) * std::clamp(height, -cellSize / 2, cellSize / 2);
        vertexOfCell[IndexOf(cell)] = surface.AddVertex(position, Unit(gradient));
    }

    void JoinVertices(Cell cell) {
        const bool inside = distances[IndexOf(cell)] < 0;
        for (int axis = 0; axis < 3; ++axis) {
            if (inside == (distances[IndexOf(cell + Step(axis))] < 0))
                continue;
            // Swapping the two reverses the quad, so that it faces out of the solid whichever end
            // is inside.
            const Cell first = Step(axis + (inside ? 1 : 2));
            const Cell second = Step(axis + (inside ? 2 : 1));
            AddQuad(vertexOfCell[IndexOf(cell)], vertexOfCell[IndexOf(cell - first)],
                    vertexOfCell[IndexOf(cell - first - second)], vertexOfCell[IndexOf(cell - second)]);
        }
    }

    void AddQuad(std::uint32_t a, std::uint32_t b, std::uint32_t c, std::uint32_t d) {
        // Cuts along the shorter diagonal; shifting all four corners by one keeps the winding.
        const auto position = [&](std::uint32_t vertex) { return surface.Vertices[vertex].Position; };
        if (glm::distance(position(a), position(c)) > glm::distance(position(b), position(d)))
            std::tie(a, b, c, d) = std::tuple(b, c, d, a);
        surface.AddTriangle(a, b, c);
        surface.AddTriangle(a, c, d);
    }

    const DistanceField& field;
    float cellSize;
    Cell size;
    Vector3 origin;
    std::vector<float> distances;
    std::vector<std::uint32_t> vertexOfCell;
    Surface surface;
};

} // namespace

Surface MeshField(const DistanceField& field, const Bounds& bounds, float cellSize) {
    return FieldMesher(field, bounds, cellSize).Run();
}

} // namespace Quenlo::Cook
