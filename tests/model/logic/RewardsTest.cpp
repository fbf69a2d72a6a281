/*
 * Covers the way of a reward from its source to the player's balance. Packs, boxes and the wheel
 * turn configured entries into a RewardContent, purchases wait in a saved queue, and crediting
 * changes the player and reports analytics events. Tests replace the configuration through Publish
 * and Sections, then read balances, events or the content's text. The last group moves the clock
 * to check the free key that returns after the last one is spent.
 */
#include "core/json/Json.h"
#include "model/config/catalogs/CurrencyCatalog.h"
#include "model/config/catalogs/StoreCatalogs.h"
#include "model/logic/CurrencyExchange.h"
#include "model/logic/characters/SkinManager.h"
#include "model/logic/rewards/AdjusterManager.h"
#include "model/logic/rewards/LootBoxKeyProvider.h"
#include "model/logic/rewards/LootBoxes.h"
#include "model/logic/rewards/Roulette.h"
#include "model/logic/rewards/Stickers.h"
#include "services/orvane/purchases/PurchasePack.h"
#include "support/PlayerModelTest.h"

#include <set>

namespace Quenlo::Vantrel {
namespace {

using namespace testing;
using enum CurrencyType;
using Orvane::BackendRewardPack;
using Source = RewardContent::SourceTypes;

// The weight is the same 10 for each entry, so no entry of a pool is favoured over another.
// Without a pool name the entry belongs to none of the named pools.
BackendWeightedRewardConfig InPool(std::optional<std::string> pool, const char* value, int amount,
                                   const char* type = "CURRENCY") {
    return {"lootbox", pool, 10, BackendRewardPack{type, value, amount}};
}

BackendWeightedRewardConfig OnWheel(int weight, const char* value) {
    return {"roulette", std::nullopt, weight, BackendRewardPack{"CURRENCY", value, 1}};
}

class RewardsTest : public PlayerModelTest {
protected:
    // The content is taken by value and returned because crediting writes into it: duplicates add
    // gold and fill DuplicateValues, and new stickers are listed in NewStickers.
    RewardContent Credit(RewardContent content) {
        Rewarder().GiveRewardsToPlayer(content);
        return content;
    }

    // Tells whether the pack was accepted. An accepted pack only waits in the queue until a test
    // consumes and credits it.
    bool Buy(std::optional<std::vector<BackendRewardPack>> items) {
        return Rewarder().OnRewardConsumablePurchaseHandle({std::make_shared<VtIapPack>(), {.Items = items}});
    }

    // Generates a box's content without taking a box from the player or crediting anything.
    std::string Draw(CurrencyType box) {
        return Player().GetLootBoxes().GenerateLootBoxContent(box, false)->ToString();
    }
    LootBoxKeyProvider& KeyProvider() const { return Player().GetLootBoxKeyProvider(); }

    // Read from the configuration, so the tests on waiting follow the configured length.
    TimeSpan GetKeyWait() const { return TimeSpan::FromSeconds(Sections().LootBoxKeyReceiveDuration->ValueInSeconds); }

    // Expects a balance of no keys beforehand, since the wait begins only when the last key goes.
    void SpendLastKey() {
        Give(Keys, 1);
        KeyProvider().RemoveKey();
    }
};

// Pick returns the first entry whose running total reaches the roll. The totals here are 1, 2, 2
// and 10: rolls 0 and 1 give a, roll 2 gives b, and 3 to 9 give c. So the first entry gets one
// roll more than its weight and the last one less, which GetChances reports as 0.2 and 0.7. An
// entry of weight 0 is not reached.
TEST(WeightedPoolTest, ABorderBelongsToTheEarlierEntry) {
    WeightedPool<char> pool;
    EXPECT_EQ(pool.Draw(), nullptr);
    for (const auto& [entry, weight] : {std::pair('a', 1), {'b', 1}, {'z', 0}, {'c', 8}})
        pool.Add(entry, weight);
    std::string picks;
    for (int roll = 0; roll < pool.GetWeightSum(); ++roll)
        picks += pool.Pick(roll);
    EXPECT_EQ(picks, "aabccccccc");
    EXPECT_THAT(pool.GetChances(), ElementsAre(0.2, 0.1, 0, 0.7));

    // A large negative weight must not leave the pool unable to draw.
    pool.Add('d', -100);
    EXPECT_NE(pool.Draw(), nullptr);
}

TEST_F(RewardsTest, ExchangeRoundsUpAndPrefersTheReverseRateAsItStands) {
    // The same object is used before and after the rates are replaced, so it has to look them up
    // at each call.
    const CurrencyExchange& exchange = Player().GetCurrencyExchange();
    EXPECT_EQ(exchange.ExchangeCurrency(TimeMachineResource3, HardCurrency, 3), 2);
    EXPECT_EQ(exchange.ExchangeCurrency(Keys, GoldBars, 7), 7);

    *Sections().ExchangeRates = {{GoldBars, HardCurrency, 2}, {HardCurrency, GoldBars, 3}, {Keys, GoldBars, 1e30f}};
    // Both directions have a rate, and the one listed for the way back wins. It multiplies as it
    // is, without being inverted: 1 * 3 = 3, not 2 or a third.
    EXPECT_EQ(exchange.ExchangeCurrency(GoldBars, HardCurrency, 1), 3);
    // A result too large for an int is held at the maximum instead of overflowing.
    EXPECT_EQ(exchange.ExchangeCurrency(Keys, GoldBars, 1), std::numeric_limits<int>::max());
}

TEST_F(RewardsTest, TheFirstRunningBoxesHoldThePresets) {
    Give(RunningBoxes, 6);
    const std::shared_ptr<RewardContent> first = TakeBox(RunningBoxes);
    EXPECT_EQ(first->ToString(), "[TimeMachineResource1: 3, TimeMachineResource2: 3, TimeMachineResource3: 3, "
                                 "TimeMachineResource4: 0, TimeMachineResource5: 0, TimeMachineResource6: 0, "
                                 "Stickers:[sticker-0004, sticker-0001]]");
    // The first box is taken but not credited at this point, and the next content must still leave
    // its sticker out.
    EXPECT_THAT(Draw(RunningBoxes), Not(HasSubstr("sticker-0004")));

    Rewarder().GiveRewardsToPlayer(*first);
    // The check stands before the crediting, so the tutorial skin must become presentable with the
    // third box and not earlier.
    for (int box = 2; box <= 3; ++box) {
        EXPECT_FALSE(Player().GetSkinManager().IsTutorialSkinPresentable());
        Rewarder().GiveRewardsToPlayer(*TakeBox(RunningBoxes));
    }
    EXPECT_TRUE(Player().GetSkinManager().IsTutorialSkinPresentable());

    // The fourth box is taken only to reach the fifth, whose fixed amounts are checked next.
    TakeBox(RunningBoxes);
    EXPECT_EQ(TakeBox(RunningBoxes)->GetResources(), (ResourceList{5, 5, 7, 5, 4, 5}));
    User().UserStickers = {"sticker-0004", "sticker-0003"};
    const std::shared_ptr<RewardContent> sixth = TakeBox(RunningBoxes);
    EXPECT_GT(sixth->Currencies.size(), 6u);
    EXPECT_THAT(sixth->StickerIds, ElementsAre("sticker-0002"));
}

TEST_F(RewardsTest, RunningBoxesCompleteTheLastLessonsAlbumWhateverThePresetsAndWeightsAre) {
    // The first table has no presets at all. The second names a sticker that does not exist, first
    // alone and then beside a real one, and later one from further on.
    const std::vector<std::vector<std::string>> tables[] = {{}, {{"gone"}, {"gone", "sticker-0002"}, {"sticker-0005"}}};
    // These are copies, so setting their weights changes nothing until they are published.
    StickerList drawable;
    for (const auto& [id, album] : Player().GetStickers().GetStickersByAlbum())
        drawable.insert(drawable.end(), album.begin(), album.end());
    for (StickerData& sticker : drawable)
        sticker.Weight = 1;
    for (const auto& table : tables) {
        Reinstall();
        // The empty table runs with the configured weights and the other with equal ones, so the
        // album must be completed under both.
        if (!table.empty())
            Publish(drawable);
        Sections().LootBoxStickerTable->Values = table;
        Give(RunningBoxes, 6);
        for (int box = 0; box < 6; ++box)
            Rewarder().GiveRewardsToPlayer(*TakeBox(RunningBoxes));
        EXPECT_TRUE(Player().GetSkinManager().IsTutorialSkinPresentable());
        // A seventh box goes beyond the six just opened and must still hold a sticker.
        Give(RunningBoxes, 1);
        EXPECT_THAT(TakeBox(RunningBoxes)->StickerIds, Not(IsEmpty()));
    }
}

TEST_F(RewardsTest, BoxesDrawOnceFromEachListedPoolAndSkipWhatCannotBePaid) {
    Publish(WeightedRewardList{InPool("tm_different", "keys", 1),
                               InPool("tm_different", "epic-box", 1),
                               InPool("tm_different", "sticker-pack-1", 1),
                               InPool("tm_different", "pearls", 1),
                               InPool(std::nullopt, "keys", 1),
                               {"lootbox", "tm_different", 10},
                               InPool("medium", "gold-bars", 50, "UNLOCK"),
                               InPool("big_sticker", "epic-sticker", 2)});
    Publish(StickerList{{"only", "album", EpicSticker, 5}});
    // Of the entries under this name only the keys remain. Boxes, sticker packs, an unknown
    // currency and an entry without a reward are dropped when the pool is built.
    EXPECT_EQ(Player().GetRewards().GetLootBoxRewardsConfig("tm_different")->GetEntries().size(), 1u);
    // The pool's one remaining entry pays a single key, so 2 keys show two draws from it and 1 key
    // in the next box shows one.
    EXPECT_EQ(Draw(TimeMachineBoxes), "[Keys: 2]");
    EXPECT_EQ(Draw(TimeMachineThickBoxes), "[Keys: 1]");
    // The only entry in this box's pool is an UNLOCK, which a box cannot pay. The box then comes
    // out empty and raises no error.
    EXPECT_EQ(Draw(PremiumBoxes), "[]");
    EXPECT_EQ(Player().GetLootBoxes().GenerateLootBoxContent(EpicBoxes, true)->ToString(true), "[, Stickers:[only:4]]");
    EXPECT_THAT([&] { Draw(StickerPack1); }, ThrowsMessage<ArgumentException>(Eq("Invalid box to open: StickerPack1")));
}

TEST_F(RewardsTest, TheJackpotIsTheFirstOfTheRarestThatCanBePaid) {
    Publish(
        WeightedRewardList{OnWheel(5, "keys"), OnWheel(1, "epic-box"), OnWheel(3, "gold-bars"), OnWheel(3, "keys")});
    // The box has the lowest weight but cannot be paid from the wheel. Gold and the second keys
    // entry tie at 3, and gold is listed first.
    EXPECT_EQ(Player().GetRewards().GetRouletteJackpotRewardConfig()->CurrencyType, GoldBars);
    // These few offers cannot fill a wheel of sixteen sectors, which is an error and not a smaller
    // wheel.
    EXPECT_THROW(Player().GetRoulette().GenerateNewRewards(), InvalidOperationException);
}

TEST_F(RewardsTest, EveryWheelHoldsSixteenSectorsWithThePrizeAndTheJackpot) {
    // There are 18 offers for 16 sectors, so each wheel leaves some out. The single entry of
    // weight 5 is the rarest and therefore the jackpot.
    WeightedRewardList offered(17, OnWheel(10, "keys"));
    offered.push_back(OnWheel(5, "hard-currency"));
    Publish(offered);
    std::set<RouletteReward> prizes;
    std::set<int64_t> jackpotSlots;
    // With prizes drawn by weight, the rarest offer has 5 parts in 175, about one spin in 35. In
    // 600 spins it should come up about 17 times, so missing it by chance is very unlikely.
    for (int spin = 0; spin < 600; ++spin) {
        const auto [wheel, jackpot, prize] = Player().GetRoulette().GenerateNewRewards();
        ASSERT_EQ(wheel.size(), 16u);
        // The set tells sectors apart by identity and not by value, as 17 of the offers have equal
        // contents.
        ASSERT_EQ(std::set(wheel.begin(), wheel.end()).size(), 16u);
        ASSERT_THAT(wheel, Contains(prize));
        jackpotSlots.insert(std::ranges::find(wheel, jackpot) - wheel.begin());
        prizes.insert(prize);
    }
    // Slots 1 and 15 are the two neighbours of slot 0 on the ring.
    EXPECT_THAT(jackpotSlots, ElementsAre(1, 15));
    EXPECT_EQ(prizes.size(), offered.size());
}

TEST(RouletteTest, EqualCurrenciesAreSpreadRoundTheWheel) {
    // No two equal letters may touch, and since the wheel is a ring this includes the last and the
    // first. The exact order is pinned as well: ABCD is rearranged although nothing in it repeats.
    for (const auto& [letters, expected] : {std::pair("ABACBA", "ABABAC"), {"ABCD", "DBCA"}, {"AABBCCD", "CABACDB"}}) {
        std::vector<RouletteReward> sectors;
        // The letters serve only as labels, A for enum value 0, B for 1 and so on, and are turned
        // back the same way below.
        for (const char letter : std::string_view(letters))
            sectors.emplace_back(new RouletteRewardConfig{1, static_cast<CurrencyType>(letter - 'A')});
        std::string spread;
        for (const RouletteReward& sector : Roulette::Spread(sectors))
            spread += static_cast<char>('A' + static_cast<int>(sector->CurrencyType));
        EXPECT_EQ(spread, expected);
    }
}

TEST_F(RewardsTest, CreditingReportsEachPartInOrderAndTurnsDuplicatesIntoGold) {
    Publish(StickerList{{"x1", "sefine_pirate", RareSticker},
                        {"y1", "pello_dino", CommonSticker},
                        {"x2", "sefine_pirate", RareSticker},
                        {"y2", "pello_dino", CommonSticker}});
    // With x1 owned, the third sticker in the content is a duplicate. The second x2 is one too,
    // because the first x2 was credited just before it.
    User().UserStickers = {"x1"};
    // Drops the events that the setup may have raised, so that the next call returns only those of
    // the crediting.
    TakeEvents();
    const RewardContent content =
        Credit({.SourceCurrency = EpicBoxes,
                .Currencies = {{TimeMachineResource2, 3}, {GoldBars, 40}, {EpicBoxes, 1}, {HardCurrency, 5}, {Keys, 2}},
                .StickerIds = {"x2", "y1", "x1", "x2"}});

    // The order of events is fixed and does not follow the content's list, where resources come
    // first and keys last. The duplicates pay 2 * 100 gold before the box's own 40, so the balance
    // reads 200 and then 240.
    EXPECT_THAT(TakeEvents(),
                ElementsAre("gc/keys keys epic-box 2 2", "gc/open-box hard-currency epic-box 5 5",
                            "character-selection/upgrade-album sefine_pirate 2 2",
                            "character-selection/upgrade-album pello_dino 1 2",
                            "character-selection/upgrade-album sefine_pirate 2 2",
                            "character-selection/upgrade-album sefine_pirate 2 2",
                            "gc/open-box common-sticker epic-box 1 1", "gc/open-box rare-sticker epic-box 1 1",
                            "gc/conversion rare-sticker duplicates 2 0", "gc/conversion gold-bars duplicates 200 200",
                            "gc/open-box gold-bars epic-box 40 240", "gc/open-box resource-2 epic-box 3 3",
                            "time-machine/resources 1 33"));
    EXPECT_EQ(content.GetAmount(GoldBars), 240);
    EXPECT_THAT(content.DuplicateValues, ElementsAre(100, 100));
    EXPECT_EQ(content.NewStickers.size(), 2u);
    EXPECT_TRUE(Player().GetSkinManager().IsSkinUnlocked("sefine", "sefine_pirate"));
    EXPECT_FALSE(Player().GetSkinManager().IsSkinUnlocked("pello", "pello_dino"));
    // Rare stickers come before common ones. Within the same rarity the requested order holds, so
    // x2 stays ahead of x1 although x1 was published first.
    EXPECT_THAT(Player().GetStickers().GetSortedStickerData({"x2", "y1", "x1"}),
                ElementsAre(Field(&StickerData::StickerId, "x2"), Field(&StickerData::StickerId, "x1"),
                            Field(&StickerData::StickerId, "y1")));
}

TEST_F(RewardsTest, KeysAreReportedByWhereTheyCameFrom) {
    // A roulette reward is named after its source whatever its currency is. For the Currency
    // source the name depends on what was opened.
    const std::tuple<Source, CurrencyType, std::string> cases[] = {
        {Source::Roulette, GoldBars, "roulette"},
        {Source::Currency, Keys, "keys-video"},
        {Source::Currency, TimeMachineBoxes, "time-machine-box"},
        {Source::Currency, TimeMachineThickBoxes, "time-out"},
        {Source::Iap, RunningBoxes, "time-out"}};
    for (const auto& [source, box, item] : cases) {
        TakeEvents();
        Credit({.SourceType = source, .SourceCurrency = box, .Currencies = {{Keys, 1}}});
        EXPECT_THAT(TakeEvents().at(0), StartsWith("gc/keys keys " + item));
    }
}

TEST_F(RewardsTest, ALostStickerIsReplacedAndAnUnknownSkinLeftOut) {
    Publish(StickerList{{"lone", "retired_skin", CommonSticker}});
    // The sticker is missing from the published list, so the only one there takes its place. The
    // retired skin is skipped, and neither problem stops the gold or the other skin from being
    // credited.
    Credit({.Currencies = {{GoldBars, 9}}, .StickerIds = {"lost"}, .Skins = {"retired_skin", "brolo_roman"}});
    EXPECT_THAT(User().UserStickers, ElementsAre("lone"));
    EXPECT_EQ(Balance(GoldBars), 9);
    EXPECT_TRUE(Player().GetSkinManager().IsSkinUnlocked("brolo", "brolo_roman"));
}

TEST_F(RewardsTest, GoldBuysBoxesAtRisingPrices) {
    Sections().RunnerLootBoxEconomyConfiguration->Values = {5, 60, 120, 185};
    Give(GoldBars, 200);
    // The first three prices add up to 5 + 60 + 120 = 185, which leaves 15, too little for the
    // fourth.
    EXPECT_EQ(Rewarder().BuyLootBoxesWithGoldBars(), 3);
    EXPECT_EQ(Balance(GoldBars), 15);

    // With 33 boxes owned the price is the table's last, 185. The balance of 15 + 185 = 200 pays
    // for one box and leaves 15 again.
    Give(RunningBoxes, 30);
    Give(GoldBars, Sections().RunnerLootBoxEconomyConfiguration->Values.back());
    EXPECT_EQ(Rewarder().BuyLootBoxesWithGoldBars(), 1);
    // A price of 16 is one more than the balance, so nothing is bought and nothing taken.
    Rewarder().BuyLootBox(16);
    // A price of 0 must sell nothing, as buying for as long as the gold lasts would have no end.
    Sections().RunnerLootBoxEconomyConfiguration->Values = {0};
    EXPECT_EQ(Rewarder().BuyLootBoxesWithGoldBars(), 0);
    EXPECT_EQ(Balance(GoldBars), 15);
    // 3 bought, 30 given and 1 bought make 34.
    EXPECT_EQ(Balance(RunningBoxes), 34);
}

TEST_F(RewardsTest, APackIsQueuedWholeOrRefused) {
    const BackendRewardPack gems{"CURRENCY", "hard-currency", 20};
    EXPECT_FALSE(Buy(std::nullopt));
    EXPECT_FALSE(Buy(std::vector<BackendRewardPack>{}));
    // Each bad item is paired with valid gems, and the pack must be refused as a whole, so that
    // the player never gets half of what was paid for.
    for (const BackendRewardPack& item : std::initializer_list<BackendRewardPack>{{"CURRENCY", "pearls", 1},
                                                                                  {"CURRENCY", "keys", 0},
                                                                                  {"STICKER_PACK", "sticker-pack-1", 1},
                                                                                  {"UNLOCK", "brolo_pearly"},
                                                                                  {"HUG"},
                                                                                  {}})
        EXPECT_FALSE(Buy({{gems, item}})) << ToJson(item);
    EXPECT_EQ(Rewarder().PeekNextReward(), nullptr);

    Publish(WeightedRewardList{InPool("medium", "hard-currency", 1)});
    EXPECT_TRUE(Buy({{gems, {"STICKER_PACK", "premium-box", 3}, {"UNLOCK", "brolo_roman"}}}));
    // The three boxes are opened when the pack is queued, each paying 1 from the medium pool, so
    // the reward already reads 20 + 3.
    EXPECT_EQ(Rewarder().PeekNextReward()->ToString(), "[HardCurrency: 23]");
    EXPECT_EQ(Rewarder().CountWaiting(HardCurrency), 23);
    EXPECT_THAT(Rewarder().ConsumeReward()->Skins, ElementsAre("brolo_roman"));
    // Consuming from an empty queue throws, while peeking gives null, so callers should peek
    // first.
    EXPECT_THROW(Rewarder().ConsumeReward(), InvalidOperationException);

    // Unlike a purchase, an adjustment skips the item it cannot pay and still queues the rest.
    game->GetAdjusterManager().ParseAdjustments({{"CURRENCY", "pearls", 1}, gems});
    EXPECT_EQ(Rewarder().ConsumeReward()->ToString(), "[HardCurrency: 20]");

    const auto gift = std::make_shared<VtIapPack>();
    EXPECT_FALSE(Rewarder().OnRewardNonConsumablePurchaseHandle(gift));
    gift->SuffixId = "preregistration";
    gift->CreateId("special_offer");
    EXPECT_TRUE(Rewarder().OnRewardNonConsumablePurchaseHandle(gift));
    EXPECT_EQ(Rewarder().ConsumeReward()->ToString(), "[HardCurrency: 10, Keys: 3]");
}

TEST_F(RewardsTest, OnlyACurrencyThatIsCreditedCanBeSold) {
    // The loop runs over the enum's values up to StickerPack3, so a type with a higher value would
    // not be tested.
    for (int type = 0; type <= static_cast<int>(StickerPack3); ++type) {
        const auto currency = static_cast<CurrencyType>(type);
        const int64_t before = Balance(currency);
        const bool isSold =
            Buy({{{"CURRENCY", Player().GetCurrencyCatalog().GetBackendIdByCurrencyType(currency), 7}}});
        if (isSold)
            Credit(*Rewarder().ConsumeReward());
        EXPECT_EQ(Balance(currency), before + (isSold ? 7 : 0)) << type;
        // A currency is accepted for sale exactly when it can be spent, so money cannot be taken
        // for something that crediting would ignore.
        EXPECT_EQ(isSold, IsSpendable(currency)) << type;
    }
}

TEST_F(RewardsTest, ASkinIsSoldOnce) {
    const RewardManager::Pack kit{std::make_shared<VtIapPack>(), {.Items = {{{"UNLOCK", "brolo_roman"}}}}};
    EXPECT_FALSE(Rewarder().HasOwnedSkin(kit));
    EXPECT_TRUE(Rewarder().OnRewardConsumablePurchaseHandle(kit));
    EXPECT_TRUE(Rewarder().HasOwnedSkin(kit)) << "it waits to be collected";

    Credit(*Rewarder().ConsumeReward());
    // After the relaunch nothing waits in the queue any more, so the answer must come from the
    // saved skins.
    Relaunch();
    EXPECT_TRUE(Rewarder().HasOwnedSkin(kit));
}

TEST_F(RewardsTest, AQueuedRewardIsKeptAcrossLaunchesUntilItIsCredited) {
    // Different key counts make the three rewards easy to tell apart.
    for (const int keys : {1, 2, 4})
        Buy({{{"CURRENCY", "keys", keys}, {"STICKER_PACK", "epic-box", 1}, {"UNLOCK", "brolo_roman"}}});
    const std::string first = ToJson(*Rewarder().ConsumeReward());
    // Taking a reward does not remove it from the save, only crediting does. The first is taken
    // and left, the second taken and credited, the third only looked at, so the first and third
    // must return after the relaunch.
    Rewarder().GiveRewardsToPlayer(*Rewarder().ConsumeReward());
    const std::string third = ToJson(*Rewarder().PeekNextReward());

    Relaunch();
    // The whole text is compared, so the box content drawn at the purchase must be kept and not
    // drawn again.
    EXPECT_EQ(ToJson(*Rewarder().ConsumeReward()), first);
    EXPECT_EQ(ToJson(*Rewarder().ConsumeReward()), third);
    EXPECT_EQ(Rewarder().PeekNextReward(), nullptr);

    // Text that cannot be parsed must not stop the launch. The queue starts empty, and the text is
    // kept under a key of its own so that it is not lost.
    native->Files[HeadlessGame::StoreName][RewardQueue::StoreKey] = "[{torn";
    Relaunch();
    EXPECT_EQ(Rewarder().PeekNextReward(), nullptr);
    EXPECT_EQ(native->Files[HeadlessGame::StoreName][RewardQueue::UnreadableKey], "[{torn");
}

TEST_F(RewardsTest, TheLastKeyComesBackOnce) {
    Give(Keys, 2);
    KeyProvider().RemoveKey();
    // A key is still left, so no wait has begun, which MinValue stands for.
    EXPECT_EQ(KeyProvider().GetKeyUnlockDateTime(), DateTime::MinValue());
    KeyProvider().RemoveKey();
    Play(GetKeyWait() - TimeSpan::FromSeconds(90));
    // 90 seconds remain, and they are reported as 1 minute because minutes are rounded down.
    EXPECT_EQ(KeyProvider().GetMinutesTillNewKey(), 1);

    Relaunch();
    // 1 second of the wait is left after this, so the relaunch neither shortened nor restarted it.
    Play(TimeSpan::FromSeconds(89));
    EXPECT_EQ(Balance(Keys), 0);
    Play(TimeSpan::FromSeconds(2));
    EXPECT_EQ(Balance(Keys), 1);

    KeyProvider().RemoveKey();
    Frames();
    // A long absence brings one key, not one for each wait that would fit into it.
    Leave(TimeSpan::FromHours(5));
    EXPECT_EQ(Balance(Keys), 1);

    KeyProvider().RemoveKey();
    away = TimeSpan::FromDays(3);
    Relaunch();
    // The first relaunch brings the key, and the second, after another three days, must not bring
    // one more.
    Relaunch();
    EXPECT_EQ(Balance(Keys), 1);
}

TEST_F(RewardsTest, NoClockMakesTheWaitForAKeyLonger) {
    SpendLastKey();
    Play(TimeSpan::FromDays(-365));
    // With the clock set back a year, the time left is capped at one full wait. The same is
    // checked below for a change made between two launches.
    EXPECT_EQ(KeyProvider().GetMinutesTillNewKey(), GetKeyWait().Ticks() / TimeSpan::TicksPerMinute);
    away = TimeSpan::FromDays(-365);
    Relaunch();
    EXPECT_EQ(KeyProvider().GetMinutesTillNewKey(), GetKeyWait().Ticks() / TimeSpan::TicksPerMinute);
    Play(GetKeyWait());
    EXPECT_EQ(Balance(Keys), 1);
}

TEST_F(RewardsTest, AKeyThatFallsDueDuringARunWaitsForItsEnd) {
    SpendLastKey();
    // Deactivated, the provider lets the wait run out but holds the key back. Activating it
    // credits the key at once, without another frame.
    KeyProvider().Activate(false);
    Play(GetKeyWait() + TimeSpan::FromMinutes(1));
    EXPECT_EQ(Balance(Keys), 0);
    KeyProvider().Activate(true);
    EXPECT_EQ(Balance(Keys), 1);
}

TEST_F(RewardsTest, AListenerMaySpendTheFreeKeyAtOnce) {
    int received = 0;
    // The key is spent inside the notification itself, so the provider must have finished its own
    // changes by then, or the new wait started here would be lost.
    KeyProvider().OnKeyReceived.Add(this, [&] {
        ++received;
        KeyProvider().RemoveKey();
    });
    KeyProvider().AddKeys(5);
    KeyProvider().ResetTimerWithSecondsToUnlock(3);
    // The reset leaves no keys, although five were added just before it, and the next one is due
    // in 3 seconds.
    EXPECT_EQ(Balance(Keys), 0);
    Play(TimeSpan::FromSeconds(4));
    // The new wait started when the listener spent the key, so one minute short of its length
    // nothing may arrive. The 2 minutes played after this pass its end.
    Play(GetKeyWait() - TimeSpan::FromMinutes(1));
    EXPECT_EQ(received, 1);
    Play(TimeSpan::FromMinutes(2));
    EXPECT_EQ(received, 2);
}

} // namespace
} // namespace Quenlo::Vantrel
