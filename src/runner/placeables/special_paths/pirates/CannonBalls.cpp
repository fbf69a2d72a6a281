/*
 * Times and flies a cannon ball from the ship to a spot on the character's way, and lets the
 * character shoot back with balls it picks up. The projectile's controller goes from waiting to
 * warning, flying and impact. The first two steps depend on how soon the character will reach the
 * spot at its present speed, so that it and the ball arrive together. The view only shows what the
 * controller decides, and without a ship the updates do nothing.
 */
#include "runner/placeables/special_paths/pirates/CannonBalls.h"

#include "core/math/Rotations.h"
#include "core/math/Scalars.h"
#include "engine/physics/BoxCollider.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerDriver.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/placeables/special_paths/pirates/GorvoShip.h"
#include "runner/world/projectiles/ProjectileSystemController.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

using namespace Engine;
namespace Directors = Timeline::TimelineDirectorExtensions;

namespace {

/// This near to the spot, the character counts as on it.
constexpr float SpotRadius = 1;
constexpr float ArcScale = 2;
constexpr float TumbleDegrees = 60;

// A speed of 14 gives 2, 18 gives 1, and another such as 16 gives -2, which bends the flight to
// the other side. OnEnter reads it once, so a later change of speed doesn't alter the curve.
float GetSwerveAtSpeed(float speed) {
    if (speed == 14)
        return 2;
    return speed == 18 ? 1 : -2;
}

} // namespace

void GorvoShipProjectileData::Describe(FieldTable<GorvoShipProjectileData>& table) {
    table.Field("projectileTime", &GorvoShipProjectileData::ProjectileTime);
    table.Field("warningTime", &GorvoShipProjectileData::WarningTime);
}

void PlaceableGorvoShipProjectile::Describe(FieldTable<PlaceableGorvoShipProjectile>& table) {
    using Self = PlaceableGorvoShipProjectile;
    table.Field("projectile", &Self::Projectile).Required();
    table.Field("projectileCollider", &Self::ProjectileCollider).Required();
    table.Field("projectileHCurve", &Self::ProjectileHCurve);
    table.Field("projectileVCurve", &Self::ProjectileVCurve);
    table.Field("warning", &Self::warning).Required();
    table.Field("warningTimeline", &Self::warningTimeline).Required();
    table.Field("flyingTimeline", &Self::flyingTimeline).Required();
    table.Field("waterImpactTimeline", &Self::waterImpactTimeline).Required();
    table.Field("playerImpactTimeline", &Self::playerImpactTimeline).Required();
}

// Clears what an earlier use may have left. The ball needs its local position zeroed because
// MoveTo places it in world space.
void PlaceableGorvoShipProjectile::Reset() const {
    for (const Ref<Director>& timeline : {warningTimeline, flyingTimeline, waterImpactTimeline, playerImpactTimeline})
        timeline->Stop();
    warning->SetActive(false);
    Projectile->SetActive(false);
    Projectile->SetLocalPosition(Vector3(0));
    ProjectileCollider->SetEnabled(false);
}

void PlaceableGorvoShipProjectile::Warning() const {
    warning->SetActive(true);
    Directors::PlayFromStart(*warningTimeline);
}

void PlaceableGorvoShipProjectile::Fire() const {
    Directors::PlayFromStart(*flyingTimeline);
    Projectile->SetActive(true);
}

void PlaceableGorvoShipProjectile::MoveTo(const Vector3& position, const Quaternion& rotation) const {
    Projectile->SetPosition(position);
    Projectile->SetRotation(rotation);
    // Only the ball tumbles: the boat would run up the slanted side of its box, and over it.
    ProjectileCollider->GetOwner().SetRotation(GetOwner().GetRotation());
    // Higher up it touches no boat on the water, and in a long frame it would hang in the way of one that jumps.
    const float height = position.y - GetOwner().GetPosition().y;
    ProjectileCollider->SetEnabled(height < CharacterRunnerDriver::ObstacleRayHeight);
}

void PlaceableGorvoShipProjectile::OnWaterImpact() const {
    flyingTimeline->Stop();
    Directors::PlayFromStart(*waterImpactTimeline);
}

void PlaceableGorvoShipProjectile::OnPlayerImpact() const {
    flyingTimeline->Stop();
    Directors::PlayFromStart(*playerImpactTimeline);
}

void GorvoShipProjectileController::OnEnter() {
    view->Reset();
    shipController = GorvoShipController::Find(*RunnerObjectsController);
    speedMultiplier = GetSwerveAtSpeed(RunnerModel->RealSpeed);
    ListenToRun(&GorvoShipProjectileController::OnRunnerEvent);
}

void GorvoShipProjectileController::OnUpdate(float deltaTime) {
    if (!shipController)
        return;
    // At most one state is passed in an update, so even after a long frame the warning comes
    // before the shot.
    if (shootState == ShootState::Waiting && IsPlayerDueWithin(data->WarningTime)) {
        view->Warning();
        shootState = ShootState::Warning;
    } else if (shootState == ShootState::Warning && IsPlayerDueWithin(data->ProjectileTime)) {
        Fire();
    } else if (shootState == ShootState::Flying && deltaTime > 0) {
        Fly(deltaTime);
    }
}

void GorvoShipProjectileController::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument&) {
    // A death less than 1 from the spot is taken as this ball's hit. The impact state then ends
    // the flight, so no splash follows.
    if (event != RunnerEvent::PlayerDeath || GetPlayerDistance() >= SpotRadius)
        return;
    shootState = ShootState::Impact;
    view->OnPlayerImpact();
}

float GorvoShipProjectileController::GetPlayerDistance() const {
    return glm::distance(RunnerModel->Position, GetViewObject().GetPosition());
}

bool GorvoShipProjectileController::IsPlayerDueWithin(float seconds) const {
    // At speed 14 with 2 seconds to go, the character is due once it is nearer than 14 * 2 + 1 =
    // 29.
    return GetPlayerDistance() < RunnerModel->RealSpeed * seconds + SpotRadius;
}

void GorvoShipProjectileController::Fire() {
    const Vector3 cannon = shipController->OnProjectileInRange();
    // Measured from the spot to the cannon, so Fly can shrink it to nothing as the ball comes in.
    toCannon = cannon - GetViewObject().GetPosition();
    fishOrientation = LookRotation(RunnerModel->Position - cannon);
    // After a long frame it is late, and would come down behind the boat.
    const float lateBy = RunnerModel->RealSpeed * data->ProjectileTime + SpotRadius - GetPlayerDistance();
    // The flight starts part of the way through. At speed 14 with a flight of 2 seconds the shot
    // is due at 29, so at 22 it is 7 late and starts at 0.5 seconds. The lower limit of 1 keeps a
    // standing character from causing a division by zero.
    shootTime = lateBy / std::max(RunnerModel->RealSpeed, 1.f);
    shootState = ShootState::Flying;
    view->Projectile->SetPosition(cannon);
    view->Fire();
}

void GorvoShipProjectileController::Fly(float deltaTime) {
    shootTime += deltaTime;
    const float progress = Clamp01(shootTime / data->ProjectileTime);
    // These axes belong to the line of flight, not to the world: one points back to the cannon,
    // one lies level across the line, and one stands upright to both. The curves bend the path
    // along the last two.
    const Vector3 back = Normalized(toCannon);
    const Vector3 sideways = glm::cross(Axis::Up, back);
    const Vector3 upwards = glm::cross(back, sideways);

    // The straight part runs from the cannon at progress 0 to the spot at 1, and the two curves
    // are added to it.
    view->MoveTo(GetViewObject().GetPosition() + toCannon * (1 - progress) +
                     sideways * (view->ProjectileHCurve.Evaluate(progress) * speedMultiplier) +
                     upwards * (view->ProjectileVCurve.Evaluate(progress) * ArcScale),
                 fishOrientation * AngleAxis(progress * TumbleDegrees, sideways));
    if (shootTime > data->ProjectileTime) {
        shootState = ShootState::Impact;
        view->OnWaterImpact();
        // The collider may not have met the boat in the frames drawn, so the stretch covered in
        // this last one is checked by hand.
        if (HasHitInPassing(deltaTime)) {
            CharacterRunnerCollision collision{.Collider = view->ProjectileCollider, .Type = CollisionType::Front};
            CharacterController->OnCollision(collision);
        }
    }
}

bool GorvoShipProjectileController::HasHitInPassing(float deltaTime) {
    const PathFollower& runner = RunnerModel->PathFollower;
    const PathFollower& spot = GetPathFollower();
    const float passedBy = runner.Distance - spot.Distance;
    const float way = passedBy + SpotRadius;
    // Only a boat that crossed the spot within this frame can be hit. At speed 14 a frame of 0.2
    // seconds covers 2.8: a boat 2 past the spot is checked over a way of 3, while one 3 past had
    // gone by before. One that is 1 or more short of the spot has no way to check.
    if (RunnerModel->NoCrashMode || runner.WorldBlock != spot.WorldBlock || way <= 0 ||
        passedBy >= RunnerModel->RealSpeed * deltaTime)
        return false;
    const Vector3 forward = RunnerModel->Rotation * Axis::Forward;
    const Vector3 bow = RunnerModel->Position + Axis::Up * CharacterRunnerDriver::ObstacleRayHeight;
    // The ray starts that way behind the bow and ends the usual ray length ahead of it, which
    // covers the ground just passed.
    return view->ProjectileCollider->GetBox()
        .FindEntry({bow - forward * way, forward}, way + CharacterRunnerDriver::ObstacleRayLength)
        .has_value();
}

void CanonBallProjectilePickableController::OnPickedUp() {
    // Kept in a member because OnTargetHit needs the ship later, when the shot arrives.
    gorvoShipController = GorvoShipController::Find(*RunnerObjectsController);
    if (gorvoShipController)
        CharacterController->ShootProjectile(gorvoShipController->GetTarget(), nullptr,
                                             {this, &CanonBallProjectilePickableController::OnTargetHit});
}

void CanonBallProjectilePickableController::OnTargetHit() {
    // Only the impact needs the ship; the payment is made either way.
    if (gorvoShipController)
        gorvoShipController->OnImpact();
    PayForHitOnGorvo(*this);
}

} // namespace Quenlo::Vantrel::Runner
