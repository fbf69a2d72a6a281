/*
 * Decides in each update, by distance alone, whether the player has taken a pickup, and animates
 * the pickup if not. The player's present and previous centres come from the record that
 * CollectibleHelperController shares, and the magnet test runs only when the plain one fails.
 * Derived kinds can replace the radius, the animation and what collecting does, while the flags
 * here stop updates after collection and remember the magnet's catch.
 */
#include "runner/placeables/pickups/CollectibleController.h"

#include "core/math/Scalars.h"
#include "runner/placeables/pickups/CollectibleHelperController.h"
#include "runner/world/generator/RunnerWorldGenerator.h"

namespace Quenlo::Vantrel::Runner {
namespace {

constexpr float Radius = 0.75f;
constexpr float MagnetDistance = 7;
constexpr float MagnetizedSpeed = 35;

// Both are multiples of the squared pick-up radius, and compared with squares.
constexpr float LongestUnsweptStep = 2;
constexpr float MagnetizedReach = 1.5f;

float Square(float value) {
    return value * value;
}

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
    if (CheckCollision() || (IsMagnetizable && CheckMagnetizedCollision(deltaTime)))
        Collect();
    else
        Animate(deltaTime);
}

float CollectibleController::GetCollisionDistance() const {
    return Radius;
}

bool CollectibleController::CheckCollision() const {
    const auto& shared = CollectibleHelperController::GetShared();
    const Vector3 toPickup = PlaceableTransform->GetPosition() - shared.PlayerCenter;
    const Vector3 wayBack = shared.PreviousPlayerCenter - shared.PlayerCenter;
    const float squaredReach = Square(GetCollisionDistance());
    const float step = SquaredLength(wayBack);
    // With the default radius the limit is 2 * 0.5625 = 1.125, so steps of up to about 1.06 units
    // are tested only at their end. A standing player also returns here, which keeps the division
    // below from dividing by zero.
    if (step <= LongestUnsweptStep * squaredReach)
        return SquaredLength(toPickup) <= squaredReach;

    // The fraction runs from 0 at the present centre to 1 at the previous one, and clamping keeps
    // the nearest point on the stretch really covered.
    const Vector3 nearest = wayBack * Clamp01(glm::dot(wayBack, toPickup) / step);
    return SquaredLength(toPickup - nearest) < squaredReach;
}

bool CollectibleController::CheckMagnetizedCollision(float deltaTime) {
    const Vector3& center = CollectibleHelperController::GetShared().PlayerCenter;
    const float squaredDistance = SquaredLength(PlaceableTransform->GetPosition() - center);
    if (squaredDistance >= Square(MagnetDistance))
        return false;
    if (!isMagnetized) {
        // The magnet's status is asked only until the catch. Pulling begins in the next update.
        isMagnetized = RunnerObjectsController->IsStatusActive(StatusEffectType::Magnet);
        return false;
    }
    Engine::SceneObject& object = GetViewObject();
    object.SetPosition(MoveTowards(object.GetPosition(), center, MagnetizedSpeed * deltaTime));
    // The distance was measured before the move, so a pickup that arrives by this move counts in a
    // later update.
    return squaredDistance < MagnetizedReach * Square(GetCollisionDistance());
}

void CollectibleController::Collect() {
    GetViewObject().SetActive(false);
    WorldGenerator->OnCollectibleCollected.Raise(PlaceableView);
    collected = true;
    Remove();
}

} // namespace Quenlo::Vantrel::Runner
