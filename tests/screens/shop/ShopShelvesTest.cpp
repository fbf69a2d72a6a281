/*
 * Checks how a shop layout and two lists of packs become shelves, how a pack is suggested for a
 * missing amount of gems, and how offline offers become packs. The packs are built in memory by
 * two helpers, so no cooked content is needed. FillShelves produces the shelves that
 * FindPackCovering later searches.
 */
#include "screens/shop/ShopShelves.h"

#include "model/config/catalogs/StoreCatalogs.h"

#include <gtest/gtest.h>

namespace Quenlo::Vantrel {
namespace {

using Items = std::vector<Orvane::BackendRewardPack>;
using Ids = std::vector<std::string>;

// Leaving out the items gives a pack with no list at all, which is not the same as a pack with an
// empty list.
ShopPack MakePack(std::string id, std::optional<Items> items = std::nullopt) {
    const auto asset = std::make_shared<VtIapPack>();
    asset->SuffixId = std::move(id);
    return {asset, {.Items = std::move(items)}};
}

ShopPack MakeGems(std::string id, int amount) {
    return MakePack(std::move(id), Items{{.Value = "hard-currency", .Amount = amount}});
}

TEST(ShopShelvesTest, OnlyWhatShowsSomethingIsOnDisplay) {
    const auto heading = [](std::string key) { return ShopSection{.Type = "separator", .LocalizationKey = key}; };
    // "gone" is in neither list, so its offer disappears and "gone", "c" shrinks to "c". "Over
    // nothing" is followed directly by another heading and "Last" by nothing, so both are dropped.
    // The banner is left out although its pack "a" exists.
    const ShopLayoutConfiguration layout{{{.Type = "offer", .Items = Ids{"gone"}},
                                          {.Type = "banner", .Items = Ids{"a"}},
                                          heading("Over nothing"),
                                          heading("Over the offers"),
                                          {.Type = "offer", .Items = Ids{"b", "a"}},
                                          heading("Over a pack without a price"),
                                          {.Type = "row", .Items = Ids{"priceless"}},
                                          {.Type = "offline", .Items = Ids{"priceless"}},
                                          {.Type = "row", .Items = Ids{"gone", "c"}},
                                          heading("Last")}};
    const std::array store{MakePack("a"), MakePack("b")};
    // "b" is in the store as well, and the expected "b$" shows that the store's pack wins.
    const std::array offline{MakePack("b", Items()), MakePack("c", Items()), MakePack("priceless")};

    std::string shown;
    for (const ShopShelf& shelf : FillShelves(layout, store, offline)) {
        shown += shelf.Section.LocalizationKey.value_or("");
        // The "$" marks a pack that carries an online purchase, and "|" closes a shelf. A heading
        // is a shelf of its own without packs.
        for (const IapWrapper& pack : shelf.Packs)
            shown += GetPack(pack).IapPack->SuffixId + (pack.OnlineIap ? "$" : "");
        shown += "|";
    }
    EXPECT_EQ(shown, "Over the offers|b$a$|Over a pack without a price|priceless|c|");
}

TEST(ShopShelvesTest, TheFirstOfTheSmallestCoveringPacksIsSuggestedAndEmptyOnesAreSkipped) {
    const std::array store{MakePack("bare"),      MakePack("empty", Items()), MakeGems("large", 500),
                           MakeGems("small", 10), MakeGems("first", 100),     MakeGems("second", 100)};
    // The large pack is listed before the better fits, so taking the first pack that covers the
    // amount would be wrong.
    const ShopLayoutConfiguration layout{
        {{.Type = "offer", .Items = Ids{"bare", "empty", "large", "small", "first", "second"}}}};
    const std::vector<ShopShelf> shelves = FillShelves(layout, store, {});

    // For 10.5 gems the pack of 10 falls short, 500 is more than needed, and the two packs of 100
    // tie, so the earlier one wins.
    EXPECT_EQ(FindPackCovering(shelves, 10.5f)->IapPack->SuffixId, "first");
    const auto isFirst = [](const ShopPack& pack) { return pack.IapPack->SuffixId == "first"; };
    // The predicate excludes the packs it returns true for, which leaves the other pack of 100.
    EXPECT_EQ(FindPackCovering(shelves, 10.5f, isFirst)->IapPack->SuffixId, "second") << "the first is owned";
    EXPECT_EQ(FindPackCovering(shelves, 501), nullptr);
}

TEST(ShopShelvesTest, AnOfflinePackIsPricedInGemsOrSellsNothing) {
    const Items keys{{.Type = "CURRENCY", .Value = "keys", .Amount = 3}};
    const OfflineIapConfiguration offers{
        {{"a", "gold-bars", 5, keys}, {"b", std::nullopt, 5, keys}, {"c", "hard-currency", 49.9f, keys}}};
    const std::array assets{MakePack("a").IapPack, MakePack("b").IapPack, MakePack("c").IapPack};

    const std::vector<ShopPack> packs = MakeOfflinePacks(offers, assets);

    // Three offers give two packs. Of the two that are not priced in hard currency, one is dropped
    // and the other stays at price 0 without items.
    ASSERT_EQ(packs.size(), 2u);
    EXPECT_EQ(packs[0].StoreIapPack.Price, 0);
    EXPECT_FALSE(packs[0].BackendIapPack.Items);
    EXPECT_EQ(packs[1].StoreIapPack.Price, 49.9f);
    // The formatted price has something ending in ">" before the number, so just its end is
    // compared.
    EXPECT_TRUE(packs[1].StoreIapPack.FormattedPrice->ends_with(">49.9"));
}

} // namespace
} // namespace Quenlo::Vantrel
