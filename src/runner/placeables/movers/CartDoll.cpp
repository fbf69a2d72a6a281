/*
 * Moves a doll sideways from lane to lane while a movable group drives it along the track. An
 * update does nothing until the group is active and running. It then writes the stored x to the
 * view, lets the current action start a jump, and advances the jump under way, so a new x shows
 * one update later. The view keeps the place in the action list, the controller the state of the
 * jump.
 */
#include "runner/placeables/movers/CartDoll.h"

#include "core/math/Scalars.h"
#include "runner/game_path/Lanes.h"
#include "runner/world/generator/WorldBlock.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

using namespace Timeline::TimelineDirectorExtensions;

void CartDollMoveActionData::Describe(FieldTable<CartDollMoveActionData>& table) {
    table.Field("execute", &CartDollMoveActionData::Execute);
    table.Field("direction", &CartDollMoveActionData::Direction);
    table.Field("triggerDistance", &CartDollMoveActionData::TriggerDistance);
}

void CartDollData::Describe(FieldTable<CartDollData>& table) {
    table.Field("moveActions", &CartDollData::MoveActions);
}

void PlaceableCartDoll::Describe(FieldTable<PlaceableCartDoll>& table) {
    table.Field("movableGroup", &PlaceableCartDoll::MovableGroup);
    table.Field("passByTriggerDistance", &PlaceableCartDoll::PassByTriggerDistance);
    table.Field("laneSwapDuration", &PlaceableCartDoll::LaneSwapDuration);
    table.Field("swapLaneXCurve", &PlaceableCartDoll::SwapLaneXCurve);
    table.Field("movingTimeline", &PlaceableCartDoll::movingTimeline).Required();
    table.Field("jumpLeftTimeline", &PlaceableCartDoll::jumpLeftTimeline).Required();
    table.Field("jumpRightTimeline", &PlaceableCartDoll::jumpRightTimeline).Required();
    table.Field("passByTimeline", &PlaceableCartDoll::passByTimeline);
}

void PlaceableCartDoll::ActivateAndReset() {
    currentActionId = 0;
    // Its last use may have ended in mid-air.
    StopAndReset(*jumpLeftTimeline);
    StopAndReset(*jumpRightTimeline);
    movingTimeline->Play();
}

const CartDollMoveActionData* PlaceableCartDoll::GetCurrentAction() const {
    // The pointer leads into the action list, so it holds only while that list is left unchanged.
    return currentActionId < Data.MoveActions.size() ? &Data.MoveActions[currentActionId] : nullptr;
}

void PlaceableCartDoll::PlayJumpTimeline(JumpDirection direction) {
    PlayFromStart(direction == JumpDirection::Left ? *jumpLeftTimeline : *jumpRightTimeline);
}

void PlaceableCartDoll::PlayPassByTimeline() {
    if (passByTimeline)
        PlayFromStart(*passByTimeline);
}

void CartDollController::OnEnter() {
    // Taken now, before its group carries it off.
    GetPathFollower();
    localPositionX = GetViewObject().GetLocalPosition().x;
    movableGroupController =
        RunnerObjectsController->GetControllerFor<AutomaticMovableGroupController>(view->MovableGroup);
    // The doll writes its own local x on each active update, so the group must leave the lane to
    // it.
    if (movableGroupController)
        movableGroupController->ControlsLane = false;
}

void CartDollController::OnUpdate(float deltaTime) {
    if (!movableGroupController || !movableGroupController->Active || movableGroupController->Stopped)
        return;
    if (!std::exchange(active, true))
        view->ActivateAndReset();
    Vector3 position = GetViewObject().GetLocalPosition();
    position.x = localPositionX;
    GetViewObject().SetLocalPosition(position);

    const std::optional<float> distance = GetDistanceFromPlayer();
    // Without a distance the update ends here, and a jump under way waits as well.
    if (!distance)
        return;
    if (const CartDollMoveActionData* action = view->GetCurrentAction())
        Check(*action, *distance);
    if (swapLanes)
        ContinueJump(deltaTime);
    if (*distance < view->PassByTriggerDistance && !std::exchange(passedBy, true))
        view->PlayPassByTimeline();
}

// Looks at one action per update and in list order, so an action with a long trigger distance
// still waits for those before it.
void CartDollController::Check(const CartDollMoveActionData& action, float distance) {
    if (!action.Execute)
        return view->NextMoveAction();
    if (action.TriggerDistance < distance)
        return;

    // A mirrored block swaps the sides: Left gives true != true, which is false, so the doll goes
    // right.
    const bool goesLeft = (action.Direction == JumpDirection::Left) != WorldBlock->FlowState.Mirrored;
    view->PlayJumpTimeline(goesLeft ? JumpDirection::Left : JumpDirection::Right);
    view->NextMoveAction();
    previousLocalPositionX = localPositionX;
    // A jump begun during another starts at the present x but aims from the old target, which
    // keeps the doll on whole lanes. With lanes 2 wide, a jump from 0 to 2 that is cut short at
    // 1.2 by another to the right runs from 1.2 to 4.
    const float base = swapLanes ? destinationLocalPositionX : localPositionX;
    destinationLocalPositionX = base + (goesLeft ? -Lanes::Width : Lanes::Width);
    swapLanes = true;
    swapLaneTime = 0;
}

void CartDollController::ContinueJump(float deltaTime) {
    constexpr float NearEnough = 0.1f;
    // Tests the x from before the step below, so one last step still follows when the flag drops.
    swapLanes = std::abs(localPositionX - destinationLocalPositionX) >= NearEnough;
    swapLaneTime += deltaTime;
    const float share = view->SwapLaneXCurve.Evaluate(Clamp01(swapLaneTime / view->LaneSwapDuration));
    localPositionX = Lerp(previousLocalPositionX, destinationLocalPositionX, share);
}

} // namespace Quenlo::Vantrel::Runner
