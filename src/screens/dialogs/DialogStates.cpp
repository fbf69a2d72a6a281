/*
 * Turns the button events of the small dialogs into a pop, a quit request or one of the caller's
 * actions. Handlers are added once, on creation; the buttons are registered and unregistered in
 * pairs as a dialog gains and loses the front or, for the exit question, as it finishes coming in
 * and starts going out.
 */
#include "screens/dialogs/DialogStates.h"

#include "engine/application/Application.h"

namespace Quenlo::Vantrel {

void CustomDialogStateController::OnCreate() {
    StateController::OnCreate();
    UiView->SetLocalizedTitle(args.DialogTitleKey);
    UiView->SetLocalizedText(args.DialogTextKey);
    UiView->OnCloseButtonClicked.Add(this, [this] { PopWhenSettled(); });
    // The action is read from args at the click, not copied into the handler.
    UiView->OnPositiveButtonClicked.Add(this, [this] { Answer(args.OnPositiveAction); });
    UiView->OnNegativeButtonClicked.Add(this, [this] { Answer(args.OnNegativeAction); });
}

void CustomDialogStateController::OnBringToFront() {
    StateController::OnBringToFront();
    UiView->RegisterButtons();
}

void CustomDialogStateController::OnSendToBack() {
    StateController::OnSendToBack();
    UiView->UnregisterButtons();
}

void CustomDialogStateController::Answer(const Callback<>& action) {
    action();
    PopWhenSettled();
}

void ExitGameStateController::OnCreate() {
    StateController::OnCreate();
    UiView->OnKeepPlayingButtonClicked.Add(this, [this] { PopWhenSettled(); });
    // Captures nothing of this state, so unlike the others it is added without an owner.
    UiView->OnExitButtonClicked.Add([] { Engine::Application::RequestQuit(); });
}

void ExitGameStateController::OnTransitionInCompleted() {
    StateController::OnTransitionInCompleted();
    UiView->RegisterButtons();
}

void ExitGameStateController::OnTransitionOutStarted() {
    StateController::OnTransitionOutStarted();
    UiView->UnregisterButtons();
}

void NoticeStateController::OnCreate() {
    StateController::OnCreate();
    UiView->OnCloseButtonClicked.Add(this, [this] { PopWhenSettled(); });
}

void NoticeStateController::OnBringToFront() {
    StateController::OnBringToFront();
    UiView->RegisterButtons();
}

void NoticeStateController::OnSendToBack() {
    StateController::OnSendToBack();
    UiView->UnregisterButtons();
}

} // namespace Quenlo::Vantrel
