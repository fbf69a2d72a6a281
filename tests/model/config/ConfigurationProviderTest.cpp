/*
 * Checks how remote configuration reaches the game. A downloaded document is laid over built-in
 * defaults, and the lists it names are fetched from a loopback server and handed to the provider,
 * which uses them, falls back to the default or keeps the levels already pinned. The fixture's
 * publishing helper waits for the provider's announcement, after which tests ask the accessors
 * what the game would use. The last tests leave the provider out and check the parsing and writing
 * of documents and the choice of a localized text.
 */
#include "common/LoopbackServer.h"
#include "core/bytes/Digests.h"
#include "core/bytes/Hex.h"
#include "model/config/catalogs/CurrencyCatalog.h"
#include "model/config/remote/ConfigAccessors.h"
#include "model/config/remote/GameBackendConfiguration.h"
#include "model/data/VtVantrelUser.h"
#include "services/orvane/cdn/CdnConfigurationManager.h"
#include "services/orvane/cdn/CdnConfigurations.h"
#include "services/orvane/persistence/PersistenceManager.h"
#include "support/CookedAssets.h"
#include "support/ServicesTest.h"

#include <fmt/format.h>

namespace Quenlo::Vantrel {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Takes the bare members of "ext", without outer braces and joined by commas; the closing braces
// end "ext", "zr" and the document.
std::string WithSections(const std::string& sections) {
    return R"({"zr":{"ext":{)" + sections + "}}}";
}

/// A list of one level, told from others by what it costs.
std::string LevelsCosting(int amount) {
    // Doubled braces are literal ones to fmt, so the amount fills the single pair after "rA1": 10
    // gives [{"rA1":10,"r":{...}}].
    return fmt::format(R"([{{"rA1":{},"r":{{"t":"CURRENCY","v":"time-machine-box","a":1}}}}])", amount);
}

class ConfigurationProviderTest : public ServicesTest {
protected:
    // The preference under which the chosen levels are kept once the tutorial is done. A test
    // overwrites it to imitate a damaged value.
    static constexpr const char* PinKey = "TimeMachineLevelsConfig";

    ConfigurationProviderTest() { Start(); }

    // Builds the objects in order of dependence, since the later ones are given the earlier ones.
    // It runs again after Relaunch to imitate the next start of the game. The listener is added
    // after Init, so whatever Init announces is not recorded.
    void Start() {
        persistence.emplace(Orvane::PersistenceSetup{.BigQueryPlugin = GetPlugins().BigQueryPlugin,
                                                     .BackendConfigurationManager = *configuration,
                                                     .GlobalPreferences = *preferences,
                                                     .ICloudPlugin = GetPlugins().ICloudPlugin});
        cdn.emplace(*configuration, *LoadCooked<Orvane::CdnConfigurations>("catalogs/cdn_items"));
        provider.emplace(*configuration, *cdn, *persistence, LoadCooked<CurrencyCatalog>("catalogs/currencies"));
        provider->Init(*preferences);
        provider->OnConfigurationChanged.Add({this, [this](const CdnItemList& list) { announced.push_back(list); }});
    }

    void FinishTutorial() {
        persistence->GetUserEntity().Tutorial.DoneTutorialSteps = EnumValues<TutorialStep>();
        persistence->Save(Orvane::UserEntitySaveType::Disk);
    }

    /// Sends a document that names the list, and waits until the game has heard of it or of the default.
    void Publish(CdnItems item, const std::string& list, const std::string& sections = {}) {
        // The digest doubles as the path on the server, so two different lists never share an
        // address and an earlier answer cannot be taken for the new one.
        const std::string digest = ToHex(Sha256(AsBytes(list)));
        server.Serve("/" + digest, {.Body = list});
        // Cleared before the download, or the wait below could end on an announcement left from
        // the previous call.
        announced.clear();
        Download(fmt::format(R"({{"cIsCs":[{{"t":"{}","u":"{}","sha":"{}"}}],"zr":{{"ext":{{{}}}}}}})", EnumName(item),
                             server.GetUrl("/" + digest), digest, sections));
        // The index of the variant equals the value of the item, so the order of alternatives in
        // CdnItemList must match the enum. ASSERT_TRUE needs a function that returns void, which
        // is why PublishLevels wraps this one to return a number.
        ASSERT_TRUE(
            RunUntil([&] { return !announced.empty() && announced.back().index() == static_cast<size_t>(item); }));
    }

    // Returns the cost the game now uses, which need not be that of the list just published: a
    // pinned or default list may win.
    int PublishLevels(const std::string& list, const std::string& sections = {}) {
        Publish(CdnItems::KVMN4_TIME_MACHINE_LEVELS, list, sections);
        return GetFirstCost();
    }

    int GetFirstCost() const { return TimeMachineConfig(*provider).GetLevels()->front().Resource1Amount; }

    LoopbackServer server;
    // Optional, so that Start can build them again. The provider is declared after the managers it
    // is given and is therefore destroyed before them.
    std::optional<Orvane::PersistenceManager<VtVantrelUser>> persistence;
    std::optional<Orvane::CdnConfigurationManager<CdnItems>> cdn;
    std::optional<ConfigurationProvider> provider;
    // Holds the lists as announced, which may differ from the ones in use.
    std::vector<CdnItemList> announced;
};

TEST_F(ConfigurationProviderTest, HasADefaultForEverySectionButTheOffer) {
    const JsonValue sections = WriteValue(ValueOf(provider->GameExtConfiguration));
    EXPECT_EQ(sections.AsObject().size(), 26u);
    // Checks both directions at once: "tMOC" must be null and the other sections must not be. A
    // new section has to come with a default and a higher count above.
    for (const auto& [key, section] : sections.AsObject())
        EXPECT_EQ(section.IsNull(), key == "tMOC") << key;
    EXPECT_EQ(sections["eR"].AsArray().front().ToString(), R"({"f":"resource-1","t":"hard-currency","r":0.5})");
    EXPECT_EQ(sections["pLBTSs"].ToString(),
              R"({"array":[["sticker-0004","sticker-0001"],["sticker-0002"],["sticker-0003"]]})");
    EXPECT_EQ(sections["oSLC"].ToString(),
              R"({"s":[{"t":"offline","lK":null,"i":["offline"],"pT":null,"pC":null,"pCA":null}]})");
    // The offer has no section of its own by default, yet its reader still supplies values.
    EXPECT_EQ(ToJson(TimeMachineConfig(*provider).GetOfferConfig()), R"({"m":6,"r":0,"rf":0.5})");
}

TEST_F(ConfigurationProviderTest, EachDocumentStartsFromTheDefaultsAndABadOneChangesNothing) {
    const LootBoxesConfig boxes(*provider);
    const auto layout = provider->GameExtConfiguration.OfflineShopLayoutConfiguration;

    Download(R"({"uH":"abc","vGU":"gallery","pC":{"pPU":"privacy"},"zr":{"ext":{"lBPP":{"v":45},"xyz":[{}]}}})");
    // "30" is a string where a number is needed, so the whole document is dropped. The valid
    // "lBEP" beside it is lost too: the epic price stays 100 instead of 1, and the premium price
    // stays 45 from the document before.
    Download(WithSections(R"("lBEP":{"v":1},"lBPP":{"v":"30"})"));
    EXPECT_EQ(boxes.GetLootBoxPremiumPrice(), 45);
    EXPECT_EQ(boxes.GetLootBoxEpicPrice(), 100);
    EXPECT_EQ(provider->GameExtConfiguration.OfflineShopLayoutConfiguration, layout);
    EXPECT_EQ(provider->GetUdid() + provider->GetVideoGalleryUrl() + provider->GetPrivacyPolicyUrl(),
              "abcgalleryprivacy");

    // A valid document that says almost nothing brings the defaults back. Nothing carries over
    // from the earlier one, so the price goes from 45 to 30.
    Download(R"({"pC":{}})");
    EXPECT_EQ(boxes.GetLootBoxPremiumPrice(), 30);
    EXPECT_EQ(provider->GetUdid(), "test-user");
    EXPECT_EQ(provider->GetVideoGalleryUrl(), "qninternal://videogallery/jw/showcase");
    EXPECT_EQ(provider->GetPrivacyPolicyUrl(), "https://example.invalid/privacy");
}

TEST_F(ConfigurationProviderTest, AnEmptySectionStaysEmptyButItsReadersStillHavePricesPoolsAndDistances) {
    Download(WithSections(R"("lBPP":{},"tMOC":{"m":2},"eR":[],"pLBTVs":{},"lBERs":{},"sMPC":{"v":[]},)"
                          R"("rLBEVs":{"array":null},"rCUD":{})"));
    const LootBoxesConfig boxes(*provider);
    EXPECT_EQ(boxes.GetLootBoxPremiumPrice(), 0);
    // A section that is present replaces its default whole. With "m" alone given, "rf" becomes 0
    // and not the 0.5 used when the section is absent.
    EXPECT_EQ(ToJson(TimeMachineConfig(*provider).GetOfferConfig()), R"({"m":2,"r":0,"rf":0})");
    EXPECT_THAT(*provider->GameExtConfiguration.ExchangeRates, IsEmpty());
    EXPECT_THAT(boxes.GetLootBoxTableConfiguration(), IsEmpty());

    // Unlike the price of 0 above, these readers fall back to values of their own when their
    // section has no list to read from.
    EXPECT_THAT(boxes.GetLootBoxEpicRewards(), ElementsAre("big", "big", "big", "big_sticker", "big_sticker"));
    EXPECT_EQ(provider->GetSaveMePrice(2), 10);
    EXPECT_EQ(provider->GetRunningBoxPrice(30), 1745);
    EXPECT_EQ(provider->GetCleanUpDistance(24), 72);
}

TEST_F(ConfigurationProviderTest, ShortListsRepeatTheirLastValue) {
    Download(WithSections(R"("rCUD":{"r":[36,42]},"sMPC":{"v":[5,10]},"rLBEVs":{"array":[50]})"));
    // With two distances, speeds up to 13 get the first and speeds from 15 the second; 40 lies far
    // beyond the list and still gets 42.
    for (const auto& [speed, distance] : {std::pair{0, 36}, {13, 36}, {15, 42}, {40, 42}})
        EXPECT_EQ(provider->GetCleanUpDistance(speed), distance) << speed;
    // The first price belongs to 1, so 3 is past the end of the two prices and takes the last.
    EXPECT_EQ(provider->GetSaveMePrice(1), 5);
    EXPECT_EQ(provider->GetSaveMePrice(3), 10);
    EXPECT_EQ(provider->GetRunningBoxPrice(7), 50);
}

TEST_F(ConfigurationProviderTest, TheLevelsFreezeAfterTheTutorialUntilADocumentForcesNewOnes) {
    EXPECT_EQ(PublishLevels(LevelsCosting(10)), 10);

    FinishTutorial();
    // The new list is still downloaded and announced, as the next line shows, but the levels in
    // use stay at 10.
    EXPECT_EQ(PublishLevels(LevelsCosting(20)), 10);
    EXPECT_EQ(std::get<0>(announced.back())->front().Resource1Amount, 20);

    // The flag replaces the pinned list without lifting the freeze: 30 takes over, and the
    // following document, which lacks the flag, cannot bring in 40.
    EXPECT_EQ(PublishLevels(LevelsCosting(30), R"("tMLO":{"f":true})"), 30);
    EXPECT_EQ(PublishLevels(LevelsCosting(40)), 30);

    native->Returns("loadGridData", "{}");
    Relaunch();
    Start();
    // The last list published cost 40, so 30 can only come from what was stored before the
    // relaunch.
    EXPECT_EQ(GetFirstCost(), 30);
}

TEST_F(ConfigurationProviderTest, AnUnplayableLevelListGivesWayToTheDefaultAndIsNeverPinned) {
    // The entries fail at different depths: no levels, no reward, a null level, an era that is no
    // number, an unknown currency, and values that can be read but are not accepted, such as
    // "keys" or era 9.
    const char* unplayable[] = {"[]",
                                R"([{"rA1":9}])",
                                "[null]",
                                R"([{"r":{"t":"UNLOCK","v":"era-x"}}])",
                                R"([{"r":{"t":"CURRENCY","v":"shells"}}])",
                                R"([{"r":{"t":"CURRENCY","v":"keys"}}])",
                                R"([{"r":{"t":"UNLOCK","v":"era-9"}}])",
                                R"([{"r":{"t":"UNLOCK","v":"era-0_special"}}])"};
    const int shippedCost = GetFirstCost();
    int cost = 100;
    for (const char* list : unplayable) {
        ++cost;
        // A good list goes in before each bad one, so that a return to shippedCost means the
        // default was taken and not that the previous list was kept. The cost rises each time to
        // tell the rounds apart.
        ASSERT_EQ(PublishLevels(LevelsCosting(cost)), cost);
        EXPECT_EQ(PublishLevels(list), shippedCost) << list;
    }
    FinishTutorial();
    for (const char* stored : {"[]", R"([{"rA1":9}])", "null", "", "{"}) {
        // Overwrites the pin in each round. Otherwise the list adopted in the round before would
        // stay frozen and the new cost would not appear.
        preferences->Set(PinKey, stored);
        ++cost;
        EXPECT_EQ(PublishLevels(LevelsCosting(cost)), cost) << stored;
    }
}

TEST_F(ConfigurationProviderTest, RewardsMustFillTheRoulette) {
    WeightedRewardList rewards = *provider->GetDefaultRewardsConfig();
    const size_t shippedCount = rewards.size();
    std::erase_if(rewards, [](const auto& reward) { return reward.CategoryId != "roulette"; });
    // Needs at least 16 roulette rewards among the shipped ones, or the iterator would pass the
    // end.
    rewards.erase(rewards.begin() + 16, rewards.end());
    Publish(CdnItems::KVMN4_REWARDS, ToJson(rewards));
    EXPECT_EQ(provider->GetDefaultRewardsConfig()->size(), 16u);

    // The list still has 16 entries, so the return to the shipped count is due to this value and
    // not to the length.
    rewards.back().Reward->Value = "epic-box";
    Publish(CdnItems::KVMN4_REWARDS, ToJson(rewards));
    EXPECT_EQ(provider->GetDefaultRewardsConfig()->size(), shippedCount);
}

TEST_F(ConfigurationProviderTest, AStickerIsSpecialByItsRarityAlone) {
    // The flag sent is ignored: a rare sticker is written back as not special although the
    // document says true. The second entry shows that a rarity may come as a number, 15 being read
    // as "epic-sticker", and that omitted fields become empty or 0.
    Publish(CdnItems::KVMN4_STICKERS,
            R"([{"IsSpecial":true,"i":"a","sI":"brolo_cyber","r":"rare-sticker","w":1,"p":2},{"r":15}])");
    EXPECT_EQ(ToJson(*StickersConfig(*provider).GetStickers()),
              R"([{"IsSpecial":false,"i":"a","sI":"brolo_cyber","r":"rare-sticker","w":1,"p":2},)"
              R"({"IsSpecial":true,"i":"","sI":"","r":"epic-sticker","w":0,"p":0}])");
}

TEST_F(ConfigurationProviderTest, StickersMustIncludeTheAlbumOfTheLastLesson) {
    const size_t shippedCount = provider->GetStickersConfig()->size();
    // The previous test has a one-sticker list for "brolo_cyber" accepted; this one names
    // "brolo_roman" instead, and the default comes back.
    Publish(CdnItems::KVMN4_STICKERS, R"([{"i":"a","sI":"brolo_roman","r":"rare-sticker","w":1}])");
    EXPECT_EQ(provider->GetStickersConfig()->size(), shippedCount);
}

TEST(GameBackendConfigurationTest, AFullDocumentIsWrittenBackAsRead) {
    const std::string address = R"({"de":"1","ru":"2","ko":"3","pt":"4","en":"5","it":"6","fr":"7","zh":"8","es":"9",)"
                                R"("ar":"10","zh_TW":"11","ja":"12","tr":null})";
    // The result is compared as text, so keys must stand in the order the writer uses, and unset
    // values must be spelled as null. The 5000000000 in "rLBEVs" does not fit in 32 bits, so those
    // values need a wider type.
    const std::string document =
        R"({"ext":{"rVC":{"lBVC":{"dC":1,"c":2},"rVC":{"dC":3,"c":4},"sMVC":null,"tMOVC":{"dC":5,"c":6}}},"uH":"u",)"
        R"("pC":{"pPU":"p"},"vGU":"v","zr":{"ext":{"rLBEVs":{"array":[5000000000]},"lBRRs":{"array":["a"]},)"
        R"("lBPRs":{"array":["b"]},"lBERs":{"array":["c"]},"lBTMRs":{"array":["d"]},"lBTMTRs":{"array":["e"]},)"
        R"("lBKRD":{"v":7},"lBPP":{"v":8},"lBEP":{"v":9},"pLBTVs":{"array":[1,2],"t":3},"pLBTSs":{"array":[["s"]]},)"
        R"("gRPWU":{"v":"f"},"lBPWU":{"v":"g"},"rPWU":{"v":"h"},"tMOC":{"m":2,"r":0.1,"rf":0.7},)"
        R"("eR":[{"f":"common-sticker","t":"gold-bars","r":50}],"gPRA":{"v":10},"bRA":{"v":11},)"
        R"("tMLO":{"f":false,"p":true},"rCUD":{"r":[36.5]},"sMPC":{"v":[12]},)"
        R"("sLC":{"s":[{"t":"row","lK":"i","i":["j"],"pT":"k","pC":"l","pCA":["m"]}]},"oSLC":{"s":[]},)"
        R"("oIC":{"oI":[{"vI":"n","pC":"keys","pA":1.5,"oR":[{"t":"CURRENCY","v":"keys","a":1,"c":true}]}]},)"
        R"("sUC":{"cU":"o","pU":)" +
        address + R"(,"tPU":)" + address + R"(,"fU":"q"},"pRDC":{"f":1655762400,"d":5}}}})";
    EXPECT_EQ(ToJson(FromJson<GameBackendConfiguration>(document)), document);
}

TEST(GameBackendConfigurationTest, OneValueOfTheWrongTypeRejectsTheDocument) {
    // A missing value is tolerated, as "lBPP":{} giving 0 shows above, but an explicit null is
    // not. The 5000000000 accepted in "rLBEVs" overflows here, and "shells" is not a name that "f"
    // accepts.
    for (const char* section : {R"("lBPP":{"v":null})", R"("lBPP":{"v":5000000000})", R"("lBPP":30)", R"("lBPP":[])",
                                R"("tMLO":{"f":1})", R"("tMOC":{"r":null})", R"("eR":[{"f":"shells"}])"})
        EXPECT_THROW(FromJson<GameBackendConfiguration>(WithSections(section)), JsonException) << section;
}

TEST(LocalizedStringTest, OnlyAnUnlistedLanguageFallsBackToEnglish) {
    const auto text = FromJson<LocalizedStringConfiguration>(R"({"en":"english","zh_TW":"traditional"})");
    EXPECT_EQ(text.GetStringForLanguage("zh_TW"), "traditional");
    // "fr" is a listed language without a text, so the caller gets nothing instead of English.
    // Codes are matched exactly, which makes "FR" and "fr_CA" unlisted.
    EXPECT_EQ(text.GetStringForLanguage("fr"), std::nullopt);
    for (const char* code : {"en", "FR", "fr_CA", ""})
        EXPECT_EQ(text.GetStringForLanguage(code), "english") << code;
}

} // namespace

} // namespace Quenlo::Vantrel
