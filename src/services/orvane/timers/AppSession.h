#pragma once

#include "core/events/Event.h"
#include "services/orvane/timers/AppTiming.h"

namespace Quenlo::Orvane {

/// Divides the use of the app into numbered sessions, from 0. A new one begins when the app starts or resumes more
/// than three minutes after its last pause, or before it by the clock. Dates are UTC.
class AppSession : public Trackable {
public:
    static constexpr TimeSpan SessionResetPauseDuration = TimeSpan::FromMinutes(3);

    /// Carries the running time of the session that ended.
    Event<TimeSpan> OnNewSession;

    AppSession(const Ref<AppTiming>& appTiming, const Ref<IPreferences>& preferences);

    int GetSessionId() const { return sessionId; }
    DateTime GetStartTime() const { return startTime; }
    DateTime GetPauseTime() const { return pauseTime; }
    TimeSpan GetCurrentSessionRunningDuration() const;
    /// Zero until a session has ended in this process.
    TimeSpan GetPreviousSessionDuration() const { return previousSessionDuration; }

    /// `action` gets the id of every new session; at once, too, if one began when this process started.
    void RegisterAndTriggerOnNewSessionEvent(const Callback<int>& action);

private:
    bool StartNewSessionIfDue();
    void CreateNewSession();
    void SetSessionId(int id);
    void StoreTimes();
    void OnAppPause();

    Ref<AppTiming> appTiming;
    Ref<IPreferences> preferences;
    DateTime startTime;
    DateTime pauseTime;
    TimeSpan previousSessionDuration;
    int sessionId = 0;
    bool newSessionOnStart = false;
    Event<int> newSessionActions;
};

} // namespace Quenlo::Orvane
