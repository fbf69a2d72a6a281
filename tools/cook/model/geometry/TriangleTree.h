#pragma once

#include "cook/model/geometry/Surface.h"

namespace Quenlo::Cook {

/// Finds the triangles that a ray meets.
class TriangleTree {
public:
    struct Face {
        Vector3 Corner;
        Vector3 FirstEdge;
        Vector3 SecondEdge;
        /// The caller's number for the surface that the face belongs to.
        int Owner = 0;
        int Joint = 0;
    };

    static void AddFaces(std::vector<Face>& faces, const Surface& surface, int owner);

    explicit TriangleTree(std::vector<Face> faces);

    /// The distance to the nearest face, whichever way it looks; `reach` when none is nearer.
    float Cast(Vector3 origin, Vector3 direction, float reach) const;

    /// Calls back for every face on the ray, in no order, saying whether the ray leaves a solid there.
    void Pierce(Vector3 origin, Vector3 direction, const std::function<void(const Face&, bool leaves)>& visit) const;

private:
    /// A leaf holds `Count` faces from `First`; any other node has its two children at `First`.
    struct Node {
        Bounds Box;
        int First = 0;
        int Count = 0;
    };

    void Split(int node);
    void Walk(Vector3 origin, Vector3 direction, const float& reach, const auto& hit) const;

    std::vector<Face> faces;
    std::vector<Node> nodes;
};

} // namespace Quenlo::Cook
