#pragma once

#include "engine/assets/Asset.h"

namespace Quenlo::Vantrel {

/// How the running character's shadow falls on the road.
class ShadowConfig final : public Engine::Asset {
    QN_TYPE(ShadowConfig, Engine::Asset);

    float ShadowIntensity = 0;
    /// Above this height, surfaces take less and less of it.
    float ShadowHeightMax = 5;

    static void Describe(FieldTable<ShadowConfig>& table) {
        table.Field("ShadowIntensity", &ShadowConfig::ShadowIntensity);
        table.Field("ShadowHeightMax", &ShadowConfig::ShadowHeightMax);
    }
};

} // namespace Quenlo::Vantrel
