#pragma once

#include "core/events/Event.h"
#include "core/math/Bounds.h"
#include "model/config/levels/AssetId.h"
#include "runner/game_path/VertexPath.h"
#include "runner/world/flows/WorldFlowState.h"

#include <array>

namespace Quenlo::Engine {
class SceneObject;
}

namespace Quenlo::Vantrel {
class EraCatalogEntry;
class Placeable;
struct EnvironmentPieceData;
struct PlaceableProxy;
} // namespace Quenlo::Vantrel

namespace Quenlo::Vantrel::Runner {

class CharacterRunnerModel;
class EnvironmentPiece;
class PathCreator;
class RunnerPlaceablesPool;
enum class CommandPriority;

/// One piece of the generated track: a level block laid on a piece of scenery. Blocks form a tree, with a child for
/// each path that leaves. A block fetches its own piece, joins it to its parent's end, and brings in its placeables as
/// the character nears them.
///
/// Always held by `shared_ptr`, so that a follower may outstay it. By then its piece may be dressing another block.
class WorldBlock final : public Trackable, public std::enable_shared_from_this<WorldBlock> {
public:
    static constexpr int MaxChildren = 3;

    WorldFlowState FlowState;
    Vantrel::BlockType BlockType = Vantrel::BlockType::RaceStart;
    std::shared_ptr<EraCatalogEntry> EraCatalog;

    /// The level block's name, forced piece and speed.
    std::string Name = "Empty";
    AssetId Id;
    int Speed = 0;

    /// Stands where the block is entered, and looks along it.
    Ref<Engine::SceneObject> BlockRoot;
    /// In the era's catalog of pieces; null when no piece suits the block, which then never becomes ready.
    const EnvironmentPieceData* PieceData = nullptr;
    Ref<Runner::EnvironmentPiece> EnvironmentPiece;
    Ref<PathCreator> Path;
    /// The object "Dynamic" in the piece, at any depth, if it has one.
    Ref<Engine::SceneObject> DynamicParent;
    /// What has been spawned for the level block.
    std::vector<Ref<Placeable>> BlockPlaceables;

    /// The piece is in place and its paths are sampled.
    bool IsEnvironmentReady = false;
    /// Keeps the block from being hidden behind the character.
    bool DontDisableObstacles = false;

    Event<> OnEnvironmentLoaded;
    Event<Ref<Placeable>, std::shared_ptr<WorldBlock>> OnPlaceableCreated;
    /// Its placeables must go: it has been hidden behind the character, or destroyed.
    Event<WorldBlock&> OnWorldBlockDestroyed;

    /// A block without any track, only good for holding runner objects.
    WorldBlock() = default;
    WorldBlock(const WorldFlowState& flowState, Ref<RunnerPlaceablesPool> placeablesPool,
               std::shared_ptr<EraCatalogEntry> era, Ref<CharacterRunnerModel> runnerModel);

    // The tree. A block owns its children. A path index out of range means the nearest path.

    std::shared_ptr<WorldBlock> GetParent() const { return parent.lock(); }
    void SetParent(const std::shared_ptr<WorldBlock>& parentBlock, int pathIndex);
    /// Null when there is none.
    const std::shared_ptr<WorldBlock>& GetChildBlock(int pathIndex) const;
    /// 0 for a block that is no child.
    int GetChildBlockIdx(const WorldBlock& child) const;
    int GetActiveChildren() const;
    /// The path of the parent at whose end the block will be laid.
    void SetConnectionPathIndex(int index) { FlowState.PathIndex = index; }

    // The scenery

    /// The level block's own piece, or else any of those that suit it. Null when none does.
    const EnvironmentPieceData* SelectEnvironmentPiece() const;
    /// Makes `BlockRoot` and asks the pool for the piece; given none, it selects one.
    void Load(const Ref<Engine::SceneObject>& sceneRoot, const EnvironmentPieceData* pieceData);
    /// The piece is laid, and no placeable is on its way.
    bool IsReady() const;
    /// Nominal until the piece is laid.
    float GetLength() const;

    /// The end of a sub-path, or of the main one for an index that the piece lacks.
    PathPoint GetPathExitPoint(int pathIndex) const;
    /// The point of the main path that is abreast of a placement, whose z counts along that path.
    PathPoint GetPathPosition(const Vector3& placeablePosition) const;

    bool IsActive() const;
    void SetActive(bool active);
    /// Shows the blocks, from this one on, that have come into view, and hides those that have been left behind.
    void CheckVisibility(const Bounds& visibleBounds, const Vector3& playerPosition, const Vector3& playerDirection);
    /// The piece will be off when it is laid; `disableEnvironment` switches one that is there off now.
    void HideUntilEraSwitch(bool disableEnvironment);
    /// Moves this block and all after it by minus the offset.
    void Recenter(const Vector3& offset);

    // The placeables

    /// Asks for those that have come within render distance.
    void UpdateSpawn(const Vector3& playerPosition);
    /// The placement must outlive the request, as those of the level block do.
    void SpawnPlaceable(const PlaceableProxy& proxy, const Ref<Engine::SceneObject>& parentObject,
                        CommandPriority priority);
    /// Gives the view back to the pool at once. Its controller is left to the caller.
    void DeSpawnPlaceable(const Ref<Placeable>& placeable);

    /// Leaves the tree and gives the piece back. What it has asked for and not yet got never comes.
    void OnDestroy();

private:
    enum class VisibilityState { Inactive, Visible };

    void LeaveOutPassedPlaces(std::vector<const EnvironmentPieceData*>& candidates) const;
    void OnEnvironmentInstancingComplete(const Ref<Engine::SceneObject>& instance);
    void SetupEnvironment();
    void JoinParent();
    void AnnounceDynamicPlaceables();

    void OnPlaceableInstancingComplete(Engine::SceneObject& instance, const PlaceableProxy& proxy,
                                       const Ref<Engine::SceneObject>& parentObject);
    void PlacePlaceableInPath(Engine::SceneObject& instance, const PlaceableProxy& proxy) const;
    bool IsInJetpackLanding(const Engine::SceneObject& instance) const;
    void AnnouncePlaceables(const Engine::SceneObject& instance, const PlaceableProxy& proxy);

    std::weak_ptr<WorldBlock> parent;
    std::array<std::shared_ptr<WorldBlock>, MaxChildren> children;
    Ref<RunnerPlaceablesPool> placeablesPool;
    Ref<CharacterRunnerModel> runnerModel;

    /// Owns the block's requests to the pool, so that they end with it.
    Trackable requests;
    int loadingPending = 0;
    /// The level block's placements that are still out of range.
    std::vector<const PlaceableProxy*> spawnables;
    float renderDistanceSqr = 0;

    Bounds blockBounds;
    VisibilityState visibility = VisibilityState::Inactive;
    bool isHiddenUntilEraSwitch = false;
};

} // namespace Quenlo::Vantrel::Runner
