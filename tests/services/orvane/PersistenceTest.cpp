/*
 * Checks how a player and its currency balances are saved, read back, restored from a cloud backup
 * and synchronised with a backend. PersistenceTest builds a PersistenceManager and, on top of it,
 * a CurrencyManager; tests then read or damage the stored text directly and restart.
 * BackendSyncTest adds a loopback server and drives a BackendStateManager either by itself,
 * through Send, or inside the PersistenceManager, through AwaitOffer. Replies have to be set with
 * Answer before the request that should get them.
 */
#include "common/LoopbackServer.h"
#include "core/bytes/Digests.h"
#include "core/bytes/Hex.h"
#include "services/orvane/backend/CommonBackendConfiguration.h"
#include "services/orvane/persistence/PersistenceManager.h"
#include "services/orvane/persistence/currency/CurrencyManager.h"
#include "services/orvane/persistence/sync/BackendStateManager.h"
#include "support/ServicesTest.h"

namespace Quenlo::Orvane {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;

// Level is the one field this type adds to the saved JSON, under the key "l". Origin is left out
// of the table, so after a load it shows what OnRestore was told in this launch, and None means
// that no restore took place.
struct Player : UserEntity {
    QN_TYPE(Player, UserEntity);

    int Level = 0;
    PersistenceType Origin = PersistenceType::None;

    // A level of 1 marks a newly created player in the tests below, as a bare Player has 0.
    void OnCreate() override { Level = 1; }
    void OnRestore(PersistenceType from) override { Origin = from; }

    static void Describe(FieldTable<Player>& table) { table.Field("Level", "l", &Player::Level); }
};

struct Currency : ICurrency {
    std::string Id;

    explicit Currency(std::string id) : Id(std::move(id)) {}

    std::string GetId() const override { return Id; }
    // Every expected balance starts from this 10: a credit of 5 gives 15, and a debit of 30 gives
    // -20.
    int64_t GetInitialBalance() const override { return 10; }
};

class PersistenceTest : public ServicesTest {
protected:
    // The currencies are built on the persistence object, so they have to come second. The native
    // calls made while starting are thrown away, which lets a test compare the calls that follow
    // with an exact list.
    void Start(PersistenceType type = PersistenceType::Disk) {
        persistence.emplace(PersistenceSetup{.BigQueryPlugin = GetPlugins().BigQueryPlugin,
                                             .BackendConfigurationManager = *configuration,
                                             .GlobalPreferences = *preferences,
                                             .ICloudPlugin = GetPlugins().ICloudPlugin,
                                             .BackendSettings = settings,
                                             .PersistenceType = type});
        currencies.emplace(*persistence, std::vector<const ICurrency*>{&gold});
        native->TakeCalls();
    }

    void Restart(PersistenceType type = PersistenceType::Disk) {
        Relaunch();
        Start(type);
    }

    Player& GetPlayer() { return persistence->GetUserEntity(); }
    // Players lie in this file under their user id, next to the manager's own keys. The index
    // operator creates the file when it is absent, so a test can plant text before Start.
    Engine::PreferenceValues& GetStore() { return native->Files[PersistenceManagerBase::StoreName]; }

    const BackendSettings settings{.AppSignatureMagic = "secret", .AppRestPath = "/users"};
    const Currency gold{"gold"};
    std::optional<PersistenceManager<Player>> persistence;
    std::optional<CurrencyManager> currencies;
};

TEST_F(PersistenceTest, APlayerAndItsBalancesSurviveARelaunch) {
    Start();
    EXPECT_EQ(GetPlayer().Level, 1);
    // Creating a player writes nothing; the entry appears with the first save.
    EXPECT_FALSE(GetStore().contains("0"));
    GetPlayer().Level = 7;
    currencies->GotCurrency(gold, 5, GcDbg());
    // GotCurrency saves by itself and takes the new Level along, without a call to Save. The
    // balance is 10 + 5 = 15, with 5 counted as credited and 0 as debited.
    EXPECT_EQ(GetStore()["0"], R"({"l":7,"cVs":{"gold":{"b":15,"cC":5,"cD":0,"id":"gold"}},)"
                               R"("rId":null,"cDT":"2024-01-10T12:00:00Z"})");

    // The day away makes the creation time meaningful: were it set anew on loading, it would be a
    // day later than Launched.
    away = TimeSpan::FromDays(1);
    Restart();
    EXPECT_EQ(GetPlayer().Level, 7);
    EXPECT_EQ(GetPlayer().Origin, PersistenceType::Disk);
    EXPECT_EQ(GetPlayer().CreationDateTime, Launched);
    EXPECT_EQ(currencies->GetCurrencyAccount(gold).Balance, 15);
}

// Three kinds of damage are tried: JSON that is cut off, a value of the wrong type and a date that
// can't be read. Each gives a new player of level 1.
TEST_F(PersistenceTest, AnUnreadablePlayerIsSetAsideBeforeANewOneOverwritesIt) {
    const std::pair<const char*, const char*> damagedByPlace[] = {
        {"0", R"({"l":40,"cVs":{"go)"}, {"0.2", R"({"l":"forty"})"}, {"0.3", R"({"l":40,"cDT":"soon"})"}};
    for (const auto& [place, damaged] : damagedByPlace) {
        GetStore()["0"] = damaged;
        Start();
        persistence->Save(UserEntitySaveType::Memory);
        EXPECT_THAT(GetStore()["0"], HasSubstr(R"({"l":1,)"));
    }
    // Checked after all three rounds, to show that a later copy doesn't overwrite an earlier one.
    // The first goes under the plain user id "0", the next ones under "0.2" and "0.3".
    for (const auto& [place, damaged] : damagedByPlace)
        EXPECT_EQ(GetStore()[std::string("PersistenceManager::Unreadable.") + place], damaged);
}

TEST_F(PersistenceTest, UsersAreKeptApartAndADamagedIndexLosesNoPlayer) {
    Start();
    GetPlayer().Level = 3;
    persistence->Save(UserEntitySaveType::Disk);
    // A user id doubles as a key in the store, so an empty id, one already taken and one equal to
    // a key of the manager are refused.
    for (const char* refused : {"", "0", "PersistenceManager::CurrentUserId"})
        EXPECT_FALSE(persistence->CreateNewUser(refused));
    EXPECT_TRUE(persistence->CreateNewUser("guest"));
    persistence->LoadUser("guest");
    Restart();
    EXPECT_EQ(persistence->GetCurrentUserId(), "guest");
    EXPECT_EQ(GetPlayer().Level, 1);

    // The list of users is cut off while "guest" is the current user. The manager falls back to
    // user "0", whose own entry is intact and still has level 3.
    GetStore()["PersistenceManager::AvailableUserIds"] = "[\"0";
    Restart();
    EXPECT_THAT(persistence->GetAvailableUserIds(), ElementsAre("0"));
    EXPECT_EQ(GetPlayer().Level, 3);
}

TEST_F(PersistenceTest, EveryChangeOfBalanceIsPostedAndOnlyARealOneIsAnnounced) {
    // A null account is treated as a new one and starts with 10. "retired" belongs to no
    // registered currency, yet it must still be there after the next save.
    GetStore()["0"] = R"({"cVs":{"gold":null,"retired":{"b":3}}})";
    Start();
    std::vector<int64_t> oldBalances;
    currencies->OnCurrencyBalanceChange = [&](const auto& change) { oldBalances.push_back(change.OldBalance); };

    // CanDebit is just a question: 11 is more than 10, so it says no, but TakeCurrency doesn't
    // refuse and goes down to 10 - 30 = -20. A debit of 0 is possible even then.
    EXPECT_FALSE(currencies->CanDebit(gold, 11));
    EXPECT_EQ(currencies->TakeCurrency(gold, 30, GcDbg{"sword"}), -20);
    EXPECT_TRUE(currencies->CanDebit(gold, 0));
    currencies->GotCurrency(gold, 0, GcDbg());
    // The credit of 0 posts an event but isn't announced, so the listener hears of one change,
    // with 10 as the old balance.
    EXPECT_THAT(oldBalances, ElementsAre(10));
    EXPECT_THAT(TakeEvents(), ElementsAre(R"(gc/dbg {"p1":"gold","p2":"sword","p3":-30,"p4":-20})",
                                          R"(gc/dbg {"p1":"gold","p3":0,"p4":-20})"));
    EXPECT_THAT(GetStore()["0"], HasSubstr(R"("cD":30,"id":"gold"},"retired":{"b":3,)"));
    EXPECT_THROW(currencies->CanDebit(Currency("shells"), 1), KeyNotFoundException);
}

TEST_F(PersistenceTest, AStoreThatCameBackFromACloudBackupIsOfferedUntilThePlayerDecides) {
    constexpr PersistenceType WithCloud = PersistenceType::Disk | PersistenceType::ICloud;
    Start(WithCloud);
    GetPlayer().Level = 9;
    persistence->Save(UserEntitySaveType::Disk);
    Restart(WithCloud);
    EXPECT_EQ(persistence->IsRestoreReady(), PersistenceType::None);

    // With this entry of native->Files erased, the next launch still finds the player but reports
    // GoogleCloud as its origin instead of Disk. That difference is what makes the manager offer a
    // restore.
    const auto reinstall = [&] {
        native->Files.erase(StoreName);
        Restart(WithCloud);
        EXPECT_EQ(GetPlayer().Origin, PersistenceType::GoogleCloud);
    };
    reinstall();
    persistence->ApplyRestore(persistence->IsRestoreReady());
    // p4 is the creation time of the player in Unix milliseconds: 1704888000000 is
    // 2024-01-10T12:00:00Z.
    EXPECT_THAT(TakeEvents(), ElementsAre(R"(user-state/restore {"p2":"restored-cloud","p4":1704888000000})"));
    EXPECT_EQ(GetPlayer().Level, 9);

    reinstall();
    persistence->CancelRestore(persistence->IsRestoreReady(), false);
    EXPECT_THAT(TakeEvents(), ElementsAre(HasSubstr("new-cloud")));
    EXPECT_EQ(GetPlayer().Level, 1);
    // The refusal is remembered, so a normal restart doesn't bring the offer back.
    Restart(WithCloud);
    EXPECT_EQ(persistence->IsRestoreReady(), PersistenceType::None);
}

// The fixture is itself the source of the player id and hands itself to the sync object, which is
// a member and so doesn't outlive it.
class BackendSyncTest : public PersistenceTest, public IPlayerIdProvider {
protected:
    static constexpr PersistenceType WithBackend = PersistenceType::Disk | PersistenceType::QnBackend;

    BackendSyncTest() {
        native->Returns("getServerBaseUrl", server.GetUrl());
        native->Returns("getCommonQueryParamsString", "v=1");
        Download("{}");
        Answer(R"({"responseCode":200})");
        StartSync();
    }

    // Contains characters that have to be escaped in a query: "&" becomes %26, the space %20 and
    // "é" the two bytes %C3%A9.
    std::string GetUniquePlayerId() const override { return "a&b é"; }

    void StartSync() { sync.emplace(TypeOf<Player>(), settings, this, *preferences); }
    void Answer(const std::string& body) { server.Serve("/users", {.Body = body}); }
    void Finish() {
        EXPECT_TRUE(RunUntil([&] { return !sync->IsSending(); }));
    }

    void Send(const std::string& state, SendingMode mode = SendingMode::Normal) {
        sync->SendUserToBackend(state, mode);
        Finish();
    }

    std::vector<std::string> GetSentStates() const {
        std::vector<std::string> states;
        for (const LoopbackServer::Request& request : server.GetRequests())
            states.push_back(request.Body);
        return states;
    }

    // Gets a player of level 50 offered by the backend. The save sends the first request and the
    // reply with this code carries the offer. The answer is then set back to 200, so that the
    // request following the player's decision is accepted.
    void AwaitOffer(int code) {
        Answer(R"({"u":{"l":50},"responseCode":)" + std::to_string(code) + "}");
        Start(WithBackend);
        persistence->Save(UserEntitySaveType::Backend);
        EXPECT_TRUE(RunUntil([&] { return persistence->IsRestoreReady() == PersistenceType::QnBackend; }));
        Answer(R"({"responseCode":200})");
    }

    // The first request was spent on getting the offer or on the first state, so the outcome under
    // test is in the query of the second.
    std::string AwaitSecondQuery() {
        EXPECT_TRUE(RunUntil([&] { return server.GetRequests().size() == 2; }));
        return server.GetRequests().back().Query;
    }

    LoopbackServer server;
    std::optional<BackendStateManager> sync;
};

// While "first" is on its way, each new state takes the place of the waiting one, together with
// its mode. So "last" goes out with ADJUSTED, and the two between are never sent.
TEST_F(BackendSyncTest, RequestsAreSignedAndOnlyOneStateWaitsBehindASend) {
    for (const char* state : {"first", "dropped"})
        sync->SendUserToBackend(state, SendingMode::Normal);
    sync->SendUserToBackend("replaced", SendingMode::NormalWithRemote);
    Send("last", SendingMode::Adjusted);
    EXPECT_THAT(GetSentStates(), ElementsAre("first", "last"));
    // The signature is the SHA-1 of the user id, the time in milliseconds and the
    // AppSignatureMagic, joined without separators and written as hex.
    const std::string signature = ToHex(Sha1(AsBytes("test-user1704888000000secret")));
    EXPECT_EQ(AwaitSecondQuery(), "v=1&s=" + signature + "&t=1704888000000&rId=a%26b%20%C3%A9&fOM=ADJUSTED");
}

TEST_F(BackendSyncTest, AFailedSendIsDroppedAndARejectionBlocksAllButForcingOnes) {
    // Four replies in a row: a server error, a body that isn't JSON, one without a responseCode
    // and a rejection with 406. None of these states is sent again. After the 406, "blocked"
    // doesn't reach the server, but a forcing mode does.
    server.ServeInTurn("/users", {{.Status = 500},
                                  {.Body = "<html>"},
                                  {.Body = R"({"u":{},"aD":{"aId":"a"}})"},
                                  {.Body = R"({"responseCode":406})"}});
    for (const char* state : {"1", "2", "3", "4", "blocked"})
        Send(state);
    Send("forced", SendingMode::ForcingOverwriteAsNew);
    EXPECT_THAT(GetSentStates(), ElementsAre("1", "2", "3", "4", "forced"));
    // Just the "<html>" body is reported as an exception. The reply without a responseCode is
    // ignored whole: its player isn't offered and its adjustment isn't recorded.
    EXPECT_THAT(TakeExceptions(), ElementsAre(HasSubstr("JsonException")));
    EXPECT_FALSE(sync->GetRestoreOffer().RestoredUserEntity);
    EXPECT_FALSE(preferences->HasKey("Adjuster.AdjustedIds"));
}

TEST_F(BackendSyncTest, AnAdjustmentWaitsForItsHandlerAndIsGrantedOnceAcrossLaunches) {
    Answer(R"({"responseCode":200,"aD":{"aId":"gift","pRs":[{"t":"CURRENCY","v":"gold","a":5}]}})");
    // The adjustment arrives while no handler is set, so it has to be kept until the next launch.
    Send("{}");
    std::vector<int> granted;
    for (int launch = 0; launch < 2; ++launch) {
        Relaunch();
        StartSync();
        sync->ApplyAdjustments = [&](const auto& packs) { granted.push_back(packs.at(0).Amount); };
        // The handler must be set before this call. In the first launch it grants the kept 5. The
        // server repeats the same "gift" in every reply, and its id keeps it from being granted
        // again, also in the second launch.
        sync->ApplyPendingAdjustments();
        Send("{}");
    }
    EXPECT_THAT(granted, ElementsAre(5));
    EXPECT_EQ(native->Count("onAdjustmentChange"), 1);
}

TEST_F(BackendSyncTest, AnAcceptedOfferBecomesTheSavedPlayer) {
    AwaitOffer(409);
    EXPECT_EQ(persistence->GetRestoredQnBackendUserEntity()->Origin, PersistenceType::QnBackend);
    persistence->ApplyRestore(PersistenceType::QnBackend);
    EXPECT_THAT(GetStore()["0"], HasSubstr(R"("l":50)"));
    // The offered player has no balances, so gold starts again from 10. It also shows that the
    // currency manager follows the player that was swapped in.
    EXPECT_EQ(currencies->GetCurrencyAccount(gold).Balance, 10);
    EXPECT_EQ(persistence->IsRestoreReady(), PersistenceType::None);
    EXPECT_THAT(TakeEvents(), Contains(HasSubstr("restored-remote")));
    EXPECT_THAT(AwaitSecondQuery(), EndsWith("&fOM=RESTORED"));
}

TEST_F(BackendSyncTest, AfterACloudRestoreTheNextSaveDeclinesTheBackendsOfferOnce) {
    // Has to be stored before AwaitOffer starts the manager. The next save then turns down the
    // offer without being asked: the player stays at level 1 and the backend is told MASTER.
    preferences->Set("PersistenceManager::RestoredAutomaticallyFromCloud", true);
    AwaitOffer(409);
    persistence->Save(UserEntitySaveType::Backend);
    EXPECT_EQ(GetPlayer().Level, 1);
    EXPECT_THAT(TakeEvents(), ElementsAre(HasSubstr("new-remote")));
    EXPECT_THAT(AwaitSecondQuery(), EndsWith("&fOM=MASTER"));
}

TEST_F(BackendSyncTest, WithTheDiskAloneNothingIsSent) {
    Start();
    persistence->Save(UserEntitySaveType::Backend);
    Download("{}");
    // Start has already dropped its own calls, so these two are all that the save and the download
    // cause.
    EXPECT_THAT(native->TakeCalls(), ElementsAre(EndsWith("(false, false)"), EndsWith("(false, false)")));
}

} // namespace
} // namespace Quenlo::Orvane
