#pragma once

#include "core/fields/Reflected.h"

namespace Quenlo::Orvane {

/// How often a placement offers a video.
struct BaseVideoPlacementConfig {
    /// Completed videos a day. Zero or less disables the placement.
    int DailyCap = 0;
    /// Minutes after a completed video.
    int Cooldown = 0;

    static void Describe(FieldTable<BaseVideoPlacementConfig>& table);
};

} // namespace Quenlo::Orvane
