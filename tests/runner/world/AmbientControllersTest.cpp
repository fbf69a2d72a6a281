/*
 * Checks the mood and sky dome controllers by driving them through the registry and reading what
 * they leave behind. Moods show up in the global Atmosphere and in the main camera's background,
 * the dome in its object's position, angles and scale. Each test adds the controller it needs,
 * feeds it moods, track pieces or events, and updates the registry where time has to pass.
 */
#include "core/math/Scalars.h"
#include "engine/render/Camera.h"
#include "model/config/settings/LightingSettingsAsset.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/ambient/AmbientMoodController.h"
#include "runner/world/ambient/SkyDomeController.h"
#include "runner/world/camera/RunnerCameraController.h"
#include "runner/world/camera/RunnerCameraSelector.h"
#include "runner/world/curvature/WorldCurvature.h"
#include "support/CookedAssets.h"
#include "support/TrackTest.h"
#include "support/VectorMatchers.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using namespace Engine;

class AmbientControllersTest : public TrackTest {
protected:
    AmbientControllersTest() {
        eye->AddComponent<Camera>()->IsMain = true;
        const Ref<SceneObject> rig = SceneObject::Create("Rig");
        // Switched off before the selector joins it, so the registry gets a camera controller
        // without an active rig behind it.
        rig->SetActive(false);
        camera.Init(rig->AddComponent<RunnerCameraSelector>(), nullptr);
        registry.CameraController = camera;
    }

    static LightingSettingsApplier::Mood MakeMood(float fogStart, float blendDuration) {
        const auto mood = std::make_shared<LightingSettingsAsset>();
        mood->FogStart = fogStart;
        mood->BlendDuration = blendDuration;
        return mood;
    }

    // The update comes before the reading, so 0 seconds shows what takes effect without any time
    // passing.
    float FogStartAfter(float seconds) {
        registry.OnUpdate(seconds);
        return Atmosphere::Current().FogStart;
    }

    const Ref<SceneObject> eye = SceneObject::Create("Eye");
    RunnerCameraController camera;
};

TEST_F(AmbientControllersTest, TheFirstMoodShowsAtOnceAndLaterOnesAreBlendedTo) {
    const auto moods = std::make_shared<AmbientMoodController>();
    registry.Add(moods);
    moods->ChangeMood(MakeMood(10, 5));
    EXPECT_EQ(FogStartAfter(0), 10);

    const auto second = MakeMood(30, 4);
    moods->ChangeMood(second);
    // One of 4 seconds is a quarter of the way from 10 to 30.
    EXPECT_EQ(FogStartAfter(1), 15);
    // Neither a repeat of the mood already on its way nor null may restart or stop the blend: 2 of
    // 4 seconds give 20.
    moods->ChangeMood(second);
    moods->ChangeMood(nullptr);
    EXPECT_EQ(FogStartAfter(1), 20);

    moods->ChangeMood(MakeMood(50, 2));
    EXPECT_EQ(FogStartAfter(1), 30) << "halfway from the first, since the second was never reached";
    // The 7 seconds run far past the 2-second blend, which must stop at its target.
    EXPECT_EQ(FogStartAfter(7), 50);
    moods->ChangeMood(MakeMood(5, 0));
    EXPECT_EQ(FogStartAfter(0), 5);
}

TEST_F(AmbientControllersTest, APiecesMoodBeginsWhereThePieceDoesAndOutlastsIt) {
    const Color dusk = LoadCooked<LightingSettingsAsset>("eras/prehistoric/moods/ember_dusk")->LowFogColor;
    Start({MakeBlock("road"), MakeBlock("gate"), MakeBlock("road")});
    registry.Add(std::make_shared<AmbientMoodController>());
    Run(115);
    EXPECT_NE(Camera::GetMain()->BackgroundColor, dusk);
    Run(10);
    EXPECT_EQ(Camera::GetMain()->BackgroundColor, dusk);
    Run(120);
    EXPECT_EQ(Camera::GetMain()->BackgroundColor, dusk);
}

TEST_F(AmbientControllersTest, TheDomeStaysWithTheCameraAndTurnsWithTheBendWhileThePlayerLives) {
    eye->SetPosition({2, 3, 1500});
    WorldCurvatureView bend;
    bend.SetCurvature({-1, 0}, 1, true);
    // The dome controller is never handed this view, so the curvature reaches it through shared
    // state, which this update of 0 seconds fills.
    bend.OnUpdate({}, Axis::Forward, 0);

    Start({MakeBlock("road")});
    const Ref<SceneObject> world = SceneObject::Create("World");
    registry.Add(std::make_shared<SkyDomeController>(world, Era(1), QualityType::High));
    const Ref<SceneObject> dome = world->GetChild(0);
    registry.OnUpdate(0.1f);
    // The camera's height of 3 is left out.
    EXPECT_THAT(dome->GetPosition(), IsNear(2, 0, 1500));
    EXPECT_THAT(dome->GetEulerAngles(), IsNear(0, 2, 0));

    registry.TriggerRunnerEvent<RunnerEvent::WorldRecenter>(Vector3(0, 0, 1490));
    registry.OnUpdate(0.1f);
    registry.TriggerRunnerEvent<RunnerEvent::PlayerDeath>();
    registry.OnUpdate(0.1f);
    // 1500 less the shift of 1490.
    EXPECT_THAT(dome->GetPosition(), IsNear(2, 0, 10));
    registry.TriggerRunnerEvent<RunnerEvent::PlayerContinue>();
    registry.OnUpdate(0.1f);
    // Three updates have passed since the yaw was 2, yet only one update's worth of turning was
    // added.
    EXPECT_THAT(dome->GetEulerAngles(), IsNear(0, 4, 0));

    registry.TriggerLevelEvent(RunnerEvent::ViewDistanceSetting, true);
    EXPECT_FLOAT_EQ(dome->GetLocalScale().x, 0.99f) << "an event trigger's argument is no tier";
    registry.TriggerRunnerEvent<RunnerEvent::ViewDistanceSetting>(QualityType::Mid);
    EXPECT_FLOAT_EQ(dome->GetLocalScale().x, 0.66f);
}

} // namespace
} // namespace Quenlo::Vantrel::Runner
