#pragma once

#include "core/containers/OrderedMap.h"
#include "core/object/Ref.h"
#include "core/time/DateTime.h"
#include "services/orvane/preferences/IPreferences.h"

#include <string>
#include <string_view>

namespace Quenlo::Orvane {

/// The services' clock, and named counters that run only while the app is in the foreground and survive a relaunch.
/// Every date here is UTC, except `Now`.
class AppTiming : public Trackable {
public:
    /// Written by the session too.
    static constexpr std::string_view PauseTimeKey = "AppSession.PauseTime";

    explicit AppTiming(const Ref<IPreferences>& preferences);

    /// The same instant all through a frame.
    static DateTime UtcNow();
    /// By the zone's offset when the process first asked.
    static DateTime Now();

    DateTime GetFirstStartTime() const { return firstStartTime; }
    DateTime GetAppUpdateTime() const { return appUpdateTime; }
    /// Of this process.
    DateTime GetStartTime() const { return startTime; }
    DateTime GetResumeTime() const { return resumeTime; }
    DateTime GetPauseTime() const { return pauseTime; }
    /// True only in the process that found it out. A first start is an update as well.
    bool IsFirstStart() const { return isFirstStart; }
    bool IsAppUpdate() const { return isAppUpdate; }

    /// A counter that was never reset counts from the first start.
    TimeSpan GetRunningTime(std::string_view timeId) const;
    TimeSpan GetFirstStartRunningDuration() const;
    /// Returns what the counter showed.
    TimeSpan ResetRunningTime(std::string_view timeId, TimeSpan time = {});

private:
    void LoadFirstStartTime();
    void CheckForNewAppVersion();
    void LoadRunningTimes();
    void SaveRunningTimes();
    TimeSpan GetUncountedTime() const;
    void UpdateAllRunningTimes();
    void OnAppPause();
    void OnAppResume();

    Ref<IPreferences> preferences;
    DateTime firstStartTime;
    DateTime appUpdateTime;
    DateTime startTime;
    DateTime resumeTime;
    DateTime pauseTime;
    bool isFirstStart = false;
    bool isAppUpdate = false;

    /// As they stood at `lastRunningTimesUpdate`.
    OrderedMap<std::string, TimeSpan> idRunningTimes;
    DateTime lastRunningTimesUpdate;
    /// A window that has lost the focus is paused here, yet its frames go on and another pause may follow hours later.
    bool isPaused = false;
};

} // namespace Quenlo::Orvane
