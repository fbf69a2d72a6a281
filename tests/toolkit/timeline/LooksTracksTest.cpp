/*
 * Animates and swaps the materials of one renderer through timeline clips and checks that playback
 * leaves no trace. The fixture gives the renderer a shared material and points a shading component
 * at it; property clips work on a copy, while other clips append or replace materials or toggle
 * the renderer. Tests compare materials by identity as well as by value, because the original
 * object has to come back after a pause, a stop or the end.
 */
#include "engine/render/MeshRenderer.h"
#include "support/CookedAssets.h"
#include "support/TimelineTest.h"
#include "toolkit/timeline/looks/MaterialClips.h"
#include "toolkit/timeline/looks/RendererTrack.h"
#include "toolkit/timeline/looks/ShaderPropertyClip.h"
#include "toolkit/timeline/looks/ShaderPropertyTrack.h"
#include "toolkit/timeline/looks/TimelineShaderComponent.h"

namespace Quenlo::Timeline {
namespace {

using namespace Engine;
using testing::ElementsAre;

class LooksTracksTest : public TimelineTest {
protected:
    LooksTracksTest() {
        shared->SetColor("_Color", Color::Black);
        renderer->SetSharedMaterial(shared);
        shading->TargetRenderer = renderer;
        // The clips mostly end at 1, so this keeps the director playing for a while after them.
        director->Timeline->MinimumDuration = 2;
    }

    ShaderPropertyClip& AddPropertyClip(const std::string& property, SupportedTypes type) {
        // A new track is made for each call, so several properties can be animated at the same
        // time.
        auto& clip = AddClip<ShaderPropertyClip>(AddTrack<ShaderPropertyTrack>(shading), 0, 1);
        clip.TrackShaderPropertyName = property;
        clip.TrackShaderPropertyType = type;
        return clip;
    }

    Material& Shown() const { return *renderer->GetSharedMaterial(); }

    std::shared_ptr<Material> shared = std::make_shared<Material>(LoadCooked<Shader>("shaders/lit"));
    // Members are initialized in this order, so the copy needs shared above it and is made before
    // the constructor body sets the colour to black.
    std::shared_ptr<Material> flash = shared->Copy("Flash");
    Ref<Renderer> renderer = object->AddComponent<MeshRenderer>();
    Ref<TimelineRendererShaderComponent> shading = object->AddComponent<TimelineRendererShaderComponent>();
};

TEST_F(LooksTracksTest, APropertyIsAnimatedOnACopyThatIsInPlaceOnlyDuringPlayback) {
    AddPropertyClip("_Color", SupportedTypes::Color).TrackColor = Color::White;
    // A property with an unknown name must not disturb the colour animated beside it.
    AddPropertyClip("_Unknown", SupportedTypes::Float);
    director->Play();
    Run(0.5);
    EXPECT_EQ(Shown().GetColor("_Color"), Color(0.5f, 0.5f, 0.5f, 1));
    EXPECT_EQ(shared->GetColor("_Color"), Color::Black);

    director->Pause();
    EXPECT_EQ(&Shown(), shared.get());
    director->Play();
    // This reaches 1.5, after the clip but before the end at 2: the copy is still in place, with
    // its colour back at the original black.
    Run(1);
    EXPECT_EQ(Shown().Name, "AnimatedMaterial");
    EXPECT_EQ(Shown().GetColor("_Color"), Color::Black);
    Run(1);
    EXPECT_EQ(&Shown(), shared.get());
}

TEST_F(LooksTracksTest, APropertyStartsFromTheOriginalTheCurrentOrItsOwnValue) {
    shared->SetFloat("_Intensity", 1);
    auto& clip = AddPropertyClip("_Intensity", SupportedTypes::Range);
    clip.TrackFloat = 9;
    clip.FromTrackFloat = -9;
    using enum ShaderDefaultValue;
    for (const auto& [start, expected] : {std::pair(Original, 5), {Current, 7}, {None, 0}}) {
        clip.DefaultValueType = start;
        ShowAt(0.5);
        // The second evaluation tells the start values apart. Original gives (1 + 9) / 2 = 5 both
        // times, Current goes on from the 5 already shown to (5 + 9) / 2 = 7, and None starts from
        // the clip's own -9 and gives 0.
        ShowAt(0.5);
        EXPECT_FLOAT_EQ(Shown().GetFloat("_Intensity"), expected);
        director->Stop();
    }
}

TEST_F(LooksTracksTest, ATexturesScaleIsAnimatedOnlyOnRequest) {
    auto& clip = AddPropertyClip("_Texture", SupportedTypes::Texture);
    clip.TrackTextureOffset = {2, 4};
    clip.TrackTextureScale = {3, 5};
    for (const bool useScale : {false, true}) {
        clip.UseTextureScale = useScale;
        ShowAt(0.5);
        EXPECT_EQ(Shown().GetTextureOffset(), Vector2(1, 2));
        // The scale starts from 1, not from 0, so halfway it is (1 + 3) / 2 = 2 and (1 + 5) / 2 =
        // 3.
        EXPECT_EQ(Shown().GetTextureScale(), useScale ? Vector2(2, 3) : Vector2(1));
        director->Stop();
    }
}

TEST_F(LooksTracksTest, AnAppendedMaterialIsThereOnceWhilePlayingAndOverlapsTakeTheirOwnAway) {
    auto& track = AddTrack<ActionTrack>();
    AddClip<MaterialAppendAsset>(track, 0, 1);
    // This clip looks up its material under "outline", while the first uses the default name
    // "material". Both find the renderer under "renderer".
    AddClip<MaterialAppendAsset>(track, 0.75, 1).MaterialToAppend = "outline";
    const std::shared_ptr<Material> outline = shared->Copy("Outline");
    director->SetReference("renderer", renderer);
    director->SetAsset("material", flash);
    director->SetAsset("outline", outline);

    for (int play = 0; play < 2; ++play) {
        director->Play();
        Run(0.25);
        EXPECT_THAT(renderer->Materials, ElementsAre(shared, flash));
        // Pausing takes the material out, and the next Play resumes at 0.25 and has to append it
        // again without leaving a duplicate.
        director->Pause();
        EXPECT_THAT(renderer->Materials, ElementsAre(shared));
    }
    director->Play();
    // Playback moves from 0.5 to 1.25, where the first clip is over and the second is active, so
    // flash goes and outline stays.
    Run(0.75);
    EXPECT_THAT(renderer->Materials, ElementsAre(shared, outline));
    director->Stop();
    EXPECT_THAT(renderer->Materials, ElementsAre(shared));
}

TEST_F(LooksTracksTest, AChangedMaterialGoesBackAsTheSharedOrOwnOneThatItWas) {
    AddClip<ChangeMaterialAsset>(AddTrack<ActionTrack>(), 0, 1);
    director->SetReference("target", renderer);
    director->SetAsset("newMaterial", flash);
    director->Play();
    Run(0.5);
    EXPECT_EQ(&Shown(), flash.get());
    Run(2);
    EXPECT_EQ(&Shown(), shared.get());

    // From here the renderer has a material of its own, and that same instance has to be put back,
    // not the shared one.
    const std::shared_ptr<Material> own = renderer->GetOwnMaterial();
    EXPECT_NE(own, shared);
    director->Play();
    Run(0.5);
    // Destroying the director in the middle of the clip has to restore the material just as a
    // regular end does.
    DestroyImmediate(director);
    EXPECT_EQ(renderer->GetOwnMaterial(), own);
}

TEST_F(LooksTracksTest, ARendererShowsWhileAnyClipIsActiveAndCanRevert) {
    auto& track = AddTrack<RendererTrack>(renderer);
    track.AfterPlayback = PostPlaybackState::Revert;
    ShowAt(0.25);
    EXPECT_TRUE(renderer->IsEnabled()) << "there are no clips";
    director->Stop();
    AddClip<RendererClip>(track, 0, 0.5);
    AddClip<RendererClip>(track, 1, 0.5);
    ShowAt(0.25);
    EXPECT_TRUE(renderer->IsEnabled());
    // This is the gap between the clips at 0 to 0.5 and 1 to 1.5.
    ShowAt(0.75);
    EXPECT_FALSE(renderer->IsEnabled());
    director->Stop();
    EXPECT_TRUE(renderer->IsEnabled());
}

} // namespace
} // namespace Quenlo::Timeline
