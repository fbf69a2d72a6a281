/*
 * Ties the content-delivery lists to their short wire keys and tells which currency a reward
 * stands for. Each Describe links a member to a readable name and to its key in the delivered
 * text. FindCurrencyOf looks the currency up, FindCurrency adds the case of no reward, and
 * IsUsableOnRoulette builds on that. Stickers go through a CustomValue pair that uses the same
 * field table, but adds one computed key when writing.
 */
#include "model/config/remote/CdnItems.h"

namespace Quenlo::Vantrel {

std::optional<CurrencyType> FindCurrencyOf(const Orvane::BackendRewardPack& reward) {
    // A member's name would parse too, but only the wire text is a backend id.
    const std::optional<CurrencyType> type = ParseEnum<CurrencyType>(reward.Value.value_or(""));
    // An absent Value equals no text, so it ends as nullopt here whatever the empty string parsed
    // to.
    return type && EnumText(*type) == reward.Value ? type : std::nullopt;
}

std::array<int, TimeMachineResourceCount> BackendTimeMachineLevelConfig::GetRequirements() const {
    return {Resource1Amount, Resource2Amount, Resource3Amount, Resource4Amount, Resource5Amount, Resource6Amount};
}

void BackendTimeMachineLevelConfig::Describe(FieldTable<BackendTimeMachineLevelConfig>& table) {
    table.Field("Resource1Amount", "rA1", &BackendTimeMachineLevelConfig::Resource1Amount);
    table.Field("Resource2Amount", "rA2", &BackendTimeMachineLevelConfig::Resource2Amount);
    table.Field("Resource3Amount", "rA3", &BackendTimeMachineLevelConfig::Resource3Amount);
    table.Field("Resource4Amount", "rA4", &BackendTimeMachineLevelConfig::Resource4Amount);
    table.Field("Resource5Amount", "rA5", &BackendTimeMachineLevelConfig::Resource5Amount);
    table.Field("Resource6Amount", "rA6", &BackendTimeMachineLevelConfig::Resource6Amount);
    table.Field("Reward", "r", &BackendTimeMachineLevelConfig::Reward);
}

std::optional<CurrencyType> BackendWeightedRewardConfig::FindCurrency() const {
    return Reward ? FindCurrencyOf(*Reward) : std::nullopt;
}

// Category and currency decide alone. Weight is not looked at, so an entry of weight 0 passes too.
// The check of type has to stay ahead of IsSpendable, whose argument dereferences it.
bool BackendWeightedRewardConfig::IsUsableOnRoulette() const {
    const std::optional<CurrencyType> type = FindCurrency();
    return CategoryId == "roulette" && type && IsSpendable(*type);
}

void BackendWeightedRewardConfig::Describe(FieldTable<BackendWeightedRewardConfig>& table) {
    table.Field("CategoryId", "cI", &BackendWeightedRewardConfig::CategoryId);
    table.Field("PoolId", "pI", &BackendWeightedRewardConfig::PoolId);
    table.Field("Weight", "w", &BackendWeightedRewardConfig::Weight);
    table.Field("Reward", "r", &BackendWeightedRewardConfig::Reward);
}

void StickerData::Describe(FieldTable<StickerData>& table) {
    table.Field("StickerId", "i", &StickerData::StickerId);
    table.Field("SkinId", "sI", &StickerData::SkinId);
    table.Field("Rarity", "r", &StickerData::Rarity);
    table.Field("Weight", "w", &StickerData::Weight);
    table.Field("Position", "p", &StickerData::Position);
}

} // namespace Quenlo::Vantrel

namespace Quenlo {

using Vantrel::StickerData;

StickerData CustomValue<StickerData>::Read(const JsonValue& json) {
    StickerData sticker;
    ReadValue({&sticker, &TypeOf<StickerData>()}, json);
    return sticker;
}

JsonValue CustomValue<StickerData>::Write(const StickerData& value) {
    // A copy, so that WriteValue gets a non-const object to point at, in the form that ReadValue
    // uses above.
    StickerData sticker = value;
    JsonValue json = WriteValue({&sticker, &TypeOf<StickerData>()});
    // Inserted at the front, ahead of the table's keys. The value follows from Rarity: EpicSticker
    // gives true, for instance.
    json.AsObject().emplace(json.AsObject().begin(), "IsSpecial", sticker.IsSpecial());
    return json;
}

} // namespace Quenlo
