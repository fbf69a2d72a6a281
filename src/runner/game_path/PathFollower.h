#pragma once

#include <memory>

namespace Quenlo::Vantrel::Runner {

class WorldBlock;

/// A place on the track. `WorldPathUtils` moves it along; only the character moves it sideways.
struct PathFollower {
    /// From the start of the sub-path.
    float Distance = 0;
    /// Counted from the sub-path's centre line: see `Lanes`.
    int Lane = 0;
    /// The lanes of the current segment.
    int LaneMask = 0;
    /// The sub-path's index in the block's graph, which is also the path of the child block that it leads to.
    int Path = 0;
    /// The segment of the sub-path that holds `Distance`.
    int Segment = 0;

    /// To the right of the centre line, in units.
    float LateralOffset = 0;
    bool SwitchingLanes = false;
    /// The lane that counts during a switch, and the one that the switch ends in.
    int CurrentLane = 0;
    int TargetLane = 0;

    /// The speed of the block, in units per second. Moving into a block sets it.
    int Speed = 0;
    /// The last connection passed began in an outer lane.
    bool IsOffset = false;
    /// From passing a connection until the end of that segment.
    bool IsCrossroad = false;

    std::shared_ptr<Runner::WorldBlock> WorldBlock;
};

} // namespace Quenlo::Vantrel::Runner
