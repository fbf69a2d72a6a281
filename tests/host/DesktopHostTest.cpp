/*
 * Drives the desktop host through the plugin interfaces that the game uses, and checks which
 * messages come back, in which order, and what outlives a relaunch. Connecting starts a host on
 * the data folder and subscribes to the plugins' events, each of which becomes one line of text in
 * a shared list. Hearing lets time pass and then empties that list, so successive calls return
 * successive stretches. Messages flow only once sending has been started; tests that care about a
 * launch's own messages start it directly, the others discard them first. Dialogs are answered by
 * touches posted at named targets.
 */
#include "host/DesktopHost.h"

#include "boot/GameTypes.h"
#include "common/LoopbackServer.h"
#include "core/bytes/Files.h"
#include "core/json/JsonValue.h"
#include "engine/application/Application.h"
#include "engine/platform/Input.h"
#include "engine/platform/Screen.h"
#include "engine/render/assets/Image.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/text/UiText.h"
#include "host/services/ReportService.h"
#include "playtest/Targets.h"
#include "services/orvane/analytics/BigQueryEventBuilder.h"
#include "services/orvane/performance/StateMetricsMonitor.h"
#include "services/orvane/preferences/Preferences.h"
#include "services/pendra/AppPlugin.h"
#include "services/pendra/PendraContext.h"
#include "services/pendra/Publishing.h"
#include "shell/localization/L10n.h"
#include "support/EngineTest.h"

#include <sys/resource.h>

#include <csignal>

namespace Quenlo::Host {
namespace {

using namespace Engine;
using namespace Pendra;
using namespace testing;

/// While it lasts, no file can be written to.
class FullDisk {
public:
    FullDisk() {
        // With the signal ignored, a write beyond the limit fails with an error instead of killing
        // the process. It stays ignored after this object is gone.
        std::signal(SIGXFSZ, SIG_IGN);
        getrlimit(RLIMIT_FSIZE, &usual);
        // The hard limit is left as it was, since a process without privileges could not raise it
        // again in the destructor.
        const rlimit none{0, usual.rlim_max};
        setrlimit(RLIMIT_FSIZE, &none);
    }

    ~FullDisk() { setrlimit(RLIMIT_FSIZE, &usual); }

private:
    rlimit usual{};
};

/// The real plugins on the real host. What the game would hear is noted in order.
class DesktopHostTest : public EngineTest {
protected:
    DesktopHostTest() { Connect(); }
    /// The engine's last pause comes after these members are gone.
    ~DesktopHostTest() override { Expire(); }

    void Relaunch() override {
        EngineTest::Relaunch();
        // Cleared before connecting, so that the old launch's messages go and those of the new one
        // are kept.
        heard.clear();
        Connect();
    }

    /// Gets ready for messages, and forgets those of the launch.
    void StartListening() {
        PendraContext::StartSendingMessages();
        // The messages that were waiting are delivered in a frame, not in the call above, so one
        // has to pass before the list is cleared.
        Frames();
        heard.clear();
    }

    // Builds on the settings in force, so a test names just the keys that it changes.
    void Set(std::string_view changes) { host->SetSettings(host->GetSettings().With(JsonValue::Parse(changes))); }

    std::vector<std::string> Hear(float seconds = 0.2f) {
        // Time passes first, then the list is taken and left empty. An empty result therefore
        // means that nothing came since the previous call.
        Seconds(seconds);
        return std::exchange(heard, {});
    }

    void TapAtOnce(std::string_view name) {
        // The target must exist and be visible: the lookup is dereferenced unchecked, and value()
        // throws when there is no visible centre.
        const Vector2 point = Playtest::FindVisibleCenter(*Playtest::FindTarget(name)).value();
        Input::PostTouch(0, TouchPhase::Began, point);
        Input::PostTouch(0, TouchPhase::Ended, point);
        Frames(2);
    }

    /// Once a dialog that has just come heeds taps.
    void Tap(std::string_view name) {
        Seconds(0.4f);
        TapAtOnce(name);
    }

    static bool Shows(std::string_view name) { return static_cast<bool>(Playtest::FindTarget(name)); }
    static const Plugins& Get() { return PendraContext::GetPlugins(); }

    // Cuts at the first space, as in "bought {...}"; the space left in front is whitespace that
    // JSON permits. An entry without arguments has no space and makes substr throw.
    static JsonValue PayloadOf(std::string_view entry) { return JsonValue::Parse(entry.substr(entry.find(' '))); }

    Ref<DesktopHost> host;
    bool isInTransition = false;

private:
    template <class... Args>
    void Note(Event<Args...>& event, const char* name) {
        // The name is captured as a bare pointer, so it has to outlive the event, as string
        // literals do.
        event.Add(this, [this, name](const Args&... values) {
            // The fold starts with the name and appends each value after a space: a bool gives
            // "paused true", and an event without values gives the name alone.
            heard.push_back((std::string(name) + ... + fmt::format(" {}", values)));
        });
    }

    void Connect() {
        Vantrel::RegisterGameTypes();
        host = DesktopHost::Start(dataFolder);
        // The host asks the test whether a screen is in transition, so a test can hold dialogs and
        // messages back by setting the flag.
        host->SetTransitionTest([this] { return isInTransition; });
        PendraContext::Init();
        const Task<> texts = L10n::InitAsync(std::make_shared<ResourcesLocalizationLoader>(), "en");
        // Loading the texts needs frames to pass. The subscriptions come after it, so what is
        // raised during these frames is not noted.
        while (!texts.IsDone())
            Frames();
        Note(Application::OnPauseChanged(), "paused");
        Note(Application::OnFocusChanged(), "focused");
        Note(Get().GridPlugin->OnFreshDataDownload, "configuration");
        Note(Get().VideoAdPlugin->OnRewardedAdLoaded, "videoLoaded");
        Note(Get().VideoAdPlugin->OnRewardedAdClosed, "videoClosed");
        Note(Get().DialogsPlugin->OnNativeDialogCanceled, "cancelled");
        Note(Get().AdPlugin->OnInterstitialAdStatusChanged, "interstitial");
        Note(Get().AdPlugin->OnBannerAdHeightChanged, "bannerHeight");
        Note(Get().AdPlugin->OnBannerAdWidthChanged, "bannerWidth");
        Note(Get().StorePlugin->OnStoreDataLoad, "packs");
        Note(Get().StorePlugin->OnBuyComplete, "bought");
        Note(Get().StorePlugin->OnBuyFail, "failed");
        Note(Get().StorePlugin->OnBuyPending, "pending");
        Note(Get().CompliancePlugin->OnPreferenceCollectionReady, "consentReady");
        Note(Get().CompliancePlugin->OnUserCompliancePreferencesCollected, "consentCollected");
        Note(Get().NewsPlugin->OnAutoNewsReady, "autoNews");
        Note(Get().NewsPlugin->OnManualNewsReady, "manualNews");
        Note(Get().NewsPlugin->OnManualNewsButtonUpdate, "newsButton");
        Note(Get().NewsPlugin->OnNewsClosed, "newsClosed");
        Note(Get().PushPlugin->OnPushNotificationSubscriptionChanged, "subscribed");
        Note(Get().VideoGalleryPlugin->OnStatusChanged, "gallery");
        Note(Get().GameWallPlugin->OnGameWallAvailabilityChanged, "gameWall");
        Note(Get().GameWallPlugin->OnGameWallClose, "gameWallClosed");
    }

    std::vector<std::string> heard;
};

TEST_F(DesktopHostTest, WhatIsSavedSurvivesARelaunch) {
    const std::string userId = AppPlugin::GetUid();
    Orvane::Preferences store("game");
    // Quotes, a piece of SQL and a two-byte letter must come back as plain data.
    store.Set("name", std::string("Brolo \"'; DROP TABLE entries; \xC3\xA9"));
    store.Set("empty", std::string());
    store.Set("dropped", 1);
    Orvane::Preferences cleared("engine");
    cleared.Set("dropped", 1);
    EnginePreferences::SetString("quality", "low");
    CountryCodeOverridePlugin::SetOverriddenCountryCode("SI");
    // The values are saved before two of them are removed. Without this frame, a removal could
    // pass by merely cancelling a write that had not happened yet.
    Frames();
    store.Remove("dropped");
    cleared.Clear();
    Relaunch();

    const Orvane::Preferences reopened("game");
    EXPECT_EQ(reopened.FindString("name"), store.FindString("name"));
    // An empty string is a value of its own, not a missing key.
    EXPECT_EQ(reopened.FindString("empty"), "");
    EXPECT_FALSE(reopened.HasKey("dropped"));
    EXPECT_FALSE(Orvane::Preferences("engine").HasKey("dropped"));
    EXPECT_EQ(EnginePreferences::GetString("quality"), "low");
    EXPECT_EQ(CountryCodeOverridePlugin::GetOverriddenCountryCode(), "SI");
    EXPECT_EQ(AppPlugin::GetUid(), userId);
    EXPECT_EQ(Publishing::GetGroup(), StoreGroup::GooglePlay);
}

TEST_F(DesktopHostTest, AFullDiskIsToldToThePlayerAndHoldsAPurchaseBackUntilItIsSaved) {
    Set(R"({"purchase": "buy"})");
    StartListening();
    Orvane::Preferences store("game");
    std::vector<std::string> heardWhileFull;
    std::string notice;
    {
        // The limit covers just the deeds. Their results are checked after this block, since a
        // test log that is itself a file could not grow under the limit.
        const FullDisk disk;
        store.Set("gold", 5);
        Get().StorePlugin->StartBuying("kq.gems", "", "{}");
        heardWhileFull = Hear();
        notice = Playtest::FindTarget("hostNotice/words")->GetComponent<UiText>()->GetText();
    }
    EXPECT_THAT(heardWhileFull, IsEmpty());
    EXPECT_THAT(notice, HasSubstr("cannot be saved"));

    // With room on the disk the save is tried again, and only then does the game hear of its
    // purchase; the notice goes too.
    EXPECT_THAT(Hear(), ElementsAre(StartsWith("bought")));
    EXPECT_FALSE(Shows("hostNotice"));
    {
        // A disk that is full at launch can still be read.
        const FullDisk disk;
        Relaunch();
    }
    EXPECT_EQ(host->FindPreference("game", "gold"), "5");
}

TEST_F(DesktopHostTest, ANewGameOnAFullDiskIsNotSetAsideAsDamaged) {
    for (const bool hasEmptyLog : {false, true}) {
        const std::filesystem::path folder = dataFolder / (hasEmptyLog ? "deleted" : "new");
        std::filesystem::create_directory(folder);
        if (hasEmptyLog)
            WriteFileAtomically(folder / "save.db-wal", std::string_view());
        // Declared before the storage and so destroyed after it: closing the storage also happens
        // on a full disk.
        const FullDisk disk;
        Storage storage(folder);
        // Several failed commits in a row, so that a repeated failure is not mistaken for damage
        // either.
        for (const char* gold : {"1", "2", "3"}) {
            storage.Set("game", "gold", gold);
            storage.Commit();
        }
        EXPECT_FALSE(std::filesystem::exists(folder / "save.damaged-1.db"));
    }
}

TEST_F(DesktopHostTest, MessagesWaitForReadyAndKeepTheirOrder) {
    Get().PushPlugin->StartSubscribingToPushNotifications(true);
    Get().VideoAdPlugin->LoadRewardedAd();
    Get().PushPlugin->StartUnsubscribingFromPushNotifications();
    EXPECT_THAT(Hear(), IsEmpty());

    PendraContext::StartSendingMessages();
    // Starting to send delivers nothing by itself; the next frame brings the three answers in the
    // order of their requests, followed by the launch's own messages.
    EXPECT_THAT(Hear(0), IsEmpty());
    EXPECT_THAT(Hear(FrameTime), ElementsAre("subscribed true", "videoLoaded", "subscribed false",
                                             StartsWith("configuration"), "consentReady"));
}

TEST_F(DesktopHostTest, EachLaunchReportsThePushSubscriptionUnasked) {
    Get().PushPlugin->StartSubscribingToPushNotifications(true);
    Relaunch();
    // Not StartListening, which would throw away the very message that is looked for.
    PendraContext::StartSendingMessages();
    EXPECT_THAT(Hear(), Contains("subscribed true"));

    Get().PushPlugin->StartUnsubscribingFromPushNotifications();
    Relaunch();
    PendraContext::StartSendingMessages();
    EXPECT_THAT(Hear(), Contains("subscribed false"));
}

TEST_F(DesktopHostTest, AnAdThatIsNotLoadedIsCancelledOnceItsScreenHasArrived) {
    StartListening();
    isInTransition = true;
    // No video was loaded, so the request can only be cancelled, but not before the transition is
    // over.
    Get().VideoAdPlugin->ShowRewardedAd();
    EXPECT_THAT(Hear(), Not(Contains("cancelled")));
    isInTransition = false;
    EXPECT_THAT(Hear(), ElementsAre("cancelled"));
}

TEST_F(DesktopHostTest, ARewardedVideoPaysOnlyWhenWatchedToItsEnd) {
    StartListening();
    Get().VideoAdPlugin->LoadRewardedAd();
    EXPECT_THAT(Hear(), ElementsAre("videoLoaded"));

    Get().VideoAdPlugin->ShowRewardedAd();
    EXPECT_THAT(Hear(), ElementsAre("paused true"));
    Tap("hostAccept");
    // Asking again while a video is on brings no answer now, and no second "videoLoaded" after it
    // closes.
    Get().VideoAdPlugin->LoadRewardedAd();
    // The first tap alone pays nothing, however long one waits; the second one ends the video and
    // brings the reward.
    EXPECT_THAT(Hear(5), IsEmpty());
    Tap("hostAccept");
    EXPECT_THAT(Hear(), ElementsAre("paused false", HasSubstr(R"("reward":true)"), "videoLoaded"));

    Get().VideoAdPlugin->ShowRewardedAd();
    Frames();
    Tap("hostDecline");
    // Nothing was asked for here, yet the next video is announced once this one has closed, even
    // without a reward.
    EXPECT_THAT(Hear(), ElementsAre("paused true", "paused false", HasSubstr(R"("reward":false)"), "videoLoaded"));
}

TEST_F(DesktopHostTest, AnInterstitialWaitsForFillAndForTheScreensTransitions) {
    StartListening();
    Get().AdPlugin->LoadInterstitialAd();
    EXPECT_THAT(Hear(), IsEmpty());
    // The earlier request is remembered: as soon as there is an ad to show, it is answered within
    // a frame.
    Set(R"({"interstitial": true})");
    EXPECT_THAT(Hear(FrameTime), ElementsAre("interstitial true"));

    isInTransition = true;
    Get().AdPlugin->ShowInterstitialAd();
    EXPECT_THAT(Hear(), IsEmpty());
    isInTransition = false;
    EXPECT_THAT(Hear(), ElementsAre("paused true"));

    // Its screen starts to leave at the pause, and can finish only after the resume.
    isInTransition = true;
    Tap("hostAccept");
    EXPECT_THAT(Hear(), ElementsAre("paused false"));
    isInTransition = false;
    EXPECT_THAT(Hear(), ElementsAre("interstitial false"));
}

TEST_F(DesktopHostTest, ADialogKeepsInputFocusAndResumesFromTheGame) {
    StartListening();
    int inputsSeen = 0;
    OnPhase(FramePhase::Update).Add(this, [&] {
        // Counts what the game itself would see in its update: each touch adds 1, and so does a
        // released Escape key.
        inputsSeen += static_cast<int>(Input::GetTouches().size()) + Input::WasReleased(Key::Escape);
    });
    Get().UserSupportPlugin->ShowCenter();
    EXPECT_THAT(Hear(), ElementsAre("paused true"));

    // Requests from outside while the dialog is up. The game is paused already, so it hears
    // nothing of them yet.
    Application::RequestFocus(false);
    Application::RequestPause(true);
    Application::RequestPause(false);
    Tap("footnote");
    EXPECT_THAT(Hear(), IsEmpty());
    Input::PostKey(Key::Escape, true);
    Input::PostKey(Key::Escape, false);
    // Escape closes the dialog. The game then resumes, and the loss of focus requested meanwhile
    // is told after that.
    EXPECT_THAT(Hear(), ElementsAre("paused false", "focused false"));
    EXPECT_EQ(inputsSeen, 0);

    // With the dialog gone, the same kind of touch reaches the game, which shows that the count of
    // 0 was the dialog's doing.
    Input::PostTouch(0, TouchPhase::Began, {1, 1});
    Frames();
    EXPECT_EQ(inputsSeen, 1);
}

TEST_F(DesktopHostTest, TheBannerReportsItsSizeAndAgainAfterAResize) {
    StartListening();
    Get().AdPlugin->SetBannerAdVisible(true);
    // A visible banner without an ad has no size to report.
    EXPECT_THAT(Hear(), IsEmpty());
    Set(R"({"banner": true})");
    EXPECT_THAT(Hear(), ElementsAre("bannerHeight 75", "bannerWidth 540"));
    EXPECT_TRUE(Shows("hostBanner"));
    Screen::SetSize({1080, 1920});
    // The size keeps its proportions: 75 to 540 becomes 150 to 1080.
    EXPECT_THAT(Hear(), ElementsAre("bannerHeight 150", "bannerWidth 1080"));
    Get().AdPlugin->SetBannerAdVisible(false);
    EXPECT_FALSE(Shows("hostBanner"));
}

TEST_F(DesktopHostTest, APurchaseEndsInEachOfItsFourWays) {
    StartListening();
    Get().StorePlugin->StartLoadingStoreData("kq.gems,kq.gold");
    const JsonValue packs = PayloadOf(Hear().at(0));
    ASSERT_THAT(packs.AsArray(), SizeIs(2));
    EXPECT_EQ(packs.AsArray()[1].ToString(),
              R"({"id":"kq.gold","formattedPrice":"$0.99","subscribed":false,"price":0.99})");

    // Each ending has a button in the dialog, a setting that brings it about without a dialog, and
    // the message that both must produce.
    const std::tuple<const char*, const char*, const char*> endings[] = {
        {"hostAccept", "buy", R"(bought {"id":"kq.gems","transactionId":)"},
        {"hostDecline", "cancel", R"(failed {"kq.gems":"CANCELED"})"},
        {"hostFail", "fail", R"(failed {"kq.gems":"FAILURE"})"},
        {"hostPending", "pending", R"(pending {"id":"kq.gems"})"},
    };
    for (const auto& [button, mode, message] : endings) {
        Set(R"({"purchase": "ask"})");
        Get().StorePlugin->StartBuying("kq.gems", "", "{}");
        EXPECT_THAT(Hear(), IsEmpty());
        // The dialog has been up for just 0.2 seconds, too short for it to heed a tap; the same
        // button works after the longer wait in Tap.
        TapAtOnce(button);
        EXPECT_THAT(Hear(FrameTime), IsEmpty());
        Tap(button);
        EXPECT_THAT(Hear(), ElementsAre(StartsWith(message)));

        // Doubled braces are literal ones to fmt, so this gives {"purchase": "buy"} for the first
        // row.
        Set(fmt::format(R"({{"purchase": "{}"}})", mode));
        Get().StorePlugin->StartBuying("kq.gems", "", "{}");
        EXPECT_THAT(Hear(), ElementsAre(StartsWith(message)));
    }
}

TEST_F(DesktopHostTest, APurchaseComesAgainAtEachLaunchUntilItIsConfirmed) {
    Set(R"({"purchase": "buy"})");
    StartListening();
    Get().StorePlugin->StartBuying("kq.gems", "", "{}");
    Get().StorePlugin->StartBuying("kq.gems", "", "{}");
    const std::vector<std::string> bought = Hear();
    ASSERT_THAT(bought, SizeIs(2));
    // Two purchases of the same pack must be told apart by their transactions.
    EXPECT_NE(PayloadOf(bought[0])["transactionId"].AsText(), PayloadOf(bought[1])["transactionId"].AsText());
    // The receipt picks the purchase that is confirmed; the pack's name would fit both.
    Get().StorePlugin->ConfirmPurchaseProcessed("kq.gems", PayloadOf(bought[0])["receiptData"].AsText());

    // The second launch shows that delivering a purchase again does not count as confirming it.
    for (int launch = 0; launch < 2; ++launch) {
        Relaunch();
        PendraContext::StartSendingMessages();
        EXPECT_THAT(Hear(), AllOf(Contains(bought[1]).Times(1), Not(Contains(bought[0]))));
    }
}

TEST_F(DesktopHostTest, APendingPurchaseComesAtTheNextLaunchAndKeepsAOneTimeOfferFromBeingSoldAgain) {
    Set(R"({"purchase": "pending"})");
    StartListening();
    // The same pack can be pending twice; the offer is put in this state once, for the attempt
    // below.
    for (const char* pack : {"kq.gems", "kq.gems", "kq.centurion_offer"}) {
        Get().StorePlugin->StartBuying(pack, "", "{}");
        EXPECT_THAT(Hear(), ElementsAre(StartsWith("pending")));
    }
    Set(R"({"purchase": "buy"})");
    Get().StorePlugin->StartBuying("kq.centurion_offer", "", "{}");
    EXPECT_THAT(Hear(), ElementsAre(StartsWith("failed")));
    // No late "bought" may follow the refusal.
    EXPECT_THAT(Hear(), IsEmpty());

    Relaunch();
    PendraContext::StartSendingMessages();
    // All three pending purchases are completed by the relaunch, the two equal ones separately.
    EXPECT_THAT(Hear(), Contains(StartsWith("bought")).Times(3));
}

TEST_F(DesktopHostTest, ConsentIsAskedAtEachLaunchUntilItIsAnswered) {
    StartListening();
    // Consent was asked for but not answered, so the next launch must ask again.
    Relaunch();
    PendraContext::StartSendingMessages();
    EXPECT_THAT(Hear(), Contains("consentReady"));
    Get().CompliancePlugin->CollectUserCompliancePreferences();
    EXPECT_THAT(Hear(), IsEmpty());
    // Declining is an answer too, and is remembered like any other.
    Tap("hostDecline");
    EXPECT_THAT(Hear(), ElementsAre("consentCollected"));

    Relaunch();
    PendraContext::StartSendingMessages();
    EXPECT_THAT(Hear(), Not(Contains("consentReady")));
    EXPECT_TRUE(Get().CompliancePlugin->IsCompliant("RATE_APP", ""));
}

TEST_F(DesktopHostTest, NewsOffersItselfUntilSeenAndKeepsItsButton) {
    StartListening();
    Get().NewsPlugin->InitNews();
    const std::vector<std::string> offer = Hear();
    ASSERT_THAT(offer, ElementsAre(StartsWith("newsButton"), "manualNews true", "autoNews true"));
    // The button's message holds the path of a picture, which must be a file that really decodes.
    EXPECT_GT(Image::Decode(ReadFile(PayloadOf(offer[0])["img"].AsText())).Width, 0);
    Get().NewsPlugin->OpenAutoNews();
    Frames();
    Tap("hostAccept");
    // The value of "newsClosed" tells which news it was: false for the automatic one, true for the
    // one opened by hand.
    EXPECT_THAT(Hear(), ElementsAre("autoNews false", "newsClosed false"));

    Relaunch();
    StartListening();
    Get().NewsPlugin->InitNews();
    // That the automatic news was seen outlives the relaunch, while the button and the manual news
    // are still offered.
    EXPECT_THAT(Hear(), ElementsAre(_, "manualNews true", "autoNews false"));
    Get().NewsPlugin->OpenManualNews();
    Frames();
    Tap("hostAccept");
    EXPECT_THAT(Hear(), Contains("newsClosed true"));
}

TEST_F(DesktopHostTest, TheExtraPagesAreOffUntilSwitchedOnAndEndAsTheirScreensExpect) {
    StartListening();
    EXPECT_FALSE(Get().UserSupportPlugin->IsAvailable());
    Set(R"({"support": true, "gallery": true, "gameWall": true})");
    EXPECT_TRUE(Get().UserSupportPlugin->IsAvailable());
    // Support sends no message when it is switched on; the game has to ask for it.
    EXPECT_THAT(Hear(), ElementsAre("gallery true", "gameWall true"));

    Get().VideoGalleryPlugin->OpenVideoGalleryView("showcase", "hub");
    Frames();
    Tap("hostAccept");
    EXPECT_THAT(Hear(), ElementsAre("paused true", "paused false"));
    // The film's screen leaves at any pause, and the film goes with it.
    Get().VideoGalleryPlugin->OpenVideoGalleryView("showcase", "hub");
    Frames();
    EXPECT_TRUE(Shows("film"));
    Application::RequestPause(true);
    Frames(2);
    Application::RequestPause(false);
    // The pause from outside falls within the film's own, so the game hears one pair and not two.
    EXPECT_THAT(Hear(), ElementsAre("paused true", "paused false"));
    EXPECT_FALSE(Shows("film"));
    Get().GameWallPlugin->Open();
    Frames();
    Tap("hostAccept");
    EXPECT_THAT(Hear(), ElementsAre("gameWallClosed"));
}

TEST_F(DesktopHostTest, TheLastGoodConfigurationIsKeptFromAnAddressOrAFile) {
    LoopbackServer server;
    server.Serve("/grid", {.Body = R"({"from":"web"})"});
    // Consent is given beforehand, which keeps "consentReady" out of the exact lists below.
    Set(fmt::format(R"({{"configuration": "{}", "consent": "given"}})", server.GetUrl("/grid")));
    PendraContext::StartSendingMessages();
    ASSERT_TRUE(RunUntil([] { return Get().GridPlugin->LoadGridData() == R"({"from":"web"})"; }));
    EXPECT_THAT(Hear(), ElementsAre(R"(configuration {"from":"web"})"));

    WriteFileAtomically(dataFolder / "settings.json", R"({"configuration": "grid.json", "consent": "given"})");
    // The first file is cut off, so the document from the web stays and no message comes. The
    // second is whole, replaces it and is announced.
    const std::pair<std::string, std::string> filesAndDocuments[] = {
        {R"({"from":)", R"({"from":"web"})"},
        {R"({"from":"file"})", R"({"from":"file"})"},
    };
    for (const auto& [file, document] : filesAndDocuments) {
        WriteFileAtomically(dataFolder / "grid.json", file);
        Relaunch();
        PendraContext::StartSendingMessages();
        EXPECT_THAT(Hear(), SizeIs(file == document ? 1 : 0));
        EXPECT_EQ(Get().GridPlugin->LoadGridData(), document);
    }
}

TEST_F(DesktopHostTest, ABadSettingNamesItsKeyAndNeverTheSigningText) {
    // A wrong type, an unknown key, a number out of range and unsuitable addresses must each be
    // blamed on their key. The last text breaks off inside a string, so there the file is named
    // instead.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"banner": "yes"})", "banner"},
        {R"({"baner": true})", "baner"},
        {R"({"video": 9})", "video"},
        {R"({"homeUrl": "file:///etc/passwd"})", "homeUrl"},
        {R"({"configuration": "ftp://example.invalid/"})", "configuration"},
        {R"({"signingText": "SECRET"})", "signingText"},
        {R"({"signingText": ["SECRET"]})", "signingText"},
        {R"({"signingText": "SECRET)", "settings.json"},
    };
    for (const auto& [text, named] : cases) {
        WriteFileAtomically(dataFolder / "settings.json", text, Durability::Cached);
        EXPECT_THAT([&] { HostSettings().WithFileIn(dataFolder); },
                    ThrowsMessage<FormatException>(AllOf(HasSubstr(named), Not(HasSubstr("SECRET")))));
    }
}

TEST_F(DesktopHostTest, OnlyWebAddressesReachTheBrowserAndNoShellReadsThem) {
    const std::filesystem::path opener = dataFolder / "xdg-open";
    const std::filesystem::path opened = dataFolder / "xdg-open.log";
    // The script takes the opener's place and appends each argument as a line to its own path with
    // ".log" added, which shows exactly what was passed.
    WriteFileAtomically(opener, "#!/bin/sh\nprintf '%s\\n' \"$@\" >> \"$0.log\"\n");
    std::filesystem::permissions(opener, std::filesystem::perms::owner_all);
    // The data folder goes first in the search path, so that this script is found before the
    // system's own.
    setenv("PATH", (dataFolder.string() + ":" + getenv("PATH")).c_str(), 1);

    for (const char* url : {"file:///etc/passwd", "--help", "/bin/sh#http://", "https://example.invalid/$(id);'"})
        AppPlugin::ResolveAndOpenUrl(url);
    // The shell creates the log before printf fills it, so its existence alone is not enough.
    ASSERT_TRUE(RunUntil([&] { return std::filesystem::exists(opened) && !std::filesystem::is_empty(opened); }));
    EXPECT_EQ(ReadTextFile(opened), "https://example.invalid/$(id);'\n");
}

TEST_F(DesktopHostTest, WhatTheGameOwesToOthersIsShownWithoutABrowser) {
    StartListening();
    AppPlugin::ResolveAndOpenUrl(Orvane::PublisherSettings().ThirdPartyNoticesUrl);
    Seconds(0.2f);
    EXPECT_THAT(std::string(Playtest::FindTarget("window/Content")->GetChild(0)->GetComponent<UiText>()->GetText()),
                HasSubstr("the work of others"));
    Tap("hostAccept");
    Hear();
    EXPECT_FALSE(Shows("window"));
}

TEST_F(DesktopHostTest, AScreensPerformanceReportHasTheRealMemoryFigures) {
    struct NoQuality : Orvane::IPerformanceTrackerAppInfoProvider {
        std::optional<std::string> GetCurrentQuality() const override { return std::nullopt; }
    };
    Orvane::BigQueryEventBuilder::GetSettings() = {Get().BigQueryPlugin, {"performance"}};
    const Orvane::PerformanceEventSender sender(std::make_unique<NoQuality>());
    Orvane::StateMetricsMonitor monitor(sender);
    monitor.StateDidChange("Run", 0);
    for (int frame = 0; frame < 3; ++frame)
        monitor.Update(0.02f);
    // Leaving the state is what completes its report; the three frames before it supply the
    // figures.
    monitor.StateDidChange("Main", 0);

    const JsonValue event = JsonValue::Parse(ReadTextFile(dataFolder / "events.jsonl"));
    // The data is JSON text within JSON. The pattern wants rSs from 1 to 9999, and vSs and sFm
    // starting with a digit other than 0.
    EXPECT_THAT(event["data"].AsText(), ContainsRegex(R"("rSs":[1-9][0-9]{0,3},"vSs":[1-9][0-9]*,"sFm":[1-9])"));
}

TEST_F(DesktopHostTest, TheEventsFileKeepsTheNewestLinesWithinItsSize) {
    // With 35 lines of this length, over 3.5 million bytes are offered to the files.
    const std::string padding(100'000, 'x');
    for (int number = 1; number <= 35; ++number)
        Get().BigQueryPlugin->AddEvent(fmt::format(R"({{"padding":"{}","number":{}}})", padding, number));

    // Asking for the size of a missing file throws, so the older file must have come into being as
    // well.
    for (const char* name : {"events.jsonl", "events.old.jsonl"})
        EXPECT_LE(std::filesystem::file_size(dataFolder / name), ReportService::MaxEventFileBytes);
    EXPECT_TRUE(ReadTextFile(dataFolder / "events.jsonl").ends_with("\"number\":35}\n"));
}

} // namespace
} // namespace Quenlo::Host
