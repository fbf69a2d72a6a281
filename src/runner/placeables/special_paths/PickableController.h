#pragma once

#include "runner/placeables/triggers/PlaceableTrigger.h"

namespace Quenlo::Vantrel::Runner {

/// The base of the controllers of ammunition that lies on the track. Its view is a `PlaceableTrigger` on the layer
/// that only the player fires. The first touch uses it up, whether or not there is anything to shoot at.
class PickableController : public OneShotTriggerController {
public:
    void OnEnter() override {
        OneShotTriggerController::OnEnter();
        GetViewObject().SetActive(true);
    }

protected:
    virtual void OnPickedUp() = 0;

private:
    void Fire(Engine::SceneObject&) final {
        GetViewObject().SetActive(false);
        OnPickedUp();
    }
};

} // namespace Quenlo::Vantrel::Runner
