#pragma once

#include "core/time/DateTime.h"
#include "services/pendra/Plugin.h"

namespace Quenlo::Pendra {

/// Notifications that the backend sends.
class IPushPlugin {
public:
    /// Carries the payload of a notification that came while the game was running.
    Event<const std::string&> OnPushNotification;
    /// Answers each request to subscribe or unsubscribe.
    Event<bool> OnPushNotificationSubscriptionChanged;

    virtual ~IPushPlugin() = default;

    virtual void StartSubscribingToPushNotifications(bool showIntro) = 0;
    virtual void StartUnsubscribingFromPushNotifications() = 0;
};

/// Reminders that the device shows by itself.
class ILocalNotificationPlugin {
public:
    /// Carries the payload of the notification that the game was opened from.
    Event<const std::string&> OnNotificationStart;

    virtual ~ILocalNotificationPlugin() = default;

    virtual void ClearAllNotifications() = 0;
    virtual void SetNotification(std::string_view id, std::string_view text, DateTime fireTime, DateTime expirationTime,
                                 bool playSound) = 0;
};

class PushPlugin final : public Plugin, public IPushPlugin {
    QN_TYPE(PushPlugin, Plugin);

    void StartSubscribingToPushNotifications(bool showIntro) override {
        Call("startSubscribingToPushNotifications", {showIntro});
    }

    void StartUnsubscribingFromPushNotifications() override { Call("startUnsubscribingFromPushNotifications"); }

    static void Describe(FieldTable<PushPlugin>& table);
};

class LocalNotificationPlugin final : public Plugin, public ILocalNotificationPlugin {
    QN_TYPE(LocalNotificationPlugin, Plugin);

    void ClearAllNotifications() override { Call("clearAllReminders"); }

    void SetNotification(std::string_view id, std::string_view text, DateTime fireTime, DateTime expirationTime,
                         bool playSound) override {
        Call("setReminder", {id, text, ToTimeMillis(fireTime), playSound, ToTimeMillis(expirationTime)});
    }

    static int64_t ToTimeMillis(DateTime dateTime) { return dateTime.ToUniversalTime().ToUnixMilliseconds(); }
    static void Describe(FieldTable<LocalNotificationPlugin>& table);
};

} // namespace Quenlo::Pendra
