#pragma once

#include "core/math/Curve.h"
#include "runner/placeables/PlaceableController.h"
#include "runner/placeables/PlaceableWith.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel::Runner {

class SharkFinData final : public PlaceableData {
    QN_TYPE(SharkFinData, PlaceableData);

    bool Patrol = true;
    float ActivationDistance = 0;
    /// Over the phase of a patrol, from 0 to 1: the offset from where the fin was placed, and its yaw in degrees.
    Curve PatrolCurveX;
    Curve PatrolCurveZ;
    Curve PatrolRotationY;
    float SecondsPerPatrol = 1;

    static void Describe(FieldTable<SharkFinData>& table);
};

/// A fin that waits under water, and surfaces as it begins to patrol. It must be placed at height 0.
class PlaceableSharkFin final : public PlaceableWith<SharkFinData> {
    QN_TYPE(PlaceableSharkFin, PlaceableWith);

    void OnSpawn() override;
    /// Each call also brings it a little nearer to the surface.
    void EvaluateSharkFinPosition(float patrolDelta);
    void EvaluateSharkFinRotation(float delta, bool mirror);

    static void Describe(FieldTable<PlaceableSharkFin>& table);

private:
    Ref<Engine::Director> patrolTimeline;
    Vector3 startLocalPosition{0};
};

/// Sends the fin round its patrol when the character comes near; on a mirrored block, the other way round.
class SharkFinController final : public PlaceableController<PlaceableSharkFin> {
public:
    void OnEnter() override;
    void OnUpdate(float deltaTime) override;

private:
    /// Nothing while the character is too far away to set the fin off.
    std::optional<float> FindNearDistance();
    /// The first phase follows from the time that the character needs to get here.
    void Synchronise(float distance);
    void Move(float deltaTime);

    float patrolDelta = 0;
    bool active = false;
};

} // namespace Quenlo::Vantrel::Runner
