#pragma once

#include "model/config/remote/ConfigurationProvider.h"

// Views of the provider, which must outlive them. Each getter answers from the configuration of that moment.

namespace Quenlo::Vantrel {

class LootBoxesConfig {
public:
    explicit LootBoxesConfig(const ConfigurationProvider& provider) : provider(provider) {}

    /// The pool ids of each kind of box; never empty.
    std::vector<std::string> GetLootBoxRunningRewards() const;
    std::vector<std::string> GetLootBoxPremiumRewards() const;
    std::vector<std::string> GetLootBoxEpicRewards() const;
    std::vector<std::string> GetLootBoxTimeMachineRewards() const;
    std::vector<std::string> GetLootBoxTimeMachineThickRewards() const;

    /// What the first running boxes hold; empty for no presets.
    std::vector<int> GetLootBoxTableConfiguration() const;
    std::vector<std::vector<std::string>> GetLootBoxStickerTableConfiguration() const;
    int GetAmountOfKeysAfterTutorial() const;

    int GetLootBoxPremiumPrice() const;
    int GetLootBoxEpicPrice() const;

private:
    const ConfigurationProvider& provider;
};

class StickersConfig {
public:
    explicit StickersConfig(const ConfigurationProvider& provider) : provider(provider) {}

    std::shared_ptr<StickerList> GetStickers() const { return provider.GetStickersConfig(); }

private:
    const ConfigurationProvider& provider;
};

class TimeMachineConfig {
public:
    explicit TimeMachineConfig(const ConfigurationProvider& provider) : provider(provider) {}

    /// Never empty.
    std::shared_ptr<TimeMachineLevelList> GetLevels() const { return provider.GetTimeMachineLevelsConfig(); }
    TimeMachineOfferConfig GetOfferConfig() const;

private:
    const ConfigurationProvider& provider;
};

} // namespace Quenlo::Vantrel
