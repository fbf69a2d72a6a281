/*
 * Plans local reminders when the application pauses and clears them when it resumes. At a pause,
 * `GetNotifications` gathers the key reminder and the re-engagement texts, has their fire times
 * adjusted, and passes each one to the device scheduler. The store configuration is read once, in
 * the constructor, so the catalogs must be loaded before this object is built. Its two flags gate
 * the local reminders and the push switch separately.
 */
#include "model/logic/notifications/NotificationManager.h"

#include "model/config/catalogs/Catalogs.h"
#include "model/config/catalogs/StoreCatalogs.h"
#include "model/logic/ApplicationEventsHandler.h"
#include "model/logic/IContext.h"
#include "model/logic/UserContext.h"
#include "model/logic/rewards/LootBoxKeyProvider.h"
#include "services/orvane/timers/AppTiming.h"
#include "services/orvane/wrappers/PushManager.h"
#include "shell/localization/L10n.h"

namespace Quenlo::Vantrel {
namespace {

struct Reengagement {
    int DaysLater;
    std::string_view TextKey;
};

// Days are counted from the last contact, not from the entry before: the second text comes four
// days after the first.
constexpr Reengagement Reengagements[] = {{3, "notifications.reengage4"},
                                          {7, "notifications.reengage2"},
                                          {14, "notifications.reengage3"},
                                          {21, "notifications.reengage1"},
                                          {35, "notifications.reengage5"}};
constexpr TimeSpan ReengagementTimeOfDay = TimeSpan::FromHours(17);

/// The days count from the UTC date of `from`, but the hour is local.
std::vector<Notification> GetReengagementNotifications(DateTime from) {
    // The time is labelled as local before it is converted. For a `from` on Monday at 22:30 UTC
    // and a device two hours ahead of UTC, the base is Monday 15:00 UTC, and the first reminder
    // falls on Thursday at 17:00 local time.
    const DateTime base = (from.Date() + ReengagementTimeOfDay).WithKind(DateTimeKind::Local).ToUniversalTime();
    std::vector<Notification> notifications;
    for (const Reengagement& reengagement : Reengagements)
        notifications.push_back({L10n::GetText(reengagement.TextKey), base.AddDays(reengagement.DaysLater)});
    return notifications;
}

} // namespace

NotificationManager::NotificationManager(const IContext& context,
                                         const Ref<Orvane::LocalNotificationManager>& localNotificationManager,
                                         const Ref<Orvane::PushManager>& pushManager)
    : context(context), pushManager(pushManager), localNotificationScheduler(localNotificationManager) {
    // Without a current store configuration both flags stay false: no reminders are planned, and
    // the push switch does nothing.
    if (const auto& store = context.GetCatalogs().StoreConfigCatalog->CurrentStoreConfig) {
        localRemindersEnabled = store->HasLocalReminders;
        pushNotificationsEnabled = store->HasPushNotifications;
    }
    ApplicationEventsHandler& events = context.GetEventsDispatcher();
    events.AddListener(ApplicationEvents::Pause, {this, &NotificationManager::ScheduleLocalNotifications});
    events.AddListener(ApplicationEvents::Resume, {this, &NotificationManager::RemoveAllScheduledNotifications});
    // Reminders planned by an earlier run may still be waiting if the application was closed while
    // paused.
    RemoveAllScheduledNotifications();
}

void NotificationManager::ScheduleLocalNotifications() {
    // Each reminder gets a new id, so planning twice without clearing would show it twice.
    // Clearing before the checks also withdraws old reminders from a player who has since
    // unsubscribed.
    RemoveAllScheduledNotifications();
    if (!localRemindersEnabled || !SubscribedToPushNotifications())
        return;
    // Between two languages there are no texts, and an exception here would keep the pause from saving the player.
    if (!L10n::LocalizationManagerInstance().IsLanguageLoaded())
        return;
    for (const NotificationTimed& firing : GetNotifications())
        localNotificationScheduler.ScheduleNotification(firing.Notification.Message, firing.FireTime);
}

void NotificationManager::RemoveAllScheduledNotifications() {
    localNotificationScheduler.RemoveAllScheduledNotifications();
}

bool NotificationManager::SubscribedToPushNotifications() const {
    return pushManager->IsSubscribed();
}

void NotificationManager::SetNotificationsSubscriptionEnabled(bool isEnabled) {
    if (!pushNotificationsEnabled)
        return;
    if (!pushManager->ArePushNotificationsAvailable())
        throw InvalidOperationException("Push notifications not available");
    if (isEnabled)
        pushManager->ManuallySubscribe();
    else
        pushManager->ManuallyUnsubscribe();
}

Orvane::PushManager& NotificationManager::GetPushManager() const {
    return *pushManager;
}

std::vector<NotificationTimed> NotificationManager::GetNotifications() const {
    std::vector<NotificationTimed> firings = GetNotificationFireTimes(GetKeyNotifications());
    // A key reminder counts as contact, so the days start from it. If it fires on Wednesday, the
    // first re-engagement text comes on Saturday; with no key reminder, the count starts now.
    const DateTime lastContact = firings.empty() ? Orvane::AppTiming::UtcNow() : firings.back().FireTime;
    std::ranges::move(GetNotificationFireTimes(GetReengagementNotifications(lastContact)), std::back_inserter(firings));
    return firings;
}

/// None unless a box is waiting for the key.
std::vector<Notification> NotificationManager::GetKeyNotifications() const {
    const UserContext& player = context.GetUserContext();
    const DateTime unlockTime = player.GetLootBoxKeyProvider().GetKeyUnlockDateTime();
    // `MinValue` is treated as no unlock time. Two boxes, no keys and an unlock in four hours give
    // one reminder; holding a single key gives none.
    if (player.GetCurrencyBalance(CurrencyType::RunningBoxes) < 1 ||
        player.GetCurrencyBalance(CurrencyType::Keys) > 0 || unlockTime == DateTime::MinValue())
        return {};
    return {{L10n::GetText("notifications.new_key"), unlockTime}};
}

} // namespace Quenlo::Vantrel
