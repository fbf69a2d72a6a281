/*
 * Tests of the rules that pick the next track block, run on a made-up era and without building a
 * scene. A flow turns one `WorldFlowState` into a list with one state per branch, and the tests
 * walk the track by feeding a chosen branch back in, mostly the first one through `Follow`. What
 * the flow remembers between blocks, such as its place in a rotation or in a sequence, travels in
 * that state, so a test can change a single field and see its effect. The fixture's era is shared
 * with the flow by pointer, so a test may also edit the block sets under a living flow.
 */
#include "runner/world/flows/WorldFlows.h"

#include "model/config/catalogs/EraCatalog.h"
#include "model/config/levels/LevelStage.h"
#include "runner/world/flows/SuccessorGraph.h"
#include "runner/world/flows/TrackRules.h"
#include "support/PlayerModelTest.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using enum BlockType;
using enum PathShapeType;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

std::shared_ptr<LevelBlock> MakeBlock(BlockType type, PathShapeType shape = Straight, int speed = 12) {
    auto block = std::make_shared<LevelBlock>();
    block->BlockType = type;
    block->RoadShape = shape;
    block->BlockSpeed = speed;
    return block;
}

// The state has no `Block`, so the first draw from it has no previous block to avoid.
WorldFlowState At(BlockType type, int speed, PathShapeType shape = Straight) {
    return {.CurrentSet = type, .RoadShape = shape, .Speed = SpeedDifficulty(speed), .BlockCount = 1};
}

/// "Basic 14", with "/1" for a path other than the main one, and "empty" when there is no block.
std::string Describe(const WorldFlowState& state) {
    const std::string path = state.PathIndex ? fmt::format("/{}", state.PathIndex) : "";
    return fmt::format("{} {}{}{}", EnumName(state.CurrentSet), state.Speed.GetValue(), path,
                       state.Block ? "" : " empty");
}

std::vector<std::string> DescribeAll(const WorldFlowStates& states) {
    std::vector<std::string> texts;
    std::ranges::transform(states, std::back_inserter(texts), Describe);
    return texts;
}

/// The next blocks, always on the first path.
std::vector<std::string> Follow(WorldFlowBase& flow, WorldFlowState& state, int count) {
    // `state` ends on the last block passed, so a caller can go on from there with another call.
    WorldFlowStates passed;
    while (std::ssize(passed) < count)
        state = passed.emplace_back(flow.GetNextBlock(state).front());
    return DescribeAll(passed);
}

/// An era with a stage for each speed, and in each two blocks of every type and shape. `Side3` is its only side path.
class WorldFlowsTest : public PlayerModelTest {
protected:
    // The first number of each phase entry is the speed it applies to and must not occur twice.
    // Speeds without an entry, such as 16, have no special path.
    WorldFlowsTest() {
        era->Id = "EraPrehistoric";
        era->EraLevel = 1;
        era->SpecialPathsPhasesPerSpeed = {{14, 2, 2}, {18, 2, 2}, {24, 2, 2}};
        for (const int speed : SpeedDifficulty::Speeds)
            era->LevelStages.push_back(MakeStage(speed));
    }

    static std::shared_ptr<LevelStage> MakeStage(int speed) {
        auto stage = std::make_shared<LevelStage>();
        stage->Name = fmt::format("Stage{}", speed);
        stage->StageSpeed = speed;
        // `Entries` finds a set by the numeric value of its type. The list must therefore start
        // empty and get one set per type, in enum order.
        stage->BlockSets.clear();
        for (const BlockType type : EnumValues<BlockType>()) {
            LevelBlockSet& set = stage->BlockSets.emplace_back(LevelBlockSet{.Type = type});
            // These types keep an empty set instead of none, otherwise the sets after them would
            // shift to wrong indexes.
            if (type == Side || type == Side1 || type == Side2 || type == Side4 || type == Side5)
                continue;
            for (const PathShapeType shape : EnumValues<PathShapeType>())
                for (int copy = 0; copy < 2; ++copy)
                    set.BlockEntries.push_back({MakeBlock(type, shape, speed), 1});
        }
        return stage;
    }

    // Returns the live list, so a test can replace or clear it. The stage index is the speed's
    // step, which holds because the stages are added in the order of `Speeds`.
    std::vector<LevelBlockEntry>& Entries(BlockType type, int speed) {
        return era->LevelStages[SpeedDifficulty(speed).GetStep()]->BlockSets[static_cast<int>(type)].BlockEntries;
    }

    /// The kinds of block that can open that speed, with "closed" for a special crossroad whose gate is shut.
    std::set<std::string> CrossroadsAt(int speed) {
        // Only the crossroad index is carried from turn to turn. Each turn thus asks the same
        // question one place further in the rotation, and eight turns are enough to meet every
        // kind the tests expect.
        WorldFlowNormalRun flow(era, *game);
        std::set<std::string> kinds;
        WorldFlowState state = At(SideTransition, speed);
        for (int turn = 0; turn < 8; ++turn) {
            const WorldFlowState next = flow.GetNextBlock(state).front();
            kinds.emplace(next.RoadShape == CrossroadClosed ? "closed" : EnumName(next.CurrentSet));
            state.CrossRoadSequenceIndex = next.CrossRoadSequenceIndex;
        }
        return kinds;
    }

    std::shared_ptr<EraCatalogEntry> era = std::make_shared<EraCatalogEntry>();
};

TEST(SpeedDifficultyTest, StaysOnItsSteps) {
    const auto increased = [](SpeedDifficulty speed, int steps) {
        speed.Increase(steps);
        return speed.GetValue();
    };
    // Steps are counted along the list of speeds and not in units of speed. The ends clamp: one
    // step up from 24 stays at 24, and ten down from 18 stop at 12. The second argument locks the
    // speed against increases but plays no part in comparison.
    EXPECT_EQ(increased(SpeedDifficulty(13), 1), 14);
    EXPECT_EQ(increased(SpeedDifficulty(24), 1), 24);
    EXPECT_EQ(increased(SpeedDifficulty(18), -10), 12);
    EXPECT_EQ(increased(SpeedDifficulty(18, true), 1), 18);
    EXPECT_TRUE(SpeedDifficulty(18, true) == SpeedDifficulty(18));
}

TEST_F(WorldFlowsTest, ARunStartsWithThreeBlocksAndThenForks) {
    WorldFlowNormalRun flow(era, *game);
    // The initial state is only a seed; the race start is the first block that follows it. The
    // crossroad already has speed 14, so the speed rises at the fork itself and not behind it.
    WorldFlowState state = flow.GetBlockForState({.CurrentSet = Initial});
    EXPECT_THAT(Follow(flow, state, 4),
                ElementsAre("RaceStart 12", "Basic 12", "Basic 12", testing::EndsWith("Crossroad 14")));
}

TEST_F(WorldFlowsTest, EveryBranchOfALongRunHasBlocksThatFit) {
    // Portals and open special crossroads need all three of these settings. Without them the walk
    // would never meet `Portal` or `SpecialOutro`, which the last check requires.
    User().UnlockedEraLevels = {1, 2};
    User().UnlockedSpecialPathLevels = {1};
    TrackRules::SetNextEraLoaded(true);
    WorldFlowNormalRun flow(era, *game);

    std::set<BlockType> seen;
    WorldFlowState state = flow.GetBlockForState({});
    for (size_t step = 0; step < 1000; ++step) {
        const WorldFlowStates branches = flow.GetNextBlock(state);
        // The step number varies the branch taken. Behind a portal the last branch is used,
        // because the first one has no block and would fail the check below.
        const WorldFlowState& next = state.CurrentSet == Portal ? branches.back() : branches[step % branches.size()];
        ASSERT_TRUE(next.Block) << Describe(next);
        // Only the first block of a stretch, where the count restarts at 1, may equal the block
        // before it.
        ASSERT_TRUE(next.Block != state.Block || next.BlockCount == 1) << "a block repeats within a stretch";
        ASSERT_EQ(next.Block->BlockType, next.CurrentSet);
        ASSERT_EQ(next.Block->RoadShape, next.RoadShape);
        ASSERT_EQ(next.Block->BlockSpeed, next.Speed.GetValue());
        // The flow itself does not mark blocks here, so the walk does it, which makes the sets run
        // out and refill many times over.
        next.Block->Used = true;
        seen.insert(next.CurrentSet);
        state = next;
        if (step % 10 == 0)
            Frames();
    }
    EXPECT_EQ(state.Speed.GetValue(), 24);
    EXPECT_THAT(seen, testing::IsSupersetOf({Portal, SideTransition, SpecialOutro}));
}

TEST_F(WorldFlowsTest, CrossroadsDependOnSpeedAndProgress) {
    User().UnlockedEraLevels = {1};
    TrackRules::SetNextEraLoaded(true);
    // Speed 14 has special phases, but the path is still locked, so its gate appears shut. Speed
    // 16 has no phases and offers a plain block instead.
    EXPECT_THAT(CrossroadsAt(14), UnorderedElementsAre("SideCrossroad", "closed"));
    EXPECT_THAT(CrossroadsAt(16), UnorderedElementsAre("SideCrossroad", "Basic"));

    User().UnlockedEraLevels = {1, 2};
    User().UnlockedSpecialPathLevels = {1};
    EXPECT_THAT(CrossroadsAt(24), UnorderedElementsAre("SideCrossroad", "Basic", "SpecialCrossroad", "Portal"));
    // Without the next era's assets the portal drops out of the rotation, although that era is
    // unlocked.
    TrackRules::SetNextEraLoaded(false);
    EXPECT_THAT(CrossroadsAt(18), UnorderedElementsAre("SideCrossroad", "SpecialCrossroad"));
}

TEST_F(WorldFlowsTest, EachCrossroadHasItsBranches) {
    WorldFlowNormalRun flow(era, *game);
    const auto behind = [&](BlockType type, PathShapeType shape) {
        return DescribeAll(flow.GetNextBlock(At(type, 14, shape)));
    };
    EXPECT_THAT(behind(SideCrossroad, CrossroadSideLeft), ElementsAre("Basic 14", "Side3 14/1"));
    EXPECT_THAT(behind(SpecialCrossroad, CrossroadClosed), ElementsAre("Basic 14", "Basic 14/1"));
    EXPECT_THAT(behind(SpecialCrossroad, CrossroadOpen), ElementsAre("SpecialIntro 14", "Basic 14/1", "Basic 14/2"));
    // The first branch behind an open portal is a state without a block, so callers must not
    // assume that `Block` is set.
    EXPECT_THAT(behind(Portal, CrossroadOpen), ElementsAre("Basic 14 empty", "Basic 14/1", "Basic 14/2"));
}

TEST_F(WorldFlowsTest, ForksGoThroughTheKindsOfSidePathOnBothBranches) {
    // The copied entries point to the same blocks, whose own `BlockType` stays `Side3`. That is
    // why the test reads `CurrentSet` from the state and not the type of the block.
    Entries(Side, 14) = Entries(Side1, 14) = Entries(Side3, 14);
    WorldFlowNormalRun flow(era, *game);

    std::vector<BlockType> kinds;
    WorldFlowState state = At(SideCrossroad, 14, CrossroadSideLeft);
    while (kinds.size() < 6) {
        const WorldFlowStates branches = flow.GetNextBlock(state);
        kinds.push_back(branches.back().CurrentSet);
        // After the first turn the size is 1 and the index comes from the side branch, after the
        // second it comes from the main one, and so on. The rotation only stays in order if both
        // branches carry the advanced index.
        state.SidePathSequenceIndex = branches[kinds.size() % 2].SidePathSequenceIndex;
    }
    EXPECT_THAT(std::vector(kinds.begin(), kinds.begin() + 3), UnorderedElementsAre(Side, Side1, Side3));
    // The order of the first three kinds is free, but the next three must repeat it exactly.
    EXPECT_TRUE(std::equal(kinds.begin(), kinds.begin() + 3, kinds.begin() + 3));
}

TEST_F(WorldFlowsTest, ASidePathMergesBackFasterAndShortensWhatFollows) {
    WorldFlowNormalRun flow(era, *game);
    // The side branch itself is the first of two `Side3` blocks, so `Follow` shows just one more
    // before the outro. The speed rises from 14 to 16 at the outro.
    WorldFlowState state = flow.GetNextBlock(At(SideCrossroad, 14, CrossroadSideLeft)).back();
    EXPECT_THAT(Follow(flow, state, 3), ElementsAre("Side3 14", "SideOutro 16", "SideTransition 16/1"));

    // This is the first block after the merge; two more follow before the fork to 18. The mark
    // that a side path was taken must be gone by then, or it would affect the next stretch too.
    state = flow.GetNextBlock(state).front();
    EXPECT_THAT(Follow(flow, state, 3), ElementsAre("Basic 16", "Basic 16", testing::EndsWith("Crossroad 18")));
    EXPECT_FALSE(state.SidePathTaken);
}

TEST_F(WorldFlowsTest, ASpecialPathRunsThroughItsPhases) {
    // Every walk builds a new flow, because the phases are read in the constructor. `walk(0)` asks
    // for no block at all, so the exception for the doubled speed 14 can only come from there.
    const auto walk = [&](int count) {
        WorldFlowNormalRun flow(era, *game);
        WorldFlowState state = At(SpecialCrossroad, 14, CrossroadOpen);
        return Follow(flow, state, count);
    };
    // Both phases are two blocks long. The first intro comes on top of its phase, while the second
    // counts towards it: one `SpecialIntro2` and one `Special2` make two.
    EXPECT_THAT(walk(7), ElementsAre("SpecialIntro 14", "Special 14", "Special 14", "SpecialIntro2 14", "Special2 14",
                                     "SpecialOutro 14", "Basic 16"));

    era->Id = "EraAncient";
    // In this era a state without a block comes before the real intro.
    EXPECT_THAT(walk(3), ElementsAre("SpecialIntro 14 empty", "SpecialIntro 14", "Special 14"));

    era->Id = "EraPirates";
    // Without intro blocks the phases start directly, and the second one fills the place of its
    // intro with another `Special2`.
    Entries(SpecialIntro, 14).clear();
    Entries(SpecialIntro2, 14).clear();
    EXPECT_THAT(walk(5), ElementsAre("Special 14", "Special 14", "Special2 14", "Special2 14", "SpecialOutro 14"));

    era->SpecialPathsPhasesPerSpeed.clear();
    EXPECT_THROW(walk(2), KeyNotFoundException);
    era->SpecialPathsPhasesPerSpeed = {{14, 1, 1}, {14, 2, 2}};
    EXPECT_THROW(walk(0), ArgumentException);
}

TEST_F(WorldFlowsTest, BlocksAreDrawnByWeightAndUsedUpBeforeTheyRepeat) {
    const auto rare = MakeBlock(Basic);
    const auto common = MakeBlock(Basic);
    // Only `rare` and `common` can be drawn: the second entry has no weight and the third has the
    // wrong shape. With weights 1 and 3, `rare` gets a quarter of 2000 draws, about 500, and a
    // margin of 80 is some four standard deviations.
    Entries(Basic, 12) = {{rare, 1}, {MakeBlock(Basic), 0}, {MakeBlock(Basic, Curve), 9}, {common, 3}};
    WorldFlowNormalRun flow(era, *game);
    const auto draw = [&] { return flow.GetBlockForState(At(Basic, 12)).Block; };

    std::map<std::shared_ptr<LevelBlock>, int> counts;
    for (int turn = 0; turn < 2000; ++turn)
        ++counts[draw()];
    EXPECT_NEAR(counts[rare], 500, 80);
    EXPECT_EQ(counts[rare] + counts[common], 2000);

    common->Used = true;
    EXPECT_EQ(draw(), rare);

    // Now both blocks are used up, so the set is refreshed, which clears `Used` on `common`. The
    // unused block of weight 0 does not hold this up.
    rare->Used = true;
    WorldFlowState onCommon = At(Basic, 12);
    onCommon.Block = common;
    EXPECT_EQ(flow.GetNextBlock(onCommon).front().Block, rare) << "a fresh set still avoids the previous block";
    EXPECT_FALSE(common->Used);

    // The shape no longer fits the straight state, yet a single entry is returned unchecked. With
    // two entries the shape counts again, and as neither fits, the draw yields no block.
    common->RoadShape = Curve;
    Entries(Basic, 12) = {{common, 1}};
    EXPECT_EQ(draw(), common) << "a set of one has no choice";
    Entries(Basic, 12) = {{common, 1}, {common, 1}};
    EXPECT_FALSE(draw());
}

TEST_F(WorldFlowsTest, ASuccessorGraphIsFollowedToOneOfItsEnds) {
    const auto first = MakeBlock(Basic);
    const auto left = MakeBlock(Basic);
    const auto right = MakeBlock(Basic);
    WorldFlowState start = At(Basic, 12);
    start.Block = MakeBlock(Basic);
    start.Block->SuccessorSequenceData.SuccessorNodesData = {{"first", first}, {"left", left}, {"right", right}};
    start.Block->SuccessorSequenceData.NodeLinks = {{"first", "left"}, {"first", "right"}};
    // The state was put together by hand, so the sequence has to be attached by hand as well
    // before the flow can follow it.
    CheckForSequence(start);

    WorldFlowNormalRun flow(era, *game);
    const WorldFlowState middle = flow.GetNextBlock(start).front();
    EXPECT_EQ(middle.Block, first);
    std::set<std::shared_ptr<LevelBlock>> ends;
    // Both links lead on from `first`, and the choice is random. If both are equally likely, forty
    // turns practically cannot miss one.
    for (int turn = 0; turn < 40; ++turn) {
        const WorldFlowState end = flow.GetNextBlock(middle).front();
        ASSERT_FALSE(end.FollowingSequence);
        // An end has no links of its own, so the state leaves the sequence there. The count runs
        // on through it: 1 for the start, 2 for the middle, 3 for the end.
        ASSERT_EQ(end.BlockCount, 3);
        ends.insert(end.Block);
    }
    EXPECT_THAT(ends, UnorderedElementsAre(left, right));
}

TEST_F(WorldFlowsTest, AFixedSequenceFillsEveryBranchAndThenBecomesANormalRun) {
    const auto sequence = std::make_shared<LevelBlockSequence>();
    sequence->Sequence = {MakeBlock(RaceStart), MakeBlock(Portal, CrossroadOpen, 16), MakeBlock(Basic, Straight, 16)};
    WorldFlowFixedSequence flow(sequence, era, *game);
    // The block count serves as the index into the sequence, so 3 is one past the last of the
    // three blocks.
    EXPECT_THROW(flow.GetBlockForState({.BlockCount = 3}), ArgumentOutOfRangeException);

    WorldFlowState state = flow.GetBlockForState({});
    EXPECT_EQ(state.Block, sequence->Sequence[0]);
    EXPECT_THAT(Follow(flow, state, 1), ElementsAre("Portal 16"));
    const WorldFlowStates branches = flow.GetNextBlock(state);
    // One entry of the sequence serves all three branches of the portal, including the first,
    // which a normal run leaves empty.
    EXPECT_THAT(DescribeAll(branches), ElementsAre("Basic 16", "Basic 16/1", "Basic 16/2"));
    EXPECT_EQ(branches.back().Block, sequence->Sequence[2]);

    state = branches.back();
    EXPECT_THAT(Follow(flow, state, 5),
                ElementsAre("Basic 16", "Basic 16", "Basic 16", "Basic 16", testing::EndsWith("Crossroad 18")));
}

TEST_F(WorldFlowsTest, ATestStageServesEverySpeed) {
    WorldFlowNormalRun flow(era, *game);
    flow.SetTestStage("Stage20");
    EXPECT_EQ(flow.GetNextBlock(At(Basic, 12)).front().Block->BlockSpeed, 20);
    // An unknown stage name gives states without a block; there is no return to the regular
    // stages.
    flow.SetTestStage("Unknown");
    EXPECT_FALSE(flow.GetNextBlock(At(Basic, 12)).front().Block);
}

TEST_F(WorldFlowsTest, ATestedBlockRepeatsWithItsSuccessors) {
    const auto outro = MakeBlock(SideOutro, SideOutroLeft, 18);
    // The successor has speed 12 of its own but is reported as 18 below, because the state keeps
    // the speed of the tested block.
    outro->SuccessorSequenceData.SuccessorNodesData = {{"next", MakeBlock(Basic)}};
    WorldFlowTestBlock flow(outro);

    WorldFlowState state = flow.GetBlockForState({});
    for (int turn = 0; turn < 20; ++turn) {
        ASSERT_THAT(Follow(flow, state, 2), ElementsAre("SideOutro 18/1", "Basic 18"));
        // Twenty rounds make sure that mirroring is really off and not just missed by chance.
        ASSERT_FALSE(state.Mirrored);
    }
}

} // namespace

} // namespace Quenlo::Vantrel::Runner
