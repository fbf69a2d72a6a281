/*
 * Runs the states that stand on the stack while a native interface covers the game. Each opens its
 * interface from OnCreate or once its transition in has completed, and leaves through a callback
 * from the service, through the pause event, or, for the notification request, straight after
 * asking. The base class ties the pause event to the virtual OnResume, so each override decides
 * what leaving means. Overrides of the lifecycle methods call the base first.
 */
#include "screens/native_overlays/NativeOverlays.h"

#include "model/config/remote/ConfigurationProvider.h"
#include "model/logic/ApplicationEventsHandler.h"
#include "model/logic/UserContext.h"
#include "model/logic/notifications/NotificationManager.h"
#include "model/logic/screen_models/NotificationAuthorizationStateModel.h"
#include "screen_base/Context.h"
#include "services/orvane/ads/InterstitialAdManager.h"
#include "services/orvane/news/NewsManager.h"
#include "services/orvane/wrappers/UserSupportManager.h"
#include "services/orvane/wrappers/VideoGalleryManager.h"
#include "settings/AudioController.h"
#include "wiring/OrvaneContext.h"

namespace Quenlo::Vantrel {

void NativeStateController::OnCreate() {
    StateController::OnCreate();
    // The listener is bound to a virtual method, so the override of the derived state runs.
    // OnDestroy has to name the same event, object and method to take it off again.
    GetContext().GetEventsDispatcher().AddListener(ApplicationEvents::Pause, {this, &NativeStateController::OnResume});
}

void NativeStateController::OnDestroy() {
    StateController::OnDestroy();
    GetContext().GetEventsDispatcher().RemoveListener(ApplicationEvents::Pause,
                                                      {this, &NativeStateController::OnResume});
}

void ComplianceStateController::OnCreate() {
    NativeStateController::OnCreate();
    OrvaneContext::Get().OnPreferenceCollectionShown();
}

void ComplianceStateController::OnDestroy() {
    NativeStateController::OnDestroy();
    AudioController::EnableGlobalAudioOnDialog(true);
}

void ComplianceStateController::OnTransitionInCompleted() {
    NativeStateController::OnTransitionInCompleted();
    // Listens from the end of the transition in to the start of the transition out. AddUnique
    // keeps a repeated transition in from registering Exit twice.
    OrvaneContext::Get().OnPreferenceCollectionCollected.AddUnique(this, &ComplianceStateController::Exit);
}

void ComplianceStateController::OnTransitionOutStarted() {
    NativeStateController::OnTransitionOutStarted();
    OrvaneContext::Get().OnPreferenceCollectionCollected.Remove(this, &ComplianceStateController::Exit);
}

// Reached both when the preferences have been collected and through OnResume. Without arguments it
// uncovers the screen below; with them it waits until this state is settled on top and then
// presents the next one.
void ComplianceStateController::Exit() {
    if (!args)
        PopWhenSettled();
    else
        WhenSettledOnTop([this] { PresentState(args->NextState); });
}

void InterstitialStateController::OnCreate() {
    NativeStateController::OnCreate();
    Orvane::InterstitialAdManager& interstitials = *OrvaneContext::Get().InterstitialAdManager;
    // An ad that the native side calls off never pauses the game.
    interstitials.OnInterstitialEnded.Add(this, &InterstitialStateController::OnResume);
    // Comes after the listener is added, so even an ad that ends at once is noticed.
    interstitials.ShowInterstitial(args.ScreenTransition);
}

void NewsStateController::OnCreate() {
    NativeStateController::OnCreate();
    // The callback is in place before the news opens, so an immediate close is not lost.
    GetNews().OnNewsClosedAction = {this, &NewsStateController::Close};
    GetNews().OpenNews();
}

void NewsStateController::OnDestroy() {
    NativeStateController::OnDestroy();
    AudioController::EnableGlobalAudio(true);
    // The callback points to this controller, so it must not stay in the manager once the
    // controller is gone.
    GetNews().OnNewsClosedAction = nullptr;
}

void NewsStateController::Close() {
    AudioController::EnableGlobalAudioOnDialog(true);
    PopWhenSettled();
}

Orvane::NewsManager& NewsStateController::GetNews() const {
    // The choice depends on the arguments alone, so setting the callback, opening the news and
    // clearing the callback all reach the same manager.
    if (args.IsAutoNews)
        return *OrvaneContext::Get().AutoNewsManager;
    return *OrvaneContext::Get().ManualNewsManager;
}

void VideoGalleryStateController::OnCreate() {
    NativeStateController::OnCreate();
    OrvaneContext::Get().VideoGalleryManager->OpenVideoGalleryView(
        GetContext().GetConfigurationProvider().GetVideoGalleryUrl(), args.VideoGallerySource);
}

void UserSupportStateController::OnCreate() {
    NativeStateController::OnCreate();
    Orvane::UserSupportManager& support = *OrvaneContext::Get().UserSupportManager;
    support.ShowCenter();
    support.SendEventClick(args.CurrentScreenId);
}

NotificationAuthorizationStateController::NotificationAuthorizationStateController(Context& context)
    : NativeStateController(context, "NotificationAuthorizationState") {}

// Defined here, where the model's type is complete: the unique_ptr member needs that to delete it,
// and the header merely declares the class.
NotificationAuthorizationStateController::~NotificationAuthorizationStateController() = default;

void NotificationAuthorizationStateController::OnCreate() {
    NativeStateController::OnCreate();
    model = std::make_unique<NotificationAuthorizationStateModel>(GetContext().GetUserContext(),
                                                                  *GetContext().NotificationManager);
}

void NotificationAuthorizationStateController::OnDestroy() {
    NativeStateController::OnDestroy();
    model.reset();
}

void NotificationAuthorizationStateController::OnTransitionInCompleted() {
    NativeStateController::OnTransitionInCompleted();
    // Request ends in a pop, so it waits until this state is settled on top of the stack.
    WhenSettledOnTop([this] { Request(); });
}

void NotificationAuthorizationStateController::Request() {
    // Set before the checks, so the player counts as asked even if notifications are unavailable
    // or already subscribed to, in which case no request is made.
    model->SetHasAskedForAuthorization();
    if (model->ArePushNotificationsAvailable() && !model->ArePushNotificationsSubscribedTo())
        model->RequestAuthorization().Detach();
    PopState();
}

} // namespace Quenlo::Vantrel
