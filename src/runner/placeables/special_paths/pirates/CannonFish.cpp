/*
 * Runs a fish that warns the character, winds up and sends one ball down the lane, and then runs
 * the ball. CannonFishController asks the pool for warning signs and later for the ball, and
 * finishes each in a callback that parents, places and registers it. Distance to the character
 * starts both stages; after that a timer decides when the ball is asked for. The ball has its own
 * controller, which moves it, breaks destroyable obstacles ahead and despawns it when its time is
 * up.
 */
#include "runner/placeables/special_paths/pirates/CannonFish.h"

#include "engine/physics/Physics.h"
#include "model/config/settings/GameLayers.h"
#include "runner/characters/controller/CharacterRunnerDriver.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/placeables/props/Destroyable.h"
#include "runner/world/generator/RunnerPlaceablesPool.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/generator/WorldBlock.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

namespace Quenlo::Vantrel::Runner {

using namespace Engine;
namespace Directors = Timeline::TimelineDirectorExtensions;

namespace {

constexpr std::string_view CannonBallPlaceableId = "obs_Pirates_Climb_1x1x1_CannonFishProjectile";
constexpr std::string_view CannonBallWarningId = "obs_Pirates_Climb_1x1x1_CannonFishWarning";

constexpr float WindUpSeconds = 0.5f;
constexpr float RollingSeconds = 4;
/// How far ahead of its centre the ball smashes things.
constexpr float BallReach = 1;

} // namespace

void PlaceableCannonFishData::Describe(FieldTable<PlaceableCannonFishData>& table) {
    using Self = PlaceableCannonFishData;
    table.Field("warningDistance", &Self::WarningDistance);
    table.Field("shootDistance", &Self::ShootDistance);
    table.Field("projectileSpeed", &Self::ProjectileSpeed);
    table.Field("warningNumber", &Self::WarningNumber);
    table.Field("warningSpacing", &Self::WarningSpacing);
}

void PlaceableCannonFish::Describe(FieldTable<PlaceableCannonFish>& table) {
    table.Field("cannonBallSpawn", &PlaceableCannonFish::CannonBallSpawn).Required();
    table.Field("shootTimeline", &PlaceableCannonFish::shootTimeline).Required();
}

void PlaceableCannonFish::OnSpawn() {
    Directors::StopAndReset(*shootTimeline);
}

void PlaceableCannonFish::Shoot() const {
    shootTimeline->Play();
}

void CannonFishController::OnUpdate(float deltaTime) {
    ControlShooting(deltaTime);
    if (!alreadyShoot)
        ControlWarnings();
}

// Adds the ground that the character covers during the wind-up, so that the ball leaves at about
// the distance set in the data. With a ShootDistance of 30 and a speed of 10 the answer turns true
// at 35, and half a second later the character is 30 away.
bool CannonFishController::IsPlayerNearing(float distance) {
    return IsPlayerWithin(distance + WindUpSeconds * RunnerModel->RealSpeed);
}

void CannonFishController::ControlShooting(float deltaTime) {
    if (!alreadyShoot) {
        if (IsPlayerNearing(data->ShootDistance))
            ShootAnim();
    } else if (shootTimer < WindUpSeconds) {
        // This branch closes once the timer reaches the wind-up time, so the ball is asked for
        // once per controller.
        shootTimer += deltaTime;
        if (shootTimer >= WindUpSeconds)
            WorldGenerator->PlaceablesPool->Spawn(CannonBallPlaceableId, CommandPriority::Normal,
                                                  {this, &CannonFishController::OnCannonBallComplete});
    }
}

void CannonFishController::ShootAnim() {
    alreadyShoot = true;
    view->Shoot();

    // A sign that has played to its end is back in the pool, and may be another fish's by now.
    for (const Ref<SceneObject>& sign : std::exchange(warningSigns, {}))
        if (sign && sign->GetParent() == view->CannonBallSpawn)
            sign->SetActive(false);
}

void CannonFishController::ControlWarnings() {
    if (!doingWarnings) {
        doingWarnings = IsPlayerNearing(data->WarningDistance);
    } else if (warningIndex < data->WarningNumber) {
        // The index is copied as the sign is asked for, so each sign keeps its own place in the
        // row even if its callback runs late.
        const auto lay = [this, index = warningIndex++](const Ref<SceneObject>& sign) {
            OnCannonWarningComplete(sign, index);
        };
        WorldGenerator->PlaceablesPool->Spawn(CannonBallWarningId, CommandPriority::Instant, {this, lay});
    }
}

void CannonFishController::OnCannonBallComplete(const Ref<SceneObject>& ball) {
    // Parent first, world pose after: the ball starts at the muzzle, but from then on it is
    // carried by the block and not by the fish.
    ball->SetParent(WorldBlock->BlockRoot);
    ball->SetPosition(view->CannonBallSpawn->GetPosition());
    ball->SetRotation(view->CannonBallSpawn->GetRotation());
    ball->SetActive(true);
    const auto projectile = ball->GetComponent<PlaceableCannonFishProjectile>();
    projectile->ProjectileSpeed = data->ProjectileSpeed;
    projectile->OnSpawn();
    WorldGenerator->OnPlaceableCreated(projectile, WorldBlock);
    view->Shoot();
}

void CannonFishController::OnCannonWarningComplete(const Ref<SceneObject>& sign, int index) {
    // Counted from one, so that no sign sits on the muzzle itself: with a spacing of 7 the first
    // lies 7 away and the fifth 35.
    const float distance = data->WarningSpacing * static_cast<float>(index + 1);
    sign->SetParent(view->CannonBallSpawn);
    sign->SetLocalPose(-Axis::Forward * distance, Quaternion(1, 0, 0, 0), Vector3(1));
    sign->SetActive(true);
    warningSigns.push_back(sign);
    const auto placeable = sign->GetComponent<Placeable>();
    placeable->OnSpawn();
    WorldGenerator->OnPlaceableCreated(placeable, WorldBlock);
}

void PlaceableCannonFishProjectile::Describe(FieldTable<PlaceableCannonFishProjectile>& table) {
    table.Field("timeline", &PlaceableCannonFishProjectile::timeline).Required();
    table.Field("impactTimeline", &PlaceableCannonFishProjectile::impactTimeline).Required();
}

void PlaceableCannonFishProjectile::OnSpawn() {
    timeline->Play();
    // A ball from the pool may still be playing the impact of its last roll.
    impactTimeline->Stop();
}

void PlaceableCannonFishProjectile::PlayImpactSound() const {
    Directors::PlayFromStart(*impactTimeline);
}

void CannonFishProjectileController::OnUpdate(float deltaTime) {
    if (Stopped)
        return;
    SceneObject& ball = GetViewObject();
    // The step is taken in the parent's space, so the ball keeps its lane when the block itself is
    // moved.
    ball.SetLocalPosition(ball.GetLocalPosition() - Axis::Forward * (view->ProjectileSpeed * deltaTime));
    CheckObstacleCollision();
    timer += deltaTime;
    if (timer > RollingSeconds)
        Despawn();
}

void CannonFishProjectileController::CheckObstacleCollision() const {
    const SceneObject& ball = GetViewObject();
    const auto hit =
        Physics::Raycast({ball.GetPosition(), -ball.GetForward()}, BallReach, MaskOf(GameLayers::Obstacles));
    const auto destroyable = hit ? hit->Collider->GetOwner().GetComponent<PlaceableDestroyable>() : nullptr;
    // An obstacle that cannot be destroyed is ignored, and the ball rolls on.
    if (!destroyable)
        return;
    destroyable->TriggerImpact();
    const SceneObject& block = *WorldBlock->BlockRoot;
    // Compared along the block's length, so that a smash behind the character stays silent: with
    // the hit at 20 the sound plays for a character at 12, but not for one at 25.
    if (block.InverseTransformPoint(RunnerModel->Position).z < block.InverseTransformPoint(hit->Point).z)
        view->PlayImpactSound();
}

} // namespace Quenlo::Vantrel::Runner
