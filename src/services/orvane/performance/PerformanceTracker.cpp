/*
 * Measures foreground time frame by frame and passes it on to the parts that report it. Each
 * update adds the real time since the last one to the running total and hands it to the state
 * monitor, unless the app is paused or has just resumed. Loading times and transitions go straight
 * to the sender, while screen changes go to the monitor, which decides when a screen's frames are
 * reported.
 */
#include "services/orvane/performance/PerformanceTracker.h"

#include "engine/scene/Time.h"
#include "services/orvane/analytics/BigQueryManager.h"
#include "services/orvane/lifecycle/LifecycleEventHandler.h"
#include "services/orvane/timers/AppTiming.h"

namespace Quenlo::Orvane {
namespace {

constexpr std::string_view DeviceInfoSentKey = "performancetracker.DeviceInfoSent";

// Sets only the average and leaves the rest to the defaults: 1.5 seconds become an average and a
// median of 1500 with one sample.
PerformanceEventStats InWholeMilliseconds(double seconds) {
    return {.Average = static_cast<float>(TimeSpan::FromSeconds(seconds).WholeMilliseconds())};
}

} // namespace

PerformanceTracker::PerformanceTracker(const Ref<AppTiming>& appTiming, BigQueryManager& bqManager,
                                       const Ref<IPreferences>& preferences,
                                       std::unique_ptr<IPerformanceTrackerAppInfoProvider> appInfoProvider)
    : appTiming(appTiming), preferences(preferences), performanceSender(std::move(appInfoProvider)),
      lastUpdateTime(Engine::Time::GetRealtimeSinceStartup()) {
    LifecycleEventHandler::RegisterOnUpdate({this, &PerformanceTracker::OnUpdate});
    LifecycleEventHandler::RegisterOnPause({this, [this] { runningState = RunningState::Paused; }});
    LifecycleEventHandler::RegisterOnResume({this, [this] { runningState = RunningState::Resuming; }});
    bqManager.OnActiveGroupsChanged.Add(this, &PerformanceTracker::SendDeviceInfoEventIfNeeded);
    // The group may be active already, in which case no change would announce it.
    SendDeviceInfoEventIfNeeded();
}

void PerformanceTracker::TrackAppFinishedLoad(const std::string& screenName) {
    double seconds = runningSeconds;
    // Adds the part of the current frame that no update has counted yet. With 4 seconds counted
    // and the last update half a second ago, 4500 ms are reported. While paused or resuming, that
    // part would include background time.
    if (runningState == RunningState::Running)
        seconds += Engine::Time::GetRealtimeSinceStartup() - lastUpdateTime;
    performanceSender.AddAppLoadingEvent(screenName, InWholeMilliseconds(seconds), appTiming->IsFirstStart());
}

void PerformanceTracker::TrackScreenTransition(const std::string& toScreenName, double durationSeconds) {
    performanceSender.AddTransitionEvent(toScreenName, InWholeMilliseconds(durationSeconds));
}

void PerformanceTracker::ScreenWillChange(const std::optional<std::string>& toScreenName, int screenLayerIndex) {
    stateMetricsMonitor.StateWillChange(toScreenName, screenLayerIndex);
}

void PerformanceTracker::ScreenDidChange(const std::optional<std::string>& toScreenName, int screenLayerIndex) {
    stateMetricsMonitor.StateDidChange(toScreenName, screenLayerIndex);
}

void PerformanceTracker::SendDeviceInfoEventIfNeeded() {
    // While the group is off nothing is marked as sent, so a later change of groups tries again.
    if (preferences->GetBool(DeviceInfoSentKey) || !PerformanceEventSender::IsPerformanceGroupEnabled())
        return;
    performanceSender.AddDeviceInfoEvent();
    preferences->Set(DeviceInfoSentKey, true);
    preferences->Save();
}

void PerformanceTracker::OnUpdate() {
    // The engine's own frame time is clamped, which would hide the worst hitches.
    const double now = Engine::Time::GetRealtimeSinceStartup();
    // The time moves on in every state. If it stood still during a pause, the first counted frame
    // would contain the whole pause.
    const double frameSeconds = now - std::exchange(lastUpdateTime, now);
    if (runningState == RunningState::Running) {
        runningSeconds += frameSeconds;
        stateMetricsMonitor.Update(static_cast<float>(frameSeconds));
    } else if (runningState == RunningState::Resuming) {
        // This frame's time spans the pause.
        runningState = RunningState::Running;
    }
}

} // namespace Quenlo::Orvane
