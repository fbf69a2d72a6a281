/*
 * Stands the volcano a fixed share of the render distance behind the character and moves it along
 * with the run. `SetupVolcano` has to supply the object first: without it the update and the exit
 * return early. `SpecialPathExit` then sets a deadline one second ahead, and an update past that
 * deadline calls `Remove`. On exit the borrowed object goes back to the parent it was taken from.
 */
#include "runner/placeables/special_paths/volcano/SpecialPathVolcanoController.h"

#include "core/math/Rotations.h"
#include "engine/scene/Time.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/game_path/WorldPathUtils.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/generator/WorldBlock.h"
#include "settings/PerformanceSettingsHelper.h"

namespace Quenlo::Vantrel::Runner {

namespace {

// At a render distance of 120 the scale is 0.5 and the distance 102; at 60 they are 0.25 and 51.
// Both must shrink by the same factor, or the apparent size would change with the quality setting.
constexpr float ScalePerRenderDistance = 0.5f / 120;
constexpr float DistancePerRenderDistance = 102.f / 120;
/// Long enough for the camera to have turned away.
constexpr double SecondsAfterSpecialPath = 1;

} // namespace

void SpecialPathVolcanoController::OnEnter() {
    ListenToRun(&SpecialPathVolcanoController::OnRunnerEvent);
}

void SpecialPathVolcanoController::SetupVolcano(Engine::SceneObject& object) {
    volcano = object.GetComponent<Placeable>();
    volcano->OnSpawn();
    // The old parent has to be read before `SetParent` replaces it, because `OnExit` returns the
    // object there.
    lender = object.GetParent();
    object.SetParent(WorldGenerator->GetEraRootBlock()->BlockRoot->GetParent());
    object.SetLocalScale(Vector3(PerformanceSettingsHelper::GetRenderDistance() * ScalePerRenderDistance));
    // The facing is set once, from the path's direction at this moment; `FollowCharacter` changes
    // the position alone.
    object.SetRotation(LookRotation(WorldPathUtils::GetPathPoint(RunnerModel->PathFollower).Direction));
    // Placed before it is activated, so that it is not shown at its old spot.
    FollowCharacter();
    object.SetActive(true);
}

void SpecialPathVolcanoController::OnUpdate(float) {
    if (!volcano)
        return;
    if (delayAfterFinish && *delayAfterFinish < Engine::Time::GetTime())
        Remove();
    FollowCharacter();
}

void SpecialPathVolcanoController::OnExit() {
    if (!volcano)
        return;
    Engine::SceneObject& object = volcano->GetOwner();
    object.SetActive(false);
    // Without a lender there is nowhere to return the object to, and it would stay behind in the
    // world's hierarchy.
    if (lender)
        object.SetParent(lender);
    else
        Engine::Destroy(object);
}

void SpecialPathVolcanoController::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument&) {
    // The path point may have moved with the world, so the position is taken anew without waiting
    // for the next update.
    if (event == RunnerEvent::WorldRecenter && volcano)
        FollowCharacter();
    else if (event == RunnerEvent::SpecialPathExit)
        delayAfterFinish = Engine::Time::GetTime() + SecondsAfterSpecialPath;
}

void SpecialPathVolcanoController::FollowCharacter() const {
    const PathPoint point = WorldPathUtils::GetPathPoint(RunnerModel->PathFollower);
    const float distance = PerformanceSettingsHelper::GetRenderDistance() * DistancePerRenderDistance;
    volcano->GetOwner().SetPosition(point.Position - point.Direction * distance);
}

} // namespace Quenlo::Vantrel::Runner
