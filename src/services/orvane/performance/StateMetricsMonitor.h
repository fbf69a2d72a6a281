#pragma once

#include "services/orvane/performance/FrameSampler.h"
#include "services/orvane/performance/PerformanceEventSender.h"

#include <limits>

namespace Quenlo::Orvane {

/// Samples the frames of whichever screen is top-most, and reports them when it no longer is. The memory figures are
/// the extremes of the whole process, not of that screen.
class StateMetricsMonitor {
public:
    /// The sender must outlive it.
    explicit StateMetricsMonitor(const PerformanceEventSender& sender) : sender(sender) {}

    void Update(float frameSeconds);
    /// No state means that the layer is being emptied.
    void StateWillChange(const std::optional<std::string>& state, int screenLayerIndex);
    void StateDidChange(const std::optional<std::string>& state, int screenLayerIndex);

private:
    static constexpr int LayerCount = 16;

    int GetTopMostLayer() const;
    void SampleMemory();
    void StopAndReport();

    const PerformanceEventSender& sender;
    FrameSampler sampler;
    std::array<std::optional<std::string>, LayerCount> screenLayerCurrentStates;
    int64_t nextFrameToMeasureMemory = -1;
    MemoryStats extremes{.SystemFreeMemory = std::numeric_limits<int64_t>::max()};
};

} // namespace Quenlo::Orvane
