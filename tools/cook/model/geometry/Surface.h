#pragma once

#include "cook/model/geometry/JointWeights.h"
#include "core/math/Bounds.h"

#include <functional>
#include <optional>
#include <vector>

namespace Quenlo::Cook {

/// Everything about a point of a surface that can be painted.
struct Finish {
    Vector4 Color{1};
    float Gloss = 0;
    float Glow = 0;
    /// How much of the baked shading shows, from 0 to 1.
    float Shade = 1;
    JointWeights Weights;
    /// Which of the model's materials draws it, from 1.
    int Material = 1;

    static Finish Mix(const Finish& from, const Finish& to, float amount);
};

struct SurfaceVertex {
    Vector3 Position;
    Vector3 Normal;
    Vector2 Uv;
    Finish Look;

    static SurfaceVertex Mix(const SurfaceVertex& from, const SurfaceVertex& to, float amount);
};

using Triangle = std::array<std::uint32_t, 3>;

/// A triangle mesh being worked on. Seen from outside, a triangle runs clockwise. Along a crease or a colour border
/// each side has its own vertices, at exactly the same positions.
struct Surface {
    std::vector<SurfaceVertex> Vertices;
    std::vector<Triangle> Triangles;

    std::uint32_t AddVertex(Vector3 position, Vector3 normal);

    /// Triangles with two corners in one place are left out, so poles and tips need no special case.
    void AddTriangle(std::uint32_t a, std::uint32_t b, std::uint32_t c);

    /// Joins the vertices from `first` on, which are closed rings of `ringSize` each, into a skin.
    void JoinRings(std::uint32_t first, std::uint32_t ringSize);

    void Append(const Surface& other);

    /// A mirroring matrix leaves the outside outside.
    void Transform(const Matrix4& matrix);

    void TurnInsideOut();

    /// Merges equal vertices and drops those that no triangle uses.
    void Weld();

    /// Gives each vertex the average direction of its triangles.
    void SmoothNormals();

    /// Gives each triangle vertices of its own, their normals turned towards the triangle's by `amount` (0 to 1).
    void Facet(float amount);

    /// Says where, from 0 to 1, to split the edge between two vertices, or that it stays whole.
    using EdgeRule = std::function<std::optional<float>(const SurfaceVertex&, const SurfaceVertex&)>;

    /// Splits each edge at most once and returns how many were split; new vertices go to the end. Both sides of a
    /// crease are offered in the same direction, so a rule that looks only at positions never opens a crack.
    int SplitEdges(const EdgeRule& rule);

    /// Halves the edges that `isTooLong` picks until it picks none.
    void Refine(const std::function<bool(Vector3, Vector3)>& isTooLong);

    /// Moves every vertex through a smooth map, and turns its normal as the map does within `step` of it.
    void Warp(const std::function<Vector3(Vector3)>& map, float step);

    /// Splits the edges that would not follow a map within about `tolerance`.
    void RefineFor(const std::function<Vector3(Vector3)>& map, float tolerance);

    /// Points outwards; twice as long as the triangle's area.
    Vector3 GetAreaNormal(const Triangle& triangle) const;
    Vector3 GetCentre(const Triangle& triangle) const;
    Bounds GetBounds() const;
};

/// Like Normalized, but also for the tiny vectors that small triangles give.
Vector3 Unit(Vector3 vector);

/// Some direction at right angles to a unit vector.
Vector3 Perpendicular(Vector3 direction);

/// One of `count` directions that are spread evenly over the sphere, from the top (+y) down.
Vector3 SpreadDirection(int index, int count);

} // namespace Quenlo::Cook
