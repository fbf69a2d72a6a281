/*
 * Finds the triangles that a ray meets without testing them all. AddFaces gathers triangles from
 * surfaces into one list, and the constructor sorts that list into a tree of boxes, whose leaves
 * are runs of neighbouring faces. Cast and Pierce share one walk down the tree: the first wants
 * the nearest hit, the second all of them.
 */
#include "cook/model/geometry/TriangleTree.h"

#include <algorithm>
#include <span>

namespace Quenlo::Cook {
namespace {

constexpr int FacesPerLeaf = 4;
constexpr int Bins = 8;

using Face = TriangleTree::Face;

Bounds BoundsOf(const Face& face) {
    Bounds bounds;
    for (const Vector3& corner : {face.Corner, face.Corner + face.FirstEdge, face.Corner + face.SecondEdge})
        bounds.Encapsulate(corner);
    return bounds;
}

Vector3 CentreOf(const Face& face) {
    return face.Corner + (face.FirstEdge + face.SecondEdge) / 3.0f;
}

/// A set of faces, and the work it costs a ray: the chance of meeting its box times its number.
struct Pile {
    Bounds Box;
    int Count = 0;

    void Add(const Pile& other) {
        Box.Encapsulate(other.Box);
        Count += other.Count;
    }

    float GetCost() const {
        const Vector3 size = Box.GetSize();
        // Half the area of the box stands for the chance, as costs are only compared. A box of 1
        // by 2 by 3 with 4 faces costs 4 * 11 = 44.
        return Count == 0 ? 0 : Count * (size.x * size.y + size.y * size.z + size.z * size.x);
    }
};

/// Sorts the faces into the two piles that cost least and returns the size of the first.
int Partition(std::span<Face> faces) {
    Bounds centres;
    for (const Face& face : faces)
        centres.Encapsulate(CentreOf(face));
    const Vector3 size = centres.GetSize();
    const int axis = size.x >= size.y && size.x >= size.z ? 0 : size.y >= size.z ? 1 : 2;
    // With all centres in one place no border can part them, so the list is simply halved and both
    // parts still shrink.
    if (size[axis] == 0)
        return faces.size() / 2;

    const auto binOf = [&](const Face& face) {
        // The furthest centre would land in bin 8 and is held to 7. Between 0 and 10, a centre at
        // 4 gives 3.2, so bin 3.
        return std::min(Bins - 1, static_cast<int>((CentreOf(face)[axis] - centres.Min[axis]) / size[axis] * Bins));
    };
    std::array<Pile, Bins> bins;
    for (const Face& face : faces)
        bins[binOf(face)].Add({BoundsOf(face), 1});

    std::array<float, Bins - 1> costs;
    // Tries each border between bins. The lowest centre is in the first bin and the highest in the
    // last, so neither half is ever empty, and splitting comes to an end.
    for (int last = 0; last < Bins - 1; ++last) {
        std::array<Pile, 2> halves;
        for (int bin = 0; bin < Bins; ++bin)
            halves[bin > last].Add(bins[bin]);
        costs[last] = halves[0].GetCost() + halves[1].GetCost();
    }
    const int last = std::ranges::min_element(costs) - costs.begin();
    return std::partition(faces.begin(), faces.end(), [&](const Face& face) { return binOf(face) <= last; }) -
           faces.begin();
}

bool Meets(const Bounds& box, Vector3 origin, Vector3 inverseDirection, float reach) {
    const Vector3 toMin = (box.Min - origin) * inverseDirection;
    const Vector3 toMax = (box.Max - origin) * inverseDirection;
    const Vector3 enter = glm::min(toMin, toMax);
    const Vector3 leave = glm::max(toMin, toMax);
    // The ray is inside the box from the last side it enters to the first it leaves. Zero and
    // `reach` rule out boxes behind the origin or too far off.
    return std::max(std::max(enter.x, enter.y), std::max(enter.z, 0.0f)) <=
           std::min(std::min(leave.x, leave.y), std::min(leave.z, reach));
}

} // namespace

void TriangleTree::AddFaces(std::vector<Face>& faces, const Surface& surface, int owner) {
    for (const auto& [a, b, c] : surface.Triangles) {
        const SurfaceVertex& corner = surface.Vertices[a];
        // The whole face takes its joint from its first corner.
        faces.push_back({corner.Position, surface.Vertices[b].Position - corner.Position,
                         surface.Vertices[c].Position - corner.Position, owner, corner.Look.Weights.GetStrongest()});
    }
}

TriangleTree::TriangleTree(std::vector<Face> allFaces) : faces(std::move(allFaces)) {
    if (faces.empty())
        return;
    nodes.push_back({.Count = static_cast<int>(faces.size())});
    // Split adds nodes to the end, so this loop reaches them too, until just leaves are left.
    // Nodes are named by index because growing the list can move them.
    for (std::size_t node = 0; node < nodes.size(); ++node)
        Split(node);
}

void TriangleTree::Split(int node) {
    const int first = nodes[node].First;
    const int count = nodes[node].Count;
    const std::span held(faces.data() + first, count);
    for (const Face& face : held)
        nodes[node].Box.Encapsulate(BoundsOf(face));
    if (count <= FacesPerLeaf)
        return;

    const int half = Partition(held);
    // `First` now means the first of two neighbouring children, and a `Count` of 0 marks that. In
    // a leaf it is the first face.
    nodes[node].First = nodes.size();
    nodes[node].Count = 0;
    nodes.push_back({.First = first, .Count = half});
    nodes.push_back({.First = first + half, .Count = count - half});
}

void TriangleTree::Walk(Vector3 origin, Vector3 direction, const float& reach, const auto& hit) const {
    const Vector3 inverseDirection = 1.0f / direction;
    // Kept between walks to reuse its memory. The function given to Pierce must therefore not call
    // Pierce on the same thread.
    thread_local std::vector<int> pending;
    if (!nodes.empty())
        pending.assign(1, 0);
    while (!pending.empty()) {
        const Node& node = nodes[pending.back()];
        pending.pop_back();
        // `reach` is a reference that Cast shortens with each hit, so boxes beyond the nearest hit
        // so far are skipped.
        if (!Meets(node.Box, origin, inverseDirection, reach))
            continue;
        if (node.Count == 0) {
            pending.push_back(node.First);
            pending.push_back(node.First + 1);
            continue;
        }
        for (const Face& face : std::span(faces.data() + node.First, node.Count)) {
            const Vector3 across = glm::cross(direction, face.SecondEdge);
            const float determinant = glm::dot(face.FirstEdge, across);
            const Vector3 offset = origin - face.Corner;
            const float u = glm::dot(offset, across) / determinant;
            // A ray parallel to the face divides by zero; written this way, the test also turns
            // away a u that is not a number.
            if (!(u >= 0 && u <= 1))
                continue;
            const Vector3 along = glm::cross(offset, face.FirstEdge);
            const float v = glm::dot(direction, along) / determinant;
            const float distance = glm::dot(face.SecondEdge, along) / determinant;
            // The distance counts in lengths of `direction`. A negative determinant means that the
            // ray runs along with the outward normal, so it leaves the solid.
            if (v >= 0 && u + v <= 1 && distance > 0 && distance < reach)
                hit(face, distance, determinant < 0);
        }
    }
}

float TriangleTree::Cast(Vector3 origin, Vector3 direction, float reach) const {
    // Each hit is nearer than the last, so the final value is the nearest, or the given reach if
    // nothing was hit.
    Walk(origin, direction, reach, [&](const Face&, float distance, bool) { reach = distance; });
    return reach;
}

void TriangleTree::Pierce(Vector3 origin, Vector3 direction,
                          const std::function<void(const Face&, bool leaves)>& visit) const {
    // Faces are visited in the order of the tree, not by distance.
    Walk(origin, direction, std::numeric_limits<float>::max(),
         [&](const Face& face, float, bool leaves) { visit(face, leaves); });
}

} // namespace Quenlo::Cook
