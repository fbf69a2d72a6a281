/*
 * Plays whole installs in simulated time with seeded random runs, and checks how long the economy
 * takes to hand out eras, keys and outfits. PlayUntil repeats one step at a time, an upgrade, a
 * box or a run, and compares the currency accounts with the reported analytics after each.
 * StartAfresh has to come first, because it sets the seed, the start time and the empty sums that
 * the later steps build on. The tests judge medians or rates over several seeds, as one install
 * depends on chance.
 */
#include "core/random/Random.h"
#include "core/time/Clock.h"
#include "model/logic/characters/SkinManager.h"
#include "model/logic/rewards/LootBoxKeyProvider.h"
#include "model/logic/rewards/Stickers.h"
#include "model/logic/screen_models/MainStateModel.h"
#include "model/logic/screen_models/TimeMachineStateModel.h"
#include "services/orvane/persistence/currency/CurrencyAccount.h"
#include "support/PlayerModelTest.h"

namespace Quenlo::Vantrel {
namespace {

using namespace testing;
using enum CurrencyType;
using RewardType = TimeMachineLevelReward::RewardType;

// The pace that the economy is tuned for. The track has to offer about this much gold to an ordinary player.
constexpr float GoldPerSecond = 3;
constexpr float ShortestRunSeconds = 45;
constexpr float LongestRunSeconds = 105;
// These pauses earn no gold but count as time played, so they slow the measured pace.
constexpr TimeSpan BetweenRuns = TimeSpan::FromSeconds(10);
constexpr TimeSpan BoxOpening = TimeSpan::FromSeconds(10);
constexpr TimeSpan UnlockRun = TimeSpan::FromSeconds(40);

// Needs at least one value. It sorts its own copy, and an odd count has a true middle: of seven
// values, index 3 is the fourth.
double GetMedian(std::vector<double> values) {
    std::ranges::sort(values);
    return values[values.size() / 2];
}

/// Runs, opens boxes and upgrades the time machine as the screens would; never pays, and watches no video.
class SimulatedPlayerTest : public PlayerModelTest {
protected:
    void StartAfresh(int seed) {
        Reinstall();
        Random::SetProcessSeed(seed);
        native->TakeCalls();
        reported.clear();
        minutesOfWaits.clear();
        start = Clock::UtcNow();
    }

    /// Returns the minutes played since the install, and fails once they pass `patience`.
    double PlayUntil(const std::function<bool()>& isReached, TimeSpan patience) {
        // A failed check, running out of patience included, ends the loop here, since EXPECT_LT
        // itself does not stop it and the goal may never be reached. Later calls in the same test
        // then return without a step.
        while (!isReached() && !HasFailure()) {
            TakeNextStep();
            CheckBooks();
            EXPECT_LT(GetMinutesPlayed(), patience.TotalMinutes());
        }
        return GetMinutesPlayed();
    }

    double PlayUntilEra(size_t count, TimeSpan patience) {
        return PlayUntil([&] { return User().UnlockedEraLevels.size() >= count; }, patience);
    }

    // An album's key is the id of the skin it awards, so the album counts as won once that skin is
    // unlocked.
    int64_t CountWonAlbums() const {
        const SkinManager& skins = Player().GetSkinManager();
        return std::ranges::count_if(Player().GetStickers().GetStickersByAlbum(), [&](const auto& album) {
            return skins.IsSkinUnlocked(skins.GetSkinOwner(album.first).value(), album.first);
        });
    }

    /// When a box first had to wait for a key, each time.
    std::vector<double> minutesOfWaits;

    double GetMinutesPlayed() const { return (Clock::UtcNow() - start).TotalMinutes(); }

private:
    void TakeNextStep() {
        if (TimeMachineStateModel machine(Player()); machine.CanUpgrade())
            Upgrade(machine);
        else if (MainStateModel(Player()).IsAnyFreeLootBoxAvailable())
            OpenRunningBox();
        else
            RunOnce();
        // Noted before gold is spent, so whatever that purchase adds counts after the next step at
        // the earliest.
        NoteWait();
        Rewarder().BuyLootBoxesWithGoldBars();
    }

    /// A box that has no key, after one that had.
    void NoteWait() {
        // The exchange stores the new state and yields the old one, so a wait that lasts three
        // steps is noted once, at its first.
        const bool wasWaiting = std::exchange(isWaiting, Balance(RunningBoxes) > 0 && Balance(Keys) == 0);
        if (isWaiting && !wasWaiting)
            minutesOfWaits.push_back(GetMinutesPlayed());
    }

    void RunOnce() {
        const float seconds = Random::Shared().Range(ShortestRunSeconds, LongestRunSeconds);
        LootBoxKeyProvider& keys = Player().GetLootBoxKeyProvider();
        keys.Activate(false);
        Play(TimeSpan::FromSeconds(seconds) + BetweenRuns);
        keys.Activate(true);
        // Gold is paid for the run without the pause: a run of 60 seconds takes 70 on the clock
        // and pays 180.
        Give(GoldBars, std::lround(seconds * GoldPerSecond));
        if (++User().NumberOfRuns == 1)
            FinishTutorialRun();
    }

    /// All its gold buys one box, which opens with a key that the lesson provides.
    void FinishTutorialRun() {
        Rewarder().BuyLootBox(Balance(GoldBars));
        // OpenRunningBox takes a key away, so the lesson's key has to be there first.
        Player().GetLootBoxKeyProvider().AddKeys(1);
        OpenRunningBox();
        Player().GetLootBoxKeyProvider().AddKeys(Sections().LootBoxTable->AmountOfKeysAfterTutorial);
    }

    void OpenRunningBox() {
        Player().GetLootBoxKeyProvider().RemoveKey();
        Open(RunningBoxes);
    }

    void Open(CurrencyType box) {
        Rewarder().GiveRewardsToPlayer(*TakeBox(box));
        Play(BoxOpening);
    }

    void Upgrade(TimeMachineStateModel& machine) {
        // Copied before the level goes up, because the reward below refers into this copy and must
        // stay that of the level just paid for.
        const LevelUpgrade upgrade = machine.GetUpgrade();
        const TimeMachineLevelReward& reward = upgrade.Reward;
        machine.UnlockNextLevel(upgrade);
        if (reward.Type == RewardType::TimeMachineLootBox) {
            Give(reward.CurrencyType, 1);
            return Open(reward.CurrencyType);
        }
        Play(UnlockRun);
        if (reward.Type == RewardType::Era)
            Player().UnlockEra(reward.GetEraLevel());
        else
            Player().UnlockSpecialPath(reward.GetEraLevel());
    }

    /// Each balance against the account's own totals, and against the changes that analytics was told of.
    void CheckBooks() {
        // p3 is signed, so the sum for a currency should equal its balance: 180 earned and 100
        // spent leave 80.
        for (const JsonValue& event : native->GetAnalyticsEvents())
            if (event["gid"].AsText() == "gc" && !IsCountOfDuplicates(event))
                reported[event["p1"].AsText()] += event["p3"].AsInteger();
        // Cleared after each step, or the next check would add the same events again.
        native->Calls.clear();
        for (const auto& [id, account] : User().CurrencyAccountsById) {
            EXPECT_GE(account->Balance, 0) << id;
            EXPECT_EQ(account->Balance, account->CumulativeCredit - account->CumulativeDebit) << id;
            EXPECT_EQ(account->Balance, reported[id]) << id;
        }
    }

    static bool IsCountOfDuplicates(const JsonValue& event) {
        return event["eid"].AsText() == "conversion" && event["p1"].AsText().ends_with("-sticker");
    }

    DateTime start;
    bool isWaiting = false;
    std::map<std::string, int64_t> reported;
};

TEST_F(SimulatedPlayerTest, TheSecondEraTakesAQuarterOfAnHourAndTheThirdUnderAnHour) {
    std::vector<double> minutesToSecondEra;
    for (int seed = 1; seed <= 7; ++seed) {
        StartAfresh(seed);
        minutesToSecondEra.push_back(PlayUntilEra(2, TimeSpan::FromMinutes(25)));
        PlayUntilEra(3, TimeSpan::FromHours(1));
    }
    EXPECT_NEAR(GetMedian(minutesToSecondEra), 15, 3);
}

TEST_F(SimulatedPlayerTest, BoxesWaitForAKeyNowAndThenButNeverInTheFirstHourNorPileUp) {
    constexpr double Hour = 60;
    constexpr double Hours = 6;
    size_t waits = 0;
    for (int seed = 1; seed <= 5; ++seed) {
        StartAfresh(seed);
        PlayUntil([&] { return GetMinutesPlayed() > Hours * Hour; }, TimeSpan::FromHours(Hours + 1));
        EXPECT_TRUE(minutesOfWaits.empty() || minutesOfWaits.front() > Hour);
        EXPECT_LT(Balance(RunningBoxes), 4);
        waits += minutesOfWaits.size();
    }
    // Five installs of six hours make 30 hours, so 13 to 119 waits in total pass.
    const double waitsAnHour = static_cast<double>(waits) / (5 * Hours);
    EXPECT_GT(waitsAnHour, 0.4);
    EXPECT_LT(waitsAnHour, 4);
}

TEST_F(SimulatedPlayerTest, TheLastThreeOutfitsAreSpreadOverSomeEightHours) {
    std::map<int64_t, std::vector<double>> hoursToOutfit;
    for (int seed = 1; seed <= 11; ++seed) {
        StartAfresh(seed);
        // The three goals are reached one after another in one install, and the times all run from
        // its start.
        for (const int64_t outfit : {4, 5, 6})
            hoursToOutfit[outfit].push_back(
                PlayUntil([&] { return CountWonAlbums() >= outfit; }, TimeSpan::FromHours(40)) / 60);
        EXPECT_EQ(User().UserStickers.size(), game->GetConfigurationProvider().GetStickersConfig()->size());
    }
    // Medians of eleven installs: 1 to 3 hours, 2 to 7, and 4.5 to 10.5.
    EXPECT_NEAR(GetMedian(hoursToOutfit[4]), 2, 1);
    EXPECT_NEAR(GetMedian(hoursToOutfit[5]), 4.5, 2.5);
    EXPECT_NEAR(GetMedian(hoursToOutfit[6]), 7.5, 3);
}

} // namespace
} // namespace Quenlo::Vantrel
