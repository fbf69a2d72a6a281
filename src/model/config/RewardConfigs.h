#pragma once

#include "model/config/CurrencyType.h"

#include <cstdint>
#include <string>

namespace Quenlo::Orvane {
struct BackendRewardPack;
}

namespace Quenlo::Vantrel {

class CurrencyCatalog;

/// One entry of a loot-box pool.
struct LootBoxRewardConfig {
    int Weight = 0;
    Vantrel::CurrencyType CurrencyType{};
    int Amount = 0;
};

/// One sector of the roulette.
struct RouletteRewardConfig {
    int Weight = 0;
    Vantrel::CurrencyType CurrencyType{};
    int64_t Amount = 0;
};

struct StickerWeight {
    std::string StickerId;
    int Weight = 0;
};

/// What finishing one level of the time machine gives.
struct TimeMachineLevelReward {
    enum class RewardType : uint8_t { Era, SpecialPath, TimeMachineLootBox };

    std::string Id;
    RewardType Type = RewardType::Era;
    Vantrel::CurrencyType CurrencyType{};
    /// Of an unlock, the era's level.
    int64_t Amount = 0;

    /// Reads "CURRENCY" with a currency, or "UNLOCK" with "era-2" or "era-2_special". Throws `InvalidConfigException`
    /// for any other form, and passes on the errors of an unknown currency and of an era that is no number.
    static TimeMachineLevelReward Create(const Orvane::BackendRewardPack& pack, const CurrencyCatalog& currencies);
    /// The "UNLOCK" half of `Create`, which needs no catalog.
    static TimeMachineLevelReward CreateUnlock(const std::string& value);

    int GetEraLevel() const { return static_cast<int>(Amount); }
};

} // namespace Quenlo::Vantrel
