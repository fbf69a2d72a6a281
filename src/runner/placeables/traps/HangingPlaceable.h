#pragma once

#include "core/events/Event.h"
#include "model/config/levels/Placeable.h"

namespace Quenlo::Engine {
class BoxCollider;
}

namespace Quenlo::Vantrel {
class CollisionEventsComponent;
}

namespace Quenlo::Vantrel::Runner {

/// What hangs over the road has its frame placed on the centre line, and is shifted to its lane by these.
class HangingData : public PlaceableData {
    QN_TYPE(HangingData, PlaceableData);

    /// With both it is the left; with neither, the middle.
    bool IsLeftLane = false;
    bool IsRightLane = false;

    int GetLane() const;
    void PlaceOnLane(Engine::SceneObject& pivot) const;

    static void Describe(FieldTable<HangingData>& table);
};

/// The base of the views whose trigger swings, and so is on an object other than their own.
class HangingPlaceable : public Placeable {
    QN_TYPE(HangingPlaceable, Placeable);

    /// With the trigger and the runner who touched it; once for each spawn.
    Event<Engine::SceneObject&, Engine::SceneObject&> OnPlayerCollision;

    void OnSpawn() override;

    static void Describe(FieldTable<HangingPlaceable>& table);

private:
    void OnPlayerTriggerEnter(const Ref<Engine::BoxCollider>& visitor, const Ref<Engine::SceneObject>& trigger);

    Ref<CollisionEventsComponent> collisionEventsComponent;
    bool playerCollided = false;
};

} // namespace Quenlo::Vantrel::Runner
