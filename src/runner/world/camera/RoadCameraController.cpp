/*
 * Once per update, looks at the shot on show and, if it is one of the road shots, picks the next
 * one from the runner's state, the block underfoot and the bend ahead. The choice goes out through
 * the camera controller and comes back on the next update as the current shot, so it partly
 * depends on itself. The side of the lean is the only state kept here.
 */
#include "runner/world/camera/RoadCameraController.h"

#include "core/math/Scalars.h"
#include "model/config/levels/LevelBlock.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/game_path/WorldPathUtils.h"
#include "runner/world/camera/RunnerCameraController.h"
#include "runner/world/generator/WorldBlock.h"

#include <algorithm>

namespace Quenlo::Vantrel::Runner {
namespace {

using enum RunnerCameraType;

/// How far ahead it looks, in units.
constexpr float Outlook = 24;
/// It leans from the first on, and until the road turns by less than the second, in degrees.
constexpr float LeaningTurn = 10;
constexpr float StraightTurn = 4;

struct Lean {
    int SlowestSpeed;
    RunnerCameraType Left;
    RunnerCameraType Right;
};

// Fastest first, because the first entry whose speed is reached wins: a speed of 18 misses 22 and
// takes the middle pair. The last entry starts at 0, so every speed from 0 up finds a pair.
constexpr Lean Leans[] = {
    {22, TurnLeftHighSP, TurnRightHighSP},
    {16, TurnLeftMidSP, TurnRightMidSP},
    {0, TurnLeftLowSP, TurnRightLowSP},
};

bool IsRoadShot(RunnerCameraType type) {
    return type == Behind || type == BehindFar || type == PortalBehind ||
           std::ranges::any_of(Leans, [type](const Lean& lean) { return type == lean.Left || type == lean.Right; });
}

float YawOf(const PathPoint& point) {
    return std::atan2(point.Direction.x, point.Direction.z) * RadiansToDegrees;
}

} // namespace

void RoadCameraController::OnUpdate(float) {
    const RunnerCameraType current = CameraController->GetCurrentShot();
    if (RunnerModel->PathFollower.WorldBlock && RunnerModel->State != CharacterRunnerStateId::Dead &&
        IsRoadShot(current))
        CameraController->ChangeCamera(ChooseShot(current));
}

RunnerCameraType RoadCameraController::ChooseShot(RunnerCameraType current) {
    const PathFollower& follower = RunnerModel->PathFollower;
    if (RunnerModel->State == CharacterRunnerStateId::JetPack)
        return Behind;
    // Portal shots are only held here, not begun. Once the block underfoot is no longer a portal,
    // the choice below applies again.
    if (current == PortalBehind && follower.WorldBlock->BlockType == BlockType::Portal)
        return PortalBehind;
    const std::shared_ptr<LevelBlock>& layout = follower.WorldBlock->FlowState.Block;
    // A pass between two kinds of scenery is too short for a view of its own.
    const bool isFar = layout ? layout->CameraType == BehindFar : current == BehindFar;
    return isFar ? BehindFar : LeanIntoBend();
}

RunnerCameraType RoadCameraController::LeanIntoBend() {
    const float turn = GetTurnAhead();
    // Two limits keep the shot from flickering. A turn of 12 starts a lean to the right; at 6 it
    // holds, since 6 * 1 is not below 4; at 3 it ends. A turn of -6 also ends it, as the product
    // is negative.
    if (std::abs(turn) > LeaningTurn)
        leaning = turn < 0 ? -1 : 1;
    else if (turn * static_cast<float>(leaning) < StraightTurn)
        leaning = 0;
    if (leaning == 0)
        return Behind;
    const Lean& lean = *std::ranges::find_if(
        Leans, [speed = RunnerModel->PathFollower.Speed](const Lean& entry) { return speed >= entry.SlowestSpeed; });
    return leaning < 0 ? lean.Left : lean.Right;
}

float RoadCameraController::GetTurnAhead() const {
    // Works on a copy, so that looking ahead does not move the character along the path.
    PathFollower scout = RunnerModel->PathFollower;
    const PathPoint here = WorldPathUtils::GetPathPoint(scout);
    const PathPoint ahead = WorldPathUtils::AdvanceForward(scout, Outlook);
    return ahead.Valid ? DeltaAngle(YawOf(here), YawOf(ahead)) : 0;
}

} // namespace Quenlo::Vantrel::Runner
