#include "runner/characters/controller/CharacterRunnerDriver.h"

#include "core/math/Rotations.h"
#include "core/math/Scalars.h"
#include "engine/physics/Physics.h"
#include "model/config/settings/GameLayers.h"
#include "model/config/settings/RunnerSettings.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/game_path/Lanes.h"
#include "runner/game_path/WorldPathUtils.h"

namespace Quenlo::Vantrel::Runner {
namespace {

constexpr Engine::LayerMask Obstacles = Engine::MaskOf(GameLayers::Obstacles);

/// How much of a lane a big crash throws the runner.
constexpr float BigCrashShare = 0.3f;

/// The ground probes, to the right of the feet. They start above the feet and end a little below.
constexpr std::array CheckOffsets{0.f, 0.25f, -0.25f};
constexpr float ProbeHeight = 0.5f;
constexpr float ProbeLength = 0.6f;
/// A surface this little above the feet is still the one that they left: a tick may be too short to move them.
constexpr float RoundingHeight = 1e-4f;

bool IsWalkable(const Engine::RayHit& hit) {
    constexpr float SteepestNormalHeight = 0.5f;
    return hit.Normal.y > SteepestNormalHeight;
}

Vector3 Flattened(const Vector3& vector) {
    return {vector.x, 0, vector.z};
}

/// The path has moved the runner to another lane, where the road narrows or branches.
void FollowCorrectedLane(PathFollower& follower) {
    if (follower.SwitchingLanes || follower.CurrentLane == follower.Lane)
        return;
    if (follower.IsCrossroad) {
        follower.CurrentLane = follower.Lane;
        follower.LateralOffset = static_cast<float>(follower.Lane) * Lanes::Width;
    } else {
        follower.SwitchingLanes = true;
    }
    follower.TargetLane = follower.Lane;
}

void TurnBackFromMissingLane(PathFollower& follower) {
    if (follower.SwitchingLanes && !WorldPathUtils::IsLaneValid(follower, follower.TargetLane))
        follower.CurrentLane = std::exchange(follower.TargetLane, follower.Lane);
}

/// Whether the surface turns the movement further towards the side of the switch, as a face across the road does.
bool IsFrontalDuringSwitch(const CharacterRunnerModel& model, const PathPoint& point, const Vector3& heading,
                           const Vector3& normal) {
    const PathFollower& follower = model.PathFollower;
    const Vector3 side = follower.TargetLane > follower.CurrentLane ? point.Right : -point.Right;
    const float before = AngleBetween(side, heading);
    const float after = AngleBetween(side, heading + normal);
    return model.CameraType == RunnerCameraType::Front ? before < after : before > after;
}

} // namespace

CharacterRunnerDriver::CharacterRunnerDriver(const CharacterRunnerProperties& properties)
    : laneChangeSpeed(Lanes::Width / properties.LaneChangeDuration) {}

void CharacterRunnerDriver::OnUpdate(CharacterRunnerModel& model, float deltaTime) {
    if (!model.PathFollower.WorldBlock)
        return;
    isFirstTick = true;
    for (float remaining = deltaTime; remaining > 0; remaining -= LongestTick) {
        Tick(model, std::min(remaining, LongestTick));
        isFirstTick = false;
    }
}

void CharacterRunnerDriver::Tick(CharacterRunnerModel& model, float deltaTime) {
    PathFollower& follower = model.PathFollower;
    const float sidewaysSpeed = MoveSideways(model, deltaTime);
    const PathPoint point = WorldPathUtils::AdvanceForward(follower, model.RealSpeed * deltaTime);
    if (!point.Valid)
        return;
    FollowCorrectedLane(follower);
    TurnBackFromMissingLane(follower);

    const bool isOnTrack = Fall(model, point.Position.y, deltaTime);
    model.Position.x = point.Position.x + point.Right.x * follower.LateralOffset;
    model.Position.z = point.Position.z + point.Right.z * follower.LateralOffset;
    model.SetYaw(std::atan2(point.Direction.x, point.Direction.z) * RadiansToDegrees);

    const bool isOnObstacle = ProbeGround(model, point);
    if (!isOnTrack && !isOnObstacle)
        OnGroundLoseContact.Raise();
    if (!model.NoCrashMode)
        CastObstacleRay(model, point, sidewaysSpeed);
}

float CharacterRunnerDriver::MoveSideways(CharacterRunnerModel& model, float deltaTime) const {
    PathFollower& follower = model.PathFollower;
    if (!follower.SwitchingLanes)
        return 0;

    const float share = GetLaneSwitchShare(model);
    const auto lanes = static_cast<float>(follower.TargetLane - follower.CurrentLane);
    const float speed = share * laneChangeSpeed * lanes;
    follower.LateralOffset += speed * deltaTime;

    if (lanes != 0) {
        const float side = std::copysign(1.f, lanes);
        const float endMark = (static_cast<float>(follower.TargetLane) - side * (1 - share)) * Lanes::Width;
        if ((follower.LateralOffset - endMark) * side <= 0)
            return speed;
        if (share > 0)
            follower.LateralOffset = endMark;
    }
    follower.SwitchingLanes = false;
    follower.Lane = follower.TargetLane;
    follower.CurrentLane = follower.TargetLane;
    return 0;
}

float CharacterRunnerDriver::GetLaneSwitchShare(const CharacterRunnerModel& model) const {
    if (model.State == CharacterRunnerStateId::Dead && cachedCollision.Type == CollisionType::Front)
        return 0;
    return model.IsBigCrash ? BigCrashShare : 1;
}

bool CharacterRunnerDriver::Fall(CharacterRunnerModel& model, float trackHeight, float deltaTime) {
    // Exact for a constant gravity, so a jump is the same at every frame rate.
    model.JumpImpulse -= model.Gravity * deltaTime;
    const float height = model.Position.y + (model.JumpImpulse + model.Gravity * deltaTime / 2) * deltaTime;

    // In a very short tick, gravity's pull on a standing runner is lost to rounding.
    const bool reachesTrack = height < trackHeight || (height == trackHeight && model.Gravity > 0);
    const bool lands = reachesTrack && model.JumpImpulse <= 0;
    if (lands)
        Report(CollisionType::Ground);
    model.Position.y = lands ? trackHeight : height;
    return lands;
}

bool CharacterRunnerDriver::ProbeGround(CharacterRunnerModel& model, const PathPoint& point) {
    for (const float offset : CheckOffsets) {
        const Vector3 start = model.Position + point.Right * offset + Axis::Up * ProbeHeight;
        const auto hit = Engine::Physics::Raycast({start, -Axis::Up}, ProbeLength, Obstacles);
        if (hit && IsWalkable(*hit)) {
            if (model.JumpImpulse > 0 && hit->Distance > ProbeHeight - RoundingHeight)
                return false;
            model.Position.y = hit->Point.y;
            Report(CollisionType::Ground);
            return true;
        }
        if (model.JumpImpulse == 0)
            break;
    }
    return false;
}

void CharacterRunnerDriver::CastObstacleRay(CharacterRunnerModel& model, const PathPoint& point, float sidewaysSpeed) {
    // The heading comes from the speeds, not from the last position: that one is wrong after any leap of the world or
    // the runner, and mere noise after a very short tick, when it would swing the ray into the next lane.
    Vector3 heading = Normalized(Flattened(point.Direction * model.RealSpeed + point.Right * sidewaysSpeed));
    const bool facesBackwards = model.CameraType == RunnerCameraType::Front;
    if (facesBackwards)
        heading = heading / 2.f - glm::dot(heading, point.Direction) * point.Direction;

    const Vector3 start = model.Position + point.Up * ObstacleRayHeight;
    auto hit = Engine::Physics::Raycast({start, heading}, ObstacleRayLength, Obstacles);
    // Obstacles move once a frame, and may have leapt over all of the ray.
    if (!hit && isFirstTick)
        hit = Engine::Physics::FindArrival(start, Obstacles);
    if (!hit)
        return;

    const bool isSwitching = model.PathFollower.SwitchingLanes;
    if (isSwitching ? IsFrontalDuringSwitch(model, point, heading, hit->Normal) : !IsWalkable(*hit))
        Report(facesBackwards ? CollisionType::Behind : CollisionType::Front, hit->Collider);
    else if (isSwitching && !IsWalkable(*hit))
        ReportSideHit(model, hit->Collider);
}

void CharacterRunnerDriver::ReportSideHit(CharacterRunnerModel& model, const Ref<Engine::BoxCollider>& collider) {
    PathFollower& follower = model.PathFollower;
    if (follower.TargetLane == follower.CurrentLane)
        return;
    const CollisionType side = follower.TargetLane > follower.CurrentLane ? CollisionType::Right : CollisionType::Left;
    Report(side, collider);
    if (cachedCollision.Type != side)
        return;
    const int wayBack = follower.CurrentLane >= follower.TargetLane ? 1 : -1;
    follower.CurrentLane = follower.TargetLane;
    follower.TargetLane += wayBack;
}

void CharacterRunnerDriver::Report(CollisionType type, const Ref<Engine::BoxCollider>& collider) {
    cachedCollision = {.Collider = collider, .Type = type};
    OnCollision.Raise(cachedCollision);
}

} // namespace Quenlo::Vantrel::Runner
