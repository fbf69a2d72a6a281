#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

namespace Quenlo::Orvane {

struct PerformanceData;

/// What only the game knows about how it is set up.
class IPerformanceTrackerAppInfoProvider {
public:
    virtual ~IPerformanceTrackerAppInfoProvider() = default;

    virtual std::optional<std::string> GetCurrentQuality() const = 0;
};

/// Times are in milliseconds, hitches in per cent. A single measurement needs only its `Average`.
struct PerformanceEventStats {
    float Average = 0;
    int SamplesCount = 1;
    float Median = Average;
    float HitchesLowCutoff30 = 0;
    float HitchesHighCutoff70 = 0;
    float StandardDeviation = 0;
};

/// In bytes.
struct MemoryStats {
    int64_t RealMemory = 0;
    int64_t VirtualMemory = 0;
    int64_t SystemFreeMemory = 0;
};

/// Posts measurements together with the build, the device and the quality they were taken on.
class PerformanceEventSender {
public:
    explicit PerformanceEventSender(std::unique_ptr<IPerformanceTrackerAppInfoProvider> appInfoProvider)
        : appInfoProvider(std::move(appInfoProvider)) {}

    static bool IsPerformanceGroupEnabled();

    void AddStateEvent(const std::optional<std::string>& id, const PerformanceEventStats& fpsStats,
                       const MemoryStats& memoryStats) const;
    void AddAppLoadingEvent(const std::string& state, const PerformanceEventStats& appLoadingStats,
                            bool isFirstSession) const;
    void AddTransitionEvent(const std::string& state, const PerformanceEventStats& transitionStats) const;
    void AddDeviceInfoEvent() const;

private:
    PerformanceData MakeRecord(const PerformanceEventStats& stats) const;

    std::unique_ptr<IPerformanceTrackerAppInfoProvider> appInfoProvider;
};

} // namespace Quenlo::Orvane
