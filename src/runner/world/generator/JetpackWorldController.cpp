/*
 * Builds and removes the track that hangs in the air during a jetpack flight. Activating the
 * power-up stores the flight height, finds a point on the path ahead of the character and requests
 * the placeables of randomly drawn blocks from the pool. Each object is set up in a callback when
 * the pool delivers it, and its placeables are then remembered in `jetpackObstacles`. Outside the
 * jetpack state, every update takes some of these off the list until it is empty.
 */
#include "runner/world/generator/JetpackWorldController.h"

#include "engine/scene/SceneObject.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/levels/LevelStage.h"
#include "model/config/settings/TrackMeasures.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/game_path/WorldPathUtils.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/RunnerRandom.h"
#include "runner/world/RunnerStateWorldView.h"
#include "runner/world/generator/RunnerPlaceablesPool.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/generator/WorldBlock.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using Engine::SceneObject;

/// Along the path, from the take-off to the sky track.
constexpr float LeadDistance = 36;
constexpr int SkyBlockCount = 2;
constexpr int ClearedPerFrame = 3;

/// Null when the stage offers no block.
const LevelBlock* DrawSkyBlock(const LevelStage& stage) {
    const auto set = std::ranges::find(stage.BlockSets, BlockType::Basic, &LevelBlockSet::Type);
    // Checked before the draw, since there would be no entry to index.
    if (set == stage.BlockSets.end() || set->BlockEntries.empty())
        return nullptr;
    const int drawn = RunnerRandom::Next(0, static_cast<int>(set->BlockEntries.size()));
    return set->BlockEntries[static_cast<size_t>(drawn)].LevelBlock.get();
}

/// Two blocks along the main path, or as far as it has been laid.
std::shared_ptr<WorldBlock> GetBlockAhead(std::shared_ptr<WorldBlock> block) {
    for (int step = 0; step < 2 && block->GetChildBlock(0); ++step)
        block = block->GetChildBlock(0);
    return block;
}

} // namespace

JetpackWorldController::JetpackWorldController(const EraCatalogEntry& era) {
    // The last stage with this word in its name wins. Without one `stage` stays null, and
    // GenerateSkyTrack returns at once.
    for (const std::shared_ptr<LevelStage>& candidate : era.LevelStages)
        if (candidate->GetName().find("Jetpack") != std::string_view::npos)
            stage = candidate;
}

void JetpackWorldController::OnEnter() {
    Listen(RunnerObjectsController, &Runner::RunnerObjectsController::OnRunnerEvent,
           &JetpackWorldController::OnRunnerEvent);
    worldRoot = SceneObject::Create("JetPackWorldRoot", WorldGenerator->WorldView->WorldRoot);
}

void JetpackWorldController::OnUpdate(float) {
    if (RunnerModel->State != CharacterRunnerStateId::JetPack)
        ClearObstacles();
}

void JetpackWorldController::OnExit() {
    Engine::Destroy(worldRoot);
}

void JetpackWorldController::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument) {
    if (const auto* powerUp = argument.Get<RunnerEvent::PowerUpActivated>();
        powerUp && *powerUp == PowerUpType::JetPack) {
        // Must be set before the track is generated, because LaySkyBlock takes its height from it.
        JetPackFlightHeight = static_cast<float>(WorldGenerator->CurrentEraCatalog->JetPackPowerUpHeight);
        GenerateSkyTrack();
    } else if (event == RunnerEvent::PortalTriggered) {
        ClearObstacles();
    } else if (const auto* offset = argument.Get<RunnerEvent::WorldRecenter>()) {
        // Follows the shift of the world on the ground plane only; the height stays, as the flight
        // height is absolute.
        worldRoot->SetPosition(worldRoot->GetPosition() - Vector3(offset->x, 0, offset->z));
    }
}

void JetpackWorldController::GenerateSkyTrack() {
    if (!stage)
        return;
    // Placements are computed in world coordinates but applied as local ones, which agree only
    // while the root is at the origin. Later recentring moves the root and carries the track
    // along.
    worldRoot->SetPosition(Vector3(0));
    PathFollower follower =
        WorldPathUtils::GetPathFollowerInPosition(RunnerModel->Position, RunnerModel->PathFollower.WorldBlock);
    WorldPathUtils::AdvanceForward(follower, LeadDistance);
    const PathPoint start = WorldPathUtils::GetPathPoint(follower);

    // The first block begins at the start point, the second one block length further on. Each is
    // drawn separately, so both may be the same.
    for (int index = 0; index < SkyBlockCount; ++index)
        if (const LevelBlock* block = DrawSkyBlock(*stage))
            LaySkyBlock(*block, start, static_cast<float>(index * TrackMeasures::BlockLength));
}

void JetpackWorldController::LaySkyBlock(const LevelBlock& block, const PathPoint& start, float distance) {
    // A copy, because the block's own data must keep its positions relative to the block.
    for (PlaceableProxy placement : block.Placeables) {
        const Vector3 inBlock = placement.Position;
        // The track runs straight along the direction at the start point, whatever the path below
        // does. A placement at x 2 and z 10 in the first block lands 10 ahead and 2 to the right.
        placement.Position = start.Position + start.Direction * (distance + inBlock.z) + start.Right * inBlock.x;
        // Replaces the height that came from the path: at flight height 10, a placement at y 1
        // ends up at 11.
        placement.Position.y = JetPackFlightHeight + inBlock.y;
        placement.Rotation = RunnerModel->Rotation;
        Spawn(placement, worldRoot);
    }
}

void JetpackWorldController::Spawn(const PlaceableProxy& placement, const Ref<SceneObject>& parent) {
    // Captures copies of the placement and the parent, since the caller's placement is a loop
    // variable that changes with the next one.
    const auto setUp = [this, placement, parent](const Ref<SceneObject>& spawned) {
        SetUp(*spawned, placement, parent);
    };
    WorldGenerator->PlaceablesPool->Spawn(placement.Id, CommandPriority::Instant, {this, setUp});
}

void JetpackWorldController::SetUp(SceneObject& spawned, const PlaceableProxy& placement,
                                   const Ref<SceneObject>& parent) {
    spawned.SetParent(parent);
    spawned.SetActive(true);
    const std::vector<Ref<Placeable>> placeables = spawned.GetComponents<Placeable>();
    // An object without placeables stays where it is under the parent, and its children are not
    // spawned.
    if (placeables.empty())
        return;
    // Set after the parent, as both values are relative to it.
    spawned.SetLocalPosition(placement.Position);
    spawned.SetLocalRotation(placement.Rotation);
    // Children hang on the spawned object and keep their own local placement, so only top-level
    // placements are lifted to the flight height.
    for (const PlaceableProxy& child : placement.Children)
        Spawn(child, spawned);

    for (size_t index = 0; index < placeables.size(); ++index) {
        const Ref<Placeable>& placeable = placeables[index];
        // Custom data is matched to the components by index. The list may be shorter or have gaps,
        // and such components get none. It is handed over before `OnSpawn`, so that the data is
        // there when the component starts.
        if (index < placement.CustomData.size() && placement.CustomData[index])
            placeable->SetPlaceableData(*placement.CustomData[index]);
        placeable->OnSpawn();
        RunnerObjectsController->AddPlaceable(placeable, nullptr);
        jetpackObstacles.push_back(placeable);
    }
}

void JetpackWorldController::ClearObstacles() {
    // Spreads the work over frames: 7 placeables take three updates, of 3, 3 and 1.
    for (int count = 0; count < ClearedPerFrame && !jetpackObstacles.empty(); ++count) {
        const Ref<Placeable> placeable = jetpackObstacles.back();
        jetpackObstacles.pop_back();
        // A reference may have become empty since it was stored; it still counts towards this
        // frame's share.
        if (placeable)
            Clear(placeable);
    }
}

void JetpackWorldController::Clear(const Ref<Placeable>& placeable) {
    // One that was collected has gone back to the pool, and may be serving on the road by now.
    const Ref<RunnerObject> controller = RunnerObjectsController->GetControllerFor<RunnerObject>(placeable);
    if (controller && placeable->GetOwner().GetPosition().y < JetPackFlightHeight) {
        // Left in the world and handed to a block ahead of the character instead of going back to
        // the pool. It is already off the list, so it is not looked at again here.
        controller->WorldBlock = GetBlockAhead(RunnerModel->PathFollower.WorldBlock);
        return;
    }
    WorldGenerator->PlaceablesPool->Despawn(placeable);
    RunnerObjectsController->RemovePlaceable(placeable);
}

} // namespace Quenlo::Vantrel::Runner
