/*
 * Gives the wire keys of the simpler configuration sections, one Describe for each type. The field
 * tables built from them link the short keys in the document to the members that the provider and
 * its views read. Keys are local to their type, so "r" and "v" stand for different things in
 * different sections, and a key must be changed together with the documents that use it.
 */
#include "model/config/remote/Sections.h"

#include "core/fields/FieldTable.h"

namespace Quenlo::Vantrel {

void RunnerLootBoxEconomyConfiguration::Describe(FieldTable<RunnerLootBoxEconomyConfiguration>& table) {
    table.Field("Values", "array", &RunnerLootBoxEconomyConfiguration::Values);
}

// Five sections share this type, one for each kind of box, so a change of key here affects them
// all.
void LootBoxPoolsConfiguration::Describe(FieldTable<LootBoxPoolsConfiguration>& table) {
    table.Field("Values", "array", &LootBoxPoolsConfiguration::Values);
}

// Shared by the two box prices, GoldPileReward and BreakableReward; what the amount is counted in
// depends on the section.
void AmountConfiguration::Describe(FieldTable<AmountConfiguration>& table) {
    table.Field("Value", "v", &AmountConfiguration::Value);
}

void LootBoxKeyReceivedConfiguration::Describe(FieldTable<LootBoxKeyReceivedConfiguration>& table) {
    // The same "v" as a plain amount, but this one counts seconds.
    table.Field("ValueInSeconds", "v", &LootBoxKeyReceivedConfiguration::ValueInSeconds);
}

void LootBoxTableConfiguration::Describe(FieldTable<LootBoxTableConfiguration>& table) {
    table.Field("Values", "array", &LootBoxTableConfiguration::Values);
    // Sits beside the list in the same object, so a document that replaces the table also decides
    // this number.
    table.Field("AmountOfKeysAfterTutorial", "t", &LootBoxTableConfiguration::AmountOfKeysAfterTutorial);
}

void LootBoxStickerTableConfiguration::Describe(FieldTable<LootBoxStickerTableConfiguration>& table) {
    table.Field("Values", "array", &LootBoxStickerTableConfiguration::Values);
}

void TimeMachineOfferConfig::Describe(FieldTable<TimeMachineOfferConfig>& table) {
    table.Field("MissingResourcesAllowed", "m", &TimeMachineOfferConfig::MissingResourcesAllowed);
    // "r" is the threshold and "rf" the amount, two keys that are easy to mix up when editing a
    // document.
    table.Field("ResourceFillThreshold", "r", &TimeMachineOfferConfig::ResourceFillThreshold);
    table.Field("ResourceFillAmount", "rf", &TimeMachineOfferConfig::ResourceFillAmount);
}

// Describes one row. The section itself is a vector of these, so its rows have no wrapping "array"
// key as the box lists do.
void CurrencyExchangeRateConfig::Describe(FieldTable<CurrencyExchangeRateConfig>& table) {
    table.Field("From", "f", &CurrencyExchangeRateConfig::From);
    table.Field("To", "t", &CurrencyExchangeRateConfig::To);
    table.Field("Rate", "r", &CurrencyExchangeRateConfig::Rate);
}

void TimeMachineLevelsOverrideConfiguration::Describe(FieldTable<TimeMachineLevelsOverrideConfiguration>& table) {
    // Read by ApplyDocument: when true, it lifts the pin on time machine levels even for a player
    // who has finished the tutorial.
    table.Field("ForceOverride", "f", &TimeMachineLevelsOverrideConfiguration::ForceOverride);
    table.Field("IsPirateWorldFirst", "p", &TimeMachineLevelsOverrideConfiguration::IsPirateWorldFirst);
}

void RunnerCleanUpDistanceConfiguration::Describe(FieldTable<RunnerCleanUpDistanceConfiguration>& table) {
    // The list is under "r" here and under "v" for the continue prices below, not under "array" as
    // in the box sections. Both are read through GetValues, so an empty list gives way to the
    // built-in one.
    table.Field("Values", "r", &RunnerCleanUpDistanceConfiguration::Values);
}

void SaveMePricesConfiguration::Describe(FieldTable<SaveMePricesConfiguration>& table) {
    table.Field("Values", "v", &SaveMePricesConfiguration::Values);
}

} // namespace Quenlo::Vantrel
