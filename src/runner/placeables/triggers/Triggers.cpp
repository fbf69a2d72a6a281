/*
 * Turns the crossing of a gate into a message: a camera change, a runner event, a level event or a
 * call on the visitor itself. Some views narrow down in Admits who counts, by a component on the
 * visitor, and the one-shot controllers send their message from Fire. The save point listens for
 * collisions directly, and a portal marker reports as soon as it enters.
 */
#include "runner/placeables/triggers/Triggers.h"

#include "engine/physics/BoxCollider.h"
#include "runner/characters/views/CharacterRunnerWorldView.h"
#include "runner/characters/views/parts/CharacterRig.h"
#include "runner/world/camera/RunnerCameraController.h"
#include "runner/world/generator/WorldBlock.h"
#include "runner/world/monitors/SavePointsController.h"

namespace Quenlo::Vantrel::Runner {
namespace {

// T may be a view class or a bare interface such as IMovementActionListener, so a gate can ask
// what a visitor can do and not what it is.
template <class T>
bool Carries(const Engine::BoxCollider& collider) {
    return static_cast<bool>(collider.GetOwner().GetComponent<T>());
}

} // namespace

void CameraTriggerController::Fire(Engine::SceneObject&) {
    CameraController->ChangeCamera(data->CameraType);
}

bool PlaceableTutorialTrigger::Admits(const Engine::BoxCollider& visitor) const {
    return Carries<CharacterRunnerWorldView>(visitor);
}

void TutorialTriggerController::Fire(Engine::SceneObject&) {
    TriggerRunnerEvent<RunnerEvent::TutorialMove>(*data);
}

void EraSwitchTriggerController::OnEnter() {
    // A marker skips the base OnEnter and with it the one-shot set-up, and passes on its own
    // object as the portal's place. The other types take the usual way to Fire.
    if (data->TriggerType == EraTriggerData::EraTriggerType::PortalPlacement)
        TriggerRunnerEvent<RunnerEvent::PortalSpawned>(Ref<Engine::SceneObject>(GetViewObject()));
    else
        OneShotTriggerController::OnEnter();
}

void EraSwitchTriggerController::Fire(Engine::SceneObject&) {
    TriggerRunnerEvent<RunnerEvent::PortalTriggered>(*data);
}

bool PlaceableEventTrigger::Admits(const Engine::BoxCollider& visitor) const {
    return Carries<BaseCharacterWorldView>(visitor);
}

void EventTriggerController::Fire(Engine::SceneObject& runner) {
    // The component is used without a null check. This relies on Admits having turned away
    // visitors without a BaseCharacterWorldView, so the two have to change together.
    RunnerObjectsController->TriggerLevelEvent(
        view->Data.RunnerEvent, runner.GetComponent<BaseCharacterWorldView>()->CharacterRig->IsCharacter);
}

bool PlaceableMovementTrigger::Admits(const Engine::BoxCollider& visitor) const {
    return Carries<IMovementActionListener>(visitor);
}

void MovementTriggerController::Fire(Engine::SceneObject& runner) {
    // As with the event trigger, Admits vouches for the listener. The mirroring is that of the
    // block on which this trigger stands.
    runner.GetComponent<IMovementActionListener>()->OnMovementActionTriggered(
        data->MovementAction, WorldBlock->FlowState.Mirrored, data->JumpHeight);
}

void SavePointTriggerController::OnEnter() {
    // Nothing here ends the listening after the first crossing, as a one-shot trigger would.
    Listen(view, &PlaceableTrigger::OnPlayerCollision, &SavePointTriggerController::OnTrigger);
}

void SavePointTriggerController::OnTrigger(Engine::SceneObject&) {
    TriggerRunnerEvent<RunnerEvent::SavePoint>(SavePointTrigger{.WorldBlock = WorldBlock, .Trigger = view});
}

} // namespace Quenlo::Vantrel::Runner
