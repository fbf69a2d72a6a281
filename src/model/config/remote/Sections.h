#pragma once

#include "core/fields/Reflected.h"
#include "model/config/CurrencyType.h"

#include <cstdint>
#include <string>
#include <vector>

// The sections of the game's configuration that tune its economy. A field that the document leaves out is zero or
// empty.

namespace Quenlo::Vantrel {

/// The gold price of each running box, by how many the player has had. The last one repeats.
struct RunnerLootBoxEconomyConfiguration {
    std::vector<int64_t> Values;

    static void Describe(FieldTable<RunnerLootBoxEconomyConfiguration>& table);
};

/// The pools that a kind of box draws from: one draw for each id, in order.
struct LootBoxPoolsConfiguration {
    std::vector<std::string> Values;

    static void Describe(FieldTable<LootBoxPoolsConfiguration>& table);
};

/// A section that is one price or one reward.
struct AmountConfiguration {
    int Value = 0;

    static void Describe(FieldTable<AmountConfiguration>& table);
};

/// The wait for a free key.
struct LootBoxKeyReceivedConfiguration {
    int ValueInSeconds = 0;

    static void Describe(FieldTable<LootBoxKeyReceivedConfiguration>& table);
};

struct LootBoxTableConfiguration {
    /// The resources in the first running boxes, a row of six for each box.
    std::vector<int> Values;
    int AmountOfKeysAfterTutorial = 0;

    static void Describe(FieldTable<LootBoxTableConfiguration>& table);
};

/// The sticker ids in the first running boxes.
struct LootBoxStickerTableConfiguration {
    std::vector<std::vector<std::string>> Values;

    static void Describe(FieldTable<LootBoxStickerTableConfiguration>& table);
};

/// The offer to fill up the time machine's resources.
struct TimeMachineOfferConfig {
    /// There is no offer while more resources than this would be filled.
    int MissingResourcesAllowed = 0;
    /// The share of a requirement that the player must hold already.
    float ResourceFillThreshold = 0;
    /// The share of a requirement that the offer gives.
    float ResourceFillAmount = 0;

    static void Describe(FieldTable<TimeMachineOfferConfig>& table);
};

struct CurrencyExchangeRateConfig {
    CurrencyType From{};
    CurrencyType To{};
    /// Units of `To` for one of `From`.
    float Rate = 0;

    static void Describe(FieldTable<CurrencyExchangeRateConfig>& table);
};

struct TimeMachineLevelsOverrideConfiguration {
    /// A new level list applies even to players who have finished the tutorial.
    bool ForceOverride = false;
    bool IsPirateWorldFirst = false;

    static void Describe(FieldTable<TimeMachineLevelsOverrideConfiguration>& table);
};

/// How far ahead a continue clears the track, in world units, for each speed step.
struct RunnerCleanUpDistanceConfiguration {
    std::vector<float> Values;

    static void Describe(FieldTable<RunnerCleanUpDistanceConfiguration>& table);
};

/// The hard-currency price of each continue of one run. The last one repeats.
struct SaveMePricesConfiguration {
    std::vector<int64_t> Values;

    static void Describe(FieldTable<SaveMePricesConfiguration>& table);
};

} // namespace Quenlo::Vantrel
