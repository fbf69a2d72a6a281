/*
 * Drives the camera operator of a cooked scene through its public calls and reads the results off
 * the two cameras themselves. The fixture starts at the scene root, finds the operator below it
 * and takes the world camera from the operator, so the members must be initialised in that order.
 * One test changes layers, camera stack and culling mask and then undoes them; the other catches a
 * lens blend halfway.
 */
#include "engine/camera_rig/Shot.h"
#include "engine/render/Camera.h"
#include "model/config/settings/GameLayers.h"
#include "screen_base/CameraOperatorComponent.h"
#include "support/CookedAssets.h"
#include "support/EngineTest.h"
#include "support/VectorMatchers.h"

namespace Quenlo::Vantrel {
namespace {

using namespace Engine;

class CameraOperatorTest : public EngineTest {
protected:
    const Ref<SceneObject> root = InstantiateCooked("tests/runner/outlook");
    const Ref<CameraOperatorComponent> cameras = root->GetComponentInChildren<CameraOperatorComponent>();
    const Ref<Camera> camera = cameras->WorldCamera;
    const Ref<Camera> secondary = root->FindDescendant("secondaryCamera")->GetComponent<Camera>();
};

TEST_F(CameraOperatorTest, AnObjectIsDrawnOverTheUiUntilTheCamerasAreReset) {
    const LayerMask authoredMask = camera->CullingMask;
    const Ref<SceneObject> hero = SceneObject::Create("Hero");
    const Ref<SceneObject> shadow = SceneObject::Create("Shadow", hero);
    const Ref<SceneObject> hat = SceneObject::Create("Hat", shadow);
    // The shadow is the exception in the chain: it keeps its layer 22, yet the walk goes on below
    // it and moves the hat to 20, although the hat is inactive.
    shadow->Layer = GameLayers::Immutable;
    hat->SetActive(false);

    cameras->WorldCameraDefaultCullingMask();
    cameras->RenderObjectOnTopOfEverything(*hero, true);
    EXPECT_THAT((std::array{hero->Layer, shadow->Layer, hat->Layer}), testing::ElementsAre(20, 22, 20));
    EXPECT_TRUE(camera->Stack == (std::vector{cameras->UICamera, secondary}));
    EXPECT_TRUE(secondary->IsActiveAndEnabled());

    cameras->ResetToDefault();
    EXPECT_TRUE(camera->Stack == (std::vector{secondary, cameras->UICamera}));
    EXPECT_FALSE(secondary->IsActiveAndEnabled());
    EXPECT_EQ(camera->CullingMask, authoredMask);
    // The stack holds two cameras after the reset, so index 3 lies past its end and must throw.
    EXPECT_THROW(cameras->AddAdditionalCameraAt(3, secondary), ArgumentOutOfRangeException);
}

TEST_F(CameraOperatorTest, TheSecondaryCameraTakesTheLensThatTheWorldCameraIsBlendingTo) {
    cameras->UpdateCameraRigBrain();
    EXPECT_THAT(camera->GetPosition(), IsNear(0, 3.1f, 0));

    const Ref<CameraShot> closeUp = SceneObject::Create("CloseUp")->AddComponent<CameraShot>();
    closeUp->Lens.FieldOfView = 30;
    closeUp->BlendIn = ShotBlend{.Seconds = 1};
    // Five frames are far less than the blend's one second, so the world camera is still above 50
    // degrees while the secondary one must already have the final 30.
    Frames(5);
    cameras->EnableSecondaryWorldCamera(true, true);
    EXPECT_GT(camera->FieldOfView, 50);
    EXPECT_EQ(secondary->FieldOfView, 30);
}

} // namespace
} // namespace Quenlo::Vantrel
