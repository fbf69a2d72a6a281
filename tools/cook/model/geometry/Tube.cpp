/*
 * Turns path samples into a chain of stations, each with a centre, a radius, a frame and the
 * latitude where the ball touches the tube. The constructor alone fills the chain, and the other
 * methods read it. Tessellate stacks rings from the start cap to the end cap, while DistanceTo
 * takes each pair of neighbours as a cone between two balls. The path must hold at least one
 * sample, because Tessellate and GetWidestRadius read the chain unchecked.
 */
#include "cook/model/geometry/Tube.h"

#include "cook/model/geometry/Solids.h"

#include <numbers>

namespace Quenlo::Cook {
namespace {

constexpr float Pole = std::numbers::pi_v<float> / 2;
// Kept below 1, where one ball would swallow the next and the root in DistanceTo would become 0.
constexpr float SteepestSlope = 0.95f;

float SlopeOf(float growth, float length) {
    return length > 0 ? std::clamp(growth / length, -SteepestSlope, SteepestSlope) : 0;
}

} // namespace

Tube::Tube(const std::vector<SplineSample>& path, Vector3 up, float thickness) : thickness(thickness) {
    for (const SplineSample& sample : path) {
        const Vector3 forward = Unit(sample.Tangent);
        // `up` carries over from sample to sample and loses only its part along the path, so the
        // section does not spin. A new direction is picked where the two nearly line up.
        up -= forward * glm::dot(up, forward);
        up = glm::length(up) > 0.01f ? Unit(up) : Perpendicular(forward);
        const float slope = SlopeOf(sample.Tangent.w, glm::length(Vector3(sample.Tangent)));
        // A growing ball touches the tube behind its equator: a slope of 0.5 gives -30 degrees.
        stations.push_back({sample.Point, std::max(sample.Point.w, 0.0f), forward, up, -std::asin(slope)});
    }
}

void Tube::AddRing(Surface& surface, const Station& station, float latitude, int sides) const {
    const Vector3 right = glm::cross(station.Up, station.Forward);
    // A rounded right angle has a cosine that is not quite 0, so the width is forced to 0 to bring
    // the whole ring to one point.
    const float width = std::abs(latitude) >= Pole ? 0 : std::cos(latitude);
    for (int side = 0; side < sides; ++side) {
        const Vector2 around = OnCircle(side, sides) * width;
        const Vector3 level = station.Forward * std::sin(latitude) - right * around.y;
        // Squashing tips normals the other way, so thickness multiplies the position but divides
        // the normal.
        surface.AddVertex(station.Centre + (level + station.Up * around.x * thickness) * station.Radius,
                          Unit(level + station.Up * around.x / thickness));
    }
}

void Tube::AddDisc(Surface& surface, const Station& station, float facing, int sides) const {
    const std::uint32_t first = surface.Vertices.size();
    AddRing(surface, station, station.Latitude, sides);
    for (int side = 0; side < sides; ++side)
        surface.Vertices[first + side].Normal = station.Forward * facing;
    // Winds the fan to suit its facing: counted from `first`, it starts 0, 1, 2 at the end and 0,
    // 2, 1 at the start.
    const int second = facing > 0 ? 1 : 0;
    for (int side = 2; side < sides; ++side)
        surface.AddTriangle(first, first + side - second, first + side - 1 + second);
}

Surface Tube::Tessellate(int sides, Ends ends, float tolerance) const {
    const Station& start = stations.front();
    const Station& end = stations.back();
    const auto capSteps = [&](const Station& station, float angle) {
        return ends == Ends::Round && station.Radius > 0 ? StepsForArc(station.Radius, angle, tolerance) : 0;
    };

    Surface surface;
    const int startSteps = capSteps(start, Pole + start.Latitude);
    // Stops short of the station's own latitude, which the next loop adds: 3 steps up to 0 give
    // -90, -60 and -30 degrees.
    for (int step = 0; step < startSteps; ++step)
        AddRing(surface, start, -Pole + (Pole + start.Latitude) * step / startSteps, sides);
    for (const Station& station : stations)
        AddRing(surface, station, station.Latitude, sides);
    const int endSteps = capSteps(end, Pole - end.Latitude);
    for (int step = endSteps - 1; step >= 0; --step)
        AddRing(surface, end, Pole - (Pole - end.Latitude) * step / endSteps, sides);
    // Must come before the discs, whose vertices are not part of the run of rings.
    surface.JoinRings(0, sides);

    if (ends == Ends::Flat) {
        AddDisc(surface, start, -1, sides);
        AddDisc(surface, end, 1, sides);
    }
    surface.Weld();
    return surface;
}

float Tube::DistanceTo(Vector3 point) const {
    float nearest = std::numeric_limits<float>::max();
    for (std::size_t index = 1; index < stations.size(); ++index) {
        const Station& from = stations[index - 1];
        const Station& to = stations[index];
        const auto stretch = [&](Vector3 offset) {
            return offset + from.Up * glm::dot(offset, from.Up) * (1 / thickness - 1);
        };
        const Vector3 axis = stretch(to.Centre - from.Centre);
        const Vector3 offset = stretch(point - from.Centre);
        const float length = std::max(glm::length(axis), 1e-6f);
        const float slope = SlopeOf(to.Radius - from.Radius, length);
        const float along = glm::dot(offset, axis) / length;
        const float across = std::sqrt(std::max(glm::dot(offset, offset) - along * along, 0.0f));
        // The nearest ball is not straight across on a cone. With radii 1 to 3 over a length of 4,
        // a point 1 along and 3 across moves on by 1.73 to amount 0.68.
        const float amount = std::clamp((along + across * slope / std::sqrt(1 - slope * slope)) / length, 0.0f, 1.0f);

        const Vector3 away = offset - axis * amount;
        const float reach = glm::length(away);
        // Turns the stretched distance back into a true one, to first order: at thickness 0.5 and
        // radius 1, a point 3 up gives (6 - 1) * 0.5 = 2.5.
        const float unstretch = thickness != 1 && reach > 0 ? reach / glm::length(stretch(away)) : 1;
        nearest = std::min(nearest, (reach - glm::mix(from.Radius, to.Radius, amount)) * unstretch);
    }
    return nearest;
}

Bounds Tube::GetBounds() const {
    Bounds bounds;
    for (const Station& station : stations)
        bounds.Encapsulate(Bounds::FromCenter(station.Centre, Vector3(2 * station.Radius * std::max(thickness, 1.0f))));
    return bounds;
}

float Tube::GetWidestRadius() const {
    return std::ranges::max(stations, {}, &Station::Radius).Radius;
}

} // namespace Quenlo::Cook
