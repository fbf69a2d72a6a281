#pragma once

#include "runner/placeables/PlaceableController.h"
#include "runner/placeables/PlaceableWith.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel::Runner {

class RacoonThrowerData final : public PlaceableData {
    QN_TYPE(RacoonThrowerData, PlaceableData);

    float ActivationDistance = 0;
    /// From the thrower, on a block that is not mirrored.
    Vector3 HolePosition{0};
    /// In flights a second.
    float BarrelSpeed = 2;
    /// One that is shorter than the activation distance comes too late, and is never shown.
    float WarningDistance = 60;

    static void Describe(FieldTable<RacoonThrowerData>& table);
};

/// A raccoon who lobs a powder barrel onto the road. Its block needs a `PlaceableRoadWithHoles` for the hole to open.
class PlaceableRacoonThrower final : public PlaceableWith<RacoonThrowerData> {
    QN_TYPE(PlaceableRacoonThrower, PlaceableWith);

    /// Has a box collider of the hole's size.
    Ref<Engine::SceneObject> Hole;
    Ref<Engine::SceneObject> Barrel;
    /// The barrel has left his hands.
    Event<> OnThrowSignal;

    void OnSpawn() override;
    void Mirror();
    void PlayIdle();
    void ActivateWarning();
    void ThrowBarrel();
    /// For the timeline of the throw.
    void OnThrowAnimationSignal();
    void ExplodeBarrel();

    static void Describe(FieldTable<PlaceableRacoonThrower>& table);

private:
    Ref<Engine::Director> racoonIdleTimeline;
    Ref<Engine::Director> racoonThrowTimeline;
    Ref<Engine::Director> holeTimeline;
    Ref<Engine::SceneObject> warningSign;
    Ref<Engine::SceneObject> barrelHook;
};

/// Starts the throw, flies the barrel to its mark and tells the road of the hole.
class RacoonThrowerController final : public PlaceableController<PlaceableRacoonThrower> {
public:
    void OnEnter() override;
    void OnUpdate(float deltaTime) override;

private:
    enum class ThrowState { Idle, WaitingThrowSignal, Throwing, Complete };

    void CheckDistance();
    void ThrowBarrel();
    void MoveBarrel(float deltaTime);
    void CreateHole();

    ThrowState throwState = ThrowState::Idle;
    /// In the thrower's own space, which a re-centring of the world leaves as it is.
    Vector3 barrelStartPosition{0};
    /// The share of the flight that is done.
    float barrelTime = 0;
};

} // namespace Quenlo::Vantrel::Runner
