/*
 * Sends a copy of the runner down the road in unit steps and records a station before each,
 * steering it at forks by the wanted ways. A station's index thus gives its z, which both the
 * lookup by distance and the conversion of world positions rely on. The conversion projects a
 * position onto one station's axes, then repeats that from the station it points to.
 */
#include "playtest/autopilot/Route.h"

#include "runner/game_path/Lanes.h"
#include "runner/game_path/WorldPathUtils.h"
#include "runner/world/generator/WorldBlock.h"

namespace Quenlo::Playtest {

using namespace Vantrel;
using namespace Vantrel::Runner;

namespace {

constexpr float StationSpacing = 1;
/// How far to the side of the road, and behind the runner, a thing may still come to matter.
constexpr float Verge = 8;
constexpr float Behind = 40;

/// The lane in which to reach the block's fork.
int ChooseLaneAtFork(const WorldFlowState& block, const Ways& ways, int runnerLane) {
    // A runner in the middle lane counts as nearer to the left.
    const int nearerSide = runnerLane > 0 ? Lanes::Right : Lanes::Left;
    switch (block.RoadShape) {
    case PathShapeType::CrossroadSideLeft:
        return ways.SidePaths ? Lanes::Left : 0;
    case PathShapeType::CrossroadSideRight:
        return ways.SidePaths ? Lanes::Right : 0;
    case PathShapeType::CrossroadOpen:
        return (block.CurrentSet == BlockType::Portal ? ways.Portals : ways.SpecialPaths) ? 0 : nearerSide;
    case PathShapeType::CrossroadClosed:
        return nearerSide;
    default:
        return 0;
    }
}

} // namespace

bool Route::Station::HasLane(int lane) const {
    // The mask counts from the road's own centre line: where CentreLane is 1, route lane 1 is
    // looked up as 0.
    return Lanes::Has(LaneMask, lane - CentreLane);
}

Vector3 Route::Station::Align(const Vector3& direction) const {
    return {glm::dot(direction, Point.Right), direction.y, glm::dot(direction, Point.Direction)};
}

Route::Route(const PathFollower& runner, const Ways& ways, float length) {
    PathFollower scout = runner;
    Station station{.Point = WorldPathUtils::AdvanceForward(scout, 0), .LaneMask = scout.LaneMask};
    blocks.push_back(scout.WorldBlock.get());

    for (float z = 0; z <= length; z += StationSpacing) {
        station.Speed = static_cast<float>(scout.Speed);
        stations.push_back(station);

        const int pathBefore = scout.Path;
        // Goes by the runner's lane, as the scout's own is overwritten at each step.
        const int lane = ChooseLaneAtFork(scout.WorldBlock->FlowState, ways, runner.Lane);
        scout.Lane = lane;
        scout.SwitchingLanes = false;
        const PathPoint point = WorldPathUtils::AdvanceForward(scout, StationSpacing);
        if (!point.Valid) {
            // Keeps adding one station per step, so that index and z still agree; lanes and block
            // stay as they last were.
            station.Point.Position += station.Point.Direction * StationSpacing;
            continue;
        }
        // A new block takes precedence, so a path that changes along with it does not shift the
        // centre lane.
        if (scout.WorldBlock.get() != blocks.back()) {
            blocks.push_back(scout.WorldBlock.get());
            ++station.BlockNumber;
        } else if (scout.Path != pathBefore) {
            station.CentreLane += lane;
        }
        station.Point = point;
        station.LaneMask = scout.LaneMask;
    }
}

const Route::Station& Route::GetStation(float z) const {
    return stations[std::clamp<long>(std::lround(z / StationSpacing), 0, std::ssize(stations) - 1)];
}

std::optional<Vector3> Route::Locate(const Vector3& position) const {
    // Roads bend gently, so a few steps along the tangent find the station that is abreast.
    constexpr int Refinements = 3;
    const Station* station = &stations.front();
    Vector3 place;
    for (int step = 0; step <= Refinements; ++step) {
        station = &GetStation(place.z);
        place = station->Align(position - station->Point.Position);
        place.z += static_cast<float>(station - stations.data()) * StationSpacing;
    }
    // Tested before the shift below, so the verge is measured from this road's own centre line,
    // even on a branch.
    if (std::abs(place.x) > Verge || place.z < -Behind ||
        place.z > static_cast<float>(stations.size()) * StationSpacing)
        return std::nullopt;
    place.x += static_cast<float>(station->CentreLane) * Lanes::Width;
    return place;
}

} // namespace Quenlo::Playtest
