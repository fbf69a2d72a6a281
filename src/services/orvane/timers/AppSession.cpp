/*
 * Decides at start and at resume, from the time since the last pause, whether the session goes on
 * or a new one begins. The session's id, start and last pause are kept in the preferences, while
 * its foreground time is a counter inside `AppTiming`. Beginning a session takes the old one's
 * figures first, then replaces and stores the state, posts the analytics event and tells the
 * listeners last.
 */
#include "services/orvane/timers/AppSession.h"

#include "services/orvane/analytics/BigQueryEventBuilder.h"
#include "services/orvane/lifecycle/LifecycleEventHandler.h"

namespace Quenlo::Orvane {
namespace {

constexpr std::string_view StartTimeKey = "AppSession.StartTime";
constexpr std::string_view SessionIdKey = "AppSession.SessionId";
constexpr std::string_view SessionCounter = "AppSession.session";

// Shared by both records below, which therefore differ only in their fields.
constexpr EventKind NewSession{"session", "new-session", EventDelivery::AlwaysAndAtOnce};

struct SessionNewSessionFirstRun {
    static constexpr EventKind Kind = NewSession;

    int64_t Res = 0;

    static void Describe(FieldTable<SessionNewSessionFirstRun>& table) {
        table.Field("Res", "res", &SessionNewSessionFirstRun::Res);
    }
};

struct SessionNewSessionConsecutiveRun {
    static constexpr EventKind Kind = NewSession;

    /// Milliseconds by the clock, from the old session's start to its last pause.
    int64_t DeprecatedPreviousSessionDuration = 0;
    int64_t PauseDays = 0;
    /// Milliseconds that the old session spent in the foreground.
    int64_t GameplayTime = 0;

    static void Describe(FieldTable<SessionNewSessionConsecutiveRun>& table) {
        using Self = SessionNewSessionConsecutiveRun;
        table.Field("DeprecatedPreviousSessionDuration", "res", &Self::DeprecatedPreviousSessionDuration);
        table.Field("PauseDays", "p3", &Self::PauseDays);
        table.Field("GameplayTime", "p4", &Self::GameplayTime);
    }
};

} // namespace

AppSession::AppSession(const Ref<AppTiming>& appTiming, const Ref<IPreferences>& preferences)
    : appTiming(appTiming), preferences(preferences),
      startTime(preferences->GetDateTime(StartTimeKey, AppTiming::UtcNow())),
      pauseTime(preferences->GetDateTime(AppTiming::PauseTimeKey, AppTiming::UtcNow())) {
    // Comes before anything is posted, so that the analytics settings already hold the stored id.
    SetSessionId(preferences->GetInt(SessionIdKey));
    // The check needs the resume handler of `AppTiming` to have run before it: that one drops the
    // cached frame time, without which `UtcNow` could still give the moment of the pause.
    LifecycleEventHandler::RegisterOnResume({this, &AppSession::StartNewSessionIfDue});
    LifecycleEventHandler::RegisterOnPause({this, &AppSession::OnAppPause});
    if (appTiming->IsFirstStart())
        PostEvent(SessionNewSessionFirstRun());
    // No listener can have registered yet, so the result is kept for those that come later.
    newSessionOnStart = StartNewSessionIfDue();
}

TimeSpan AppSession::GetCurrentSessionRunningDuration() const {
    return appTiming->GetRunningTime(SessionCounter);
}

void AppSession::RegisterAndTriggerOnNewSessionEvent(const Callback<int>& action) {
    // The flag is never cleared, and a late listener gets the current id, which may be higher than
    // the one at start.
    if (newSessionOnStart)
        action(sessionId);
    newSessionActions.Add(action);
}

bool AppSession::StartNewSessionIfDue() {
    const TimeSpan pauseDuration = AppTiming::UtcNow() - pauseTime;
    // After a pause at 12:00:00, a return at 12:03:00 continues the session; one at 12:03:01, or
    // at 11:59:59 by a clock put back, begins a new one.
    if (pauseDuration >= TimeSpan::Zero() && pauseDuration <= SessionResetPauseDuration)
        return false;
    CreateNewSession();
    OnNewSession.Raise(previousSessionDuration);
    newSessionActions.Raise(sessionId);
    return true;
}

void AppSession::CreateNewSession() {
    const DateTime now = AppTiming::UtcNow();
    // If this counter was never reset, `AppTiming` answers with the time since the first start,
    // which is right for the initial session.
    previousSessionDuration = appTiming->ResetRunningTime(SessionCounter);
    // Must be filled before the two dates are overwritten below. For a session begun at 10:00 and
    // last paused at 10:20, with a break of 2 minutes between, `res` is 1200000 and `p4` is
    // 1080000.
    const SessionNewSessionConsecutiveRun event{.DeprecatedPreviousSessionDuration =
                                                    (pauseTime - startTime).WholeMilliseconds(),
                                                .PauseDays = (now - pauseTime).Days(),
                                                .GameplayTime = previousSessionDuration.WholeMilliseconds()};

    startTime = now;
    // The new session has had no pause yet. Should the process end before one, the next launch
    // measures from here.
    pauseTime = now;
    // A damaged store may hold the largest number; it wraps rather than overflows.
    SetSessionId(static_cast<int>(static_cast<unsigned>(sessionId) + 1));
    StoreTimes();
    preferences->Set(SessionIdKey, sessionId);
    PostEvent(event);
}

void AppSession::SetSessionId(int id) {
    sessionId = id;
    BigQueryEventBuilder::GetSettings().SessionId = id;
}

void AppSession::StoreTimes() {
    preferences->Set(StartTimeKey, startTime);
    preferences->Set(AppTiming::PauseTimeKey, pauseTime);
}

void AppSession::OnAppPause() {
    // Stored at every pause, because the process may end in the background without another call.
    pauseTime = AppTiming::UtcNow();
    StoreTimes();
}

} // namespace Quenlo::Orvane
