/*
 * Prepares reminders for the native scheduler. Both `SetNotification` forms end in the longer one,
 * which turns the times into UTC and rejects an expiration before the fire time. It then moves a
 * fire time that is too near and passes the result on.
 */
#include "services/orvane/wrappers/LocalNotificationManager.h"

#include "core/time/Clock.h"
#include "services/pendra/plugins/NotificationPlugins.h"

#include <fmt/format.h>

namespace Quenlo::Orvane {
namespace {

const TimeSpan ShortestNotice = TimeSpan::FromMinutes(1);

/// In UTC, so that no time zone moves it.
constexpr DateTime Never = DateTime::MaxValue().WithKind(DateTimeKind::Utc);

} // namespace

LocalNotificationManager::LocalNotificationManager(Ref<Pendra::ILocalNotificationPlugin> localNotificationPlugin)
    : plugin(std::move(localNotificationPlugin)) {}

void LocalNotificationManager::SetNotification(std::string_view id, std::string_view text, DateTime fireTime,
                                               bool playSound) {
    SetNotification(id, text, fireTime, Never, playSound);
}

void LocalNotificationManager::SetNotification(std::string_view id, std::string_view text, DateTime fireTime,
                                               DateTime expirationTime, bool playSound) {
    // Both must be in UTC before they are compared with each other and with `Clock::UtcNow`. Only
    // the exception's text goes back to local time.
    fireTime = fireTime.ToUniversalTime();
    expirationTime = expirationTime.ToUniversalTime();
    if (expirationTime < fireTime)
        throw ArgumentOutOfRangeException(
            fmt::format("Expiration time ({}) for notification with ID ({}) is sooner than it's fire time ({})!",
                        expirationTime.ToLocalTime().ToString(), id, fireTime.ToLocalTime().ToString()));

    // A fire time 20 seconds ahead becomes one 60 seconds ahead, while one exactly a minute ahead
    // stays as it is.
    if (const DateTime earliest = Clock::UtcNow() + ShortestNotice; fireTime < earliest) {
        fireTime = earliest;
        expirationTime += ShortestNotice;
    }
    plugin->SetNotification(id, text, fireTime, expirationTime, playSound);
}

void LocalNotificationManager::ClearAllNotifications() {
    plugin->ClearAllNotifications();
}

} // namespace Quenlo::Orvane
