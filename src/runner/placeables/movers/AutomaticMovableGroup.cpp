/*
 * Moves a group of placeables along the track at a steady speed, timed to meet the character. The
 * group is hidden on entering; OnUpdate watches the distance, activates it with a head start, then
 * moves it until it is far enough behind to despawn. It either follows the path point by point or
 * slides along its own forward axis, a choice made once in OnEnter that Activate and Move must
 * share.
 */
#include "runner/placeables/movers/AutomaticMovableGroup.h"

#include "core/math/Rotations.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/game_path/WorldPathUtils.h"
#include "runner/placeables/PlaceableUtils.h"
#include "runner/placeables/emitters/MovingTimeline.h"
#include "runner/world/generator/WorldBlock.h"

namespace Quenlo::Vantrel::Runner {

namespace {

/// It sets off in time to travel this far, while the character is as far again from its place.
constexpr float RunUp = 40;
constexpr float DeactivationDistance = 30;

bool HasBends(BlockType type) {
    using enum BlockType;
    return type == Portal || type == SideCrossroad || type == SpecialCrossroad || type == SideOutro;
}

} // namespace

void AutomaticMovableGroupData::Describe(FieldTable<AutomaticMovableGroupData>& table) {
    table.Field("moveSpeed", &AutomaticMovableGroupData::MoveSpeed);
}

void AutomaticMovableGroupController::OnEnter() {
    MoverController::OnEnter();
    for (const Ref<PlaceableMovingTimeline>& child : FindMovingChildren())
        child->Data.Moving = true;
    GetViewObject().SetActive(false);
    GetViewObject().SetParent(WorldBlock->BlockRoot, Engine::Keep::WorldPose);

    const auto playerSpeed = static_cast<float>(RunnerModel->PathFollower.Speed);
    // With a group speed of 10 and a player speed of 20, this is 40 / 10 * 20 + 40 = 120. The
    // absolute value keeps the range positive for a group that runs the character's way.
    activationDistance = std::abs(RunUp / data->MoveSpeed * playerSpeed) + RunUp;
    isFromCrossroad = HasBends(WorldBlock->FlowState.CurrentSet) || data->MoveSpeed < 0;
}

void AutomaticMovableGroupController::OnUpdate(float deltaTime) {
    if (Stopped)
        return;
    if (Active) {
        Move(deltaTime);
        if (TestBehind(DeactivationDistance))
            Despawn();
    } else if (const std::optional<float> distance = TestDistance(); distance && *distance < activationDistance) {
        Activate(*distance);
    }
}

void AutomaticMovableGroupController::OnExit() {
    if (view)
        PlaceableUtils::ParkPassengers(GetViewObject());
}

void AutomaticMovableGroupController::Activate(float distance) {
    // With 5 seconds to run and a speed of 10, it starts 50 ahead and comes back 10 a second. A
    // negative speed starts it behind its place instead.
    const float headStart = data->MoveSpeed * GetSecondsToRun(distance);
    if (isFromCrossroad) {
        const PathPoint point = TryAdvance(headStart);
        // Returning before Active is set leaves the group hidden, and the next update tries again.
        if (!point.Valid)
            return;
        PlaceAt(point);
    } else {
        playerStartSpeed = static_cast<float>(RunnerModel->PathFollower.Speed);
        Shift(headStart);
    }
    GetViewObject().SetActive(true);
    Active = true;
}

void AutomaticMovableGroupController::Move(float deltaTime) {
    const float step = -data->MoveSpeed * deltaTime;
    if (isFromCrossroad)
        PlaceAt(WorldPathUtils::Advance(pathFollower, step));
    else
        Shift(step * static_cast<float>(RunnerModel->PathFollower.Speed) / playerStartSpeed);
}

void AutomaticMovableGroupController::PlaceAt(const PathPoint& point) {
    if (!point.Valid)
        return Despawn();
    Engine::SceneObject& group = GetViewObject();
    // Without control of the lane, x keeps its present value, so a rider's own steering is not
    // overwritten.
    group.SetPosition(ControlsLane ? GetPositionInLane(point)
                                   : Vector3(group.GetPosition().x, point.Position.y, point.Position.z));
    group.SetRotation(LookRotation(point.Direction, point.Up));
}

void AutomaticMovableGroupController::Shift(float forwards) {
    Engine::SceneObject& group = GetViewObject();
    group.SetPosition(group.GetPosition() + group.GetForward() * forwards);
}

} // namespace Quenlo::Vantrel::Runner
