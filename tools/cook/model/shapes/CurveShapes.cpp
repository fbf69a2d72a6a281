/*
 * Makes solids from flat outlines and from paths in space. Preparation checks the points and
 * builds a fine polygon or tube, which then answers for bounds and distances, so it must run
 * before any query. Tessellate goes back to the outline or path at the caller's tolerance, and so
 * distances do not change with the detail of the surface.
 */
#include "cook/model/shapes/CurveShapes.h"

#include "cook/model/geometry/Solids.h"

#include <algorithm>

namespace Quenlo::Cook {
namespace {

/// Distances are measured to a figure that is this close to the true one, as a share of its size.
constexpr float FineTolerance = 1.0f / 1500;

} // namespace

void OutlineShape::Describe(FieldTable<OutlineShape>& table) {
    table.Field("points", &OutlineShape::Points);
    table.Field("round", &OutlineShape::Round);
    table.Field("curved", &OutlineShape::Curved);
}

// Starts the outline, bounds and polygon afresh, so a second call does not add to the first.
void OutlineShape::PrepareOutline(bool closed) {
    Require(Points.size() >= (closed ? 3u : 2u), "an outline has too few points");
    outline = {.Closed = closed};
    flatBounds = {};
    for (const auto& point : Points) {
        Require(point.size() == 2 || point.size() == 3, "a point of an outline is x, y and perhaps a radius");
        // A curved outline puts a marker where the radius would be; a third number in the point
        // overrides it.
        const float usual = Curved ? Outline::Curved : Round;
        const Vector3 corner(point[0], point[1], point.size() == 3 ? point[2] : usual);
        // Only the position is compared, so the same place with another radius is still a repeat.
        Require(outline.Corners.empty() || Vector2(outline.Corners.back()) != Vector2(corner),
                "an outline repeats a point");
        outline.Corners.push_back(corner);
        flatBounds.Encapsulate(Vector3(corner.x, corner.y, 0));
    }
    // A closed outline joins its last point to its first by itself.
    Require(!closed || Vector2(outline.Corners.front()) != Vector2(outline.Corners.back()),
            "a closed outline repeats its first point");

    polygon.clear();
    // The bounds of the corners come first because they set the tolerance: a longest side of 3
    // gives 0.002. They then grow with the flattened points, since a curve can bulge past its
    // corners.
    for (const OutlinePoint& point : outline.Flatten(flatBounds.GetLongestSide() * FineTolerance)) {
        polygon.push_back(point.Position);
        flatBounds.Encapsulate(Vector3(point.Position, 0));
    }
}

void LatheShape::Describe(FieldTable<LatheShape>& table) {
    table.Field("closed", &LatheShape::Closed);
    table.Field("sides", &LatheShape::Sides);
}

void LatheShape::PrepareGeometry(const std::vector<std::string>&) {
    Require(Sides.value_or(3) >= 3, "a lathe needs 3 sides or more");
    // Refills the polygon, so the two points added below do not pile up. For a profile from (1, 0)
    // to (1, 2) they are (-1, 2) and (-1, 0), and a point halfway up the axis is 1 deep rather
    // than on an edge.
    PrepareOutline(Closed);
    // The figure is completed beyond the axis, so that the axis is not taken for a surface.
    if (!Closed)
        polygon.insert(polygon.end(), {{-flatBounds.Max.x, polygon.back().y}, {-flatBounds.Max.x, polygon.front().y}});
}

Bounds LatheShape::GetBounds() const {
    const float radius = flatBounds.Max.x;
    return {{-radius, flatBounds.Min.y, -radius}, {radius, flatBounds.Max.y, radius}};
}

// Spinning makes every direction round the axis alike, so distance from the axis and height are
// enough. The solid is measured as round even when `Sides` makes it a prism.
float LatheShape::DistanceTo(Vector3 point) const {
    return DistanceToPolygon(polygon, {glm::length(Vector2(point.x, point.z)), point.y});
}

Surface LatheShape::Tessellate(float tolerance) const {
    // A fixed number of sides overrides the tolerance; otherwise the widest radius decides.
    const int sides = Sides.value_or(std::max(4, StepsForCircle(flatBounds.Max.x, tolerance)));
    return Revolve(outline.Flatten(tolerance), Closed, sides);
}

void ExtrusionShape::Describe(FieldTable<ExtrusionShape>& table) {
    table.Field("depth", &ExtrusionShape::Depth);
    table.Field("bevel", &ExtrusionShape::Bevel);
}

void ExtrusionShape::PrepareGeometry(const std::vector<std::string>&) {
    Require(Depth > 0, "an extrusion's depth must be more than 0");
    // Two bevels deeper than half the depth would overlap. `Depth` is checked first because a
    // clamp needs its limits in order.
    Bevel = std::clamp(Bevel, 0.0f, Depth / 2);
    PrepareOutline(true);
}

Bounds ExtrusionShape::GetBounds() const {
    const Vector3 half(0, 0, Depth / 2);
    return {flatBounds.Min - half, flatBounds.Max + half};
}

// Joins the distance to the figure with the distance to the slab between the two faces. Without a
// bevel, a point 3 outside the figure and 4 beyond a face is 5 away. A bevel shrinks both parts
// first and is taken off at the end, which rounds the rims.
float ExtrusionShape::DistanceTo(Vector3 point) const {
    const Vector2 beyond = Vector2(DistanceToPolygon(polygon, point), std::abs(point.z) - Depth / 2) + Bevel;
    return glm::length(glm::max(beyond, 0.0f)) + std::min(std::max(beyond.x, beyond.y), 0.0f) - Bevel;
}

Surface ExtrusionShape::Tessellate(float tolerance) const {
    return Extrude(outline.Flatten(tolerance), Depth, Bevel, tolerance);
}

void SweepShape::Describe(FieldTable<SweepShape>& table) {
    table.Field("path", &SweepShape::Path);
    table.Field("closed", &SweepShape::Closed);
    table.Field("ends", &SweepShape::Ends);
    table.Field("thickness", &SweepShape::Thickness);
    table.Field("up", &SweepShape::Up);
    table.Field("sides", &SweepShape::Sides);
    table.Field("steps", &SweepShape::Steps);
}

void SweepShape::PrepareGeometry(const std::vector<std::string>&) {
    Require(Path.size() >= (Closed ? 3u : 2u), "a sweep has too few points");
    Require(Thickness > 0 && Steps >= 1 && Sides.value_or(3) >= 3, "a sweep needs a thickness, a step and 3 sides");
    // Taking Vector3 drops the radius, so a change of radius in one place counts as a repeat.
    const auto coincide = [](Vector3 a, Vector3 b) { return a == b; };
    Require(std::ranges::adjacent_find(Path, coincide) == Path.end(), "a sweep repeats a point");
    Bounds bounds;
    for (const Vector4& point : Path)
        bounds.Encapsulate(Bounds::FromCenter(point, Vector3(2 * point.w)));
    // The balls count towards the size: a path of length 4 with radius 1 is 6 long and gets a
    // tolerance of 0.004.
    fine = MakeTube(bounds.GetLongestSide() * FineTolerance);
}

Tube SweepShape::MakeTube(float tolerance) const {
    // `Steps` can raise these minimums but not lower them: 4 for a loop, 2 for a path of three
    // points or more, and 1 for a single stretch.
    const int minSteps = std::max(Steps, Closed ? 4 : Path.size() > 2 ? 2 : 1);
    return Tube(Spline{Path, Closed}.Sample(tolerance, minSteps), Up, Thickness);
}

Surface SweepShape::Tessellate(float tolerance) const {
    const int sides =
        Sides.value_or(std::max(Thickness == 1 ? 3 : 4, StepsForCircle(fine->GetWidestRadius(), tolerance)));
    // A loop has no ends to close, whatever `Ends` says.
    return MakeTube(tolerance).Tessellate(sides, Closed ? Tube::Ends::Open : Ends, tolerance);
}

} // namespace Quenlo::Cook
