/*
 * Lets the player resume or leave a paused run. The view turns its buttons into two events, and
 * the controller passes the decision on to the run through the arguments it was given. Buttons and
 * sound follow the transitions: both switch when the screen is fully in and switch back as it
 * starts to leave.
 */
#include "screens/pause/PauseStateController.h"

#include "runner/world/RunPayout.h"
#include "runner/world/analytics/AnalyticsHelper.h"
#include "screen_base/Context.h"
#include "settings/AudioController.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"

namespace Quenlo::Vantrel {

void PauseStateUiView::Describe(FieldTable<PauseStateUiView>& table) {
    table.Field("continueButton", &PauseStateUiView::continueButton).Required();
    table.Field("quitButton", &PauseStateUiView::quitButton).Required();
    table.Field("backgroundButton", &PauseStateUiView::backgroundButton).Required();
}

void PauseStateUiView::WhenCreated() {
    DialogStateUiView::WhenCreated();
    Connect(*continueButton, OnContinueButtonClicked);
    Connect(*backgroundButton, OnContinueButtonClicked);
    Connect(*quitButton, OnQuitButtonClicked);
}

void PauseStateController::OnCreate() {
    StateController::OnCreate();
    UiView->OnContinueButtonClicked.Add(this, &PauseStateController::Continue);
    UiView->OnQuitButtonClicked.Add(this, &PauseStateController::Quit);
}

void PauseStateController::OnTransitionInCompleted() {
    StateController::OnTransitionInCompleted();
    UiView->RegisterButtons();
    PauseSound(true);
}

void PauseStateController::OnTransitionOutStarted() {
    StateController::OnTransitionOutStarted();
    UiView->UnregisterButtons();
    // The sound resumes here for either decision, which is why neither Continue nor Quit deals
    // with it.
    PauseSound(false);
}

void PauseStateController::Continue() {
    // The back button also ends up here. The run hears of the decision before the screen pops.
    args.OnContinue.Raise(true);
    PopState();
}

void PauseStateController::Quit() {
    args.Payout->PayOut();
    args.AnalyticsHelper->OnRunEnd(true, args.RunnerCharacterName);
    // Raised last, because the run answers it by presenting another screen, and by then the payout
    // and the analytics have to be done.
    args.OnQuit.Raise();
}

void PauseStateController::PauseSound(bool paused) const {
    AudioController(GetContext().GetUserContext(), UiView->GetOwner()).PauseGlobal(paused);
}

} // namespace Quenlo::Vantrel
