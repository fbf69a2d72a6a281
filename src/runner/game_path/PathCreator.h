#pragma once

#include "engine/scene/Component.h"
#include "runner/game_path/BezierPath.h"
#include "runner/game_path/VertexPath.h"

#include <optional>
#include <ranges>

namespace Quenlo::Vantrel::Runner {

/// One way through a piece of track. Sub-path i ends where the block's child i begins.
struct SinglePath {
    int Id = 0;
    BezierPath Bezier;
    /// There once the piece has been laid.
    std::optional<VertexPath> Vertex;

    static void Describe(FieldTable<SinglePath>& table);
};

/// Where one sub-path leaves another.
struct PathConnection {
    int OriginPathId = 0;
    int PointId = 0;
    int DestPathId = 0;
    int DestPointId = 0;
    /// Whoever runs in this lane of the origin goes on in the middle lane of the destination.
    int Lane = 0;

    static void Describe(FieldTable<PathConnection>& table);
};

/// Where the road runs through a piece of track: its sub-paths and the joints between them.
class PathCreator : public Engine::Component {
    QN_TYPE(PathCreator, Engine::Component);
    static void Describe(FieldTable<PathCreator>& table);

    /// Samples every sub-path where `root` is now. Call it whenever the piece has been laid or moved.
    void RefreshVectorPaths(const Engine::SceneObject& root);

    const std::vector<SinglePath>& GetGraph() const { return graph; }
    int GetNumPaths() const { return static_cast<int>(graph.size()); }
    /// None for an index outside the graph.
    const SinglePath* GetSubPath(int index) const;
    /// For these two, an unknown id means the first sub-path.
    int GetSubPathIndex(int pathId) const;
    const SinglePath& GetSubPathFromId(int pathId) const { return graph.at(GetSubPathIndex(pathId)); }

    /// Those that leave from the anchor or arrive at it, in their order.
    auto GetConnectionsForPoint(int anchorId) const {
        return connections | std::views::filter([anchorId](const PathConnection& connection) {
                   return connection.PointId == anchorId || connection.DestPointId == anchorId;
               });
    }

private:
    void CheckGraph() const;

    std::vector<SinglePath> graph;
    std::vector<PathConnection> connections;
    float vertexPathMinVertexSpacing = 0.2f;
};

} // namespace Quenlo::Vantrel::Runner
