/*
 * Tests timelines that play cues over time, and the animator behaviours around them. The simple
 * timeline is checked through a story: its playables write letters into a shared string, Watch
 * adds a '.' after each frame, and the string shows order, frame and repetition at once. The later
 * tests let an animator's states drive cooked timelines, and call state behaviours directly.
 */
#include "boot/GameTypes.h"
#include "engine/animation/AnimatorController.h"
#include "support/CookedAssets.h"
#include "support/EngineTest.h"
#include "toolkit/animator_timelines/AnimatorStateDrivenSimpleTimelines.h"
#include "toolkit/animator_timelines/AnimatorStateDrivenTimelines.h"
#include "toolkit/animator_timelines/RandomStateBehaviours.h"

namespace Quenlo::Vantrel {
namespace {

using namespace Engine;

// Leaves its letter when played and '~' when stopped. The story is held by reference and must
// outlive the timeline that owns the letter.
class Letter : public SimpleTimelinePlayable {
public:
    Letter(std::string& story, char letter, float time) : story(story), letter(letter) { Time = time; }

    void Play() override { story += letter; }
    void Stop() override { story += '~'; }

private:
    std::string& story;
    char letter;
};

class SimpleTimelineTest : public EngineTest {
protected:
    SimpleTimelineTest() { RegisterGameTypes(); }

    /// Plays the letters a, b, c... at those times, and returns one word a frame; "!" is the end of a pass.
    std::string Watch(float duration, bool loop, std::vector<float> times, int frames, float frameTime,
                      void (SimpleTimeline::*atPassEnd)() = nullptr) {
        const Ref<SimpleTimeline> timeline = SceneObject::Create("Cues")->AddComponent<SimpleTimeline>();
        std::string story;
        timeline->Duration = duration;
        timeline->Loop = loop;
        // Letters follow the order of the list, not of the times, so an unsorted list shows how
        // the timeline orders it.
        for (char letter = 'a'; const float time : times)
            timeline->PlayablesList.push_back(std::make_unique<Letter>(story, letter++, time));
        // A '?' would show that this one was played, and none of the full stories expected below
        // has one.
        timeline->OnStopPlayableList.push_back(std::make_unique<Letter>(story, '?', 0));
        timeline->OnStop.Add([&] {
            story += '!';
            if (atPassEnd)
                std::invoke(atPassEnd, *timeline);
        });
        timeline->Play();
        for (int frame = 0; frame < frames; ++frame) {
            Frames(1, frameTime);
            story += '.';
        }
        // Leaves one '~', even if the timeline has already ended. The frame after it adds no '.',
        // but would show a letter that still started.
        timeline->Stop();
        Frames();
        DestroyImmediate(timeline->GetOwner());
        return story;
    }
};

TEST_F(SimpleTimelineTest, StartsOnePlayableAFrameInTimeOrderAndAnnouncesEveryPassEnd) {
    // The first frame is at 0, so c at 0.125 plays in the third and a at 0.25 in the fifth, where
    // the pass ends too.
    EXPECT_EQ(Watch(0.25f, false, {0.25f, 0, 0.125f}, 6, 0.0625f), "b..c..a!..~");
    // One playable starts in a frame, so the pass is over before c has had its turn.
    EXPECT_EQ(Watch(0.01f, false, {0, 0, 0}, 3, FrameTime), "a.b!..~");
    // The third frame, at 0.125, both ends the pass and starts a again.
    EXPECT_EQ(Watch(0.125f, true, {0, 0.0625f}, 5, 0.0625f), "a.b.!a.b.!a.~");
}

TEST_F(SimpleTimelineTest, ALoopCanBeStoppedOrRestartedAtTheEndOfAPass) {
    // The first '~' comes from the Stop in the handler, the second from the one in Watch.
    EXPECT_EQ(Watch(0.125f, true, {0}, 4, 0.0625f, &SimpleTimeline::Stop), "a..!~..~");
    EXPECT_EQ(Watch(0.125f, true, {0}, 5, 0.0625f, &SimpleTimeline::Play), "a..!a..!a.~");
}

TEST_F(SimpleTimelineTest, EndsWhateverRoundingDoesToItsDuration) {
    // The letter lies exactly at the end of the pass, and must still play just before that end is
    // announced.
    for (const float duration : {0.21f, 0.42f, 0.85f, 1.45f})
        EXPECT_THAT(Watch(duration, false, {duration}, 20, 0.1f), testing::HasSubstr("a!")) << duration;
}

TEST_F(SimpleTimelineTest, BothKindsOfTimelineFollowAnAnimatorsStatesAndSpeed) {
    const Ref<SceneObject> figure = InstantiateCooked("tests/toolkit/lamplighter");
    const Ref<Animator> animator = figure->GetComponent<Animator>();
    const auto cues = figure->GetComponent<AnimatorStateDrivenSimpleTimelines>()->GetSimpleTimeline("cues");
    const auto show = figure->GetComponent<Timeline::AnimatorStateDrivenTimelines>()->GetTimeline("show");
    Frames();
    animator->SetTrigger("Switch");
    Seconds(0.3f);
    EXPECT_TRUE(figure->Find("lamp")->IsActiveSelf());
    EXPECT_GT(figure->Find("flag")->GetLocalPosition().y, 1);

    animator->SetTrigger("Again");
    Seconds(0.6f);
    EXPECT_TRUE(cues->IsPlaying() && show->IsPlaying());
    // Counted from the second trigger: a timeline running on since the first would be near 0.9.
    EXPECT_NEAR(show->GetTime(), 0.6, 0.05);
    EXPECT_FALSE(figure->Find("lamp")->IsActiveSelf());

    // A speed only 3 percent off is treated as 1, while 1.1 is passed on.
    for (const auto& [speed, followed] : {std::pair(1.03f, 1.f), std::pair(1.1f, 1.1f)}) {
        animator->Speed = speed;
        Frames();
        EXPECT_EQ(cues->Speed, followed);
        EXPECT_EQ(show->GetSpeed(), followed);
    }

    animator->SetTrigger("Switch");
    Frames(2);
    EXPECT_FALSE(cues->IsPlaying() || show->IsPlaying());

    // The state's exit must not trip over timelines that are destroyed along with the animator.
    animator->SetTrigger("Switch");
    Frames(2);
    Destroy(figure);
    Frames();
}

TEST_F(SimpleTimelineTest, StateBehavioursDrawByWeightObeyAForcedChoiceOnceAndCountDown) {
    const auto controller = std::make_shared<AnimatorController>();
    // 7 lies outside the three weights, so it can only come from the forced parameter.
    controller->Parameters = {{"Pick", AnimatorParameterType::Int}, {"Force", AnimatorParameterType::Int, 7}, {"Due"}};
    controller->Layers.emplace_back().States.push_back({.Name = "Idle"});
    const Ref<Animator> animator = SceneObject::Create("Figure")->AddComponent<Animator>();
    animator->SetController(controller);

    RandomWeightedAnimationStateBehaviour weighted;
    weighted.Weights = {1, 0, 9};
    weighted.ParameterName = "Pick";
    weighted.ForceParameterName = "Force";
    std::map<int, int> picks;
    for (int draw = 0; draw < 2000; ++draw) {
        weighted.WhenEntered(*animator, {});
        ++picks[animator->GetInteger("Pick")];
    }
    EXPECT_EQ(picks[7], 1);
    EXPECT_EQ(picks[1], 0);
    // Weight 1 of 10 gives about 200 in 2000 draws, and 90 is more than six standard deviations.
    EXPECT_NEAR(picks[0], 200, 90);

    TimerAnimationStateBehaviour timer;
    timer.TimerTrigger = "Due";
    timer.TimerMinValue = timer.TimerMaxValue = 0.15f;
    timer.WhenCreated();
    // Both updates below count this frame's 0.1: the first reaches 0.1, short of 0.15, and the
    // second 0.2.
    Frames(1, 0.1f);
    timer.WhenUpdated(*animator, {});
    EXPECT_FALSE(animator->GetBool("Due"));
    timer.WhenUpdated(*animator, {});
    EXPECT_TRUE(animator->GetBool("Due"));
}

} // namespace
} // namespace Quenlo::Vantrel
