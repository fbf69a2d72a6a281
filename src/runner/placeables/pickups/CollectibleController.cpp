#include "runner/placeables/pickups/CollectibleController.h"

#include "core/math/Scalars.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/placeables/pickups/CollectibleHelperController.h"
#include "runner/world/generator/RunnerWorldGenerator.h"

namespace Quenlo::Vantrel::Runner {
namespace {

constexpr float Radius = 0.75f;
/// Squared.
constexpr float MagnetDistance = 7 * 7;
constexpr float MagnetizedSpeed = 35;

// Both are multiples of the squared pick-up radius.
constexpr float LongestUnsweptStep = 2;
constexpr float MagnetizedReach = 1.5f;

float SquaredLength(const Vector3& vector) {
    return glm::dot(vector, vector);
}

} // namespace

void CollectibleController::OnEnter() {
    PlaceableTransform = GetViewObject();
    WorldGenerator->OnCollectibleGenerated.Raise(PlaceableView);
}

void CollectibleController::OnUpdate(float deltaTime) {
    if (collected)
        return;
    // What the magnet has caught by the time of a crash still arrives.
    const bool isReached = !IsCharacterDead() && CheckCollision();
    if (isReached || (IsMagnetizable && CheckMagnetizedCollision(deltaTime)))
        Collect();
    else
        Animate(deltaTime);
}

void CollectibleController::CollectIfOnItsWay() {
    if (isMagnetized && !collected && GetRunnerDistance() < MagnetDistance)
        Collect();
}

float CollectibleController::GetCollisionDistance() const {
    return Radius * Radius;
}

bool CollectibleController::IsCharacterDead() const {
    return RunnerModel->State == CharacterRunnerStateId::Dead;
}

bool CollectibleController::CheckCollision() const {
    const auto& shared = CollectibleHelperController::GetShared();
    const Vector3 toPickup = PlaceableTransform->GetPosition() - shared.PlayerCenter;
    const Vector3 wayBack = shared.PreviousPlayerCenter - shared.PlayerCenter;
    const float collisionDistance = GetCollisionDistance();
    const float step = SquaredLength(wayBack);
    if (step <= LongestUnsweptStep * collisionDistance)
        return SquaredLength(toPickup) <= collisionDistance;

    const Vector3 nearest = wayBack * Clamp01(glm::dot(wayBack, toPickup) / step);
    return SquaredLength(toPickup - nearest) < collisionDistance;
}

float CollectibleController::GetRunnerDistance() const {
    return SquaredLength(PlaceableTransform->GetPosition() - CollectibleHelperController::GetShared().PlayerCenter);
}

bool CollectibleController::CheckMagnetizedCollision(float deltaTime) {
    const float runnerDistance = GetRunnerDistance();
    if (runnerDistance >= MagnetDistance)
        return false;
    if (!isMagnetized) {
        isMagnetized = RunnerObjectsController->IsStatusActive(StatusEffectType::Magnet) && !IsCharacterDead();
        return false;
    }
    Engine::SceneObject& object = GetViewObject();
    const Vector3& center = CollectibleHelperController::GetShared().PlayerCenter;
    object.SetPosition(MoveTowards(object.GetPosition(), center, MagnetizedSpeed * deltaTime));
    return runnerDistance < MagnetizedReach * GetCollisionDistance();
}

void CollectibleController::Collect() {
    GetViewObject().SetActive(false);
    WorldGenerator->OnCollectibleCollected.Raise(PlaceableView);
    collected = true;
    Remove();
}

} // namespace Quenlo::Vantrel::Runner
