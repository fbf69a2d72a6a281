/*
 * Takes a column from hidden to standing to felled, and then rolls it along the track. Until it is
 * felled, updates only test the distance; afterwards they move it, play the pass-by once, and
 * despawn it when it is behind or the track ends. The fall itself runs on a timeline, which calls
 * back into the view, and rolling waits for that call.
 */
#include "runner/placeables/movers/RollingColumn.h"

#include "core/math/Rotations.h"
#include "engine/scene/Time.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/game_path/WorldPathUtils.h"
#include "runner/placeables/PlaceableUtils.h"
#include "runner/world/generator/WorldBlock.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

using namespace Timeline::TimelineDirectorExtensions;

namespace {

constexpr float ActivationDistance = 20;
constexpr float DeactivationDistance = 4.472136f;

} // namespace

void RollingColumnData::Describe(FieldTable<RollingColumnData>& table) {
    table.Field("startTriggerDistance", &RollingColumnData::StartTriggerDistance);
    table.Field("speed", &RollingColumnData::Speed);
    table.Field("fallFromOppositeSide", &RollingColumnData::FallFromOppositeSide);
}

void PlaceableRollingColumn::Describe(FieldTable<PlaceableRollingColumn>& table) {
    table.Field("passByTriggerDistance", &PlaceableRollingColumn::PassByTriggerDistance);
    table.Field("speedCurve", &PlaceableRollingColumn::speedCurve);
    table.Field("fallingTimeline", &PlaceableRollingColumn::fallingTimeline).Required();
    table.Field("movingTimeline", &PlaceableRollingColumn::movingTimeline).Required();
    table.Field("landingTimeline", &PlaceableRollingColumn::landingTimeline).Required();
    table.Field("passByTimeline", &PlaceableRollingColumn::passByTimeline);
    table.Method("OnRollingColumnLanded", &PlaceableRollingColumn::OnRollingColumnLanded);
    table.Method("OnRollingColumnStartRotating", &PlaceableRollingColumn::OnRollingColumnStartRotating);
}

void PlaceableRollingColumn::Initialize() {
    movingTime = 0;
    moving = false;
    movingTimeline->Stop();
    StopAndReset(*fallingTimeline);
}

void PlaceableRollingColumn::Activate() {
    PlayFromStart(*fallingTimeline);
}

void PlaceableRollingColumn::SetAnimationSpeed(float deltaTime) {
    if (moving)
        movingTime += deltaTime;
}

float PlaceableRollingColumn::GetSpeed(float timeFactor) const {
    // The curve is read at the rolled time multiplied by the factor. After 1.5 seconds at a factor
    // of 1, a curve value of 0.5 and a Speed of 8 give 4 units a second.
    return speedCurve.Evaluate(movingTime * timeFactor) * Data.Speed;
}

void PlaceableRollingColumn::PlayPassByTimeline() {
    if (passByTimeline)
        PlayFromStart(*passByTimeline);
}

void PlaceableRollingColumn::OnRollingColumnLanded() {
    // Until the fall's timeline calls this, IsMoving is false and the felled column keeps its
    // place. The rolled time also starts to count here.
    moving = true;
    PlayFromStart(*landingTimeline);
}

void PlaceableRollingColumn::OnRollingColumnStartRotating() {
    movingTimeline->Play();
}

void RollingColumnController::OnEnter() {
    MoverController::OnEnter();
    Engine::SceneObject& column = GetViewObject();
    column.SetActive(false);
    Vector3 scale = column.GetLocalScale();
    // Sets the sign and keeps the size, so a view that still has a negative scale from earlier use
    // comes out right. Opposite side on a mirrored block gives true != true, and so a positive x.
    scale.x = std::copysign(scale.x, data->FallFromOppositeSide != WorldBlock->FlowState.Mirrored ? -1.f : 1.f);
    column.SetLocalScale(scale);
}

void RollingColumnController::OnUpdate(float deltaTime) {
    if (Stopped)
        return;
    if (stage == Stage::Felled)
        Roll(deltaTime);
    else if (const std::optional<float> distance = TestDistance())
        Approach(*distance);
}

void RollingColumnController::OnExit() {
    if (view)
        PlaceableUtils::ParkPassengers(GetViewObject());
}

void RollingColumnController::Approach(float distance) {
    // Showing and falling each put it further on, by as many units as the character is seconds away.
    const float lead = GetSecondsToRun(distance);
    if (stage == Stage::Hidden && distance < ActivationDistance) {
        const PathPoint point = TryAdvance(lead);
        if (!point.Valid)
            return;
        GetViewObject().SetActive(true);
        PlaceAt(point);
        view->Initialize();
        stage = Stage::Standing;
    }
    // No else here: a column can show and fall in the same test. TryAdvance has to come last,
    // because it moves the follower; earlier in the condition it would push the column on with
    // every test. The view is not placed anew until it rolls.
    if (stage == Stage::Standing && distance < data->StartTriggerDistance && TryAdvance(lead).Valid) {
        view->Activate();
        stage = Stage::Felled;
    }
}

void RollingColumnController::Roll(float deltaTime) {
    view->SetAnimationSpeed(deltaTime);
    if (view->IsMoving())
        PlaceAt(WorldPathUtils::Advance(pathFollower, view->GetSpeed(Engine::Time::GetTimeScale()) * deltaTime));
    // PlaceAt calls Despawn when the track runs out, and a column that is due to go needs no
    // further tests.
    if (NeedsToRemove)
        return;

    const float distance = glm::distance(RunnerModel->Position, GetViewObject().GetPosition());
    if (distance < view->PassByTriggerDistance && !std::exchange(passedBy, true))
        view->PlayPassByTimeline();
    if (TestBehind(DeactivationDistance))
        Despawn();
}

void RollingColumnController::PlaceAt(const PathPoint& point) {
    if (!point.Valid)
        return Despawn();
    GetViewObject().SetPosition(GetPositionInLane(point));
    GetViewObject().SetRotation(LookRotation(-point.Direction, point.Up));
    // Here the speed only matters as above zero or not: a column without any stays with its first
    // block.
    if (pathFollower.WorldBlock != WorldBlock && view->GetSpeed(Engine::Time::GetDeltaTime()) > 0)
        JoinBlockBeneath();
}

void RollingColumnController::JoinBlockBeneath() {
    // Updating the member makes the test in PlaceAt pass once per block. Keeping the world pose
    // prevents a jump when the parent changes.
    WorldBlock = pathFollower.WorldBlock;
    GetViewObject().SetParent(WorldBlock->BlockRoot, Engine::Keep::WorldPose);
}

} // namespace Quenlo::Vantrel::Runner
