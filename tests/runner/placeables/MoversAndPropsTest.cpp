// What moves and what breaks, on a bare road. tests/play/run_hazards.lua meets them in a real run.

#include "engine/physics/BoxCollider.h"
#include "engine/render/MeshRenderer.h"
#include "engine/timeline/Director.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/game_path/Lanes.h"
#include "runner/game_path/WorldPathUtils.h"
#include "runner/placeables/movers/CartDoll.h"
#include "runner/placeables/movers/RollingColumn.h"
#include "runner/placeables/movers/TriggerableMovableGroup.h"
#include "runner/placeables/movers/VolcanoRock.h"
#include "runner/placeables/props/Breakable.h"
#include "runner/placeables/props/Destroyable.h"
#include "runner/placeables/props/Reversible.h"
#include "runner/placeables/traps/SharkFin.h"
#include "runner/world/RunnerStateUiView.h"
#include "support/CookedAssets.h"
#include "support/TrackTest.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using namespace Engine;

const std::string Hazards = "eras/ancient/hazards/";

// Places cooked hazards on a straight road and moves the runner by hand, frame by frame. The
// state, position and events of the runner are set directly, so each test decides what the
// placeables get to see.
class MoversAndPropsTest : public TrackTest {
protected:
    MoversAndPropsTest() {
        registry.UiView = InstantiateCooked<RunnerStateUiView>("screens/runner/hud");
        registry.CharacterController = character;
        Start({MakeBlock("road")});
        // Set after Start, since there is no current block before it. Tests of mirroring switch it
        // on before they place anything.
        Here().FlowState.Mirrored = false;
    }

    /// As a block would place it. Each record goes to the placeable that takes it.
    SceneObject& Place(const std::string& path, const Vector3& position,
                       std::initializer_list<const PlaceableData*> records = {}) {
        SceneObject& object = InstantiateCooked<Placeable>(path, Here().BlockRoot)->GetOwner();
        // The position has to be final before OnSpawn, because movers work out their course from
        // the place they were given.
        object.SetPosition(position);
        object.GetComponent<Placeable>()->PoolReference = pool;
        // An object can carry several placeables. Each is offered every record, then spawned and
        // registered on its own.
        for (const Ref<Placeable>& view : object.GetComponents<Placeable>()) {
            for (const PlaceableData* record : records)
                view->SetPlaceableData(*record);
            view->OnSpawn();
            registry.AddPlaceable(view, runner.PathFollower.WorldBlock);
        }
        return object;
    }

    /// At the path's own speed.
    void RunTo(float z) {
        // Ends on the first frame at or beyond z, so it may overshoot by less than one step. The
        // target has to lie on the track, as nothing else ends the loop.
        while (runner.Position.z < z) {
            const float step = static_cast<float>(runner.PathFollower.Speed) * FrameTime;
            runner.Position = WorldPathUtils::Advance(runner.PathFollower, step).Position;
            Settle(1);
        }
    }

    bool IsListed(const SceneObject& object) const {
        // One placeable that still has a controller is enough for the object to count as listed.
        return std::ranges::any_of(object.GetComponents<Placeable>(), [&](const Ref<Placeable>& view) {
            return bool(registry.GetControllerFor<RunnerObject>(view));
        });
    }

    /// Where each of its parts is, and how it is turned.
    static std::vector<Matrix4> GetPoses(const SceneObject& object) {
        // Includes the world pose of each visible part, so an animation inside the object counts
        // as motion even if its root stands still.
        std::vector<Matrix4> poses;
        for (const Ref<MeshRenderer>& part : object.GetComponentsInChildren<MeshRenderer>())
            poses.push_back(part->GetOwner().GetLocalToWorld());
        return poses;
    }

    // Raises the collision directly, so the runner need not be anywhere near the pot.
    static void Touch(SceneObject& pot) { pot.GetComponent<PlaceableBreakable>()->OnPlayerCollision.Raise(pot); }

    CharacterRunnerController character;
    IPlaceablePool pool;
};

// Traffic is set off so that it reaches its placed position together with the runner, and a crash
// in between must not upset that meeting.
TEST_F(MoversAndPropsTest, TrafficMeetsTheCharacterWhereItWasPlacedAndWaitsOutACrash) {
    AutomaticMovableGroupData pace;
    pace.MoveSpeed = 4;
    const SceneObject& oncoming = Place("placeables/AutomaticGroup", {Lanes::Width, 0, 60}, {&pace});
    pace.MoveSpeed = -6;
    const SceneObject& overtaken = Place("placeables/AutomaticGroup", {-Lanes::Width, 0, 60}, {&pace});
    EXPECT_FALSE(oncoming.IsActiveSelf());
    Settle(1);
    // At speed 12 the runner needs 5 seconds to reach 60. The oncoming group starts 5 * 4 = 20
    // beyond that point, the overtaken one 5 * 6 = 30 before it.
    EXPECT_NEAR(oncoming.GetPosition().z, 80, 0.1);
    EXPECT_NEAR(overtaken.GetPosition().z, 30, 0.1);

    registry.TriggerRunnerEvent<RunnerEvent::PlayerDeath>();
    Settle();
    runner.UsedSavePoint = true;
    registry.TriggerRunnerEvent<RunnerEvent::PlayerContinue>();
    RunTo(60);
    EXPECT_NEAR(glm::distance(oncoming.GetPosition(), Vector3(Lanes::Width, 0, 60)), 0, 0.3);
    EXPECT_NEAR(glm::distance(overtaken.GetPosition(), Vector3(-Lanes::Width, 0, 60)), 0, 0.3);
    // 35 units take about 2.9 seconds. By then the oncoming group is some 47 behind the runner and
    // dropped, while the overtaken one is only about 17 behind and still listed.
    RunTo(95);
    EXPECT_FALSE(IsListed(oncoming));
    EXPECT_TRUE(IsListed(overtaken));
}

TEST_F(MoversAndPropsTest, WhatIsOnItsWayStandsStillFromACrashUntilTheRunGoesOn) {
    AutomaticMovableGroupData pace;
    pace.MoveSpeed = 1;
    RollingColumnData roll;
    roll.StartTriggerDistance = 20;
    roll.Speed = 1;
    TriggerableMovableGroupData crossing;
    // The move lasts a minute, so the group cannot finish while the test is running.
    crossing.MovementData = {{.Duration = 60, .EndPositionOffset = {1, 0, 0}}};
    const auto placeTortoise = [&](float z) {
        SceneObject& group = Place("placeables/TriggerableGroup", {0, 0, z}, {&crossing});
        // The tortoise is hung below the group with its world pose kept, so it is carried along by
        // the group's movement.
        Place("eras/prehistoric/hazards/tortoise", {0, 0, z}).SetParent(&group, Keep::WorldPose);
        return &group;
    };
    const std::string ball = "eras/pirates/voyage/cannon_fish/obs_Pirates_Climb_1x1x1_CannonFishProjectile";
    std::vector<const SceneObject*> movers = {
        &Place(Hazards + "columns/rolling_column", {0, 0, 15}, {&roll}),
        &Place(Hazards + "rocks/volcano_rock", {0, 0, 30}),
        &Place(Hazards + "cart_doll", {0, 0, 30}, {&pace}),
        &Place(ball, {0, 0, 30}),
        placeTortoise(15),
    };
    // At 40 this group is too far away to be triggered, which leaves only the tortoise's idle
    // animation to observe.
    const SceneObject* const waiting = placeTortoise(40);
    Settle(90);

    const auto expectMotion = [&](bool isExpected) {
        for (const SceneObject* mover : movers) {
            const std::vector<Matrix4> poses = GetPoses(*mover);
            Settle(5);
            EXPECT_EQ(GetPoses(*mover) != poses, isExpected) << mover->Name;
        }
    };
    expectMotion(true);
    runner.State = CharacterRunnerStateId::Dead;
    registry.TriggerRunnerEvent<RunnerEvent::PlayerDeath>();
    // A projectile that appears after the death has to stand still as well. It gets one frame to
    // settle before poses are compared.
    movers.push_back(&Place(ball, {0, 0, 30}));
    Settle(1);
    expectMotion(false);
    const std::vector<Matrix4> idle = GetPoses(*waiting);
    Settle(5);
    // The crash stops what is on its way, not the idle animation of something that has yet to
    // start.
    EXPECT_NE(GetPoses(*waiting), idle);

    runner.State = CharacterRunnerStateId::Revive;
    runner.UsedSavePoint = true;
    registry.TriggerRunnerEvent<RunnerEvent::PlayerContinue>();
    Settle(1);
    expectMotion(true);
}

TEST_F(MoversAndPropsTest, ASharkSwimsOnOnlyWhileTheCharacterIsUp) {
    SharkFinData patrol;
    patrol.ActivationDistance = 40;
    patrol.PatrolCurveX = Curve::Linear(0, 0, 1, 3);
    const SceneObject& shark = Place("eras/pirates/hazards/shark/shark_fin", {0, 0, 30}, {&patrol});
    Settle(5);
    const Vector3 place = shark.GetPosition();
    // Only the state changes here and no event is raised, so the shark has to look at the state
    // itself.
    runner.State = CharacterRunnerStateId::Dead;
    Settle(5);
    EXPECT_EQ(shark.GetPosition(), place);
    runner.State = CharacterRunnerStateId::Run;
    Settle(5);
    EXPECT_NE(shark.GetPosition(), place);
}

TEST_F(MoversAndPropsTest, ATriggeredGroupMakesItsMovesInTurnAndMirrored) {
    Here().FlowState.Mirrored = true;
    TriggerableMovableGroupData moves;
    moves.RotateIfBlockMirrored = true;
    // The offsets add up, and mirroring flips x only: 0 - 2 = -2, 0 + 1 = 1 and 30 + 3 = 33. The
    // second move has no duration and is applied at once.
    moves.MovementData = {{.Duration = 0.2f, .EndPositionOffset = {2, 1, 0}},
                          {.Duration = 0, .EndPositionOffset = {0, 0, 3}, .EndScale = Vector3(2)}};
    const SceneObject& group = Place("placeables/TriggerableGroup", {0, 0, 30}, {&moves});
    RunTo(9);
    EXPECT_EQ(group.GetPosition(), Vector3(0, 0, 30));
    RunTo(20);
    EXPECT_EQ(group.GetPosition(), Vector3(-2, 1, 33));
    EXPECT_EQ(group.GetLocalScale(), Vector3(2));
    // RotateIfBlockMirrored turns the group half around, so its forward direction points back
    // along the road.
    EXPECT_NEAR(group.GetForward().z, -1, 1e-4);
}

TEST_F(MoversAndPropsTest, ADollChainsItsJumpsAndLeavesWithItsGroup) {
    Here().FlowState.Mirrored = true;
    AutomaticMovableGroupData pace;
    pace.MoveSpeed = 4;
    CartDollData jumps;
    // Mirrored, the two Left entries become hops to the right, from -Width to Width. The second is
    // due only one unit after the first, so it has to be chained to a jump that is still under
    // way.
    jumps.MoveActions = {
        {false, JumpDirection::Right, 40}, {true, JumpDirection::Left, 30}, {true, JumpDirection::Left, 29}};
    const SceneObject& doll = Place(Hazards + "cart_doll", {-Lanes::Width, 0, 50}, {&pace, &jumps});
    RunTo(19);
    EXPECT_EQ(doll.GetPosition().x, -Lanes::Width);
    RunTo(30);
    EXPECT_NEAR(doll.GetPosition().x, Lanes::Width, 0.1);
    RunTo(90);
    EXPECT_FALSE(IsListed(doll));
}

TEST_F(MoversAndPropsTest, AMirroredBigRockKeepsItsLanesAndNoRockOutlastsASpecialPath) {
    Here().FlowState.Mirrored = true;
    const SceneObject& big = Place(Hazards + "rocks/big_volcano_rock", {-Lanes::Width, 0, 60});
    AutomaticMovableGroupData late;
    // Keeps this rock from setting off before the special path ends, so a rock that is still
    // waiting is covered too.
    late.MoveSpeed = -30;
    const SceneObject& waiting = Place(Hazards + "rocks/volcano_rock", {0, 0, 110}, {&late});
    RunTo(10);
    EXPECT_NEAR(big.GetPosition().x, 0, 1e-3);

    registry.TriggerRunnerEvent<RunnerEvent::SpecialPathExit>();
    // The rocks are not removed at the moment of the exit: 11 units later the big one still
    // stands, and 14 units later both are gone.
    RunTo(21);
    EXPECT_TRUE(big.IsActiveSelf());
    RunTo(24);
    EXPECT_FALSE(big.IsActiveSelf() || IsListed(big) || IsListed(waiting));
}

TEST_F(MoversAndPropsTest, AColumnFallsOnlyOnceItShowsAndRollsOnIntoTheNextBlock) {
    RollingColumnData data;
    data.StartTriggerDistance = 50;
    data.Speed = 6;
    data.FallFromOppositeSide = true;
    const SceneObject& column = Place(Hazards + "columns/rolling_column", {0, 0, 115}, {&data});
    RunTo(94);
    // The column is 21 away, well inside its trigger distance of 50, but it stays hidden until its
    // fall begins.
    EXPECT_FALSE(column.IsActiveSelf());
    RunTo(115);
    // The negative x scale is the mirror image used for a fall from the opposite side.
    EXPECT_LT(column.GetLocalScale().x, 0);
    EXPECT_GT(column.GetPosition().z, 120);
    // The column was placed at 115 and has rolled beyond 120 into the next block, so it must hang
    // below that block's root.
    EXPECT_EQ(column.GetParent(), Here().GetChildBlock(0)->BlockRoot);
    RunTo(170);
    EXPECT_FALSE(IsListed(column));
}

TEST_F(MoversAndPropsTest, ABurstRunsAlongItsLaneAsFarAsTheFirstGap) {
    const std::string path = Hazards + "gold_amphora";
    SceneObject& first = Place(path, {0, 0, 10});
    // Gaps of 0.7 pass the burst on and the gap of 0.8 stops it, as does a change of lane. Three
    // pots break at 10 bars each, and touching the first again adds nothing.
    for (const Vector3& position : {Vector3(0, 0, 10.7f), {0, 0, 11.4f}, {0, 0, 12.2f}, {Lanes::Width, 0, 10}})
        Place(path, position);
    Touch(first);
    Touch(first);
    EXPECT_EQ(runner.GoldBars, 30);
}

TEST_F(MoversAndPropsTest, ATargetAndItsNeighbourBreakOnlyInAChainWhichEndsAtTheNeighbour) {
    const std::string path = Hazards + "gold_amphora";
    PlaceableBreakableData range;
    range.ProjectileMinDistance = 5;
    range.ProjectileMaxDistance = 15;
    // At 14 the pot lies within its projectile range of 5 to 15, which makes it a target and
    // shields the neighbour 0.7 away as well.
    SceneObject& target = Place(path, {0, 0, 14}, {&range});
    SceneObject& neighbour = Place(path, {0, 0, 14.7f});
    SceneObject& last = Place(path, {0, 0, 15.4f});
    Settle(1);
    Touch(target);
    Touch(neighbour);
    EXPECT_EQ(runner.GoldBars, 0);
    Touch(last);
    // The chain from the last pot takes the neighbour with it and stops there: 2 * 10 = 20.
    EXPECT_EQ(runner.GoldBars, 20);
}

TEST_F(MoversAndPropsTest, ADestroyableGoesDownOnceAndStandsAgainWhenReused) {
    const SceneObject& wall = Place("tests/runner/props/wall", {0, 0, 10});
    const auto view = wall.GetComponent<PlaceableDestroyable>();
    view->TriggerImpact();
    Settle();
    // The first impact has played out by now, so a director that is running again would mean that
    // the second one was not ignored.
    view->TriggerImpact();
    EXPECT_FALSE(wall.GetComponent<BoxCollider>()->IsActiveAndEnabled());
    EXPECT_FALSE(wall.GetComponentInChildren<Director>()->IsPlaying());
    view->OnSpawn();
    EXPECT_TRUE(wall.GetComponent<BoxCollider>()->IsActiveAndEnabled());
}

TEST_F(MoversAndPropsTest, AReversibleTurnsByItsBlockNotByItsLastUse) {
    Here().FlowState.Mirrored = true;
    const SceneObject& weathercock = Place("tests/runner/props/weathercock", {0, 0, 10});
    const auto view = weathercock.GetComponent<PlaceableReversible>();
    const auto facing = [&] { return weathercock.Find("vane")->GetForward().z; };
    EXPECT_NEAR(facing(), -1, 1e-4);
    view->RotatePivot(false);
    EXPECT_NEAR(facing(), 1, 1e-4);
    // Half a turn of its own and half a turn for the mirrored block make a full one, so the vane
    // faces forward again.
    view->Data.RotationDegrees = 180;
    view->RotatePivot(true);
    EXPECT_NEAR(facing(), 1, 1e-4);
}

} // namespace
} // namespace Quenlo::Vantrel::Runner
