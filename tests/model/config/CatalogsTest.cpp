/*
 * Checks the game's cooked catalogs from three sides: look-ups return the expected entries, the
 * default lists and the bundled document agree with the catalogs, and validation objects once a
 * value is broken. The fixture loads both groups of catalogs with one loader before a test body
 * runs, and tests then read the entries or edit them in place. A refusal test breaks a value,
 * validates the asset that holds it and looks for a telling fragment in the message. Some edits
 * stay for the rest of the test, while others are undone at once by a helper.
 */
#include "model/config/catalogs/Catalogs.h"

#include "core/bytes/Files.h"
#include "core/json/Json.h"
#include "engine/application/Application.h"
#include "model/config/RewardConfigs.h"
#include "model/config/catalogs/CharacterCatalogs.h"
#include "model/config/catalogs/CurrencyCatalog.h"
#include "model/config/catalogs/EraCatalog.h"
#include "model/config/catalogs/RewardCatalogs.h"
#include "model/config/catalogs/StoreCatalogs.h"
#include "model/config/levels/EnvironmentAssets.h"
#include "model/config/levels/LevelStage.h"
#include "model/config/remote/GameBackendConfiguration.h"
#include "model/config/remote/ShippedCdnItems.h"
#include "shell/asset_bundles/AssetLoader.h"
#include "support/BridgeTest.h"
#include "support/CookedAssets.h"

namespace Quenlo::Vantrel {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

class CatalogsTest : public BridgeTest {
protected:
    /// Loads the game's own catalogs as start-up does.
    CatalogsTest() {
        const auto index = LoadCooked<CatalogIndex>("catalogs/index");
        // Both groups are requested before the one Load and collected after it. They share the
        // loader, and the first test expects both to end up with the same currency catalog object.
        OrvaneCatalog::Request(*index, *loader);
        Catalogs::Request(*index, *loader);
        loader->Load();
        services = OrvaneCatalog::Collect(*index, *loader);
        game = Catalogs::Collect(*index, *loader, nullptr);
    }

    // The numeric value of the item is its index in Configurations, so the enum and the asset must
    // keep the same order; `at` throws for an index past the end. The method is const but hands
    // out a mutable reference into the loaded asset, and FindFaultAfter writes through it.
    std::string& GetItemJson(CdnItems item) const {
        return services.CdnConfigurations->Configurations.at(static_cast<size_t>(item)).ConfigurationJson;
    }

    /// What `cook` would say against the asset; empty when it has nothing.
    static std::string FindFault(const Engine::Asset& asset) {
        // Validation reports by throwing, so the text is that of the first fault met and later
        // ones stay hidden. Exceptions not derived from Exception pass through to the test.
        try {
            ValidateValue(asset.AsValue(), [](std::string_view, std::string_view) { return true; });
        } catch (const Exception& fault) {
            return fault.what();
        }
        return {};
    }

    // Puts a changed copy of a default list in place of the shipped text, validates the whole
    // asset, then puts the text back, so one call does not affect the next. List cannot be deduced
    // from a lambda, so callers name it, which also lets them pass generic lambdas.
    template <class List>
    std::string FindFaultAfter(CdnItems item, const std::function<void(List&)>& change) const {
        List list = FromJson<List>(GetItemJson(item));
        change(list);
        const std::string shipped = std::exchange(GetItemJson(item), ToJson(list));
        const std::string fault = FindFault(*services.CdnConfigurations);
        GetItemJson(item) = shipped;
        return fault;
    }

    // Declared before the catalogs, so it is destroyed after them.
    const std::shared_ptr<AssetLoader> loader = AssetLoader::Create();
    OrvaneCatalog services;
    Catalogs game;
};

TEST_F(CatalogsTest, CurrenciesAreFoundByTheirBackendIdOnly) {
    const CurrencyCatalog& currencies = *game.CurrencyCatalog;
    EXPECT_EQ(services.CurrencyCatalog, game.CurrencyCatalog);
    EXPECT_EQ(currencies.GetCurrencyTypeByBackendId("time-machine-thick-box"), CurrencyType::TimeMachineThickBoxes);
    EXPECT_EQ(currencies.GetByCurrencyType(CurrencyType::Keys)->GetId(), "keys");
    // Look-ups are case-sensitive: "keys" is an id, but "Keys" finds nothing. A miss is false here
    // and an exception from GetByBackendId, so a caller unsure of an id has to ask first.
    EXPECT_FALSE(currencies.ContainsEntryWithBackendId("Keys"));
    EXPECT_THROW(currencies.GetByBackendId("shells"), KeyNotFoundException);
}

TEST_F(CatalogsTest, LookUpsFollowTheOrderAndTheFlagsOfTheEntries) {
    // The order matters to ElementsAre. "gorvo" is in the catalog too but not among these six; a
    // later test sets its IsCharacter flag and gets a complaint about 7.
    EXPECT_THAT(game.CharacterCatalog->GetAllActiveCharacterIds(),
                ElementsAre("brolo", "sefine", "dorbo", "pello", "wenzo", "firsa"));
    EXPECT_THROW(game.CharacterCatalog->GetIdByIndex(-1), ArgumentOutOfRangeException);
    EXPECT_EQ(game.SkinCatalog->GetDefaultByCharacterId("pello")->Id, "pello_default");
    EXPECT_EQ(game.LootBoxCatalog->GetByBackendId("running-box")->Id, "RunningBox");
    EXPECT_EQ(game.StoreConfigCatalog->CurrentStoreConfig->Id, "Android");
    EXPECT_FALSE(game.AlbumsCatalog->ShowAlbumNotification("brolo_cyber"));
    EXPECT_TRUE(game.AlbumsCatalog->ShowAlbumNotification("pello_dino"));

    const auto& eras = game.EraCatalog->GetAllEntries();
    // A next era is returned when the second argument reaches its position. From entry 0, an
    // argument of 0 gives nothing and 1 gives entry 1; from entry 1, an argument of 1 is too low
    // for entry 2.
    EXPECT_EQ(game.EraCatalog->GetNextEra(*eras[0], 0), nullptr);
    EXPECT_EQ(game.EraCatalog->GetNextEra(*eras[0], 1), eras[1]);
    EXPECT_EQ(game.EraCatalog->GetNextEra(*eras[1], 1), nullptr);
    EXPECT_EQ(game.EraCatalog->GetNextEra(*eras[2], 3), nullptr);
}

TEST_F(CatalogsTest, LevelRewardsAreReadFromTheBackendsItems) {
    using Type = TimeMachineLevelReward::RewardType;
    // The amount is fixed at 5 to show where the era level comes from: "era-3" yields 3, read from
    // the value, while the currency reward "keys" yields the amount, 5. Unlocks name no currency
    // and report GoldBars.
    const auto create = [&](const char* type, const char* value) {
        const auto reward = TimeMachineLevelReward::Create({type, value, 5}, *game.CurrencyCatalog);
        return std::tuple(reward.Type, reward.CurrencyType, reward.GetEraLevel());
    };
    EXPECT_EQ(create("UNLOCK", "era-3"), std::tuple(Type::Era, CurrencyType::GoldBars, 3));
    EXPECT_EQ(create("UNLOCK", "era-2_path"), std::tuple(Type::SpecialPath, CurrencyType::GoldBars, 2));
    EXPECT_EQ(create("CURRENCY", "keys"), std::tuple(Type::TimeMachineLootBox, CurrencyType::Keys, 5));
    // One suffix after the era makes a special path, as in "era-2_path"; a second underscore is
    // refused, and the message quotes the value.
    EXPECT_THAT([&] { create("UNLOCK", "era-3_a_b"); },
                ThrowsMessage<InvalidConfigException>("Invalid reward config type era-3_a_b"));
    EXPECT_THROW(create("UNLOCK", "age-3"), InvalidConfigException);
    EXPECT_THROW(create("GIFT", "era-3"), InvalidConfigException);
    // The "era-" prefix is right, so it is the number that fails, with a FormatException in place
    // of InvalidConfigException. Code that handles bad rewards has to expect both.
    EXPECT_THROW(create("UNLOCK", "era-three"), FormatException);
}

TEST_F(CatalogsTest, WhatTheDefaultListsNameIsInTheCatalogs) {
    for (const auto& level : FromJson<TimeMachineLevelList>(GetItemJson(CdnItems::KVMN4_TIME_MACHINE_LEVELS)))
        EXPECT_TRUE(game.TimeMachineRewardCatalog->GetEntry(*level.Reward->Value)) << *level.Reward->Value;
    // SkinId is the key in two catalogs, so a new sticker needs an entry of that id in both.
    for (const StickerData& sticker : FromJson<StickerList>(GetItemJson(CdnItems::KVMN4_STICKERS))) {
        EXPECT_TRUE(game.AlbumsCatalog->GetEntry(sticker.SkinId)) << sticker.SkinId;
        EXPECT_TRUE(game.SkinCatalog->GetEntry(sticker.SkinId)) << sticker.SkinId;
    }
}

TEST_F(CatalogsTest, EverySkinHasACharacterAndEveryCharacterADefaultSkin) {
    for (const auto& skin : game.SkinCatalog->GetAllEntries())
        EXPECT_TRUE(game.CharacterCatalog->GetEntry(skin->CharacterId)) << skin->Id;
    // This covers the inactive characters too, since GetAllEntries does not filter by flag; a new
    // character therefore needs a default skin before it is switched on.
    for (const auto& character : game.CharacterCatalog->GetAllEntries())
        EXPECT_TRUE(game.SkinCatalog->GetDefaultByCharacterId(character->Id)) << character->Id;
}

/// The game passes over an unknown key, and over a whole table for one value of the wrong type.
std::vector<std::string> ListWhatIsNotRead(const JsonValue& written, const std::vector<JsonValue>& read,
                                           const std::string& place = {}) {
    // Walks the written document beside the readings of it and returns the paths that no reading
    // kept, such as "a.c" when {"a":{"b":1,"c":2}} comes back as {"a":{"b":1}}. Only presence
    // counts: a plain value ends the walk without being compared.
    std::vector<std::string> lost;
    const auto compare = [&](const std::string& step, const JsonValue& child, const auto& find) {
        std::vector<JsonValue> found;
        // A null reading counts as missing, because an optional field that was not read is written
        // back as null. It follows that a null in the written document is listed as lost as well.
        for (const JsonValue& reading : read)
            if (const JsonValue* same = find(reading); same && !same->IsNull())
                found.push_back(*same);
        // A missing branch is reported once by its own path, without its children. Otherwise the
        // walk goes on with the counterparts found, so different readings may each cover a part of
        // the same branch.
        const std::vector<std::string> inner =
            found.empty() ? std::vector{place + step} : ListWhatIsNotRead(child, found, place + step + ".");
        lost.insert(lost.end(), inner.begin(), inner.end());
    };
    if (written.IsObject())
        for (const auto& [key, child] : written.AsObject())
            compare(key, child, [&](const JsonValue& reading) { return reading.Find(key); });
    // Array steps count from 1 in the path, though the look-up uses the index from 0. A reading
    // with a shorter array gives no counterpart for the extra elements.
    if (written.IsArray())
        for (size_t index = 0; index < written.AsArray().size(); ++index)
            compare(std::to_string(index + 1), written.AsArray()[index], [&](const JsonValue& reading) {
                return reading.IsArray() && index < reading.AsArray().size() ? &reading.AsArray()[index] : nullptr;
            });
    return lost;
}

std::string ReadBundledDocument() {
    return ReadTextFile(Engine::Application::GetSettings().StreamingAssetsPath / "Configuration.json");
}

TEST_F(CatalogsTest, AllOfTheBundledDocumentIsRead) {
    const std::string text = ReadBundledDocument();
    // The two types read different parts of the same text. Writing them back to JSON shows what
    // they kept, and a key has to survive in at least one of them.
    const std::vector<JsonValue> read{JsonValue::Parse(ToJson(FromJson<Orvane::CommonBackendConfiguration>(text))),
                                      JsonValue::Parse(ToJson(FromJson<GameBackendConfiguration>(text)))};
    EXPECT_THAT(ListWhatIsNotRead(JsonValue::Parse(text), read), testing::IsEmpty());
}

TEST_F(CatalogsTest, TheBundledDocumentPricesAndShowsEveryPack) {
    const std::string text = ReadBundledDocument();
    const auto common = FromJson<Orvane::CommonBackendConfiguration>(text);
    // Copied out, because the parsed configuration is a temporary that ends with this statement.
    const GameConfigurations sections = *FromJson<GameBackendConfiguration>(text).ConfigZr->Configurations;

    std::vector<std::string> storeIds;
    std::vector<std::string> onSale;
    for (const auto& pack : *common.Ext->IapPacks) {
        storeIds.push_back(*pack->Id);
        onSale.push_back(*pack->BackendId);
    }
    // Compares vectors, so the document must list the packs in the same order as the group creates
    // their ids.
    EXPECT_EQ(storeIds, services.IapCatalog->GetAllEntries().front()->PackGroup->CreateIDsForIapPacks());
    // An offer without a PriceCurrency is not counted as on sale, so showing it in a section would
    // make the final comparison fail.
    for (const OfflineIap& offer : sections.OfflineIapConfiguration->OfflineIaps)
        if (offer.PriceCurrency)
            onSale.push_back(LoadCooked<VtIapPack>("catalogs/packs/" + offer.ViewId)->SuffixId);

    std::vector<std::string> shown;
    for (const ShopSection& section : sections.ShopLayoutConfiguration->Sections)
        if (section.Items)
            shown.insert(shown.end(), section.Items->begin(), section.Items->end());
    // Order is ignored but repeats are not: a pack shown in two sections fails just as one shown
    // nowhere does.
    EXPECT_THAT(shown, testing::UnorderedElementsAreArray(onSale));
}

TEST_F(CatalogsTest, CookRefusesCatalogsThatWouldStallTheGame) {
    // These edits are not undone. Each pair of lines works on a different catalog and validates
    // that one alone, so a second check on the same catalog would meet the earlier fault first.
    game.CurrencyCatalog->GetEntry("keys")->Id = "key";
    EXPECT_THAT(FindFault(*game.CurrencyCatalog), HasSubstr("needs an entry \"keys\""));
    game.CharacterCatalog->GetEntry("gorvo")->IsCharacter = true;
    EXPECT_THAT(FindFault(*game.CharacterCatalog), HasSubstr("not 7"));
    // "pello_default" is already the default of "pello", so this makes two.
    game.SkinCatalog->GetEntry("pello_dino")->IsDefault = true;
    EXPECT_THAT(FindFault(*game.SkinCatalog), HasSubstr("\"pello\" needs exactly one default skin"));
    game.EraCatalog->GetEntry("EraPirates")->EraLevel = 2;
    EXPECT_THAT(FindFault(*game.EraCatalog), HasSubstr("EraPirates"));
    game.LootBoxCatalog->GetEntry("EpicBox")->Id = "PremiumBox";
    EXPECT_THAT(FindFault(*game.LootBoxCatalog), HasSubstr("listed twice"));
}

TEST_F(CatalogsTest, OnlyThePreRegistrationGiftNeedNotBeConsumable) {
    VtIapPacksGroup& group = *services.IapCatalog->GetAllEntries().front()->PackGroup;
    Orvane::IapPack& pack = *group.IapPacks.front();
    pack.IsConsumable = false;
    EXPECT_THAT(FindFault(group), HasSubstr("must be consumable"));
    // IsConsumable is still false here; the fault goes away because prefix and suffix together now
    // name the exempt pack.
    group.StoreIapPrefix = "special_offer";
    pack.SuffixId = "preregistration";
    EXPECT_EQ(FindFault(group), "");
}

TEST_F(CatalogsTest, CookRefusesAnEraInWhichARunCouldStall) {
    EraCatalogEntry& era = *game.EraCatalog->GetEntry("EraPrehistoric");
    // Swaps a value in, validates the era catalog and swaps the old value back, so each check
    // starts from the intact era. type_identity_t keeps the value out of deduction: Field comes
    // from the reference, and literals such as 17 or "moon" convert to it.
    const auto faultWith = [&]<class Field>(Field& field, std::type_identity_t<Field> value) {
        std::swap(field, value);
        const std::string fault = FindFault(*game.EraCatalog);
        std::swap(field, value);
        return fault;
    };
    LevelStage& stage = *era.LevelStages.at(2);
    // The result of find is used unchecked, so this stage must keep a SideOutro set with at least
    // one block.
    LevelBlockEntry& merge =
        std::ranges::find(stage.BlockSets, BlockType::SideOutro, &LevelBlockSet::Type)->BlockEntries.at(0);

    EXPECT_EQ(FindFault(*game.EraCatalog), "");
    EXPECT_THAT(faultWith(stage.StageSpeed, 17), HasSubstr("no stage for speed 16"));
    // A block of weight 0 does not count as available, so zeroing this one leaves the speed
    // without a SideOutroLeft shape even though the entry is still listed.
    EXPECT_THAT(faultWith(merge.Weight, 0), HasSubstr("no SideOutro block of the shape SideOutroLeft at speed 16"));
    EXPECT_THAT(faultWith(merge.LevelBlock->CameraType, RunnerCameraType::Top), HasSubstr("no piece for the block"));
    EXPECT_THAT(faultWith(merge.LevelBlock->Placeables.at(0).Id, AssetId{7}),
                HasSubstr("places in its quality catalog"));
    EXPECT_THAT(faultWith(era.EnvironmentPiecesCatalog->Pieces.at(0).Id, AssetId{7}), HasSubstr("has a piece that"));
    EXPECT_THAT(faultWith(era.SpecialPathsPhasesPerSpeed.at(1).Speed, 20), HasSubstr("once for speed 18"));
    EXPECT_THAT(faultWith(era.SkyDome, "moon"), HasSubstr("lacks \"moon\""));
}

TEST_F(CatalogsTest, CookRefusesDefaultListsThatWouldStallTheGame) {
    const auto levels = [&](auto change) {
        return FindFaultAfter<TimeMachineLevelList>(CdnItems::KVMN4_TIME_MACHINE_LEVELS, change);
    };
    EXPECT_THAT(levels([](auto& list) { list.back().Reward = {"UNLOCK", "era-3"}; }), HasSubstr("last level"));
    EXPECT_THAT(levels([](auto& list) { list[1].Reward = {"UNLOCK", "era-2"}; }), HasSubstr("first unlock"));
    // The game would refuse these at start-up, and have no list left to fall back to.
    EXPECT_THAT(levels([](auto& list) { list[1].Reward->Value = "TimeMachineBoxes"; }),
                HasSubstr("a box or an unlock"));
    EXPECT_THAT(levels([](auto& list) { list[1].Reward = {"UNLOCK", "era-1_a_b"}; }), HasSubstr("era-1_a_b"));

    const auto rewards = [&](auto change) {
        return FindFaultAfter<WeightedRewardList>(CdnItems::KVMN4_REWARDS, change);
    };
    EXPECT_THAT(rewards([](auto& list) { list.back().Weight = 1; }), HasSubstr("weight of 2"));
    // The count and the weights stay as shipped; the value alone makes the reward one that cannot
    // be paid.
    EXPECT_THAT(rewards([](auto& list) { list[0].Reward->Value = "epic-box"; }),
                HasSubstr("KVMN4_REWARDS: this cannot be paid"));

    const auto stickers = [&](auto change) { return FindFaultAfter<StickerList>(CdnItems::KVMN4_STICKERS, change); };
    EXPECT_THAT(stickers([](auto& list) { list.pop_back(); }), HasSubstr("4 or 12"));
    // Sorting changes no sticker, only their order, so the refusal shows that the order of the
    // list carries meaning where weights are 0.
    EXPECT_THAT(stickers([](auto& list) { std::ranges::sort(list, {}, &StickerData::StickerId); }),
                HasSubstr("drawn even with weight 0"));
}

} // namespace

} // namespace Quenlo::Vantrel
