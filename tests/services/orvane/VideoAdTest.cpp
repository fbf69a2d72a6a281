/*
 * Checks when a rewarded video is available at a placement and how each show ends. The fixture
 * builds a VideoAdManager with two placements, plays the native side with Load and Reward, and
 * collects what watchers and completion listeners hear as lines in a shared story. Missed chances
 * are checked through the posted events. Start can be called again after Relaunch, which shows
 * what is kept in the preferences.
 */
#include "engine/application/Application.h"
#include "services/orvane/ads/video/VideoAdManager.h"
#include "services/orvane/analytics/IVideoOfferTemplate.h"
#include "support/ServicesTest.h"

#include <fmt/format.h>

namespace Quenlo::Orvane {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using enum VideoAdAvailabilityStatus;

enum class Place { Chest, Refill };

// Describes no fields of its own, so whatever its event contains was added by the manager.
struct OfferShown {
    static constexpr EventKind Kind{"video-offers", "popup-show", EventDelivery::Always};

    static void Describe(FieldTable<OfferShown>&) {}
};

class VideoAdTest : public ServicesTest {
protected:
    VideoAdTest() { Start(); }

    void Start() {
        // Chest may be shown 100 times a day without a cooldown, Refill twice with 5 minutes
        // between shows. The lower-case names are those used in events and backend rules.
        const VideoAdPlacementPosition<Place> places[] = {{Place::Chest, {100, 0}, "chest"},
                                                          {Place::Refill, {2, 5}, "refill"}};
        videos.emplace(VideoAdSetup{*preferences, GetPlugins().VideoAdPlugin, GetPlugins().DialogsPlugin, *session,
                                    *timing, *configuration},
                       places);
        BigQueryEventBuilder::GetSettings().ActiveGroupIds = {"ads"};
        TakeEvents();
    }

    void Watch(Place place, const std::string& watcher = "button") {
        // Registering calls the delegate at once, so each watcher's story starts with the current
        // status.
        videos->RegisterAndTriggerVideoAvailabilityDelegate(place, [this, watcher](const auto& video) {
            story.push_back(fmt::format("{} {}", watcher, EnumName(video.Availability)));
        });
    }

    void Show(Place place) {
        // Adds a listener for this one show. Listeners are dropped when the show ends, which is
        // why repeated calls don't give repeated lines.
        videos->OnVideoClipCompletion.Add([this](const std::string& provider, Place shown, VideoAdStatus status) {
            story.push_back(fmt::format("{} {} '{}'", EnumName(shown), EnumName(status), provider));
        });
        videos->ShowVideoClip(place);
    }

    void Load() { Deliver("_OnRewardedAdLoaded"); }
    void Reward() { Deliver("_OnRewardedAdClosed", R"({"result":"x","reward":true,"adProvider":"house"})"); }
    std::vector<std::string> TakeStory() { return std::exchange(story, {}); }

    static std::string Missed(const std::string& reason) {
        return R"(ads/video-opportunity-fail {"p1":"refill","p2":")" + reason + "\"}";
    }

    std::optional<VideoAdManager<Place>> videos;
    std::vector<std::string> story;
};

TEST_F(VideoAdTest, CooldownAndCapSurviveARelaunchAndTheCapEndsAtMidnight) {
    Watch(Place::Refill);
    Load();
    Show(Place::Refill);
    Reward();
    Load();
    EXPECT_THAT(TakeStory(), ElementsAre("button UnavailableDueToNoFill", "button Available", "Refill Success 'house'",
                                         "button Unavailable"));
    // Each status that withholds the video posts one missed opportunity with its reason: first no
    // ad was loaded, and after the show the cooldown holds.
    EXPECT_THAT(TakeEvents(), ElementsAre(Missed("no-fill"), Missed("on-cooldown")));
    EXPECT_EQ(videos->GetAvailabilityStatus(Place::Chest), Available);

    Relaunch();
    Start();
    Load();
    EXPECT_EQ(videos->GetAvailabilityStatus(Place::Refill), Unavailable);
    // The 5 minutes end the cooldown that came through the relaunch. The show that follows is the
    // second of the day, so from then on the cap of 2 withholds the video.
    Play(TimeSpan::FromMinutes(5));
    Watch(Place::Refill);
    Show(Place::Refill);
    Reward();
    Load();
    EXPECT_EQ(preferences->GetInt("vid-placement-VideoAdPlacementType-shown-count-1-"), 2);
    EXPECT_THAT(TakeEvents(), ElementsAre(Missed("daily-cap-reached")));

    TakeStory();
    // It is 12:05 here. Eleven hours later it is still the same day, and one more hour passes
    // midnight and lifts the cap.
    Play(TimeSpan::FromHours(11));
    EXPECT_THAT(TakeStory(), IsEmpty());
    Play(TimeSpan::FromHours(1));
    EXPECT_THAT(TakeStory(), ElementsAre("button Available"));
}

TEST_F(VideoAdTest, NoClockEndsTheCooldownOrMakesItLonger) {
    Show(Place::Refill);
    Reward();
    Load();
    // Setting the clock back by seconds or by a year neither ends the cooldown nor adds to it: 5
    // minutes of play afterwards are enough.
    for (const TimeSpan correction : {TimeSpan::FromSeconds(-40), TimeSpan::FromDays(-365)}) {
        Play(correction);
        EXPECT_EQ(videos->GetAvailabilityStatus(Place::Refill), Unavailable);
    }
    Play(TimeSpan::FromMinutes(5));
    EXPECT_EQ(videos->GetAvailabilityStatus(Place::Refill), Available);
}

TEST_F(VideoAdTest, EveryShowEndsOnceAndOnlyARewardCounts) {
    // Without a readable "reward":true the show ends as NoReward, and the listener is told even
    // when the message is broken.
    for (const char* message : {R"({"reward":false})", "{}", "null", "[true]", "{\"reward\":tr"}) {
        Show(Place::Refill);
        Deliver("_OnRewardedAdClosed", message);
        EXPECT_THAT(TakeStory(), ElementsAre("Refill NoReward ''")) << message;
    }
    Show(Place::Refill);
    Deliver("_NativeDialogCancelled");
    // The show is already over, so the second cancel is ignored.
    Deliver("_NativeDialogCancelled");
    EXPECT_THAT(TakeStory(), ElementsAre("Refill NativeCancel ''"));

    // This return comes before the show, so the 20 seconds of frames that follow don't end it.
    Leave({});
    Show(Place::Refill);
    Frames(200, 0.1f);
    EXPECT_THAT(TakeStory(), IsEmpty()) << "only a resume during the show starts the time-out";
    // After this return 140 frames make 14 seconds, and after the next one 200 frames make just 2.
    // Neither ends the show, but 40 more frames of 0.1 seconds do. The reward that comes after the
    // time-out is ignored.
    Leave({});
    Frames(140, 0.1f);
    Leave({});
    Frames(200, 0.01f);
    EXPECT_THAT(TakeStory(), IsEmpty()) << "it takes both the seconds and the frames";
    Frames(40, 0.1f);
    Reward();
    EXPECT_THAT(TakeStory(), ElementsAre("Refill TimeOut ''"));

    // A show that timed out starts no cooldown.
    Load();
    EXPECT_EQ(videos->GetAvailabilityStatus(Place::Refill), Available);
    EXPECT_EQ(preferences->GetInt("vid-placement-VideoAdPlacementType-shown-count-0-"), 0);
}

TEST_F(VideoAdTest, AShowStartedByTheLastOnesListenerIsHeardToItsEnd) {
    // Starts the next show from within the end of the last one. The listener added for Refill must
    // not hear the end of Chest and must still be there for the end of its own show.
    videos->OnVideoClipCompletion.Add([this](auto&&...) { Show(Place::Refill); });
    Show(Place::Chest);
    Reward();
    // A listener added during the callback without a new show is dropped with the others, so no
    // handler is left at the end.
    videos->OnVideoClipCompletion.Add([this](auto&&...) { videos->OnVideoClipCompletion.Add([](auto&&...) {}); });
    Reward();
    EXPECT_THAT(TakeStory(), ElementsAre("Chest Success 'house'", "Refill Success 'house'"));
    EXPECT_FALSE(videos->OnVideoClipCompletion.HasHandlers());
}

TEST_F(VideoAdTest, RegistrationsMayChangeDuringACallbackAndTheOldestIsRemoved) {
    videos->RegisterAndTriggerVideoAvailabilityDelegate(Place::Chest, [this](const auto& video) {
        if (video.Availability != Available)
            return;
        // The delegate removes itself and then the oldest one of Refill, all while the callbacks
        // are running. "old" is gone before its turn, "young" is still called, and "new" is told
        // the status as well.
        videos->UnregisterVideoAvailabilityDelegate(Place::Chest);
        videos->UnregisterVideoAvailabilityDelegate(Place::Refill);
        Watch(Place::Chest, "new");
    });
    Watch(Place::Refill, "old");
    Watch(Place::Refill, "young");
    auto screen = std::make_unique<Trackable>();
    videos->RegisterAndTriggerVideoAvailabilityDelegate(
        Place::Refill, {screen.get(), [this](const auto&) { story.push_back("screen"); }});
    // The delegate's owner is gone, so it must not be called by the Load below.
    screen.reset();
    TakeStory();

    Load();
    EXPECT_THAT(TakeStory(), ElementsAre("young Available", "new Available"));
}

TEST_F(VideoAdTest, TheBackendTheNetworkAndTheStoreCanWithholdVideos) {
    Load();
    // Holds back videos for the first 120 seconds. The ad is already loaded, and the rule doesn't
    // cause another load.
    Download(R"({"ext":{"rVC":{"iST":120,"iSSs":1}}})");
    EXPECT_EQ(native->Count("loadRewardedAd"), 1);
    Watch(Place::Refill);
    Play(TimeSpan::FromSeconds(120));
    Download(R"({"ext":{"rVC":{"iST":9999,"iSSs":1}}})");
    Download("{}");
    Leave(TimeSpan::FromMinutes(4));
    // A watcher hears of changes alone: five steps give four lines, because one of them leaves the
    // status as it was.
    EXPECT_THAT(TakeStory(),
                ElementsAre("button Unavailable", "button Available", "button Unavailable", "button Available"));
    // Being held back by these rules doesn't count as a missed opportunity, so the new session is
    // the one event.
    EXPECT_THAT(TakeEvents(), ElementsAre(testing::StartsWith("session/new-session")));

    videos->SetVideoAdPlacementConfig(Place::Refill, BaseVideoPlacementConfig());
    // The status has to be worked out between the changes, or the next change would hide the one
    // before it.
    Frames();
    videos->SetVideoAdPlacementConfig(Place::Refill, std::nullopt);
    Frames();
    Engine::Application::SetInternetReachability(Engine::NetworkReachability::NotReachable);
    Frames();
    EXPECT_THAT(TakeEvents(), ElementsAre(Missed("placement-disabled"), Missed("no-internet")));

    native->Returns("getStoreGroup", "bemobi");
    Relaunch();
    Start();
    // The network is back and an ad is loaded, so the store group alone is left to explain why
    // Chest is unavailable.
    Engine::Application::SetInternetReachability(Engine::NetworkReachability::LocalAreaNetwork);
    Load();
    EXPECT_EQ(videos->GetAvailabilityStatus(Place::Chest), Unavailable);
}

TEST_F(VideoAdTest, ButtonsAndOfferEventsGoByThePlacementsName) {
    // The null entry and the one without a placement are skipped. No entry names the chest, so it
    // keeps the default style.
    Download(R"({"ext":{"aAPCs":[null,{"lT":"ad"},{"pId":"refill","lT":"caru"},{"pId":"refill","lT":"on"}]}})");
    // A document that leaves the list out doesn't reset the style from the first one.
    Download(R"({"ext":{}})");
    std::vector<VideoButtonStyle> styles;
    for (const Place place : {Place::Refill, Place::Chest})
        videos->RegisterAndTriggerVideoAvailabilityDelegate(
            place, [&](const auto& video) { styles.push_back(video.VideoButtonStyle); });
    EXPECT_THAT(styles, ElementsAre(VideoButtonStyle::AdLabel, VideoButtonStyle::Default));

    TakeEvents();
    // The group of this event isn't among the active ids set in Start, but its delivery is Always,
    // so it is posted. The manager adds the name of the placement as p2.
    videos->ReportEvent(OfferShown(), Place::Refill);
    EXPECT_THAT(TakeEvents(), ElementsAre(R"(video-offers/popup-show {"p2":"refill"})"));
}

} // namespace
} // namespace Quenlo::Orvane
