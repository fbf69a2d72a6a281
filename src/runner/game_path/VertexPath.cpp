/*
 * Turns a chain of curves into evenly spaced samples in the world and answers questions by the
 * distance along them. SplitEvenly samples in the piece's own space, CalculateSegmentDistances
 * gives each segment its range, and PlaceInWorld then moves the samples and adds their directions.
 * An index means the same sample in points and in distances, and there are at least two. Distances
 * are measured before the move, so a matrix that scales would make them wrong.
 */
#include "runner/game_path/VertexPath.h"

#include "core/math/Scalars.h"
#include "runner/game_path/BezierPath.h"

#include <limits>

namespace Quenlo::Vantrel::Runner {
namespace {

constexpr float CurveStep = 0.01f;
/// Two samples closer than this give a direction that is mostly rounding error.
constexpr float MinLastGap = 0.01f;

// For a length of 10, Reverse turns 12 into 8 and -3 into 3. Loop turns 12 into 2 and 10 itself
// into 0, so reaching the exact end takes Stop.
float BringOntoPath(float distance, float length, EndOfPathInstruction instruction) {
    switch (instruction) {
    case EndOfPathInstruction::Loop:
        return Repeat(distance, length);
    case EndOfPathInstruction::Reverse:
        return length - std::abs(Repeat(distance, 2 * length) - length);
    case EndOfPathInstruction::Stop:
        break;
    }
    return std::clamp(distance, 0.f, length);
}

template <class T>
const T& AtClamped(const std::vector<T>& list, int index) {
    // The list must not be empty, since clamp needs an upper bound that is not below the lower
    // one.
    return list[std::clamp(index, 0, static_cast<int>(list.size()) - 1)];
}

} // namespace

VertexPath::VertexPath(const BezierPath& bezier, const Matrix4& toWorld, float vertexSpacing) {
    // The minimum also lets the walk end: at a spacing of 0 it would add samples for ever.
    SplitEvenly(bezier, std::max(vertexSpacing, MinVertexSpacing));
    CalculateSegmentDistances();
    PlaceInWorld(toWorld);
}

void VertexPath::SplitEvenly(const BezierPath& bezier, float spacing) {
    Vector3 walker = bezier.EvaluateCurve(0, 0);
    float sinceSample = 0;
    AddSample(walker);

    const auto walkTo = [&](const Vector3& target) {
        // What is left over carries on to the next target, even across an anchor. At a spacing of
        // 0.2, with 0.15 walked and a target 0.1 away, a sample falls after 0.05 and 0.05 is
        // carried on.
        while (sinceSample + glm::distance(walker, target) >= spacing) {
            walker = MoveTowards(walker, target, spacing - sinceSample);
            sinceSample = 0;
            AddSample(walker);
        }
        sinceSample += glm::distance(walker, target);
        walker = target;
    };

    const int steps = RoundToInt(1 / CurveStep);
    for (size_t index = 0; index < bezier.Segments.size(); ++index) {
        // The start was sampled before the loop, so GetNumPoints is already 1 here and the first
        // segment has to claim sample 0.
        const int firstVertex = index == 0 ? 0 : GetNumPoints();
        for (int step = 1; step <= steps; ++step)
            walkTo(bezier.EvaluateCurve(index, static_cast<float>(step) / static_cast<float>(steps)));
        segments.push_back({.Idx = static_cast<int>(index),
                            .FirstVertex = firstVertex,
                            .LastVertex = GetNumPoints(),
                            .LaneMask = bezier.Segments[index].LaneMask});
    }

    // The next piece is laid where this path ends, and in the direction of its last edge.
    if (sinceSample < MinLastGap && points.size() > 1) {
        // The end takes this sample's place. On a straight road with a spacing of 0.2 and the end
        // 0.005 further on, the last edge becomes 0.205 long instead of 0.005.
        points.pop_back();
        distances.pop_back();
    }
    AddSample(walker);
    segments.back().LastVertex = GetNumPoints();
}

void VertexPath::AddSample(const Vector3& position) {
    // Comes before the new point is stored, while points.back() is still the sample before it.
    distances.push_back(points.empty() ? 0 : distances.back() + glm::distance(points.back().Position, position));
    points.push_back({.Position = position, .Valid = true});
}

void VertexPath::CalculateSegmentDistances() {
    for (VertexPathSegment& segment : segments) {
        segment.StartDistance = AtClamped(distances, segment.FirstVertex);
        // For an inner segment this is the next one's StartDistance. The last segment's index is
        // past the list and clamps to the path's length.
        segment.EndDistance = AtClamped(distances, segment.LastVertex);
    }
}

void VertexPath::PlaceInWorld(const Matrix4& toWorld) {
    // Directions are taken before the move: far from the origin, positions are too coarse for it.
    Vector3 direction;
    for (size_t index = 0; index < points.size(); ++index) {
        PathPoint& point = points[index];
        // The next point has not been moved yet, so both are still in the piece's space. The last
        // sample has no next one and keeps the direction of the last edge.
        if (index + 1 < points.size())
            direction = Normalized(TransformVector(toWorld, points[index + 1].Position - point.Position));
        point.Position = TransformPoint(toWorld, point.Position);
        point.Direction = direction;
        // Right is level whatever the slope, so the road does not bank. The direction must not be
        // vertical, or the cross product is zero.
        point.Right = Normalized(glm::cross(Axis::Up, direction));
        point.Up = Normalized(glm::cross(direction, point.Right));
    }
}

const PathPoint& VertexPath::GetPointAt(int index) const {
    return AtClamped(points, index);
}

PathPoint VertexPath::GetPointAtDistance(float distance, EndOfPathInstruction instruction) const {
    const float onPath = BringOntoPath(distance, GetLength(), instruction);
    // Leaving out the first and last distance keeps next between 1 and the last index, so both
    // neighbours exist. For distances 0, 0.2 and 0.4 and a target of 0.3, next is 2 and the
    // fraction 0.5.
    const auto next = std::lower_bound(distances.begin() + 1, distances.end() - 1, onPath) - distances.begin();
    const PathPoint& from = points[next - 1];
    const PathPoint& to = points[next];
    const float fraction = InverseLerp(distances[next - 1], distances[next], onPath);

    const Vector3 direction = Normalized(Lerp(from.Direction, to.Direction, fraction));
    const Vector3 up = Lerp(from.Up, to.Up, fraction);
    return {.Position = Lerp(from.Position, to.Position, fraction),
            .Direction = direction,
            .Right = glm::cross(up, direction),
            .Up = up,
            .Valid = true};
}

float VertexPath::GetDistanceOfPointOnPath(const Vector3& position) const {
    float smallestGap = std::numeric_limits<float>::max();
    float distance = 0;
    for (size_t next = 1; next < points.size(); ++next) {
        const Vector3 edge = points[next].Position - points[next - 1].Position;
        const Vector3 offset = position - points[next - 1].Position;
        // Projects the position onto the edge and keeps it between the edge's ends. Of equally
        // near places the first wins.
        const float fraction = Clamp01(glm::dot(offset, edge) / glm::dot(edge, edge));
        if (const float gap = glm::distance(offset, edge * fraction); gap < smallestGap) {
            smallestGap = gap;
            distance = Lerp(distances[next - 1], distances[next], fraction);
        }
    }
    return distance;
}

Vector3 VertexPath::GetClosestPointOnPath(const Vector3& position) const {
    // With Loop, a closest point at the very end would become the start.
    return GetPointAtDistance(GetDistanceOfPointOnPath(position), EndOfPathInstruction::Stop).Position;
}

const VertexPathSegment& VertexPath::GetSegmentAt(int index) const {
    return AtClamped(segments, index);
}

const VertexPathSegment* VertexPath::GetSegmentAtDistance(float distance) const {
    const auto found = std::ranges::find_if(segments, [=](const VertexPathSegment& segment) {
        // A distance on a boundary belongs to the later segment, and a segment without samples is
        // never found.
        return segment.StartDistance <= distance && distance < segment.EndDistance;
    });
    return found == segments.end() ? nullptr : &*found;
}

} // namespace Quenlo::Vantrel::Runner
