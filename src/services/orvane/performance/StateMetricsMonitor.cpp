/*
 * Gathers frame times and memory extremes and reports them whenever the top-most screen changes. A
 * change comes in two steps: StateWillChange ends the measurement while the old screen is still
 * recorded, and StateDidChange stores the new one and starts afresh. Memory is read at intervals
 * during updates and once more before each report.
 */
#include "services/orvane/performance/StateMetricsMonitor.h"

#include "engine/application/NativeBridge.h"
#include "engine/scene/Time.h"

#include <algorithm>

namespace Quenlo::Orvane {
namespace {

constexpr int FramesBetweenMemorySamples = 300;
constexpr int FewestFramesWorthReporting = 3;
constexpr float MillisecondsPerSecond = 1000;

Engine::NativeValue CallMemoryUtils(std::string_view method) {
    return Engine::NativeBridge::Call({"com.quenlo.orvane.performancetracker.MemoryUtils"}, method);
}

MemoryStats MeasureMemory() {
    MemoryStats memory;
    CallMemoryUtils("updateProcessMemoryInfo");
    memory.VirtualMemory = CallMemoryUtils("getProcessVSS").AsLong();
    memory.RealMemory = CallMemoryUtils("getProcessRSS").AsLong();
    CallMemoryUtils("updateSystemMemoryInfo");
    memory.SystemFreeMemory = CallMemoryUtils("getFreeResidentSystemMemory").AsLong();
    return memory;
}

// The sampler answers in seconds, with -1 for some figures when it is empty. StopAndReport asks
// for a minimum of frames first, so those values are not scaled and sent.
PerformanceEventStats Summarize(const FrameSampler& sampler) {
    return {
        .Average = sampler.GetAverageFrameLength() * MillisecondsPerSecond,
        .SamplesCount = sampler.GetSampleCount(),
        .Median = sampler.GetMedian() * MillisecondsPerSecond,
        .HitchesLowCutoff30 = sampler.GetHitchPercentage(30),
        .HitchesHighCutoff70 = sampler.GetHitchPercentage(70),
        .StandardDeviation = sampler.GetFrameLengthError() * MillisecondsPerSecond,
    };
}

} // namespace

void StateMetricsMonitor::Update(float frameSeconds) {
    if (sampler.IsRunning())
        sampler.RecordFrameTime(frameSeconds);
    // Starting at -1 makes the first update measure at once. After a measurement at frame 10 the
    // next comes at frame 311, the first one beyond 310.
    if (const int64_t frame = Engine::Time::GetFrameCount(); nextFrameToMeasureMemory < frame) {
        SampleMemory();
        nextFrameToMeasureMemory = frame + FramesBetweenMemorySamples;
    }
}

void StateMetricsMonitor::StateWillChange(const std::optional<std::string>& state, int screenLayerIndex) {
    const int topMost = GetTopMostLayer();
    // With layers 0 and 3 filled, a change on layer 3 or a named screen on layer 5 ends the
    // measurement. Emptying layer 5 or changing layer 0 leaves the top-most screen as it was.
    if (screenLayerIndex == topMost || (state && screenLayerIndex > topMost))
        StopAndReport();
}

void StateMetricsMonitor::StateDidChange(const std::optional<std::string>& state, int screenLayerIndex) {
    // Has to come before the new name is stored, or the old screen's frames would be reported
    // under it. It does nothing if StateWillChange has already stopped the sampler.
    StopAndReport();
    screenLayerCurrentStates.at(screenLayerIndex) = state;
    sampler.Start();
}

// Gives 0 when every layer is empty, so the result is always a valid index.
int StateMetricsMonitor::GetTopMostLayer() const {
    int layer = LayerCount - 1;
    while (layer > 0 && !screenLayerCurrentStates[layer])
        --layer;
    return layer;
}

void StateMetricsMonitor::SampleMemory() {
    const MemoryStats memory = MeasureMemory();
    extremes.RealMemory = std::max(extremes.RealMemory, memory.RealMemory);
    extremes.VirtualMemory = std::max(extremes.VirtualMemory, memory.VirtualMemory);
    extremes.SystemFreeMemory = std::min(extremes.SystemFreeMemory, memory.SystemFreeMemory);
}

void StateMetricsMonitor::StopAndReport() {
    if (!sampler.IsRunning())
        return;
    sampler.Stop();
    // Even a short visit thus has a real reading behind its figures, not the initial maximum for
    // free memory.
    SampleMemory();
    if (sampler.GetSampleCount() >= FewestFramesWorthReporting)
        sender.AddStateEvent(screenLayerCurrentStates[GetTopMostLayer()], Summarize(sampler), extremes);
}

} // namespace Quenlo::Orvane
