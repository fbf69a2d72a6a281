#pragma once

#include "core/events/Event.h"

#include <string>

namespace Quenlo::Pendra {
class ILocalNotificationPlugin;
class IPushPlugin;
} // namespace Quenlo::Pendra

namespace Quenlo::Orvane {

class BackendConfigurationManager;
class IPreferences;

/// The subscription to push notifications. It asks by itself, at the start and after every fresh configuration, until
/// the player has been subscribed once or has opted out.
class PushManager : public Trackable {
public:
    /// Gets whether the app was opened through the notification, and its payload.
    Callback<bool, const std::string&> OnPushNotificationReceived;
    /// Raised for every report from the native side, also one that changes nothing.
    Event<bool> OnSubscriptionChanged;

    PushManager(const Ref<Pendra::IPushPlugin>& pushPlugin, Pendra::ILocalNotificationPlugin& localNotificationPlugin,
                const Ref<IPreferences>& preferences, BackendConfigurationManager& backendConfigurationManager);

    bool IsSubscribed() const { return isSubscribed; }
    /// True once the native side has said whether the player is subscribed.
    bool ArePushNotificationsAvailable() const { return hasReported; }

    void ManuallySubscribe();
    /// Does nothing unless the player is subscribed.
    void ManuallyUnsubscribe();

private:
    void TryAutoSubscribe(bool showIntro);
    void SetSubscribed(bool subscribed);

    Ref<Pendra::IPushPlugin> plugin;
    Ref<IPreferences> preferences;
    bool isSubscribed = false;
    bool hasReported = false;
};

} // namespace Quenlo::Orvane
