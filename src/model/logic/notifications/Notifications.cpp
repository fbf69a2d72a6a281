/*
 * Turns wanted notification times into fire times and hands finished notifications to the device.
 * `GetNotificationFireTimes` takes the earliest first, and `FindValidFireTime` moves each one
 * later until it keeps its distance from those already placed. The spacing covers only the
 * notifications of one call.
 */
#include "model/logic/notifications/Notifications.h"

#include "core/errors/Exceptions.h"
#include "core/text/Guid.h"
#include "core/text/Strings.h"
#include "services/orvane/timers/AppTiming.h"
#include "services/orvane/wrappers/LocalNotificationManager.h"

#include <algorithm>

namespace Quenlo::Vantrel {
namespace {

using Orvane::AppTiming;

constexpr TimeSpan EarliestTimeOfDay = TimeSpan::FromHours(9);
constexpr TimeSpan LatestTimeOfDay = TimeSpan::FromHours(21);
constexpr TimeSpan LeastGap = TimeSpan::FromMinutes(15);

bool AreClose(DateTime first, DateTime second) {
    return (first - second).Abs() < LeastGap;
}

// Both limits belong to the day: 21:00 local stays, 21:01 moves to 09:00 the next day, and 08:59
// to 09:00 the same day.
DateTime MoveIntoDaytime(DateTime time) {
    const DateTime local = time.ToLocalTime();
    if (local.TimeOfDay() > LatestTimeOfDay)
        return (local.Date().AddDays(1) + EarliestTimeOfDay).ToUniversalTime();
    if (local.TimeOfDay() < EarliestTimeOfDay)
        return (local.Date() + EarliestTimeOfDay).ToUniversalTime();
    return time;
}

} // namespace

DateTime FindValidFireTime(DateTime time, std::span<const DateTime> plannedTimes) {
    const DateTime now = AppTiming::UtcNow();
    // Every retry goes through the daytime check again. With 20:55 local taken, a wish for 21:00
    // steps to 21:15 and so lands at 09:00 the next day.
    for (time = time.WithKind(DateTimeKind::Utc);; time += LeastGap) {
        time = MoveIntoDaytime(time);
        // Closeness works both ways, so a time ten minutes ago also becomes 15 minutes from now
        // instead of being dropped as past.
        if (AreClose(time, now))
            time = now + LeastGap;
        if (std::ranges::none_of(plannedTimes, [&](DateTime planned) { return AreClose(time, planned); }))
            return time;
    }
}

std::vector<NotificationTimed> GetNotificationFireTimes(std::vector<Notification> notifications) {
    std::ranges::stable_sort(notifications, {}, &Notification::TargetTime);
    std::vector<NotificationTimed> firings;
    std::vector<DateTime> plannedTimes;
    for (Notification& notification : notifications) {
        const DateTime fireTime = FindValidFireTime(notification.TargetTime, plannedTimes);
        // A dropped time is not added to the planned ones, so it cannot push a later notification
        // back.
        if (fireTime < AppTiming::UtcNow())
            continue;
        plannedTimes.push_back(fireTime);
        firings.push_back({std::move(notification), fireTime});
    }
    return firings;
}

void DeviceLocalNotificationScheduler::ScheduleNotification(const std::string& message, DateTime fireTime) const {
    if (fireTime.Kind() != DateTimeKind::Utc)
        throw ArgumentException("fireTime should be in utc format");
    if (fireTime < AppTiming::UtcNow())
        throw ArgumentException("fireTime should be in future (currently set to " + fireTime.ToString() + ")");
    if (IsBlank(message))
        throw ArgumentException("message should not be null or whitespace");

    constexpr bool PlaySound = true;
    // The id is not kept, which is why reminders are withdrawn all together and not singly.
    manager->SetNotification(Guid::NewGuid().ToString(), message, fireTime, PlaySound);
}

void DeviceLocalNotificationScheduler::RemoveAllScheduledNotifications() const {
    manager->ClearAllNotifications();
}

} // namespace Quenlo::Vantrel
