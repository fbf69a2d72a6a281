/*
 * Gives four shapes their checks, bounds, distances and surfaces. PrepareGeometry must run first:
 * it refuses bad fields, limits the box's rounding and fills the facets and bounds that the rock's
 * queries read. Distances are negative inside, and the raw mesh refuses to give any. Tessellate
 * works from the fields again, so one prepared shape can be built at several tolerances.
 */
#include "cook/model/shapes/BasicShapes.h"

#include "cook/model/geometry/Noise.h"
#include "cook/model/geometry/Spline.h"
#include "core/errors/Exceptions.h"

#include <glm/gtc/matrix_transform.hpp>

namespace Quenlo::Cook {
namespace {

// Also the floor for coarse rocks in Tessellate, where the clamp needs `Sides` to be no lower than
// this.
constexpr int FewestRockSides = 8;

float Smallest(Vector3 vector) {
    return std::min({vector.x, vector.y, vector.z});
}

} // namespace

void SphereShape::Describe(FieldTable<SphereShape>& table) {
    table.Field("radius", &SphereShape::Radius);
}

// DistanceTo divides by each radius, so none may be 0.
void SphereShape::PrepareGeometry(const std::vector<std::string>&) {
    Require(Smallest(Radius) > 0, "a sphere's radius must be more than 0");
}

Bounds SphereShape::GetBounds() const {
    return {-Radius, Radius};
}

// Exact for a ball and a first-order estimate for an ellipsoid. With radius 2 and a point 3 away,
// reach is 1.5 and the result 1.5 * 0.5 / 0.75 = 1. The centre would give 0 / 0, so it is answered
// apart.
float SphereShape::DistanceTo(Vector3 point) const {
    const float reach = glm::length(point / Radius);
    return reach > 0 ? reach * (reach - 1) / glm::length(point / (Radius * Radius)) : -Smallest(Radius);
}

Surface SphereShape::Tessellate(float tolerance) const {
    const float girth = std::max(Radius.x, Radius.z);
    // A profile runs from pole to pole, half a circle, so it takes half the steps, rounded up: 13
    // steps give 7 rings.
    const int rings = std::max(2, (StepsForCircle((girth + Radius.y) / 2, tolerance) + 1) / 2);
    std::vector<OutlinePoint> profile;
    for (int ring = 0; ring <= rings; ++ring) {
        const Vector2 around = OnCircle(ring, 2 * rings);
        profile.push_back({{around.y, -around.x}, {around.y, -around.x}});
    }
    Surface surface = Revolve(profile, false, std::max(4, StepsForCircle(girth, tolerance)));
    // The profile is that of a unit ball, since Revolve can only make a round girth; the three
    // radii come in here.
    surface.Transform(glm::scale(Matrix4(), Radius));
    return surface;
}

void BoxShape::Describe(FieldTable<BoxShape>& table) {
    table.Field("size", &BoxShape::Size);
    table.Field("round", &BoxShape::Round);
}

void BoxShape::PrepareGeometry(const std::vector<std::string>&) {
    Require(Smallest(Size) > 0, "a box's size must be more than 0");
    // More rounding than half the smallest side would leave less than nothing of the inner box: a
    // size of (4, 2, 1) allows 0.5. The check above keeps the clamp's limits in order.
    Round = std::clamp(Round, 0.0f, Smallest(Size) / 2);
}

Bounds BoxShape::GetBounds() const {
    return Bounds::FromCenter({}, Size);
}

// Measures to a box shrunk by `Round`, then takes `Round` off again. The first term counts outside
// that inner box and the second inside it. For size 2 and `Round` 0.25, a point at x = 2 gives
// 1.25 - 0.25 = 1.
float BoxShape::DistanceTo(Vector3 point) const {
    const Vector3 beyond = glm::abs(point) - Size / 2.0f + Round;
    return glm::length(glm::max(beyond, 0.0f)) + std::min(-Smallest(-beyond), 0.0f) - Round;
}

Surface BoxShape::Tessellate(float tolerance) const {
    const float x = Size.x / 2;
    const float y = Size.y / 2;
    const Outline face{{{-x, -y, Round}, {x, -y, Round}, {x, y, Round}, {-x, y, Round}}};
    // `Round` serves twice: as the corner radius of the face it rounds the edges along z, and as
    // the bevel it rounds the rims.
    return Extrude(face.Flatten(tolerance), Size.z, Round, tolerance);
}

void RockShape::Describe(FieldTable<RockShape>& table) {
    table.Field("seed", &RockShape::Seed);
    table.Field("sides", &RockShape::Sides);
}

void RockShape::PrepareGeometry(const std::vector<std::string>&) {
    Require(Sides >= FewestRockSides, "a rock needs 8 sides or more");
    facets = MakeFacets(Sides);
    // Measured on the cut solid, since the planes alone do not tell how far its corners reach.
    bounds = Chisel(facets).GetBounds();
}

// The result depends on `Seed` and `count` alone, so a rock is the same each time. Another count
// spreads the directions afresh; it does not drop facets from the longer list.
std::vector<Facet> RockShape::MakeFacets(int count) const {
    // Shrinks as the directions crowd together: about 0.39 for 8 facets and 0.26 for 18.
    const float jitter = 1.1f / std::sqrt(static_cast<float>(count));
    // Few facets enclose more than many do at the same distance.
    const float distance = 1 - 1.6f / count;
    const Quaternion spin = glm::angleAxis(3 * HashNoise({}, Seed), Axis::Up);
    std::vector<Facet> made;
    for (int index = 0; index < count; ++index) {
        // The 1 keeps these samples apart from the one at the origin that sets the spin.
        const auto random = [&](int which) { return HashNoise({index, which, 1}, Seed); };
        const Vector3 normal = SpreadDirection(index, count) + jitter * Vector3(random(0), random(1), random(2));
        made.push_back({spin * Unit(normal), distance + 0.08f * random(3)});
    }
    return made;
}

// The largest of the signed distances to the planes. Beyond an edge or a corner this is less than
// the true distance, never more. It uses the full set of facets, whatever the tolerance of the
// surface.
float RockShape::DistanceTo(Vector3 point) const {
    float distance = std::numeric_limits<float>::lowest();
    for (const Facet& facet : facets)
        distance = std::max(distance, glm::dot(facet.Normal, point) - facet.Distance);
    return distance;
}

Surface RockShape::Tessellate(float tolerance) const {
    constexpr float SidesAtUnitTolerance = 0.8f;
    // With 18 sides, a tolerance of 0.05 gives 16 facets, 0.2 gives the floor of 8 and 0.01 gives
    // all 18.
    const float wanted = std::clamp<float>(SidesAtUnitTolerance / tolerance, FewestRockSides, Sides);
    return Chisel(MakeFacets(static_cast<int>(wanted)));
}

void RawShape::Describe(FieldTable<RawShape>& table) {
    table.Field("points", &RawShape::Points);
    table.Field("colors", &RawShape::Colors);
    table.Field("faces", &RawShape::Faces);
    table.Field("twoSided", &RawShape::TwoSided);
    table.Field("solid", &RawShape::Solid);
}

// Tessellate subtracts 1 from each index and uses it unchecked, so 0 and numbers past the last
// point must be refused here.
void RawShape::PrepareGeometry(const std::vector<std::string>&) {
    Require(Colors.empty() || Colors.size() == Points.size(), "a raw mesh needs one colour for each point, or none");
    for (const auto& face : Faces) {
        Require(face.size() >= 3, "a face needs three corners or more");
        for (const int index : face)
            Require(index >= 1 && index <= std::ssize(Points), "a face names a point that is not there");
    }
}

Bounds RawShape::GetBounds() const {
    Bounds bounds;
    for (const Vector3& point : Points)
        bounds.Encapsulate(point);
    return bounds;
}

float RawShape::DistanceTo(Vector3) const {
    throw ArgumentException("a raw mesh cannot be part of a blend or a region of paint");
}

Surface RawShape::Tessellate(float) const {
    Surface surface;
    for (const Vector3& point : Points)
        surface.AddVertex(point, {});
    for (std::size_t index = 0; index < Colors.size(); ++index)
        surface.Vertices[index].Look.Color = Colors[index].ToVector();
    for (const auto& face : Faces) {
        // A fan from the first corner, which is why faces must be convex: five corners give 1-2-3,
        // 1-3-4 and 1-4-5.
        for (std::size_t corner = 2; corner < face.size(); ++corner)
            surface.AddTriangle(face[0] - 1, face[corner - 1] - 1, face[corner] - 1);
    }
    // Needs the triangles in place, as the vertices were added without normals. The back is copied
    // afterwards with vertices of its own, because smoothing both sides together would set
    // opposite normals against each other.
    surface.SmoothNormals();
    if (TwoSided) {
        Surface back = surface;
        back.TurnInsideOut();
        surface.Append(back);
    }
    return surface;
}

} // namespace Quenlo::Cook
