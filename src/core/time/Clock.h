#pragma once

#include "core/time/DateTime.h"
#include "core/time/TimeZone.h"

namespace Quenlo {

/// The only source of the date, the time of day and the time zone. It follows the device until a test or a playtest
/// takes it over. Safe on any thread.
class Clock {
public:
    Clock() = delete;

    static DateTime UtcNow();
    static DateTime Now() { return UtcNow().ToLocalTime(); }

    /// Stops the clock at this moment, from where only `Advance` moves it. An unspecified time is taken as UTC.
    static void Set(DateTime now);

    /// Moves the clock, stopped or running, by this much in either direction.
    static void Advance(TimeSpan span);

    static TimeZone GetTimeZone();
    static void SetTimeZone(TimeZone zone);

    /// Returns to the device's time and zone.
    static void Reset();
};

} // namespace Quenlo
