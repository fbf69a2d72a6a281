/*
 * Builds the plugins once and keeps them in process-wide state, from which the services read them
 * by interface. Most are components on scene objects below one persistent root, which lets native
 * messages reach them by object name; the analytics plugin is a plain object held here. `Init`
 * must come before `StartSendingMessages`, with the listeners added in between, since a message
 * that finds no listener is lost.
 */
#include "services/pendra/PendraContext.h"

#include "core/object/ProcessWide.h"
#include "engine/scene/Scenes.h"
#include "services/pendra/AndroidPluginManager.h"
#include "services/pendra/ExceptionHandlingPlugin.h"

namespace Quenlo::Pendra::PendraContext {
namespace {

using Engine::SceneObject;

struct State {
    Plugins All;
    // Owns the one plugin that is no component; `All` refers to the same object.
    std::unique_ptr<BigQueryPlugin> Analytics;
    bool IsInitialized = false;
};

void AddNativeInterfacePlugins(SceneObject& object, Plugins& plugins) {
    plugins.GridPlugin = object.AddComponent<GridPlugin>();
    plugins.DialogsPlugin = object.AddComponent<DialogsPlugin>();
    plugins.AdPlugin = object.AddComponent<AdPlugin>();
    plugins.StorePlugin = object.AddComponent<StorePlugin>();
    plugins.PushPlugin = object.AddComponent<PushPlugin>();
    plugins.LocalNotificationPlugin = object.AddComponent<LocalNotificationPlugin>();
    plugins.VideoAdPlugin = object.AddComponent<VideoAdPlugin>();
    plugins.VideoGalleryPlugin = object.AddComponent<VideoGalleryPlugin>();
    plugins.GameCenterPlugin = object.AddComponent<GameCenterPlugin>();
    plugins.PermissionPlugin = object.AddComponent<PermissionPlugin>();
    plugins.UserSupportPlugin = object.AddComponent<UserSupportPlugin>();
    plugins.AntiAddictionPlugin = object.AddComponent<AntiAddictionPlugin>();
    plugins.DisplayObstructionsPlugin = object.AddComponent<DisplayObstructionsPlugin>();
    plugins.ICloudPlugin = object.AddComponent<ICloudPlugin>();
    plugins.EmailPlugin = object.AddComponent<EmailPlugin>();
    plugins.CompliancePlugin = object.AddComponent<CompliancePlugin>();
}

} // namespace

void Init() {
    State& state = ProcessWide<State>();
    // The exchange sets the flag and yields its old value: false on the first call, which goes on,
    // and true on later ones. The flag is set before anything is made, so a first call that throws
    // is not repeated.
    if (std::exchange(state.IsInitialized, true))
        return;
    state.Analytics = std::make_unique<BigQueryPlugin>();
    state.All.BigQueryPlugin = state.Analytics.get();

    // The native side addresses its messages to these names.
    const Ref<SceneObject> root = Engine::Scenes::GetPersistent().CreateObject("Pendra");
    AddNativeInterfacePlugins(*SceneObject::Create("NativeInterface", root), state.All);
    state.All.GameWallPlugin = SceneObject::Create("GameWallPlugin", root)->AddComponent<GameWallPlugin>();
    // The object's name differs from the class's here, and renaming it would cut the plugin off
    // from its messages.
    state.All.NewsPlugin = SceneObject::Create("PromoNewsPlugin", root)->AddComponent<NewsPlugin>();
}

const Plugins& GetPlugins() {
    // A reference taken before `Init` shows the plugins afterwards, while a copy taken then stays
    // empty.
    return ProcessWide<State>().All;
}

void StartSendingMessages() {
    AndroidPluginManager::ActivityCall("readyToReceiveMessages");
}

void InitExceptionHandling() {
    ExceptionHandlingPlugin::Init();
}

} // namespace Quenlo::Pendra::PendraContext
