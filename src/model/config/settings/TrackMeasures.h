#pragma once

#include <array>

/// What every track is built to, in units. Scripts have it under the same names, as `TrackMeasures.LaneWidth`.
namespace Quenlo::Vantrel::TrackMeasures {

/// Of a block, and of the scenery that it lies in.
inline constexpr int BlockLength = 120;
/// Of a row in a layout's picture.
inline constexpr int RowLength = 4;
inline constexpr float LaneWidth = 1.25f;

/// The steps by which a run speeds up, in units per second.
inline constexpr std::array Speeds = {12, 14, 16, 18, 20, 22, 24};
/// Those at which special paths exist.
inline constexpr std::array SpecialPathSpeeds = {14, 18, 24};

} // namespace Quenlo::Vantrel::TrackMeasures
