#pragma once

#include "services/orvane/persistence/sync/BackendAnswers.h"
#include "services/orvane/preferences/IPreferences.h"

namespace Quenlo::Orvane {

/// Remembers, across launches, which adjustments were taken in and which of their rewards still wait to be granted.
class Adjuster {
public:
    std::vector<BackendRewardPack> PendingAdjustments;

    /// Throws `JsonException` when a stored list is damaged.
    explicit Adjuster(const Ref<IPreferences>& preferences);

    /// Adds its packs to the pending ones, unless its id is blank or was seen before.
    void ApplyAdjustment(const Adjustment& adjustment);
    void SavePendingAdjustments();

private:
    bool WasIdParsedBefore(const std::string& id) const;
    void SaveId(const std::string& id);

    Ref<IPreferences> preferences;
    std::vector<std::string> appliedAdjustments;
};

} // namespace Quenlo::Orvane
