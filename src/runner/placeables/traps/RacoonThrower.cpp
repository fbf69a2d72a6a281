/*
 * Runs a barrel throw from idling to a new hole in the road. The controller starts the throw
 * animation and then waits; the animation's signal comes back through OnThrowSignal, and from
 * there the controller moves the barrel itself, frame by frame. When the flight is over it
 * announces the hole with NewRoadHole, which the road on the same block answers by laying itself
 * again. Until the signal comes, the barrel stays on its hook and no hole opens.
 */
#include "runner/placeables/traps/RacoonThrower.h"

#include "engine/physics/BoxCollider.h"
#include "runner/placeables/traps/RoadWithHoles.h"
#include "runner/world/generator/WorldBlock.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

using namespace Timeline::TimelineDirectorExtensions;

namespace {

/// Added to both distances of a placement.
constexpr float HeadStart = 12;
constexpr float LobHeight = 4;

} // namespace

void RacoonThrowerData::Describe(FieldTable<RacoonThrowerData>& table) {
    table.Field("activationDistance", &RacoonThrowerData::ActivationDistance);
    table.Field("holePosition", &RacoonThrowerData::HolePosition);
    table.Field("barrelSpeed", &RacoonThrowerData::BarrelSpeed);
    table.Field("warningDistance", &RacoonThrowerData::WarningDistance);
}

void PlaceableRacoonThrower::Describe(FieldTable<PlaceableRacoonThrower>& table) {
    table.Field("racoonIdleTimeline", &PlaceableRacoonThrower::racoonIdleTimeline).Required();
    table.Field("racoonThrowTimeline", &PlaceableRacoonThrower::racoonThrowTimeline).Required();
    table.Field("holeTimeline", &PlaceableRacoonThrower::holeTimeline).Required();
    table.Field("warningSign", &PlaceableRacoonThrower::warningSign).Required();
    table.Field("hole", &PlaceableRacoonThrower::Hole).Required();
    table.Field("barrel", &PlaceableRacoonThrower::Barrel).Required();
    table.Field("barrelHook", &PlaceableRacoonThrower::barrelHook).Required();
    table.Method("OnThrowAnimationSignal", &PlaceableRacoonThrower::OnThrowAnimationSignal);
}

void PlaceableRacoonThrower::OnSpawn() {
    Hole->SetLocalPosition(Data.HolePosition);
}

// Flips the side by negating x, so a second call would undo the first. OnSpawn has to set the
// placed position before this.
void PlaceableRacoonThrower::Mirror() {
    Hole->SetLocalPosition(Hole->GetLocalPosition() * Vector3(-1, 1, 1));
}

void PlaceableRacoonThrower::PlayIdle() {
    StopAndReset(*holeTimeline);
    warningSign->SetActive(false);
    racoonThrowTimeline->Stop();
    PlayFromStart(*racoonIdleTimeline);
    // The parent comes first, since the pose that follows is relative to it and puts the barrel
    // exactly on the hook.
    Barrel->SetParent(barrelHook);
    Barrel->SetLocalPose(Vector3(0), Quaternion(1, 0, 0, 0), Vector3(1));
    Barrel->SetActive(true);
}

void PlaceableRacoonThrower::ActivateWarning() {
    warningSign->SetActive(true);
}

void PlaceableRacoonThrower::ThrowBarrel() {
    racoonIdleTimeline->Stop();
    PlayFromStart(*racoonThrowTimeline);
}

void PlaceableRacoonThrower::OnThrowAnimationSignal() {
    // The barrel must be under the thrower before the event is raised: the controller's handler
    // reads its local position as a point in the thrower's space. Keeping the world pose stops it
    // from jumping as it leaves the hook.
    Barrel->SetParent(GetOwner(), Engine::Keep::WorldPose);
    OnThrowSignal.Raise();
}

void PlaceableRacoonThrower::ExplodeBarrel() {
    PlayFromStart(*holeTimeline);
    warningSign->SetActive(false);
}

void RacoonThrowerController::OnEnter() {
    if (WorldBlock->FlowState.Mirrored)
        view->Mirror();
    view->PlayIdle();
    Listen(view, &PlaceableRacoonThrower::OnThrowSignal, &RacoonThrowerController::ThrowBarrel);
}

void RacoonThrowerController::OnUpdate(float deltaTime) {
    if (throwState == ThrowState::Idle)
        CheckDistance();
    else if (throwState == ThrowState::Throwing)
        MoveBarrel(deltaTime);
}

void RacoonThrowerController::CheckDistance() {
    if (IsPlayerWithin(data->ActivationDistance + HeadStart)) {
        throwState = ThrowState::WaitingThrowSignal;
        view->ThrowBarrel();
    }
    // Checked while the state is still idle at the start of the update. With the default of 60 the
    // sign appears within 72 of the character.
    if (IsPlayerWithin(data->WarningDistance + HeadStart))
        view->ActivateWarning();
}

void RacoonThrowerController::ThrowBarrel() {
    barrelStartPosition = view->Barrel->GetLocalPosition();
    barrelTime = 0;
    throwState = ThrowState::Throwing;
}

void RacoonThrowerController::MoveBarrel(float deltaTime) {
    // The speed is a share of the flight per second, whatever the distance: at 2, the barrel lands
    // after half a second.
    barrelTime += data->BarrelSpeed * deltaTime;
    if (barrelTime < 1) {
        // Worked out afresh on each frame, so that both ends of the flight follow the thrower if
        // the world moves.
        const Vector3 start = GetViewObject().TransformPoint(barrelStartPosition);
        // Half a sine wave: no lift at either end, and the full 4 units at a share of 0.5.
        const float lift = LobHeight * std::sin(std::numbers::pi_v<float> * barrelTime);
        view->Barrel->SetPosition(glm::mix(start, view->Hole->GetPosition(), barrelTime) + Axis::Up * lift);
        return;
    }
    view->Barrel->SetActive(false);
    throwState = ThrowState::Complete;
    CreateHole();
}

void RacoonThrowerController::CreateHole() {
    Ref<PlaceableObstacleBehaviour> obstacle = view->Hole->GetComponent<PlaceableObstacleBehaviour>();
    // A component left from before is used again, so the hole does not gather a second one.
    if (!obstacle)
        obstacle = view->Hole->AddComponent<PlaceableObstacleBehaviour>();
    obstacle->IgnoreShield = true;
    // The listening road measures the collider when the event arrives, so the hole must already be
    // at its final position.
    TriggerRunnerEvent<RunnerEvent::NewRoadHole>(
        DynamicHole{.Collider = view->Hole->GetComponent<Engine::BoxCollider>(), .WorldBlock = WorldBlock});
    view->ExplodeBarrel();
}

} // namespace Quenlo::Vantrel::Runner
