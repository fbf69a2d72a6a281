/*
 * Checks when a session ends and what the running-time counters include. The tests move a
 * simulated clock: Play lets time pass in the foreground, Leave spends it away from the app, and
 * Relaunch starts the services anew from the stored preferences. Several tests depend on exact
 * sums of these steps.
 */
#include "engine/application/Application.h"
#include "support/ServicesTest.h"

namespace Quenlo::Orvane {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using SessionTest = ServicesTest;

constexpr auto Secs = TimeSpan::FromSeconds;

TEST_F(SessionTest, ASessionEndsAfterMoreThanThreeMinutesAwayOrWhenTheClockGoesBack) {
    EXPECT_THAT(TakeEvents(), ElementsAre(R"(session/new-session {"res":0})"));
    Play(Secs(10));
    // Exactly 180 seconds away still belongs to the same session.
    Leave(Secs(180));
    Play(Secs(5));
    EXPECT_THAT(TakeEvents(), IsEmpty());

    Leave(TimeSpan::FromDays(2.5));
    // The ended session lasted 10 + 180 + 5 seconds, or 195000 ms, of which 15000 were played. p3
    // holds the 2 whole days of the 2.5 spent away.
    EXPECT_THAT(TakeEvents(), ElementsAre(R"(session/new-session {"res":195000,"p3":2,"p4":15000})"));
    EXPECT_EQ(session->GetCurrentSessionRunningDuration(), Secs(0));

    Leave(Secs(-1));
    EXPECT_EQ(session->GetSessionId(), 2);
}

TEST_F(SessionTest, CountersRunInTheForegroundOnlyAndSurviveARelaunch) {
    EXPECT_TRUE(timing->IsFirstStart() && timing->IsAppUpdate());
    Play(Secs(10));
    EXPECT_EQ(timing->ResetRunningTime("mine"), Secs(10));
    Play(Secs(2));
    away = Secs(181);
    Relaunch();
    Play(Secs(1));

    // The time away isn't counted. "mine" has run 2 + 1 seconds since its reset, "!start" the 1
    // since this launch, and a name that was never reset gives the full 10 + 2 + 1.
    EXPECT_FALSE(timing->IsFirstStart() || timing->IsAppUpdate());
    EXPECT_EQ(timing->GetFirstStartTime(), Launched);
    EXPECT_EQ(timing->GetRunningTime("mine"), Secs(3));
    EXPECT_EQ(timing->GetRunningTime("!start"), Secs(1));
    EXPECT_EQ(timing->GetRunningTime("never reset"), Secs(13));

    std::vector<int> announced;
    session->RegisterAndTriggerOnNewSessionEvent([&](int id) { announced.push_back(id); });
    Leave(Secs(181));
    EXPECT_THAT(announced, ElementsAre(1, 2));
}

TEST_F(SessionTest, AClockThatIsPutBackTakesNothingOffTheCounters) {
    Play(Secs(10));
    // A step back counts as zero, so the sum is 10 + 5.
    Play(TimeSpan::FromDays(-365));
    Play(Secs(5));
    EXPECT_EQ(timing->GetFirstStartRunningDuration(), Secs(15));
}

TEST_F(SessionTest, TimeBehindAnotherWindowDoesNotCountThoughFramesGoOnAndQuittingPausesAgain) {
    Play(Secs(10));
    Engine::Application::RequestFocus(false);
    Frames();
    Play(TimeSpan::FromHours(1));
    // The hour without focus isn't counted even though frames go on. The relaunch pauses counters
    // that are already paused, and that must not add the time a second time.
    EXPECT_EQ(timing->ResetRunningTime("mine"), Secs(10));
    Play(TimeSpan::FromHours(1));
    Relaunch();
    EXPECT_EQ(timing->GetFirstStartRunningDuration(), Secs(10));
}

TEST_F(SessionTest, StoredCountersAreReadLeniently) {
    // Spaces and a plus sign are accepted, and so is a single object instead of a list. Of two
    // entries with the same id the later one counts, and its unreadable time gives 0. If the whole
    // text can't be read, the value under AdManager.TimeSpentInApp is used.
    const std::pair<const char*, int64_t> cases[] = {
        {R"({"id":"!firstStart","time":" +7 "})", 7},
        {R"([{"id":"!firstStart","time":"7"},null,{"id":"!firstStart","time":"soon"}])", 0},
        {"[{", 42},
    };
    preferences->Set("AdManager.TimeSpentInApp", 42);
    for (const auto& [stored, ticks] : cases) {
        preferences->Set("AppTiming.RunningTimes", stored);
        EXPECT_EQ(AppTiming(*preferences).GetFirstStartRunningDuration().Ticks(), ticks) << stored;
    }
}

} // namespace
} // namespace Quenlo::Orvane
