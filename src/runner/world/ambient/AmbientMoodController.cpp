#include "runner/world/ambient/AmbientMoodController.h"

#include "model/config/settings/LightingSettingsAsset.h"
#include "runner/world/RunnerObjectsController.h"

namespace Quenlo::Vantrel::Runner {

void AmbientMoodController::OnEnter() {
    RunnerObjectsController->OnRunnerEvent.Add(this, &AmbientMoodController::OnRunnerEvent);
}

void AmbientMoodController::OnExit() {
    RunnerObjectsController->OnRunnerEvent.Remove(this, &AmbientMoodController::OnRunnerEvent);
}

void AmbientMoodController::OnUpdate(float deltaTime) {
    if (!isBlending)
        return;
    const float duration = ambientType->BlendDuration;
    blendFactor = duration > 0 ? blendFactor + deltaTime / duration : 1;
    LightingSettingsApplier::BlendAppliedRenderSettings(blendFactor);
    isBlending = blendFactor < 1;
    if (!isBlending)
        LightingSettingsApplier::SetRenderSettingsPostBlending();
}

void AmbientMoodController::ChangeMood(const LightingSettingsApplier::Mood& mood) {
    if (!mood || mood == ambientType)
        return;
    isBlending = std::exchange(ambientType, mood) != nullptr;
    blendFactor = 0;
    LightingSettingsApplier::BlendNewRenderSettings(mood);
    if (!isBlending)
        LightingSettingsApplier::SetRenderSettingsPostBlending();
}

void AmbientMoodController::OnRunnerEvent(RunnerEvent event, const std::any&) {
    if (event == RunnerEvent::WorldRecenter)
        LightingSettingsApplier::OnWorldRecenter();
}

} // namespace Quenlo::Vantrel::Runner
