/*
 * Runs the gates of a special path. The view passes an admitted touch to the base trigger and then
 * hides its listed objects. The controller shows them again on entry, and when it fires it takes
 * the enter or the exit step by the view's flag, then raises the matching run event.
 */
#include "runner/placeables/special_paths/SpecialPathTriggers.h"

#include "runner/placeables/special_paths/SpecialPathController.h"
#include "runner/world/RunnerMusicComponent.h"
#include "runner/world/RunnerStateUiView.h"
#include "runner/world/RunnerStateWorldView.h"
#include "runner/world/camera/RunnerCameraController.h"
#include "settings/PerformanceSettingsHelper.h"

namespace Quenlo::Vantrel::Runner {

void PlaceableSpecialPathTrigger::Describe(FieldTable<PlaceableSpecialPathTrigger>& table) {
    table.Field("isExit", &PlaceableSpecialPathTrigger::IsExit);
    table.Field("disableOnCollision", &PlaceableSpecialPathTrigger::disableOnCollision);
}

void PlaceableSpecialPathTrigger::WhenTriggerEntered(Engine::BoxCollider& other) {
    // A collider that isn't admitted must not hide the objects either.
    if (!Admits(other))
        return;
    PlaceableTrigger::WhenTriggerEntered(other);
    EnableSpecialObject(false);
}

void PlaceableSpecialPathTrigger::EnableSpecialObject(bool enable) const {
    for (const Ref<Engine::SceneObject>& object : disableOnCollision)
        object->SetActive(enable);
}

void SpecialPathTriggerController::OnEnter() {
    // A touch hides these objects and the view doesn't show them again by itself, so each entry
    // has to.
    PlaceableView.Cast<PlaceableSpecialPathTrigger>()->ResetSpecialObjects();
    OneShotTriggerController::OnEnter();
}

void SpecialPathTriggerController::Fire(Engine::SceneObject&) {
    if (PlaceableView.Cast<PlaceableSpecialPathTrigger>()->IsExit) {
        OnExitSpecialPath();
        // Raised after the step, so that listeners find the changes of the exit already made.
        TriggerRunnerEvent<RunnerEvent::SpecialPathExit>();
    } else {
        OnEnterSpecialPath();
        TriggerRunnerEvent<RunnerEvent::SpecialPathEnter>(WorldBlock);
    }
}

void SpecialPathAncientTriggerController::OnEnterSpecialPath() {
    UiView->RunnerMusicComponent->TriggerSpecialPathMusicState();
    // The accessor returns a reference, so the assignment sets the shared flag itself.
    RunnerStateWorldView::ForceWorldReposition() = true;
    TriggerRunnerEvent<RunnerEvent::ViewDistanceSetting>(PerformanceSettingsHelper::GetQualityLevel());
}

void SpecialPathAncientTriggerController::OnExitSpecialPath() {
    UiView->RunnerMusicComponent->TriggerMainPathMusicState();
    CameraController->ChangeCamera(RunnerCameraType::Behind);
    LoadCharacterView(*this, CharacterViewType::Runner);
}

} // namespace Quenlo::Vantrel::Runner
