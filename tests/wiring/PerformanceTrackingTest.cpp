/*
 * Checks the figures that a `FrameSampler` works out and the analytics events that a
 * `PerformanceTracker` sends. The fixture gives the tracker's delegate to a `ScreenMachine`, so
 * that presenting, pushing and popping plain screens drives the tracking. The tests set the
 * lengths of the frames themselves, then read the events back and compare their text.
 */
#include "wiring/PerformanceTracking.h"

#include "engine/application/Application.h"
#include "services/orvane/analytics/BigQueryEventBuilder.h"
#include "services/orvane/analytics/BigQueryManager.h"
#include "settings/PerformanceSettingsHelper.h"
#include "shell/screen_stack/ScreenMachine.h"
#include "support/PlainScreen.h"
#include "support/ServicesTest.h"

namespace Quenlo::Vantrel {
namespace {

using namespace Orvane;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::MatchesRegex;

FrameSampler Sample(std::initializer_list<float> milliseconds) {
    FrameSampler sampler;
    sampler.Start();
    for (const float frame : milliseconds)
        sampler.RecordFrameTime(frame / 1000);
    sampler.Stop();
    return sampler;
}

TEST(FrameSamplerTest, FiguresComeFromTheBuckets) {
    // Times are counted in steps that grow with the length: 16.67 ms counts as 17, but 1999 ms as
    // 1900. Negative times and NAN count as 0, and 9900 ms is the most that a frame can count.
    const std::pair<float, float> countedAs[] = {{16.67f, 17},  {-5, 0},      {NAN, 0},      {99.5f, 100},
                                                 {150.2f, 150}, {1999, 1900}, {12500, 9900}, {INFINITY, 9900}};
    for (const auto& [recorded, counted] : countedAs)
        EXPECT_FLOAT_EQ(Sample({recorded}).GetAverageFrameLength(), counted / 1000) << recorded;

    // Counted as 40, 20 and 20 ms, so the average is 80 / 3 = 26.67. The error is the root of the
    // mean squared deviation, dividing by 3 and not by 2: sqrt(266.7 / 3) = 9.43 ms.
    const FrameSampler three = Sample({39.5f, 19.5f, 19.5f});
    EXPECT_NEAR(three.GetAverageFrameLength(), 0.0267, 1e-4);
    EXPECT_FLOAT_EQ(three.GetMedian(), 0.02f);
    EXPECT_NEAR(three.GetFrameLengthError(), 0.0094, 1e-4);
    // The limit is a percentage above the average, not a time. 40 ms exceeds 26.67 * 1.3 = 34.7
    // but not 26.67 * 1.7 = 45.3.
    EXPECT_NEAR(three.GetHitchPercentage(30), 33.3, 0.1);
    EXPECT_EQ(three.GetHitchPercentage(70), 0);
    // With an even number of frames the median is the mean of the middle two, here 99 and 100 ms.
    EXPECT_FLOAT_EQ(Sample({98.5f, 99.5f}).GetMedian(), 0.0995f);
    // 30 ms is exactly 1.5 times the average of 20, and a hitch has to be longer than that.
    EXPECT_EQ(Sample({9.5f, 29.5f}).GetHitchPercentage(50), 0);

    FrameSampler empty = Sample({});
    EXPECT_THAT((std::array{empty.GetAverageFrameLength(), empty.GetMedian(), empty.GetFrameLengthError(),
                            empty.GetHitchPercentage(30)}),
                ElementsAre(0, -1, -1, -1));
    EXPECT_THROW(empty.RecordFrameTime(1), InvalidOperationException);
}

class PerformanceTrackingTest : public ServicesTest {
protected:
    PerformanceTrackingTest() {
        machine.GetStackDelegates().push_back(delegate);
        machine.TransitionDelegates.push_back(delegate);
    }

    void Activate() { Download(R"({"activeEventGroups":["performance"]})"); }
    void Present(const std::string& screen) { machine.PresentState(std::make_shared<PlainScreen>(screen)); }

    /// The events of that id so far, as "p1 data".
    std::vector<std::string> Reports(const std::string& eventId) const {
        std::vector<std::string> reports;
        for (const JsonValue& event : native->GetAnalyticsEvents())
            if (event["eid"].AsText() == eventId)
                reports.push_back((event["p1"].IsText() ? event["p1"].AsText() + " " : "") + event["data"].AsText());
        return reports;
    }

    // Members are built in the order of declaration, and the tracker takes `analytics` as the
    // delegate takes the tracker, so this order has to stay.
    BigQueryManager analytics{GetPlugins().BigQueryPlugin, *configuration};
    PerformanceTracker tracker{*timing, analytics, *preferences, std::make_unique<PerformanceTrackerAppInfoProvider>()};
    ScreenMachinePerformanceTrackerDelegate delegate{tracker};
    ScreenMachine machine;
};

TEST_F(PerformanceTrackingTest, TheDeviceIsDescribedOnceWhenTheBackendFirstAsks) {
    Download("{}");
    EXPECT_THAT(Reports("device-info"), IsEmpty());
    Activate();
    Activate();
    // `MatchesRegex` has to match the whole text, so the order of the keys counts too.
    EXPECT_THAT(Reports("device-info"),
                ElementsAre(MatchesRegex(R"(\{"dM":".*","sW":540,"sH":960,"pT":".+","pC":[1-9].*,"pF":.*,)"
                                         R"("sMs":[1-9].*,"gDn":.*,"gDv":.*,"gDt":.*,"gMs":0,"gMt":false,"gSl":30,)"
                                         R"("mTs":[1-9].*,"sI":true\})")));
    EXPECT_TRUE(preferences->GetBool("performancetracker.DeviceInfoSent"));
}

TEST_F(PerformanceTrackingTest, AScreenReportsItsFramesWithLongHitchesButWithoutThePause) {
    // 3584 * 2^20 does not fit into 32 bits, so the constant has to be 64 bits wide.
    constexpr int64_t Mebibyte = 1 << 20;
    PerformanceSettingsHelper::SetQualityLevel(QualityType::Mid);
    Activate();
    native->Returns("getProcessVSS", 3584 * Mebibyte);
    native->Returns("getProcessRSS", 200 * Mebibyte);
    Present("Brief");
    Frames(2);
    Present("Run");
    // Set after "Run" was presented. The report still has to say 200, not the value at the time
    // the screen is left.
    native->Returns("getProcessRSS", 100 * Mebibyte);

    // These count as 120 ms each, and the last frame of 640.5 ms as 640. That makes an average of
    // 1000 / 4 = 250, a median of 120 and a deviation of sqrt(202800 / 4) = 225.2. One frame in
    // four is a hitch.
    Frames(3, 0.1245f);
    Engine::Application::RequestPause(true);
    Frames(1, 60);
    Engine::Application::RequestPause(false);
    // The first frame after the pause is left out like the paused one, so the report counts four
    // samples and not five or six.
    Frames(1, 60);
    Frames(1, 0.6405f);
    Present("Main");

    EXPECT_THAT(
        Reports("state"),
        ElementsAre(MatchesRegex(R"(Run \{"bT":"Release","a":250,"sC":4,"m":120,"hLc30":25,"hLc70":25,"sD":225\..*)"
                                 R"("qS":"medium","oV":".+","bN":"1.1.0","dM":".*","rSs":200,"vSs":3584,"sFm":0\})")));
    machine.GetCurrentState()->PushState(std::make_shared<PlainScreen>("Dialog"));
    machine.GetCurrentState()->PopState();
    // Three screens presented, one pushed and one popped make five. No frame ran during the last
    // one, which therefore reports a single sample of 0 ms.
    EXPECT_EQ(Reports("transition").size(), 5u);
    EXPECT_THAT(Reports("transition").back(), HasSubstr(R"(Main {"bT":"Release","a":0,"sC":1,"m":0,)"));
}

TEST_F(PerformanceTrackingTest, LoadingTimeLeavesOutThePause) {
    BigQueryEventBuilder::GetSettings().ActiveGroupIds = {"performance"};
    Frames(3, 0.25f);
    Leave(TimeSpan::FromMinutes(1));
    // 3 * 250 ms before the pause and 500 ms after it make 1250; the minute away adds nothing.
    Frames(1, 0.5f);
    tracker.TrackAppFinishedLoad("Main");
    EXPECT_THAT(Reports("app-loading-time"),
                ElementsAre(MatchesRegex(R"(Main \{"bT":"Release","a":1250,"sC":1,"m":1250,.*"iFl":true\})")));
}

} // namespace
} // namespace Quenlo::Vantrel
