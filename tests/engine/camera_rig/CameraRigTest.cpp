/*
 * Checks how a camera brain picks among shots, blends between them and lets them follow a target,
 * by reading back where the camera ends up. The fixture puts the brain on the camera and makes a
 * runner to film; the tests add shots or a whole switcher, change them, then run frames or call
 * Advance(0) to evaluate without time passing. One-second linear blends turn frame counts directly
 * into expected positions.
 */
#include "core/math/Rotations.h"
#include "engine/animation/Animator.h"
#include "engine/camera_rig/CameraRigBrain.h"
#include "engine/camera_rig/ShotSwitcher.h"
#include "support/DrawingTest.h"
#include "support/VectorMatchers.h"

namespace Quenlo::Engine {
namespace {

class CameraRigTest : public DrawingTest {
protected:
    // A power of two, so sixteen ticks add up to exactly one second without rounding.
    static constexpr float Tick = 1.f / 16;
    static constexpr ShotBlend OneSecond{1, Easing::Linear};

    static Ref<CameraShot> AddShot(const std::string& name, Vector3 offset, const Ref<SceneObject>& parent = nullptr) {
        const Ref<CameraShot> shot = SceneObject::Create(name, parent)->AddComponent<CameraShot>();
        shot->GetOwner().SetLocalPosition(offset);
        // The same vector serves twice: a shot without a target stands at its position, while one
        // that follows uses the offset.
        shot->Offset = offset;
        return shot;
    }

    /// Films the runner from behind or from the front, as the triggers of those names say.
    Ref<ShotSwitcher> AddSwitcher() {
        const Ref<SceneObject> object = SceneObject::Create("rig");
        const Ref<ShotSwitcher> switcher = object->AddComponent<ShotSwitcher>();
        switcher->Follow = switcher->LookAt = runner;
        switcher->DefaultBlend = OneSecond;
        AddShot("Behind", {0, 2, -4}, object);
        // The high priority must not count here: the switcher chooses by its selector's state, and
        // the brain still sees the switcher as live.
        AddShot("Front", {0, 2, 4}, object)->Priority = 99;

        const auto controller = std::make_shared<AnimatorController>();
        AnimatorLayer& layer = controller->Layers.emplace_back();
        for (const char* name : {"Behind", "Front"}) {
            controller->Parameters.push_back({name});
            layer.States.push_back({name});
            layer.AnyStateTransitions.push_back({name, {{name}}});
        }
        switcher->Selector = object->AddComponent<Animator>();
        switcher->Selector->SetController(controller);
        return switcher;
    }

    const Ref<CameraRigBrain> brain = camera->GetOwner().AddComponent<CameraRigBrain>();
    const Ref<SceneObject> runner = SceneObject::Create("runner");
};

TEST_F(CameraRigTest, AHigherPriorityTakesOverAndHandsBack) {
    const Ref<CameraShot> intro = AddShot("intro", {10, 0, 0});
    intro->Lens.FieldOfView = 40;
    intro->BlendOut = OneSecond;
    const Ref<CameraShot> usual = AddShot("usual", {2, 0, 0});
    brain->Advance(0);
    EXPECT_THAT(camera->GetPosition(), IsNear(2, 0, 0)) << "of equals the newer is live";

    intro->Priority = 20;
    Frames(1, Tick);
    EXPECT_THAT(camera->GetPosition(), IsNear(10, 0, 0));

    intro->Priority = 0;
    Frames(4, Tick);
    // The outgoing shot vanishes a quarter of the way through, yet the blend must go on. After 8
    // of 16 ticks the camera is halfway from 10 to 2, at 6.
    DestroyImmediate(intro->GetOwner());
    Frames(4, Tick);
    EXPECT_TRUE(brain->IsBlending());
    EXPECT_EQ(brain->GetLiveShot(), usual);
    EXPECT_THAT(camera->GetPosition(), IsNear(6, 0, 0));
    EXPECT_FLOAT_EQ(camera->FieldOfView, 50);
    Frames(8, Tick);
    EXPECT_FALSE(brain->IsBlending());
}

TEST_F(CameraRigTest, AShotLagsAlongItsTargetsAxesUntilItForgets) {
    const Ref<CameraShot> shot = AddShot("chase", {0, 0, -4});
    shot->Follow = shot->LookAt = runner;
    shot->Lag = {1, 0, 0};
    runner->SetEulerAngles({0, 90, 0});
    Frames(1, Tick);
    EXPECT_THAT(camera->GetPosition(), IsNear(-4, 0, 0));
    EXPECT_THAT(camera->GetForward(), IsNear(1, 0, 0));

    runner->SetPosition({10, 0, 1});
    Frames(16, Tick);
    // With a yaw of 90 the target's forward is world X and its sideways axis is world Z. Only
    // sideways lags, so X arrives at 10 - 4 = 6 at once, while Z has covered 1 - 1/e, about 0.63,
    // after one second.
    EXPECT_THAT(camera->GetPosition(), IsNear(6, 0, 1 - std::exp(-1.f)));
    shot->ForgetPreviousState();
    brain->Advance(0);
    EXPECT_THAT(camera->GetPosition(), IsNear(6, 0, 1));

    // A jump of 55 in one tick is not lagged; with the lag, only about 3.3 of it would be covered.
    runner->SetPosition({10, 0, 56});
    Frames(1, Tick);
    EXPECT_THAT(camera->GetPosition(), IsNear(6, 0, 56));

    shot->Shake = Vector3(5);
    Frames();
    EXPECT_GT(AngleBetween(camera->GetForward(), Axis::Right), 1);
    EXPECT_THAT(shot->GetOwner().GetForward(), IsNear(1, 0, 0));
}

TEST_F(CameraRigTest, ATriggerSwingsTheCameraRoundARunnerAndMayBeInterrupted) {
    const Ref<ShotSwitcher> switcher = AddSwitcher();
    Frames(1, Tick);
    EXPECT_EQ(brain->GetLiveShot(), switcher);

    Vector3 lastOffset(0, 2, -4);
    const auto runFor = [&](int frames) {
        for (int frame = 0; frame < frames; ++frame) {
            runner->SetPosition(runner->GetPosition() + Vector3(0, 0, 2));
            Frames(1, Tick);
            const Vector3 offset = camera->GetPosition() - runner->GetPosition();
            // The blend must go round the runner at radius 4, where a straight line between the
            // offsets would pass over it. Half a circle is about 12.6 units, or 0.8 a tick, so a
            // step of 1.5 would betray a jump.
            EXPECT_NEAR(std::hypot(offset.x, offset.z), 4, 0.01f);
            EXPECT_LT(AngleBetween(camera->GetForward(), -offset), 0.1f);
            EXPECT_LT(glm::distance(offset, std::exchange(lastOffset, offset)), 1.5f);
        }
    };
    switcher->Selector->SetTrigger("Front");
    runFor(8);
    EXPECT_TRUE(switcher->IsBlending());
    EXPECT_EQ(switcher->GetLiveShot(), switcher->GetShots()[1]);
    EXPECT_NEAR(lastOffset.z, 0, 0.01f);

    switcher->Selector->SetTrigger("Behind");
    runFor(16);
    EXPECT_FALSE(switcher->IsBlending());
    EXPECT_THAT(lastOffset, IsNear(0, 2, -4));
}

TEST_F(CameraRigTest, ARigThatWasSwitchedOffCutsToTheFirstEnabledShot) {
    brain->DefaultBlend = OneSecond;
    const Ref<ShotSwitcher> switcher = AddSwitcher();
    Frames();
    switcher->GetShots()[0]->SetEnabled(false);
    switcher->GetOwner().SetActive(false);
    runner->SetPosition({0, 0, 100});
    Frames();
    EXPECT_THAT(camera->GetPosition(), IsNear(0, 2, -4));

    // Despite one-second blends on both brain and switcher, the camera is at the front shot at
    // once, at 100 + 4, since the shot behind is disabled.
    switcher->GetOwner().SetActive(true);
    Frames();
    EXPECT_THAT(camera->GetPosition(), IsNear(0, 2, 104));
}

} // namespace
} // namespace Quenlo::Engine
