/*
 * Builds, splits, bends and welds an indexed triangle mesh. Adding and splitting put new vertices
 * at the end, so older indices stay good until Weld or Facet renumbers them. The sides of a crease
 * are tied together only by having equal positions, so the code that makes or moves vertices has
 * to give equal results for equal places.
 */
#include "cook/model/geometry/Surface.h"

#include <meshoptimizer.h>

#include <algorithm>
#include <numbers>
#include <tuple>
#include <unordered_map>
#include <utility>

namespace Quenlo::Cook {
namespace {

constexpr std::uint32_t Whole = ~0u;
// Eight halvings cut an edge into 256 parts at most, which also ends a refinement whose test is
// never satisfied.
constexpr int MaxRefinePasses = 8;

// An order that depends on places and not on indices, so that both sides of a crease agree on it.
bool ComesFirst(Vector3 a, Vector3 b) {
    return std::tie(a.x, a.y, a.z) < std::tie(b.x, b.y, b.z);
}

/// Replaces a triangle by up to four. `splits[i]` is the new vertex on the edge that leaves corner i, or Whole.
void AddPieces(Surface& surface, Triangle corners, Triangle splits) {
    const auto count = 3 - std::ranges::count(splits, Whole);
    if (count == 0)
        return surface.Triangles.push_back(corners);

    // Turns the triangle until its first edge is split and, with two splits, its second as well,
    // which leaves fewer cases below. Splits of {7, Whole, 9} become {9, 7, Whole} after two
    // turns. Turning all corners together keeps the winding.
    while (splits[0] == Whole || (count == 2 && splits[1] == Whole)) {
        std::ranges::rotate(corners, corners.begin() + 1);
        std::ranges::rotate(splits, splits.begin() + 1);
    }
    const auto [a, b, c] = corners;
    const auto [ab, bc, ca] = splits;
    const auto distance = [&](std::uint32_t from, std::uint32_t to) {
        return glm::distance(surface.Vertices[from].Position, surface.Vertices[to].Position);
    };
    auto& triangles = surface.Triangles;
    // Two splits cut off corner b and leave four sides, which are divided along the shorter
    // diagonal to avoid slivers. The diagonal lies inside the old triangle, so its neighbours need
    // not know the choice.
    if (count == 1)
        triangles.insert(triangles.end(), {{a, ab, c}, {ab, b, c}});
    else if (count == 3)
        triangles.insert(triangles.end(), {{a, ab, ca}, {ab, b, bc}, {ca, bc, c}, {ab, bc, ca}});
    else if (distance(a, bc) < distance(ab, c))
        triangles.insert(triangles.end(), {{ab, b, bc}, {a, ab, bc}, {a, bc, c}});
    else
        triangles.insert(triangles.end(), {{ab, b, bc}, {a, ab, c}, {ab, bc, c}});
}

/// Unlike glm::mix, exact when both ends are equal, which welding relies on.
template <class T>
T Between(T from, T to, float amount) {
    return amount >= 1 ? to : from + (to - from) * amount;
}

} // namespace

Vector3 Unit(Vector3 vector) {
    const float length = glm::length(vector);
    return length > 0 ? vector / length : vector;
}

Vector3 Perpendicular(Vector3 direction) {
    // Crossing nearly parallel vectors leaves almost nothing to scale up, so a steep direction is
    // crossed with another axis.
    return Unit(glm::cross(std::abs(direction.y) < 0.9f ? Axis::Up : Axis::Forward, direction));
}

Vector3 SpreadDirection(int index, int count) {
    const float goldenAngle = std::numbers::pi_v<float> * (3 - std::sqrt(5.0f));
    // Takes the middle of one of `count` slices of equal height, which cut equal areas from a
    // sphere: a count of 4 gives 0.75, 0.25, -0.25 and -0.75. `index` must be from 0 to count - 1.
    const float height = 1 - (2.0f * index + 1) / count;
    const float radius = std::sqrt(1 - height * height);
    return {radius * std::cos(goldenAngle * index), height, radius * std::sin(goldenAngle * index)};
}

Finish Finish::Mix(const Finish& from, const Finish& to, float amount) {
    return {Between(from.Color, to.Color, amount),
            Between(from.Gloss, to.Gloss, amount),
            Between(from.Glow, to.Glow, amount),
            Between(from.Shade, to.Shade, amount),
            JointWeights::Mix(from.Weights, to.Weights, amount),
            amount < 0.5f ? from.Material : to.Material};
}

SurfaceVertex SurfaceVertex::Mix(const SurfaceVertex& from, const SurfaceVertex& to, float amount) {
    return {Between(from.Position, to.Position, amount), Unit(Between(from.Normal, to.Normal, amount)),
            Between(from.Uv, to.Uv, amount), Finish::Mix(from.Look, to.Look, amount)};
}

std::uint32_t Surface::AddVertex(Vector3 position, Vector3 normal) {
    Vertices.push_back({.Position = position, .Normal = normal});
    return Vertices.size() - 1;
}

void Surface::AddTriangle(std::uint32_t a, std::uint32_t b, std::uint32_t c) {
    // The comparison is exact, so corners that are merely close still make a triangle.
    const auto differ = [&](std::uint32_t i, std::uint32_t j) { return Vertices[i].Position != Vertices[j].Position; };
    if (differ(a, b) && differ(b, c) && differ(c, a))
        Triangles.push_back({a, b, c});
}

void Surface::JoinRings(std::uint32_t first, std::uint32_t ringSize) {
    // Every vertex from `first` to the end must belong to a ring, and `ringSize` must be above
    // zero. With rings of 4 and 12 vertices, pairs start at 0 and 4; the last side of each ring
    // joins its first.
    for (std::uint32_t ring = first; ring + ringSize < Vertices.size(); ring += ringSize) {
        for (std::uint32_t side = 0; side < ringSize; ++side) {
            const std::uint32_t here = ring + side;
            const std::uint32_t next = ring + (side + 1) % ringSize;
            AddTriangle(here, next, next + ringSize);
            AddTriangle(here, next + ringSize, here + ringSize);
        }
    }
}

void Surface::Append(const Surface& other) {
    const std::uint32_t first = Vertices.size();
    Vertices.insert(Vertices.end(), other.Vertices.begin(), other.Vertices.end());
    for (const auto& [a, b, c] : other.Triangles)
        Triangles.push_back({first + a, first + b, first + c});
}

void Surface::Transform(const Matrix4& matrix) {
    // The inverse transpose keeps normals at right angles when the scale is uneven: doubling x
    // turns a normal along (1, 1) into one along (0.5, 1). The matrix must have an inverse.
    const glm::mat3 normalMatrix = glm::transpose(glm::inverse(glm::mat3(matrix)));
    for (SurfaceVertex& vertex : Vertices) {
        vertex.Position = matrix * Vector4(vertex.Position, 1);
        vertex.Normal = Unit(normalMatrix * vertex.Normal);
    }
    // Mirroring reverses the winding as seen from outside, so two corners trade places to restore
    // it.
    if (glm::determinant(normalMatrix) < 0) {
        for (Triangle& triangle : Triangles)
            std::swap(triangle[1], triangle[2]);
    }
}

void Surface::TurnInsideOut() {
    for (SurfaceVertex& vertex : Vertices)
        vertex.Normal = -vertex.Normal;
    for (Triangle& triangle : Triangles)
        std::swap(triangle[1], triangle[2]);
}

void Surface::Weld() {
    if (Triangles.empty())
        return Vertices.clear();

    // Vertices are compared by their bytes, and adding zero turns -0 into 0.
    for (SurfaceVertex& vertex : Vertices) {
        vertex.Position += 0.0f;
        vertex.Normal += 0.0f;
    }
    std::uint32_t* indices = Triangles.front().data();
    const std::size_t indexCount = Triangles.size() * 3;
    std::vector<std::uint32_t> remap(Vertices.size());
    // The whole vertex counts, so a different colour, weight or Uv keeps two vertices apart. The
    // call returns how many remain, which sizes the new array.
    std::vector<SurfaceVertex> welded(meshopt_generateVertexRemap(remap.data(), indices, indexCount, Vertices.data(),
                                                                  Vertices.size(), sizeof(SurfaceVertex)));
    meshopt_remapVertexBuffer(welded.data(), Vertices.data(), Vertices.size(), sizeof(SurfaceVertex), remap.data());
    meshopt_remapIndexBuffer(indices, indices, indexCount, remap.data());
    Vertices = std::move(welded);
}

void Surface::SmoothNormals() {
    for (SurfaceVertex& vertex : Vertices)
        vertex.Normal = {};
    for (const Triangle& triangle : Triangles) {
        // Not scaled to length 1, so large triangles weigh more. Sides of a crease have separate
        // vertices and stay sharp.
        const Vector3 normal = GetAreaNormal(triangle);
        for (const std::uint32_t corner : triangle)
            Vertices[corner].Normal += normal;
    }
    for (SurfaceVertex& vertex : Vertices)
        vertex.Normal = Unit(vertex.Normal);
}

void Surface::Facet(float amount) {
    // Collected apart, because several triangles may still read the same old vertex.
    std::vector<SurfaceVertex> corners;
    for (Triangle& triangle : Triangles) {
        const Vector3 normal = Unit(GetAreaNormal(triangle));
        for (std::uint32_t& corner : triangle) {
            SurfaceVertex& vertex = corners.emplace_back(Vertices[corner]);
            vertex.Normal = Unit(Between(vertex.Normal, normal, amount));
            corner = corners.size() - 1;
        }
    }
    Vertices = std::move(corners);
}

int Surface::SplitEdges(const EdgeRule& rule) {
    const std::size_t oldVertexCount = Vertices.size();
    std::unordered_map<std::uint64_t, std::uint32_t> splitOfEdge;
    splitOfEdge.reserve(Triangles.size() * 2);
    const auto split = [&](std::uint32_t from, std::uint32_t to) {
        // Two triangles run along their shared edge in opposite directions. Sorting the ends gives
        // both the same key, and gives a rule the same `from` on either side of a crease.
        if (ComesFirst(Vertices[to].Position, Vertices[from].Position))
            std::swap(from, to);
        // Edges that stay whole are remembered too, so the rule is asked once for each pair of
        // vertices, and both triangles get the same new vertex.
        const auto [entry, isNew] = splitOfEdge.try_emplace(std::uint64_t{from} << 32 | to, Whole);
        if (const auto amount = isNew ? rule(Vertices[from], Vertices[to]) : std::nullopt) {
            entry->second = Vertices.size();
            Vertices.push_back(SurfaceVertex::Mix(Vertices[from], Vertices[to], *amount));
        }
        return entry->second;
    };
    // The old list is taken out first, since AddPieces adds to the new one.
    for (const Triangle& corners : std::exchange(Triangles, {})) {
        const auto [a, b, c] = corners;
        AddPieces(*this, corners, {split(a, b), split(b, c), split(c, a)});
    }
    return Vertices.size() - oldVertexCount;
}

void Surface::Refine(const std::function<bool(Vector3, Vector3)>& isTooLong) {
    const auto halve = [&](const SurfaceVertex& from, const SurfaceVertex& to) {
        return isTooLong(from.Position, to.Position) ? std::optional(0.5f) : std::nullopt;
    };
    // A pass sees the edges that the one before it made. With a limit of 3, an edge of 10 becomes
    // 5, then 2.5, and a third pass finds nothing to do.
    for (int pass = 0; pass < MaxRefinePasses; ++pass) {
        if (SplitEdges(halve) == 0)
            return;
    }
}

void Surface::Warp(const std::function<Vector3(Vector3)>& map, float step) {
    for (SurfaceVertex& vertex : Vertices) {
        const Vector3 across = Perpendicular(vertex.Normal) * step;
        const Vector3 along = glm::cross(vertex.Normal, across);
        const Vector3 moved = map(vertex.Position);
        // The cross product of the two moved steps gives the new normal; a map that changes
        // nothing gives back the old one. The winding is left alone, so a mirroring map turns the
        // surface inside out, normals included.
        vertex.Normal = Unit(glm::cross(map(vertex.Position + across) - moved, map(vertex.Position + along) - moved));
        vertex.Position = moved;
    }
}

void Surface::RefineFor(const std::function<Vector3(Vector3)>& map, float tolerance) {
    Refine([&](Vector3 from, Vector3 to) {
        // Compares the true middle of the mapped edge with the middle of a straight one. Edges up
        // to 4 * tolerance are left alone, so a sharp fold in the map is not split without end.
        // The positions must not have been through the map yet.
        return glm::distance(from, to) > 4 * tolerance &&
               glm::distance(map((from + to) / 2.0f), (map(from) + map(to)) / 2.0f) > 2 * tolerance;
    });
}

Vector3 Surface::GetAreaNormal(const Triangle& triangle) const {
    const Vector3 origin = Vertices[triangle[0]].Position;
    return glm::cross(Vertices[triangle[1]].Position - origin, Vertices[triangle[2]].Position - origin);
}

Vector3 Surface::GetCentre(const Triangle& triangle) const {
    return (Vertices[triangle[0]].Position + Vertices[triangle[1]].Position + Vertices[triangle[2]].Position) / 3.0f;
}

Bounds Surface::GetBounds() const {
    Bounds bounds;
    for (const SurfaceVertex& vertex : Vertices)
        bounds.Encapsulate(vertex.Position);
    return bounds;
}

} // namespace Quenlo::Cook
