// The cameras, the bend and the light. With KQ_PICTURES set, the last test writes a picture of each mood.

#include "core/math/Rotations.h"
#include "core/math/Scalars.h"
#include "engine/camera_rig/CameraRigBrain.h"
#include "engine/camera_rig/Shot.h"
#include "engine/platform/Screen.h"
#include "engine/render/WorldBend.h"
#include "model/config/settings/LightingSettingsAsset.h"
#include "runner/world/ambient/LightingSettingsApplier.h"
#include "runner/world/ambient/SkyDomeView.h"
#include "runner/world/curvature/WorldCurvature.h"
#include "screen_base/CameraOperatorComponent.h"
#include "settings/PerformanceSettingsHelper.h"
#include "support/CookedAssets.h"
#include "support/DrawingTest.h"
#include "support/VectorMatchers.h"

namespace Quenlo::Vantrel::Runner {
namespace {

using namespace Engine;
namespace Lighting = LightingSettingsApplier;

class OutlookTest : public DrawingTest {
protected:
    OutlookTest() {
        // The base fixture's camera has to go before the cooked scene brings its own. The camera
        // member is pointed at the scene's world camera below.
        DestroyImmediate(Ref<SceneObject>(camera->GetOwner()));
        Screen::SetSize({540, 960});
        root = InstantiateCooked("tests/runner/outlook");
        cameras = root->GetComponentInChildren<CameraOperatorComponent>();
        shot = root->GetComponentInChildren<CameraShot>();
        sun = root->GetComponentInChildren<Light>();
        camera = cameras->WorldCamera;
        secondary = root->FindDescendant("secondaryCamera")->GetComponent<Camera>();
    }

    static std::shared_ptr<LightingSettingsAsset> Mood(const std::string& name) {
        return LoadCooked<LightingSettingsAsset>("eras/prehistoric/moods/" + name);
    }

    // The dome is created with the colours of its asset, so the last call hands it the mood in
    // force. Without that, a dome added after a mood was applied would not match it.
    static Ref<SkyDomeView> AddDome() {
        const Ref<SkyDomeView> dome = InstantiateCooked<SkyDomeView>("eras/prehistoric/sky");
        dome->OnSpawn();
        Lighting::SetCurrentSkyDomeShaderPropertiesToLightingSettings(*dome);
        return dome;
    }

    // Reads the colour from the material that the dome draws with, so it shows what the lighting
    // code wrote and not what the mood asks for.
    static Color ZenithOf(const SkyDomeView& dome) {
        return dome.GetOwner().Find("above")->GetComponent<MeshRenderer>()->GetSharedMaterial()->GetColor("_SkyColor");
    }

    /// The bend that the camera draws with, as a curvature along the world's axes.
    static Vector3 CurvatureSeenBy(Camera& viewer) {
        // The bend is set up for one camera's drawing, so the globals have to be read between its
        // begin and end events. Ending the drawing afterwards keeps this reading from leaking into
        // the next camera's.
        Camera::OnBeginRendering().Raise(viewer);
        const Vector3 curvature = WorldBend::FromGlobals().PerSquareUnit * 1000.f;
        Camera::OnEndRendering().Raise(viewer);
        return curvature;
    }

    Ref<SceneObject> root;
    Ref<CameraOperatorComponent> cameras;
    Ref<Camera> secondary;
    Ref<CameraShot> shot;
    Ref<Light> sun;
};

TEST_F(OutlookTest, AShotFollowsTheShapeOfTheScreen) {
    // Screen size, field of view and pitch. The 630 by 960 screen lies between the first and the
    // square one, and gets 54 and 0, midway between 58 and 50 and between -4 and 4.
    const std::tuple<glm::ivec2, float, float> cases[] = {
        {{540, 960}, 58, -4}, {{300, 1000}, 70, -10}, {{1000, 1000}, 50, 4}, {{630, 960}, 54, 0}};
    for (const auto& [size, fieldOfView, pitch] : cases) {
        Screen::SetSize(size);
        Frames();
        const Vector3 angles = shot->GetOwner().GetLocalEulerAngles();
        EXPECT_NEAR(shot->Lens.FieldOfView, fieldOfView, 0.05f) << size.x;
        // Compared as a difference of angles, since a pitch of -4 may be read back as 356.
        EXPECT_NEAR(DeltaAngle(pitch, angles.x), 0, 0.05f) << size.x;
        EXPECT_NEAR(angles.y, 30, 0.01f) << size.x;
    }
}

// The culling matrix is an optional override: it appears on the world camera when drawing begins
// and is gone when drawing ends. The secondary camera gets none.
TEST_F(OutlookTest, OnlyTheWorldCameraCullsWidelyAndOnlyWhileItDraws) {
    Camera::OnBeginRendering().Raise(*camera);
    Camera::OnBeginRendering().Raise(*secondary);
    EXPECT_TRUE(camera->CullingMatrix);
    EXPECT_FALSE(secondary->CullingMatrix);
    Camera::OnEndRendering().Raise(*camera);
    EXPECT_FALSE(camera->CullingMatrix);
}

TEST_F(OutlookTest, ABendNeverJumpsAndIsSeenByTheMainCameraAlone) {
    WorldCurvatureView view;
    const auto curvatureAfter = [&](float seconds) {
        view.OnUpdate({}, Axis::Forward, seconds);
        return CurvatureSeenBy(*camera);
    };
    // The last argument skips the blend, so the 30 seconds do not count and the first update
    // already shows the full bend.
    view.SetCurvature({2, -1}, 30, true);
    EXPECT_THAT(curvatureAfter(0.1f), IsNear(2, -1, 0));
    view.SetCurvature({4, -1}, 2, false);
    // One of 2 seconds is halfway from 2 to 4.
    EXPECT_THAT(curvatureAfter(1), IsNear(3, -1, 0));
    // Two requests without an update between them. The new blend starts from the 3 now showing,
    // not from the 4 that was never reached, so 2 of its 4 seconds lead halfway from 3 to -1,
    // which is 1.
    view.SetCurvature({4, -1}, 100, false);
    view.SetCurvature({-1, -1}, 4, false);
    EXPECT_THAT(curvatureAfter(0), IsNear(3, -1, 0));
    EXPECT_THAT(curvatureAfter(2), IsNear(1, -1, 0));
    // An update that overshoots the blend stops at the target.
    EXPECT_THAT(curvatureAfter(9), IsNear(-1, -1, 0));
    EXPECT_THAT(CurvatureSeenBy(*cameras->UICamera), IsNear(0, 0, 0));

    // When running along x, the runner's right is -z, so a sideways bend of -1 appears as +1 on z.
    // The heading's y of 0.5 has no effect.
    view.OnUpdate({}, {1, 0.5f, 0}, 0);
    EXPECT_THAT(CurvatureSeenBy(*camera), IsNear(0, -1, 1)) << "turned by the heading, but not by the slope";
    WorldCurvatureView::SetActive(false);
    EXPECT_THAT(curvatureAfter(1), IsNear(0, 0, 0));
    WorldCurvatureView::SetActive(true);
    // The bend is active again here, so it is the cleaning that leaves nothing to show.
    view.Clean();
    EXPECT_THAT(curvatureAfter(1), IsNear(0, 0, 0));
}

TEST_F(OutlookTest, ASceneBendsOnlyWhileItsBehaviourIsEnabled) {
    root->Find("bend")->SetActive(true);
    Frames();
    EXPECT_THAT(CurvatureSeenBy(*camera), IsNear(0, -0.8f, 0));
    root->Find("bend")->SetActive(false);
    // No frame runs between the switch and this reading, so disabling has to take effect at once.
    EXPECT_THAT(CurvatureSeenBy(*camera), IsNear(0, 0, 0));
}

TEST_F(OutlookTest, FogEndsWithTheDrawDistanceEvenBeforeTheFirstRun) {
    LightingSettingsAsset mood;
    mood.FogEnd = 110;
    PerformanceSettingsHelper::SetQualityLevel(QualityType::High);
    // No draw distance has been set in this test, so the limit that cuts 110 to 106 comes without
    // one.
    EXPECT_EQ(Lighting::GetFogEndDistance(mood), 106);
    Lighting::SetCurrentDrawDistance(76);
    // Ten short of the draw distance of 76.
    EXPECT_EQ(Lighting::GetFogEndDistance(mood), 66);
    mood.FogStart = 60;
    // A later fog start moves the end from 66 to 71, which leaves 11 units of fog instead of 6.
    EXPECT_EQ(Lighting::GetFogEndDistance(mood), 71);
}

TEST_F(OutlookTest, MoodsBlendAndOutliveTheirSunAndDome) {
    PerformanceSettingsHelper::SetQualityLevel(QualityType::High);
    const auto noon = Mood("noon");
    const auto dusk = Mood("ember_dusk");
    Lighting::ApplyToRenderSettings(noon, sun);
    const Ref<SkyDomeView> dome = AddDome();
    // Only the yaw of 90 is added to the mood's own light rotation. The pitch of 10 is ignored.
    Lighting::RotateLightWithRunnerDirection(FromEuler({10, 90, 0}));
    EXPECT_THAT(sun->GetOwner().GetEulerAngles(), IsNear(noon->LightRotation.x, noon->LightRotation.y + 90, 0));

    Lighting::BlendNewRenderSettings(dusk);
    Lighting::BlendAppliedRenderSettings(0.5f);
    EXPECT_EQ(ZenithOf(*dome), Lerp(noon->Sky.ColorStart, dusk->Sky.ColorStart, 0.5f));
    EXPECT_EQ(Atmosphere::Current().FogColor, Lerp(noon->FogColor, dusk->FogColor, 0.5f));
    EXPECT_EQ(Atmosphere::Current().LowerFogColor, Lerp(noon->Ground.ColorStart, dusk->Ground.ColorStart, 0.5f));
    EXPECT_EQ(Atmosphere::Current().UpperFogColor, ZenithOf(*dome));
    // Beyond 1 the blend stays at the new mood. The runner's yaw still counts on top of the new
    // light rotation.
    Lighting::BlendAppliedRenderSettings(1.5f);
    EXPECT_THAT(sun->GetOwner().GetEulerAngles(), IsNear(dusk->LightRotation.x, dusk->LightRotation.y + 90, 0));

    // The dome is a separate object, so destroying the root, which holds the sun, would not take
    // it along. The lighting code must get through the next call with both gone.
    DestroyImmediate(Ref<SceneObject>(dome->GetOwner()));
    DestroyImmediate(root);
    Frames();
    PerformanceSettingsHelper::SetQualityLevel(QualityType::Low);
    Lighting::SetRenderSettingsPostBlending();
    // Low quality uses the mood's single low fog colour and leaves the lower one unset.
    EXPECT_EQ(Atmosphere::Current().FogColor, dusk->LowFogColor);
    EXPECT_FALSE(Atmosphere::Current().LowerFogColor);
}

TEST_F(OutlookTest, AScreenAfterARunIsLitLikeOneBeforeIt) {
    PerformanceSettingsHelper::SetQualityLevel(QualityType::High);
    const auto mood = Mood("noon");
    // Applies the mood and returns a snapshot. The tuple copies the values, which matters because
    // the Atmosphere is shared and changes with the next call.
    const auto light = [&] {
        Lighting::ApplyToRenderSettings(mood, sun);
        const Atmosphere& air = Atmosphere::Current();
        return std::tuple(sun->GetOwner().GetEulerAngles(), air.FogEnd, air.FogColor, air.Ambient);
    };
    const auto before = light();

    // A run leaves a draw distance and a heading behind. Both would alter the fog end and the
    // sun's angles of the next screen if the reset did not drop them.
    Lighting::SetCurrentDrawDistance(40);
    Lighting::RotateLightWithRunnerDirection(FromEuler({0, 46, 0}));
    Lighting::ResetRenderSettings();
    EXPECT_EQ(light(), before);

    PerformanceSettingsHelper::SetQualityLevel(QualityType::Low);
    // A change of quality shows once the mood is applied again.
    light();
    EXPECT_EQ(Atmosphere::Current().FogColor, mood->LowFogColor);
}

using SlowOutlookTest = OutlookTest;

TEST_F(SlowOutlookTest, EveryMoodKeepsTheTrailBrightAndColoursTheSky) {
    for (const float start : {-34.f, 86.f}) {
        const Ref<SceneObject> piece = InstantiateCooked("eras/prehistoric/pieces/waterfall_valley");
        piece->SetPosition({0, 0, start});
        piece->SetActive(true);
    }
    shot->GetOwner().SetEulerAngles({10, 0, 0});
    WorldCurvatureView bend;
    // Set at once and published by a single update, so the bend stays the same in all the
    // pictures.
    bend.SetCurvature({0, -0.8f}, 0, true);
    bend.OnUpdate({0, 0, 5.6f}, Axis::Forward, 0);
    const Ref<SkyDomeView> dome = AddDome();

    for (const QualityType quality : {QualityType::High, QualityType::Low}) {
        const bool isLow = quality == QualityType::Low;
        PerformanceSettingsHelper::SetQualityLevel(quality);
        // With the dome hidden, the background colour set below fills the sky, so low quality
        // expects the low fog colour where high quality expects the dome's.
        dome->GetOwner().SetActive(!isLow);
        shot->Lens.FarClip = PerformanceSettingsHelper::GetRenderDistance() - 2;
        // The far clip is changed on the shot, so the rig has to be updated before the camera
        // draws with it.
        cameras->UpdateCameraRigBrain();
        for (const std::string name : {"noon", "morning_mist", "golden_hour", "ember_dusk"}) {
            const auto mood = Mood(name);
            Lighting::ApplyToRenderSettings(mood, sun);
            camera->BackgroundColor = mood->LowFogColor;
            const Image picture = Rendering::Capture();
            EXPECT_GT(PixelAt(picture, 0.5f, 0.2f).R, 190) << name;
            EXPECT_THAT(PixelAt(picture, 0.4f, 0.99f), IsAbout(isLow ? mood->LowFogColor : mood->Sky.ColorStart, 0.2f))
                << name;
            SavePicture(name + (isLow ? "-low" : "-high"));
        }
    }
}

} // namespace
} // namespace Quenlo::Vantrel::Runner
