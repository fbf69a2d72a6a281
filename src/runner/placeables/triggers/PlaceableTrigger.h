#pragma once

#include "engine/physics/ITriggerListener.h"
#include "runner/placeables/PlaceableController.h"

namespace Quenlo::Vantrel::Runner {

/// Whether it is the collider of a running body: the character's or Gorvo's, on foot or on a vehicle.
bool IsRunner(const Engine::BoxCollider& collider);

/// The base of the views that notice a runner in the trigger collider on their own object.
class PlaceableTrigger : public Placeable, public Engine::ITriggerListener {
    QN_TYPE(PlaceableTrigger, Placeable);

    /// With the object that came in.
    Event<Engine::SceneObject&> OnPlayerCollision;

    PlaceableType GetEditorType() const override { return PlaceableType::Trigger; }
    void WhenTriggerEntered(Engine::BoxCollider& other) override;

protected:
    virtual bool Admits(const Engine::BoxCollider& visitor) const { return IsRunner(visitor); }
};

/// The base of the controllers that act on the first runner to enter their `PlaceableTrigger`, and on no other.
class OneShotTriggerController : public PlaceableControllerBase {
public:
    void OnEnter() override;

protected:
    virtual void Fire(Engine::SceneObject& runner) = 0;

private:
    void OnPlayerCollision(Engine::SceneObject& runner);

    bool activated = false;
};

} // namespace Quenlo::Vantrel::Runner
