#pragma once

#include "services/pendra/plugins/AdPlugins.h"
#include "services/pendra/plugins/BackendPlugins.h"
#include "services/pendra/plugins/CompliancePlugin.h"
#include "services/pendra/plugins/GameCenterPlugin.h"
#include "services/pendra/plugins/NotificationPlugins.h"
#include "services/pendra/plugins/PromotionPlugins.h"
#include "services/pendra/plugins/StorePlugin.h"
#include "services/pendra/plugins/SupportPlugins.h"
#include "services/pendra/plugins/SystemPlugins.h"

namespace Quenlo::Pendra {

/// Every plugin that is an object, by its interface.
struct Plugins {
    Ref<IBigQueryPlugin> BigQueryPlugin;
    Ref<IGridPlugin> GridPlugin;
    Ref<IDialogsPlugin> DialogsPlugin;
    Ref<IAdPlugin> AdPlugin;
    Ref<IStorePlugin> StorePlugin;
    Ref<IPushPlugin> PushPlugin;
    Ref<ILocalNotificationPlugin> LocalNotificationPlugin;
    Ref<IVideoAdPlugin> VideoAdPlugin;
    Ref<IVideoGalleryPlugin> VideoGalleryPlugin;
    Ref<IGameCenterPlugin> GameCenterPlugin;
    Ref<IPermissionPlugin> PermissionPlugin;
    Ref<IUserSupportPlugin> UserSupportPlugin;
    Ref<IAntiAddictionPlugin> AntiAddictionPlugin;
    Ref<IDisplayObstructionsPlugin> DisplayObstructionsPlugin;
    Ref<IICloudPlugin> ICloudPlugin;
    Ref<IEmailPlugin> EmailPlugin;
    Ref<ICompliancePlugin> CompliancePlugin;
    Ref<IGameWallPlugin> GameWallPlugin;
    Ref<INewsPlugin> NewsPlugin;
};

/// The game's side of the native library: it makes the plugins and the scene objects that messages are sent to.
namespace PendraContext {

/// Makes the plugins, which outlive every scene load. It calls nothing native; a second call does nothing.
void Init();

/// All are empty until `Init`.
const Plugins& GetPlugins();

/// Tells the native side that every listener is in place.
void StartSendingMessages();

/// Prepares crash reporting. It needs no `Init` and may be repeated.
void InitExceptionHandling();

} // namespace PendraContext
} // namespace Quenlo::Pendra
