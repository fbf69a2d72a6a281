#include "cook/model/geometry/Simplify.h"

#include <meshoptimizer.h>

#include <map>

namespace Quenlo::Cook {
namespace {

/// The simplifier averages errors where the tessellators take the worst, so it is held to a smaller number.
constexpr float ErrorPerTolerance = 0.7f;

/// The eye sees a kink in a colour border much sooner than one in a surface.
constexpr float BorderErrorPerTolerance = 0.25f;

enum class Borders { Simplified, Locked };

/// The simplifier sees only positions, so what else it should know is written into them. The surface swells where
/// joints share a vertex, which keeps vertices there. Borders are torn open by a hair to be locked.
std::vector<Vector3> ShowToSimplifier(const Surface& surface, float swelling, Borders borders) {
    struct Place {
        Vector3 Position;
        int Vertices = 0;
    };
    std::map<std::array<float, 3>, Place> places;
    std::vector<Vector3> positions;
    for (const SurfaceVertex& vertex : surface.Vertices) {
        const Vector3 at = vertex.Position;
        const float sharing = 2 * (1 - vertex.Look.Weights.Weights[0]);
        Place& place = places.try_emplace({at.x, at.y, at.z}, at + vertex.Normal * sharing * swelling).first->second;
        const float tear = borders == Borders::Locked ? place.Vertices++ * swelling / 100 : 0;
        positions.push_back(place.Position + tear);
    }
    return positions;
}

void Collapse(Surface& surface, float error, Borders borders) {
    if (surface.Triangles.empty())
        return;
    const std::vector<Vector3> positions = ShowToSimplifier(surface, error, borders);
    const float scale = meshopt_simplifyScale(&positions.front().x, positions.size(), sizeof(Vector3));
    std::uint32_t* indices = surface.Triangles.front().data();
    const std::size_t indexCount = meshopt_simplify(
        indices, indices, surface.Triangles.size() * 3, &positions.front().x, positions.size(), sizeof(Vector3), 0,
        error / scale, borders == Borders::Locked ? meshopt_SimplifyLockBorder : 0, nullptr);
    surface.Triangles.resize(indexCount / 3);
    surface.Weld();
}

} // namespace

Surface Simplify(Surface surface, float tolerance) {
    Collapse(surface, tolerance * BorderErrorPerTolerance, Borders::Simplified);
    Collapse(surface, tolerance * ErrorPerTolerance, Borders::Locked);
    return surface;
}

void OrderForDrawing(Surface& surface) {
    if (surface.Triangles.empty())
        return;
    std::uint32_t* indices = surface.Triangles.front().data();
    const std::size_t indexCount = surface.Triangles.size() * 3;
    meshopt_optimizeVertexCache(indices, indices, indexCount, surface.Vertices.size());
    meshopt_optimizeVertexFetch(surface.Vertices.data(), indices, indexCount, surface.Vertices.data(),
                                surface.Vertices.size(), sizeof(SurfaceVertex));
}

} // namespace Quenlo::Cook
