/*
 * Opens a cooked dialog and follows its timeline through two stretches: the opening up to a
 * bookmark, and the cues after it. Open has to come first, since it sets the object and the
 * director that the look-ups and checks work on. Scales, places and active flags then show which
 * cues have run.
 */
#include "engine/audio/Audio.h"
#include "engine/scene/Time.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/canvas/CanvasGroup.h"
#include "support/CookedAssets.h"
#include "support/TimelineTest.h"
#include "toolkit/timeline/TimelineBookmarkComponent.h"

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
    float GetScale(std::string_view name) const { return Get(name).GetLocalScale().x; }
};

TEST_F(TimelineContentTest, ADialogOpensUpToItsBookmarkAndThenPlaysItsDelayedCues) {
    // With game time standing still, the dialog must still advance.
    Time::SetTimeScale(0);
    Open("dialog");
    const auto getButtonPlace = [&] { return Get("button").GetComponent<RectTransform>()->GetAnchoredPosition(); };

    director->Play();
    // Applies the first frame before time has passed, so the panel is already at 0.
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
    // The stars are staggered: after 0.375 seconds the first is full, the second is growing and
    // the third has not begun.
    EXPECT_EQ(GetScale("star1"), 1);
    EXPECT_GT(GetScale("star2"), 0);
    EXPECT_EQ(GetScale("star3"), 0);
    EXPECT_GT(getButtonPlace().x, 0);

    Run(0.75);
    EXPECT_EQ(GetScale("panel"), 1);
    Run(0.5);
    // 0.375 + 0.75 + 0.5 seconds after the bookmark the timeline is over. The panel was still full
    // half a second earlier.
    EXPECT_FALSE(director->IsPlaying());
    EXPECT_EQ(GetScale("panel"), 0);
    EXPECT_EQ(getButtonPlace(), Vector2(0, 50));
}

} // namespace
} // namespace Quenlo::Timeline
