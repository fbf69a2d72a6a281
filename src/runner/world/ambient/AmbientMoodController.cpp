/*
 * Follows the runner from block to block and moves the lighting to the mood of each block's
 * scenery. An update turns the sun with the runner, advances a running blend, and only then looks
 * for a new block, so a new mood first advances in the update after. The progress is kept here,
 * while the applier holds the moods and shows them.
 */
#include "runner/world/ambient/AmbientMoodController.h"

#include "model/config/settings/LightingSettingsAsset.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/camera/RunnerCameraController.h"
#include "runner/world/generator/EnvironmentPiece.h"
#include "runner/world/generator/WorldBlock.h"

namespace Quenlo::Vantrel::Runner {

void AmbientMoodController::OnEnter() {
    Listen(RunnerObjectsController, &RunnerObjectsController::OnRunnerEvent, &AmbientMoodController::OnRunnerEvent);
}

void AmbientMoodController::OnUpdate(float deltaTime) {
    LightingSettingsApplier::RotateLightWithRunnerDirection(RunnerModel->Rotation);
    Blend(deltaTime);
    const Ref<Runner::WorldBlock> block = RunnerModel->PathFollower.WorldBlock;
    // The exchange stores the block while comparing it, so entering a block asks for its mood
    // once. With no block it is not reached, and the last one is remembered.
    if (block && block != std::exchange(currentBlock, block))
        ChangeMood(block->EnvironmentPiece->AmbientType);
}

void AmbientMoodController::Blend(float deltaTime) {
    if (!isBlending)
        return;
    const float duration = ambientType->BlendDuration;
    // With a duration of 2, a frame of 0.1 adds 0.05. A duration of 0 finishes at once instead of
    // dividing by it.
    blendFactor = duration > 0 ? blendFactor + deltaTime / duration : 1;
    LightingSettingsApplier::BlendAppliedRenderSettings(blendFactor);
    isBlending = blendFactor < 1;
    if (!isBlending)
        LightingSettingsApplier::SetRenderSettingsPostBlending();
}

void AmbientMoodController::ChangeMood(const LightingSettingsApplier::Mood& mood) {
    if (!mood || mood == ambientType)
        return;
    // The exchange returns the previous mood, which is null for the first one: there is nothing to
    // blend from, so it is applied in full below.
    isBlending = std::exchange(ambientType, mood) != nullptr;
    blendFactor = 0;
    LightingSettingsApplier::BlendNewRenderSettings(mood);
    CameraController->ApplyClearColor(mood->LowFogColor);
    if (!isBlending)
        LightingSettingsApplier::SetRenderSettingsPostBlending();
}

void AmbientMoodController::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument&) {
    if (event == RunnerEvent::WorldRecenter)
        LightingSettingsApplier::OnWorldRecenter();
}

} // namespace Quenlo::Vantrel::Runner
