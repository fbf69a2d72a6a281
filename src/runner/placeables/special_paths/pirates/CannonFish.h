#pragma once

#include "runner/placeables/PlaceableWith.h"
#include "runner/placeables/movers/MoverController.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel::Runner {

class PlaceableCannonFishData final : public PlaceableData {
    QN_TYPE(PlaceableCannonFishData, PlaceableData);

    /// How far off the character is, half a second after the warnings start, and when the ball leaves.
    float WarningDistance = 0;
    float ShootDistance = 0;
    float ProjectileSpeed = 0;
    int WarningNumber = 5;
    float WarningSpacing = 7;

    static void Describe(FieldTable<PlaceableCannonFishData>& table);
};

/// A fish that spits one cannon ball down its lane.
class PlaceableCannonFish final : public PlaceableWith<PlaceableCannonFishData> {
    QN_TYPE(PlaceableCannonFish, PlaceableWith);

    /// The muzzle. Its back axis points at the character.
    Ref<Engine::SceneObject> CannonBallSpawn;

    void OnSpawn() override;
    void Shoot() const;

    static void Describe(FieldTable<PlaceableCannonFish>& table);

private:
    Ref<Engine::Director> shootTimeline;
};

/// Lays a row of warning signs, one a frame, as the character nears; then hides them, winds up and fires.
class CannonFishController final : public PlaceableController<PlaceableCannonFish> {
    void OnUpdate(float deltaTime) override;

    bool IsPlayerNearing(float distance);
    void ControlShooting(float deltaTime);
    void ControlWarnings();
    void ShootAnim();
    void OnCannonBallComplete(const Ref<Engine::SceneObject>& ball);
    void OnCannonWarningComplete(const Ref<Engine::SceneObject>& sign, int index);

    bool alreadyShoot = false;
    float shootTimer = 0;
    bool doingWarnings = false;
    int warningIndex = 0;
    std::vector<Ref<Engine::SceneObject>> warningSigns;
};

class PlaceableCannonFishProjectile final : public Placeable {
    QN_TYPE(PlaceableCannonFishProjectile, Placeable);

    float ProjectileSpeed = 0;

    void OnSpawn() override;
    void PlayImpactSound() const;

    static void Describe(FieldTable<PlaceableCannonFishProjectile>& table);

private:
    Ref<Engine::Director> timeline;
    Ref<Engine::Director> impactTimeline;
};

/// Rolls the ball down the block for a few seconds, through whatever it can destroy.
class CannonFishProjectileController final
    : public PlaceableController<PlaceableCannonFishProjectile, MoverController> {
    void OnUpdate(float deltaTime) override;
    void CheckObstacleCollision() const;

    float timer = 0;
};

} // namespace Quenlo::Vantrel::Runner
