/*
 * Builds triangle meshes by spinning a profile, giving a face depth or cutting a solid with
 * planes. Revolve and Extrude lay rings of vertices in a row for JoinRings to skin, while Chisel
 * makes each flat side separately. All three end with Weld, which merges only vertices that are
 * equal to the bit, so shared points are computed alike or snapped.
 */
#include "cook/model/geometry/Solids.h"

#include "cook/model/geometry/Spline.h"

#include <numbers>

namespace Quenlo::Cook {
namespace {

/// Closes one end of an extrusion, whose rim is the ring of vertices that starts at `ring`.
void AddCap(Surface& surface, std::uint32_t ring, std::uint32_t ringSize, float facing) {
    const float height = surface.Vertices[ring].Position.z;
    std::vector<Vector2> polygon;
    for (std::uint32_t index = ring; index < ring + ringSize; ++index)
        polygon.emplace_back(surface.Vertices[index].Position);
    // A sharp corner comes as two points in one place. Equal neighbours go here; a pair that meets
    // across the end of the list goes below.
    polygon.erase(std::unique(polygon.begin(), polygon.end()), polygon.end());
    if (polygon.front() == polygon.back())
        polygon.pop_back();

    // The cap has its own vertices. Without a bevel their normals differ from the rim's and the
    // edge stays sharp; with one they match, and Weld joins them.
    const std::uint32_t first = surface.Vertices.size();
    for (const Vector2& point : polygon)
        surface.AddVertex({point, height}, {0, 0, facing});
    const std::vector<int> indices = Triangulate(polygon);
    const int second = facing > 0 ? 1 : 2;
    for (std::size_t at = 0; at < indices.size(); at += 3)
        surface.AddTriangle(first + indices[at], first + indices[at + second], first + indices[at + 3 - second]);
}

/// Makes points that differ only by rounding errors equal.
Vector3 Snap(Vector3 point, float size) {
    // A power of two, so that multiples of it are exact: size 3 gives 4 / 16384. `size` must be
    // above zero.
    const float grain = std::exp2(std::ceil(std::log2(size)) - 14);
    return glm::round(point / grain) * grain;
}

std::vector<Vector3> KeepBehind(const std::vector<Vector3>& polygon, const Facet& facet) {
    std::vector<Vector3> kept;
    for (std::size_t index = 0; index < polygon.size(); ++index) {
        const Vector3 from = polygon[index];
        const Vector3 to = polygon[(index + 1) % polygon.size()];
        const float fromHeight = glm::dot(facet.Normal, from) - facet.Distance;
        const float toHeight = glm::dot(facet.Normal, to) - facet.Distance;
        if (fromHeight <= 0)
            kept.push_back(from);
        // Heights of -1 and 3 cut the edge at -1 / -4, a quarter of the way. Just one of them is
        // above zero, so the divisor is never zero.
        if ((fromHeight <= 0) != (toHeight <= 0))
            kept.push_back(glm::mix(from, to, fromHeight / (fromHeight - toHeight)));
    }
    return kept;
}

} // namespace

Vector2 OnCircle(int step, int steps) {
    const double angle = 2 * std::numbers::pi * step / steps;
    const auto exact = [](double value) { return std::abs(value) < 1e-9 ? 0.0f : static_cast<float>(value); };
    return {exact(std::cos(angle)), exact(std::sin(angle))};
}

Surface Revolve(std::span<const OutlinePoint> profile, bool closed, int sides) {
    Surface surface;
    // A closed profile repeats its first ring at the end, so that JoinRings also closes the last
    // gap.
    for (std::size_t ring = 0; ring < profile.size() + closed; ++ring) {
        const OutlinePoint& point = profile[ring % profile.size()];
        for (int side = 0; side < sides; ++side) {
            const Vector2 around = OnCircle(side, sides);
            const auto spin = [&](Vector2 flat) { return Vector3(flat.x * around.y, flat.y, flat.x * around.x); };
            surface.AddVertex(spin(point.Position), spin(point.Normal));
        }
    }
    surface.JoinRings(0, sides);
    surface.Weld();
    return surface;
}

Surface Extrude(std::span<const OutlinePoint> face, float depth, float bevel, float tolerance) {
    constexpr float CornerHeight = std::numbers::sqrt2_v<float> - 1;
    // A bevel that would take less than half of `tolerance` off the corner is left out. A wide one
    // stops where both rims meet in the middle.
    bevel = bevel * CornerHeight < tolerance / 2 ? 0 : std::min(bevel, depth / 2);
    const int steps = bevel > 0 ? StepsForArc(bevel, std::numbers::pi_v<float> / 2, tolerance) : 0;
    float size = depth;
    for (const OutlinePoint& point : face)
        size = std::max(size, glm::length(point.Position));

    Surface surface;
    const auto addRing = [&](int step, float end) {
        // Step 0 is the full outline, the last step the rim: with depth 10 and bevel 2, z goes
        // from 3 to 5 while the inset goes from 0 to 2.
        const Vector2 slope = step == 0 ? Vector2(1, 0) : OnCircle(step, 4 * steps);
        const float z = end * (depth / 2 - bevel * (1 - slope.y));
        for (const OutlinePoint& point : face) {
            const Vector2 inset = point.Position - point.Outwards * bevel * (1 - slope.x);
            surface.AddVertex(Snap({inset, z}, size), {point.Normal * slope.x, end * slope.y});
        }
    };
    for (int step = steps; step >= 0; --step)
        addRing(step, -1);
    for (int step = 0; step <= steps; ++step)
        addRing(step, 1);
    surface.JoinRings(0, face.size());

    // JoinRings runs to the end of the vertices, so the caps must come after it, and the last ring
    // is found before they add theirs.
    const std::uint32_t lastRing = surface.Vertices.size() - face.size();
    AddCap(surface, 0, face.size(), -1);
    AddCap(surface, lastRing, face.size(), 1);
    surface.Weld();
    return surface;
}

Surface Chisel(std::span<const Facet> facets) {
    Surface surface;
    for (const Facet& facet : facets) {
        const float reach = 8 * facet.Distance;
        const Vector3 centre = facet.Normal * facet.Distance;
        const Vector3 across = Perpendicular(facet.Normal) * reach;
        const Vector3 along = glm::cross(facet.Normal, across);
        std::vector polygon{centre + across, centre + along, centre - across, centre - along};
        for (const Facet& other : facets) {
            if (&other != &facet)
                polygon = KeepBehind(polygon, other);
        }
        const std::uint32_t first = surface.Vertices.size();
        for (const Vector3& corner : polygon) {
            // Each facet works out a shared corner by its own sums. One grain for all, and a
            // normal that depends on the place alone, let the copies weld.
            const Vector3 snapped = Snap(corner, 16 * facets.front().Distance);
            surface.AddVertex(snapped, Unit(snapped));
        }
        for (std::uint32_t corner = 2; corner < polygon.size(); ++corner)
            surface.AddTriangle(first, first + corner - 1, first + corner);
    }
    surface.Weld();
    return surface;
}

} // namespace Quenlo::Cook
