#pragma once

#include "core/object/Ref.h"
#include "services/orvane/performance/StateMetricsMonitor.h"

namespace Quenlo::Orvane {

class AppTiming;
class BigQueryManager;
class IPreferences;

/// Reports how the game performs on this device, while the backend asks for it: the device once per installation, the
/// loading time, each screen's load, and each screen's frames and memory. Time in the background never counts.
class PerformanceTracker : public Trackable {
public:
    PerformanceTracker(const Ref<AppTiming>& appTiming, BigQueryManager& bqManager,
                       const Ref<IPreferences>& preferences,
                       std::unique_ptr<IPerformanceTrackerAppInfoProvider> appInfoProvider);

    /// Reports the time since the tracker was made.
    void TrackAppFinishedLoad(const std::string& screenName);
    void TrackScreenTransition(const std::string& toScreenName, double durationSeconds);
    /// Layers go from 0 to 15; no name means that the layer is being emptied.
    void ScreenWillChange(const std::optional<std::string>& toScreenName, int screenLayerIndex);
    void ScreenDidChange(const std::optional<std::string>& toScreenName, int screenLayerIndex);

private:
    enum class RunningState { Running, Paused, Resuming };

    void SendDeviceInfoEventIfNeeded();
    void OnUpdate();

    Ref<AppTiming> appTiming;
    Ref<IPreferences> preferences;
    PerformanceEventSender performanceSender;
    StateMetricsMonitor stateMetricsMonitor{performanceSender};
    RunningState runningState = RunningState::Running;
    /// In the foreground, up to `lastUpdateTime`.
    double runningSeconds = 0;
    /// Real seconds since start-up.
    double lastUpdateTime;
};

} // namespace Quenlo::Orvane
