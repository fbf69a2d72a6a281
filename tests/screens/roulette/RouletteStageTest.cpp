/*
 * Checks how the roulette's world view joins the camera stack and how it holds a character in
 * place. The fixture registers the game types, instantiates the cooked world and makes it visible
 * before a test body runs. The tests then hand that stage cameras or a character and read the
 * result from the scene.
 */
#include "boot/GameTypes.h"
#include "engine/render/Camera.h"
#include "screen_base/CameraOperatorComponent.h"
#include "screens/roulette/RouletteViews.h"
#include "support/CookedAssets.h"
#include "support/EngineTest.h"
#include "support/VectorMatchers.h"

namespace Quenlo::Vantrel {
namespace {

using namespace Engine;

class RouletteStageTest : public EngineTest {
protected:
    RouletteStageTest() {
        RegisterGameTypes();
        stage = InstantiateCooked<RouletteStateWorldView>("screens/roulette/world");
        stage->SetVisible(true);
    }

    Ref<RouletteStateWorldView> stage;
};

TEST_F(RouletteStageTest, TheFairIsDrawnOnceAndUnderTheUiForAsLongAsItsCameraIsSet) {
    const auto cameras = InstantiateCooked("tests/runner/outlook")->GetComponentInChildren<CameraOperatorComponent>();
    const Camera& world = *cameras->WorldCamera;
    // Copied by value, since SetCamera changes the stack in place and UnsetCamera must bring back
    // exactly these entries.
    const std::vector<Ref<Camera>> usual = world.Stack;
    const int fairLayer = stage->GetOwner().Find("sky")->Layer;

    stage->SetCamera(cameras);
    ASSERT_EQ(world.Stack.size(), usual.size() + 1);
    EXPECT_TRUE(world.Stack.front()->ShowsLayer(fairLayer));
    // If the world camera showed this layer too, the fair would be drawn twice.
    EXPECT_FALSE(world.ShowsLayer(fairLayer));

    stage->UnsetCamera();
    EXPECT_TRUE(world.Stack == usual);
}

TEST_F(RouletteStageTest, TheCharactersPivotStaysOnTheSpawnPointWhereverItsMovesTakeIt) {
    const Vector3 spawn = stage->CharacterSpawnPoint->GetPosition();
    const Ref<SceneObject> character = SceneObject::Create("Character", stage->CharacterSpawnPoint);
    const Ref<SceneObject> body = SceneObject::Create("Body", character);
    stage->SetCharacterPosition(*character, body);

    // The second pose also moves sideways, so cancelling the height alone would not pass.
    for (const Vector3& posed : {Vector3(0, 0.5f, 0), Vector3(0.3f, 1.2f, -0.2f)}) {
        body->SetLocalPosition(posed);
        Frames();
        EXPECT_THAT(body->GetPosition(), IsNear(spawn.x, spawn.y, spawn.z));
    }
}

} // namespace
} // namespace Quenlo::Vantrel
