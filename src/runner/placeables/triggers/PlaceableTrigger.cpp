/*
 * Passes on colliders that enter a trigger if Admits accepts them, and lets a one-shot controller
 * act on the first.
 */
#include "runner/placeables/triggers/PlaceableTrigger.h"

#include "engine/physics/BoxCollider.h"
#include "runner/characters/controller/ICharacterRunnerActionsDelegate.h"

namespace Quenlo::Vantrel::Runner {

bool IsRunner(const Engine::BoxCollider& collider) {
    return static_cast<bool>(collider.GetOwner().GetComponent<ICharacterRunnerActionsDelegate>());
}

void PlaceableTrigger::WhenTriggerEntered(Engine::BoxCollider& other) {
    if (Admits(other))
        OnPlayerCollision.Raise(other.GetOwner());
}

void OneShotTriggerController::OnEnter() {
    Listen(PlaceableView.Cast<PlaceableTrigger>(), &PlaceableTrigger::OnPlayerCollision,
           &OneShotTriggerController::OnPlayerCollision);
}

void OneShotTriggerController::OnPlayerCollision(Engine::SceneObject& runner) {
    // The flag is set before Fire runs, so an entry raised from within Fire is already ignored.
    if (!std::exchange(activated, true))
        Fire(runner);
}

} // namespace Quenlo::Vantrel::Runner
