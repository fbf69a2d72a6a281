/*
 * Drives the popups that wait behind a native page or dialog. The game wall and the pending
 * support message open their page and then listen for its end, through the close button, the
 * wall's own closing or the application's return. The rating state waits for nothing: it counts,
 * opens the dialog and pops within OnCreate. Listeners are added and removed in matching lifecycle
 * callbacks, so a popup reacts only while it is in front or fully shown.
 */
#include "screens/native_overlays/NativePopups.h"

#include "engine/application/Application.h"
#include "engine/ui/controls/UiButton.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/UserContext.h"
#include "screen_base/Context.h"
#include "services/orvane/wrappers/GameWallManager.h"
#include "services/orvane/wrappers/UserSupportManager.h"
#include "services/pendra/AppPlugin.h"
#include "settings/AudioController.h"
#include "wiring/OrvaneContext.h"

namespace Quenlo::Vantrel {

void NativePopupUiView::Describe(FieldTable<NativePopupUiView>& table) {
    table.Field("dialogName", &NativePopupUiView::dialogName).Required();
    table.Field("backgroundButton", &NativePopupUiView::backgroundButton).Required();
}

void NativePopupUiView::WhenEnabled() {
    PopupStateUiView::WhenEnabled();
    // Set after the base has run, and at each enabling, so these two settings have the last word.
    dialogName->SetActive(false);
    backgroundButton->SetInteractable(false);
}

void GameWallStateController::OnCreate() {
    StateController::OnCreate();
    // Mutes the game before the wall opens. Close is the counterpart, so every way out has to go
    // through it.
    AudioController::EnableGlobalAudioOnDialog(false);
    OrvaneContext::Get().GameWallManager->Open(/*soundEffectsEnabled=*/true);
}

void GameWallStateController::OnBringToFront() {
    StateController::OnBringToFront();
    UiView->OnCloseButtonClicked.Add(this, &GameWallStateController::Close);
    // The wall can also close from its own side. OnSendToBack removes both listeners, so coming to
    // the front again does not leave Close registered twice.
    OrvaneContext::Get().GameWallManager->OnClosed.Add(this, &GameWallStateController::Close);
}

void GameWallStateController::OnSendToBack() {
    StateController::OnSendToBack();
    UiView->OnCloseButtonClicked.RemoveAll(this);
    OrvaneContext::Get().GameWallManager->OnClosed.RemoveAll(this);
}

void GameWallStateController::Close() {
    AudioController::EnableGlobalAudioOnDialog(true);
    PopWhenSettled();
}

void UserSupportMessagePendingStateUiView::WhenCreated() {
    NativePopupUiView::WhenCreated();
    Engine::Application::OnPauseChanged().Add(this, [this](bool isPaused) {
        // The event reports both directions; only the return from a pause is passed on.
        if (!isPaused)
            OnResume.Raise();
    });
}

void UserSupportMessagePendingStateController::OnTransitionInCompleted() {
    StateController::OnTransitionInCompleted();
    OrvaneContext::Get().UserSupportManager->ShowPendingMessage();
    UiView->OnCloseButtonClicked.AddUnique(this, &UserSupportMessagePendingStateController::Close);
    // Added once the transition in has completed, so a return to the application before that does
    // not close the popup.
    UiView->OnResume.AddUnique(this, &UserSupportMessagePendingStateController::Close);
}

void UserSupportMessagePendingStateController::OnTransitionOutStarted() {
    StateController::OnTransitionOutStarted();
    UiView->OnCloseButtonClicked.RemoveAll(this);
    UiView->OnResume.RemoveAll(this);
}

void RateThisAppStateController::OnCreate() {
    StateController::OnCreate();
    const UserContext& player = GetContext().GetUserContext();
    ++player.GetUser().RateThisApp.UserRateTries;
    // Saved before the dialog opens, so the try is kept even if the application is closed from
    // there. No answer is read: 2 tries become 3 whether or not the player rates.
    player.SaveUser();
    Pendra::RateThisAppPlugin::OpenSystemRateThisAppDialog();
    PopState();
}

} // namespace Quenlo::Vantrel
