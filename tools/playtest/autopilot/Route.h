#pragma once

#include "runner/game_path/VertexPath.h"

#include <optional>

namespace Quenlo::Vantrel::Runner {
class WorldBlock;
struct PathFollower;
} // namespace Quenlo::Vantrel::Runner

namespace Quenlo::Playtest {

/// Which of the optional ways to take at a crossroad.
struct Ways {
    bool SpecialPaths = false;
    bool SidePaths = false;
    bool Portals = false;
};

/// The road ahead of the runner along the wanted ways, straightened out. In its space z runs ahead from the runner,
/// x to the right of the centre line that the runner is on now, and y up from the road. Lanes keep their numbers
/// through a fork, so the middle of a branch on the right is lane 1.
class Route {
public:
    struct Station {
        Vantrel::Runner::PathPoint Point;
        /// The lane that the road's own centre line is in.
        int CentreLane = 0;
        int LaneMask = 0;
        float Speed = 0;
        /// Counts from the runner's block.
        int BlockNumber = 0;

        bool HasLane(int lane) const;
        /// Turns a direction in the world into the route's space.
        Vector3 Align(const Vector3& direction) const;
    };

    /// Where the track has not been laid yet, the route goes straight on.
    Route(const Vantrel::Runner::PathFollower& runner, const Ways& ways, float length);

    /// The nearest one, for any z.
    const Station& GetStation(float z) const;
    /// None for a place far off the road, or beyond the route's end.
    std::optional<Vector3> Locate(const Vector3& position) const;
    const std::vector<const Vantrel::Runner::WorldBlock*>& GetBlocks() const { return blocks; }

private:
    std::vector<Station> stations;
    std::vector<const Vantrel::Runner::WorldBlock*> blocks;
};

} // namespace Quenlo::Playtest
