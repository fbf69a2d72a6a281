/*
 * Connects a request for notification permission with the subscription reports of the push
 * manager. `RequestAuthorization` hands out a task and keeps its source in `request`, and
 * `TakeAnswer` ends that task when a report arrives. `LastAskedSession` in the user's data holds
 * either a session id or the mark of a refusal.
 */
#include "model/logic/screen_models/NotificationAuthorizationStateModel.h"

#include "model/data/VtVantrelUser.h"
#include "model/logic/IContext.h"
#include "model/logic/UserContext.h"
#include "model/logic/notifications/NotificationManager.h"
#include "services/orvane/timers/AppSession.h"
#include "services/orvane/wrappers/PushManager.h"

namespace Quenlo::Vantrel {

NotificationAuthorizationStateModel::NotificationAuthorizationStateModel(const Ref<UserContext>& player,
                                                                         const Ref<NotificationManager>& notifications)
    : player(player), notifications(notifications) {
    notifications->GetPushManager().OnSubscriptionChanged.Add(this, &NotificationAuthorizationStateModel::TakeAnswer);
}

NotificationAuthorizationStateModel::~NotificationAuthorizationStateModel() {
    // Without this, whoever awaits the task would wait for an answer that can no longer come.
    if (request)
        request->Cancel();
}

bool NotificationAuthorizationStateModel::ArePushNotificationsAvailable() const {
    return notifications->GetPushManager().ArePushNotificationsAvailable();
}

bool NotificationAuthorizationStateModel::ArePushNotificationsSubscribedTo() const {
    return notifications->SubscribedToPushNotifications();
}

Task<AuthorizationResult> NotificationAuthorizationStateModel::RequestAuthorization() {
    // `TakeAnswer` leaves `request` set, so a model serves one request only, even after the
    // answer.
    if (request)
        throw InvalidOperationException("Request already in progress");
    return request.emplace().GetTask();
}

void NotificationAuthorizationStateModel::SetHasAskedForAuthorization() {
    int& lastAsked = player->GetUser().Notifications.LastAskedSession;
    // `lastAsked` refers into the user's own data. A session id written over the mark would lose
    // the refusal.
    if (lastAsked == NotificationData::Refused)
        return;
    lastAsked = player->GetContext().GetServices().AppSession->GetSessionId();
    player->SaveUser();
}

void NotificationAuthorizationStateModel::TakeAnswer(bool isGranted) {
    // This does not depend on a request: a refusal reported without one is noted too.
    if (!isGranted)
        player->GetUser().Notifications.LastAskedSession = NotificationData::Refused;
    if (request)
        request->SetResult(AuthorizationResult{isGranted});
}

} // namespace Quenlo::Vantrel
