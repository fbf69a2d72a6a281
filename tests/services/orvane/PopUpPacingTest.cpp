/*
 * Checks when a pop-up may be prepared or shown. Pace builds a pop-up from JSON rules and a
 * PopUpManager around it; the tests then move the clock or the session and ask again, comparing
 * the reason that CanShow gives. Pace can be called repeatedly within a test: the rules are
 * replaced, while the records of earlier shows stay in the preferences and count for the new
 * pop-up with the same id.
 */
#include "core/json/Json.h"
#include "core/time/Clock.h"
#include "services/orvane/pop_ups/PopUpManager.h"
#include "support/ServicesTest.h"

namespace Quenlo::Orvane {
namespace {

class PopUpPacingTest : public ServicesTest {
protected:
    /// Starts pacing a pop-up with these rules. Without limits, only those rules can refuse.
    void Pace(const std::string& rules, bool hasLimits = false) {
        popUp = std::make_shared<PopUp>(FromJson<PopUpBEConfig>(rules));
        manager.emplace(*configuration, *session, *preferences, std::vector{popUp, other});
        if (!hasLimits)
            Download(R"({"ext":{"pUC":{"sSWD":0,"mSWD":-1}}})");
    }

    std::string Ask(const PopUp& asked, std::optional<std::string_view> from = "A", std::string_view to = "B") {
        std::string reason;
        // A refusal may come without a reason, and then this returns an empty string. One test
        // expects exactly that.
        return manager->CanShow(asked, from, to, &reason) ? "yes" : reason;
    }

    std::string Ask() { return Ask(*popUp); }

    void Show() {
        manager->OnPopUpOpend(*popUp);
        manager->OnPopUpClosed(*popUp);
    }

    void Wait(double seconds) { Play(TimeSpan::FromSeconds(seconds)); }
    void NextSession() { Leave(TimeSpan::FromMinutes(4)); }

    std::shared_ptr<PopUp> popUp;
    const std::shared_ptr<PopUp> other = std::make_shared<PopUp>(PopUpBEConfig{.Id = "other"});
    std::optional<PopUpManager> manager;
};

// With the default limits three pop-ups may open at the start of a session, and a fourth is
// refused even if it is a different one.
TEST_F(PopUpPacingTest, AFewOpenAtTheStartAndLaterEachCloseStartsACooldown) {
    Pace(R"({"id":"p"})", /*hasLimits=*/true);
    for (int shown = 0; shown < 3; ++shown) {
        EXPECT_EQ(Ask(), "yes");
        Show();
    }
    EXPECT_EQ(Ask(*other), "popup-start-limit-reached");
    EXPECT_EQ(preferences->GetString("PopUpManager::PopUpPrefs"), R"({"oPUC":3,"mSTW":1})");

    Wait(30);
    manager->OnPopUpOpend(*popUp);
    EXPECT_EQ(Ask(*other), "popup-mid-time-window-active");
    manager->OnPopUpClosed(*popUp);
    // Fifteen seconds after the close it is still refused, and a tenth of a second later it is
    // allowed, so the bound itself belongs to the cooldown.
    Wait(15);
    EXPECT_EQ(Ask(*other), "popup-mid-time-window-active");
    Wait(0.1);
    EXPECT_EQ(Ask(*other), "yes");

    NextSession();
    Wait(8);
    manager->OnPopUpOpend(*popUp);
    EXPECT_EQ(Ask(*other), "yes");
    EXPECT_EQ(Ask(), "last-show-time");
    Wait(4);
    EXPECT_EQ(Ask(*other), "");
}

TEST_F(PopUpPacingTest, TheFirstStartSilenceCoversTheStartOfEarlySessions) {
    // The silence covers the first 60 seconds of the first 2 sessions. It still holds at exactly
    // 60 and is over at 61; the third session starts without it.
    Pace(R"({"id":"p","fSSD":60,"fSSSC":2})");
    for (int earlySession = 0; earlySession < 2; ++earlySession) {
        Wait(60);
        EXPECT_EQ(Ask(), "first-start-silence");
        EXPECT_FALSE(manager->CanPrepare(*popUp));
        Wait(1);
        EXPECT_EQ(Ask(), "yes");
        NextSession();
    }
    EXPECT_EQ(Ask(), "yes");

    // Either rule also works alone. Without a number of sessions the 60 seconds apply in this
    // third session too; without a duration the whole of the first 3 sessions is silent, so 1000
    // seconds don't help.
    Pace(R"({"id":"p","fSSD":60})");
    EXPECT_EQ(Ask(), "first-start-silence");
    Pace(R"({"id":"p","fSSSC":3})");
    Wait(1000);
    EXPECT_EQ(Ask(), "first-start-silence");
}

TEST_F(PopUpPacingTest, PreparingAndShowingWaitForTheirOwnSilences) {
    // Preparing is allowed from 10 seconds into the session and showing from 20. After a show the
    // waits are 40 and 60 seconds. Here the bound itself is already allowed, unlike in the
    // first-start silence.
    Pace(R"({"id":"p","sSSD":20,"pSSD":10,"sLSSD":60,"pLSSD":40})");
    EXPECT_FALSE(manager->CanPrepare(*popUp));
    Wait(10);
    EXPECT_TRUE(manager->CanPrepare(*popUp));
    EXPECT_EQ(Ask(), "session-time-silence");
    Wait(10);
    EXPECT_EQ(Ask(), "yes");

    Show();
    Wait(39);
    EXPECT_FALSE(manager->CanPrepare(*popUp));
    Wait(1);
    EXPECT_TRUE(manager->CanPrepare(*popUp));
    EXPECT_EQ(Ask(), "last-show-time");
    NextSession();
    Wait(20);
    EXPECT_EQ(Ask(), "yes");

    // The pop-up was last shown in the first session. With a count of 2 the second session still
    // refuses it and the third allows it.
    Pace(R"({"id":"p","lSSSC":2})");
    EXPECT_EQ(Ask(), "session-silence");
    NextSession();
    EXPECT_EQ(Ask(), "yes");
}

TEST_F(PopUpPacingTest, CapsFollowTheLocalDayTheMinorVersionAndTheLifetime) {
    // One show a day, two for each minor version and three in all. The record keeps a separate
    // count for each of them.
    const std::string rules = R"({"id":"p","dC":1,"aUC":2,"fSC":3})";
    const auto update = [&](const char* version) {
        native->Returns("getAppVersion", version);
        // A day passes before each launch, so that the daily cap can't hide the one under test.
        away = TimeSpan::FromDays(1);
        Relaunch();
        Pace(rules);
    };
    Pace(rules);
    Show();
    EXPECT_EQ(preferences->GetString("InternalPopUp.p"),
              fmt::format(R"({{"tSC":1,"lSD":{},"sAUS":1,"lSAV":"1.1","ttSC":1,"lSSI":0,"lST":0}})",
                          Clock::Now().Date().ToBinary()));
    // The clock starts at noon: 11.9 hours later it is 23:54 on the same day, and 0.2 hours more
    // make it 00:06 on the next.
    Play(TimeSpan::FromHours(11.9));
    EXPECT_EQ(Ask(), "daily-cap");
    Play(TimeSpan::FromHours(0.2));
    EXPECT_EQ(Ask(), "yes");
    Show();
    EXPECT_EQ(Ask(), "daily-cap");

    // 1.1.7 still counts as version 1.1, where two shows were used up. 1.2.0 starts a new count,
    // and the show made there is the third in all, which the lifetime cap then holds against 2.0.
    update("1.1.7");
    EXPECT_EQ(Ask(), "app-update-cap");
    update("1.2.0");
    EXPECT_EQ(Ask(), "yes");
    Show();
    update("2.0");
    EXPECT_EQ(Ask(), "first-start-cap");
}

TEST_F(PopUpPacingTest, TheBackendReplacesTheRulesUntilADocumentLeavesThemOut) {
    // A star matches every screen, also a missing one, and the direction matters: X to Y is listed
    // but Y to X isn't.
    Pace(R"({"id":"p","sTSIds":[{"f":"*","t":"Main"},{"f":"Run","t":"*"},{"f":"X","t":"Y"}]})");
    EXPECT_EQ(Ask(*popUp, std::nullopt, "Main"), "yes");
    EXPECT_EQ(Ask(*popUp, "Run", "Shop"), "yes");
    EXPECT_EQ(Ask(*popUp, "X", "Y"), "yes");
    EXPECT_EQ(Ask(*popUp, "Y", "X"), "transition-disabled");
    EXPECT_EQ(Ask(*popUp, std::nullopt, "Y"), "transition-disabled");

    // The null entry is skipped and the first entry for "p" wins. It clears the transitions, while
    // the second would have refused with its 99 seconds of silence.
    Download(R"({"ext":{"ps":[null,{"id":"p","sTSIds":null},{"id":"p","sSSD":99}]}})");
    EXPECT_EQ(Ask(), "yes");
    Download(R"({"ext":{"ps":[{"id":"other"}]}})");
    EXPECT_EQ(Ask(), "transition-disabled");
}

TEST_F(PopUpPacingTest, NeitherQuittingWhileOpenNorADamagedRecordSilencesItForEver) {
    const std::string rules = R"({"id":"p","sLSSD":5})";
    Pace(rules);
    Wait(20);
    // The pop-up is opened but not closed before the relaunch. The opening alone is recorded as a
    // show, and it blocks for the usual 5 seconds and no longer.
    manager->OnPopUpOpend(*popUp);
    Relaunch();
    Pace(rules);
    EXPECT_EQ(Ask(), "last-show-time");
    Wait(5);
    EXPECT_EQ(Ask(), "yes");

    // Text that can't be read counts as no record at all, for the pop-up as well as for the
    // manager.
    for (const char* damaged : {"", "null", "[1]", "{\"tSC\":", R"({"lSD":"soon"})"}) {
        preferences->Set("InternalPopUp.p", damaged);
        preferences->Set("PopUpManager::PopUpPrefs", damaged);
        Pace(rules);
        EXPECT_EQ(Ask(), "yes") << damaged;
    }
}

} // namespace
} // namespace Quenlo::Orvane
