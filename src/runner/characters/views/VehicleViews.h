#pragma once

#include "core/events/Event.h"
#include "runner/characters/controller/IBoostableView.h"
#include "runner/characters/views/VehicleRunnerWorldView.h"
#include "runner/placeables/triggers/TriggerData.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel {
class SimpleTimeline;
}

namespace Quenlo::Vantrel::Runner {

/// The boat of the pirates' special path, which shoots from its bow. Its rider and its rig have full timelines.
class PirateBoatWorldView final : public VehicleRunnerWorldView {
    QN_TYPE(PirateBoatWorldView, VehicleRunnerWorldView);

    void Init() override;
    void OnProjectileShoot() override;
    void SetChasePhase(bool enable);

private:
    Ref<Engine::SceneObject> GetProjectileJoint() const override;
    void ShowGrounded(bool isGrounded) override;

    Ref<Engine::Director> groundedTimeline;
};

/// The motorbike of the prehistoric special path, whose rider throws with the right hand, the quicker the faster it
/// goes. It tips back as it climbs a ramp. Its rider and its rig have simple timelines.
class PrehistoricMotorbikeWorldView : public VehicleRunnerWorldView, public IBoostableView {
    QN_TYPE(PrehistoricMotorbikeWorldView, VehicleRunnerWorldView);

    void Init() override;
    void SetRunSpeed(float runnerSpeed) override;
    void OnSpeedPadBoost(bool activate) override;

    static void Describe(FieldTable<PrehistoricMotorbikeWorldView>& table);

private:
    Ref<Engine::SceneObject> GetProjectileJoint() const override;
    void ShowGrounded(bool isGrounded) override;
    void LateUpdate() override;

    Vector3 lastPosition;
    /// Degrees, upwards.
    float pitch = 0;
    bool isOnGround = true;

    /// At the slowest and at the fastest speed of a run.
    float minShootAnimationSpeedMultiplier = 1;
    float maxShootAnimationSpeedMultiplier = 1;
    Ref<SimpleTimeline> groundedSimpleTimeline;
};

/// Gorvo's motorbike, which the movement triggers on its way steer.
class GorvoMotorbikeWorldView final : public PrehistoricMotorbikeWorldView, public IMovementActionListener {
    QN_TYPE(GorvoMotorbikeWorldView, PrehistoricMotorbikeWorldView);

    /// With whether the trigger's block is mirrored, and the height of a jump.
    Event<MovementAction, bool, float> OnMovementAction;

    void SetRunSpeed(float) override {}
    void OnHit();

    void OnMovementActionTriggered(MovementAction action, bool isMirrored, float jumpHeight) override {
        OnMovementAction.Raise(action, isMirrored, jumpHeight);
    }
};

/// A rider's simple timelines are a template of their own, and cannot link to the view that they end up in. They call
/// this instead, which finds it above itself.
class VehicleProjectileRelay final : public Engine::Component {
    QN_TYPE(VehicleProjectileRelay, Component);

    static void Describe(FieldTable<VehicleProjectileRelay>& table);

private:
    void OnProjectileLoad();
    void OnProjectileShoot();
};

} // namespace Quenlo::Vantrel::Runner
