#include "services/orvane/persistence/sync/Adjuster.h"

#include "core/containers/IsListed.h"
#include "core/json/Json.h"
#include "core/text/Strings.h"

#include <algorithm>

namespace Quenlo::Orvane {
namespace {

constexpr const char* AdjustedIdsKey = "Adjuster.AdjustedIds";
constexpr const char* PendingAdjustmentsKey = "Adjuster.PendingAdjustments";

} // namespace

Adjuster::Adjuster(const Ref<IPreferences>& preferences)
    : PendingAdjustments(FromJson<std::vector<BackendRewardPack>>(preferences->GetString(PendingAdjustmentsKey, "[]"))),
      preferences(preferences),
      appliedAdjustments(FromJson<std::vector<std::string>>(preferences->GetString(AdjustedIdsKey, "[]"))) {}

void Adjuster::ApplyAdjustment(const Adjustment& adjustment) {
    const std::string id = adjustment.Id.value_or("");
    if (IsBlank(id) || WasIdParsedBefore(id))
        return;
    SaveId(id);
    if (adjustment.AdjustmentPacks)
        std::ranges::copy(*adjustment.AdjustmentPacks, std::back_inserter(PendingAdjustments));
}

void Adjuster::SavePendingAdjustments() {
    preferences->Set(PendingAdjustmentsKey, ToJson(PendingAdjustments));
}

bool Adjuster::WasIdParsedBefore(const std::string& id) const {
    return IsListed(appliedAdjustments, id);
}

void Adjuster::SaveId(const std::string& id) {
    appliedAdjustments.push_back(id);
    preferences->Set(AdjustedIdsKey, ToJson(appliedAdjustments));
}

} // namespace Quenlo::Orvane
