#include "core/time/Clock.h"

#include <chrono>
#include <mutex>

namespace Quenlo {
namespace {

/// Plain values only, so that the clock works before `main` and during exit.
struct ClockState {
    std::optional<DateTime> StoppedAt;
    TimeSpan Shift;
};

constinit std::mutex mutex;
constinit ClockState state;

/// Never destroyed: the last log lines of a process still ask for the local time.
TimeZone& CurrentZone() {
    static TimeZone& zone = *new TimeZone(TimeZone::System());
    return zone;
}

DateTime DeviceUtcNow() {
    using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, TimeSpan::TicksPerSecond>>;
    const auto sinceEpoch = std::chrono::duration_cast<Ticks>(std::chrono::system_clock::now().time_since_epoch());
    return DateTime::UnixEpoch() + TimeSpan::FromTicks(sinceEpoch.count());
}

} // namespace

DateTime Clock::UtcNow() {
    const std::scoped_lock lock(mutex);
    return (state.StoppedAt ? *state.StoppedAt : DeviceUtcNow()) + state.Shift;
}

void Clock::Set(DateTime now) {
    const DateTime utc = now.Kind() == DateTimeKind::Local ? now.ToUniversalTime() : now.WithKind(DateTimeKind::Utc);
    const std::scoped_lock lock(mutex);
    state = {.StoppedAt = utc};
}

void Clock::Advance(TimeSpan span) {
    const std::scoped_lock lock(mutex);
    state.Shift += span;
}

TimeZone Clock::GetTimeZone() {
    const std::scoped_lock lock(mutex);
    return CurrentZone();
}

void Clock::SetTimeZone(TimeZone zone) {
    const std::scoped_lock lock(mutex);
    CurrentZone() = std::move(zone);
}

void Clock::Reset() {
    const std::scoped_lock lock(mutex);
    state = {};
    CurrentZone() = TimeZone::System();
}

} // namespace Quenlo
