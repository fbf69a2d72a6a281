/*
 * Spawns a sky dome from the era's pool and keeps it around the camera for the run. The pool hands
 * the dome to OnSkyDomeSpawned, which places, colours and scales it; from then on OnUpdate moves
 * and turns it. The view reference is the shared switch: while it is empty, updating, scaling and
 * re-centring leave the dome alone. Runner events freeze the dome, rescale it or shift it with the
 * world.
 */
#include "runner/world/ambient/SkyDomeController.h"

#include "core/math/Rotations.h"
#include "core/math/Scalars.h"
#include "engine/render/Camera.h"
#include "model/config/catalogs/EraCatalog.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/ambient/LightingSettingsApplier.h"
#include "runner/world/ambient/SkyDomeView.h"
#include "runner/world/curvature/WorldCurvature.h"
#include "runner/world/generator/RunnerPlaceablesPool.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "settings/PerformanceSettingsHelper.h"

namespace Quenlo::Vantrel::Runner {

using namespace Engine;

namespace {

// The dome grows in step with the render distance: 120 gives a scale of 0.99, and 60 gives 0.495.
constexpr float ScalePerRenderDistance = 0.99f / 120;
/// Their product is the degrees a second that a curvature of 1 turns the dome by.
constexpr float TurnPerCurvature = 10;
constexpr float TurnRate = 2;

} // namespace

SkyDomeController::SkyDomeController(Ref<SceneObject> worldRoot, const std::shared_ptr<EraCatalogEntry>& era,
                                     QualityType qualityType)
    : worldRoot(std::move(worldRoot)), skyId(AssetId::FromName(era->SkyDome)), qualityType(qualityType) {}

void SkyDomeController::OnEnter() {
    // Without the listener below, no event can raise the tier later, so a run that starts here
    // stays without a dome.
    if (qualityType == QualityType::Low)
        return;
    SpawnDome(*WorldGenerator->PlaceablesPool);
    Listen(RunnerObjectsController, &RunnerObjectsController::OnRunnerEvent, &SkyDomeController::OnRunnerEvent);
}

void SkyDomeController::SwitchEra(AssetId newSkyId, RunnerPlaceablesPool& newPool) {
    if (qualityType == QualityType::Low)
        return;
    // The view is emptied first, so nothing touches the old dome while the new one is awaited. The
    // generator's pool must still be the one that the dome came from.
    if (const Ref<SceneObject> dome = std::exchange(view, nullptr))
        WorldGenerator->PlaceablesPool->Despawn(dome->GetComponent<SkyDomeView>());
    skyId = newSkyId;
    SpawnDome(newPool);
}

void SkyDomeController::SpawnDome(RunnerPlaceablesPool& pool) {
    pool.Spawn(skyId, CommandPriority::Instant, {this, &SkyDomeController::OnSkyDomeSpawned});
}

void SkyDomeController::OnSkyDomeSpawned(const Ref<SceneObject>& dome) {
    view = dome;
    view->SetParent(worldRoot);
    view->SetPosition(RunnerModel->Position);
    view->SetActive(true);
    const Ref<SkyDomeView> colors = view->GetComponent<SkyDomeView>();
    // Fetches the materials. Colouring before this would do nothing, because the view's setters
    // skip a material that they do not have.
    colors->OnSpawn();
    LightingSettingsApplier::SetCurrentSkyDomeShaderPropertiesToLightingSettings(*colors);
    SetDomeScaleForQualityTier();
    mainCamera = Camera::GetMain();
}

void SkyDomeController::OnUpdate(float deltaTime) {
    // The exchange stands first so that the flag is used up by this one frame, whatever the other
    // conditions say.
    if (std::exchange(pauseAFrame, false) || !view || deltaTime == 0 || stopped)
        return;
    const Vector3 eye = mainCamera->GetPosition();
    // Follows the camera across the ground but not in height, so a jump does not lift the horizon.
    view->SetPosition({eye.x, 0, eye.z});
    // With a curvature of 1 and a frame of 0.02 seconds, the yaw falls by 10 * 1 * 0.04 = 0.4
    // degrees. The clamp limits a frame of half a second or more to 10 degrees.
    angle -= TurnPerCurvature * WorldCurvatureView::GetHCurvature() * Clamp01(TurnRate * deltaTime);
    view->SetLocalRotation(AngleAxis(angle, Axis::Up));
}

void SkyDomeController::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument) {
    if (event == RunnerEvent::PlayerDeath || event == RunnerEvent::PlayerContinue) {
        stopped = event == RunnerEvent::PlayerDeath;
    } else if (const auto* tier = argument.Get<RunnerEvent::ViewDistanceSetting>()) {
        qualityType = *tier;
        SetDomeScaleForQualityTier();
    } else if (const auto* offset = argument.Get<RunnerEvent::WorldRecenter>()) {
        RecenterPosition(*offset);
    }
}

void SkyDomeController::SetDomeScaleForQualityTier() {
    if (view)
        view->SetLocalScale(
            Vector3(ScalePerRenderDistance * PerformanceSettingsHelper::GetRenderDistance(qualityType)));
}

void SkyDomeController::RecenterPosition(const Vector3& offset) {
    if (view)
        view->SetPosition(view->GetPosition() - offset);
    // OnUpdate would otherwise pull the shifted dome back to where the camera still is.
    pauseAFrame = true;
}

} // namespace Quenlo::Vantrel::Runner
