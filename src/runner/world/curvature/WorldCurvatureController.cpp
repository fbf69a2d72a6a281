/*
 * Feeds the curvature of the block underfoot to the view, which eases towards it, and keeps the
 * bend centred on the character. The view is created on entering and cleaned up on leaving. Events
 * can halt the updates, replace the blocks' curvature or call for an extra step.
 */
#include "runner/world/curvature/WorldCurvatureController.h"

#include "model/config/levels/LevelBlock.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/generator/WorldBlock.h"

namespace Quenlo::Vantrel::Runner {
namespace {

/// How far a bend in progress moves on when the world is re-centred.
constexpr float RecenterSeconds = 1;

Vector2 GetCurvature(const WorldFlowState& state) {
    const Vector2 curvature = state.Block->Curvature;
    // On a mirrored road, (3, -1) becomes (-3, -1): left and right change places, up and down
    // stay. A block with BlockMirroring set keeps its curvature.
    return state.Mirrored && !state.Block->BlockMirroring ? Vector2(-curvature.x, curvature.y) : curvature;
}

} // namespace

void WorldCurvatureController::OnEnter() {
    worldCurvature.emplace();
    // The switch belongs to the process, so it may still be off from before.
    WorldCurvatureView::SetActive(true);
    Listen(RunnerObjectsController, &RunnerObjectsController::OnRunnerEvent, &WorldCurvatureController::OnRunnerEvent);
}

void WorldCurvatureController::OnExit() {
    worldCurvature->Clean();
}

void WorldCurvatureController::OnUpdate(float deltaTime) {
    const auto& block = RunnerModel->PathFollower.WorldBlock;
    if (stopped || !block)
        return;
    // Runs on every update, as the view ignores a repeated goal. The first block with a layout is
    // forced, so that the run begins already bent.
    if (const WorldFlowState& state = block->FlowState; state.Block)
        worldCurvature->SetCurvature(forcedCurvature.value_or(GetCurvature(state)), state.Block->CurvatureSpeed,
                                     std::exchange(firstTime, false));
    FollowCharacter(deltaTime);
}

void WorldCurvatureController::FollowCharacter(float deltaTime) {
    worldCurvature->OnUpdate(RunnerModel->Position, RunnerModel->Rotation * Axis::Forward, deltaTime);
}

void WorldCurvatureController::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument) {
    if (event == RunnerEvent::PlayerDeath || event == RunnerEvent::PlayerContinue)
        stopped = event == RunnerEvent::PlayerDeath;
    else if (event == RunnerEvent::WorldRecenter)
        FollowCharacter(RecenterSeconds);
    else if (const auto* curvature = argument.Get<RunnerEvent::CurvatureChanged>())
        OverrideCurvature(*curvature);
}

} // namespace Quenlo::Vantrel::Runner
