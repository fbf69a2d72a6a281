/*
 * Builds flat road meshes from the samples of a piece's sub-paths. CreateRoadMesh makes a child
 * object for each segment, and GenerateMesh fills its mesh lane by lane: a row of three vertices
 * at each sample, joined to the row before by AddQuads. The samples must exist first, or taking
 * them throws; with autoUpdate set, WhenCreated makes them itself.
 */
#include "runner/game_path/PathMeshGenerator.h"

#include "engine/render/MeshRenderer.h"
#include "engine/render/assets/Material.h"
#include "engine/scene/SceneObject.h"
#include "runner/game_path/MathUtility.h"
#include "runner/game_path/PathCreator.h"

namespace Quenlo::Vantrel::Runner {

using namespace Engine;

namespace {

/// Vertices across one lane.
constexpr uint32_t HorizontalVertex = 3;
// So that no crack shows between two lanes, or towards the piece before.
constexpr float LaneOverlap = 0.01f;
constexpr float PieceOverlap = 0.02f;

PathPoint GetRoadRow(const VertexPath& path, int vertex) {
    PathPoint row = path.GetPointAt(vertex);
    // Only the first row of a sub-path is snapped to the axes and drawn back; later rows keep
    // their exact place.
    if (vertex == 0) {
        row.Right = MathUtility::RoundVector(row.Right);
        row.Position -= MathUtility::RoundVector(row.Direction) * PieceOverlap;
    }
    return row;
}

/// Joins the mesh's last two rows.
void AddQuads(Mesh& mesh) {
    // With six vertices the near row is 0 to 2 and the far row 3 to 5, so the first quad is 1, 0,
    // 3 and 4, 1, 3. This order of corners makes both triangles face up.
    const uint32_t nearRow = static_cast<uint32_t>(mesh.Positions.size()) - 2 * HorizontalVertex;
    for (uint32_t near = nearRow; near < nearRow + HorizontalVertex - 1; ++near) {
        const uint32_t far = near + HorizontalVertex;
        mesh.Indices.insert(mesh.Indices.end(), {near + 1, near, far, far + 1, near + 1, far});
    }
}

} // namespace

void PathMeshGenerator::Describe(FieldTable<PathMeshGenerator>& table) {
    table.Field("pathCreator", &PathMeshGenerator::pathCreator).Required();
    table.Field("autoUpdate", &PathMeshGenerator::autoUpdate);
    table.Field("roadMaterial", &PathMeshGenerator::roadMaterial).Required();
    table.Field("laneWidth", &PathMeshGenerator::laneWidth);
    table.Field("textureTiling", &PathMeshGenerator::textureTiling);
}

void PathMeshGenerator::WhenCreated() {
    if (!autoUpdate)
        return;
    pathCreator->RefreshVectorPaths(GetOwner());
    CreateRoadMesh();
}

void PathMeshGenerator::CreateRoadMesh() {
    if (std::exchange(isPaved, true))
        return;
    for (int index = 0; index < pathCreator->GetNumPaths(); ++index) {
        const VertexPath& path = pathCreator->GetSubPath(index)->Vertex.value();
        for (const VertexPathSegment& segment : path.GetSegments()) {
            const Ref<SceneObject> holder = SceneObject::Create(fmt::format("RoadSection_{}_{}", index, segment.Idx));
            // The vertices are already in the world's space, so the holder must not be moved by
            // its parent's pose as well.
            holder->SetParent(GetOwner(), Keep::WorldPose);
            const Ref<MeshRenderer> renderer = holder->AddComponent<MeshRenderer>();
            renderer->SetSharedMaterial(roadMaterial);
            renderer->Mesh = GenerateMesh(path, segment.Idx, laneWidth + LaneOverlap, textureTiling);
        }
    }
}

std::shared_ptr<Mesh> PathMeshGenerator::GenerateMesh(const VertexPath& path, int segmentIndex, float laneWidth,
                                                      float textureTiling) {
    const VertexPathSegment& segment = path.GetSegmentAt(segmentIndex);
    // LastVertex is the next segment's first sample, so the strip reaches up to it. The last
    // segment has no such sample and stops at the path's end.
    const int lastRow = std::min(segment.LastVertex, path.GetNumPoints() - 1);
    // Two units between vertices 10 and 20 put the rows 0.2 apart. The max prevents a division by
    // zero for a segment without samples.
    const float rowLength = (segment.EndDistance - segment.StartDistance) /
                            static_cast<float>(std::max(segment.LastVertex - segment.FirstVertex, 1));

    const auto mesh = std::make_shared<Mesh>();
    for (int lane = Lanes::Left; lane <= Lanes::Right; ++lane) {
        if (!Lanes::Has(segment.LaneMask, lane))
            continue;
        for (int vertex = segment.FirstVertex; vertex <= lastRow; ++vertex) {
            const PathPoint row = GetRoadRow(path, vertex);
            const float along = rowLength * static_cast<float>(vertex - segment.FirstVertex) * textureTiling;
            for (const float across : {0.f, 0.5f, 1.f}) {
                // With a width of 2, lane 1 covers 1 to 3 units right of the centre line, and lane
                // 0 one unit to either side.
                mesh->Positions.push_back(row.Position +
                                          row.Right * (static_cast<float>(lane) + across - 0.5f) * laneWidth);
                mesh->Uvs.emplace_back(along, across);
            }
            // A lane's first row has nothing to join: without this test it would be tied to the
            // last row of the lane before.
            if (vertex > segment.FirstVertex)
                AddQuads(*mesh);
        }
    }
    mesh->RecalculateNormals();
    return mesh;
}

} // namespace Quenlo::Vantrel::Runner
