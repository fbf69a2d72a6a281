#include "services/orvane/pop_ups/PopUp.h"

#include "core/text/Version.h"
#include "core/time/Clock.h"
#include "services/orvane/pop_ups/StoredRecord.h"
#include "services/orvane/timers/AppSession.h"
#include "services/pendra/AppPlugin.h"

#include <algorithm>

namespace Quenlo::Orvane {
namespace {

constexpr TimeSpan StillOpen = TimeSpan::MaxValue();

/// A patch release does not count as an update.
std::string GetAppVersionWithoutPatch() {
    const Version version = Version::Parse(Pendra::AppPlugin::GetAppVersion());
    return Version{version.Major, version.Minor}.ToString();
}

bool HasReached(int count, int cap) {
    return cap > 0 && count >= cap;
}

} // namespace

void PopUpPrefs::Describe(FieldTable<PopUpPrefs>& table) {
    table.Field("TodayShowCount", "tSC", &PopUpPrefs::TodayShowCount);
    table.Field("LastShowDay", "lSD", &PopUpPrefs::LastShowDay);
    table.Field("SinceAppUpdateShowCount", "sAUS", &PopUpPrefs::SinceAppUpdateShowCount);
    table.Field("LastShowAppVersion", "lSAV", &PopUpPrefs::LastShowAppVersion);
    table.Field("TotalShowCount", "ttSC", &PopUpPrefs::TotalShowCount);
    table.Field("LastShowSessionID", "lSSI", &PopUpPrefs::LastShowSessionID);
    table.Field("LastClosedSessionTime", "lST", &PopUpPrefs::LastClosedSessionTime);
}

void PopUp::Describe(FieldTable<PopUp>& table) {
    table.Field("config", &PopUp::config);
}

void PopUp::Init(const Ref<AppSession>& appSession, const Ref<IPreferences>& store) {
    session = appSession;
    preferences = store;
    defaultConfig = config;
    prefs = ReadStoredRecord<PopUpPrefs>(*preferences, GetPrefKey());
    // One that was open when the last process ended would otherwise stay silent for ever.
    prefs.LastClosedSessionTime = std::min(prefs.LastClosedSessionTime, GetSessionTime());
    ResetSessionParameters();
}

std::string PopUp::GetPrefKey() const {
    return "InternalPopUp." + config.Id.value_or("");
}

void PopUp::UpdateGrid(const PopUpBEConfig* rules) {
    config = rules ? *rules : defaultConfig;
}

bool PopUp::CanShow(std::optional<std::string_view> from, std::string_view to, std::string* failReason) const {
    std::optional<std::string_view> reason = FindSilence();
    if (!reason)
        reason = FindReachedCap();
    if (!reason && !AllowsTransition(from, to))
        reason = "transition-disabled";
    if (reason)
        AddFailReason(failReason, *reason);
    return !reason;
}

bool PopUp::CanPrepare() const {
    return !IsInFirstStartSilence() &&
           GetSessionTime() >= TimeSpan::FromSeconds(config.PrepareSessionSilenceDuration) &&
           !WasClosedWithin(config.PrepareLastShowSilenceDuration);
}

void PopUp::OnPopUpShow() {
    if (const DateTime today = Clock::Now().Date(); today != prefs.LastShowDay.Date()) {
        prefs.LastShowDay = today;
        prefs.TodayShowCount = 0;
    }
    if (const std::string version = GetAppVersionWithoutPatch(); version != prefs.LastShowAppVersion) {
        prefs.LastShowAppVersion = version;
        prefs.SinceAppUpdateShowCount = 0;
    }
    ++prefs.TodayShowCount;
    ++prefs.SinceAppUpdateShowCount;
    ++prefs.TotalShowCount;
    prefs.LastShowSessionID = session->GetSessionId();
    prefs.LastClosedSessionTime = StillOpen;
    SavePrefs();
}

void PopUp::OnPopUpClose() {
    prefs.LastClosedSessionTime = GetSessionTime();
    ResetSessionParameters();
    SavePrefs();
}

void PopUp::ResetSessionParameters() {
    if (prefs.LastShowSessionID == session->GetSessionId() || prefs.LastClosedSessionTime <= TimeSpan::Zero())
        return;
    prefs.LastClosedSessionTime = TimeSpan::Zero();
    SavePrefs();
}

void PopUp::AddFailReason(std::string* failReason, std::string_view reason) {
    if (failReason)
        failReason->append(failReason->empty() ? "" : "_").append(reason);
}

std::optional<std::string_view> PopUp::FindSilence() const {
    if (IsInFirstStartSilence())
        return "first-start-silence";
    if (IsInSessionSilence())
        return "session-silence";
    if (GetSessionTime() < TimeSpan::FromSeconds(config.ShowSessionSilenceDuration))
        return "session-time-silence";
    if (WasClosedWithin(config.ShowLastShowSilenceDuration))
        return "last-show-time";
    return std::nullopt;
}

std::optional<std::string_view> PopUp::FindReachedCap() const {
    if (HasReached(prefs.TodayShowCount, config.DailyCap) && Clock::Now().Date() == prefs.LastShowDay.Date())
        return "daily-cap";
    if (HasReached(prefs.TotalShowCount, config.FirstStartCap))
        return "first-start-cap";
    if (HasReached(prefs.SinceAppUpdateShowCount, config.AppUpdateCap) &&
        GetAppVersionWithoutPatch() == prefs.LastShowAppVersion)
        return "app-update-cap";
    return std::nullopt;
}

/// A negative limit is no limit, so the other one alone decides. Without either there is no silence.
bool PopUp::IsInFirstStartSilence() const {
    const int seconds = config.FirstStartSilenceDuration;
    const int sessions = config.FirstStartSilenceSessionCount;
    if (seconds < 0 && sessions < 0)
        return false;
    const bool isEarlyInSession = seconds < 0 || GetSessionTime() <= TimeSpan::FromSeconds(seconds);
    const bool isEarlySession = sessions < 0 || session->GetSessionId() < sessions;
    return isEarlyInSession && isEarlySession;
}

bool PopUp::IsInSessionSilence() const {
    if (prefs.LastShowSessionID <= PopUpPrefs::NeverShown)
        return false;
    const int64_t sessionsSinceShow = std::max<int64_t>(0, session->GetSessionId() - prefs.LastShowSessionID);
    return sessionsSinceShow < config.LastShowSilenceSessionCount;
}

/// Also true while it is open.
bool PopUp::WasClosedWithin(int seconds) const {
    const TimeSpan closed = prefs.LastClosedSessionTime;
    if (closed <= TimeSpan::Zero())
        return false;
    return closed == StillOpen || GetSessionTime() - closed < TimeSpan::FromSeconds(seconds);
}

bool PopUp::AllowsTransition(std::optional<std::string_view> from, std::string_view to) const {
    const auto matches = [&](const PopUpTransition& allowed) {
        return (allowed.From == AnyScreen || allowed.From == from) && (allowed.To == AnyScreen || allowed.To == to);
    };
    return config.Transitions.empty() || std::ranges::any_of(config.Transitions, matches);
}

TimeSpan PopUp::GetSessionTime() const {
    return session->GetCurrentSessionRunningDuration();
}

void PopUp::SavePrefs() {
    preferences->Set(GetPrefKey(), ToJson(prefs));
}

} // namespace Quenlo::Orvane
