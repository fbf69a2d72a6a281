#pragma once

#include "core/math/Vectors.h"

#include <vector>

namespace Quenlo::Vantrel::Runner {

struct BezierPath;

/// A place on the centre line of the road, in the world. The default one stands for no place.
struct PathPoint {
    Vector3 Position;
    Vector3 Direction;
    Vector3 Right;
    Vector3 Up;
    bool Valid = false;
};

/// How a distance beyond either end is brought back onto the path.
enum class EndOfPathInstruction { Loop, Reverse, Stop };

/// The samples of one Bezier segment. It reaches up to the first sample of the next, so segments leave no gaps.
struct VertexPathSegment {
    int Idx = 0;
    int FirstVertex = 0;
    /// One past its last sample.
    int LastVertex = 0;
    float StartDistance = 0;
    float EndDistance = 0;
    int LaneMask = 0;
};

/// A Bezier path as evenly spaced samples in the world, so that things can move along it at an even pace.
/// Both ends are samples; the anchors in between generally are not.
class VertexPath {
public:
    static constexpr float MinVertexSpacing = 0.1f;

    /// `toWorld` must not scale.
    VertexPath(const BezierPath& bezier, const Matrix4& toWorld, float vertexSpacing);

    float GetLength() const { return distances.back(); }
    int GetNumPoints() const { return static_cast<int>(points.size()); }

    /// An index past either end means that end.
    const PathPoint& GetPointAt(int index) const;
    PathPoint GetPointAtDistance(float distance, EndOfPathInstruction instruction = EndOfPathInstruction::Loop) const;

    /// These two look at every sample: they are not for every frame.
    float GetDistanceOfPointOnPath(const Vector3& position) const;
    Vector3 GetClosestPointOnPath(const Vector3& position) const;

    const std::vector<VertexPathSegment>& GetSegments() const { return segments; }
    /// An index past either end means that end.
    const VertexPathSegment& GetSegmentAt(int index) const;
    /// None before the start, and none from the end on.
    const VertexPathSegment* GetSegmentAtDistance(float distance) const;

private:
    void SplitEvenly(const BezierPath& bezier, float spacing);
    void AddSample(const Vector3& position);
    void CalculateSegmentDistances();
    void PlaceInWorld(const Matrix4& toWorld);

    std::vector<PathPoint> points;
    /// From the start to each sample.
    std::vector<float> distances;
    std::vector<VertexPathSegment> segments;
};

} // namespace Quenlo::Vantrel::Runner
