/*
 * Moves a fin along curves that are read at a phase between 0 and 1. The controller waits until
 * the character is near, picks a starting phase, and then advances it on each update and hands it
 * to the view for position and yaw. The view keeps the placed position as the origin of the curves
 * and its own current height as the state of the surfacing.
 */
#include "runner/placeables/traps/SharkFin.h"

#include "core/math/Rotations.h"
#include "core/math/Scalars.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/generator/WorldBlock.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

namespace {

constexpr float WaitingDepth = 1;
constexpr float SurfacingPerFrame = 0.05f;

} // namespace

void SharkFinData::Describe(FieldTable<SharkFinData>& table) {
    table.Field("patrol", &SharkFinData::Patrol);
    table.Field("activationDistance", &SharkFinData::ActivationDistance);
    table.Field("patrolCurveX", &SharkFinData::PatrolCurveX);
    table.Field("patrolCurveZ", &SharkFinData::PatrolCurveZ);
    table.Field("patrolRotationY", &SharkFinData::PatrolRotationY);
    table.Field("secondsPerPatrol", &SharkFinData::SecondsPerPatrol);
}

void PlaceableSharkFin::Describe(FieldTable<PlaceableSharkFin>& table) {
    table.Field("patrolTimeline", &PlaceableSharkFin::patrolTimeline).Required();
}

void PlaceableSharkFin::OnSpawn() {
    startLocalPosition = GetOwner().GetLocalPosition();
    // The placed position is saved first, since this line overwrites it with the waiting depth.
    GetOwner().SetLocalPosition({startLocalPosition.x, -WaitingDepth, startLocalPosition.z});
    Timeline::TimelineDirectorExtensions::PlayFromStart(*patrolTimeline);
}

// The height closes 5 percent of the gap to 0 on each call: -1, -0.95, -0.9025. The start height
// is added every time too, so a fin placed at 1 would drift towards 20 instead of settling at 0.
void PlaceableSharkFin::EvaluateSharkFinPosition(float patrolDelta) {
    const Vector3 offset(Data.PatrolCurveX.Evaluate(patrolDelta),
                         Lerp(GetOwner().GetLocalPosition().y, 0.f, SurfacingPerFrame),
                         Data.PatrolCurveZ.Evaluate(patrolDelta));
    GetOwner().SetLocalPosition(startLocalPosition + offset);
}

void PlaceableSharkFin::EvaluateSharkFinRotation(float delta, bool mirror) {
    // A mirrored fin runs its path backwards, so it is turned half round to face the way it swims.
    GetOwner().SetRotation(AngleAxis(Data.PatrolRotationY.Evaluate(delta) + (mirror ? 180.f : 0.f), Axis::Up));
}

void SharkFinController::OnEnter() {
    if (const std::optional<float> distance = FindNearDistance())
        Synchronise(*distance);
}

void SharkFinController::OnUpdate(float deltaTime) {
    // It would swim through whoever it has knocked down.
    if (RunnerModel->State == CharacterRunnerStateId::Dead)
        return;
    if (active) {
        Move(deltaTime);
    } else if (const std::optional<float> distance = FindNearDistance()) {
        // The character has come near within this frame. The longer that is, the further the fin has swum by its end.
        Synchronise(data->ActivationDistance);
        // At an activation distance of 50, a distance of 49.8 and a speed of 20, the fin is moved
        // on by 0.01 seconds. The frame time is the upper limit.
        if (RunnerModel->RealSpeed > 0)
            Move(std::min((data->ActivationDistance - *distance) / RunnerModel->RealSpeed, deltaTime));
    }
}

std::optional<float> SharkFinController::FindNearDistance() {
    const std::optional<float> distance = GetDistanceFromPlayer();
    return distance && *distance < data->ActivationDistance ? distance : std::nullopt;
}

void SharkFinController::Synchronise(float distance) {
    // A character at rest has no travel time, so the distance itself stands in and the division by
    // zero is avoided.
    const float time = RunnerModel->RealSpeed > 0 ? distance / RunnerModel->RealSpeed : distance;
    patrolDelta = std::fmod(time * data->SecondsPerPatrol, 1.f);
    active = true;
}

void SharkFinController::Move(float deltaTime) {
    // Without a patrol the fin does not surface either, as the height changes only with the
    // position.
    if (!data->Patrol)
        return;
    const bool isMirrored = WorldBlock->FlowState.Mirrored;
    // With 4 seconds per patrol, a frame of 0.1 adds 0.025, so 0.99 wraps to 0.015. One correction
    // is enough while a frame is shorter than a patrol, and the duration must not be 0.
    patrolDelta += (isMirrored ? -deltaTime : deltaTime) / data->SecondsPerPatrol;
    if (isMirrored && patrolDelta < 0)
        patrolDelta += 1;
    else if (!isMirrored && patrolDelta > 1)
        patrolDelta -= 1;
    view->EvaluateSharkFinPosition(patrolDelta);
    view->EvaluateSharkFinRotation(patrolDelta, isMirrored);
}

} // namespace Quenlo::Vantrel::Runner
