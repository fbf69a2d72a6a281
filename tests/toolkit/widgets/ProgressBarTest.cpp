/*
 * Runs the gallery's progress bar through sequences of balance, gold and prices, and checks which
 * events it reports and how full it ends. The fixture's listeners turn the bar's events into names
 * in `events`; `Start` hands the bar a sequence, and the tests then run frames by hand and read
 * the names and the fill. One bar serves a whole test, so `Init` has to clear what the last
 * sequence left, and `TakeEvents` empties the list between runs.
 */
#include "engine/timeline/Director.h"
#include "toolkit/widgets/GalleryTest.h"
#include "toolkit/widgets/ProgressBarComponent.h"
#include "toolkit/widgets/graphics/SlicedFilledImage.h"

namespace Quenlo::Vantrel {
namespace {

using namespace Engine;
using testing::IsEmpty;

struct Sequence {
    const char* Name;
    int64_t Balance;
    int64_t Amount;
    // The last price repeats for as long as there is gold: 600 with {100, 200} pays 100, 200 and
    // 200, and leaves 100.
    std::vector<int64_t> Prices;
    bool ReachesGoal;
    // What is left as a share of the next price, times 0.95, so that a part-filled bar stays
    // visibly short of full: 50 + 30 of 100 is 0.8, which gives 0.76. A sequence that comes to a
    // price of zero or less ends at 0, even with gold to spare.
    float FinalFill;
};

const Sequence Sequences[] = {
    {"short of the price", 50, 30, {100}, false, 0.76f},
    {"exactly the price", 50, 50, {100}, true, 0},
    {"three boxes", 50, 300, {100}, true, 0.475f},
    {"rising prices, of which the last repeats", 0, 600, {100, 200}, true, 0.475f},
    {"a balance that is full from the start", 105, 0, {100}, true, 0.0475f},
    {"a free box", 0, 0, {0}, true, 0},
    {"a free box and gold to spare", 0, 70, {0, 100}, true, 0},
    {"a free box after a paid one", 0, 150, {100, -1}, true, 0},
};

class ProgressBarTest : public GalleryTest {
protected:
    ProgressBarTest() {
        bar.OnStartProgressFill.Add(Note("fill"));
        bar.OnFullProgressReached.Add(Note("reached"));
        bar.OnFullProgressMissed.Add(Note("missed"));
    }

    void Start(const Sequence& sequence) {
        bar.Init(sequence.Balance, sequence.Amount, sequence.Prices, 0, 0);
        bar.StartProgressBarFill();
    }

    /// As the game-over screen does, which makes the bar wait for the badge.
    void CountBoxes() {
        bar.OnFullProgressReached.Add([this] { bar.UpdateNotificationNumber(1); });
    }

    float GetFill() const { return Get<SlicedFilledImage>("bar/fill").GetFillAmount(); }

    // Set after the base constructor has loaded the scene and before this class's constructor adds
    // its listeners, which need it.
    ProgressBarComponent& bar = Get<ProgressBarComponent>("bar");
};

// Three boxes still give a single "reached", and the second "fill" is the run towards what is
// left. The coarse step of 0.1 seconds shows that long frames neither lose nor double an event.
TEST_F(ProgressBarTest, EverySequenceReportsAtMostOneGoalAndEndsOnWhatIsLeft) {
    using Events = std::vector<std::string>;
    for (const float frameTime : {FrameTime, 0.1f}) {
        for (const Sequence& sequence : Sequences) {
            SCOPED_TRACE(sequence.Name);
            Start(sequence);
            Frames(static_cast<int>(3 / frameTime), frameTime);
            EXPECT_EQ(TakeEvents(), sequence.ReachesGoal ? Events({"fill", "reached", "fill", "missed"})
                                                         : Events({"fill", "missed"}));
            EXPECT_TRUE(bar.IsFinished());
            EXPECT_NEAR(GetFill(), sequence.FinalFill, 1e-4f);
            EXPECT_EQ(Get<RectTransform>("bar/pointer").GetAnchorMin().x, GetFill());
        }
    }
}

// The time to fill must not depend on the distance: 3 of 1000 and 900 of 1000 may differ by one
// frame at most.
TEST_F(ProgressBarTest, ALittleGoldTakesAsLongAsALot) {
    const auto countFrames = [this](int64_t amount) {
        bar.Init(0, amount, {1000}, 0, 0);
        bar.StartProgressBarFill();
        int frames = 0;
        for (; !bar.IsFinished(); ++frames)
            Frames();
        return frames;
    };
    EXPECT_NEAR(countFrames(3), countFrames(900), 1);
}

TEST_F(ProgressBarTest, ItStaysFullUntilTheBadgeHasPopped) {
    CountBoxes();
    Start(Sequences[2]);
    // The bar shows the old balance before any gold moves: 50 of 100, times 0.95.
    EXPECT_FLOAT_EQ(GetFill(), 0.475f);
    ASSERT_TRUE(RunUntil([&] { return events.back() == "reached"; }));
    EXPECT_GT(GetFill(), 0.9f);
    // The goal is told a little before the bar is quite full, hence the looser check above.
    // Fifteen frames later it is exactly full and still held there by the badge.
    Frames(15);
    EXPECT_EQ(GetFill(), 1);
    EXPECT_FALSE(Get<Director>("bar/emptying").IsPlaying());

    Frames(10);
    EXPECT_EQ(Get<Director>("bar/emptying").GetSpeed(), 3);
    ASSERT_TRUE(RunUntil([&] { return bar.IsFinished(); }));
    EXPECT_EQ(bar.GetAnimationTimeScale(), 1.5);
}

// Skips after 0, 9, 18 and more frames, so that the skip lands in filling, waiting and emptying
// alike, until the bar finishes by itself. The 1.2 seconds run afterwards would bring out an event
// that was still pending.
TEST_F(ProgressBarTest, SkippingAtAnyMomentShowsTheEndAndNothingFollows) {
    CountBoxes();
    bar.OnProgressBarTweenFinish.Add(Note("tween"));
    for (const Sequence& sequence : {Sequences[2], Sequences[5]}) {
        for (int frames = 0; frames < 100; frames += 9) {
            SCOPED_TRACE(testing::Message() << sequence.Name << " after " << frames << " frames");
            Start(sequence);
            Frames(frames);
            if (bar.IsFinished())
                break;
            TakeEvents();
            bar.Instant();
            Frames(12, 0.1f);
            EXPECT_THAT(TakeEvents(), IsEmpty());
            EXPECT_TRUE(bar.IsFinished());
            EXPECT_FLOAT_EQ(GetFill(), sequence.FinalFill);
        }
    }
}

TEST_F(ProgressBarTest, RewindingItsTimelinesReachesNoGoal) {
    // After one box, the first frame of the reset is a full bar.
    Start(Sequences[1]);
    Seconds(3);
    Start(Sequences[1]);
    TakeEvents();

    // The second start stands at 0.475, and rewinding must bring the bar back there. The full bar
    // it passes on the way must not count as a goal.
    bar.StopAndResetTimelines();
    Seconds(3);
    EXPECT_THAT(TakeEvents(), IsEmpty());
    EXPECT_FLOAT_EQ(GetFill(), 0.475f);
}

// `Instant` is called here from inside the bar's own event. The bar must not go on with the
// interrupted sequence afterwards, so the second "fill" and the "missed" stay out.
TEST_F(ProgressBarTest, AListenerMaySkipAtTheGoal) {
    bar.OnFullProgressReached.Add([this] { bar.Instant(); });
    Start(Sequences[2]);
    Seconds(3);
    EXPECT_THAT(TakeEvents(), testing::ElementsAre("fill", "reached"));
    EXPECT_FLOAT_EQ(GetFill(), 0.475f);
}

} // namespace
} // namespace Quenlo::Vantrel
