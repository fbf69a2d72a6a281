#include "engine/audio/Audio.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Time.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/canvas/CanvasGroup.h"
#include "support/CookedAssets.h"
#include "support/TimelineTest.h"
#include "support/VectorMatchers.h"
#include "toolkit/timeline/TimelineBookmarkComponent.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/timeline/flow/EventConfigs.h"

namespace Quenlo::Timeline {
namespace {

using namespace Engine;

class TimelineContentTest : public TimelineTest {
protected:
    void Open(const std::string& name) {
        object = InstantiateCooked("tests/timeline/" + name);
        director = object->GetComponentInChildren<Director>();
    }

    SceneObject& Get(std::string_view name) const { return *object->FindDescendant(name); }
    Renderer& GetRenderer(std::string_view name) const { return *Get(name).GetComponent<Renderer>(); }
    float GetScale(std::string_view name) const { return Get(name).GetLocalScale().x; }
};

TEST_F(TimelineContentTest, ADialogOpensUpToItsBookmarkAndThenPlaysItsDelayedCues) {
    Time::SetTimeScale(0);
    Open("dialog");
    const auto getButtonPlace = [&] { return Get("button").GetComponent<RectTransform>()->GetAnchoredPosition(); };

    director->Play();
    director->Evaluate();
    EXPECT_EQ(GetScale("panel"), 0);
    EXPECT_FALSE(Get("badge").IsActiveSelf());

    Run(0.5);
    EXPECT_EQ(director->GetTime(), 0.5);
    EXPECT_EQ(GetScale("panel"), 1);
    EXPECT_EQ(GetScale("star1"), 0);
    EXPECT_EQ(getButtonPlace(), Vector2(0, -150));
    EXPECT_FLOAT_EQ(Get("shade").GetComponent<CanvasGroup>()->Alpha, 0.6f);
    EXPECT_TRUE(Get("badge").IsActiveSelf());
    EXPECT_TRUE(Audio::IsPlaying("Ui_Pop"));

    Get("show").GetComponent<TimelineBookmarkComponent>()->Play("Shown");
    Run(0.375);
    EXPECT_EQ(GetScale("star1"), 1);
    EXPECT_GT(GetScale("star2"), 0);
    EXPECT_EQ(GetScale("star3"), 0);
    EXPECT_GT(getButtonPlace().x, 0);

    Run(0.75);
    EXPECT_EQ(GetScale("panel"), 1);
    Run(0.5);
    EXPECT_FALSE(director->IsPlaying());
    EXPECT_EQ(GetScale("panel"), 0);
    EXPECT_EQ(getButtonPlace(), Vector2(0, 50));
}

TEST_F(TimelineContentTest, EveryKindOfCueIsHalfwayAtHalfTime) {
    Open("gallery/stage");
    float count = 0;
    const auto tween =
        TimelineDirectorExtensions::GetTweenTrack<float>(*director, "Count", [&](float value) { count = value; });
    tween->FinalValue = 100;
    Ref<Object> spotted;
    const auto spotting = LoadCooked<EventObjectConfig>("tests/timeline/gallery/spotted");
    spotting->OnTriggered.Add(this, [&](const Ref<Object>& given) { spotted = given; });
    director->Play();
    Run(1);

    EXPECT_FLOAT_EQ(count, 25);
    EXPECT_FLOAT_EQ(GetScale("scale"), 2);
    EXPECT_THAT(Get("fly").GetPosition(), IsNear(4, 2, 0));
    for (const char* name : {"move", "path", "change", "play", "additive", "layers", "key", "control", "sequence"})
        EXPECT_THAT(Get(name).GetPosition(), IsNear(0, 2, 0)) << name;
    for (const char* name : {"rotate", "turn", "align", "lookAt", "spin", "wobble"})
        EXPECT_NEAR(Get(name).GetEulerAngles().y, 45, 0.01) << name;
    for (const char* name : {"active", "show", "hide"})
        EXPECT_FALSE(Get(name).IsActiveSelf()) << name;
    EXPECT_FALSE(GetRenderer("render").IsEnabled() || GetRenderer("enable").IsEnabled());
    EXPECT_FLOAT_EQ(GetRenderer("shader").GetSharedMaterial()->GetColor("_Color").R, 0.5f);
    EXPECT_FLOAT_EQ(GetRenderer("shader").GetSharedMaterial()->GetFloat("_Intensity"), 3);
    EXPECT_EQ(GetRenderer("append").Materials.at(1)->Name, "flash");
    EXPECT_EQ(GetRenderer("changeMaterial").Materials.at(0)->Name, "flash");
    EXPECT_EQ(spotted, &Get("goal"));

    Run(1);
    EXPECT_EQ(director->GetTime(), 1.25);
    director->Play();
    Run(1);
    EXPECT_TRUE(director->IsPlaying());
    Run(0.25);
    EXPECT_FALSE(director->IsPlaying());
    EXPECT_TRUE(Get("show").IsActiveSelf());
}

} // namespace
} // namespace Quenlo::Timeline
