/*
 * Checks which shot is live and where the camera looks, using a cooked rig and a character that
 * the tests place by hand. The controller chooses a shot and moves a target from the runner model,
 * then the frame lets the rig blend and move the eye. Blends take many frames, so tests film long
 * enough to finish one or deliberately stop in the middle.
 */
#include "engine/camera_rig/CameraRigBrain.h"
#include "engine/camera_rig/ShotSwitcher.h"
#include "engine/render/Camera.h"
#include "model/config/settings/RunnerSettings.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/world/camera/RunnerCameraController.h"
#include "runner/world/camera/RunnerCameraSelector.h"
#include "runner/world/curvature/WorldReCenteringController.h"
#include "support/CookedAssets.h"
#include "support/TrackTest.h"
#include "support/VectorMatchers.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using namespace Engine;
using enum RunnerCameraType;
using testing::ElementsAre;

class RunnerCameraTest : public TrackTest {
protected:
    RunnerCameraTest() {
        eye->AddComponent<Camera>();
        eye->AddComponent<CameraRigBrain>();
        character.SetDependencies(runner, registry, LoadCooked<CharacterRunnerProperties>("runner/physics"), nullptr,
                                  nullptr, nullptr, {});
        // The track, the runner's state and the model have to be set before the controller is
        // initialised. Two frames then let the rig settle.
        Start({MakeBlock("road")});
        runner.State = CharacterRunnerStateId::Run;
        runner.OnGround = true;
        camera.RunnerModel = runner;
        camera.Init(selector, character);
        Film(2);
    }

    // The controller moves the target before each frame, so the rig follows this frame's position
    // and not the last one's.
    void Film(int frames) {
        for (int frame = 0; frame < frames; ++frame) {
            camera.OnUpdate(FrameTime);
            Frames();
        }
    }

    Vector3 Target() const { return selector->GetOwner().Find("RunnerCameraTarget")->GetPosition(); }

    std::vector<std::string> EnabledShots() const {
        std::vector<std::string> names;
        for (const Ref<Shot>& shot : rig->GetShots())
            if (shot->IsEnabled())
                names.emplace_back(shot->GetName());
        return names;
    }

    Ref<SceneObject> eye = SceneObject::Create("eye");
    Ref<RunnerCameraSelector> selector = InstantiateCooked<RunnerCameraSelector>("tests/runner/camera_rig");
    Ref<ShotSwitcher> rig = selector->GetOwner().GetComponentInChildren<ShotSwitcher>();
    CharacterRunnerController character;
    RunnerCameraController camera;
};

TEST_F(RunnerCameraTest, EveryShotComesOnShowAndTheOthersAreSwitchedOffAfterTheBlend) {
    for (const RunnerCameraType type : EnumValues<RunnerCameraType>()) {
        // Custom is no shot to change to, and asking for it throws.
        if (type == Custom)
            continue;
        camera.ChangeCamera(type);
        Film(80);
        EXPECT_EQ(rig->GetLiveShot()->GetName(), EnumName(type));
        EXPECT_THAT(EnabledShots(), ElementsAre(EnumName(type)));
        EXPECT_EQ(runner.CameraType, type);
    }
    EXPECT_THROW(camera.ChangeCamera(Custom), ArgumentOutOfRangeException);
}

TEST_F(RunnerCameraTest, RecentringOffTheCentreLineLeavesThePictureAsItIs) {
    registry.CharacterController = character;
    registry.CameraController = camera;
    registry.Add(std::make_shared<WorldReCenteringController>());
    runner.Position = {40, 0, 1600};
    Film(120);
    // Taken once the camera has settled, so any later difference comes from the recentring alone.
    const Vector3 fromRunner = eye->GetPosition() - runner.Position;

    registry.OnUpdate(FrameTime);
    Film(1);
    // The sideways 40 is taken out as well as the 1600 along the track.
    EXPECT_THAT(runner.Position, IsNear(0, 0, 0));
    EXPECT_THAT(eye->GetPosition(), IsNear(fromRunner.x, fromRunner.y, fromRunner.z));
}

TEST_F(RunnerCameraTest, OfQuickChangesTheLastWinsAndAShotThatIsBackStaysOn) {
    camera.ChangeCamera(Top);
    camera.ChangeCamera(Front);
    Film(10);
    EXPECT_EQ(rig->GetLiveShot()->GetName(), "Front");
    // After 10 frames the blends are still running, so the shots being left must stay enabled.
    EXPECT_THAT(EnabledShots(), ElementsAre("Behind", "Front", "Top"));
    // Behind was due to be switched off. Returning to it has to cancel that, or it would go dark
    // while live.
    camera.ChangeCamera(Behind);
    Film(110);
    EXPECT_THAT(EnabledShots(), ElementsAre("Behind"));
}

TEST_F(RunnerCameraTest, APassingShotGivesWayToWhatCameBeforeItOrSince) {
    camera.ChangeCamera(Behind25);
    camera.BeginShot(SpeedBoost);
    camera.BeginShot(BigJump);
    // Ending a passing shot that is no longer on show leaves the newer one alone.
    camera.EndShot(SpeedBoost);
    EXPECT_EQ(camera.GetCurrentShot(), BigJump);
    EXPECT_EQ(camera.GetLastingShot(), Behind25);
    camera.EndShot(BigJump);
    EXPECT_EQ(camera.GetCurrentShot(), Behind25);

    camera.BeginShot(Shake);
    // A lasting change made during a passing shot becomes what follows it, in place of the shot
    // from before.
    camera.ChangeCamera(Front);
    camera.EndShot(Shake);
    EXPECT_EQ(camera.GetCurrentShot(), Front);
}

TEST_F(RunnerCameraTest, TheTargetSitsOutAJumpGoesMostOfTheWayToALaneAndFreezesOnDeath) {
    runner.OnGround = false;
    runner.Position = {1, 1.4f, 10};
    runner.PathFollower.LateralOffset = 1;
    Film(30);
    // A lane offset of 1 moves the target by 0.7, and a jump of 1.4 does not lift it.
    EXPECT_THAT(Target(), IsNear(0.7f, 0, 10));
    runner.Position.y = 4;
    Film(1);
    // Higher up, the target follows 1.5 below the runner: 4 gives 2.5.
    EXPECT_FLOAT_EQ(Target().y, 2.5f);
    runner.Position.y = 1;
    Film(1);
    // On the way down the target may not stay above the runner, so it drops from 2.5 to 1 instead
    // of waiting there.
    EXPECT_FLOAT_EQ(Target().y, 1);

    runner.State = CharacterRunnerStateId::Dead;
    runner.Position.z = 20;
    Film(1);
    // The runner is at 20, but the target stays where it was at death.
    EXPECT_FLOAT_EQ(Target().z, 10);
}

TEST_F(RunnerCameraTest, ATeleportCutsToTheNewPlaceAndKeepsTheShot) {
    camera.ChangeCamera(BehindFar);
    Film(90);
    const Vector3 offset = eye->GetPosition() - runner.Position;
    runner.Position = {40, 0, 900};
    // Without this call the camera would travel to the new place. With it, one frame is enough to
    // restore the old offset.
    camera.OnPlayerTeleport();
    Film(1);
    EXPECT_THAT(eye->GetPosition() - offset, IsNear(40, 0, 900));
    EXPECT_EQ(rig->GetLiveShot()->GetName(), "BehindFar");
}

} // namespace
} // namespace Quenlo::Vantrel::Runner
