#pragma once

#include "model/config/remote/Sections.h"
#include "model/config/remote/StoreSections.h"

namespace Quenlo::Vantrel {

/// The sections of the game's configuration. Each is shared: keep its pointer to use it across a new document.
struct GameConfigurations {
    std::shared_ptr<Vantrel::RunnerLootBoxEconomyConfiguration> RunnerLootBoxEconomyConfiguration;
    std::shared_ptr<LootBoxPoolsConfiguration> LootBoxRunningConfiguration;
    std::shared_ptr<LootBoxPoolsConfiguration> LootBoxPremiumConfiguration;
    std::shared_ptr<LootBoxPoolsConfiguration> LootBoxEpicConfiguration;
    std::shared_ptr<LootBoxPoolsConfiguration> LootBoxTimeMachineConfiguration;
    std::shared_ptr<LootBoxPoolsConfiguration> LootBoxTimeMachineThickConfiguration;
    std::shared_ptr<LootBoxKeyReceivedConfiguration> LootBoxKeyReceiveDuration;
    /// In hard currency.
    std::shared_ptr<AmountConfiguration> LootBoxPremiumPrice;
    std::shared_ptr<AmountConfiguration> LootBoxEpicPrice;
    std::shared_ptr<LootBoxTableConfiguration> LootBoxTable;
    std::shared_ptr<LootBoxStickerTableConfiguration> LootBoxStickerTable;
    std::shared_ptr<AddressConfiguration> GeneralRewardProbability;
    std::shared_ptr<AddressConfiguration> LootBoxProbability;
    std::shared_ptr<AddressConfiguration> RouletteProbability;
    /// Has no default; ask `TimeMachineConfig`.
    std::shared_ptr<Vantrel::TimeMachineOfferConfig> TimeMachineOfferConfig;
    std::shared_ptr<std::vector<CurrencyExchangeRateConfig>> ExchangeRates;
    /// In gold bars.
    std::shared_ptr<AmountConfiguration> GoldPileReward;
    std::shared_ptr<AmountConfiguration> BreakableReward;
    std::shared_ptr<TimeMachineLevelsOverrideConfiguration> TimeMachineLevelsOverrideConfig;
    std::shared_ptr<Vantrel::RunnerCleanUpDistanceConfiguration> RunnerCleanUpDistanceConfiguration;
    std::shared_ptr<Vantrel::SaveMePricesConfiguration> SaveMePricesConfiguration;
    std::shared_ptr<Vantrel::ShopLayoutConfiguration> ShopLayoutConfiguration;
    std::shared_ptr<Vantrel::ShopLayoutConfiguration> OfflineShopLayoutConfiguration;
    std::shared_ptr<Vantrel::OfflineIapConfiguration> OfflineIapConfiguration;
    std::shared_ptr<Vantrel::SettingsURLConfiguration> SettingsURLConfiguration;
    std::shared_ptr<Vantrel::PreRegistrationDatesConfig> PreRegistrationDatesConfig;

    /// What stands in for the sections that a document leaves out. To tune the game, change the shipped document
    /// (content/catalogs/configuration.lua) instead.
    static GameConfigurations CreateDefaults();

    /// Shares the other's sections wherever this has none. A section that is present is never mended.
    void FillMissingFrom(const GameConfigurations& defaults);

    static void Describe(FieldTable<GameConfigurations>& table);
};

} // namespace Quenlo::Vantrel
