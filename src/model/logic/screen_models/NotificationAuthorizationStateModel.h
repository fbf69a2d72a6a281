#pragma once

#include "core/object/Ref.h"
#include "core/tasks/Task.h"

namespace Quenlo::Vantrel {

class NotificationManager;
class UserContext;

struct AuthorizationResult {
    bool Granted = false;
};

/// One request for permission to send notifications. A refusal is remembered for good.
class NotificationAuthorizationStateModel : public Trackable {
public:
    NotificationAuthorizationStateModel(const Ref<UserContext>& player, const Ref<NotificationManager>& notifications);
    /// Cancels a request that has no answer yet.
    ~NotificationAuthorizationStateModel() override;

    bool ArePushNotificationsAvailable() const;
    bool ArePushNotificationsSubscribedTo() const;

    /// This platform has no prompt to show, so it ends when the device next reports the subscription by itself.
    /// A second call throws `InvalidOperationException`.
    Task<AuthorizationResult> RequestAuthorization();
    /// Notes the session in which the dialog was shown, and saves.
    void SetHasAskedForAuthorization();

private:
    void TakeAnswer(bool isGranted);

    Ref<UserContext> player;
    Ref<NotificationManager> notifications;
    std::optional<TaskSource<AuthorizationResult>> request;
};

} // namespace Quenlo::Vantrel
