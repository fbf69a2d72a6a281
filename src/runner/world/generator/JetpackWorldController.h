#pragma once

#include "runner/world/RunnerEvent.h"
#include "runner/world/RunnerObject.h"

#include <vector>

namespace Quenlo::Engine {
class SceneObject;
}

namespace Quenlo::Vantrel {
class EraCatalogEntry;
class LevelBlock;
class LevelStage;
struct PlaceableProxy;
} // namespace Quenlo::Vantrel

namespace Quenlo::Vantrel::Runner {

struct PathPoint;

/// Lays the sky track when the jetpack is taken: two blocks of the era's jetpack stage, lifted to the flight height.
/// After the flight it takes them down again, a few placeables each frame. An era without that stage has an empty sky.
class JetpackWorldController final : public RunnerObject {
public:
    /// The stage is the starting era's for the whole run.
    explicit JetpackWorldController(const EraCatalogEntry& era);

    /// The height of the latest flight, which the jetpack climbs to.
    static inline float JetPackFlightHeight = 10;

    void OnEnter() override;
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

private:
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);
    void GenerateSkyTrack();
    void LaySkyBlock(const LevelBlock& block, const PathPoint& start, float distance);
    void Spawn(const PlaceableProxy& placement, const Ref<Engine::SceneObject>& parent);
    void SetUp(Engine::SceneObject& spawned, const PlaceableProxy& placement, const Ref<Engine::SceneObject>& parent);
    void ClearObstacles();
    void Clear(const Ref<Placeable>& placeable);

    std::shared_ptr<LevelStage> stage;
    std::vector<Ref<Placeable>> jetpackObstacles;
    Ref<Engine::SceneObject> worldRoot;
};

} // namespace Quenlo::Vantrel::Runner
