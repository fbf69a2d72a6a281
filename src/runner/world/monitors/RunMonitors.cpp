/*
 * Two run objects that pass state on to other systems. One turns a quality tier into a render
 * distance, on entering the run and again whenever an event carries a new tier. The other polls
 * the path follower on each update, compares it with what it saw last, and reports the
 * differences.
 */
#include "runner/world/monitors/RunMonitors.h"

#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/ambient/LightingSettingsApplier.h"
#include "runner/world/analytics/AnalyticsHelper.h"
#include "runner/world/camera/RunnerCameraController.h"
#include "runner/world/director/RunnerDirectorBase.h"
#include "runner/world/generator/RunnerEraGenerator.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "settings/PerformanceSettingsHelper.h"

namespace Quenlo::Vantrel::Runner {
namespace {

// The fog closes before the far plane, and that comes before the place where things appear.
constexpr float FarPlaneMargin = 2;
constexpr float FogMargin = 4;

} // namespace

PerformanceHelper::PerformanceHelper(QualityType qualityType) : qualityType(qualityType) {}

void PerformanceHelper::OnEnter() {
    Listen(RunnerObjectsController, &RunnerObjectsController::OnRunnerEvent, &PerformanceHelper::OnRunnerEvent);
    ApplyViewDistance(qualityType);
}

void PerformanceHelper::OnRunnerEvent(RunnerEvent, const RunnerEventArgument& argument) {
    // Get gives null for an event of another kind, so this one call both filters the events and
    // reads the tier.
    if (const auto* quality = argument.Get<RunnerEvent::ViewDistanceSetting>())
        ApplyViewDistance(*quality);
}

// All three limits come from one distance so that they keep their order: 100 would put the far
// plane at 98 and the fog at 96. The tier is not stored, and the scenery distance goes to the
// generator that is current at the time of the call.
void PerformanceHelper::ApplyViewDistance(QualityType quality) const {
    const float distance = PerformanceSettingsHelper::GetRenderDistance(quality);
    CameraController->SetFarPlane(distance - FarPlaneMargin);
    LightingSettingsApplier::SetCurrentDrawDistance(distance - FogMargin);
    WorldGenerator->CurrentEraGenerator->SetRenderDistances(distance);
}

RunnerAnalyticsMonitor::RunnerAnalyticsMonitor(Ref<RunnerDirectorBase> runnerDirector,
                                               Ref<AnalyticsHelper> analyticsHelper)
    : runnerDirector(std::move(runnerDirector)), analyticsHelper(std::move(analyticsHelper)) {}

void RunnerAnalyticsMonitor::OnUpdate(float) {
    const PathFollower& follower = RunnerModel->PathFollower;
    // A drop in speed raises the event as well, whatever its name says. The stored speed starts at
    // 0, so a character that stands still at first reports nothing.
    if (follower.Speed != playerSpeed) {
        playerSpeed = follower.Speed;
        runnerDirector->OnCharacterIncreaseSpeed.Raise();
    }
    // A missing block is skipped and the last one kept, so returning to that same block is not
    // reported again.
    if (follower.WorldBlock && follower.WorldBlock != currentWorldBlock) {
        currentWorldBlock = follower.WorldBlock;
        analyticsHelper->OnNewPlayerWorldBlock(*currentWorldBlock);
    }
}

} // namespace Quenlo::Vantrel::Runner
