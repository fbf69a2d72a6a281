#pragma once

#include "core/math/Color.h"
#include "engine/assets/Asset.h"
#include "engine/assets/AssetReference.h"

#include <span>

namespace Quenlo::Vantrel {

/// How each era's portal looks.
class PortalConfig final : public Engine::Asset {
    QN_TYPE(PortalConfig, Asset);

    struct PortalConfigData {
        Engine::AssetReference PortalFX;
        Color EraColor;
        Engine::AssetReference EraGem;

        static void Describe(FieldTable<PortalConfigData>& table);
    };

    /// A gem names nothing where there is no neighbour.
    struct EraPortal {
        PortalConfigData Portal;
        Engine::AssetReference PreviousGem;
        Engine::AssetReference NextGem;
    };

    /// By era level, from 1.
    std::vector<PortalConfigData> PortalConfigs;

    /// An unlocked era's portal, between the gems of its unlocked neighbours. Three or more eras form a ring.
    /// Throws ArgumentOutOfRangeException for an era that is not in the order or has no portal.
    EraPortal GetConfigForEra(int eraLevel, std::span<const int> unlockedEras, std::span<const int> displayOrder) const;

    static void Describe(FieldTable<PortalConfig>& table);
};

} // namespace Quenlo::Vantrel
