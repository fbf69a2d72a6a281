/*
 * Checks ray casts against box colliders and the reports that triggers make when boxes enter or
 * leave them. Ray tests query directly, with no frame in between, while trigger tests move boxes
 * and then run a frame, in which pairs are compared. There a listener on the trigger appends to
 * the fixture's log, and Step takes the log away after its frame, so an expectation sees only new
 * reports.
 */
#include "engine/physics/Physics.h"

#include "engine/physics/ITriggerListener.h"
#include "engine/physics/PhysicsSettings.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "support/EngineTest.h"
#include "support/VectorMatchers.h"

namespace Quenlo::Engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr int Player = 9;
constexpr int Bike = 13;
constexpr int PlayerTriggers = 11;
constexpr int SharedTriggers = 15;
constexpr int Obstacles = 12;

Ref<BoxCollider> AddBox(std::string name, int layer, const Vector3& position, const Vector3& size = Vector3(1)) {
    const Ref<SceneObject> object = SceneObject::Create(std::move(name));
    object->Layer = layer;
    object->SetPosition(position);
    const Ref<BoxCollider> box = object->AddComponent<BoxCollider>();
    box->Size = size;
    return box;
}

class RayTest : public EngineTest {
protected:
    // The direction has length 3, so the expected distances show that a hit is measured in world
    // units and not in multiples of the direction.
    const Ray ahead{{}, {0, 0, 3}};
};

TEST_F(RayTest, HitsTheNearestBoxAsItStandsNow) {
    // Created first, so that the order of creation cannot make the nearer box win by chance.
    const Ref<BoxCollider> far = AddBox("Far", Obstacles, {0, 0, 9});
    const Ref<BoxCollider> near = AddBox("Near", Obstacles, {0, 0, 5});

    const RayHit hit = Physics::Raycast(ahead, 100).value();
    EXPECT_EQ(hit.Collider, near);
    EXPECT_FLOAT_EQ(hit.Distance, 4.5f);
    EXPECT_THAT(hit.Point, IsNear(0, 0, 4.5f));
    EXPECT_THAT(hit.Normal, IsNear(0, 0, -1));

    // No frame runs between these changes and the casts, so a cast must see the boxes as they are
    // now. A centre 1 to the side leaves the box spanning 0.5 to 1.5 in x, clear of the ray.
    far->GetOwner().SetPosition({0, 0, 2});
    EXPECT_EQ(Physics::Raycast(ahead, INFINITY).value().Collider, far);
    far->Center.x = 1;
    EXPECT_EQ(Physics::Raycast(ahead, 100).value().Collider, near);
}

TEST_F(RayTest, SkipsWhatItShouldNotSee) {
    const Ref<BoxCollider> box = AddBox("Box", Obstacles, {0, 0, 5});
    EXPECT_FALSE(Physics::Raycast(ahead, 4.4f));
    EXPECT_FALSE(Physics::Raycast(ahead, 100, MaskOf(Player)));
    EXPECT_FALSE(Physics::Raycast({{0, 0, 4}, {}}, 100));
    EXPECT_FALSE(Physics::Raycast({{0, 0, 5}, Axis::Forward}, 100));
    EXPECT_FALSE(Physics::Raycast({{0, 0, 6}, Axis::Forward}, 100));

    box->IsTrigger = true;
    EXPECT_FALSE(Physics::Raycast(ahead, 100));
    EXPECT_TRUE(Physics::Raycast(ahead, 100, AllLayers, Triggers::Hit));
    box->IsTrigger = false;

    box->SetEnabled(false);
    EXPECT_FALSE(Physics::Raycast(ahead, 100));
    box->SetEnabled(true);
    // Flattened to no height, the box lies edge on to the ray and is not hit.
    box->GetOwner().SetLocalScale({1, 0, 1});
    EXPECT_FALSE(Physics::Raycast(ahead, 100));
}

TEST_F(RayTest, NormalsOfTiltedAndMirroredBoxesPointOutward) {
    const Ref<SceneObject> block = SceneObject::Create("Block");
    const Ref<BoxCollider> ramp = AddBox("Ramp", Obstacles, {}, {4, 0, 4});
    ramp->GetOwner().SetParent(block);
    ramp->GetOwner().SetLocalEulerAngles({0, 0, 30});

    // At 30 degrees the surface is tan 30 = 1 / sqrt(3) high at x = 1. Mirroring the parent
    // reverses the slope, yet the normal must still point up, towards the ray.
    for (const float mirror : {1.f, -1.f}) {
        block->SetLocalScale({mirror, 1, 1});
        const RayHit hit = Physics::Raycast({{1, 5, 0}, -Axis::Up}, 10).value();
        EXPECT_THAT(hit.Point, IsNear(1, mirror / std::sqrt(3.f), 0));
        EXPECT_THAT(hit.Normal, IsNear(-0.5f * mirror, std::sqrt(0.75f), 0));
    }
}

class Doorman : public Component, public ITriggerListener {
public:
    // Does nothing by default, since calling an empty std::function throws.
    std::function<void()> AfterEnter = [] {};

    explicit Doorman(std::vector<std::string>& log) : log(log) {}

    void WhenTriggerEntered(BoxCollider& visitor) override {
        // Logged before AfterEnter, which may destroy this listener's own object.
        log.push_back(visitor.GetOwner().Name + " enters " + GetOwner().Name);
        AfterEnter();
    }

    void WhenTriggerExited(BoxCollider& visitor) override {
        log.push_back(visitor.GetOwner().Name + " leaves " + GetOwner().Name);
    }

private:
    std::vector<std::string>& log;
};

class TriggerTest : public EngineTest {
protected:
    TriggerTest() {
        const Ref<SceneObject> main = SceneObject::Create("Main");
        // Inactive while the rules are filled in, so the settings are not activated with an empty
        // table.
        main->SetActive(false);
        main->AddComponent<PhysicsSettings>()->Rules = {{Player, {PlayerTriggers, SharedTriggers}},
                                                        {Bike, {SharedTriggers}}};
        main->SetActive(true);
    }

    Ref<SceneObject> AddTrigger(std::string name, float z, int layer = PlayerTriggers) {
        // A wall 0.1 thick: the player's unit box overlaps it while their centres are less than
        // 0.55 apart in z.
        const Ref<BoxCollider> box = AddBox(std::move(name), layer, {0, 0, z}, {4, 4, 0.1f});
        box->IsTrigger = true;
        box->GetOwner().AddComponent<Doorman>(log);
        return box->GetOwner();
    }

    /// What the triggers report in the next frame.
    std::vector<std::string> Step() {
        Frames();
        return std::exchange(log, {});
    }

    std::vector<std::string> MoveTo(float z) {
        player->SetPosition({0, 0, z});
        return Step();
    }

    std::vector<std::string> log;
    const Ref<SceneObject> player = AddBox("player", Player, {})->GetOwner();
};

TEST_F(TriggerTest, EntersAndExitsOnceAndNotWhileTimeStands) {
    AddTrigger("gate", 2);
    EXPECT_THAT(Step(), IsEmpty());
    EXPECT_THAT(MoveTo(1.8f), ElementsAre("player enters gate"));
    EXPECT_THAT(MoveTo(2.2f), IsEmpty());

    Time::SetTimeScale(0);
    EXPECT_THAT(MoveTo(3), IsEmpty());
    Time::SetTimeScale(1);
    // The exit held back while time stood is reported once time runs again, with no further move.
    EXPECT_THAT(Step(), ElementsAre("player leaves gate"));
    EXPECT_THAT(MoveTo(4), IsEmpty());
}

TEST_F(TriggerTest, TheLayerTableDecidesWhatFires) {
    player->SetActive(false);
    AddTrigger("own", 0);
    AddTrigger("shared", 0, SharedTriggers);
    AddBox("bike", Bike, {});
    AddBox("rock", Obstacles, {});
    EXPECT_THAT(Step(), ElementsAre("bike enters shared"));
}

TEST_F(TriggerTest, AFastMoveFiresThinTriggersInTheOrderItMeetsThem) {
    AddTrigger("second", 2.5f);
    AddTrigger("first", 1);
    Step();
    // At 3.4 the player is already clear of both walls, so only a sweep finds them. The order
    // follows the way and not creation, and the exits wait for the next frame.
    EXPECT_THAT(MoveTo(3.4f), ElementsAre("player enters first", "player enters second"));
    EXPECT_THAT(Step(), ElementsAre("player leaves first", "player leaves second"));
}

TEST_F(TriggerTest, AMovingTriggerIsSweptToo) {
    const Ref<SceneObject> ball = AddTrigger("ball", 2);
    Step();
    ball->SetPosition({0, 0, -2});
    EXPECT_THAT(Step(), ElementsAre("player enters ball"));
}

TEST_F(TriggerTest, TeleportsAndReuseTouchNothingOnTheWay) {
    const Ref<SceneObject> gate = AddTrigger("gate", 2);
    Step();
    // A jump this long is treated as a teleport by itself; the move of 4 further down needs the
    // explicit note.
    EXPECT_THAT(MoveTo(80), IsEmpty());
    EXPECT_THAT(MoveTo(0), IsEmpty());

    Physics::NoteTeleport(*player);
    EXPECT_THAT(MoveTo(4), IsEmpty());

    // Moved while inactive from 2 to 6, past the player at 4, the gate starts afresh on its return
    // and is not swept.
    gate->SetActive(false);
    gate->SetPosition({0, 0, 6});
    gate->SetActive(true);
    EXPECT_THAT(Step(), IsEmpty());
}

TEST_F(TriggerTest, NothingMovesWithTheWorld) {
    const Vector3 shift(0, 0, 5);
    const Ref<SceneObject> rock = AddBox("rock", Obstacles, {0, 0, -2})->GetOwner();
    Step();
    // Moved by 5 on its own, the rock is found. The same distance back goes unnoticed, because
    // MoveWithWorld accounts for it.
    rock->SetPosition(rock->GetPosition() + shift);
    Step();
    EXPECT_TRUE(Physics::FindArrival({0, 0, 1}));

    rock->SetPosition(rock->GetPosition() - shift);
    Physics::MoveWithWorld(-shift);
    Step();
    EXPECT_FALSE(Physics::FindArrival({0, 0, 1}));
}

TEST_F(TriggerTest, ATurnedTriggerIsNotItsBoundingBox) {
    AddTrigger("gate", 0)->SetEulerAngles({0, 45, 0});
    // Turned by 45 degrees, the gate runs from about (-1.4, 1.4) to (1.4, -1.4) in x and z. Its
    // bounding box includes (1, 1), but the player there is 1.41 from the wall and reaches only
    // 0.71 towards it.
    player->SetPosition({1, 0, 1});
    EXPECT_THAT(Step(), IsEmpty());
    player->SetPosition({1, 0, -1});
    EXPECT_THAT(Step(), ElementsAre("player enters gate"));
}

TEST_F(TriggerTest, DeactivationForgetsAPairSilently) {
    const Ref<SceneObject> gate = AddTrigger("gate", 0);
    Step();
    // The pair is dropped without an exit report, so coming back in the same place counts as a new
    // entry.
    player->SetActive(false);
    EXPECT_THAT(Step(), IsEmpty());
    player->SetActive(true);
    EXPECT_THAT(Step(), ElementsAre("player enters gate"));
    Destroy(gate);
    Step();
    EXPECT_THAT(MoveTo(5), IsEmpty());
}

TEST_F(TriggerTest, PairsAreCheckedAgainBeforeEachCall) {
    const Ref<SceneObject> bomb = AddTrigger("bomb", 1);
    const Ref<SceneObject> coin = AddTrigger("coin", 1.5f);
    const Ref<SceneObject> portal = AddTrigger("portal", 2);
    AddTrigger("wall", 3);
    bomb->GetComponent<Doorman>()->AfterEnter = [&] {
        DestroyImmediate(coin);
        DestroyImmediate(bomb);
    };
    portal->GetComponent<Doorman>()->AfterEnter = [&] { player->SetPosition({0, 0, 100}); };
    Step();
    // The way meets all four triggers. The bomb destroys the coin and itself, and the portal takes
    // the player away before the wall's turn, so coin and wall are not called. The bomb, being
    // gone, reports no exit in the next frame.
    EXPECT_THAT(MoveTo(3), ElementsAre("player enters bomb", "player enters portal"));
    EXPECT_THAT(Step(), ElementsAre("player leaves portal"));
}

} // namespace
} // namespace Quenlo::Engine
