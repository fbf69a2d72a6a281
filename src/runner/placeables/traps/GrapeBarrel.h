#pragma once

#include "runner/placeables/PlaceableWith.h"
#include "runner/placeables/triggers/PlaceableTrigger.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel::Runner {

class GrapeBarrelData final : public PlaceableData {
    QN_TYPE(GrapeBarrelData, PlaceableData);

    float ActivationDistance = 0;
    /// It starts open and shuts, instead of the other way round, and never pushes.
    bool HideWhenPlayerIsClose = false;

    static void Describe(FieldTable<GrapeBarrelData>& table);
};

/// A barrel of grapes with a raccoon in it, who knocks whoever comes within reach across the road.
class PlaceableGrapeBarrel final : public PlaceableWith<GrapeBarrelData, PlaceableTrigger> {
    QN_TYPE(PlaceableGrapeBarrel, PlaceableWith);

    PlaceableType GetEditorType() const override { return PlaceableType::Obstacle; }
    void OnSpawn() override;
    void PlayIdle();
    void ActivatePusher();
    /// Its own timelines may call this too.
    void TriggerSplash();

    static void Describe(FieldTable<PlaceableGrapeBarrel>& table);

private:
    bool Admits(const Engine::BoxCollider& visitor) const override;
    Engine::Director& GetIdleTimeline() const;

    Ref<Engine::Director> closedIdleTimeline;
    Ref<Engine::Director> openTimeline;
    Ref<Engine::Director> openIdleTimeline;
    Ref<Engine::Director> closeTimeline;
    Ref<Engine::Director> splashTimeline;
};

/// Wakes the barrel, and pushes the character once, into the outer lane on the other side.
class GrapeBarrelController final : public PlaceableController<PlaceableGrapeBarrel, OneShotTriggerController> {
public:
    void OnUpdate(float deltaTime) override;

private:
    void Fire(Engine::SceneObject& runner) override;

    bool vfxActivated = false;
};

} // namespace Quenlo::Vantrel::Runner
