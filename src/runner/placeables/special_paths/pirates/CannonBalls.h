#pragma once

#include "core/math/Curve.h"
#include "runner/placeables/PlaceableWith.h"
#include "runner/placeables/special_paths/PickableController.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel::Runner {

class GorvoShipController;

/// Both are seconds before the character gets to the spot.
class GorvoShipProjectileData final : public PlaceableData {
    QN_TYPE(GorvoShipProjectileData, PlaceableData);

    float ProjectileTime = 1;
    float WarningTime = 3;

    static void Describe(FieldTable<GorvoShipProjectileData>& table);
};

/// The spot where one of Gorvo's cannon balls comes down: its warning, and the ball.
class PlaceableGorvoShipProjectile final : public PlaceableWith<GorvoShipProjectileData> {
    QN_TYPE(PlaceableGorvoShipProjectile, PlaceableWith);

    Ref<Engine::SceneObject> Projectile;
    Ref<Engine::BoxCollider> ProjectileCollider;
    /// Over the flight, from 0 to 1: how far the ball strays from the straight line, sideways and upwards.
    Curve ProjectileHCurve;
    Curve ProjectileVCurve;

    void Reset() const;
    void Warning() const;
    void Fire() const;
    void MoveTo(const Vector3& position, const Quaternion& rotation) const;
    void OnWaterImpact() const;
    void OnPlayerImpact() const;

    static void Describe(FieldTable<PlaceableGorvoShipProjectile>& table);

private:
    Ref<Engine::SceneObject> warning;
    Ref<Engine::Director> warningTimeline;
    Ref<Engine::Director> flyingTimeline;
    Ref<Engine::Director> waterImpactTimeline;
    Ref<Engine::Director> playerImpactTimeline;
};

/// Warns, has the ship fire, and lands the ball just as the character arrives. Without a ship it does nothing.
class GorvoShipProjectileController final : public PlaceableController<PlaceableGorvoShipProjectile> {
    enum class ShootState { Waiting, Warning, Flying, Impact };

    void OnEnter() override;
    void OnUpdate(float deltaTime) override;
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);

    float GetPlayerDistance() const;
    bool IsPlayerDueWithin(float seconds) const;
    void Fire();
    void Fly(float deltaTime);
    /// The character was on the spot as the ball came down, within one long frame, and has neither steered away nor
    /// jumped.
    bool HasHitInPassing(float deltaTime);

    Ref<GorvoShipController> shipController;
    ShootState shootState = ShootState::Waiting;
    /// From the landing spot to the cannon at the shot, so that a re-centring leaves it true.
    Vector3 toCannon{0};
    Quaternion fishOrientation{1, 0, 0, 0};
    float shootTime = 0;
    /// Scales the sideways curve.
    float speedMultiplier = 1;
};

/// A cannon ball that the boat picks up and fires at Gorvo's ship.
class PlaceableCannonBallProjectilePickable final : public PlaceableTrigger {
    QN_TYPE(PlaceableCannonBallProjectilePickable, PlaceableTrigger);
};

class CanonBallProjectilePickableController final
    : public PlaceableController<PlaceableCannonBallProjectilePickable, PickableController> {
    void OnPickedUp() override;
    void OnTargetHit();

    Ref<GorvoShipController> gorvoShipController;
};

} // namespace Quenlo::Vantrel::Runner
