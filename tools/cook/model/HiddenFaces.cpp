#include "cook/model/HiddenFaces.h"

#include "cook/model/geometry/TriangleTree.h"

#include <algorithm>

namespace Quenlo::Cook {
namespace {

/// Upwards, so that land counts as a solid; a little askew, so that it runs along no edge.
const Vector3 Probe{0.0137f, 1, 0.0071f};

/// Lifts a point off its surface, so that a face that lies against a solid counts as inside it.
constexpr float Lift = 1e-4f;

/// A vertex that gives less than this to its strongest joint may slide out of what covers it.
constexpr float NearlyRigid = 0.8f;

/// The parts, other than its own, that hold a vertex. Sorted.
std::vector<int> FindCovers(const TriangleTree& solids, int ownPart, const SurfaceVertex& vertex) {
    const JointWeights& weights = vertex.Look.Weights;
    if (weights.Weights[0] < NearlyRigid)
        return {};

    struct Crossings {
        int Depth = 0;
        bool SharesJoint = false;
    };
    std::map<int, Crossings> crossings;
    solids.Pierce(vertex.Position + vertex.Normal * Lift, Probe, [&](const TriangleTree::Face& face, bool leaves) {
        if (face.Owner == ownPart)
            return;
        crossings[face.Owner].Depth += leaves ? 1 : -1;
        crossings[face.Owner].SharesJoint |= leaves && face.Joint == weights.GetStrongest();
    });
    std::vector<int> covers;
    for (const auto& [part, crossed] : crossings) {
        if (crossed.Depth > 0 && crossed.SharesJoint)
            covers.push_back(part);
    }
    return covers;
}

void RemoveBuriedFaces(Surface& surface, int ownPart, const TriangleTree& solids) {
    std::vector<std::vector<int>> coversOfVertex;
    for (const SurfaceVertex& vertex : surface.Vertices)
        coversOfVertex.push_back(FindCovers(solids, ownPart, vertex));

    std::erase_if(surface.Triangles, [&](const Triangle& triangle) {
        std::vector<int> shared = coversOfVertex[triangle[0]];
        const auto narrowTo = [&](const std::vector<int>& covers) {
            std::erase_if(shared, [&](int part) { return !std::ranges::binary_search(covers, part); });
        };
        narrowTo(coversOfVertex[triangle[1]]);
        narrowTo(coversOfVertex[triangle[2]]);
        // A hollow solid can hold all three corners and still show what is between them.
        for (int edge = 0; edge < 3 && !shared.empty(); ++edge) {
            const auto middle =
                SurfaceVertex::Mix(surface.Vertices[triangle[edge]], surface.Vertices[triangle[(edge + 1) % 3]], 0.5f);
            narrowTo(FindCovers(solids, ownPart, middle));
        }
        return !shared.empty();
    });
}

} // namespace

void RemoveBuriedFaces(ModelParts& parts) {
    std::vector<TriangleTree::Face> faces;
    for (std::size_t index = 0; index < parts.size(); ++index) {
        if (parts[index].Solid && !parts[index].Ghost)
            TriangleTree::AddFaces(faces, parts[index].Mesh, index);
    }
    const TriangleTree solids(std::move(faces));
    for (std::size_t index = 0; index < parts.size(); ++index)
        RemoveBuriedFaces(parts[index].Mesh, index, solids);
}

void RemoveAvertedFaces(Surface& surface, const Bounds& viewpoints) {
    std::erase_if(surface.Triangles, [&](const Triangle& triangle) {
        const Vector3 normal = surface.GetAreaNormal(triangle);
        const Vector3 bestViewpoint = glm::mix(viewpoints.Min, viewpoints.Max, glm::greaterThan(normal, Vector3()));
        return glm::dot(normal, bestViewpoint - surface.Vertices[triangle[0]].Position) <= 0;
    });
}

} // namespace Quenlo::Cook
