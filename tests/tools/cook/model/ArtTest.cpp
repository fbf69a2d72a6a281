// These draw the cooked art with the game's renderer. With KQ_PICTURES set they write the pictures of docs/models.md.

#include "engine/animation/AnimationOverlay.h"
#include "engine/animation/Animator.h"
#include "engine/animation/playback/AnimatedField.h"
#include "engine/application/Application.h"
#include "engine/platform/Screen.h"
#include "engine/render/Atmosphere.h"
#include "support/CookedAssets.h"
#include "support/DrawingTest.h"

namespace Quenlo::Engine {
namespace {

// Every test starts with high quality, one sun and a background in the colour of the fog. It then
// frames its scene in one of two ways: LookAtWall gives a flat view for figures side by side,
// while LayTrack followed by LookDownTrack gives the view of a run.
class ArtTest : public DrawingTest {
protected:
    static constexpr int LowQuality = 0;
    static constexpr int HighQuality = 2;

    ArtTest() {
        Application::GetSettings().QualityLevel = HighQuality;
        const Ref<SceneObject> sun = SceneObject::Create("Sun");
        sun->SetEulerAngles({48, -35, 0});
        sun->AddComponent<Light>()->Tint = {1, 0.95f, 0.85f};
        camera->BackgroundColor = Atmosphere::Current().FogColor;
    }

    /// Brolo at a moment of a move, given as a share of its length.
    static Ref<SceneObject> AddBrolo(const std::string& move, float moment, Vector3 position, float heading) {
        const Ref<SceneObject> brolo = InstantiateCooked("tests/art/brolo");
        brolo->SetPosition(position);
        brolo->SetEulerAngles({0, heading, 0});
        const auto clip = LoadCooked<AnimationClip>("characters/moves/" + move);
        // The share becomes a time in the clip, so 0.36 of a clip of 2 seconds is its pose at 0.72
        // seconds.
        AnimationOverlay().Apply(*brolo->GetComponent<Animator>(),
                                 std::array{ClipSample{clip, moment * clip->Duration}});
        return brolo;
    }

    void LookAtWall(glm::ivec2 pixels, float height) {
        Screen::SetSize(pixels);
        camera->Orthographic = true;
        camera->OrthographicSize = height / 2;
        // OrthographicSize is half the visible height, so the lower edge lies at -0.1 whatever
        // height is asked for. With 7.5 the picture shows -0.1 to 7.4.
        camera->GetOwner().SetPosition({0, height / 2 - 0.1f, -60});
    }

    // Needs LayTrack first, which creates the sky. Sky and bending pivot both move with the eye,
    // so that each stop along the track is seen alike.
    void LookDownTrack(Vector3 eye, Vector3 eulerAngles) {
        camera->GetOwner().SetPosition(eye);
        camera->GetOwner().SetEulerAngles(eulerAngles);
        sky->SetPosition(eye);
        Shader::Globals().SetVector("_BendingPivot", {eye, 0});
    }

    void LayTrack() {
        sky = InstantiateCooked("eras/prehistoric/sky");
        // The last eye stands at z 68 and sees as far as 198, beyond the 120 where the second
        // piece begins.
        for (const float start : {0.f, 120.f}) {
            const Ref<SceneObject> piece = InstantiateCooked("eras/prehistoric/pieces/waterfall_valley");
            piece->SetPosition({0, 0, start});
            piece->SetActive(true);
        }
        Screen::SetSize({540, 960});
        camera->FieldOfView = 58;
        camera->FarClip = 130;
        Atmosphere::Current().Fog = true;
        Atmosphere::Current().FogEnd = 135;
        Shader::Globals().SetVector("_BendingFactor", {0, -0.008f, 0, 0});
    }

    /// Looks at the middle of the screen, from just below the horizon down to the runner's ears.
    static bool SkyShowsThroughTheTrail() {
        // The area is fixed in pixels and only fits the 540 by 960 screen that LayTrack sets. A
        // single pixel with more blue than red counts as sky.
        const Image picture = Rendering::Capture();
        for (int y = 430; y < 520; ++y) {
            for (int x = 240; x < 300; ++x) {
                if (picture.GetPixel(x, y).B > picture.GetPixel(x, y).R)
                    return true;
            }
        }
        return false;
    }

    Ref<SceneObject> sky;
};

TEST_F(ArtTest, TheValleyHasNoGapsBetweenItsLevelsOfDetailAndFitsInAFrame) {
    LayTrack();
    for (const auto& [quality, budget] : {std::pair(LowQuality, 40'000), {HighQuality, 120'000}}) {
        Application::GetSettings().QualityLevel = quality;
        for (const int z : {2, 36, 68}) {
            const Ref<SceneObject> brolo = AddBrolo("run", 0.36f, {0, 0, z + 5.6f}, 0);
            InstantiateCooked("characters/shadow", brolo);
            LookDownTrack({0, 3.1f, z}, {10, 0, 0});
            // The capture in this check comes before the triangles are read, so the count belongs
            // to this view. The limits are 26,666 triangles at low quality and 80,000 at high.
            EXPECT_FALSE(SkyShowsThroughTheTrail()) << "at " << z;
            // The rest of the budget is for obstacles, gold and effects.
            EXPECT_LT(Rendering::GetStatistics().Triangles, budget * 2 / 3) << "at " << z;
            SavePicture(fmt::format("valley-{}-{}", quality, z));
            // Otherwise he would still stand on the track, and be counted, in the next view.
            brolo->SetActive(false);
        }
    }
}

TEST_F(ArtTest, BrolosEyesShowTheirPictureUntilHeBlinks) {
    LookAtWall({1500, 560}, 1.95f);
    const auto countIrisPixels = [&] {
        const Image picture = Rendering::Capture();
        int count = 0;
        // Rows count from the top, so only the upper half of the picture is searched for the iris
        // colour.
        for (int y = 0; y < picture.Height / 2; ++y) {
            for (int x = 0; x < picture.Width; ++x)
                count += picture.GetPixel(x, y).R < 60 && picture.GetPixel(x, y).G > 100;
        }
        return count;
    };
    // The blinking figure has to be checked while it is alone, because the open eyes added next
    // would spoil a count of 0.
    const Ref<SceneObject> blinking = AddBrolo("blink", 0.4f, {2, 0, 0}, 180);
    // In the game his head does so while its lids are flat.
    for (const char* eyeball : {"LeftEyeball", "RightEyeball"})
        blinking->FindDescendant(eyeball)->SetLocalScale({});
    EXPECT_EQ(countIrisPixels(), 0);
    AddBrolo("idle", 0, {-2, 0, 0}, 180);
    EXPECT_GT(countIrisPixels(), 20);

    // These two only complete the saved picture. They come after the counts, which they would
    // change.
    AddBrolo("idle", 0.34f, {-0.65f, 0, 0}, 130);
    AddBrolo("idle", 0, {0.7f, 0, 0}, 20);
    SavePicture("brolo");
}

TEST_F(ArtTest, NoMoveSinksAFootIntoTheGroundAndTheSlideStaysLow) {
    constexpr int Frames = 8;
    LookAtWall({1600, 924}, 7.5f);
    // Each row holds a move, its heading and the height of its own ground, so all moves fit in one
    // picture. Joint heights are measured from that ground.
    const std::tuple<std::string, float, float> rows[] = {
        {"idle", 160, 5.55f}, {"run", 115, 3.65f}, {"jump", 130, 1.68f}, {"slide", 135, 0.05f}};
    for (const auto& [move, heading, height] : rows) {
        // The moments run from 0 to 7/8 of the move, and the figures stand from x -5.4 to 5.45,
        // within the 13 units that the picture is wide.
        for (int frame = 0; frame < Frames; ++frame) {
            const Ref<SceneObject> brolo =
                AddBrolo(move, frame / float{Frames}, {1.55f * frame - 5.4f, height, 0}, heading);
            const auto heightOf = [&](const char* joint) {
                return FindAnimationTarget(*brolo, joint)->GetPosition().y - height;
            };
            EXPECT_GT(std::min(heightOf("LeftFoot"), heightOf("RightFoot")), 0.03f) << move << " " << frame;
            // The first and last frames are left out, as he may still be going down or getting up
            // there.
            if (move == "slide" && frame > 0 && frame < Frames - 1) {
                EXPECT_LT(heightOf("LeftEarTip"), 0.7f) << frame;
            }
        }
    }
    SavePicture("moves");
}

} // namespace
} // namespace Quenlo::Engine
