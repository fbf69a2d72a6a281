#pragma once

#include "core/fields/FieldTable.h"
#include "core/math/Vectors.h"
#include "runner/game_path/Lanes.h"

#include <vector>

namespace Quenlo::Vantrel::Runner {

struct BezierPoint {
    /// In the space of its piece.
    Vector3 Position;
    /// What segments and connections call an anchor by; unique within the piece. Control points need none.
    int Id = 0;

    static void Describe(FieldTable<BezierPoint>& table);
};

/// The stretch of road between two anchors.
struct PathSegment {
    int PointA = 0;
    int PointB = 0;
    int LaneMask = Lanes::All;

    static void Describe(FieldTable<PathSegment>& table);
};

/// A road's centre line as it is authored: a chain of cubic curves.
struct BezierPath {
    /// Anchor, control, control, anchor and so on: three for each segment, and one more.
    std::vector<BezierPoint> Points;
    std::vector<PathSegment> Segments;

    /// `t` goes from 0 at the segment's first anchor to 1 at its second, but not at an even pace.
    Vector3 EvaluateCurve(size_t segment, float t) const;
    /// The segment that starts there, if any.
    const PathSegment* GetSegmentForAnchor(int anchorId) const;
    bool HasAnchor(int anchorId) const;

    static void Describe(FieldTable<BezierPath>& table);

private:
    void CheckChain() const;
};

} // namespace Quenlo::Vantrel::Runner
