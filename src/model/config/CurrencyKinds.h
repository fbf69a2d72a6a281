#pragma once

#include "model/config/CurrencyType.h"

namespace Quenlo::Vantrel {

inline constexpr int TimeMachineResourceCount = 6;

/// Gold, keys, the time machine's resources and hard currency: what a box or the roulette pays out as an amount.
constexpr bool IsSpendable(CurrencyType type) {
    return type >= CurrencyType::GoldBars && type <= CurrencyType::HardCurrency;
}

constexpr bool IsStickerRarity(CurrencyType type) {
    return type >= CurrencyType::CommonSticker && type <= CurrencyType::LegendarySticker;
}

constexpr bool IsLootBox(CurrencyType type) {
    return (type >= CurrencyType::RunningBoxes && type <= CurrencyType::TimeMachineBoxes) ||
           type == CurrencyType::TimeMachineThickBoxes;
}

} // namespace Quenlo::Vantrel
