/*
 * Turns the tutorial triggers that a run raises into swipe lessons. A required trigger pauses the
 * run through its screen and brings up the arrows and the hand, while an optional one only names
 * the swipe that may pass. Both set `currentSwipe`, the gate that `SetSwipeDirection` checks; a
 * matching swipe goes on to the character, resumes the run and moves `stepNumber` on. The closing
 * trigger starts the "GO" animation, and the view's displayed action then tells the screen that
 * the lessons are over.
 */
#include "screens/run/RunnerTutorialController.h"

#include "engine/scene/Instantiate.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/placeables/triggers/TriggerData.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/hud/HudWidgets.h"
#include "runner/world/hud/RunnerTutorialUiView.h"
#include "screen_base/hints/TutorialHelperController.h"
#include "screens/run/RunnerStateController.h"
#include "screens/tutorial/TutorialSteps.h"

namespace Quenlo::Vantrel {

using namespace Runner;

void RunnerTutorialController::OnEnter() {
    ui = Engine::Instantiate(UiView->RunnerTutorialUiPrefab, UiView->NewHighScore->GetOwner().GetParent());
    ui->OnGoDisplayedAction.Add(&runnerStateController, &RunnerStateController::RunnerTutorialDone);
    ui->SetVisible(false);
    Listen(RunnerObjectsController, &Runner::RunnerObjectsController::OnRunnerEvent,
           &RunnerTutorialController::OnRunnerEvent);
}

void RunnerTutorialController::OnRunnerEvent(RunnerEvent, const RunnerEventArgument& argument) {
    const auto* lesson = argument.Get<RunnerEvent::TutorialMove>();
    if (!lesson)
        return;
    if (lesson->EndTutorial)
        OnRunnerTutorialDone();
    else if (lesson->Optional)
        currentSwipe = lesson->SwipeDirection;
    else
        DisplayArrows(lesson->SwipeDirection);
}

void RunnerTutorialController::DisplayArrows(SwipeDirection direction) {
    // A lesson met while the move is already under way is passed over: the run does not stop, and
    // `currentSwipe` and `stepNumber` stay as they were.
    if (AlreadyDidTheAction(direction))
        return;
    runnerStateController.PauseFromTutorial();
    currentSwipe = direction;
    ui->SetRotation(direction);
    ui->SetArrowsVisible(true);
    ui->PlayArrowLoopAnimation();
    PlaySwipeAnimation();
}

bool RunnerTutorialController::AlreadyDidTheAction(SwipeDirection direction) const {
    switch (direction) {
    case SwipeDirection::Left:
    case SwipeDirection::Right:
        return RunnerModel->PathFollower.SwitchingLanes;
    case SwipeDirection::Up:
        return RunnerModel->State == CharacterRunnerStateId::Jump;
    case SwipeDirection::Down:
        return RunnerModel->State == CharacterRunnerStateId::Slide;
    default:
        return false;
    }
}

void RunnerTutorialController::PlaySwipeAnimation() {
    constexpr float Delay = 1;
    const auto [start, end] = ui->GetSwipeAnchors(currentSwipe);
    const auto hint = helper.ShowSwipeHint({start}, {end}, Delay);
    // The step counts as shown only once the hint appears, so a swipe made before that completes a
    // step that was never marked as shown.
    WhenHintShows(hint, this, [this] { OnArrowDisplayed(); });
}

void RunnerTutorialController::OnArrowDisplayed() {
    runnerTutorialStepShown = stepNumber;
    PostRunTutorialStep(stepNumber, StepStatusEnum::Show);
}

void RunnerTutorialController::SetSwipeDirection(SwipeDirection direction, bool canQueue) {
    // Without the test for `None`, an empty swipe would match a closed gate and complete a step.
    if (direction != currentSwipe || direction == SwipeDirection::None)
        return;
    CharacterController->SetSwipeDirection(direction, canQueue);
    RunnerTutorialStepDone();
}

void RunnerTutorialController::RunnerTutorialStepDone() {
    helper.HideHand();
    ui->SetArrowsVisible(false);
    runnerStateController.UnPause(false);
    currentSwipe = SwipeDirection::None;
    // If step 2 was shown, 2 >= 2 gives true; if its hint never appeared, 0 >= 2 gives false.
    PostRunTutorialStep(stepNumber, GetCompletionStatus(runnerTutorialStepShown >= stepNumber));
    ++stepNumber;
}

void RunnerTutorialController::OnRunnerTutorialDone() {
    // `stepNumber` already points past the last completed step: after two lessons it is 4, and
    // step 3 is posted as finished.
    PostRunTutorialStep(stepNumber - 1, StepStatusEnum::Finished);
    ui->PlayGoTextTimelineAnimation();
    AreRunnerStepsDone = true;
    Remove();
}

} // namespace Quenlo::Vantrel
