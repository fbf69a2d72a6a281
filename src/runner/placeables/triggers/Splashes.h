#pragma once

#include "runner/placeables/PlaceableController.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel {
class CollisionEventsComponent;
}

namespace Quenlo::Vantrel::Runner {

/// Shallow water.
class PlaceableSplashTrigger final : public Placeable {
    QN_TYPE(PlaceableSplashTrigger, Placeable);

    /// A runner has come into the water, or left it.
    Event<> OnTriggerEnterAction;
    Event<> OnTriggerExitAction;

    PlaceableType GetEditorType() const override { return PlaceableType::Trigger; }
    void OnSpawn() override;

    static void Describe(FieldTable<PlaceableSplashTrigger>& table);

private:
    Ref<CollisionEventsComponent> collisionEventsComponent;
};

/// Puts a splash under each step that the character takes in the water.
class SplashTriggerController final : public PlaceableController<PlaceableSplashTrigger> {
public:
    void OnEnter() override;
    void OnExit() override { StopSplashing(); }

private:
    void StartSplashing();
    void StopSplashing();
    void SpawnSplashStepEffect();
};

/// Plays a `PlaceableWaterSplash` of the era where the character is. It stays behind on the character's block.
void SpawnSplash(RunnerObject& run, std::string_view templateName);

class PlaceableWaterSplash final : public Placeable {
    QN_TYPE(PlaceableWaterSplash, Placeable);

    void Spawn();
    void Destroy();
    bool IsPlaying() const;

    static void Describe(FieldTable<PlaceableWaterSplash>& table);

private:
    Ref<Engine::Director> playTimeline;
};

/// Gives a splash back to the pool when it has played.
class WaterSplashController final : public PlaceableController<PlaceableWaterSplash> {
public:
    void OnUpdate(float deltaTime) override;
};

} // namespace Quenlo::Vantrel::Runner
