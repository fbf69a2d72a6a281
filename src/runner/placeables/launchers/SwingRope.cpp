/*
 * Carries the character across a gap on a rope and returns it to the path afterwards. A collision
 * starts the swing timeline and hands the character an anchor to hang from. The release comes from
 * the timeline through EndSwing, or from OnExit if the rope is cleared away first, and both end in
 * the same handler.
 */
#include "runner/placeables/launchers/SwingRope.h"

#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

using namespace Timeline::TimelineDirectorExtensions;

void SwingingRopeData::Describe(FieldTable<SwingingRopeData>& table) {
    table.Field("jumpCurve", &SwingingRopeData::JumpCurve);
    table.Field("jumpDistance", &SwingingRopeData::JumpDistance);
}

void PlaceableSwingRope::Describe(FieldTable<PlaceableSwingRope>& table) {
    table.Field("swingTimeline", &PlaceableSwingRope::swingTimeline).Required();
    table.Field("characterAnchorPoint", &PlaceableSwingRope::CharacterAnchorPoint).Required();
    table.Field("ropeAnchorPoint", &PlaceableSwingRope::ropeAnchorPoint).Required();
    table.Method("EndSwing", &PlaceableSwingRope::EndSwing);
}

void PlaceableSwingRope::OnSpawn() {
    HangingPlaceable::OnSpawn();
    StopAndReset(*swingTimeline);
    Data.PlaceOnLane(*ropeAnchorPoint);
}

void PlaceableSwingRope::PlaySwing() {
    PlayFromStart(*swingTimeline);
}

void SwingRopeController::OnEnter() {
    Listen(view, &PlaceableSwingRope::OnPlayerCollision, &SwingRopeController::OnPlayerCollision);
    Listen(view, &PlaceableSwingRope::OnEndSwing, &SwingRopeController::OnEndSwing);
}

void SwingRopeController::OnExit() {
    // Nobody is left hanging from a rope that has been cleared away.
    if (view && CharacterController && CharacterController->CharacterRunnerView)
        OnEndSwing();
}

void SwingRopeController::OnPlayerCollision(Engine::SceneObject&, Engine::SceneObject&) {
    isCarrying = true;
    // Measured before the swing starts, so that it records the anchor at rest and not one the
    // timeline has already moved.
    anchorPositionAtStart = GetOffset(view->CharacterAnchorPoint->GetPosition());
    view->PlaySwing();
    CharacterController->OnSwingingRopeCollision({.Data = *data,
                                                  .PathDistance = GetPathFollower().Distance,
                                                  .Lane = data->GetLane(),
                                                  .CharacterAnchorPoint = view->CharacterAnchorPoint});
}

void SwingRopeController::OnEndSwing() {
    // The flag is cleared as it is read, so a release by the timeline followed by OnExit takes
    // effect once. If the character has already left the swing state, its path distance is left
    // alone.
    if (!std::exchange(isCarrying, false) || RunnerModel->State != CharacterRunnerStateId::SwingRope)
        return;
    CharacterController->OnRunnerEvent(RunnerEvent::EndSwing, {});
    const Vector3 carried = GetOffset(RunnerModel->Position) - anchorPositionAtStart;
    // Only the horizontal travel counts. If the offset went from (0, 4, 2) to (3, 1, 6), the
    // character was carried (3, -3, 4), which is 5 along the ground, so a rope at 100 puts it at
    // 105.
    RunnerModel->PathFollower.Distance = GetPathFollower().Distance + std::hypot(carried.x, carried.z);
}

Vector3 SwingRopeController::GetOffset(const Vector3& position) const {
    return position - GetViewObject().GetPosition();
}

} // namespace Quenlo::Vantrel::Runner
