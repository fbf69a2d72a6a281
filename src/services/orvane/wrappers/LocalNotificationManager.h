#pragma once

#include "core/object/Ref.h"
#include "core/time/DateTime.h"

#include <string_view>

namespace Quenlo::Pendra {
class ILocalNotificationPlugin;
}

namespace Quenlo::Orvane {

/// Schedules reminders on the device, none sooner than a minute from now.
class LocalNotificationManager : public Trackable {
public:
    explicit LocalNotificationManager(Ref<Pendra::ILocalNotificationPlugin> localNotificationPlugin);

    /// A reminder that never expires.
    void SetNotification(std::string_view id, std::string_view text, DateTime fireTime, bool playSound);
    /// When the reminder has to be put off, it expires a minute later too.
    /// Throws `ArgumentOutOfRangeException` when it would expire before it fires.
    void SetNotification(std::string_view id, std::string_view text, DateTime fireTime, DateTime expirationTime,
                         bool playSound);
    void ClearAllNotifications();

private:
    Ref<Pendra::ILocalNotificationPlugin> plugin;
};

} // namespace Quenlo::Orvane
