/*
 * Answers questions about loot boxes and the time machine by reading the provider's current
 * sections on each call, so nothing is cached here. The pool lists go through GetValues, which
 * swaps an empty list for the built-in one. The tables and prices are read straight from their
 * sections, which the provider keeps filled. The time machine offer may be null and gets its
 * fallback here.
 */
#include "model/config/remote/ConfigAccessors.h"

namespace Quenlo::Vantrel {

std::vector<std::string> LootBoxesConfig::GetLootBoxRunningRewards() const {
    return provider.GetValues(&GameConfigurations::LootBoxRunningConfiguration);
}

std::vector<std::string> LootBoxesConfig::GetLootBoxPremiumRewards() const {
    return provider.GetValues(&GameConfigurations::LootBoxPremiumConfiguration);
}

std::vector<std::string> LootBoxesConfig::GetLootBoxEpicRewards() const {
    return provider.GetValues(&GameConfigurations::LootBoxEpicConfiguration);
}

std::vector<std::string> LootBoxesConfig::GetLootBoxTimeMachineRewards() const {
    return provider.GetValues(&GameConfigurations::LootBoxTimeMachineConfiguration);
}

std::vector<std::string> LootBoxesConfig::GetLootBoxTimeMachineThickRewards() const {
    return provider.GetValues(&GameConfigurations::LootBoxTimeMachineThickConfiguration);
}

// Bypasses GetValues on purpose of its meaning: an empty list from the document stays empty
// instead of turning into the built-in table.
std::vector<int> LootBoxesConfig::GetLootBoxTableConfiguration() const {
    return provider.GameExtConfiguration.LootBoxTable->Values;
}

std::vector<std::vector<std::string>> LootBoxesConfig::GetLootBoxStickerTableConfiguration() const {
    return provider.GameExtConfiguration.LootBoxStickerTable->Values;
}

int LootBoxesConfig::GetAmountOfKeysAfterTutorial() const {
    return provider.GameExtConfiguration.LootBoxTable->AmountOfKeysAfterTutorial;
}

int LootBoxesConfig::GetLootBoxPremiumPrice() const {
    return provider.GameExtConfiguration.LootBoxPremiumPrice->Value;
}

int LootBoxesConfig::GetLootBoxEpicPrice() const {
    return provider.GameExtConfiguration.LootBoxEpicPrice->Value;
}

// The fallback applies to the section as a whole. Once a document brings an offer section, none of
// the values below are mixed into it.
TimeMachineOfferConfig TimeMachineConfig::GetOfferConfig() const {
    constexpr TimeMachineOfferConfig DefaultOfferConfig{
        .MissingResourcesAllowed = TimeMachineResourceCount, .ResourceFillThreshold = 0, .ResourceFillAmount = 0.5f};
    // Held by reference to the shared pointer, and the section is copied out on return, so the
    // caller's copy outlives the next document.
    const auto& configured = provider.GameExtConfiguration.TimeMachineOfferConfig;
    return configured ? *configured : DefaultOfferConfig;
}

} // namespace Quenlo::Vantrel
