#pragma once

#include "model/config/levels/Placeable.h"

namespace Quenlo::Engine {
class BoxCollider;
class Director;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel::Runner {

/// An obstacle that a projectile can knock out of the way. It needs no controller.
class PlaceableDestroyable final : public Placeable {
    QN_TYPE(PlaceableDestroyable, Placeable);

    void OnSpawn() override;
    /// Only the first hit counts.
    void TriggerImpact();

    static void Describe(FieldTable<PlaceableDestroyable>& table);

private:
    Ref<Engine::Director> destroyTimeline;
    Ref<Engine::BoxCollider> obstacleCollider;
    bool destroyed = false;
};

} // namespace Quenlo::Vantrel::Runner
