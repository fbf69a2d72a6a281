/*
 * Turns performance measurements into analytics events and posts them. The events for a screen's
 * frames, the loading time and a transition start from MakeRecord, which adds the build, device
 * and quality to the figures; the device event is filled straight from the engine's queries. The
 * sender keeps no measurements between calls, so callers hand over finished figures in the units
 * their structs name.
 */
#include "services/orvane/performance/PerformanceEventSender.h"

#include "engine/platform/DeviceInfo.h"
#include "engine/platform/Screen.h"
#include "engine/render/GraphicsInfo.h"
#include "services/orvane/performance/PerformanceEvents.h"
#include "services/orvane/utils/BuildConfig.h"
#include "services/pendra/AppPlugin.h"

namespace Quenlo::Orvane {
namespace {

using namespace Engine;

constexpr int64_t BytesPerMebibyte = 1024 * 1024;

} // namespace

// The Add methods here don't consult this. PerformanceTracker asks it before the device event,
// which it sends only once.
bool PerformanceEventSender::IsPerformanceGroupEnabled() {
    return BigQueryEventBuilder::IsGroupActive(PerformanceGroupId);
}

void PerformanceEventSender::AddStateEvent(const std::optional<std::string>& id, const PerformanceEventStats& fpsStats,
                                           const MemoryStats& memoryStats) const {
    StatePerformanceData data{MakeRecord(fpsStats)};
    // Integer division drops the remainder: 1,572,864 bytes, which is 1.5 MiB, is reported as 1.
    data.RSs = memoryStats.RealMemory / BytesPerMebibyte;
    data.VSs = memoryStats.VirtualMemory / BytesPerMebibyte;
    data.SFm = memoryStats.SystemFreeMemory / BytesPerMebibyte;
    // The inner braces fill the ScreenMeasurement base and the outer ones the event. A missing id
    // stays a missing StateId.
    PostEvent(PerformanceState{{id, data}});
}

void PerformanceEventSender::AddAppLoadingEvent(const std::string& state, const PerformanceEventStats& appLoadingStats,
                                                bool isFirstSession) const {
    const AppLoadingPerformanceData data{MakeRecord(appLoadingStats), isFirstSession};
    PostEvent(PerformanceAppLoadingTime{{state, data}});
}

void PerformanceEventSender::AddTransitionEvent(const std::string& state,
                                                const PerformanceEventStats& transitionStats) const {
    PostEvent(PerformanceTransition{{state, MakeRecord(transitionStats)}});
}

void PerformanceEventSender::AddDeviceInfoEvent() const {
    const DeviceInfo& device = DeviceInfo::Get();
    const GraphicsInfo graphics = GraphicsInfo::Query();
    PostEvent(PerformanceDeviceInfo{{
        .DM = device.Model,
        .SW = Screen::GetWidth(),
        .SH = Screen::GetHeight(),
        .PT = device.ProcessorType,
        .PC = device.ProcessorCount,
        .PF = device.ProcessorMegahertz,
        .SMs = device.MemoryMegabytes,
        .GDn = graphics.DeviceName,
        .GDv = graphics.Version,
        .GDt = GraphicsInfo::Api,
        .GMs = GraphicsInfo::MemoryMegabytes,
        .GMt = GraphicsInfo::HasOwnThread,
        .GSl = GraphicsInfo::ShaderLevel,
        .MTs = graphics.MaxTextureSize,
        .SI = GraphicsInfo::SupportsInstancing,
    }});
}

// Copies the figures without converting them, so they must already be in milliseconds and per
// cent. The provider is dereferenced for each record and so must not be null; when it knows no
// quality, QS stays unset.
PerformanceData PerformanceEventSender::MakeRecord(const PerformanceEventStats& stats) const {
    return {
        .BT = std::string(BuildConfig::GetBuildType()),
        .A = stats.Average,
        .SC = stats.SamplesCount,
        .M = stats.Median,
        .HLc30 = stats.HitchesLowCutoff30,
        .HLc70 = stats.HitchesHighCutoff70,
        .SD = stats.StandardDeviation,
        .QS = appInfoProvider->GetCurrentQuality(),
        .OV = DeviceInfo::Get().OperatingSystem,
        .BN = Pendra::AppPlugin::GetAppVersion(),
        .DM = DeviceInfo::Get().Model,
    };
}

} // namespace Quenlo::Orvane
