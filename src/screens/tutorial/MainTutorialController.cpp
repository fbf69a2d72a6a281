/*
 * Steers a new player through the hub one lesson at a time: the saved tutorial progress decides
 * which buttons are visible and which presses are posted as steps. Hints go through the shared
 * helper, and once a button's hand shows, a flag is set and the step is posted as shown. The press
 * handlers read that flag to tell a prompted press from an unprompted one. Progress is only read
 * here, never advanced.
 */
#include "screens/tutorial/MainTutorialController.h"

#include "engine/render/Camera.h"
#include "model/logic/TutorialController.h"
#include "model/logic/UserContext.h"
#include "screen_base/CameraOperatorComponent.h"
#include "screen_base/Context.h"
#include "screen_base/hints/TutorialHelperController.h"
#include "screens/hub/MainStateUiView.h"
#include "screens/tutorial/TutorialSteps.h"
#include "toolkit/widgets/input/TouchDetectors.h"

namespace Quenlo::Vantrel {
namespace {

constexpr int GoButtonStep = 1;

} // namespace

MainTutorialController::MainTutorialController(Context& context, Ref<MainStateUiView> mainStateUiView)
    : context(context), helper(*context.TutorialHelperController), mainStateUiView(std::move(mainStateUiView)) {}

void MainTutorialController::OnBringToFront() {
    using enum MainButtonType;
    const TutorialStep last = context.GetUserContext().GetTutorialController().GetLastDoneTutorialStep();
    // Relies on the order of the enum: past LootBoxOpened the buttons are left as they are, not
    // shown again here.
    if (last > TutorialStep::LootBoxOpened)
        return;

    for (const MainButtonType button : {Settings, GameWall, VideoGallery, News, Shop})
        mainStateUiView->SetButtonVisible(button, false);
    if (last == TutorialStep::RunnerFinished)
        return mainStateUiView->SetButtonVisible(LootBoxes, true);

    // RunnerFinished has returned above, so None teaches Go and whatever else is left, such as
    // LootBoxOpened, teaches the time machine. The loop shows that one button and hides the other
    // two.
    const MainButtonType taught = last == TutorialStep::None ? Go : TimeMachine;
    for (const MainButtonType button : {LootBoxes, TimeMachine, Go})
        mainStateUiView->SetButtonVisible(button, button == taught);
}

// With the run done, the box unopened and a balance of 1, all three tests fail and the player must
// open the box. With a balance of 0 the last test passes, so a player without a box is not stuck.
bool MainTutorialController::IsAbleToRun() const {
    return !IsDone(TutorialStep::RunnerFinished) || IsDone(TutorialStep::LootBoxOpened) ||
           context.GetUserContext().GetCurrencyBalance(CurrencyType::RunningBoxes) == 0;
}

bool MainTutorialController::IsPortalClickable() const {
    return IsDone(TutorialStep::RunnerFinished);
}

bool MainTutorialController::IsTimeMachineClickable() const {
    return IsDone(TutorialStep::LootBoxOpened);
}

// Posts on each press until the first run is done, but hides the hand even after that.
void MainTutorialController::OnMainGoPressed() {
    if (!IsDone(TutorialStep::RunnerFinished))
        PostRunTutorialStep(GoButtonStep, GetCompletionStatus(isGoHintShown));
    helper.HideHand();
}

void MainTutorialController::OnLootBoxPressed() {
    if (IsDone(TutorialStep::LootBoxOpened))
        return;
    PostTutorialStep(BoxStepId::EnterButton, GetCompletionStatus(isBoxHintShown));
    helper.HideHand();
}

void MainTutorialController::OnTimeMachinePressed() {
    if (IsDone(TutorialStep::TimeMachineUpgraded))
        return;
    helper.PlayReversedTransition();
    PostTutorialStep(TimeMachineStepId::EnterButton, GetCompletionStatus(isTimeMachineHintShown));
    helper.HideHand();
}

void MainTutorialController::PlayGoHintAnimation() {
    WhenHintShows(helper.ShowClickHint(mainStateUiView->GoButtonTutorialHandData), this, [this] {
        // The exchange posts Show once in this controller's life, however often the hint replays.
        // The two hints below post each time they show.
        if (!std::exchange(isGoHintShown, true))
            PostRunTutorialStep(GoButtonStep, StepStatusEnum::Show);
    });
}

void MainTutorialController::PlayLootBoxHintAnimation() {
    constexpr float OverlayDelay = 0.2f;
    helper.AddOverlayBelowObject(mainStateUiView->GetButtonTransform(MainButtonType::LootBoxes), OverlayDelay);
    WhenHintShows(helper.ShowClickHint(mainStateUiView->LootBoxButtonTutorialHandData), this, [this] {
        isBoxHintShown = true;
        PostTutorialStep(BoxStepId::EnterButton, StepStatusEnum::Show);
    });
}

void MainTutorialController::PlayTimeMachineHintAnimation() {
    helper.AddOverlayBelowObject(mainStateUiView->GetButtonTransform(MainButtonType::TimeMachine), 0);
    WhenHintShows(helper.ShowClickHint(mainStateUiView->TimeMachineButtonTutorialHandData), this, [this] {
        isTimeMachineHintShown = true;
        PostTutorialStep(TimeMachineStepId::EnterButton, StepStatusEnum::Show);
    });
}

// The target stands in the world, not in the UI, so the hint also needs the world camera. Unlike
// the button hints, this one sets no flag and posts no step.
void MainTutorialController::PlayCharacterSelectionHintAnimation(const Engine::SceneObject& character) {
    helper.AddOverlayBelowObject(mainStateUiView->TouchDetector->GetOwner(), 0);
    helper.ShowWorldClickHint(mainStateUiView->CharacterSelectionTutorialHandData, character,
                              *context.CameraOperatorComponent->WorldCamera);
}

bool MainTutorialController::IsDone(TutorialStep step) const {
    return context.GetUserContext().GetTutorialController().IsStepDone(step);
}

} // namespace Quenlo::Vantrel
