/*
 * Plays a list of moves on a group once the character is near. Each move starts from the local
 * pose in which the last one left the group, so BeginMove has to run before a move is shown.
 * Children are told when the first move starts and when the last one ends, not in between. A group
 * without moves counts as finished from the outset.
 */
#include "runner/placeables/movers/TriggerableMovableGroup.h"

#include "core/math/Scalars.h"
#include "runner/placeables/PlaceableUtils.h"
#include "runner/placeables/emitters/MovingTimeline.h"
#include "runner/world/generator/WorldBlock.h"

namespace Quenlo::Vantrel::Runner {

namespace {

const Vector3 FlipX{-1, 1, 1};
const Vector3 HalfTurn{0, 180, 0};

} // namespace

void TriggerableMovementData::Describe(FieldTable<TriggerableMovementData>& table) {
    table.Field("duration", &TriggerableMovementData::Duration);
    table.Field("endPositionOffset", &TriggerableMovementData::EndPositionOffset);
    table.Field("positionCurve", &TriggerableMovementData::PositionCurve);
    table.Field("endRotationOffset", &TriggerableMovementData::EndRotationOffset);
    table.Field("rotationCurve", &TriggerableMovementData::RotationCurve);
    table.Field("endScale", &TriggerableMovementData::EndScale);
    table.Field("scaleCurve", &TriggerableMovementData::ScaleCurve);
}

void TriggerableMovableGroupData::Describe(FieldTable<TriggerableMovableGroupData>& table) {
    using Self = TriggerableMovableGroupData;
    table.Field("triggerDistance", &Self::TriggerDistance);
    table.Field("rotateIfBlockMirrored", &Self::RotateIfBlockMirrored);
    table.Field("flipScaleIfBlockMirrored", &Self::FlipScaleIfBlockMirrored);
    table.Field("flipAnimatingXPositionIfBlockMirrored", &Self::FlipAnimatingXPositionIfBlockMirrored);
    table.Field("flipStartingXPositionIfBlockMirrored", &Self::FlipStartingXPositionIfBlockMirrored);
    table.Field("movementData", &Self::MovementData);
}

void TriggerableMovableGroupController::OnEnter() {
    MoverController::OnEnter();
    // Has to come before any BeginMove, so that the first start pose already includes the
    // mirroring.
    if (WorldBlock->FlowState.Mirrored)
        Mirror();
    TellChildren(false);
}

void TriggerableMovableGroupController::OnUpdate(float deltaTime) {
    if (Stopped || HasFinished())
        return;
    if (!movingStarted)
        return StartIfNear();

    const TriggerableMovementData& move = data->MovementData[currentIndex];
    elapsedTime += deltaTime;
    // Shown before the end is tested, so the last frame of a move reaches its end pose. With a
    // Duration of 1 and 1.02 seconds elapsed, the share is 1, and the spare 0.02 is dropped when
    // the next move starts at 0.
    Show(move);
    if (elapsedTime < move.Duration)
        return;
    ++currentIndex;
    if (HasFinished())
        TellChildren(false);
    else
        BeginMove();
}

void TriggerableMovableGroupController::OnExit() {
    if (view)
        PlaceableUtils::SetDownPassengers(GetViewObject());
}

void TriggerableMovableGroupController::Mirror() {
    Engine::SceneObject& group = GetViewObject();
    if (data->RotateIfBlockMirrored)
        group.SetLocalEulerAngles(group.GetLocalEulerAngles() - HalfTurn);
    if (data->FlipStartingXPositionIfBlockMirrored)
        group.SetLocalPosition(group.GetLocalPosition() * FlipX);
    mirroredXPosition = data->FlipAnimatingXPositionIfBlockMirrored;
}

void TriggerableMovableGroupController::StartIfNear() {
    const std::optional<float> distance = GetDistanceFromPlayer();
    // TryAdvance comes last because it moves the follower. Its point is not used for placing: it
    // only shows whether the track reaches far enough, and if not, the group tries again on the
    // next update.
    if (!distance || *distance >= data->TriggerDistance || !TryAdvance(GetSecondsToRun(*distance)).Valid)
        return;
    movingStarted = true;
    BeginMove();
    TellChildren(true);
}

void TriggerableMovableGroupController::BeginMove() {
    const Engine::SceneObject& group = GetViewObject();
    elapsedTime = 0;
    startPosition = group.GetLocalPosition();
    startRotation = group.GetLocalEulerAngles();
    startScale = group.GetLocalScale();
}

void TriggerableMovableGroupController::Show(const TriggerableMovementData& move) {
    // A move without duration goes straight to its end, which also avoids a division by zero.
    const float share = move.Duration > 0 ? Clamp01(elapsedTime / move.Duration) : 1;
    const Vector3 offset = mirroredXPosition ? move.EndPositionOffset * FlipX : move.EndPositionOffset;
    Engine::SceneObject& group = GetViewObject();
    // Always counted from the start pose, so nothing adds up over the frames. From x 2 with an
    // offset of 4, mirrored, a curve value of 0.5 gives 2 - 2 = 0.
    group.SetLocalPosition(startPosition + offset * move.PositionCurve.Evaluate(share));
    group.SetLocalEulerAngles(startRotation + move.EndRotationOffset * move.RotationCurve.Evaluate(share));
    // Unlike the two offsets, EndScale is the scale to reach. Unclamped, a curve value of 1.2
    // takes a scale from 1 to 2 as far as 2.2.
    group.SetLocalScale(LerpUnclamped(startScale, move.EndScale, move.ScaleCurve.Evaluate(share)));
}

void TriggerableMovableGroupController::TellChildren(bool isMoving) const {
    for (const Ref<PlaceableMovingTimeline>& child : FindMovingChildren())
        child->ChangeTimeline(isMoving);
}

} // namespace Quenlo::Vantrel::Runner
