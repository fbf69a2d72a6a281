/*
 * Checks what a player's data keeps and drops over relaunches, a fresh start and changed catalogs,
 * and which notifications a pause plans. Tests act through the managers or write into User()
 * directly, then relaunch, reset or leave the app and read the result back from the managers, the
 * user data or the recorded native calls. NotificationsTest first sets a time zone and waits for
 * the language, since the reminders it reads depend on both.
 */
#include "core/time/Clock.h"
#include "model/config/catalogs/Catalogs.h"
#include "model/config/catalogs/CharacterCatalogs.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/catalogs/StoreCatalogs.h"
#include "model/logic/ApplicationEventsHandler.h"
#include "model/logic/EraSelector.h"
#include "model/logic/PreRunnerSettings.h"
#include "model/logic/TutorialController.h"
#include "model/logic/characters/CharacterManager.h"
#include "model/logic/characters/SkinManager.h"
#include "model/logic/notifications/NotificationManager.h"
#include "model/logic/rewards/LootBoxKeyProvider.h"
#include "model/logic/screen_models/MainStateModel.h"
#include "model/logic/screen_models/NotificationAuthorizationStateModel.h"
#include "model/logic/time_machine/TimeMachine.h"
#include "services/orvane/persistence/PersistenceManager.h"
#include "shell/localization/L10n.h"
#include "support/PlayerModelTest.h"

namespace Quenlo::Vantrel {
namespace {

using namespace testing;
using enum TutorialStep;

class UserContextTest : public PlayerModelTest {
protected:
    CharacterManager& Characters() const { return Player().GetCharacterManager(); }
    SkinManager& Skins() const { return Player().GetSkinManager(); }
};

TEST_F(UserContextTest, TutorialStepsMayBeDoneOutOfOrder) {
    EXPECT_TRUE(Player().GetTutorialController().MarkStepAsDone(RunnerFinished));
    Relaunch();

    TutorialController& tutorial = Player().GetTutorialController();
    EXPECT_TRUE(tutorial.MarkStepAsDone(TimeMachineUpgraded));
    EXPECT_FALSE(tutorial.MarkStepAsDone(RunnerFinished));
    // The next step is the one after TimeMachineUpgraded, although LootBoxOpened is still open;
    // the hint goes back to that one.
    EXPECT_EQ(tutorial.GetNextTutorialStep(), TutorialSkinEquipped);
    EXPECT_EQ(MainStateModel(Player()).GetTutorialHintToShow(), LootBoxOpened);
    tutorial.MarkStepAsDone(TutorialSkinEquipped);
    EXPECT_EQ(tutorial.GetNextTutorialStep(), None);
    EXPECT_FALSE(tutorial.AreAllTutorialsDone());
    tutorial.MarkStepAsDone(LootBoxOpened);
    EXPECT_TRUE(tutorial.AreAllTutorialsDone());
}

TEST_F(UserContextTest, DaysAndSessionsAreCountedAndReported) {
    EXPECT_EQ(User().ActiveDaySinceInstall, 1);
    Play(TimeSpan::FromSeconds(90));
    // The hour away is neither a new day nor session time: the 90 seconds played give 90'000 ms.
    Leave(TimeSpan::FromHours(1));
    EXPECT_EQ(User().ActiveDaySinceInstall, 1);
    EXPECT_EQ(User().TotalSessionDurationInMs, 90'000);

    Give(CurrencyType::Keys, 4);
    away = TimeSpan::FromDays(2);
    Relaunch();
    // Two days have passed, and the days with play are the first and today, so both counts are 2
    // though the day between was missed.
    const JsonValue event = native->GetAnalyticsEvents().back();
    ASSERT_EQ(event["eid"].AsText(), "cumulative-counts");
    EXPECT_THAT(event["data"].AsText(),
                AllOf(HasSubstr(R"("daysSinceInstall":2,"activeDaysSinceInstall":2,)"),
                      HasSubstr(R"({"currencyId":"keys","currentBalance":4,"totalEarned":4,"totalSpent":0})")));
}

TEST_F(UserContextTest, TheChosenEraCountsOnlyAfterTheTutorial) {
    EraSelector& eras = Player().GetEraSelector();
    Player().UnlockEra(3);
    EXPECT_EQ(eras.UpdateAndSetCurrentEra()->EraLevel, 1);
    Player().GetTutorialController().MarkStepAsDone(TimeMachineUpgraded);
    EXPECT_EQ(eras.UpdateAndSetCurrentEra()->EraLevel, 3);
    // Eras 1 and 3 are unlocked, so index 2 is past the end and leads to era 1.
    User().CurrentEraIndex = 2;
    EXPECT_EQ(eras.UpdateAndSetCurrentEra()->EraLevel, 1);

    eras.UpdateAndSetLatestUnlockedEra();
    // Era 77 is unlocked by number but is not taken as the starting era, so the latest stays 3.
    Player().UnlockEra(77);
    eras.UpdateAndSetLatestUnlockedEra();
    EXPECT_EQ(Player().GetPreRunnerSettings().StartingEra->EraLevel, 3);
}

TEST_F(UserContextTest, APlayerWhoStartsOverInheritsNothingAndHasTheFirstEra) {
    const std::vector<int> everyEra = Player().GetTimeMachine().GetEraRewardsOrder();
    Player().UnlockEra(2);
    Player().GetLootBoxKeyProvider().StartTimer(true);
    Relaunch();
    // Makes sure that the order had changed; otherwise the equality after the reset would prove
    // nothing.
    ASSERT_NE(Player().GetTimeMachine().GetEraRewardsOrder(), everyEra);

    game->GetServices().PersistenceManager->CancelRestore(Orvane::PersistenceType::GoogleCloud, false);
    EXPECT_THAT(User().UnlockedEraLevels, ElementsAre(1));
    EXPECT_EQ(Player().GetTimeMachine().GetEraRewardsOrder(), everyEra);
    // The key timer started for the earlier player must not bring the new one a key.
    Play(TimeSpan::FromMinutes(11));
    EXPECT_EQ(Balance(CurrencyType::Keys), 0);
}

TEST_F(UserContextTest, ASkinIsUnlockedThenSeenAndWorn) {
    EXPECT_THAT(Characters().GetActiveCharacterIds(false), AllOf(SizeIs(6), Not(Contains("gorvo"))));
    EXPECT_EQ(Skins().GetEquippedSkinId("gorvo"), "gorvo_default");
    EXPECT_THAT(Skins().GetUnseenSkins("sefine"), IsEmpty());
    EXPECT_FALSE(Skins().TryEquipSkin("sefine", "sefine_pirate"));
    EXPECT_FALSE(Skins().TryUnlockSkin("sefine", "sefine_astronaut"));

    EXPECT_TRUE(Skins().TryUnlockSkin("sefine", "sefine_pirate"));
    EXPECT_THAT(Skins().GetUnseenSkins("sefine"), ElementsAre("sefine_pirate"));
    Skins().MarkSkinSeen("sefine", "sefine_pirate");
    // The repeat is refused and does not make the skin unseen again, as the check after the
    // relaunch shows.
    EXPECT_FALSE(Skins().TryUnlockSkin("sefine", "sefine_pirate"));
    EXPECT_TRUE(Skins().TryEquipSkin("sefine", "sefine_pirate"));

    Relaunch();
    EXPECT_THAT(Skins().GetUnseenSkins("sefine"), IsEmpty());
    EXPECT_EQ(Skins().GetEquippedSkinId("sefine"), "sefine_pirate");
    // The two lookups treat an unknown character differently: one answers with an empty id, the
    // other throws.
    EXPECT_EQ(Skins().GetDefaultSkinId("nobody"), "");
    EXPECT_THROW(Skins().GetEquippedSkinId("nobody"), KeyNotFoundException);
}

TEST_F(UserContextTest, ALockedSkinIsNewOnlyIfItsAlbumAnnouncesIt) {
    User().SkinUserData.CharacterSkinsSeenByUser.emplace();
    EXPECT_THAT(Skins().GetNewSkins("pello"), Contains("pello_dino"));
    // One has a silent album, the other none.
    for (const char* skinId : {"brolo_cyber", "brolo_roman"}) {
        EXPECT_THAT(Skins().GetNewSkins("brolo"), Not(Contains(skinId)));
        ASSERT_TRUE(Skins().TryUnlockSkin("brolo", skinId));
        EXPECT_THAT(Skins().GetNewSkins("brolo"), Contains(skinId));
    }
}

TEST_F(UserContextTest, WhatLeavesTheCatalogsIsTakenOff) {
    Characters().SetSelectedCharacter("pello");
    Characters().SetSelectedCharacter("nobody");
    EXPECT_EQ(Characters().GetSelectedCharacterId(), "pello");
    // Written straight into the user data, to stand for a skin that has since left the catalog. It
    // can still be put on until InitializeSkins runs again.
    User().SkinUserData.CharacterUnlockedSkins->At("sefine").push_back("sefine_retired");
    ASSERT_TRUE(Skins().TryEquipSkin("sefine", "sefine_retired"));
    game->GetCatalogs().CharacterCatalog->GetEntry("pello")->IsActive = false;

    // Run again to apply the changed catalogs: the selection falls back from the inactive
    // character to brolo, and the worn skin to sefine's default.
    Characters().InitializeCharacters();
    Skins().InitializeSkins();
    EXPECT_EQ(Characters().GetSelectedCharacterId(), "brolo");
    EXPECT_FALSE(Skins().IsSkinUnlocked("sefine", "sefine_retired"));
    EXPECT_EQ(Skins().GetEquippedSkinId("sefine"), "sefine_default");
}

/// Two hours east of Greenwich, so it is 14:00 on the tenth, and subscribed.
class NotificationsTest : public PlayerModelTest {
protected:
    NotificationsTest() {
        Clock::SetTimeZone(TimeZone::Fixed(TimeSpan::FromHours(2)));
        // No reminders are set while a language is loading, so a plan read before this point could
        // come out empty.
        EXPECT_TRUE(RunUntil([] { return L10n::LocalizationManagerInstance().IsLanguageLoaded(); }));
        Subscribe(true);
    }

    void Subscribe(bool isSubscribed) { Deliver("_SetSubscribedToPushNotifications", isSubscribed ? "true" : "false"); }

    /// The local times of what a pause plans.
    std::vector<std::string> Plan() {
        native->TakeCalls();
        Leave({});
        EXPECT_EQ(native->Count("clearAllReminders"), 2);
        std::vector<std::string> times;
        // Argument 1 of a call is the text and argument 2 the time in Unix milliseconds. The calls
        // keep their order, so the list is not sorted by time.
        for (const Engine::NativeCall& call : native->CallsOf("setReminder"))
            times.push_back(DateTime::FromUnixMilliseconds(call[2].AsLong()).ToLocalTime().ToString("dd HH:mm"));
        return times;
    }

    std::vector<std::string> PlanWithKeyDueIn(double minutes) {
        User().LootBoxData.KeyUnlockDateTime = Launched.AddMinutes(minutes);
        return Plan();
    }
};

TEST_F(NotificationsTest, APausePlansTheKeyAndFiveInvitations) {
    // Counted from the tenth, these are 3, 7, 14, 21 and 35 days on, the last in the next month.
    // The key adds nothing at first because no box waits for it.
    const std::vector<std::string> invitations{"13 17:00", "17 17:00", "24 17:00", "31 17:00", "14 17:00"};
    EXPECT_EQ(PlanWithKeyDueIn(60), invitations);
    EXPECT_EQ(native->CallsOf("setReminder").at(0)[1].AsText(), L10n::GetText("notifications.reengage4"));

    Give(CurrencyType::RunningBoxes, 1);
    EXPECT_EQ(PlanWithKeyDueIn(60).at(0), "10 15:00");
    // A reminder comes no sooner than 15 minutes ahead, so 14:05 moves to 14:15.
    EXPECT_EQ(PlanWithKeyDueIn(5).at(0), "10 14:15");
    // Nine hours on is 23:00, which moves to 09:00 the next day. The first invitation then counts
    // its three days from the eleventh.
    EXPECT_THAT(PlanWithKeyDueIn(9 * 60), ElementsAre("11 09:00", "14 17:00", _, _, _, _));
    EXPECT_EQ(PlanWithKeyDueIn(-40), invitations);
    EXPECT_EQ(PlanWithKeyDueIn(-30 * 24 * 60), invitations);

    Give(CurrencyType::Keys, 1);
    EXPECT_EQ(PlanWithKeyDueIn(60), invitations);
    Subscribe(false);
    EXPECT_THAT(Plan(), IsEmpty());
}

TEST_F(NotificationsTest, APauseDuringAChangeOfLanguageIsSurvived) {
    native->TakeCalls();
    // The switch is left running, so the pause falls in the middle of it and plans nothing.
    L10n::SwitchLanguageAsync("es").Detach();
    game->GetEventsDispatcher().FireApplicationEvent(ApplicationEvents::Pause);
    EXPECT_EQ(native->Count("setReminder"), 0);
}

TEST_F(NotificationsTest, NotificationsKeepTheirDistanceEvenOvernight) {
    // This is 20:50 local time. Taken in order of time, b at 20:55 must keep 15 minutes from a,
    // and 21:05 is already night, so it goes to 09:00. c, wanted at 01:50, would go to 09:00 as
    // well and so lands 15 minutes after b.
    const DateTime tenToNine = Launched.AddMinutes(6 * 60 + 50);
    std::vector<std::string> firings;
    for (const NotificationTimed& firing : GetNotificationFireTimes(
             {{"c", tenToNine + TimeSpan::FromHours(5)}, {"a", tenToNine}, {"b", tenToNine.AddMinutes(5)}}))
        firings.push_back(firing.Notification.Message + firing.FireTime.ToLocalTime().ToString(" dd HH:mm"));
    EXPECT_THAT(firings, ElementsAre("a 10 20:50", "b 11 09:00", "c 11 09:15"));
}

TEST_F(NotificationsTest, TheSubscriptionCanBeSwitchedOnceTheDeviceHasReported) {
    native->TakeCalls();
    game->GetNotificationManager().SetNotificationsSubscriptionEnabled(false);
    EXPECT_THAT(native->TakeCalls(), ElementsAre(HasSubstr("nsubscrib")));
    // After a relaunch the device has not yet reported a subscription, so switching it throws.
    Relaunch();
    EXPECT_THROW(game->GetNotificationManager().SetNotificationsSubscriptionEnabled(true), InvalidOperationException);
}

TEST_F(NotificationsTest, PermissionIsRequestedOnceAndARefusalIsKept) {
    // The model is a temporary that ends with this statement, and its pending request is canceled
    // with it.
    const Task<AuthorizationResult> abandoned =
        NotificationAuthorizationStateModel(Player(), game->GetNotificationManager()).RequestAuthorization();
    EXPECT_EQ(abandoned.GetStatus(), TaskStatus::Canceled);

    NotificationAuthorizationStateModel model(Player(), game->GetNotificationManager());
    model.SetHasAskedForAuthorization();
    EXPECT_EQ(User().Notifications.LastAskedSession, 0);
    const Task<AuthorizationResult> request = model.RequestAuthorization();
    // The device's report is what completes the request. The refusal is then kept as Refused in
    // place of the 0 recorded before, and a second request on the same model throws.
    Subscribe(false);
    EXPECT_FALSE(request.GetResult().Granted);
    EXPECT_THROW((void)model.RequestAuthorization(), InvalidOperationException);
    model.SetHasAskedForAuthorization();
    EXPECT_EQ(User().Notifications.LastAskedSession, NotificationData::Refused);
}

} // namespace
} // namespace Quenlo::Vantrel
