/*
 * Checks how the time machine turns a published list of levels into rewards, what an upgrade
 * costs, and when it sells the parts a player lacks. The fixture's helpers publish levels or
 * offers and set balances, and the tests read the outcome back through the machine or the screen
 * models over it. Rewards also depend on the player's level, the unlocked eras and the
 * LastUnlockLevel preference, so one list can read differently for two players.
 */
#include "model/logic/time_machine/TimeMachine.h"

#include "model/logic/TutorialController.h"
#include "model/logic/screen_models/MainStateModel.h"
#include "model/logic/screen_models/TimeMachineStateModel.h"
#include "services/orvane/preferences/IPreferences.h"
#include "shell/screen_stack/StateStack.h"
#include "support/PlainScreen.h"
#include "support/PlayerModelTest.h"

#include <set>

namespace Quenlo::Vantrel {
namespace {

using namespace testing;
using enum CurrencyType;
using RewardType = TimeMachineLevelReward::RewardType;

// Given to loadGridData before an install's first launch, this makes the era order 3, 1, 2 instead
// of 1, 2, 3.
constexpr const char* PiratesFirst = R"({"zr":{"ext":{"tMLO":{"p":true}}}})";

class TimeMachineTest : public PlayerModelTest {
protected:
    TimeMachine& Machine() const { return Player().GetTimeMachine(); }

    /// One letter for each level, which costs `cost`: a digit unlocks that era, 's' era 1's special path, '.' is a box.
    void SetLevels(std::string_view letters, int cost = 10) {
        TimeMachineLevelList levels;
        for (const char letter : letters) {
            const std::string unlock = letter == 's' ? "era-1_special" : std::string("era-") + letter;
            levels.push_back({.Resource1Amount = cost,
                              .Reward = letter == '.' ? Orvane::BackendRewardPack{"CURRENCY", "time-machine-box", 1}
                                                      : Orvane::BackendRewardPack{"UNLOCK", unlock}});
        }
        Publish(levels);
    }

    // Reads the list back after the machine has fitted it, so it may be longer than what SetLevels
    // was given and have boxes in place of unlocks.
    std::string GetLetters() const {
        std::string letters;
        for (const TimeMachineLevelReward& reward : Machine().GetRewards())
            letters += reward.Type == RewardType::Era           ? std::to_string(reward.GetEraLevel())
                       : reward.Type == RewardType::SpecialPath ? "s"
                                                                : ".";
        return letters;
    }

    /// A single level that asks for `required`, with the player holding `held`.
    void SetGoal(std::array<int, 6> required, const ResourceList& held) {
        const auto [one, two, three, four, five, six] = required;
        Publish(TimeMachineLevelList{{one, two, three, four, five, six, {{"CURRENCY", "time-machine-box", 1}}}});
        // Gives the difference, which may be negative, so that balances end at `held` whatever an
        // earlier goal left.
        for (const CurrencyType resource : ResourcesCurrencyTypes)
            Give(resource, held[resource] - Balance(resource));
    }

    void SetOffer(TimeMachineOfferConfig offer) {
        Sections().TimeMachineOfferConfig = std::make_shared<TimeMachineOfferConfig>(offer);
    }

    bool CouldBuyUpgrade(int64_t hardCurrency) const {
        return Machine().CouldUpgradeWithHardCurrency(Machine().GetCurrentResources(),
                                                      Machine().GetCurrentLevelRequiredResources(), hardCurrency);
    }

    void FinishLesson(TutorialStep step) const { Player().GetTutorialController().MarkStepAsDone(step); }

    void Show(const std::string& screenId) {
        PlainScreen screen(screenId);
        Machine().OnCurrentStateWillChange(StateStack(), screen);
    }
};

TEST_F(TimeMachineTest, AnUnlockThatIsListedTwiceIsGivenOnce) {
    SetLevels(".2s2s3");
    EXPECT_EQ(GetLetters(), ".2s..3.");
}

TEST_F(TimeMachineTest, NoEraIsSoldTwice) {
    SetLevels("2");
    // Kept from the old list and used under the new one. Era 2 is owned by then, so its place in
    // the new list turns into a box.
    const LevelUpgrade shown = Machine().GetUpgrade();
    SetLevels(".2.3");
    Machine().IncreaseLevel(shown);
    Player().UnlockEra(shown.Reward.GetEraLevel());
    EXPECT_EQ(GetLetters(), "...3.");
    EXPECT_EQ(Machine().GetLevelReward(500).Type, RewardType::TimeMachineLootBox);
}

TEST_F(TimeMachineTest, AnUpgradeTakesTheLevelsPriceAndIsSaved) {
    const Orvane::BackendRewardPack box{"CURRENCY", "time-machine-box", 1};
    Publish(TimeMachineLevelList{{3, 3, 3, 0, 0, 0, box}, {3, 3, 3, 3, 3, 3, box}});
    TimeMachineStateModel model(Player());
    for (const CurrencyType resource : {TimeMachineResource1, TimeMachineResource2, TimeMachineResource3}) {
        EXPECT_FALSE(model.CanUpgrade());
        Give(resource, 4);
    }
    ASSERT_TRUE(model.CanUpgrade());
    TakeEvents();
    model.UnlockNextLevel(model.GetUpgrade());
    // Resources with a price of 0 are reported too. The last 16 is the progress to the next level:
    // three of its six resources stand at 1 of 3, and 100/6 is cut to 16.
    EXPECT_THAT(TakeEvents(),
                ElementsAre("gc/upgrade resource-1 -3 1", "gc/upgrade resource-2 -3 1", "gc/upgrade resource-3 -3 1",
                            "gc/upgrade resource-4 0 0", "gc/upgrade resource-5 0 0", "gc/upgrade resource-6 0 0",
                            "time-machine/upgrade 2", "time-machine/resources 2 16"));
    EXPECT_FALSE(game->GetServices().Preferences->HasKey("LastUnlockLevel"));

    Relaunch();
    EXPECT_EQ(Machine().GetCurrentLevelIndex(), 1);
    // The box left the preference unset; an unlock taken at index 1 writes 2.
    Machine().IncreaseLevel({.Reward = {.Type = RewardType::Era}});
    EXPECT_EQ(game->GetServices().Preferences->GetInt("LastUnlockLevel"), 2);
}

TEST_F(TimeMachineTest, TheLessonsUpgradeTakesWhatThePlayerHas) {
    const TimeMachineStateModel model(Player());
    SetGoal({9, 2, 0, 0, 0, 5}, {3, 4, 1, 0, 0, 0});
    EXPECT_FALSE(model.CanUpgrade());
    // Between these two lessons an upgrade can be had with too few resources. Its price is the
    // smaller of what is asked and what is held: 9 against 3 gives 3, 2 against 4 gives 2, 5
    // against 0 gives 0.
    FinishLesson(TutorialStep::LootBoxOpened);
    EXPECT_TRUE(model.CanUpgrade());
    EXPECT_EQ(model.GetUpgrade().Price, (ResourceList{3, 2, 0, 0, 0, 0}));
    FinishLesson(TutorialStep::TimeMachineUpgraded);
    EXPECT_FALSE(model.CanUpgrade());
}

TEST_F(TimeMachineTest, TheLastLevelRepeatsUpToNumber999) {
    SetLevels("s.");
    User().TimeMachineLevel = 997;
    Give(TimeMachineResource1, 30);
    TimeMachineStateModel model(Player());
    EXPECT_EQ(model.GetUpgrade().Reward.CurrencyType, TimeMachineBoxes);
    model.UnlockNextLevel(model.GetUpgrade());
    EXPECT_FALSE(model.CanUpgrade());
    // Index 998 is level number 999. A further unlock there neither moves the index nor takes the
    // price, so 30 less one payment of 10 leaves 20.
    model.UnlockNextLevel(model.GetUpgrade());
    EXPECT_EQ(model.GetCurrentLevelIndex(), 998);
    EXPECT_EQ(Balance(TimeMachineResource1), 20);

    FinishLesson(TutorialStep::LootBoxOpened);
    FinishLesson(TutorialStep::TimeMachineUpgraded);
    Give(HardCurrency, 1000);
    // With 20 held, 10 could be paid and 30 could not, so the call to upgrade and the sale of
    // parts are both put to the test.
    for (const int needed : {10, 30}) {
        SetGoal({needed, 0, 0, 0, 0, 0}, {20, 0, 0, 0, 0, 0});
        EXPECT_FALSE(MainStateModel(Player()).IsTimeMachineUpgradable()) << "the hub calls for an upgrade";
        EXPECT_FALSE(model.GetOfferInfo().Available) << "parts that nothing needs are sold";
    }
}

TEST_F(TimeMachineTest, RewardsAreFittedToWhatThePlayerHas) {
    struct Case {
        const char* Levels;
        int Level;
        int LastUnlock;
        std::vector<int> Eras;
        const char* Expected;
        int Cost = 10;
    };
    // Owned eras become boxes. An unlock that the player has passed moves to the current level, or
    // to the next one if the last unlock was there: at level 4, era 2 goes from index 1 to 4 or 5.
    // Later unlocks keep their distance, so eras at 1 and 4 go to 6 and 9. The list still ends
    // with a box, which holds era 2 at index 3 in the last case, and at level 9 of a three-level
    // list the era drops out.
    const Case cases[] = {
        {".s.2.3.", 0, -1, {1}, ".s.2.3."},
        {".s.2.3.", 0, -1, {1, 3}, ".s.2..."},
        {".2......", 4, -1, {1}, "....2..."},
        {".2......", 4, 4, {1}, ".....2.."},
        {".2..3.........", 6, -1, {1}, "......2..3...."},
        {".23.......", 4, 6, {1}, ".....23...", 0},
        {".2.", 9, -1, {1}, ".."},
        {"..2..", 4, 50, {1}, "...2."},
    };
    for (const Case& test : cases) {
        User().TimeMachineLevel = test.Level;
        User().UnlockedEraLevels = test.Eras;
        game->GetServices().Preferences->Set("LastUnlockLevel", test.LastUnlock);
        SetLevels(test.Levels, test.Cost);
        EXPECT_EQ(GetLetters(), test.Expected) << test.Levels << " at level " << test.Level;
        EXPECT_EQ(Machine().GetLevelReward(500).Type, RewardType::TimeMachineLootBox);
    }

    SetLevels("2");
    EXPECT_EQ(GetLetters(), ".");
}

TEST_F(TimeMachineTest, ASoftLaunchBuildHandsOutMissedUnlocks) {
    native->Returns("getAppVersion", std::string("1.0.49"));
    Relaunch();
    // This version gives the player the unlocks below the current level instead of moving them on.
    // At level 3 that covers s and 2 but not 3, whose level is not paid for yet.
    User().TimeMachineLevel = 3;
    SetLevels("s2.3");
    EXPECT_EQ(GetLetters(), "s2.3.");
    EXPECT_THAT(User().UnlockedEraLevels, ElementsAre(1, 2));
    EXPECT_THAT(User().UnlockedSpecialPathLevels, ElementsAre(1));
}

TEST_F(TimeMachineTest, PiratesComeFirstForGoodOnceTheBackendSaysSo) {
    native->Returns("loadGridData", std::string(PiratesFirst));
    // A reinstall, because the order is settled once for an install; the empty answer at the
    // relaunch below does not undo it.
    Reinstall();
    EXPECT_THAT(TakeEvents(), Contains(StartsWith("user-info/config-check")).Times(1));
    native->Returns("loadGridData", std::string("{}"));
    Relaunch();
    Show("MainState");

    SetLevels(".s.2.3.");
    // Era 3 now leads the order, so the three places for unlocks go to era 1, era 2 and the
    // special path in turn.
    EXPECT_EQ(GetLetters(), ".1.2.s.");
    EXPECT_THAT(Machine().GetEraLevelsOrder(), ElementsAre(3, 1, 2));
    EXPECT_THAT(Machine().GetEraRewardsOrder(), ElementsAre(1, 1, 2));
    EXPECT_EQ(Machine().GetSpecialPathUnlockLevelForEra(1), 6);
    EXPECT_EQ(Machine().GetSpecialPathUnlockLevelForEra(2), 1);
}

TEST_F(TimeMachineTest, TheOrderOfErasIsFixedWhenTheHubFirstComesUp) {
    TakeEvents();
    Show("StartupState");
    EXPECT_THAT(TakeEvents(), IsEmpty());
    Show("MainState");
    Show("MainState");
    EXPECT_THAT(TakeEvents(), ElementsAre(StartsWith("user-info/config-check")));

    // The first visit to the hub has fixed the order, so this answer comes too late.
    native->Returns("loadGridData", std::string(PiratesFirst));
    Relaunch();
    EXPECT_THAT(Machine().GetEraLevelsOrder(), ElementsAre(1, 2, 3));
}

TEST_F(TimeMachineTest, OffersAndProgressFollowTheBalances) {
    SetOffer({6, 0, 0.5f});
    SetGoal({7, 7, 10, 10, 0, 0}, {2, 6, 5, 20, 3, 0});
    // An offer is limited by half of what is required, rounded up, and by the gap: 2 of 7 is
    // offered 4, while 6 of 7 lacks just 1. The fourth resource is full and the last two are not
    // needed.
    EXPECT_EQ(Machine().GetResourcesOfferAmount(), (ResourceList{4, 1, 5, 0, 0, 0}));
    // Cut to whole percent and not capped, with -1 where nothing is required. Analytics instead
    // takes the mean over the four needed resources, capped at full: 2/7, 6/7, 1/2 and 1 make 66.
    EXPECT_EQ(Machine().GetResourcesFillRatePercentage(), (ResourceList{28, 85, 50, 200, -1, -1}));
    EXPECT_EQ(Machine().GetDisplayedResources(), (ResourceList{2, 6, 5, 10, 0, 0}));
    EXPECT_EQ(Machine().GetAnalyticsProgress(), 66);
    EXPECT_FALSE(CouldBuyUpgrade(6));
    EXPECT_TRUE(CouldBuyUpgrade(7));

    // Three resources have an offer here, too many for a first value of 2. Raising the second
    // value drops the one at 2 of 7, and the two left fit.
    SetOffer({2, 0, 0.5f});
    EXPECT_FALSE(Machine().HasOfferAvailable());
    SetOffer({2, 0.5f, 0.5f});
    EXPECT_EQ(Machine().GetResourcesOfferAmount(), (ResourceList{0, 1, 5, 0, 0, 0}));
    EXPECT_TRUE(Machine().HasOfferAvailable());
    EXPECT_FALSE(CouldBuyUpgrade(1000));
    SetOffer({2, 0, 0});
    EXPECT_FALSE(CouldBuyUpgrade(1000));
}

TEST_F(TimeMachineTest, TheOfferIsForAFullestResourceThatHasOne) {
    const TimeMachineStateModel model(Player());
    SetOffer({6, 0, 0.5f});
    SetGoal({10, 10, 10, 10, 0, 10}, {8, 8, 5, 10, 0, 2});
    std::set<int> offered;
    // The two at 8 of 10 tie and are drawn at random, so thirty visits make it very unlikely to
    // miss either.
    for (int visit = 0; visit < 30; ++visit)
        offered.insert(model.GetOfferInfo().ResourceIndex);
    EXPECT_THAT(offered, ElementsAre(0, 1));

    SetOffer({6, 0.5f, 0.5f});
    // 4 of 10 is fuller but misses the bar of a half, so the offer goes to 1 of 3. Parts are
    // whole, and rounding favours the player: half of 3 lets 1 pass and sells 2.
    SetGoal({10, 3, 0, 0, 0, 0}, {4, 1});
    EXPECT_EQ(model.GetOfferInfo().Currency, TimeMachineResource2);
    EXPECT_EQ(model.GetOfferInfo().Amount, 2);
}

TEST_F(TimeMachineTest, AnOfferIsTakenForHardCurrencyOrAVideo) {
    TimeMachineStateModel model(Player());
    const MainStateModel hub(Player());
    FinishLesson(TutorialStep::LootBoxOpened);
    FinishLesson(TutorialStep::TimeMachineUpgraded);
    SetOffer({6, 0, 0.5f});
    SetGoal({0, 8, 0, 0, 0, 0}, {});
    Give(HardCurrency, 1);
    EXPECT_FALSE(model.TryBuyOffer(model.GetOfferInfo()));
    Give(HardCurrency, 1);
    TakeEvents();
    EXPECT_TRUE(model.TryBuyOffer(model.GetOfferInfo()));
    EXPECT_THAT(TakeEvents(), ElementsAre("gc/conversion hard-currency resource-fill -2 0",
                                          "gc/conversion resource-2 resource-fill 4 4", "time-machine/resources 1 50"));
    EXPECT_FALSE(hub.IsTimeMachineUpgradable());

    int changes = 0;
    hub.AddTimeMachineOfferChangeListener({this, [&] { ++changes; }});
    // No hard currency is left, so the loaded video is what makes the offer available again.
    Deliver("_OnRewardedAdLoaded");
    EXPECT_GT(changes, 0);
    EXPECT_TRUE(hub.IsTimeMachineUpgradable());
    SetOffer({0, 0, 0.5f});
    EXPECT_FALSE(hub.IsTimeMachineUpgradable()) << "no parts are offered";
    SetOffer({6, 0, 0.5f});
    EXPECT_TRUE(model.GetOfferInfo().HasVideoAd);
    // Adds the missing 4 to the 4 bought, so all 8 are there and a second call finds no gap.
    EXPECT_TRUE(model.AddOffer(model.GetOfferInfo()));
    EXPECT_TRUE(model.CanUpgrade());
    EXPECT_FALSE(model.AddOffer(model.GetOfferInfo()));
}

} // namespace
} // namespace Quenlo::Vantrel
