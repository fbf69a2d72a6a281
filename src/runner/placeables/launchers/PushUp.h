#pragma once

#include "runner/characters/controller/TrackPushes.h"
#include "runner/placeables/PlaceableWith.h"
#include "runner/placeables/triggers/PlaceableTrigger.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel::Runner {

class PushUpData : public PlaceableData, public JumpArc {
    QN_TYPE(PushUpData, PlaceableData);

    static void Describe(FieldTable<PushUpData>& table);
};

/// A geyser, which throws whoever steps on it along an authored jump.
class PlaceablePushUp final : public PlaceableWith<PushUpData, PlaceableTrigger> {
    QN_TYPE(PlaceablePushUp, PlaceableWith);

    /// The jump starts where its object is.
    Ref<Engine::BoxCollider> ActivateCollider;

    /// These three do nothing without an idle timeline.
    void OnSpawn() override;
    void PlayIdle();
    void PlayPushUp();

    static void Describe(FieldTable<PlaceablePushUp>& table);

private:
    Ref<Engine::Director> idleTimeline;
    Ref<Engine::Director> pushTimeline;
};

/// Launches the character once, from the height that it has.
class PushUpController final : public PlaceableController<PlaceablePushUp, OneShotTriggerController> {
public:
    void OnEnter() override;
    void OnExit() override;

private:
    void Fire(Engine::SceneObject& runner) override;
};

class PushUpWithDistanceData final : public PushUpData {
    QN_TYPE(PushUpWithDistanceData, PushUpData);

    float ActivationDistance = 0;

    static void Describe(FieldTable<PushUpWithDistanceData>& table);
};

/// A geyser that is seen to erupt as the character comes near.
class PlaceablePushUpWithDistance final : public PlaceableWith<PushUpWithDistanceData, PlaceableTrigger> {
    QN_TYPE(PlaceablePushUpWithDistance, PlaceableWith);

    void OnSpawn() override;
    void PlayPushUp();

    static void Describe(FieldTable<PlaceablePushUpWithDistance>& table);

private:
    Ref<Engine::Director> idleTimeline;
    Ref<Engine::Director> pushTimeline;
};

/// Shows the push at a distance; the launch still waits for the trigger.
class PushUpWithDistanceController final
    : public PlaceableController<PlaceablePushUpWithDistance, OneShotTriggerController> {
public:
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

private:
    void Fire(Engine::SceneObject& runner) override;

    bool vfxActivated = false;
};

} // namespace Quenlo::Vantrel::Runner
