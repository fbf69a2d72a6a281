#pragma once

#include "services/orvane/analytics/BigQueryEventBuilder.h"

namespace Quenlo::Orvane {

inline constexpr std::string_view PerformanceGroupId = "performance";

/// Times in milliseconds, and what they were measured on. The fields of these records are named after their keys.
struct PerformanceData {
    /// Build type.
    std::string BT;
    /// Average, sample count and median.
    double A = 0;
    int64_t SC = 0;
    double M = 0;
    /// The percentage of samples that are 30 and 70 per cent above the average.
    double HLc30 = 0;
    double HLc70 = 0;
    /// Standard deviation.
    double SD = 0;
    /// Quality setting, operating system, app version and device model.
    std::optional<std::string> QS;
    std::string OV;
    std::string BN;
    std::string DM;

    static void Describe(FieldTable<PerformanceData>& table);
};

struct StatePerformanceData : PerformanceData {
    /// The process's largest resident and virtual size, and the least free memory of the system, in MiB.
    int64_t RSs = 0;
    int64_t VSs = 0;
    int64_t SFm = 0;

    static void Describe(FieldTable<StatePerformanceData>& table);
};

struct AppLoadingPerformanceData : PerformanceData {
    /// It is the first launch on this device.
    bool IFl = false;

    static void Describe(FieldTable<AppLoadingPerformanceData>& table);
};

struct DeviceInfoData {
    /// Device model.
    std::string DM;
    /// Screen width and height in pixels.
    int64_t SW = 0;
    int64_t SH = 0;
    /// Processor type, count and frequency in MHz.
    std::string PT;
    int64_t PC = 0;
    int64_t PF = 0;
    /// System memory in MB.
    int64_t SMs = 0;
    /// The graphics device's name, version and type, and its memory in MB.
    std::string GDn;
    std::string GDv;
    std::string GDt;
    int64_t GMs = 0;
    /// Graphics run on a thread of their own.
    bool GMt = false;
    /// Shader level and maximum texture size.
    int64_t GSl = 0;
    int64_t MTs = 0;
    /// Instancing is supported.
    bool SI = false;

    static void Describe(FieldTable<DeviceInfoData>& table);
};

/// What the events that measure something at one screen share.
template <class Record>
struct ScreenMeasurement {
    std::optional<std::string> StateId;
    Record Data;

    template <class Event>
    static void Describe(FieldTable<Event>& table) {
        table.Field("StateId", "p1", &ScreenMeasurement::StateId);
        table.Field("Data", "data", &ScreenMeasurement::Data);
    }
};

/// From start-up to the first screen.
struct PerformanceAppLoadingTime : ScreenMeasurement<AppLoadingPerformanceData> {
    static constexpr EventKind Kind{PerformanceGroupId, "app-loading-time"};
};

/// The frames of one visit to a screen.
struct PerformanceState : ScreenMeasurement<StatePerformanceData> {
    static constexpr EventKind Kind{PerformanceGroupId, "state"};
};

/// How long a screen took to load.
struct PerformanceTransition : ScreenMeasurement<PerformanceData> {
    static constexpr EventKind Kind{PerformanceGroupId, "transition"};
};

struct PerformanceDeviceInfo {
    static constexpr EventKind Kind{PerformanceGroupId, "device-info"};

    DeviceInfoData Data;

    static void Describe(FieldTable<PerformanceDeviceInfo>& table);
};

} // namespace Quenlo::Orvane
