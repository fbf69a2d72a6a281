/*
 * Picks an era's portal and its neighbours' gems from a table indexed by level. The display order
 * is first filtered down to the unlocked eras, and neighbours are then found by position in that
 * shorter list.
 */
#include "screens/hub/PortalConfig.h"

#include "core/containers/IsListed.h"
#include "core/errors/Exceptions.h"

namespace Quenlo::Vantrel {

void PortalConfig::PortalConfigData::Describe(FieldTable<PortalConfigData>& table) {
    table.Field("portalFX", &PortalConfigData::PortalFX);
    table.Field("eraColor", &PortalConfigData::EraColor);
    table.Field("eraGem", &PortalConfigData::EraGem);
}

void PortalConfig::Describe(FieldTable<PortalConfig>& table) {
    table.Field("portalConfigs", &PortalConfig::PortalConfigs);
}

PortalConfig::EraPortal PortalConfig::GetConfigForEra(int eraLevel, std::span<const int> unlockedEras,
                                                      std::span<const int> displayOrder) const {
    std::vector<PortalConfigData> shown;
    std::optional<size_t> position;
    for (const int level : displayOrder) {
        // Taken before the era itself is added, so for an unlocked era it is the index it is about
        // to get.
        if (level == eraLevel)
            position = shown.size();
        if (!IsListed(unlockedEras, level))
            continue;
        if (level < 1 || level > std::ssize(PortalConfigs))
            throw ArgumentOutOfRangeException("An unlocked era has no portal");
        shown.push_back(PortalConfigs[level - 1]);
    }
    const size_t count = shown.size();
    if (!position || *position >= count)
        throw ArgumentOutOfRangeException("The era is not among those that are shown");

    // Of two eras, the first gets only a next gem and the second only a previous one. With three,
    // position 0 has (0 + 3 - 1) % 3 = 2 before it.
    const bool isRing = count > 2;
    EraPortal result{.Portal = shown[*position]};
    if (isRing || *position > 0)
        result.PreviousGem = shown[(*position + count - 1) % count].EraGem;
    if (isRing || *position + 1 < count)
        result.NextGem = shown[(*position + 1) % count].EraGem;
    return result;
}

} // namespace Quenlo::Vantrel
