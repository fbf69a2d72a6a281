/*
 * Drives the character controller frame by frame along a straight road and compares where it goes,
 * which state it is in and which moves its body notes with measured values. The fixture wires
 * controller, model, registry and road together and counts the controller's death callbacks in
 * deaths. Swipes and collisions go in through Perform, Hit and the controller's push handlers,
 * time passes through Step, and the results are read from the shared model. Restart must come
 * between rounds, because position, obstacles and noted moves otherwise carry over.
 */
#include "RunningTest.h"

#include "boot/GameTypes.h"
#include "engine/audio/SoundComponents.h"
#include "model/config/settings/GameLayers.h"
#include "runner/characters/controller/CharacterRunnerDriver.h"
#include "runner/characters/controller/TrackPushes.h"
#include "runner/game_path/PathCreator.h"
#include "runner/world/generator/EnvironmentPiece.h"
#include "runner/world/generator/WorldBlock.h"
#include "support/CookedAssets.h"
#include "toolkit/effects/AudioComponents.h"
#include "toolkit/effects/ColliderComponents.h"

namespace Quenlo::Vantrel::Runner {

using namespace Engine;
using testing::ElementsAre;

RunningTest::RunningTest() {
    RegisterGameTypes();
    const Ref<AudioListenerOperator> ears = SceneObject::Create("ears")->AddComponent<AudioListenerOperator>();
    ears->DefaultAudioListener = ears->GetOwner().AddComponent<SoundListener>();
    registry.RunnerModel = model;
    registry.CharacterController = character;
    character.SetDependencies(model, registry, LoadCooked<CharacterRunnerProperties>("runner/physics"),
                              LoadCooked<RunnerCameraInputFilterSettings>("runner/swipes"), nullptr, ears,
                              {this, [this](const CharacterRunnerCollision&) { ++deaths; }});
    body = SceneObject::Create("body")->AddComponent<NotingBody>();
    character.SetView(body);
    // Restart puts the path follower on road.front(), so one block has to exist first.
    ExtendRoad();
    Restart();
}

// Leaves the road and deaths as they are, so a test that counts deaths over several rounds has to
// zero the count itself.
void RunningTest::Restart() {
    // PutBox creates its boxes below this root, so replacing the root empties the road, except for
    // boxes that a test has moved to another parent.
    DestroyImmediate(obstacles);
    obstacles = SceneObject::Create("obstacles");
    // Members that are not named here, such as the lane and the distance, fall back to their
    // defaults, which undoes the progress of the last round.
    model.PathFollower = {.Speed = RoadSpeed, .WorldBlock = road.front()};
    model.Position = Vector3(0);
    character.Init();
    character.OnRunStart();
    // The intro may already have moved the character, so tests measure from model.Position.z and
    // not from zero. Dropping the moves noted so far lets each expected list begin with the test's
    // own.
    RunWhile(State::Intro);
    TakeMoves();
}

// The new block is placed at the exit of the last one before its path is refreshed, and it joins
// the list at the very end, so that road.back() means the previous block until then.
std::shared_ptr<WorldBlock> RunningTest::ExtendRoad() {
    const auto block = std::make_shared<WorldBlock>();
    block->BlockRoot = SceneObject::Create("block");
    if (!road.empty()) {
        block->SetParent(road.back(), 0);
        block->BlockRoot->SetPosition(road.back()->GetPathExitPoint(0).Position);
    }
    block->Path = InstantiateCooked<PathCreator>("tests/track/pieces/straight", block->BlockRoot);
    block->Path->RefreshVectorPaths(*block->BlockRoot);
    block->EnvironmentPiece = block->Path->GetOwner().AddComponent<EnvironmentPiece>();
    // All blocks point to the same piece. To reshape one block, point it at other data; changing
    // straightPiece would bend the whole road.
    block->PieceData = &straightPiece;
    block->IsEnvironmentReady = true;
    return road.emplace_back(block);
}

// The character goes first, so the registry's objects are updated against the position that the
// character has reached in this frame.
void RunningTest::Step(float seconds) {
    character.OnUpdate(seconds);
    registry.OnUpdate(seconds);
}

void RunningTest::Run(float seconds) {
    // Rounding to whole frames keeps float error from dropping one: three times FrameTime is three
    // steps even if the quotient comes out just below 3. Less than half a frame runs nothing.
    for (long frame = std::lround(seconds / FrameTime); frame > 0; --frame)
        Step();
}

// The state is looked at before each step, so a state that is already over gives 0. The frame that
// ends the state counts in full, so the result can exceed the true time by up to one frame.
float RunningTest::RunWhile(State state, float frameTime) {
    float seconds = 0;
    for (; model.State == state && seconds < 20; seconds += frameTime)
        Step(frameTime);
    return seconds;
}

void RunningTest::Perform(Swipe swipe) {
    character.SetSwipeDirection(swipe, true);
    Step();
}

// Reports a collision straight to the controller, with no box in the way and without running a
// frame.
void RunningTest::Hit(CollisionType type, const Ref<BoxCollider>& collider) {
    CharacterRunnerCollision collision{.Collider = collider, .Type = type};
    character.OnCollision(collision);
}

// The distance counts from where the character is at the call, so place the box before stepping if
// both should share a starting point. A negative one begins behind the character.
Ref<BoxCollider> RunningTest::PutBox(int lane, float ahead, float height, float length, ObstacleTraits traits) {
    const Ref<SceneObject> box = SceneObject::Create("box", obstacles);
    box->Layer = GameLayers::Obstacles;
    box->SetPosition({static_cast<float>(lane) * Lanes::Width, 0, model.Position.z + ahead});
    // Only the traits part of the behaviour is overwritten; its other members stay as they were
    // constructed.
    static_cast<ObstacleTraits&>(*box->AddComponent<PlaceableObstacleBehaviour>()) = traits;
    const Ref<BoxCollider> collider = box->AddComponent<BoxCollider>();
    collider->Size = {1.1f, height, length};
    // Moves the box up and forward by half its size, so that the object's position is the foot of
    // the front face. With height 2.2 and length 10 the centre is (0, 1.1, 5), and the box spans 0
    // to 2.2 in y and 0 to 10 in z.
    collider->Center = {0, height / 2, length / 2};
    return collider;
}

namespace {

/// Three high and twelve long: a second in the air.
const JumpArc Arc{.JumpCurve = {{{0, 0, 12, 12}, {0.5f, 3}, {1, 0, -12, -12}}}, .JumpDistance = 12};

TEST_F(RunningTest, AJumpShowsAtOnceAndIsTheSameAtEveryFrameRate) {
    for (const int rate : {30, 60, 144}) {
        SCOPED_TRACE(rate);
        Restart();
        const float frameTime = 1.f / static_cast<float>(rate);
        const float start = model.Position.z;
        character.SetSwipeDirection(Swipe::Up, true);
        Step(frameTime);
        EXPECT_GT(body->GetOwner().GetPosition().y, 0.05f);

        // Starts at 1 because the step above was the first frame. Each rate thus reaches a third
        // of a second, in 10, 20 or 48 frames, and at 12 a second that is 4 units of road.
        for (int frame = 1; frame < rate / 3; ++frame)
            Step(frameTime);
        EXPECT_NEAR(model.Position.y, 1.4966f, 1e-3f);
        EXPECT_NEAR(model.Position.z - start, 4, 1e-2f);
        // Adds the third of a second already flown to the rest. RunWhile counts whole frames,
        // hence a tolerance of one frame and a little for rounding.
        EXPECT_NEAR(1.f / 3 + RunWhile(State::Jump, frameTime), 0.7f, frameTime * 1.01f);
        EXPECT_TRUE(model.OnGround);
    }
}

TEST_F(RunningTest, LanesChangeQuicklyReverseAndEndAtTheVerge) {
    character.SetSwipeDirection(Swipe::Up, true);
    Perform(Swipe::Right);
    EXPECT_EQ(model.State, State::Run) << "only the last swipe of a frame acts";
    EXPECT_GT(model.Position.x, 0.1f);
    Perform(Swipe::Right);
    Run(0.14f);
    EXPECT_EQ(model.Position.x, Lanes::Width);
    // This swipe points off the road from the outer lane, as the one before it did in the middle
    // of the change. Neither may add a move, so a single TurnRight remains.
    Perform(Swipe::Right);
    EXPECT_THAT(TakeMoves(), ElementsAre("TurnRight"));

    Perform(Swipe::Left);
    Perform(Swipe::Right);
    Run(0.1f);
    EXPECT_EQ(model.Position.x, Lanes::Width);

    // With the front camera the swipe is mirrored: Right now leads from the right lane back to
    // lane 0.
    model.SwipeView = RunnerCameraType::Front;
    Perform(Swipe::Right);
    Run(0.2f);
    EXPECT_EQ(model.PathFollower.Lane, 0);
}

TEST_F(RunningTest, ADoublePressCrossesTwoLanesAtEveryFrameRate) {
    constexpr float QuickDoublePress = 0.14f;
    for (const int rate : {30, 60, 144}) {
        SCOPED_TRACE(rate);
        const float frameTime = 1.f / static_cast<float>(rate);
        Restart();
        Perform(Swipe::Left);
        Run(0.2f);
        for (int press = 0; press < 2; ++press) {
            character.SetSwipeDirection(Swipe::Right, true);
            // The cast cuts the pause down to 4, 8 or 20 frames, so the second press comes
            // slightly before 0.14 seconds, at 0.133 for 30 frames a second.
            for (int frame = 0; frame < static_cast<int>(QuickDoublePress / frameTime); ++frame)
                Step(frameTime);
        }
        Run(0.1f);
        EXPECT_EQ(model.Position.x, Lanes::Width);
    }
}

TEST_F(RunningTest, ALaneChangeDoesNotTouchWhatIsInTheLaneBeyond) {
    for (const int rate : {30, 60, 75, 90, 120, 144, 165}) {
        SCOPED_TRACE(rate);
        Restart();
        // Widened to the full lane, the wall reaches right up to the edge of the centre lane. A
        // runner who overshoots the centre on the way back would touch it, and a further move
        // would show in the list.
        PutBox(1, -1, 2.2f, 100)->Size.x = Lanes::Width;
        Perform(Swipe::Left);
        Run(0.2f);
        character.SetSwipeDirection(Swipe::Right, true);
        for (int frame = 0; frame < rate / 5; ++frame)
            Step(1.f / static_cast<float>(rate));
        EXPECT_THAT(TakeMoves(), ElementsAre("TurnLeft", "TurnRight"));
    }
}

TEST_F(RunningTest, AJumpInTheLastFrameOfASlideIsAWholeJump) {
    for (const int rate : {30, 60, 144}) {
        SCOPED_TRACE(rate);
        const float frameTime = 1.f / static_cast<float>(rate);
        const auto slide = [&] {
            Restart();
            character.SetSwipeDirection(Swipe::Down, true);
            Step(frameTime);
        };
        slide();
        // The first slide only measures how many more frames the state lasts. The second repeats
        // it up to one frame before the end, which works because both begin from the same Restart.
        const long frames = std::lround(RunWhile(State::Slide, frameTime) / frameTime);
        slide();
        for (long frame = 1; frame < frames; ++frame)
            Step(frameTime);
        ASSERT_EQ(model.State, State::Slide);
        character.SetSwipeDirection(Swipe::Up, true);
        Step(frameTime);
        // Two frames of tolerance: the step that began the jump is not in the measured time, and
        // the last frame counts in full.
        EXPECT_NEAR(RunWhile(State::Jump, frameTime), 0.7f, 2 * frameTime);
    }
}

TEST_F(RunningTest, IsSteeredToTheMiddleFromAnyPointOfALaneChange) {
    for (const Swipe first : {Swipe::Left, Swipe::Right}) {
        for (const Swipe second : {Swipe::Left, Swipe::Right}) {
            // Zero frames steers right after the second swipe. When both swipes are equal, the
            // second one is made at the verge.
            for (int frames = 0; frames < 12; ++frames) {
                SCOPED_TRACE(fmt::format("{} {} {}", EnumName(first), EnumName(second), frames));
                Restart();
                Perform(first);
                Run(0.2f);
                Perform(second);
                Run(static_cast<float>(frames) * FrameTime);
                character.SteerToCenterLane();
                Step();
                EXPECT_LT(std::abs(model.Position.x), Lanes::Width);
                Run(0.2f);
                EXPECT_EQ(model.Position.x, 0);
                EXPECT_EQ(model.PathFollower.Lane, 0);
            }
        }
    }
}

TEST_F(RunningTest, EachKindOfObstacleNeedsItsOwnMove) {
    struct Case {
        float Height;
        bool IsArch;
        Swipe Move;
        bool Survives;
    };
    // The low box is passed by a jump, the arch by a slide and the tall solid box by a change of
    // lane; the other rows are moves that do not help.
    for (const Case& test : std::initializer_list<Case>{{0.8f, false, Swipe::None, false},
                                                        {0.8f, false, Swipe::Up, true},
                                                        {0.8f, false, Swipe::Down, false},
                                                        {2.2f, true, Swipe::Down, true},
                                                        {2.2f, true, Swipe::Up, false},
                                                        {2.2f, false, Swipe::Left, true}}) {
        SCOPED_TRACE(fmt::format("{} {} {}", test.Height, test.IsArch, EnumName(test.Move)));
        Restart();
        deaths = 0;
        const float front = model.Position.z + 4;
        PutBox(0, 4, test.Height, 1, {.CanSlideUnder = test.IsArch});
        Perform(test.Move);
        // Ten long frames make 12 units, well past the box at 4 to 5. Each covers 1.2 units, more
        // than the box is long, so a check at frame ends alone could step over it.
        for (int frame = 0; frame < 10; ++frame)
            Step(0.1f);
        EXPECT_EQ(deaths, test.Survives ? 0 : 1);
        EXPECT_EQ(model.Position.z > front, test.Survives);
    }
}

TEST_F(RunningTest, WhatRollsOrFallsOntoTheRunnerIsMetAtEveryFrameRate) {
    for (const Vector3& velocity : {Vector3(0, 0, -30), Vector3(0, -16, -8)}) {
        for (const int framesPerSecond : {20, 28, 33, 45, 61, 144}) {
            SCOPED_TRACE(fmt::format("{} down, {} frames a second", -velocity.y, framesPerSecond));
            Restart();
            deaths = 0;
            constexpr float Seconds = 0.5f;
            // It gets there when the runner does.
            SceneObject& ball = PutBox(0, RoadSpeed * Seconds - 0.5f, 0.9f)->GetOwner();
            const Vector3 goal = ball.GetPosition();
            const float frameTime = 1.f / static_cast<float>(framesPerSecond);
            // Runs 0.2 seconds past the meeting, with the ball held at its goal by the clamp
            // below. The first ball starts 15 units beyond the goal, the second 8 above and 4
            // beyond.
            for (float left = Seconds; left > -0.2f; left -= frameTime) {
                ball.SetPosition(goal - velocity * std::max(left, 0.f));
                Frames();
                Step(frameTime);
            }
            // Exactly one: staying in contact after the hit must not count as another death.
            EXPECT_EQ(deaths, 1);
        }
    }
}

TEST_F(RunningTest, TheFirstStumbleSendsBackAndTheSecondKills) {
    PutBox(1, -1, 2.2f, 100);
    const auto stumble = [&] {
        Perform(Swipe::Right);
        Run(0.3f);
    };
    stumble();
    EXPECT_EQ(model.Position.x, 0);
    // Long enough for the dizziness of the first stumble to end. The whole test covers about 60
    // units, so the wall, which reaches 99 ahead, is still alongside for the third swipe.
    Run(4);
    stumble();
    EXPECT_EQ(deaths, 0) << "the dizziness has worn off";
    stumble();
    EXPECT_EQ(deaths, 1);
    EXPECT_THAT(TakeMoves(), ElementsAre("TurnRight", "BumpRight", "TurnRight", "BumpRight", "TurnRight", "SideCrash"));
    EXPECT_FALSE(character.IsStatusEffectActive(StatusEffectType::Dizzy));
}

TEST_F(RunningTest, ALaneChangeIntoTheFrontOfAnObstacleIsACrash) {
    // The runner covers these 1.8 units in 0.15 seconds, about the time of a lane change, and so
    // meets the front face. A box that begins behind gives a side bump instead.
    PutBox(1, 1.8f, 2.2f, 10);
    Perform(Swipe::Right);
    Run(0.3f);
    EXPECT_THAT(TakeMoves(), ElementsAre("TurnRight", "Crash"));
}

TEST_F(RunningTest, AVeryShortTickNeitherLosesTheGroundNorHitsTheNextLane) {
    road.front()->BlockRoot->SetLocalPose({1400, 8, 900}, glm::angleAxis(0.6f, Axis::Up), Vector3(1));
    // The path has to be refreshed after its root has moved, and the step below then brings the
    // character onto it before the walls go up.
    road.front()->Path->RefreshVectorPaths(*road.front()->BlockRoot);
    Step();
    for (const int side : {-1, 1}) {
        SceneObject& wall = PutBox(0, 0, 2.2f, 100)->GetOwner();
        wall.SetParent(road.front()->BlockRoot);
        wall.SetLocalPosition({static_cast<float>(side) * Lanes::Width, 0, 0});
    }
    for (int frame = 0; frame < 300; ++frame) {
        // The frames exceed LongestTick by 0 to 0.00003 seconds. At speed 12 that excess is less
        // than 0.0004 units, close to the 0.00012 between neighbouring floats around 1400.
        Step(CharacterRunnerDriver::LongestTick + static_cast<float>(frame) * 1e-7f);
        ASSERT_EQ(model.State, State::Run) << frame;
    }
}

TEST_F(RunningTest, LandsOnARoofAndASwipeAtItsEdgeIsNotKeptForLater) {
    PutBox(0, 4, 1.2f, 12);
    Perform(Swipe::Up);
    RunWhile(State::Jump);
    EXPECT_NEAR(model.Position.y, 1.2f, 1e-4f);

    // One tick a frame, so that the fall is still only a request when the swipe comes.
    RunWhile(State::Run, 0.01f);
    ASSERT_EQ(model.State, State::FreeFall);
    Perform(Swipe::Left);
    EXPECT_LT(model.Position.x, 0);
    // The swipe to the left acted in the fall, but this one must have no effect on landing: the
    // state after the fall is Run, not Jump.
    Perform(Swipe::Up);
    RunWhile(State::FreeFall);
    EXPECT_EQ(model.State, State::Run);
    EXPECT_EQ(model.Position.y, 0);
}

TEST_F(RunningTest, SwipesInTheAirJumpAgainOrDiveIntoASlide) {
    Perform(Swipe::Up);
    Perform(Swipe::Up);
    // The second swipe waits for the landing and then jumps without a gap in the state, so the
    // time is twice 0.7.
    EXPECT_NEAR(RunWhile(State::Jump), 1.4f, 0.05f);

    // The swipe to the left takes the place of the waiting jump. The list below shows one Jump and
    // a TurnLeftJump for this round.
    for (const Swipe swipe : {Swipe::Up, Swipe::Up, Swipe::Left})
        Perform(swipe);
    EXPECT_LT(RunWhile(State::Jump), 0.7f);

    Perform(Swipe::Up);
    Run(0.3f);
    Perform(Swipe::Down);
    // Swiping up during the dive does not cancel it; the slide still follows.
    Perform(Swipe::Up);
    EXPECT_LT(RunWhile(State::JumpDown), 0.12f);
    EXPECT_EQ(model.State, State::Slide);
    EXPECT_THAT(TakeMoves(), ElementsAre("Jump", "Jump", "Jump", "TurnLeftJump", "Jump", "JumpSlideDown"));
}

TEST_F(RunningTest, ASlideIsLockedAtFirstThenExtendsOrEndsInALaneChange) {
    Perform(Swipe::Down);
    Perform(Swipe::Down);
    Run(0.5f);
    Perform(Swipe::Down);
    EXPECT_NEAR(RunWhile(State::Slide), 0.8f, 0.03f);

    // The lane change waits until the locked part of the slide is over. Left replaces Right, and
    // the last Down does not displace it, so TurnLeft is the only turn noted.
    for (const Swipe swipe : {Swipe::Down, Swipe::Right, Swipe::Left, Swipe::Down})
        Perform(swipe);
    EXPECT_NEAR(RunWhile(State::Slide), 0.25f, 0.05f);
    EXPECT_THAT(TakeMoves(), ElementsAre("Slide", "Slide", "Slide", "TurnLeft"));
}

TEST_F(RunningTest, ABigCrashThrowsAsideAndOnlyAContinueEndsIt) {
    Perform(Swipe::Right);
    PutBox(1, 5, 2.2f)->GetOwner().AddComponent<CollisionReactionsComponent>()->CollisionReactions = {
        {CollisionType::Front, CollisionAction::BigCrash}};
    Run(1);
    EXPECT_NEAR(model.Position.x, 0.875f, 1e-4f);

    // Each of these would start a flight, a shove, a swing or a jump for a living runner. The dead
    // one has to stay in its state through all of them.
    character.OnPushUpCollision({.Data = Arc});
    character.OnPushForcedLaneSwitchCollision({.GrapeBarrelPosition = 1});
    character.OnSwingingRopeCollision({.Data = Arc, .CharacterAnchorPoint = SceneObject::Create("rope")});
    character.OnRestoreSwipeInput();
    Perform(Swipe::Up);
    EXPECT_EQ(model.State, State::Dead);

    character.OnRevive();
    // The runner moves on during the revival and gets to this box long before the 2.5 seconds are
    // over, yet deaths stays at 1.
    PutBox(0, 3, 2.2f);
    EXPECT_NEAR(RunWhile(State::Revive), 2.5f, 0.03f);
    EXPECT_EQ(model.Position.x, 0);
    EXPECT_EQ(deaths, 1);
    EXPECT_THAT(TakeMoves(), ElementsAre("TurnRight", "BigCrash", "Revive"));
}

TEST_F(RunningTest, WaitsAtTheEndOfTheTrackUntilMoreIsLaid) {
    Run(10);
    EXPECT_NEAR(model.Position.z, 120, 0.3f);
    EXPECT_EQ(model.State, State::Run);
    ExtendRoad();
    // One second adds 12 units, so the run goes on at its usual speed and does not catch up on the
    // time spent waiting.
    Run(1);
    EXPECT_NEAR(model.Position.z, 132, 0.3f);
}

TEST_F(RunningTest, APadPeaksAtItsOwnHeightFromWhereverTheRunnerStarts) {
    for (const float startHeight : {0.f, 1.f}) {
        model.Position.y = startHeight;
        // There is no Restart between the rounds, so origin and distance come from the model. The
        // arc takes one second, and half of it leads to the peak of 3, measured from the origin
        // and not from the start height.
        character.OnPushUpCollision({.Data = Arc,
                                     .Origin = {0, 0, model.Position.z},
                                     .PathDistance = model.PathFollower.Distance,
                                     .KeepY = true});
        Run(0.5f);
        EXPECT_NEAR(model.Position.y, 3, 1e-3f);
        EXPECT_NEAR(RunWhile(State::GuidedJump), 0.55f, 0.1f);
        EXPECT_EQ(model.Position.y, 0);
        EXPECT_GT(model.Gravity, 0);
    }
}

TEST_F(RunningTest, AFlightOffARampBeginsAtItsEndAndDoesNotLandThere) {
    for (const int rate : {30, 60, 144}) {
        SCOPED_TRACE(rate);
        Restart();
        // The roof reaches from 1 behind to 1 ahead, and the flight begins at 0.6, so 0.4 of it
        // still lies below the take-off and must not count as a landing.
        PutBox(0, -1, 1.2f, 2, {.CanRunOnTop = true});
        model.Position.y = 2;
        const float end = model.PathFollower.Distance + 0.6f;
        character.OnPushUpCollision({.Data = Arc, .Origin = {0, 1.2f, model.Position.z + 0.6f}, .PathDistance = end});
        EXPECT_EQ(model.Position.y, 1.2f);
        EXPECT_EQ(model.PathFollower.Distance, end);
        // The arc returns to the height of 1.2 after one second. Falling on at its final slope of
        // 12 a second takes 0.1 more.
        EXPECT_NEAR(RunWhile(State::GuidedJump, 1.f / static_cast<float>(rate)), 1.1f, 0.1f);
    }
}

TEST_F(RunningTest, ABarrelShovesAcrossTwoLanesInTheTimeOfOne) {
    Perform(Swipe::Left);
    Run(0.2f);
    character.OnPushForcedLaneSwitchCollision({.GrapeBarrelPosition = -1});
    Perform(Swipe::Left);
    EXPECT_LT(RunWhile(State::ForcedLaneSwitch), 0.18f);
    EXPECT_EQ(model.Position.x, Lanes::Width);
}

TEST_F(RunningTest, ARopeCarriesThrowsAndLetsGoOfTheDead) {
    const Ref<SceneObject> rope = SceneObject::Create("rope");
    const auto swing = [&] {
        rope->SetLocalPose({0, 0, 30}, {}, Vector3(1));
        character.OnSwingingRopeCollision({.Data = Arc, .PathDistance = 40, .CharacterAnchorPoint = rope});
        // The anchor moves after the swing has begun, so the runner matches it only by following
        // it from frame to frame.
        rope->SetPosition({0, 1, 40});
        rope->SetEulerAngles({30, 0, 0});
        Run(0.2f);
    };
    const auto getForward = [&] { return (model.Rotation * Axis::Forward).z; };

    swing();
    Hit(CollisionType::Front);
    EXPECT_EQ(model.Position, rope->GetPosition());
    // The rope is tilted by 30 degrees, which leaves a forward z of about 0.866.
    EXPECT_LT(getForward(), 0.9f);
    character.OnRunnerEvent(RunnerEvent::EndSwing, {});
    Run(0.5f);
    EXPECT_NEAR(model.Position.y, 3, 1e-3f);
    // The throw starts at the path distance of 40, and half of the 12 long arc adds 6.
    EXPECT_NEAR(model.Position.z, 46, 0.05f);
    EXPECT_NEAR(getForward(), 1, 1e-4f);
    RunWhile(State::SwingRope);
    EXPECT_EQ(model.State, State::Run);

    swing();
    // The hit from the front had no effect on the rope, but side hits count: the first is a
    // stumble, the second kills.
    Hit(CollisionType::Left);
    Hit(CollisionType::Left);
    EXPECT_EQ(deaths, 1);
    character.OnRevive();
    const float distance = model.PathFollower.Distance;
    Run(1);
    // A full second of progress shows that the rope no longer holds the revived runner.
    EXPECT_NEAR(model.PathFollower.Distance - distance, RoadSpeed, 0.05f);
    EXPECT_NEAR(getForward(), 1, 1e-4f);
}

} // namespace
} // namespace Quenlo::Vantrel::Runner
