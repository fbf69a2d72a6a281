#pragma once

#include <compare>
#include <cstdint>
#include <limits>
#include <string>
#include <string_view>

namespace Quenlo {

/// A signed length of time, counted in ticks of 100 ns. Arithmetic saturates at the smallest and the largest span,
/// so a number from a damaged save or a server can never wrap round.
class TimeSpan {
public:
    static constexpr std::int64_t TicksPerMillisecond = 10'000;
    static constexpr std::int64_t TicksPerSecond = 1000 * TicksPerMillisecond;
    static constexpr std::int64_t TicksPerMinute = 60 * TicksPerSecond;
    static constexpr std::int64_t TicksPerHour = 60 * TicksPerMinute;
    static constexpr std::int64_t TicksPerDay = 24 * TicksPerHour;

    constexpr TimeSpan() = default;

    static constexpr TimeSpan Zero() { return {}; }
    static constexpr TimeSpan MinValue() { return FromTicks(std::numeric_limits<std::int64_t>::min()); }
    static constexpr TimeSpan MaxValue() { return FromTicks(std::numeric_limits<std::int64_t>::max()); }

    static constexpr TimeSpan FromTicks(std::int64_t ticks) { return TimeSpan(ticks); }

    /// These round to the nearest tick. Not-a-number gives zero.
    static constexpr TimeSpan FromMilliseconds(double count) { return FromUnits(count, TicksPerMillisecond); }
    static constexpr TimeSpan FromSeconds(double count) { return FromUnits(count, TicksPerSecond); }
    static constexpr TimeSpan FromMinutes(double count) { return FromUnits(count, TicksPerMinute); }
    static constexpr TimeSpan FromHours(double count) { return FromUnits(count, TicksPerHour); }
    static constexpr TimeSpan FromDays(double count) { return FromUnits(count, TicksPerDay); }

    constexpr std::int64_t Ticks() const { return ticks; }

    /// The components, as a clock face shows them: 26 hours are 1 day and 2 hours. Each has the sign of the span.
    constexpr int Days() const { return static_cast<int>(ticks / TicksPerDay); }
    constexpr int Hours() const { return static_cast<int>(ticks % TicksPerDay / TicksPerHour); }
    constexpr int Minutes() const { return static_cast<int>(ticks % TicksPerHour / TicksPerMinute); }
    constexpr int Seconds() const { return static_cast<int>(ticks % TicksPerMinute / TicksPerSecond); }

    /// The whole span, without the fraction.
    constexpr std::int64_t WholeMilliseconds() const { return ticks / TicksPerMillisecond; }

    constexpr double TotalMinutes() const { return static_cast<double>(ticks) / TicksPerMinute; }
    constexpr double TotalSeconds() const { return static_cast<double>(ticks) / TicksPerSecond; }
    constexpr double TotalMilliseconds() const { return static_cast<double>(ticks) / TicksPerMillisecond; }

    constexpr TimeSpan Abs() const { return ticks < 0 ? -*this : *this; }

    /// "[-][d.]hh:mm:ss[.fffffff]", or a pattern made of d, h, m, s and f (see ExpandTimePattern), which has no sign.
    std::string ToString(std::string_view pattern = {}) const;

    constexpr TimeSpan operator+(TimeSpan other) const {
        std::int64_t sum = 0;
        return __builtin_add_overflow(ticks, other.ticks, &sum) ? Limit(ticks < 0) : TimeSpan(sum);
    }

    constexpr TimeSpan operator-(TimeSpan other) const {
        std::int64_t difference = 0;
        return __builtin_sub_overflow(ticks, other.ticks, &difference) ? Limit(ticks < 0) : TimeSpan(difference);
    }

    constexpr TimeSpan operator*(double factor) const { return FromUnits(factor, ticks); }
    constexpr TimeSpan operator-() const { return Zero() - *this; }
    constexpr TimeSpan& operator+=(TimeSpan other) { return *this = *this + other; }
    constexpr TimeSpan& operator-=(TimeSpan other) { return *this = *this - other; }
    constexpr auto operator<=>(const TimeSpan&) const = default;

private:
    constexpr explicit TimeSpan(std::int64_t ticks) : ticks(ticks) {}

    static constexpr TimeSpan Limit(bool negative) { return negative ? MinValue() : MaxValue(); }

    static constexpr TimeSpan FromUnits(double count, std::int64_t ticksPerUnit) {
        constexpr double TickLimit = 0x1p63;
        const double exact = count * static_cast<double>(ticksPerUnit);
        if (__builtin_isnan(exact))
            return Zero();
        if (exact <= -TickLimit || exact >= TickLimit)
            return Limit(exact < 0);
        return TimeSpan(static_cast<std::int64_t>(exact < 0 ? exact - 0.5 : exact + 0.5));
    }

    std::int64_t ticks = 0;
};

} // namespace Quenlo
