/*
 * Turns a reward pack from the backend into what a level of the time machine gives. `Create` looks
 * a currency up in the catalog and keeps the pack's amount, while `CreateUnlock` works from the
 * text alone and puts the era's level in the amount.
 */
#include "model/config/RewardConfigs.h"

#include "core/text/Parse.h"
#include "core/text/Strings.h"
#include "model/config/RewardItemTypes.h"
#include "model/config/catalogs/CurrencyCatalog.h"
#include "services/orvane/backend/CommonBackendConfiguration.h"

namespace Quenlo::Vantrel {
namespace {

[[noreturn]] void ThrowInvalidReward(const std::string& value) {
    throw InvalidConfigException("Invalid reward config type " + value);
}

} // namespace

TimeMachineLevelReward TimeMachineLevelReward::Create(const Orvane::BackendRewardPack& pack,
                                                      const CurrencyCatalog& currencies) {
    const std::string value = pack.Value.value_or("");
    if (pack.Type == RewardItemTypes::Currency)
        return {value, RewardType::TimeMachineLootBox, currencies.GetCurrencyTypeByBackendId(value), pack.Amount};
    if (pack.Type != RewardItemTypes::Unlock)
        ThrowInvalidReward(value);
    return CreateUnlock(value);
}

TimeMachineLevelReward TimeMachineLevelReward::CreateUnlock(const std::string& value) {
    const std::vector<std::string> parts = Split(value, "_");
    if (!parts.front().starts_with("era") || parts.size() > 2)
        ThrowInvalidReward(value);
    // With "era-2_special" the parts are "era-2" and "special". Two parts make it a `SpecialPath`,
    // and the last piece of "era-2" gives the amount 2.
    return {.Id = value,
            .Type = parts.size() == 1 ? RewardType::Era : RewardType::SpecialPath,
            .Amount = ParseInt(Split(parts.front(), "-").back())};
}

} // namespace Quenlo::Vantrel
