/*
 * Tests how a path follower moves along the track and how lanes are chosen on the way. Advance
 * changes the follower it is given and returns the point reached, crossing blocks and taking
 * branches as needed. The same state then serves for measuring distances to other objects. Most
 * tests start from the runner's own follower at the beginning of a fork, with a faster road behind
 * it.
 */
#include "runner/game_path/WorldPathUtils.h"

#include "support/TrackTest.h"
#include "support/VectorMatchers.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using namespace WorldPathUtils;

TEST(LanesTest, AMissingLaneIsMendedFromNextDoorOnly) {
    // The lowest bit is lane -1, the next lane 0 and the third lane 1. Mask 0b110 moves lane -1 to
    // 0, but 0b100 leaves it alone because the open lane is two away. With both neighbours open,
    // as in 0b101, lane 0 goes right.
    for (const auto& [mask, lane, fixed] :
         {std::tuple{0b110, -1, 0}, {0b100, 0, 1}, {0b100, -1, -1}, {0b001, 1, 1}, {0b101, 0, 1}, {-1, -1, -1}})
        EXPECT_EQ(FixLane(mask, lane), fixed) << "mask " << mask << ", lane " << lane;
    // Every bit is set, yet there is no lane beyond the outermost one.
    EXPECT_FALSE(IsLaneChangePossible({.Lane = 1, .LaneMask = -1}, 1));
    EXPECT_EQ(GetNumberOfLanes(0b101), 2);
}

/// On a fork whose right lane peels off after 30 units, and ends 20 to the right of the main road.
class WorldPathUtilsTest : public TrackTest {
protected:
    WorldPathUtilsTest() {
        const auto faster = MakeBlock("road");
        // Differs from the fork's speed of 12, so the follower's speed shows which block it is on.
        faster->BlockSpeed = 16;
        Start({MakeFork(), faster});
        follower = runner.PathFollower;
    }

    PathFollower follower;
};

TEST_F(WorldPathUtilsTest, CrossesIntoTheNextBlockAndBackAndStopsWhereTheTrackEnds) {
    EXPECT_THAT(Advance(follower, 130).Position, IsNear(0, 0, 130));
    EXPECT_EQ(follower.WorldBlock, Here().GetChildBlock(0));
    EXPECT_EQ(follower.Speed, 16);

    // 130 + 111 would be past the end of the track. A failed advance leaves the follower where it
    // was, as the next check confirms.
    EXPECT_FALSE(Advance(follower, 111).Valid);
    EXPECT_THAT(GetPathPoint(follower).Position, IsNear(0, 0, 130));

    // Going back to 50 restores the speed of the first block and the lane mask that applies after
    // the fork. Another 51 backwards would end at -1, before the start.
    EXPECT_THAT(Advance(follower, -80).Position, IsNear(0, 0, 50));
    EXPECT_EQ(follower.Speed, 12);
    EXPECT_EQ(follower.LaneMask, 0b011);
    EXPECT_FALSE(Advance(follower, -51).Valid);
}

TEST_F(WorldPathUtilsTest, TheLaneDecidesTheBranchAndASwitchIsCarriedOver) {
    struct Case {
        const char* Name;
        int Lane, TargetLane;
        float LateralOffset;
        int Path;
        float OffsetAfter;
    };
    // The fork lies at 30, within the 35 units advanced. A switch that is far enough along takes
    // the branch, and its offset is then measured from there: 1 - 1.25 = -0.25. At 0.5 it is too
    // late and the follower stays on the main path. Without a switch the offset is left as it is.
    for (const Case& given : {Case{"in the lane", 1, 1, 1.25f, 1, 1.25f},
                              {"nearly in it", 0, 1, 1, 1, -0.25f},
                              {"too late", 0, 1, 0.5f, 0, 0.5f},
                              {"only just leaving it", 1, 0, 1.125f, 1, -0.125f}}) {
        SCOPED_TRACE(given.Name);
        PathFollower moved = follower;
        moved.Lane = given.Lane;
        moved.TargetLane = given.TargetLane;
        moved.LateralOffset = given.LateralOffset;
        moved.SwitchingLanes = given.Lane != given.TargetLane;
        Advance(moved, 35);
        EXPECT_EQ(moved.Path, given.Path);
        // Lane 0 in every case: the branch counts from its own middle, and on the main road the
        // right lane has ended.
        EXPECT_EQ(moved.Lane, 0);
        EXPECT_EQ(moved.IsCrossroad, given.Path == 1);
        EXPECT_FLOAT_EQ(moved.LateralOffset, given.OffsetAfter);
    }
}

TEST_F(WorldPathUtilsTest, MeasuresTheWayToAnObjectUnlessABranchLiesBetween) {
    PathFollower object = GetPathFollowerInPosition({-1.25f, 2, 145}, Here().GetChildBlock(0));
    EXPECT_EQ(object.Lane, -1);
    // From the start, the fork still lies between the two, so the result is a value above
    // UnknownDistance and not a real measurement. It is not empty, so checking for a value is not
    // enough.
    EXPECT_GT(CalculateDistanceFromPlayer(follower, object).value(), UnknownDistance);
    Advance(follower, 100);
    EXPECT_NEAR(CalculateDistanceFromPlayer(follower, object).value(), 45, 0.01f);
    // Measuring towards an object in an earlier block gives no value, whereas one behind in the
    // same block gives a negative distance.
    EXPECT_EQ(CalculateDistanceFromPlayer(object, follower), std::nullopt);

    object = GetPathFollowerInPosition({1.25f, 0, 80}, follower.WorldBlock);
    EXPECT_NEAR(CalculateDistanceFromPlayer(follower, object).value(), -20, 0.01f);
    // The object is in lane 1 but already past the fork, so it stays on the main path. The
    // position returned is that of the path's centre, without the lane's offset.
    EXPECT_THAT(Advance(object, 1).Position, IsNear(0, 0, 81)) << "the fork is behind it";
}

} // namespace
} // namespace Quenlo::Vantrel::Runner
