/*
 * Tests of the generator that turns the flow's states into blocks, scenery and placeables in a
 * scene, and clears them away behind the runner. Most tests start a track from given blocks, move
 * the runner a distance with `Run`, and compare the visible placeables with the expected
 * positions. A `road` block is 120 long, which is the key to most numbers here: a rock at 30
 * reappears at 150 and 270. The era tests prepare a second track beside the first and then either
 * switch to it or discard it. Counts of instances and controllers show whether anything leaks.
 */
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/levels/EnvironmentAssets.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/game_path/WorldPathUtils.h"
#include "runner/world/RunnerStateWorldView.h"
#include "runner/world/camera/RunnerCameraController.h"
#include "runner/world/camera/RunnerCameraSelector.h"
#include "runner/world/curvature/WorldCurvatureController.h"
#include "runner/world/curvature/WorldReCenteringController.h"
#include "runner/world/generator/EnvironmentPiece.h"
#include "runner/world/generator/RunnerEraGenerator.h"
#include "runner/world/generator/RunnerPlaceablesPool.h"
#include "runner/world/generator/WorldAssetsLoader.h"
#include "support/CookedAssets.h"
#include "support/TrackTest.h"
#include "support/VectorMatchers.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;
using Names = std::vector<std::string>;

class WorldGeneratorTest : public TrackTest {
protected:
    SceneObject& World() const { return *generator.WorldView->WorldRoot; }

    /// The active placeables, as "name x z".
    Names Shown() const {
        Names shown;
        for (const Ref<Placeable>& placeable : World().GetComponentsInChildren<Placeable>()) {
            const Vector3 at = placeable->GetOwner().GetPosition();
            // The small offset keeps an x of negative zero, or just below it, from being printed
            // as "-0".
            shown.push_back(fmt::format("{} {:.0f} {:.0f}", placeable->ObstacleName, at.x + 0.01f, at.z));
        }
        return shown;
    }

    // Counts free and hidden instances too, so moving one between world and pool does not change
    // the sum.
    size_t CountInstances() const {
        return World().GetComponentsInChildren<Spawnable>(Include::Inactive).size() +
               generator.WorldView->PoolRoot->GetComponentsInChildren<Spawnable>(Include::Inactive).size();
    }

    size_t CountControllers() const { return registry.GetControllersOfType<RunnerObject>().size(); }

    void PrepareTemple(Blocks blocks) {
        // Repeats the last block until there are ten, so a test names only the blocks it cares
        // about. The list must not be empty.
        blocks.resize(10, blocks.back());
        Era(2)->EraSequence = std::make_shared<LevelBlockSequence>();
        Era(2)->EraSequence->Sequence = std::move(blocks);
        templeAssets = generator.PreloadNextEraAssets(Era(2));
        // The blocks are built from these assets, so loading has to finish before the era is
        // prepared.
        ASSERT_TRUE(RunUntil([&] { return templeAssets->IsDone(); }));
        generator.PrepareNewEraBlocks(Era(2), true);
        Settle();
        ASSERT_TRUE(generator.NextEraGenerator->IsReady());
    }

    std::shared_ptr<WorldAssetsLoader> templeAssets;
};

TEST_F(WorldGeneratorTest, TheTrackKeepsOneBlockAheadAndOneBehindAndReusesWhatItLeaves) {
    PlaceableProxy heap = Put("heap", {0, 0, 90});
    // A child is placed relative to its parent: 2 beyond a heap at 90 gives the rock at 92.
    heap.Children = {Put("rock", {1, 0, 2})};
    Start({MakeBlock("road", {Put("rock", {-1, 0, 30}), heap, Put("unknown", {0, 0, 1})})});
    EXPECT_THAT(Shown(), ElementsAre("rock -1 30", "heap 0 90", "rock 1 92"));
    EXPECT_TRUE(generator.IsReady());

    const std::weak_ptr<WorldBlock> first = generator.GetEraRootBlock();
    Run(170);
    // Placeables appear by distance and not by whole blocks. From 170 the rock at 270 is shown,
    // but the heap at 330 is not yet.
    EXPECT_THAT(Shown(), ElementsAre("rock -1 150", "heap 0 210", "rock 1 212", "rock -1 270"));
    // At 170 the first block, which ended at 120, is hidden but still kept; by 250 it has been
    // released.
    EXPECT_FALSE(first.lock()->IsActive());
    Run(80);
    EXPECT_TRUE(first.expired());

    // The first 490 fill the pool. The next 600 are exactly five blocks, so both counts are taken
    // at the same place within a block and must match.
    Run(240);
    const size_t instances = CountInstances();
    const size_t controllers = CountControllers();
    Run(600);
    EXPECT_EQ(World().GetChildCount(), 3);
    EXPECT_EQ(CountInstances(), instances);
    EXPECT_EQ(CountControllers(), controllers);
}

TEST_F(WorldGeneratorTest, ABranchIsBuiltOnceItIsTakenAndNewSceneryIsReachedThroughATransition) {
    std::vector<std::shared_ptr<WorldBlock>> forks;
    registry.OnRunnerEvent.Add(this, [&](RunnerEvent, const RunnerEventArgument& argument) {
        if (const auto* block = argument.Get<RunnerEvent::SidePathSpawned>())
            forks.push_back(*block);
    });
    Start({MakeFork(), MakeBlock("cave")});
    ASSERT_EQ(forks.size(), 1u);
    // Only one way is built at first; the other follows once the runner's lane leads there.
    EXPECT_EQ(Here().GetActiveChildren(), 1);

    runner.PathFollower.Lane = 1;
    Run(40);
    const std::shared_ptr<WorldBlock> mouth = Here().GetChildBlock(1);
    EXPECT_EQ(mouth->EnvironmentPiece->ObstacleName, "caveMouth");
    EXPECT_THAT(mouth->GetChildBlock(0)->BlockRoot->GetPosition(), IsNear(20, 0, 160));

    Run(400);
    EXPECT_NEAR(runner.Position.x, 20, 0.01f);
    EXPECT_EQ(World().GetChildCount(), 3) << "the road not taken has gone too";
}

TEST_F(WorldGeneratorTest, APlaceNeverFollowsItselfEvenInAnotherLight) {
    const std::shared_ptr<LevelBlock> anywhere = MakeBlock("anywhere");
    // Leaves the choice of scenery to the generator, which is what this test is about.
    anywhere->ForcePiece = false;
    anywhere->BlockType = BlockType::Side;
    Start({anywhere});
    for (int block = 0; block < 12; ++block) {
        // Places are compared and not pieces, since several pieces can show the same place.
        const std::string place = Here().PieceData->Place;
        Run(120);
        EXPECT_NE(Here().PieceData->Place, place);
    }
}

TEST_F(WorldGeneratorTest, PlacementsAreMirroredAndFollowThePathAndKeepAJetpacksLandingFree) {
    Start({MakeBlock("road")});
    Run(125);
    // The runner is in the block that starts at 120, so this is the next one, starting at 240. A
    // local z of 5 therefore shows up as 245.
    WorldBlock& block = *Here().GetChildBlock(0);
    PlaceableProxy steadfast = Put("rock", {1, 0, 10});
    steadfast.IgnoreMirroring = true;
    const auto spawn = [&](const PlaceableProxy& proxy) {
        block.SpawnPlaceable(proxy, block.BlockRoot, CommandPriority::Instant);
    };

    block.FlowState.Mirrored = true;
    spawn(Put("rock", {1, 0, 5}));
    spawn(steadfast);
    // Adapting to the path outweighs `IgnoreMirroring`: the same proxy now lands at -1 instead of
    // 1.
    block.FlowState.Block->AdaptToPath = true;
    spawn(steadfast);

    runner.State = CharacterRunnerStateId::JetPack;
    runner.JetPackLanding = {0, 0, 300};
    // The landing is at 300. The rock at 271 lies shortly before it and is left out, while the
    // pillar at 300 and the rock at 331 stay.
    for (const PlaceableProxy& proxy : {Put("rock", {0, 0, 31}), Put("pillar", {0, 0, 60}), Put("rock", {0, 0, 91})})
        spawn(proxy);
    EXPECT_THAT(Shown(), ElementsAre("rock -1 245", "rock 1 250", "rock -1 250", "pillar 0 300", "rock 0 331"));
    // A placement that was left out must not count as pending, or the block would never be ready.
    EXPECT_TRUE(block.IsReady());
}

TEST_F(WorldGeneratorTest, AViewThatWasGivenBackEarlyIsNotTakenFromItsNextUser) {
    Start({MakeBlock("road", {Put("rock", {0, 0, 30})})});
    const Ref<Placeable> rock = Here().BlockPlaceables.front();
    // Removing the controller gives the view back before the block does so itself. The block's own
    // return comes afterwards and must not hit the view once the next rock uses it.
    registry.GetControllerFor<RunnerObject>(rock)->Remove();
    Here().DeSpawnPlaceable(rock);
    Here().SpawnPlaceable(Put("rock", {1, 0, 50}), Here().BlockRoot, CommandPriority::Instant);
    Settle();
    EXPECT_EQ(Here().BlockPlaceables.front(), rock);
    EXPECT_THAT(Shown(), ElementsAre("rock 1 50"));
}

TEST_F(WorldGeneratorTest, RecentringMovesBlocksPathsAndPlaceablesAlike) {
    Start({MakeBlock("road", {Put("rock", {1, 0, 100})})});
    CharacterRunnerController character;
    RunnerCameraController camera;
    camera.Init(InstantiateCooked<RunnerCameraSelector>("tests/runner/camera_rig"), character);
    registry.CharacterController = character;
    registry.CameraController = camera;
    registry.Add(std::make_shared<WorldReCenteringController>());
    runner.State = CharacterRunnerStateId::SwingRope;
    // The track is not moved while the runner swings, so the position passes 1600 unchanged.
    Run(1620);
    EXPECT_GT(runner.Position.z, 1600) << "not in mid-swing";

    runner.State = CharacterRunnerStateId::None;
    Settle(1);
    Run(1);
    EXPECT_THAT(runner.Position, IsNear(0, 0, 1));
    // Everything moved back by 1620: the rock at 1660, which is 100 plus 13 blocks, is now at 40.
    EXPECT_THAT(Shown(), ElementsAre("rock 1 40"));
    Run(100);
    // Block starts moved from multiples of 120 to -60, 60 and 180. At 101 the runner is in the one
    // from 60, so the next starts at 180.
    EXPECT_THAT(Here().GetChildBlock(0)->BlockRoot->GetPosition(), IsNear(0, 0, 180));
    EXPECT_TRUE(Here().IsActive());
}

TEST_F(WorldGeneratorTest, APreparedEraWaitsHiddenAndThenReplacesTheWholeTrack) {
    Names switches;
    generator.OnEraSwitched.Add(this, [&](const std::string& era) { switches.push_back(era); });
    Start({MakeBlock("road", {Put("rock", {0, 0, 100})})});
    Run(300);
    // This instance belongs to no block, so clearing the old track does not return it. It is given
    // back only after the switch and must then not survive in a pool.
    Ref<SceneObject> straggler;
    generator.PlaceablesPool->Spawn("heap", CommandPriority::Instant,
                                    [&](const Ref<SceneObject>& heap) { straggler = heap; });
    PrepareTemple({MakeBlock("cave", {Put("pillar", {0, 0, 20})})});
    EXPECT_FALSE(generator.NextEraGenerator->GetRootBlock()->IsActive());
    EXPECT_THAT(Shown(), ElementsAre("rock 0 340"));

    PathFollower leftBehind = runner.PathFollower;
    generator.SwitchEra();
    EXPECT_TRUE(generator.GetEraRootBlock()->IsActive());
    generator.PlaceablesPool->Despawn(straggler->GetComponent<Spawnable>());
    StandAtStart();
    EXPECT_THAT(switches, ElementsAre("EraAncient"));
    EXPECT_THAT(Shown(), ElementsAre("pillar 0 20"));
    EXPECT_EQ(CountInstances(), 3u) << "two caves and a pillar: nothing is left of the first era";
    // A follower that still points to the old path has to report that it is invalid instead of
    // moving on.
    EXPECT_FALSE(WorldPathUtils::Advance(leftBehind, 1).Valid);
    Run(300);
}

TEST_F(WorldGeneratorTest, AnEraThatIsNotEnteredLeavesNothingBehind) {
    std::vector<Ref<SceneObject>> mounts;
    registry.OnRunnerEvent.Add(this, [&](RunnerEvent, const RunnerEventArgument& argument) {
        if (const auto* mount = argument.Get<RunnerEvent::PortalSpawned>())
            mounts.push_back(*mount);
    });
    Start({MakeBlock("road")});
    // Taken before the second era is prepared, so that the clean-up can be measured against it.
    const size_t instances = CountInstances();
    PrepareTemple({MakeBlock("gate"), MakeBlock("road")});
    ASSERT_EQ(mounts.size(), 1u);
    EXPECT_TRUE(mounts[0]->GetParent()->Find("roof")->IsActiveSelf());
    EXPECT_EQ(CountControllers(), 1u) << "the gate's own statue";

    generator.CleanupUnusedEra();
    // A second call with nothing left to clean up must do no harm.
    generator.CleanupUnusedEra();
    Settle();
    EXPECT_EQ(CountControllers(), 0u);
    EXPECT_EQ(CountInstances(), instances);
    EXPECT_EQ(World().GetChildCount(), 2);
    // The first era's track must still carry the runner after the other one is gone.
    Run(300);
}

TEST_F(WorldGeneratorTest, WhatStandsOnTheSecondErasSpecialPathStaysUntilAnOrdinaryBlockGoes) {
    const auto special = MakeBlock("road", {Put("rock", {0, 0, 10})});
    special->BlockType = BlockType::Special;
    Start({MakeBlock("road")});
    PrepareTemple({special, special, MakeBlock("road")});
    generator.SwitchEra();
    StandAtStart();
    // The special blocks end at 240 and the ordinary one at 360. At 370 that one is still there,
    // and so are the rocks far behind; at 410 it goes and takes them along.
    Run(370);
    EXPECT_THAT(Shown(), ElementsAre("rock 0 10", "rock 0 130"));
    Run(40);
    EXPECT_THAT(Shown(), IsEmpty());
}

TEST_F(WorldGeneratorTest, TheWorldBendsAsTheBlockSaysUnlessItIsOverridden) {
    const auto block = MakeBlock("road");
    block->Curvature = {0.4f, -0.1f};
    block->CurvatureSpeed = 1;
    Start({block});
    registry.Add(std::make_shared<WorldCurvatureController>());
    const auto bendAfter = [&](float seconds) {
        registry.OnUpdate(seconds);
        return WorldCurvatureView::GetHCurvature();
    };
    // The first block's bend applies at once, without a transition.
    EXPECT_FLOAT_EQ(bendAfter(0), 0.4f);

    // Mirroring turns the target into -0.4. At a speed of 1 the change takes one second, so after
    // half of it the bend is at the middle, 0.
    Here().FlowState.Mirrored = true;
    EXPECT_NEAR(bendAfter(0.5f), 0, 1e-6f);
    registry.TriggerRunnerEvent<RunnerEvent::PlayerDeath>();
    // Death stops the change: five seconds would otherwise be plenty to reach -0.4.
    EXPECT_NEAR(bendAfter(5), 0, 1e-6f);
    registry.TriggerRunnerEvent<RunnerEvent::PlayerContinue>();
    registry.TriggerLevelEvent(RunnerEvent::CurvatureChanged, true);
    EXPECT_FLOAT_EQ(bendAfter(5), -0.4f);
    // A bend given with the event replaces the block's own and is not mirrored.
    registry.TriggerRunnerEvent<RunnerEvent::CurvatureChanged>(Vector2(0.2f, 0));
    EXPECT_FLOAT_EQ(bendAfter(5), 0.2f);
}

} // namespace
} // namespace Quenlo::Vantrel::Runner
