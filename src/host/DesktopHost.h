#pragma once

#include "engine/application/EnginePreferences.h"
#include "engine/application/NativeBridge.h"
#include "host/HostContext.h"

namespace Quenlo::Host {

class ConfigurationService;
class ReportService;

/// The native side of the bridge on a desktop. It keeps the saved game, and simulates the store, the ads and the rest
/// so that every flow can be played to its end. It takes no money and shows no advertising.
class DesktopHost final : public Engine::INativeSide, public Engine::IEnginePreferenceStorage, public Trackable {
public:
    /// Makes the host and hands it to the engine's ports, which keep it until the runtime ends. Throws when the folder
    /// is in use, or its saved data or settings cannot be read.
    static Ref<DesktopHost> Start(const std::filesystem::path& dataFolder, const HostSettings& defaults = {});

    DesktopHost(const std::filesystem::path& dataFolder, const HostSettings& defaults);

    const HostSettings& GetSettings() const { return context.Settings; }
    /// A load that was waiting for a service to be switched on is answered in the next frame.
    void SetSettings(const HostSettings& settings);
    /// Dialogs wait while this holds.
    void SetTransitionTest(Delegate<bool()> isTransitionPending);
    /// The last picture of an ad or a page stays while this holds.
    void SetScreenTest(Delegate<bool()> isScreenComing);
    /// What the pages of odds say.
    void SetOddsWriter(Delegate<std::string(OddsTopic)> describeOdds);

    /// Takes the place of the bundled document; once the game is listening, it is a fresh download.
    void SetConfiguration(const std::string& document);
    void SendMessage(std::string objectName, std::string method, std::string text);
    std::optional<std::string> FindPreference(std::string_view store, std::string_view key) const;
    /// Saved at once. A store that the game has open does not see it.
    void SetPreference(std::string_view store, std::string_view key, std::string_view value);
    /// The completion messages of what the player has paid for and the game has yet to confirm.
    std::vector<std::string> ListUnconfirmedPurchases() const;

    /// Writes what is not on the disk yet, for an end after which no frame will try again. False when that fails.
    bool Save();
    Event<>& OnSaved() { return context.Saved.OnSaved; }
    /// The last thing that happens after a fatal report, once the crash file is written.
    Event<>& OnCrashed();

    Engine::NativeValue Answer(const Engine::NativeCall& call) override { return context.Calls.Answer(call); }
    Engine::PreferenceValues LoadEnginePreferences() override;
    void StoreEnginePreference(std::string_view key, std::string_view value) override;

private:
    template <class T>
    Ref<T> Add();
    void AnswerPreferenceCalls();
    void RefreshServices();
    void UpdateViews();
    void Commit();

    HostContext context;
    std::vector<std::unique_ptr<Service>> services;
    Ref<ConfigurationService> configuration;
    Ref<ReportService> reports;
    bool isFlushDue = false;
};

} // namespace Quenlo::Host
