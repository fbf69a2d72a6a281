/*
 * Tests the path geometry under the track, first on straight curves made by hand and then on a
 * cooked fork. A Bezier path is sampled into a vertex path, which answers questions by distance or
 * position and is divided into segments with lane masks. The fork is placed away from the origin
 * and turned, so that mistakes between local and world space show up. The road mesh built from the
 * same piece is checked last.
 */
#include "boot/GameTypes.h"
#include "engine/render/MeshRenderer.h"
#include "runner/game_path/MathUtility.h"
#include "runner/game_path/PathCreator.h"
#include "runner/game_path/PathMeshGenerator.h"
#include "support/CookedAssets.h"
#include "support/EngineTest.h"
#include "support/VectorMatchers.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using namespace Engine;
using enum EndOfPathInstruction;

// One cubic segment along z, with each inner control point a handle's length from its anchor. With
// length 120 and handle 40 the points are evenly spaced; with handle 0 they fall on the anchors,
// where the curve's derivative vanishes and gives no direction.
BezierPath MakeStraight(float length, float handle) {
    return {.Points = {{{0, 0, 0}}, {{0, 0, handle}}, {{0, 0, length - handle}}, {{0, 0, length}}}, .Segments = {{}}};
}

TEST(VertexPathTest, SamplesAreEvenAndEndOnTheLastAnchorHeadingForward) {
    // The odd lengths leave a remainder after steps of 0.2: 0.003 for 10.003 and 0.1 for 10.1. The
    // last sample must still be the anchor itself, so the loop below leaves the final gap
    // unchecked.
    for (const auto& [length, handle] :
         {std::pair{120.f, 40.f}, {120.f, 0.f}, {10.f, 3.f}, {10.003f, 3.f}, {10.1f, 5.f}}) {
        SCOPED_TRACE(length);
        const VertexPath path(MakeStraight(length, handle), Matrix4(1), 0.2f);
        const int last = path.GetNumPoints() - 1;
        for (int index = 1; index < last; ++index)
            ASSERT_NEAR(path.GetPointAt(index).Position.z - path.GetPointAt(index - 1).Position.z, 0.2f, 1e-4f);
        EXPECT_EQ(path.GetPointAt(last).Position, Vector3(0, 0, length));
        EXPECT_THAT(path.GetPointAt(last).Direction, IsNear(0, 0, 1));
        EXPECT_NEAR(path.GetLength(), length, 1e-3f);
    }
}

TEST(VertexPathTest, DistancesAndPositionsAreBroughtOntoThePath) {
    const VertexPath path(MakeStraight(10, 3), Matrix4(1), 0.2f);
    // On a path of length 10, Loop turns 11 into 1 and -1 into 9, Reverse runs 11 back to 9, and
    // Stop clamps to the ends.
    for (const auto& [distance, instruction, z] :
         {std::tuple{3.3f, Loop, 3.3f}, {11, Loop, 1}, {-1, Loop, 9}, {11, Reverse, 9}, {11, Stop, 10}, {-1, Stop, 0}})
        EXPECT_THAT(path.GetPointAtDistance(distance, instruction).Position, IsNear(0, 0, z));

    EXPECT_NEAR(path.GetDistanceOfPointOnPath({4, 1, 6.5f}), 6.5f, 1e-3f);
    EXPECT_THAT(path.GetClosestPointOnPath({1, 0, -5}), IsNear(0, 0, 0));
    // The end of a segment does not belong to it, so the full length of the path yields null and
    // callers have to expect that.
    EXPECT_EQ(path.GetSegmentAtDistance(path.GetLength()), nullptr);
    // Values within 0.005 of a whole number snap to it, while 0.5 and 0.011 are left as they are.
    EXPECT_EQ(MathUtility::RoundVector({0.005f, -0.995f, 0.5f}), Vector3(0, -1, 0.5f));
    EXPECT_EQ(MathUtility::RoundFloat(0.011f), 0.011f);
}

class PathCreatorTest : public EngineTest {
protected:
    PathCreatorTest() {
        RegisterGameTypes();
        root->SetPosition({1400, 0, -300});
        root->SetEulerAngles({0, 90, 0});
        // The root is already in its final pose when the piece is attached and its paths are
        // refreshed. The 90 degree turn makes the piece's forward direction world x and its right
        // world -z.
        paths = InstantiateCooked<PathCreator>("tests/track/pieces/fork", root);
        paths->RefreshVectorPaths(*root);
    }

    const Ref<SceneObject> root = SceneObject::Create("block");
    Ref<PathCreator> paths;
};

TEST_F(PathCreatorTest, ABranchLeavesItsLaneAndFollowsThePieceThroughTheWorld) {
    const SinglePath& main = *paths->GetSubPath(0);
    auto leaving = paths->GetConnectionsForPoint(main.Bezier.Segments[0].PointB);
    ASSERT_EQ(std::ranges::distance(leaving), 1);
    const VertexPath& branch = *paths->GetSubPathFromId(leaving.front().DestPathId).Vertex;

    const PathPoint fork = main.Vertex->GetPointAtDistance(30);
    // The branch starts one lane width to the right of the main road, at the fork after 30 units.
    EXPECT_THAT(fork.Position + fork.Right * Lanes::Width - branch.GetPointAt(0).Position, IsNear(0, 0, 0));
    const PathPoint& exit = branch.GetPointAt(branch.GetNumPoints());
    // 120 forward and 20 to the right of the root: 1400 + 120 = 1520 and -300 - 20 = -320.
    EXPECT_THAT(exit.Position, IsNear(1520, 0, -320));
    EXPECT_EQ(MathUtility::RoundVector(exit.Direction), Axis::Right);

    float reached = 0;
    for (const VertexPathSegment& segment : main.Vertex->GetSegments())
        EXPECT_EQ(segment.StartDistance, std::exchange(reached, segment.EndDistance));
    EXPECT_EQ(reached, main.Vertex->GetLength());
    // Beyond the fork the highest bit, the right lane, is missing.
    EXPECT_EQ(main.Vertex->GetSegmentAtDistance(50)->LaneMask, 0b011);
}

TEST_F(PathCreatorTest, TheRoadIsPavedOnceWithAnUpwardStripForEachLane) {
    SceneObject& piece = paths->GetOwner();
    piece.GetComponent<PathMeshGenerator>()->CreateRoadMesh();
    // The second call must replace the first road, not add to it, or the child count would grow.
    piece.GetComponent<PathMeshGenerator>()->CreateRoadMesh();
    EXPECT_EQ(piece.GetChildCount(), 5);

    // Back at the origin without a turn, the bounds can be read in the piece's own axes.
    root->SetLocalPose({}, Quaternion(), Vector3(1));
    const Ref<MeshRenderer> narrow = piece.Find("RoadSection_0_1")->GetComponent<MeshRenderer>();
    narrow->Mesh->Validate();
    EXPECT_THAT(narrow->Mesh->Normals, testing::Each(IsNear(0, 1, 0)));
    const Bounds bounds = narrow->GetBounds();
    // The strip is 2.52 wide and lies off centre, because only the left and middle lanes continue
    // here.
    EXPECT_NEAR(bounds.Min.x, -1.89f, 0.01f);
    EXPECT_NEAR(bounds.Max.x, 0.63f, 0.01f);
    EXPECT_NEAR(bounds.Min.z, piece.Find("RoadSection_0_0")->GetComponent<MeshRenderer>()->GetBounds().Max.z, 1e-3f);
}

} // namespace
} // namespace Quenlo::Vantrel::Runner
