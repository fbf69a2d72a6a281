#pragma once

#include "core/containers/OrderedMap.h"
#include "model/config/remote/CdnItems.h"
#include "model/logic/time_machine/ResourceList.h"

namespace Quenlo::Vantrel {

/// One reward, from the moment it is drawn or bought until its presentation ends. The queue, the screen and its views
/// share it. Its table holds what must outlive a launch: the reward as it is before crediting.
struct RewardContent {
    enum class SourceTypes { Roulette, Currency, Iap, Adjuster };

    SourceTypes SourceType = SourceTypes::Currency;
    /// The box that it came out of.
    CurrencyType SourceCurrency{};
    /// The store id of the pack that was bought.
    std::optional<std::string> SourcePack;

    /// After crediting, the gold includes the worth of the duplicates.
    OrderedMap<CurrencyType, int64_t> Currencies;
    /// In the order drawn; one may come twice.
    std::vector<std::string> StickerIds;
    std::vector<std::string> Skins;

    /// Filled by crediting, and grouped by album.
    std::vector<StickerData> NewStickers;
    std::vector<StickerData> DuplicateStickers;
    /// In gold bars, in the order drawn, which need not be that of `DuplicateStickers`.
    std::vector<int64_t> DuplicateValues;

    void OnStickersAwarded(std::vector<StickerData> newStickers, std::vector<StickerData> duplicateStickers,
                           std::vector<int64_t> duplicateValues, CurrencyType exchangeCurrency);
    int64_t GetTotalDuplicatesValue() const;

    /// 0 without an entry.
    int64_t GetAmount(CurrencyType currency) const;
    /// An entry of 0 counts.
    bool HasResources() const;
    ResourceList GetResources() const;

    /// For logs: "[GoldBars: 5, Stickers:[a, b, a]]", or aggregated "[GoldBars: 5, Stickers:[a:2, b:1]]".
    std::string ToString(bool aggregateStickers = false) const;

    static void Describe(FieldTable<RewardContent>& table);
};

} // namespace Quenlo::Vantrel
