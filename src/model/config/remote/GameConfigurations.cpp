/*
 * Holds the list of the game's configuration sections and the built-in value of each that has one.
 * ForEachSection is the single list of names, keys and members; Describe uses it to fill the field
 * table and FillMissingFrom to patch gaps. CreateDefaults runs the Set...Defaults helpers, each of
 * which creates its own group of sections. The defaults are shared by pointer afterwards, so a
 * change made through one holder would show in the others.
 */
#include "model/config/remote/GameConfigurations.h"

#include "services/orvane/utils/PublisherSettings.h"

namespace Quenlo::Vantrel {
namespace {

/// Calls `visit(name, key, member)` for each section, in the order of the document.
template <class Visitor>
void ForEachSection(const Visitor& visit) {
    using Game = GameConfigurations;
    // A section missing from this list would be neither described nor filled in. Add a new member
    // here as well as to the struct, and give it a default unless its readers can cope with null.
    visit("RunnerLootBoxEconomyConfiguration", "rLBEVs", &Game::RunnerLootBoxEconomyConfiguration);
    visit("LootBoxRunningConfiguration", "lBRRs", &Game::LootBoxRunningConfiguration);
    visit("LootBoxPremiumConfiguration", "lBPRs", &Game::LootBoxPremiumConfiguration);
    visit("LootBoxEpicConfiguration", "lBERs", &Game::LootBoxEpicConfiguration);
    visit("LootBoxTimeMachineConfiguration", "lBTMRs", &Game::LootBoxTimeMachineConfiguration);
    visit("LootBoxTimeMachineThickConfiguration", "lBTMTRs", &Game::LootBoxTimeMachineThickConfiguration);
    visit("LootBoxKeyReceiveDuration", "lBKRD", &Game::LootBoxKeyReceiveDuration);
    visit("LootBoxPremiumPrice", "lBPP", &Game::LootBoxPremiumPrice);
    visit("LootBoxEpicPrice", "lBEP", &Game::LootBoxEpicPrice);
    visit("LootBoxTable", "pLBTVs", &Game::LootBoxTable);
    visit("LootBoxStickerTable", "pLBTSs", &Game::LootBoxStickerTable);
    visit("GeneralRewardProbability", "gRPWU", &Game::GeneralRewardProbability);
    visit("LootBoxProbability", "lBPWU", &Game::LootBoxProbability);
    visit("RouletteProbability", "rPWU", &Game::RouletteProbability);
    // Listed so that it gets described like the rest, but no helper below sets it. Filling it from
    // the defaults therefore copies a null pointer, and its readers have to check.
    visit("TimeMachineOfferConfig", "tMOC", &Game::TimeMachineOfferConfig);
    visit("ExchangeRates", "eR", &Game::ExchangeRates);
    visit("GoldPileReward", "gPRA", &Game::GoldPileReward);
    visit("BreakableReward", "bRA", &Game::BreakableReward);
    visit("TimeMachineLevelsOverrideConfig", "tMLO", &Game::TimeMachineLevelsOverrideConfig);
    visit("RunnerCleanUpDistanceConfiguration", "rCUD", &Game::RunnerCleanUpDistanceConfiguration);
    visit("SaveMePricesConfiguration", "sMPC", &Game::SaveMePricesConfiguration);
    visit("ShopLayoutConfiguration", "sLC", &Game::ShopLayoutConfiguration);
    visit("OfflineShopLayoutConfiguration", "oSLC", &Game::OfflineShopLayoutConfiguration);
    visit("OfflineIapConfiguration", "oIC", &Game::OfflineIapConfiguration);
    visit("SettingsURLConfiguration", "sUC", &Game::SettingsURLConfiguration);
    visit("PreRegistrationDatesConfig", "pRDC", &Game::PreRegistrationDatesConfig);
}

// Section is deduced from the pointer alone, because a braced list takes no part in deduction.
// That is what lets the callers write plain designated initializers. Each call allocates a new
// object, so no two sections share one.
template <class Section>
void Set(std::shared_ptr<Section>& section, Section value) {
    section = std::make_shared<Section>(std::move(value));
}

void SetLootBoxDefaults(GameConfigurations& game) {
    // Indexed by the number of boxes received, see GetRunningBoxPrice. The 22 values cover 0 to
    // 21, and the last also serves every higher number.
    Set(game.RunnerLootBoxEconomyConfiguration,
        {.Values = {5,   60,  120, 185, 245, 310, 375,  375,  375,  440,  505,
                    660, 660, 815, 815, 970, 970, 1125, 1125, 1435, 1745, 1745}});
    // Entries are pool ids and may repeat. This list and the four pool lists below must keep at
    // least one entry, since GetValues returns them in place of an empty list.
    Set(game.LootBoxRunningConfiguration,
        {.Values = {"running", "running", "running", "running_sticker", "resource_1", "resource_2", "resource_3",
                    "resource_4", "resource_5", "resource_6"}});
    Set(game.LootBoxPremiumConfiguration,
        {.Values = {"medium", "medium", "medium", "medium_sticker", "medium_sticker"}});
    Set(game.LootBoxEpicConfiguration, {.Values = {"big", "big", "big", "big_sticker", "big_sticker"}});
    Set(game.LootBoxTimeMachineConfiguration, {.Values = {"tm_different", "tm_stickers"}});
    Set(game.LootBoxTimeMachineThickConfiguration,
        {.Values = {"tm_different", "tm_different", "tm_stickers", "tm_stickers"}});
    // Ten minutes.
    Set(game.LootBoxKeyReceiveDuration, {.ValueInSeconds = 600});
    Set(game.LootBoxPremiumPrice, {.Value = 30});
    Set(game.LootBoxEpicPrice, {.Value = 100});
    // One flat list of 30 values; the rows of six are only for the reader, and the bare comment
    // marks keep a formatter from joining them. AmountOfKeysAfterTutorial is not named, so it
    // keeps the default of its member.
    Set(game.LootBoxTable, {.Values = {3, 3, 3, 0, 0, 0, //
                                       3, 5, 3, 5, 3, 3, //
                                       5, 1, 5, 1, 3, 2, //
                                       2, 5, 2, 4, 5, 4, //
                                       5, 5, 7, 5, 4, 5}});
    using Row = std::vector<std::string>;
    // The rows differ in length: two ids in the first, one in each of the others. Naming Row makes
    // clear that a brace pair is a list of ids, as two bare literals could also match the
    // iterator-pair constructor of std::string.
    Set(game.LootBoxStickerTable,
        {.Values = {Row{"sticker-0004", "sticker-0001"}, Row{"sticker-0002"}, Row{"sticker-0003"}}});
}

// This section is a bare vector without a Values member, so the rows are passed directly. Each row
// gives From, To and Rate: the last one pairs LegendarySticker with GoldBars at 300. Resources
// lead to HardCurrency and stickers to GoldBars, and there is no row for the way back.
void SetExchangeDefaults(GameConfigurations& game) {
    using enum CurrencyType;
    Set(game.ExchangeRates, {
                                {TimeMachineResource1, HardCurrency, 0.5f},
                                {TimeMachineResource2, HardCurrency, 0.5f},
                                {TimeMachineResource3, HardCurrency, 0.5f},
                                {TimeMachineResource4, HardCurrency, 0.5f},
                                {TimeMachineResource5, HardCurrency, 0.5f},
                                {TimeMachineResource6, HardCurrency, 0.5f},
                                {CommonSticker, GoldBars, 50},
                                {RareSticker, GoldBars, 100},
                                {EpicSticker, GoldBars, 200},
                                {LegendarySticker, GoldBars, 300},
                            });
}

void SetRunDefaults(GameConfigurations& game) {
    Set(game.GoldPileReward, {.Value = 10});
    Set(game.BreakableReward, {.Value = 10});
    // Empty braces still create an object. ApplyDocument reads ForceOverride through this pointer,
    // so it must not be null.
    Set(game.TimeMachineLevelsOverrideConfig, {});
    // One distance for each speed step: step 0 gives 36, step 6 gives 72, and GetCleanUpDistance
    // stays at 72 above that.
    Set(game.RunnerCleanUpDistanceConfiguration, {.Values = {36, 42, 48, 54, 60, 66, 72}});
    // Each price doubles the one before, from 5 up to 1280 at the ninth continue, where it stays.
    Set(game.SaveMePricesConfiguration, {.Values = {5, 10, 20, 40, 80, 160, 320, 640, 1280}});
}

void SetShopDefaults(GameConfigurations& game) {
    const ShopSection noConnection{.Type = "offline", .Items = std::vector<std::string>{"offline"}};
    // Present but with its members at their defaults, unlike the offline layout, which gets one
    // section of its own.
    Set(game.ShopLayoutConfiguration, {});
    Set(game.OfflineShopLayoutConfiguration, {.Sections = {noConnection}});
    Set(game.OfflineIapConfiguration, {.OfflineIaps = {{.ViewId = "offline"}, {.ViewId = "restore_purchases"}}});
    Set(game.PreRegistrationDatesConfig, {.From = 1655762400, .DayCount = 5});
}

// The publisher's settings are read when CreateDefaults runs. For the provider that is during
// construction, as its defaults are a member initializer, so the settings have to be in place by
// then.
void SetAddressDefaults(GameConfigurations& game) {
    const Orvane::PublisherSettings& publisher = Orvane::PublisherSettings::Current();
    Set(game.GeneralRewardProbability, {.URL = publisher.RewardOddsUrl});
    Set(game.LootBoxProbability, {.URL = publisher.LootBoxOddsUrl});
    Set(game.RouletteProbability, {.URL = publisher.RouletteOddsUrl});
    Set(game.SettingsURLConfiguration, {.PrivacyPolicyURL = {.EnString = publisher.LicenceUrl},
                                        .ThirdPartyURL = {.EnString = publisher.ThirdPartyNoticesUrl},
                                        .FooterURL = publisher.HomeUrl});
}

} // namespace

// The helpers write separate sections, so their order does not matter. TimeMachineOfferConfig is
// left null.
GameConfigurations GameConfigurations::CreateDefaults() {
    GameConfigurations defaults;
    SetLootBoxDefaults(defaults);
    SetExchangeDefaults(defaults);
    SetRunDefaults(defaults);
    SetShopDefaults(defaults);
    SetAddressDefaults(defaults);
    return defaults;
}

void GameConfigurations::FillMissingFrom(const GameConfigurations& defaults) {
    // The lambda is generic because the member pointers differ in type from section to section;
    // name and key are not needed here.
    ForEachSection([&](std::string_view, std::string_view, auto section) {
        // Works on whole sections. If a document brings only "lBPP", its price stays and the other
        // sections come from the defaults; a section that is present with an empty list keeps that
        // list, which is why GetValues has a fallback of its own.
        if (!(this->*section))
            this->*section = defaults.*section;
    });
}

// Uses the same walk as FillMissingFrom, so the sections that are described and those that are
// filled in cannot drift apart.
void GameConfigurations::Describe(FieldTable<GameConfigurations>& table) {
    ForEachSection([&](std::string_view name, std::string_view key, auto section) { table.Field(name, key, section); });
}

} // namespace Quenlo::Vantrel
