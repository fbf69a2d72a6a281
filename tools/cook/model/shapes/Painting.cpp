/*
 * Lays paint over the looks stored in a mesh's vertices, or over the finish of a lone point,
 * region by region, so that later ones cover earlier ones. A soft region only blends the vertices
 * that are already there. A crisp one changes the mesh: it refines the edges near a curved border,
 * cuts those that cross it, adds a painted twin of each vertex, and points the triangles inside at
 * the twins. The regions must be prepared first, since their instances are read here.
 */
#include "cook/model/shapes/Painting.h"

#include <algorithm>

namespace Quenlo::Cook {
namespace {

/// One instance of a region of paint.
struct Brush {
    const Shape& Region;
    const Instance& Where;
    bool Mirrored;

    float DistanceTo(Vector3 point) const { return Region.DistanceFrom(Where, point); }

    // Two mirrorings cancel out, hence the inequality. The amount and the opacity multiply: half
    // covered at opacity 0.5 mixes in a quarter.
    Finish Cover(const Finish& under, float amount) const {
        return Finish::Mix(under, Region.Dress({under, Mirrored != Where.Mirrored}), amount * Region.Opacity);
    }

    // With Soft at 0.2, the cover is 1 from 0.1 inside, 0.5 on the border and 0 from 0.1 outside.
    // Without softness both edges of the step would be equal, which smoothstep cannot take, so a
    // plain test stands in.
    Finish Dab(const Finish& under, Vector3 point) const {
        const float distance = DistanceTo(point);
        const float half = Region.Soft / 2;
        return Cover(under, half > 0 ? 1 - glm::smoothstep(-half, half, distance) : distance < 0);
    }
};

void RefineNearBorder(Surface& surface, const Brush& brush, float longestEdge) {
    constexpr float Nearness = 0.7f;
    surface.Refine([&](Vector3 from, Vector3 to) {
        const float length = glm::distance(from, to);
        // An edge of length 1 that crosses the border has its middle at most 0.5 from it, so 0.7
        // catches it with some room to spare.
        return length > longestEdge && std::abs(brush.DistanceTo((from + to) / 2.0f)) < length * Nearness;
    });
}

// Halves the stretch that holds the crossing, keeping `before` on the side of `from`. The ends
// must lie on opposite sides. After 14 rounds the stretch is 1/16384 of the edge.
float FindCrossing(const Brush& brush, Vector3 from, Vector3 to) {
    constexpr int Halvings = 14;
    const bool startsInside = brush.DistanceTo(from) < 0;
    float before = 0;
    float after = 1;
    for (int halving = 0; halving < Halvings; ++halving) {
        const float middle = (before + after) / 2;
        ((brush.DistanceTo(glm::mix(from, to, middle)) < 0) == startsInside ? before : after) = middle;
    }
    return (before + after) / 2;
}

/// Returns the side of the border that each vertex is on: -1 inside, 1 outside, 0 on it.
std::vector<int> CutAlongBorder(Surface& surface, const Brush& brush, float tolerance) {
    // A vertex that is nearly on the border counts as on it, which saves slivers.
    const float margin = tolerance / 8;
    std::vector<int> sides;
    for (const SurfaceVertex& vertex : surface.Vertices) {
        const float distance = brush.DistanceTo(vertex.Position);
        sides.push_back((distance > margin) - (distance < -margin));
    }
    surface.SplitEdges([&](const SurfaceVertex& from, const SurfaceVertex& to) -> std::optional<float> {
        // Only a product of -1 and 1 is negative, so edges that end on the border stay whole. The
        // index comes from the vertex's address, which must therefore lie in Vertices itself.
        if (sides[&from - surface.Vertices.data()] * sides[&to - surface.Vertices.data()] >= 0)
            return std::nullopt;
        return FindCrossing(brush, from.Position, to.Position);
    });
    // The vertices that the cuts appended lie on the border, so they get 0.
    sides.resize(surface.Vertices.size(), 0);
    return sides;
}

void PaintCrisply(Surface& surface, const Brush& brush, float tolerance) {
    if (const auto radius = brush.Region.GetBorderRadius()) {
        const float scaled = *radius * brush.Where.SmallestScale;
        // A chord of length c strays c * c / 8r from a circle of radius r. Tolerance 0.01 and
        // radius 2 allow edges of 0.4; the lower limit stops tiny radii from asking for ever
        // shorter ones.
        RefineNearBorder(surface, brush, std::max(std::sqrt(8 * tolerance * scaled), 3 * tolerance));
    }
    const std::vector<int> sides = CutAlongBorder(surface, brush, tolerance);

    const std::uint32_t firstPainted = surface.Vertices.size();
    surface.Vertices.reserve(2 * firstPainted);
    for (std::uint32_t index = 0; index < firstPainted; ++index) {
        SurfaceVertex& painted = surface.Vertices.emplace_back(surface.Vertices[index]);
        painted.Look = brush.Cover(painted.Look, 1);
    }
    for (Triangle& triangle : surface.Triangles) {
        // After the cuts no triangle has corners on both sides, so the sign of the sum tells its
        // side. With all three corners on the border the sum is 0, and the centre decides.
        const int side = sides[triangle[0]] + sides[triangle[1]] + sides[triangle[2]];
        if (side < 0 || (side == 0 && brush.DistanceTo(surface.GetCentre(triangle)) < 0)) {
            for (std::uint32_t& corner : triangle)
                corner += firstPainted;
        }
    }
    surface.Weld();
}

} // namespace

void PaintSurface(Surface& surface, const Shapes& regions, bool mirrored, float tolerance) {
    if (regions.empty())
        return;
    const Bounds bounds = surface.GetBounds();
    for (const auto& region : regions) {
        for (const Instance& instance : region->GetInstances()) {
            if (instance.Box.DistanceTo(bounds) > region->Soft)
                continue;
            const Brush brush{*region, instance, mirrored};
            if (region->Soft == 0) {
                // A region with a detail of 2 is followed within half the tolerance.
                PaintCrisply(surface, brush, tolerance / region->Detail);
                continue;
            }
            for (SurfaceVertex& vertex : surface.Vertices)
                vertex.Look = brush.Dab(vertex.Look, vertex.Position);
        }
    }
}

Finish PaintPoint(Vector3 point, const Shapes& regions, Inheritance under) {
    for (const auto& region : regions) {
        for (const Instance& instance : region->GetInstances())
            under.Look = Brush{*region, instance, under.Mirrored}.Dab(under.Look, point);
    }
    return under.Look;
}

bool CutsCurves(const Shapes& regions) {
    return std::ranges::any_of(regions,
                               [](const auto& region) { return region->Soft == 0 && region->GetBorderRadius(); });
}

} // namespace Quenlo::Cook
