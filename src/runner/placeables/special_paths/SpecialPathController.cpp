/*
 * Gives the character a new body, and follows the run through the phases of a special path. The
 * controller polls the block under the character in each update and calls a virtual hook as its
 * phase moves on. The exit doesn't depend on the phase: it comes as a run event.
 */
#include "runner/placeables/special_paths/SpecialPathController.h"

#include "engine/animation/Animator.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/views/CharacterFactory.h"
#include "runner/characters/views/CharacterRunnerWorldView.h"
#include "runner/world/RunnerStateWorldView.h"
#include "runner/world/generator/RunnerWorldGenerator.h"
#include "runner/world/generator/WorldBlock.h"

namespace Quenlo::Vantrel::Runner {

Ref<CharacterRunnerWorldView> MakeCharacterView(const RunReferences& run, CharacterViewType viewType) {
    CharacterRunnerController& character = *run.CharacterController;
    const auto view = character.CharacterFactory->GetCharacterView<CharacterRunnerWorldView>(
        viewType, character.CharacterId, character.CharacterSkinId);
    view->GetOwner().SetParent(run.WorldGenerator->WorldView->GetOwner());
    return view;
}

void SwitchCharacterView(const RunReferences& run, const Ref<CharacterRunnerWorldView>& view) {
    // It may be drawn before the run's next update.
    view->GetOwner().SetPosition(run.RunnerModel->Position);
    view->GetOwner().SetRotation(run.RunnerModel->Rotation);
    // No time passes, but the new body takes up its pose before it can be drawn.
    view->GetCharacterAnimator().Advance(0);
    run.CharacterController->SetView(view);
}

void LoadCharacterView(const RunReferences& run, CharacterViewType viewType) {
    SwitchCharacterView(run, MakeCharacterView(run, viewType));
}

void SpecialPathController::OnEnter() {
    // The method is virtual, so the events reach a derived class's override.
    ListenToRun(&SpecialPathController::OnRunnerEvent);
}

void SpecialPathController::OnUpdate(float) {
    const std::shared_ptr<Runner::WorldBlock>& block = RunnerModel->PathFollower.WorldBlock;
    if (!block)
        return;
    const BlockType set = block->FlowState.CurrentSet;
    // Either set will do, so the phase still changes if no update falls on the second intro.
    if (flowState == FlowState::Phase1 && (set == BlockType::SpecialIntro2 || set == BlockType::Special2)) {
        flowState = FlowState::Phase2;
        OnReachingPhase2();
    } else if (flowState == FlowState::Phase2 && set == BlockType::SpecialOutro) {
        flowState = FlowState::Outro;
        OnReachingOutro();
    }
}

// An override has to call this one as well, or the event no longer leads to OnExitSpecialPath.
void SpecialPathController::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument&) {
    if (event == RunnerEvent::SpecialPathExit)
        OnExitSpecialPath();
}

} // namespace Quenlo::Vantrel::Runner
