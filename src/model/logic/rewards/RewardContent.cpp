/*
 * Holds the sums, lookups and log text of a reward, and the table by which its fields are stored.
 * Crediting calls `OnStickersAwarded`, which records how the stickers turned out and folds the
 * worth of the duplicates into the currencies. From then on the gold amount and
 * `GetTotalDuplicatesValue` belong together: subtracting one from the other gives the gold that
 * was in the reward itself.
 */
#include "model/logic/rewards/RewardContent.h"

#include "core/fields/FieldTable.h"
#include "core/text/Strings.h"

#include <fmt/format.h>

#include <numeric>

namespace Quenlo::Vantrel {
namespace {

std::vector<std::string> CountRepeats(const std::vector<std::string>& ids) {
    OrderedMap<std::string, int> counts;
    for (const std::string& id : ids)
        ++counts[id];
    std::vector<std::string> texts;
    for (const auto& [id, count] : counts)
        texts.push_back(fmt::format("{0}:{1}", id, count));
    return texts;
}

} // namespace

void RewardContent::Describe(FieldTable<RewardContent>& table) {
    table.Field("SourceType", "sT", &RewardContent::SourceType);
    table.Field("SourceCurrency", "sC", &RewardContent::SourceCurrency);
    table.Field("SourcePack", "sP", &RewardContent::SourcePack);
    table.Field("Currencies", "c", &RewardContent::Currencies);
    table.Field("StickerIds", "sI", &RewardContent::StickerIds);
    table.Field("Skins", "s", &RewardContent::Skins);
}

void RewardContent::OnStickersAwarded(std::vector<StickerData> newStickers, std::vector<StickerData> duplicateStickers,
                                      std::vector<int64_t> duplicateValues, CurrencyType exchangeCurrency) {
    NewStickers = std::move(newStickers);
    DuplicateStickers = std::move(duplicateStickers);
    DuplicateValues = std::move(duplicateValues);
    // With 5 gold bars drawn and duplicates worth 2 and 3, the entry becomes 10. The test keeps a
    // reward without duplicates from gaining an entry of 0. Call this once for each reward, as a
    // second call would add the worth again.
    if (!DuplicateStickers.empty())
        Currencies[exchangeCurrency] += GetTotalDuplicatesValue();
}

int64_t RewardContent::GetTotalDuplicatesValue() const {
    // The sum starts from an `int64_t` zero, so it is 0 before crediting and when there are no
    // duplicates.
    return std::reduce(DuplicateValues.begin(), DuplicateValues.end());
}

int64_t RewardContent::GetAmount(CurrencyType currency) const {
    const int64_t* amount = Currencies.Find(currency);
    return amount ? *amount : 0;
}

bool RewardContent::HasResources() const {
    return std::ranges::any_of(ResourcesCurrencyTypes, [this](CurrencyType type) { return Currencies.Contains(type); });
}

ResourceList RewardContent::GetResources() const {
    ResourceList resources;
    for (const CurrencyType resource : ResourcesCurrencyTypes)
        resources[resource] = GetAmount(resource);
    return resources;
}

std::string RewardContent::ToString(bool aggregateStickers) const {
    std::vector<std::string> amounts;
    for (const auto& [currency, amount] : Currencies)
        amounts.push_back(fmt::format("{}: {}", EnumName(currency), amount));
    std::string text = "[" + Join(amounts, ", ");
    if (!StickerIds.empty())
        text += ", Stickers:[" + Join(aggregateStickers ? CountRepeats(StickerIds) : StickerIds, ", ") + "]";
    return text + "]";
}

} // namespace Quenlo::Vantrel
