/*
 * Checks when timers fire, in which order listeners run, and what pausing, time scale, errors and
 * time away from the game change. Each timer made through `Started` adds its letter to `fired`, so
 * one string shows both which timers fired and in what order.
 */
#include "shell/timers/Timer.h"

#include "core/time/Clock.h"
#include "engine/scene/Time.h"
#include "shell/timers/HeartbeatSystemComponent.h"
#include "support/EngineTest.h"

namespace Quenlo {
namespace {

using namespace Engine;

class TimerTest : public EngineTest {
protected:
    TimerTest() { SceneObject::Create("Heartbeat")->AddComponent<HeartbeatSystemComponent>(); }

    std::shared_ptr<Timer> Started(std::shared_ptr<Timer> timer, char letter) {
        timer->AddListener([this, letter](Timer&) { fired += letter; });
        timer->Start();
        return timer;
    }

    std::string fired;
};

TEST_F(TimerTest, FiresOnceNewestListenerFirstEvenWhenNobodyHoldsIt) {
    // This listener is the newest, so it runs before 'b' and 'a'. Its restart must not make the
    // timer fire a second time.
    Started(Started(Timer::Create(0.25f), 'a'), 'b')->AddListener([](Timer& self) { self.Start(); });
    Frames(2, 0.1f);
    EXPECT_EQ(fired, "");
    Frames(10, 0.1f);
    EXPECT_EQ(fired, "ba");
}

TEST_F(TimerTest, KeepsItsTimeOverAPauseAndFollowsItsClock) {
    const auto scaled = Started(Timer::Create(0.25f), 's');
    Frames(2, 0.1f);
    // 0.2 of the 0.25 seconds have run and must survive the pause.
    scaled->Pause();
    Frames(5, 0.1f);
    scaled->Start();
    Started(Timer::Create(0.25f, false, true), 'u');
    Time::SetTimeScale(0);
    // At scale 0 only the unscaled timer moves on. The scaled one then needs a single frame: 0.2 +
    // 0.1 passes 0.25.
    Frames(5, 0.1f);
    Time::SetTimeScale(1);
    Frames(1, 0.1f);
    EXPECT_EQ(fired, "us");
}

TEST_F(TimerTest, ListenersMayStopDropAndStartTimers) {
    std::shared_ptr<Timer> first = Started(Timer::Create(0), '1');
    const auto second = Started(Timer::Create(0), '2');
    const Ref<SceneObject> target = SceneObject::Create("Target");
    Started(Timer::Create(0, target), 't');
    first->AddListener([&](Timer&) {
        // Runs before the '1' listener, which is therefore never reached. The new 'n' timer has to
        // wait for the next frame.
        std::exchange(first, nullptr)->Destroy();
        second->Stop();
        DestroyImmediate(target);
        Started(Timer::Create(0), 'n');
    });
    Frames();
    EXPECT_EQ(fired, "");
    Frames();
    EXPECT_EQ(fired, "n");
}

TEST_F(TimerTest, AListenerThatThrowsIsNotCalledAgainAndHoldsUpNoOtherTimer) {
    // Throws before 'a' gets its turn, and three frames yield just one report.
    Started(Timer::Create(0), 'a')->AddListener([](Timer&) { throw IOException("broken"); });
    Started(Timer::Create(0), 'b');
    Frames(3);
    EXPECT_THAT(TakeExceptions(), testing::ElementsAre("IOException: broken"));
    EXPECT_EQ(fired, "b");
}

TEST_F(TimerTest, CatchesUpOnTheTimeSpentPausedOnlyWhenAskedAndTicking) {
    Clock::Set(Clock::UtcNow());
    Started(Timer::Create(4, true), '4');
    Started(Timer::Create(11, true), 'b');
    Started(Timer::Create(4, false), 'n');
    const auto stopped = Started(Timer::Create(4, true), 'x');
    Frames();
    stopped->Stop();
    Started(Timer::Create(100, true), 'q');

    Leave(TimeSpan::FromSeconds(10));
    // Ten seconds cover the 4 but leave 1 of the 11, which the next 1.1 seconds use up. 'n' didn't
    // ask to catch up, and 'x' was stopped.
    EXPECT_EQ(fired, "4");
    Seconds(1.1f);
    EXPECT_EQ(fired, "4b");

    Started(Timer::Create(1, true), 'c');
    // A clock set back must neither delay 'c' nor fire anything early.
    Leave(TimeSpan::FromHours(-1));
    Seconds(1.1f);
    EXPECT_EQ(fired, "4bc");
}

} // namespace
} // namespace Quenlo
