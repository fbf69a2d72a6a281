/*
 * Posts analytics events through their typed records and compares the exact text that comes out,
 * in the form "group/name {slots}". Most tests share a fixture that starts with an empty event
 * list and can switch event groups on. TakeEvents then yields what was really sent, so an event
 * held back by its group shows up as a gap in the expected list. The last test skips the fixture,
 * as it only turns data records into JSON.
 */
#include "analytics/GcEvents.h"
#include "analytics/RunEvents.h"
#include "analytics/ScreenEvents.h"
#include "analytics/SettingsEvents.h"
#include "analytics/TimeMachineEvents.h"
#include "analytics/TutorialEvents.h"
#include "analytics/UserInfoEvents.h"
#include "analytics/VideoOfferEvents.h"
#include "core/json/Json.h"
#include "services/orvane/analytics/IGcTemplate.h"
#include "services/orvane/analytics/IVideoOfferTemplate.h"
#include "support/ServicesTest.h"

namespace Quenlo::Vantrel {
namespace {

using Orvane::IGcTemplate;
using Orvane::IVideoOfferTemplate;
using testing::ElementsAre;

class GameEventsTest : public ServicesTest {
protected:
    // Drops the events that setting up the services has already sent, so that each test sees only
    // its own.
    GameEventsTest() { TakeEvents(); }

    // Replaces the whole set of active groups, so a test must name every group it needs in one
    // call.
    static void Activate(std::set<std::string, std::less<>> groups) {
        Orvane::BigQueryEventBuilder::GetSettings().ActiveGroupIds = std::move(groups);
    }
};

TEST_F(GameEventsTest, CurrencyEventsLeaveOutWhatIsGuardedAndSayNullForTheRest) {
    // The first two differ only in the item: without one, "p2" is left out altogether, and with
    // one it is "keys-video". The three arguments of Post land in "p1", "p3" and "p4" for every
    // cause.
    for (const IGcTemplate& cause :
         {IGcTemplate(GcKeysInflow()), IGcTemplate(GcKeysInflow{KeysInflowItem::KeysVideo}), IGcTemplate(GcRoulette()),
          IGcTemplate(GcContinueRun{9}), IGcTemplate(GcResourcesOffer{{{2, 50}}})})
        cause.Post("k", -5, 2);
    // "data" is a text that holds JSON, hence the escaped quotes. An event that has the slot but
    // nothing to put in it says "null" as text, while the keys and roulette events have no such
    // slot.
    EXPECT_THAT(TakeEvents(), ElementsAre(R"(gc/keys {"p1":"k","p3":-5,"p4":2})",
                                          R"(gc/keys {"p1":"k","p2":"keys-video","p3":-5,"p4":2})",
                                          R"(gc/roulette {"p1":"k","p3":-5,"p4":2})",
                                          R"(gc/continue-run {"res":9,"p1":"k","p3":-5,"p4":2,"data":"null"})",
                                          R"(gc/resources-offer {"p1":"k","p2":"resource-fill","p3":-5,"p4":2,)"
                                          R"("data":"{\"timeMachineLevel\":2,\"timeMachineLevelProgress\":50}"})"));
}

TEST_F(GameEventsTest, OffersCarryTheirPlacementAndOnlyCompletionsAreAlwaysSent) {
    // Posted before any group is activated, so it must be missing from the list below, while the
    // completion posted next must be there.
    IVideoOfferTemplate(VideoOffersObjectShowInstantKey{"GameOverState"}).Post("key");
    IVideoOfferTemplate(VideoOffersCompleteInstantKey{"GameOverState"}).Post("key");
    Activate({"video-offers", "no-video-offers"});
    // No placement is given here, yet "p5" comes out as "Main", which the record supplies itself.
    // The continue-run event below gets "SaveMe" in the same way.
    IVideoOfferTemplate(VideoOffersFailRandomReward{{{FailReasonEnum::EngineTimeout}}}).Post("spin");
    IVideoOfferTemplate(NoVideoOffersPopupShowContinueRun{.RunDuration = 7, .SequenceNumber = 1}).Post("run");
    EXPECT_THAT(TakeEvents(),
                ElementsAre(R"(video-offers/complete {"p1":"video","p2":"key","p5":"GameOverState","data":"null"})",
                            R"(video-offers/fail {"p1":"video","p2":"spin","p5":"Main",)"
                            R"("data":"{\"failReason\":\"engine-timeout\"}"})",
                            R"(no-video-offers/popup-show {"res":7,"p1":"hard-currency","p2":"run","p3":1,)"
                            R"("p5":"SaveMe","data":"null"})"));
}

TEST_F(GameEventsTest, ScreensRunsAndTutorialsFillTheirSlots) {
    Activate({"screen", "settings"});
    PostEvent(ScreenScreenEnter{.CurrentScreenId = "MainState", .ScreenLoadingTime = 30});
    PostEvent(SettingsSettingsChangeQuality{QualitySettingEnum::Medium});
    // This summary must not appear in the list below, although the run, unlock, user-info and
    // tutorial events do with the same two groups active.
    PostEvent(RunInfoRunSummary());
    PostEvent(RunStart{"EraPrehistoric", SourceScreenEnum::Main});
    PostEvent(UnlockEra{"EraAncient", 2});
    PostEvent(UserInfoCumulativeCounts());
    // Has to be zero here, so that the one call counted after the next post can be put down to the
    // tutorial event alone.
    EXPECT_EQ(native->Count("sendBqEventsToBackend"), 0);
    PostEvent(TutorialsRun{1500, StepStatusEnum::Precomplete, 7, RunStepId::JumpRight});
    EXPECT_EQ(native->Count("sendBqEventsToBackend"), 1);
    EXPECT_THAT(TakeEvents(), ElementsAre(R"(screen/screen-enter {"res":0,"p2":"MainState","p3":0,"p4":30})",
                                          R"(settings/settings-change {"p1":"quality","p2":"medium"})",
                                          R"(run/start {"p1":"EraPrehistoric","p5":"Main","data":"null"})",
                                          R"(unlock/era {"p2":"EraAncient","p3":2})", "user-info/cumulative-counts {}",
                                          R"(tutorials/run {"res":1500,"p1":"precomplete","p3":7,"p5":"jump-right"})"));
}

TEST(GameEventRecords, WriteEveryKeyInOrder) {
    // An obstacle that is not set is written as null instead of being left out, so the set of keys
    // stays the same.
    EXPECT_EQ(ToJson(RunFinishData{RunTypeEnum::EraUnlock, 3, "brolo", "B1", std::nullopt, 14}),
              R"({"runType":"eraUnlock","runSequenceNumber":3,"characterId":"brolo","blockId":"B1",)"
              R"("obstacleId":null,"finalSpeed":14})");
    // Fields that are not set appear with their defaults, such as "normalRun", 0 and empty lists.
    // The speed level is text in the first list and a number in the other.
    EXPECT_EQ(ToJson(RunSummaryData{.SpeedInfo = {{"12", 1000}}, .SpecialPathsInfo = {{"E", 12, 1, 0, 0}}}),
              R"({"runType":"normalRun","runSequenceNumber":0,"eraInfo":[],"speedInfo":[{"speedLevel":"12",)"
              R"("duration":1000}],"itemsInfo":[],"sidePathsInfo":[],"specialPathsInfo":[{"eraId":"E","speedLevel":12,)"
              R"("specialPathsSpawned":1,"specialPathsTaken":0,"specialPathsLocked":0}],"timeJumpsInfo":[],)"
              R"("blocksInfo":[]})");
}

} // namespace
} // namespace Quenlo::Vantrel
