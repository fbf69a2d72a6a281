/*
 * Keeps the push subscription in step with the player's choice. Two stored flags, one for a
 * subscription already reached and one for an opt-out, hold back the automatic requests. A request
 * only starts the native work; the outcome is taken from the reports to `SetSubscribed`, which
 * updates the state and tells listeners.
 */
#include "services/orvane/wrappers/PushManager.h"

#include "services/orvane/backend/BackendConfigurationManager.h"
#include "services/orvane/preferences/IPreferences.h"
#include "services/pendra/plugins/NotificationPlugins.h"

namespace Quenlo::Orvane {
namespace {

constexpr std::string_view AutoSubscribedKey = "PushManager.DidAutoSubscribe";
/// Whatever its text says, true means that the player opted out.
constexpr std::string_view ManuallyUnsubscribedKey = "PushManager.ManuallySubscribedKey";

} // namespace

PushManager::PushManager(const Ref<Pendra::IPushPlugin>& pushPlugin,
                         Pendra::ILocalNotificationPlugin& localNotificationPlugin,
                         const Ref<IPreferences>& preferences, BackendConfigurationManager& backendConfigurationManager)
    : plugin(pushPlugin), preferences(preferences) {
    backendConfigurationManager.OnNewConfigurationDownload.Add(this, [this] { TryAutoSubscribe(/*showIntro=*/false); });
    // The lambdas look the callback up when a notification arrives, so it can be assigned after
    // construction.
    localNotificationPlugin.OnNotificationStart.Add(
        this, [this](const std::string& payload) { OnPushNotificationReceived(true, payload); });
    plugin->OnPushNotification.Add(this,
                                   [this](const std::string& payload) { OnPushNotificationReceived(false, payload); });
    plugin->OnPushNotificationSubscriptionChanged.Add(this, &PushManager::SetSubscribed);
    TryAutoSubscribe(/*showIntro=*/true);
}

void PushManager::ManuallySubscribe() {
    // With both flags cleared, `TryAutoSubscribe` goes on asking until a subscription is reported.
    preferences->Set(ManuallyUnsubscribedKey, false);
    preferences->Set(AutoSubscribedKey, false);
    preferences->Save();
    if (!isSubscribed)
        plugin->StartSubscribingToPushNotifications(/*showIntro=*/false);
}

void PushManager::ManuallyUnsubscribe() {
    if (!isSubscribed)
        return;
    // `AutoSubscribedKey` can be false here, as after `ManuallySubscribe` by a player already
    // subscribed. Then this flag alone keeps `TryAutoSubscribe` from asking again.
    preferences->Set(ManuallyUnsubscribedKey, true);
    preferences->Save();
    plugin->StartUnsubscribingFromPushNotifications();
}

void PushManager::TryAutoSubscribe(bool showIntro) {
    if (!preferences->GetBool(AutoSubscribedKey) && !preferences->GetBool(ManuallyUnsubscribedKey))
        plugin->StartSubscribingToPushNotifications(showIntro);
}

void PushManager::SetSubscribed(bool subscribed) {
    // Both fields change before the event, so listeners read the new state.
    isSubscribed = subscribed;
    hasReported = true;
    if (subscribed && !preferences->GetBool(AutoSubscribedKey))
        preferences->Set(AutoSubscribedKey, true);
    OnSubscriptionChanged.Raise(subscribed);
}

} // namespace Quenlo::Orvane
