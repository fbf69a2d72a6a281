#pragma once

#include "core/time/DateTime.h"
#include "engine/assets/Asset.h"
#include "services/orvane/backend/CommonBackendConfiguration.h"

namespace Quenlo::Orvane {

class AppSession;
class IPreferences;

/// What is remembered about one pop-up between launches.
struct PopUpPrefs {
    static constexpr int64_t NeverShown = -1;

    /// Shows on `LastShowDay`.
    int TodayShowCount = 0;
    /// A local date.
    DateTime LastShowDay;
    int SinceAppUpdateShowCount = 0;
    /// "major.minor".
    std::string LastShowAppVersion;
    int TotalShowCount = 0;
    int64_t LastShowSessionID = NeverShown;
    /// The session's running time at the last close. Zero when it has not closed in this session, and the largest
    /// span while it is open.
    TimeSpan LastClosedSessionTime;

    static void Describe(FieldTable<PopUpPrefs>& table);
};

/// The pacing of one pop-up screen: its rules, which content sets and the backend may replace, and its counters.
/// Times are the session's running time. Ask through a `PopUpManager`, which adds the limits on all pop-ups together.
class PopUp : public Engine::Asset {
    QN_TYPE(PopUp, Engine::Asset);

    /// Stands for every screen in a transition.
    static constexpr std::string_view AnyScreen = "*";

    PopUp() = default;
    explicit PopUp(PopUpBEConfig rules) : config(std::move(rules)) {}

    /// Reads the counters, and takes the rules in force as the ones to fall back to.
    void Init(const Ref<AppSession>& appSession, const Ref<IPreferences>& store);

    const std::optional<std::string>& GetId() const { return config.Id; }
    std::string GetPrefKey() const;
    /// Null returns to the default rules.
    void UpdateGrid(const PopUpBEConfig* rules);

    /// `from` is absent when no screen is being left. A refusal adds its reason to `failReason`, if one is given.
    bool CanShow(std::optional<std::string_view> from, std::string_view to, std::string* failReason = nullptr) const;
    /// Whether what it shows may be loaded now.
    bool CanPrepare() const;

    void OnPopUpShow();
    void OnPopUpClose();
    /// Forgets a close that belongs to another session.
    void ResetSessionParameters();

    /// Reasons are joined by "_".
    static void AddFailReason(std::string* failReason, std::string_view reason);
    static void Describe(FieldTable<PopUp>& table);

private:
    std::optional<std::string_view> FindSilence() const;
    std::optional<std::string_view> FindReachedCap() const;
    bool IsInFirstStartSilence() const;
    bool IsInSessionSilence() const;
    bool WasClosedWithin(int seconds) const;
    bool AllowsTransition(std::optional<std::string_view> from, std::string_view to) const;
    TimeSpan GetSessionTime() const;
    void SavePrefs();

    PopUpBEConfig config;
    PopUpBEConfig defaultConfig;
    PopUpPrefs prefs;
    Ref<AppSession> session;
    Ref<IPreferences> preferences;
};

} // namespace Quenlo::Orvane
