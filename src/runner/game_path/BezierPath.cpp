/*
 * Loads a road's centre line and answers questions about it: where a curve runs, and which
 * segments touch an anchor. Neighbouring curves share an anchor, so segment i uses points 3i to 3i
 * + 3. CheckChain holds the points, segments and ids to that layout, on which EvaluateCurve
 * relies.
 */
#include "runner/game_path/BezierPath.h"

#include "core/math/Scalars.h"
#include "model/config/InvalidConfigException.h"

namespace Quenlo::Vantrel::Runner {

void BezierPoint::Describe(FieldTable<BezierPoint>& table) {
    table.Field("position", &BezierPoint::Position);
    table.Field("id", &BezierPoint::Id);
}

void PathSegment::Describe(FieldTable<PathSegment>& table) {
    table.Field("pointA", &PathSegment::PointA);
    table.Field("pointB", &PathSegment::PointB);
    table.Field("laneMask", &PathSegment::LaneMask);
}

void BezierPath::Describe(FieldTable<BezierPath>& table) {
    table.Field("points", &BezierPath::Points);
    table.Field("segments", &BezierPath::Segments);
    table.Check(&BezierPath::CheckChain);
}

// The four weights add up to 1: at t = 0.5 they are 1/8, 3/8, 3/8 and 1/8. A t outside 0 to 1
// gives the nearer end.
Vector3 BezierPath::EvaluateCurve(size_t segment, float t) const {
    const auto point = [&](size_t index) { return Points.at(3 * segment + index).Position; };
    const float done = Clamp01(t);
    const float left = 1 - done;
    return left * left * left * point(0) + 3 * left * left * done * point(1) + 3 * left * done * done * point(2) +
           done * done * done * point(3);
}

// The last anchor of an open chain begins no segment, so it gives null here although HasAnchor
// finds it.
const PathSegment* BezierPath::GetSegmentForAnchor(int anchorId) const {
    const auto found = std::ranges::find(Segments, anchorId, &PathSegment::PointA);
    return found == Segments.end() ? nullptr : &*found;
}

bool BezierPath::HasAnchor(int anchorId) const {
    return std::ranges::any_of(
        Segments, [=](const PathSegment& segment) { return segment.PointA == anchorId || segment.PointB == anchorId; });
}

void BezierPath::CheckChain() const {
    // Two segments need 7 points. The loop indexes Points unchecked, so this has to come first.
    if (Segments.empty() || Points.size() != 3 * Segments.size() + 1)
        throw InvalidConfigException("a path needs a segment, three points for each segment, and one point more");
    for (size_t index = 0; index < Segments.size(); ++index) {
        const BezierPoint& start = Points[3 * index];
        const BezierPoint& end = Points[3 * index + 3];
        if (Segments[index].PointA != start.Id || Segments[index].PointB != end.Id)
            throw InvalidConfigException(fmt::format("segment {} does not name the anchors at its ends", index + 1));
        // Measured straight from anchor to anchor, so a curve that loops back to its start fails
        // too.
        if (glm::distance(start.Position, end.Position) < 1)
            throw InvalidConfigException(fmt::format("segment {} is shorter than one unit", index + 1));
    }
}

} // namespace Quenlo::Vantrel::Runner
