/*
 * Flattens outlines with rounded corners and curved points into points with normals, and measures
 * and triangulates polygons. Flatten first makes the outline run counterclockwise, because normals
 * are taken to the right of the direction. It then cuts the outline at its true corners into
 * sides, samples these, and lets AddCorner fill in where two sides meet.
 */
#include "cook/model/geometry/Outline.h"

#include "cook/model/geometry/Spline.h"

#include <algorithm>
#include <numeric>
#include <tuple>

namespace Quenlo::Cook {
namespace {

float Cross(Vector2 a, Vector2 b) {
    return a.x * b.y - a.y * b.x;
}

// Right of the direction is outwards on a counterclockwise outline: going up, (0, 1), gives (1,
// 0).
Vector2 NormalOf(Vector2 direction) {
    return glm::normalize(Vector2(direction.y, -direction.x));
}

// The z of a corner is its rounding radius; a negative one marks a curved point instead.
bool IsCurved(Vector3 corner) {
    return corner.z < 0;
}

bool IsClockwise(const Outline& outline) {
    std::vector<Vector2> polygon(outline.Corners.begin(), outline.Corners.end());
    // An open outline is closed along the axis x = 0: (1, 0), (1, 2) gains (0, 2), (0, 0), and the
    // sum, which is twice the area, comes to 4.
    if (!outline.Closed)
        polygon.insert(polygon.end(), {{0, polygon.back().y}, {0, polygon.front().y}});
    float area = 0;
    for (std::size_t index = 0; index < polygon.size(); ++index)
        area += Cross(polygon[index], polygon[(index + 1) % polygon.size()]);
    return area < 0;
}

/// The stretch from one corner to the next, through any curved points between them.
struct Side {
    std::vector<OutlinePoint> Points;
    float EndRadius = 0;
};

Side SampleSide(const Spline& spline, float endRadius, float tolerance) {
    Side side{.EndRadius = endRadius};
    // AddCorner looks at the point next to a side's end, so a side needs at least one step.
    const int minSteps = spline.Closed ? 4 : spline.Points.size() > 2 ? 2 : 1;
    for (const SplineSample& sample : spline.Sample(tolerance, minSteps))
        side.Points.push_back({sample.Point, NormalOf(sample.Tangent), NormalOf(sample.Tangent)});
    return side;
}

/// A closed outline must start at a true corner and repeat it at the end.
std::vector<Side> SplitIntoSides(const std::vector<Vector3>& corners, float tolerance) {
    // A curve that ends on the axis has to cross it at a right angle, or the outline would come to
    // a peak there.
    const auto meetsAxisSmoothly = [](Vector3 corner) { return IsCurved(corner) && corner.x == 0; };
    std::vector<Side> sides;
    Spline spline;
    if (meetsAxisSmoothly(corners.front()))
        spline.StartDirection = Vector4(1, 0, 0, 0);
    for (std::size_t index = 0; index < corners.size(); ++index) {
        const Vector3 corner = corners[index];
        const bool isLast = index + 1 == corners.size();
        spline.Points.emplace_back(corner.x, corner.y, 0, 0);
        if (isLast && meetsAxisSmoothly(corner))
            spline.EndDirection = Vector4(-1, 0, 0, 0);
        if (isLast || (index > 0 && !IsCurved(corner))) {
            sides.push_back(SampleSide(spline, corner.z, tolerance));
            spline = {.Points = {spline.Points.back()}};
        }
    }
    return sides;
}

/// The points that stand in for the corner between two sides.
void AddCorner(std::vector<OutlinePoint>& points, const Side& before, const Side& after, float tolerance) {
    const Vector2 corner = after.Points.front().Position;
    const Vector2 from = before.Points.back().Normal;
    const Vector2 to = after.Points.front().Normal;
    const float turn = std::atan2(Cross(from, to), glm::dot(from, to));
    constexpr float LongestMitre = 3;
    // The length is 1 / cos(turn / 2), which moves both sides out equally: normals (1, 0) and (0,
    // 1) give (1, 1). The floor under the divisor caps the length at 3, which very sharp corners
    // would exceed.
    const Vector2 mitre = (from + to) / std::max(1 + glm::dot(from, to), 2 / (LongestMitre * LongestMitre));

    // Half the way to the nearer neighbour, so that the roundings at both ends of a straight side
    // can't overlap. A rounding takes up radius * tan(turn / 2) of each side.
    const float room = std::min(glm::distance(corner, before.Points[before.Points.size() - 2].Position),
                                glm::distance(corner, after.Points[1].Position)) /
                       2;
    const float radius = std::min(before.EndRadius, room / std::tan(std::abs(turn) / 2));
    // This is how much of the tip the rounding would take away: 0.041 for a radius of 0.1 at a
    // right angle. If that is too little, two points in the same place with different normals keep
    // the edge sharp.
    if (radius * (glm::length(mitre) - 1) < tolerance / 2) {
        points.insert(points.end(), {{corner, from, mitre}, {corner, to, mitre}});
        return;
    }
    const float signedRadius = std::copysign(radius, turn);
    // At the corner (1, 1) of a square, a radius of 0.2 puts the centre at (0.8, 0.8). In a hollow
    // corner the signed radius is negative, so the centre lies outside while the normals still
    // point outwards.
    const Vector2 centre = corner - (from + to) / (1 + glm::dot(from, to)) * signedRadius;
    const int steps = StepsForArc(radius, std::abs(turn), tolerance);
    for (int step = 0; step <= steps; ++step) {
        const float angle = turn * step / steps;
        const Vector2 normal = from * std::cos(angle) + Vector2(-from.y, from.x) * std::sin(angle);
        points.push_back({centre + normal * signedRadius, normal, normal});
    }
}

/// Where two roundings meet, they end and start in almost the same place.
void DropRepeats(std::vector<OutlinePoint>& points, bool closed, float tolerance) {
    // The normals must match as well, or the two points of a sharp corner would become one.
    const auto repeats = [&](const OutlinePoint& a, const OutlinePoint& b) {
        return glm::distance(a.Position, b.Position) < tolerance / 100 && glm::dot(a.Normal, b.Normal) > 0.9999f;
    };
    points.erase(std::unique(points.begin(), points.end(), repeats), points.end());
    if (closed && repeats(points.front(), points.back()))
        points.pop_back();
}

} // namespace

std::vector<OutlinePoint> Outline::Flatten(float tolerance) const {
    std::vector<Vector3> corners = Corners;
    if (IsClockwise(*this))
        std::ranges::reverse(corners);

    std::vector<OutlinePoint> points;
    if (Closed && std::ranges::all_of(corners, IsCurved)) {
        Spline loop{.Closed = true};
        for (const Vector3& corner : corners)
            loop.Points.emplace_back(corner.x, corner.y, 0, 0);
        points = SampleSide(loop, 0, tolerance).Points;
        points.pop_back();
        return points;
    }
    if (Closed) {
        // There is a true corner to find, as loops without one have returned above.
        std::ranges::rotate(corners, std::ranges::find_if_not(corners, IsCurved));
        corners.push_back(corners.front());
    }

    const std::vector<Side> sides = SplitIntoSides(corners, tolerance);
    if (!Closed)
        points.push_back(sides.front().Points.front());
    for (std::size_t index = 0; index < sides.size(); ++index) {
        const Side& side = sides[index];
        points.insert(points.end(), side.Points.begin() + 1, side.Points.end() - 1);
        if (Closed || index + 1 < sides.size())
            AddCorner(points, side, sides[(index + 1) % sides.size()], tolerance);
        else
            points.push_back(side.Points.back());
    }
    DropRepeats(points, Closed, tolerance);
    return points;
}

float DistanceToPolygon(std::span<const Vector2> polygon, Vector2 point) {
    float nearestSquared = std::numeric_limits<float>::max();
    bool inside = false;
    Vector2 from = polygon.back();
    for (const Vector2& to : polygon) {
        const Vector2 edge = to - from;
        const Vector2 offset = point - from;
        const float lengthSquared = glm::dot(edge, edge);
        // Two points in the same place make an edge without length, which must not be divided by.
        const float along = lengthSquared > 0 ? std::clamp(glm::dot(offset, edge) / lengthSquared, 0.0f, 1.0f) : 0;
        const Vector2 away = offset - edge * along;
        nearestSquared = std::min(nearestSquared, glm::dot(away, away));
        // Counts the edges to the right of the point; an odd number means inside. Treating the two
        // ends alike counts a corner that the line passes through once, not twice.
        if ((from.y > point.y) != (to.y > point.y) && (Cross(edge, offset) > 0) == (edge.y > 0))
            inside = !inside;
        from = to;
    }
    return inside ? -std::sqrt(nearestSquared) : std::sqrt(nearestSquared);
}

// Expects a counterclockwise polygon. Each round cuts off one corner, so n points give n - 2
// triangles, and fewer than three give none.
std::vector<int> Triangulate(std::span<const Vector2> polygon) {
    std::vector<int> left(polygon.size());
    std::iota(left.begin(), left.end(), 0);
    const auto around = [&](std::size_t at) {
        return std::array{left[(at + left.size() - 1) % left.size()], left[at], left[(at + 1) % left.size()]};
    };
    // Short ears are cut first, which avoids slivers. What is no ear at all is cut only when nothing else is left.
    const auto costOf = [&](std::size_t at) {
        const std::array corners = around(at);
        const Vector2 a = polygon[corners[0]];
        const Vector2 b = polygon[corners[1]];
        const Vector2 c = polygon[corners[2]];
        const auto isCovered = [&](int index) {
            const Vector2 p = polygon[index];
            // Points in the same place as a corner are passed over, or doubled points would block
            // good ears.
            return p != a && p != b && p != c && Cross(b - a, p - a) >= 0 && Cross(c - b, p - b) >= 0 &&
                   Cross(a - c, p - c) >= 0;
        };
        // False sorts before true, so a real ear wins over any other corner, however long its cut.
        return std::pair(Cross(b - a, c - b) <= 0 || std::ranges::any_of(left, isCovered), glm::distance(a, c));
    };

    std::vector<int> indices;
    while (left.size() >= 3) {
        std::size_t best = 0;
        auto bestCost = costOf(0);
        for (std::size_t at = 1; at < left.size(); ++at) {
            if (const auto cost = costOf(at); cost < bestCost)
                std::tie(best, bestCost) = std::pair(at, cost);
        }
        std::ranges::copy(around(best), std::back_inserter(indices));
        left.erase(left.begin() + best);
    }
    return indices;
}

} // namespace Quenlo::Cook
