/*
 * Holds the sub-paths of a piece of track and the connections between them, and turns the authored
 * curves into samples in the world. CheckGraph rejects connections with unknown ids, which the
 * lookups by id would quietly answer with the first sub-path. The samples exist only after
 * RefreshVectorPaths.
 */
#include "runner/game_path/PathCreator.h"

#include "engine/scene/SceneObject.h"
#include "model/config/InvalidConfigException.h"

namespace Quenlo::Vantrel::Runner {

void SinglePath::Describe(FieldTable<SinglePath>& table) {
    table.Field("id", &SinglePath::Id);
    table.Field("bezier", &SinglePath::Bezier);
}

void PathConnection::Describe(FieldTable<PathConnection>& table) {
    table.Field("originPathId", &PathConnection::OriginPathId);
    table.Field("pointId", &PathConnection::PointId);
    table.Field("destPathId", &PathConnection::DestPathId);
    table.Field("destPointId", &PathConnection::DestPointId);
    table.Field("lane", &PathConnection::Lane);
}

void PathCreator::Describe(FieldTable<PathCreator>& table) {
    table.Field("graph", &PathCreator::graph);
    table.Field("connections", &PathCreator::connections);
    table.Field("vertexPathMinVertexSpacing", &PathCreator::vertexPathMinVertexSpacing);
    table.Check(&PathCreator::CheckGraph);
}

void PathCreator::RefreshVectorPaths(const Engine::SceneObject& root) {
    // A further call destroys the old samples, so no reference into them may be kept across it.
    for (SinglePath& path : graph)
        path.Vertex.emplace(path.Bezier, root.GetLocalToWorld(), vertexPathMinVertexSpacing);
}

const SinglePath* PathCreator::GetSubPath(int index) const {
    return index >= 0 && index < GetNumPaths() ? &graph[index] : nullptr;
}

// The first match wins. An unknown id gives 0, just as the first sub-path's own id does, so a
// caller that must tell them apart compares the ids afterwards, as CheckGraph does.
int PathCreator::GetSubPathIndex(int pathId) const {
    const auto found = std::ranges::find(graph, pathId, &SinglePath::Id);
    return found == graph.end() ? 0 : static_cast<int>(found - graph.begin());
}

void PathCreator::CheckGraph() const {
    // Has to come first: on an empty graph even the fallback of GetSubPathFromId throws.
    if (graph.empty())
        throw InvalidConfigException("a piece of track needs a sub-path");
    for (const PathConnection& connection : connections) {
        const SinglePath& origin = GetSubPathFromId(connection.OriginPathId);
        const SinglePath& destination = GetSubPathFromId(connection.DestPathId);
        // A connection may leave from any anchor of its origin but must arrive where a segment
        // starts, so an anchor that only ends a segment is refused.
        if (origin.Id != connection.OriginPathId || !origin.Bezier.HasAnchor(connection.PointId) ||
            destination.Id != connection.DestPathId || !destination.Bezier.GetSegmentForAnchor(connection.DestPointId))
            throw InvalidConfigException(fmt::format("the connection from sub-path {} to {} does not join two anchors",
                                                     connection.OriginPathId, connection.DestPathId));
    }
}

} // namespace Quenlo::Vantrel::Runner
