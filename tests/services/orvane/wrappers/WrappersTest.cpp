/*
 * Checks wrappers between the game and its native plugins: what they remember, which native
 * messages they pass on as events, and which calls they make in return. Deliver and DeliverTo play
 * the native side's messages, while the recorded calls show what went the other way. The reminder
 * test also sets the shared clock and time zone, and resets them at its end.
 */
#include "core/time/Clock.h"
#include "services/orvane/preferences/Preferences.h"
#include "services/orvane/wrappers/ComplianceManager.h"
#include "services/orvane/wrappers/DisplayObstructionsManager.h"
#include "services/orvane/wrappers/GameWallManager.h"
#include "services/orvane/wrappers/LocalNotificationManager.h"
#include "support/BridgeTest.h"

namespace Quenlo::Orvane {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using WrappersTest = BridgeTest;

TEST_F(WrappersTest, ConsentWaitsFromItsAnnouncementUntilItIsShown) {
    Preferences store("game");
    ComplianceManager consent(GetPlugins().CompliancePlugin, store);
    std::string told;
    // Registered before the announcement, so it is kept until the message comes; the one
    // registered afterwards is called at once.
    consent.RegisterAndTriggerPreferenceCollectionReadyDelegate([&] { told += "early "; });
    EXPECT_EQ(told, "");

    Deliver("_OnCompliancePreferenceCollectionReady");
    consent.RegisterAndTriggerPreferenceCollectionReadyDelegate([&] { told += "late"; });
    EXPECT_EQ(told, "early late");

    // Readiness ends as soon as the collection is started, but the stored mark waits until the
    // native side says that it is done.
    consent.CollectUserCompliancePreferences();
    EXPECT_FALSE(consent.IsPreferenceCollectionReady());
    EXPECT_FALSE(store.HasKey("ComplianceManager.InitialCollected"));

    Deliver("_OnUserCompliancePreferencesCollected");
    EXPECT_TRUE(store.GetBool("ComplianceManager.InitialCollected"));
    EXPECT_TRUE(consent.IsAppRatingAllowed());
    EXPECT_THAT(native->TakeCalls(), ElementsAre("getComplianceManagerWrapper.collectUserCompliancePreferences()",
                                                 "getComplianceManagerWrapper.isCompliant('RATE_APP', '')"));
}

TEST_F(WrappersTest, DisplayInfoAlwaysHasASafeAreaAndAList) {
    // Empty, blank and null texts, like objects that lack a part, must still give a zero safe area
    // and an empty list, so callers need not check for either.
    for (const char* text : {"", " ", "null", R"({"orientation":"portrait"})", R"({"safeArea":null})"}) {
        const DisplayObstructionsInfo info = DisplayObstructionsManager::ParseInfo(text);
        EXPECT_EQ(info.SafeArea.value().Top, 0) << text;
        EXPECT_THAT(info.Obstructions.value(), IsEmpty()) << text;
    }
}

TEST_F(WrappersTest, DisplayInfoIsAskedOnceAndOutlastsAnUnreadableChange) {
    native->Returns("getDisplayObstructionsInfo", R"({"safeArea":{"top":40}})");
    DisplayObstructionsManager display(GetPlugins().DisplayObstructionsPlugin);
    std::vector<std::string> changes;
    display.OnInfoChanged.Add([&](const DisplayObstructionsInfo& info) { changes.push_back(info.ToString()); });
    // Building the wrapper and subscribing ask nothing; the first GetInfo does, and its answer is
    // kept.
    EXPECT_THAT(native->Calls, IsEmpty());
    EXPECT_EQ(display.GetInfo().SafeArea->Top, 40);

    Deliver("_OnDisplayObstructionsInfoChange", R"({"orientation":"portrait","safeArea":{"bottom":9},
        "obstructions":[{"transparent":true,"x":1,"y":2,"width":3,"height":4}]})");
    // Text that cannot be parsed is logged and raises no event, and the info from the message
    // before it stays: the bottom is still 9.
    Deliver("_OnDisplayObstructionsInfoChange", "{cut off");
    EXPECT_THAT(TakeExceptions(), ElementsAre(HasSubstr("JsonException")));
    EXPECT_EQ(display.GetInfo().SafeArea->Bottom, 9);
    EXPECT_EQ(native->Count("getDisplayObstructionsInfo"), 1);
    EXPECT_THAT(
        changes,
        ElementsAre("Orientation: portrait, Obstructions: Rect: X:1 Y:2 Width:3 Height:4, IsTransparent: True"));
}

TEST_F(WrappersTest, TheGameWallTellsOnlyOfChangesAndRealRewards) {
    GameWallManager wall(GetPlugins().GameWallPlugin);
    std::vector<std::string> told;
    wall.AvailabilityChanged.Add([&](bool available) { told.push_back(fmt::format("wall {}", available)); });
    wall.RewardAvailabilityChanged.Add([&](bool available) { told.push_back(fmt::format("reward {}", available)); });
    wall.InstantRewardClaimed.Add([&](const GameWallRewardData& data) { told.push_back(std::to_string(data.Amount)); });

    // Both switches start as false, so the first text is no change and neither is the second
    // "true". Of the three rounds only the middle one is told.
    for (const char* text : {"false", "true", "true"}) {
        DeliverTo("GameWallPlugin", "GameWallAvailable", text);
        DeliverTo("GameWallPlugin", "GameWallRewardAvailable", text);
    }
    // A claim without data is not passed on as a reward.
    DeliverTo("GameWallPlugin", "OnInstantRewardClaim", "null");
    DeliverTo("GameWallPlugin", "OnInstantRewardClaim", R"({"virtualCurrencyAmount":25})");
    EXPECT_THAT(told, ElementsAre("wall true", "reward true", "25"));

    wall.Open(true);
    // The list of games has to reach the native side before the wall opens; the call without a
    // list sends no update.
    wall.Open(false, std::vector<GameWallMiniGame>{{"dig", "Dig!"}});
    EXPECT_THAT(native->TakeCalls(),
                ElementsAre("getGameWallPlugin.ToggleSfxSound(true)", "getGameWallPlugin.ShowGameWall()",
                            "getGameWallPlugin.ToggleSfxSound(false)",
                            R"(getGameWallPlugin.UpdateMinigames('[{"id":"dig","name":"Dig!"}]'))",
                            "getGameWallPlugin.ShowGameWall()"));
}

TEST_F(WrappersTest, AReminderFiresAMinuteFromNowAtTheEarliest) {
    const auto at = [](int seconds) { return DateTime::UnixEpoch().AddSeconds(seconds); };
    Clock::Set(at(0));
    Clock::SetTimeZone(TimeZone::Fixed(TimeSpan::FromHours(2)));
    LocalNotificationManager reminders(GetPlugins().LocalNotificationPlugin);

    // Thirty seconds ahead is too soon, so it fires at 60000 ms. The expiration moves by a full
    // minute, from 100 s to 160 s.
    reminders.SetNotification("soon", "", at(30), at(100), true);
    // The local fire time is the same instant as 60 s UTC and is sent as such. An expiration equal
    // to the fire time is accepted.
    reminders.SetNotification("exact", "", at(60).ToLocalTime(), at(60), false);
    // A time in the past is also raised to one minute from now. With no expiration given, the
    // value sent is the last millisecond of the year 9999.
    reminders.SetNotification("endless", "", at(-500), true);
    // Refused before any native call, hence its absence from the list below. The message shows
    // local time: 90 s after the epoch is 02:01:30 at two hours ahead of UTC.
    EXPECT_THAT([&] { reminders.SetNotification("bad", "", at(90), at(89), true); },
                testing::ThrowsMessage<ArgumentOutOfRangeException>(
                    "Expiration time (01/01/1970 02:01:29) for notification with ID (bad) is sooner than it's fire "
                    "time (01/01/1970 02:01:30)!"));
    EXPECT_THAT(native->TakeCalls(), ElementsAre("setReminder('soon', '', 60000L, true, 160000L)",
                                                 "setReminder('exact', '', 60000L, false, 60000L)",
                                                 "setReminder('endless', '', 60000L, true, 253402300799999L)"));
    Clock::Reset();
}

} // namespace
} // namespace Quenlo::Orvane
