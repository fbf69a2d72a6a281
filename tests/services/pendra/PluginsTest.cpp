/*
 * Checks the plugin layer in both directions: calls from the game must reach the native side with
 * the right name, order and types, and native messages must come back as typed events. The tests
 * share the plugins returned by GetPlugins and collect events as texts in one list, so the order
 * across different events is checked too. Others cover how long native answers are remembered, and
 * how a stack trace is split into methods and arguments.
 */
#include "core/time/Clock.h"
#include "engine/scene/Scenes.h"
#include "services/pendra/AppPlugin.h"
#include "services/pendra/ExceptionHandlingPlugin.h"
#include "services/pendra/Publishing.h"
#include "support/BridgeTest.h"

namespace Quenlo::Pendra {
namespace {

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class PluginsTest : public BridgeTest {
protected:
    template <class... Args>
    void Listen(Event<Args...>& event, const std::string& name) {
        // The fold appends a space and the value for each argument: "height" with 120 is heard as
        // "height 120", while an event without arguments leaves the bare name.
        event.Add(this,
                  [this, name](const Args&... args) { heard.push_back((name + ... + fmt::format(" {}", args))); });
    }

    const Plugins& plugins = GetPlugins();
    std::vector<std::string> heard;
};

TEST_F(PluginsTest, AreMadeOnceWithoutANativeCallAndOutliveSceneLoads) {
    const Ref<IAdPlugin> ads = plugins.AdPlugin;
    // Neither another Init nor a Single load, which replaces the open scene, may make a second set
    // of plugins: the reference taken above must still be alive and the same.
    PendraContext::Init();
    Scenes::Load(Scene("Main", SceneKind::Templates), LoadSceneMode::Single);
    Frames();

    EXPECT_TRUE(ads && ads == plugins.AdPlugin);
    EXPECT_EQ(Scenes::GetPersistent().GetRoots().size(), 1u);
    EXPECT_EQ(Scenes::FindObject("Pendra")->Find("NativeInterface")->GetAllComponents().size(), 16u);
    EXPECT_THAT(native->Calls, IsEmpty());
}

TEST_F(PluginsTest, AServiceObjectIsFetchedUntilThereIsOne) {
    // An empty answer means that there is no service object yet. The call throws, but the absence
    // is not remembered, so the next call asks again.
    native->Returns("getAdManager", {});
    EXPECT_THAT([&] { plugins.AdPlugin->LoadInterstitialAd(); },
                testing::ThrowsMessage<ArgumentNullException>("Argument 'obj' must not be null"));

    native->Returns("getAdManager", NativeObject{"ads"});
    plugins.AdPlugin->SetBannerAdVisible(true);
    plugins.VideoAdPlugin->LoadRewardedAd();
    // One fetch failed and one succeeded; the video plugin then uses the object that the ad plugin
    // found.
    EXPECT_EQ(native->Count("getAdManager"), 2);
    EXPECT_THAT(native->TakeCalls(), ElementsAre("ads.setBannerAdVisible(true)", "ads.loadRewardedAd()"));
}

TEST_F(PluginsTest, ArgumentsCrossInTheNativeSidesOrderAndTypes) {
    Clock::SetTimeZone(TimeZone::Fixed(TimeSpan::FromHours(2)));
    // Both times cross as UTC milliseconds: 02:00:09 local at two hours ahead of UTC is nine
    // seconds after the epoch, so 9000.
    plugins.LocalNotificationPlugin->SetNotification("id", "Come back", DateTime::UnixEpoch().AddSeconds(1),
                                                     DateTime(1970, 1, 1, 2, 0, 9, DateTimeKind::Local), true);
    Clock::Reset();
    plugins.StorePlugin->StartBuying("pack", "consumable", "{}");
    plugins.StorePlugin->ConfirmPurchaseProcessed("pack", std::nullopt);
    plugins.StorePlugin->StartRestoring();
    plugins.BigQueryPlugin->SendEventsToBackend(false, true);
    plugins.EmailPlugin->StartSendingLogsViaEmail({"to", "subject", "body", {"a.log", "b.log"}});
    // An empty argument makes no native call, so the expected list has no entry for it.
    plugins.EmailPlugin->SendEmailWithLatestException({});
    // The board name does not cross; only the first number and the score do, the score as a long.
    plugins.GameCenterPlugin.Cast<GameCenterPlugin>()->SubmitGameScore(2, "board", 900);
    PendraContext::StartSendingMessages();

    EXPECT_THAT(native->TakeCalls(),
                ElementsAre("setReminder('id', 'Come back', 1000L, true, 9000L)",
                            "getPurchaseManagerWrapper.startBuying('pack', 'consumable', '{}')",
                            "getPurchaseManagerWrapper.confirmPurchaseProcessed('pack', null)",
                            "sendBqEventsToBackend(false, true)",
                            "startSendingLogsViaEmail('to', 'subject', 'body', ['a.log', 'b.log'])",
                            "getGameCenter.submitGameScore(2, 900L)", "readyToReceiveMessages()"));
}

TEST_F(PluginsTest, MessagesAreReadAsTheirEventsNeed) {
    // With no listener the text is not even parsed, so a height that is no number raises no error.
    Deliver("_SetBannerAdHeight", "nobody listens, so nobody reads this");
    EXPECT_THAT(TakeExceptions(), IsEmpty());

    Listen(plugins.AdPlugin->OnBannerAdHeightChanged, "height");
    Listen(plugins.AdPlugin->OnInterstitialAdStatusChanged, "interstitial");
    Listen(plugins.DialogsPlugin->OnNativeDialogCanceled, "cancelled");
    Listen(plugins.StorePlugin->OnBuyFail, "failed");
    Listen(plugins.NewsPlugin->OnNewsClosed, "manual");
    native->Send("_SetBannerAdHeight", " +120 ");
    // Logged as a FormatException and raises no event; the messages after it still arrive.
    native->Send("_SetBannerAdHeight", "tall");
    // For these two the message's name decides, not its text: loaded gives true despite "false",
    // and closed gives false despite "true".
    native->Send("_OnInterstitialAdLoaded", "false");
    native->Send("_OnInterstitialAdClosed", "true");
    native->Send("_NativeDialogCancelled");
    // Passed on as raw text, so broken JSON does no harm here.
    native->Send("_OnBuyFail", "{not json");
    // Only the exact text "true" counts as true; "True", "1" and an empty text are false.
    for (const char* text : {"true", "True", "1", ""})
        native->SendTo("PromoNewsPlugin", "SetNewsClosed", text);
    Frames();

    EXPECT_THAT(heard, ElementsAre("height 120", "interstitial true", "interstitial false", "cancelled",
                                   "failed {not json", "manual true", "manual false", "manual false", "manual false"));
    EXPECT_THAT(TakeExceptions(), ElementsAre(HasSubstr("FormatException")));
}

TEST_F(PluginsTest, ASwitchIsAskedOnceAtMostAndThenFollowsItsMessages) {
    EXPECT_TRUE(plugins.AdPlugin->GetAdsEnabled());
    // Capitals do not count as true here either, so this switches the ads off without another
    // native question.
    Deliver("_OnAdsEnabled", "TRUE");
    EXPECT_FALSE(plugins.AdPlugin->GetAdsEnabled());
    EXPECT_EQ(native->Count("isAdsEnabled"), 1);

    // The message comes before anyone asked, so its value is used and the native side is never
    // asked.
    Deliver("_OnPaidUserStatusChanged", "true");
    EXPECT_TRUE(plugins.StorePlugin.Cast<StorePlugin>()->IsPaidUser());
    EXPECT_EQ(native->Count("isPaidUser"), 0);
}

TEST_F(PluginsTest, AppFactsAreAskedUntilTheyAreKnown) {
    // The version skips the missing and the blank answer and keeps "1.2". The language skips only
    // the missing one, so it keeps the blank. Neither takes a later answer.
    for (const NativeValue& answer : NativeArguments{{}, " ", "1.2", "1.3"}) {
        native->Returns("getAppVersion", answer);
        native->Returns("getAppLanguage", answer);
        AppPlugin::GetAppVersion();
        AppPlugin::GetAppLanguage();
    }
    EXPECT_EQ(AppPlugin::GetAppVersion(), "1.2");
    EXPECT_EQ(AppPlugin::GetAppLanguage(), " ");
}

TEST_F(PluginsTest, AnUnknownStoreIsAnErrorAndIsNotRemembered) {
    native->Returns("getStoreGroup", "GooglePlay");
    EXPECT_THROW(Publishing::GetGroup(), InvalidOperationException);

    native->Returns("getStoreGroup", "gameloft");
    EXPECT_EQ(Publishing::GetGroup(), StoreGroup::Gameloft);
    EXPECT_TRUE(Publishing::IsSubscriptionBasedGroup());
    // The failed question and the successful one; the subscription check uses the remembered
    // group.
    EXPECT_EQ(native->Count("getStoreGroup"), 2);
}

TEST(ExceptionHandlingPluginTest, SplitsATraceIntoMethodsAndArguments) {
    using ExceptionHandlingPlugin::GetMatchSeparateStacktrace;
    // A semicolon joins method and arguments, and what follows the closing parenthesis is dropped.
    // The line break before a later frame stays at the front of its method.
    EXPECT_THAT(GetMatchSeparateStacktrace("A:B(C)\nD:E(F) (at G.cpp:1)"), ElementsAre("A:B;(C)", "\nD:E;(F)"));
    EXPECT_THAT(GetMatchSeparateStacktrace("A.B () [0x1] in x:0\nC()"), ElementsAre("A.B ;()", "\nC;()"));
    EXPECT_THAT(GetMatchSeparateStacktrace("no frames"), IsEmpty());
}

} // namespace
} // namespace Quenlo::Pendra
