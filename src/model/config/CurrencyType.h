/*
 * Numbers the currencies by their place in the enum and names them by the same place in a parallel
 * table of texts.
 */
#pragma once

#include <span>
#include <string_view>

namespace Quenlo::Vantrel {

// The order carries meaning: `IsSpendable`, `IsStickerRarity` and `IsLootBox` test ranges between
// two of these values. A currency put inside such a range joins that group;
// `TimeMachineThickBoxes` stands outside the range of boxes and is tested by name.
enum class CurrencyType {
    GoldBars,
    Keys,
    TimeMachineResource1,
    TimeMachineResource2,
    TimeMachineResource3,
    TimeMachineResource4,
    TimeMachineResource5,
    TimeMachineResource6,
    HardCurrency,
    RunningBoxes,
    PremiumBoxes,
    EpicBoxes,
    TimeMachineBoxes,
    CommonSticker,
    RareSticker,
    EpicSticker,
    LegendarySticker,
    TimeMachineThickBoxes,
    StickerPack1,
    StickerPack2,
    StickerPack3,
};

/// How saves, the backend and analytics name each currency.
inline std::span<const std::string_view> WireTexts(CurrencyType) {
    // Must keep the order of the enum. `EpicBoxes`, for example, is 11, and `Ids[11]` is
    // "epic-box".
    static constexpr std::string_view Ids[] = {"gold-bars",         "keys",
                                               "resource-1",        "resource-2",
                                               "resource-3",        "resource-4",
                                               "resource-5",        "resource-6",
                                               "hard-currency",     "running-box",
                                               "premium-box",       "epic-box",
                                               "time-machine-box",  "common-sticker",
                                               "rare-sticker",      "epic-sticker",
                                               "legendary-sticker", "time-machine-thick-box",
                                               "sticker-pack-1",    "sticker-pack-2",
                                               "sticker-pack-3"};
    // The span covers the whole table, whatever the argument's value, and stays valid because the
    // table is static.
    return Ids;
}

} // namespace Quenlo::Vantrel
