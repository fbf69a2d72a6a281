#pragma once

#include <memory>

namespace Quenlo::Vantrel {

class EraCatalogEntry;
class IContext;

/// Chooses the unlocked era that the next run starts in, and puts it into the `PreRunnerSettings`. An era that the
/// catalog does not have leaves the earlier choice in place.
class EraSelector {
public:
    explicit EraSelector(const IContext& context) : context(context) {}

    void Init();

    void UpdateAndSetLatestUnlockedEra();
    /// The era that the player chose; the first one during the tutorial.
    std::shared_ptr<EraCatalogEntry> UpdateAndSetCurrentEra();
    void OnEraUnlocked();

private:
    std::shared_ptr<EraCatalogEntry> SetStartingEra(int unlockedIndex);
    void LowerLastEraMultiplierFrom(float multiplier);

    const IContext& context;
};

} // namespace Quenlo::Vantrel
