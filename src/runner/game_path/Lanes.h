#pragma once

#include "model/config/settings/TrackMeasures.h"

/// A road has up to three lanes: -1 on the left, 0 on its centre line and 1 on the right.
/// A lane mask has bit (lane + 1) set for each lane that exists; a negative one has them all.
namespace Quenlo::Vantrel::Runner::Lanes {

inline constexpr int Left = -1;
inline constexpr int Right = 1;
inline constexpr float Width = TrackMeasures::LaneWidth;
inline constexpr int All = 0b111;

constexpr bool Has(int laneMask, int lane) {
    return lane >= Left && lane <= Right && (laneMask < 0 || (laneMask >> (lane + 1) & 1) != 0);
}

} // namespace Quenlo::Vantrel::Runner::Lanes
