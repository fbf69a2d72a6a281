// Plays every kind of cue from cooked content. With KQ_PICTURES set, it writes the picture of docs/timelines.md.

#include "engine/platform/Screen.h"
#include "engine/ui/text/UiText.h"
#include "support/CookedAssets.h"
#include "support/DrawingTest.h"
#include "support/VectorMatchers.h"
#include "toolkit/effects/EffectHelpers.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/timeline/flow/EventConfigs.h"

namespace Quenlo::Timeline {
namespace {

using namespace Engine;

// The show is already playing at time 0 when a test body begins, so a test only has to let time
// run and look at the objects on the stage.
class TimelineGalleryTest : public DrawingTest {
protected:
    TimelineGalleryTest() {
        camera->SetEnabled(false);
        Screen::SetSize({1350, 900});
        // The final value and the bell's listener are set before show.Play() at the end, so that
        // no cue can run without them.
        count->FinalValue = 100;
        rung->OnTriggered.Add(this, [](const Ref<Object>& bell) { bell.Cast<SceneObject>()->SetActive(true); });
        const Vector3 start = Get("collect").GetPosition();
        Get<Vantrel::CollectAnimationComponent>("collect").Play(start, start + Vector3(0, 3, 0));
        show.Play();
    }

    // Steps in sixteenths of a second, which binary floats hold exactly, so times can be compared
    // with EXPECT_EQ. A rest below one frame is dropped: 0.75 gives 12 frames, 0.05 gives none.
    void Run(float seconds) { Frames(static_cast<int>(seconds * 16), 1.f / 16); }
    void ShowCount(float value) { Get<UiText>("count").SetText(std::to_string(std::lround(value))); }

    SceneObject& Get(std::string_view name) const { return *stage->FindDescendant(name); }
    template <class T>
    T& Get(std::string_view name) const {
        return *Get(name).GetComponent<T>();
    }

    // The order of these members matters: show is looked up inside stage, and count is made from
    // show.
    Ref<SceneObject> stage = InstantiateCooked("tests/timeline/gallery/stage");
    Director& show = Get<Director>("show");
    std::shared_ptr<EventObjectConfig> rung = LoadCooked<EventObjectConfig>("tests/timeline/gallery/rung");
    std::unique_ptr<FloatTweenTrack> count =
        TimelineDirectorExtensions::GetTweenTrack<float>(show, "Count", {this, &TimelineGalleryTest::ShowCount});
};

TEST_F(TimelineGalleryTest, EveryKindOfCueIsHalfwayAtHalfTime) {
    Run(1);
    SavePicture("timelines");

    // Not simply half of the final value of 100, so this one tells an eased count from a plain
    // one.
    EXPECT_EQ(Get<UiText>("count").GetText(), "25");
    EXPECT_FLOAT_EQ(Get("scale").GetLocalScale().x, 1.25f);
    for (const char* name : {"move", "fly", "path", "animate", "play", "layers", "key", "control", "sequence"})
        EXPECT_THAT(Get(name).GetLocalPosition(), IsNear(0, 1.5f, 0)) << name;
    EXPECT_THAT(Get("additive").GetLocalPosition(), IsNear(2, 1.5f, 0));
    for (const char* name : {"rotate", "turn", "align", "lookAt"})
        EXPECT_NEAR(Get(name).GetLocalEulerAngles().y, 45, 0.01) << name;
    // 315 degrees is the same turn as -45.
    EXPECT_NEAR(Get("spin").GetLocalEulerAngles().z, 315, 0.01);

    const Material& shaded = *Get<Renderer>("shader").GetSharedMaterial();
    EXPECT_FLOAT_EQ(shaded.GetColor("_Color").G, 0.5f);
    EXPECT_FLOAT_EQ(shaded.GetFloat("_Intensity"), 1);
    // The added material sits behind the renderer's own one, while changing replaces the one at
    // index 0. at() throws if nothing was added.
    EXPECT_EQ(Get<Renderer>("appendMaterial").Materials.at(1)->Name, "outline");
    EXPECT_EQ(Get<Renderer>("changeMaterial").Materials.at(0)->Name, "frozen");
    EXPECT_TRUE(Get("bell").IsActiveSelf() && Get("signal").IsActiveSelf());

    // A second has passed for the show, but these nested directors have clocks of their own, which
    // their flow cues held back or moved.
    EXPECT_EQ(Get<Director>("pauseFlow").GetTime(), 0.5);
    EXPECT_EQ(Get<Director>("bookmarkFlow").GetTime(), 0.75);
    EXPECT_LT(Get<Director>("repeatSectionFlow").GetTime(), 0.75);
}

TEST_F(TimelineGalleryTest, ThingsAreSwitchedOnAndOffInEitherOrder) {
    // The first pair spells out its type, and the braced ones after it take the same. The checks
    // fall at 0.25, 1, 1.75 and 2.75 seconds, the last of them after the show has ended.
    for (const auto& [seconds, isInside] : {std::pair(0.25f, false), {0.75f, true}, {0.75f, false}, {1, false}}) {
        Run(seconds);
        SCOPED_TRACE(show.GetTime());
        EXPECT_EQ(Get("active").IsActiveSelf(), isInside);
        EXPECT_EQ(Get<Renderer>("render").IsEnabled(), isInside);
        // Unlike the renderer above, this one is on again once the show is over.
        EXPECT_EQ(Get<Renderer>("enable").IsEnabled(), isInside || !show.IsPlaying());
        EXPECT_EQ(Get("show, hide").IsActiveSelf(), isInside);
        EXPECT_EQ(Get("hide, show").IsActiveSelf(), !isInside);
    }
}

TEST_F(TimelineGalleryTest, AnImageWithoutAMaterialAnimatesACopyOfTheDefaultOne) {
    Run(1);
    EXPECT_FLOAT_EQ(Get<Graphic>("tinted").GetMaterial()->GetColor("_Color").G, 0.5f);
    show.Stop();
    // The copy goes with the playback, and the image is left without a material, as it began.
    EXPECT_EQ(Get<Graphic>("tinted").GetMaterial(), nullptr);
}

} // namespace
} // namespace Quenlo::Timeline
