/*
 * Ties the game's calls to the desktop services, the saved data and the notices. The constructor
 * adds the services and hooks itself to frame phases and application events; the services are
 * refreshed once the game says it can receive messages, and again when settings or screen size
 * change. Preferences of the game and the engine go into one `Storage`, under separate store
 * names. Changes gather there until `Commit`, which runs in each frame's commit phase and also
 * keeps the warning about failed writes up to date.
 */
#include "host/DesktopHost.h"

#include "core/json/JsonValue.h"
#include "core/text/Utf8.h"
#include "engine/application/Application.h"
#include "engine/platform/Screen.h"
#include "engine/scene/Runtime.h"
#include "engine/scene/Time.h"
#include "host/services/AdServices.h"
#include "host/services/AppService.h"
#include "host/services/ConfigurationService.h"
#include "host/services/PageServices.h"
#include "host/services/ReportService.h"
#include "host/services/StoreService.h"

#include <fmt/format.h>

namespace Quenlo::Host {

using namespace Engine;

namespace {

constexpr std::string_view EngineStore = "engine";

/// The game chooses these names, so they are kept apart from the host's own stores.
std::string PreferenceStore(std::string_view name) {
    // A game store called "engine" becomes "preferences/engine" and so cannot meet `EngineStore`.
    return fmt::format("preferences/{}", name);
}

NativeValue ToDocument(const Storage::Store& store) {
    // An empty store is answered with an empty value, not with the document "{}".
    if (store.empty())
        return {};
    // One stray byte must not make every other value of the store unreadable.
    return RepairUtf8(JsonValue(JsonValue::Members(store.begin(), store.end())).ToString());
}

} // namespace

Ref<DesktopHost> DesktopHost::Start(const std::filesystem::path& dataFolder, const HostSettings& defaults) {
    // Made as a shared pointer because the same host is handed to both the bridge and the engine's
    // preferences.
    const auto host = std::make_shared<DesktopHost>(dataFolder, defaults);
    NativeBridge::Connect(host);
    EnginePreferences::Connect(host);
    return host;
}

template <class T>
Ref<T> DesktopHost::Add() {
    // The reference outlasts later additions: when the list grows, it moves the pointers and not
    // the services.
    return static_cast<T&>(*services.emplace_back(std::make_unique<T>(context)));
}

DesktopHost::DesktopHost(const std::filesystem::path& dataFolder, const HostSettings& defaults)
    : context{.DataFolder = std::filesystem::absolute(dataFolder), .Settings = defaults.WithFileIn(dataFolder)} {
    // The order here is also the order in which `RefreshServices` goes through the services.
    // `reports` and `configuration` are kept because other methods here call them directly.
    reports = Add<ReportService>();
    Add<AppService>();
    configuration = Add<ConfigurationService>();
    Add<ConsentService>();
    Add<StoreService>();
    Add<RewardedVideoService>();
    Add<InterstitialService>();
    Add<BannerService>();
    Add<NewsService>();
    Add<ExtraPagesService>();
    AnswerPreferenceCalls();
    context.Calls.OfActivity().Handle("readyToReceiveMessages", [this](const NativeCall&) {
        // Must come first, as `RefreshServices` does nothing until the calls are ready.
        context.Calls.SetReady();
        RefreshServices();
    });

    // Nothing of the game runs between these two phases and the next frame's notices and messages.
    OnPhase(FramePhase::Destruction).Add(this, &DesktopHost::UpdateViews);
    OnPhase(FramePhase::Commit).Add(this, &DesktopHost::Commit);
    // Only notes the wish; the next `Commit` does the flush. If the game resumes before that, the
    // flush is dropped.
    Application::OnPauseChanged().Add(this, [this](bool paused) { isFlushDue = paused; });
    reports->OnCrashed.Add(this, [this] { configuration->NoteCrash(); });
    Screen::OnResized().Add(this, &DesktopHost::RefreshServices);

    // Comes after the services are added. The settings are already in place, but this passes the
    // network state on to the application.
    SetSettings(context.Settings);
    if (context.Saved.WasDamaged())
        context.Notices.Show({"Host.DamagedSave"});
}

void DesktopHost::SetSettings(const HostSettings& settings) {
    context.Settings = settings;
    // Only reachable or not is told apart; a network that is on counts as a local one.
    Application::SetInternetReachability(settings.Network ? NetworkReachability::LocalAreaNetwork
                                                          : NetworkReachability::NotReachable);
    RefreshServices();
}

void DesktopHost::SetTransitionTest(Delegate<bool()> isTransitionPending) {
    context.Dialogs.IsTransitionPending = std::move(isTransitionPending);
}

void DesktopHost::SetScreenTest(Delegate<bool()> isScreenComing) {
    context.Dialogs.IsScreenComing = std::move(isScreenComing);
}

void DesktopHost::SetOddsWriter(Delegate<std::string(OddsTopic)> describeOdds) {
    context.DescribeOdds = std::move(describeOdds);
}

void DesktopHost::SetConfiguration(const std::string& document) {
    configuration->Replace(document);
}

void DesktopHost::SendMessage(std::string objectName, std::string method, std::string text) {
    context.Calls.SendTo(std::move(objectName), std::move(method), std::move(text));
}

std::optional<std::string> DesktopHost::FindPreference(std::string_view store, std::string_view key) const {
    return context.Saved.Find(PreferenceStore(store), key);
}

void DesktopHost::SetPreference(std::string_view store, std::string_view key, std::string_view value) {
    context.Saved.Set(PreferenceStore(store), key, value);
    // Written at once instead of waiting for the frame's commit phase, which also brings the
    // warning up to date.
    Commit();
}

std::vector<std::string> DesktopHost::ListUnconfirmedPurchases() const {
    std::vector<std::string> messages;
    // The store maps a receipt to its message; only the messages are handed out, in the store's
    // order.
    for (const auto& [receipt, message] : context.Saved.GetStore(StoreService::PurchaseStore))
        messages.push_back(message);
    return messages;
}

bool DesktopHost::Save() {
    context.Saved.Commit();
    // True when nothing is left to write, so a failed write shows here as false. Unlike `Commit`,
    // this leaves the warning and a due flush alone.
    return !context.Saved.HasUnsavedChanges();
}

Event<>& DesktopHost::OnCrashed() {
    return reports->OnCrashed;
}

PreferenceValues DesktopHost::LoadEnginePreferences() {
    return context.Saved.GetStore(EngineStore);
}

void DesktopHost::StoreEnginePreference(std::string_view key, std::string_view value) {
    // Stays in memory until the next commit, so a run of changes is written together.
    context.Saved.Set(EngineStore, key, value);
}

void DesktopHost::AnswerPreferenceCalls() {
    // The handlers below hold this reference, so they rely on `context` staying alive and in place
    // as long as they can be called.
    Storage& saved = context.Saved;
    Switchboard::Methods& methods = context.Calls.OfClass("com.quenlo.orvane.sharedpreferences.Preferences");
    methods.Ignore({"init"});
    // The one call here that gives a value back; the others change the store and leave the writing
    // to `Commit`.
    methods.Answer("loadPreferences", [&saved](const NativeCall& call) {
        return ToDocument(saved.GetStore(PreferenceStore(call[0].AsText())));
    });
    methods.Handle("set", [&saved](const NativeCall& call) {
        saved.Set(PreferenceStore(call[0].AsText()), call[1].AsText(), call[2].AsText());
    });
    methods.Handle("remove", [&saved](const NativeCall& call) {
        saved.Remove(PreferenceStore(call[0].AsText()), call[1].AsText());
    });
    methods.Handle("clear", [&saved](const NativeCall& call) { saved.Clear(PreferenceStore(call[0].AsText())); });
}

void DesktopHost::RefreshServices() {
    // A refresh asked for too early is not remembered. None is lost, because the ready call
    // refreshes all services itself.
    if (context.Calls.IsReady())
        for (const std::unique_ptr<Service>& service : services)
            service->Refresh();
}

void DesktopHost::UpdateViews() {
    // Unscaled time keeps dialogs and notices moving when the game slows or halts its own clock.
    context.Dialogs.Update(Time::GetUnscaledDeltaTime());
    context.Notices.Update(Time::GetUnscaledDeltaTime());
}

void DesktopHost::Commit() {
    context.Saved.Commit();
    // Read and cleared in one step, so each pause leads to one flush at most. It follows the
    // commit so that the latest changes are included.
    if (std::exchange(isFlushDue, false))
        context.Saved.Flush();
    // Checked on every commit, so the warning disappears by itself once writing works again. A
    // full disk has its own text; other failures name the data folder.
    if (!context.Saved.GetWriteFailure())
        context.Notices.SetWarning(std::nullopt);
    else if (context.Saved.IsDiskFull())
        context.Notices.SetWarning(Notice{"Host.DiskFull"});
    else
        context.Notices.SetWarning(Notice{"Host.CannotSave", context.DataFolder.string()});
}

} // namespace Quenlo::Host
