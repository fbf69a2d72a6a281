#pragma once

#include "core/object/Ref.h"
#include "model/logic/notifications/Notifications.h"

namespace Quenlo::Orvane {
class PushManager;
}

namespace Quenlo::Vantrel {

class IContext;

/// Reminds an absent player: of the free key while boxes wait for it, and of the game itself over the next five weeks.
/// The reminders are planned afresh at every pause and withdrawn at every resume. It also switches push notifications.
class NotificationManager : public Trackable {
public:
    NotificationManager(const IContext& context, const Ref<Orvane::LocalNotificationManager>& localNotificationManager,
                        const Ref<Orvane::PushManager>& pushManager);

    void ScheduleLocalNotifications();
    void RemoveAllScheduledNotifications();

    bool SubscribedToPushNotifications() const;
    /// Does nothing in a store without push notifications. Throws while the device has not said whether it has them.
    void SetNotificationsSubscriptionEnabled(bool isEnabled);

    Orvane::PushManager& GetPushManager() const;

private:
    std::vector<NotificationTimed> GetNotifications() const;
    std::vector<Notification> GetKeyNotifications() const;

    const IContext& context;
    Ref<Orvane::PushManager> pushManager;
    DeviceLocalNotificationScheduler localNotificationScheduler;
    bool localRemindersEnabled = false;
    bool pushNotificationsEnabled = false;
};

} // namespace Quenlo::Vantrel
