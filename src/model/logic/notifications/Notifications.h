#pragma once

#include "core/object/Ref.h"
#include "core/time/DateTime.h"

#include <span>
#include <string>
#include <vector>

namespace Quenlo::Orvane {
class LocalNotificationManager;
}

// Every time here is UTC.
namespace Quenlo::Vantrel {

struct Notification {
    /// Translated already.
    std::string Message;
    DateTime TargetTime;
};

/// A notification, and when it will really be shown.
struct NotificationTimed {
    Vantrel::Notification Notification;
    DateTime FireTime;
};

/// The first moment from `time` on that lies between 09:00 and 21:00 local time and is a quarter of an hour away from
/// now and from every planned time. Keeping its distance from now may take it past 21:00.
DateTime FindValidFireTime(DateTime time, std::span<const DateTime> plannedTimes);

/// Spaces the notifications out, earliest first. One that would fire in the past is left out.
std::vector<NotificationTimed> GetNotificationFireTimes(std::vector<Notification> notifications);

/// Hands notifications to the device, each in a group of its own so that none replaces another.
class DeviceLocalNotificationScheduler {
public:
    explicit DeviceLocalNotificationScheduler(Ref<Orvane::LocalNotificationManager> manager)
        : manager(std::move(manager)) {}

    /// Throws `ArgumentException` for a blank message, and for a time that is past or not UTC.
    void ScheduleNotification(const std::string& message, DateTime fireTime) const;
    void RemoveAllScheduledNotifications() const;

private:
    Ref<Orvane::LocalNotificationManager> manager;
};

} // namespace Quenlo::Vantrel
