/*
 * Binds the messages about pushed and local notifications to their events.
 */
#include "services/pendra/plugins/NotificationPlugins.h"

#include "services/pendra/Messages.h"

namespace Quenlo::Pendra {

using namespace Messages;

void PushPlugin::Describe(FieldTable<PushPlugin>& table) {
    Relay(table, "_OnPushNotification", &PushPlugin::OnPushNotification);
    // The text "true" reports a subscription, and any other text reports that there is none.
    Relay(table, "_SetSubscribedToPushNotifications", &PushPlugin::OnPushNotificationSubscriptionChanged);
}

void LocalNotificationPlugin::Describe(FieldTable<LocalNotificationPlugin>& table) {
    Relay(table, "_SetPushNotificationStart", &LocalNotificationPlugin::OnNotificationStart);
}

} // namespace Quenlo::Pendra
