#pragma once

#include "engine/scene/Component.h"
#include "runner/game_path/Lanes.h"

namespace Quenlo::Engine {
class Material;
class Mesh;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel::Runner {

class PathCreator;
class VertexPath;

/// Paves a piece's paths with a flat road, a strip for each lane that exists.
class PathMeshGenerator : public Engine::Component {
    QN_TYPE(PathMeshGenerator, Engine::Component);
    static void Describe(FieldTable<PathMeshGenerator>& table);

    /// Needs the paths refreshed. Only the first call does anything: afterwards the road moves with its piece.
    void CreateRoadMesh();

    /// One segment of road, in the world's space.
    static std::shared_ptr<Engine::Mesh> GenerateMesh(const VertexPath& path, int segmentIndex, float laneWidth,
                                                      float textureTiling);

private:
    void WhenCreated() override;

    Ref<PathCreator> pathCreator;
    /// For a road outside a run, where nothing lays the piece.
    bool autoUpdate = false;
    std::shared_ptr<Engine::Material> roadMaterial;
    float laneWidth = Lanes::Width;
    float textureTiling = 1;
    bool isPaved = false;
};

} // namespace Quenlo::Vantrel::Runner
