#pragma once

#include "core/time/TimeSpan.h"

#include <optional>

namespace Quenlo {

enum class DateTimeKind : std::uint8_t { Unspecified, Utc, Local };

/// A moment of the years 1 to 9999: ticks of 100 ns since 0001-01-01 00:00, and the kind of clock that shows it.
/// Comparing and subtracting look at the ticks alone, so bring both sides to one kind first.
/// Arithmetic saturates at the ends of the range. The current time comes from `Clock`.
class DateTime {
public:
    /// The smallest date, which also stands for "never" in saved data.
    constexpr DateTime() = default;

    /// Throws ArgumentOutOfRangeException when the calendar has no such moment.
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
             DateTimeKind kind = DateTimeKind::Unspecified);

    static constexpr DateTime MinValue() { return {}; }
    static constexpr DateTime MaxValue() { return FromTicks(MaxTicks); }
    static constexpr DateTime UnixEpoch() { return FromTicks(UnixEpochTicks, DateTimeKind::Utc); }

    static constexpr DateTime FromTicks(std::int64_t ticks, DateTimeKind kind = DateTimeKind::Unspecified) {
        DateTime result;
        result.ticks = ticks < 0 ? 0 : ticks > MaxTicks ? MaxTicks : ticks;
        result.kind = kind;
        return result;
    }

    /// Milliseconds since 1970-01-01 00:00 UTC; the fraction is dropped.
    static DateTime FromUnixMilliseconds(std::int64_t milliseconds);
    std::int64_t ToUnixMilliseconds() const;

    /// The kind in the top two bits and the ticks below. A local time is stored as its UTC instant, so it is still
    /// the same instant when read in another zone. A number that is no date is absent, or an ArgumentException.
    static std::optional<DateTime> TryFromBinary(std::int64_t binary);
    static DateTime FromBinary(std::int64_t binary);
    std::int64_t ToBinary() const;

    /// "2024-05-17T09:30:00.1234567Z". The fraction is written unless it is zero. UTC ends in "Z", a local time in
    /// its offset, an unspecified one in nothing. Reading also takes a date alone, a time without seconds and a blank
    /// for the "T"; other text is absent, or a FormatException.
    static std::optional<DateTime> TryFromIso8601(std::string_view text);
    static DateTime FromIso8601(std::string_view text);
    std::string ToIso8601() const;

    /// "MM/dd/yyyy HH:mm:ss", or a pattern made of y, M, d, H, h, m, s and f (see ExpandTimePattern).
    std::string ToString(std::string_view pattern = {}) const;

    constexpr std::int64_t Ticks() const { return ticks; }
    constexpr DateTimeKind Kind() const { return kind; }

    int Year() const;
    int Month() const;
    int Day() const;
    constexpr int Hour() const { return TimeOfDay().Hours(); }
    constexpr int Minute() const { return TimeOfDay().Minutes(); }
    constexpr int Second() const { return TimeOfDay().Seconds(); }

    /// The midnight that begins this day.
    constexpr DateTime Date() const { return *this - TimeOfDay(); }
    constexpr TimeSpan TimeOfDay() const { return TimeSpan::FromTicks(ticks % TimeSpan::TicksPerDay); }

    /// The same reading of the clock, relabelled.
    constexpr DateTime WithKind(DateTimeKind newKind) const { return FromTicks(ticks, newKind); }

    /// These use `Clock`'s zone. Each takes an unspecified time to be of the other kind.
    DateTime ToUniversalTime() const;
    DateTime ToLocalTime() const;

    constexpr DateTime AddSeconds(double count) const { return *this + TimeSpan::FromSeconds(count); }
    constexpr DateTime AddMinutes(double count) const { return *this + TimeSpan::FromMinutes(count); }
    constexpr DateTime AddDays(double count) const { return *this + TimeSpan::FromDays(count); }

    constexpr DateTime operator+(TimeSpan span) const { return FromTicks((SinceYearOne() + span).Ticks(), kind); }
    constexpr DateTime operator-(TimeSpan span) const { return *this + -span; }
    constexpr TimeSpan operator-(DateTime other) const { return SinceYearOne() - other.SinceYearOne(); }
    constexpr DateTime& operator+=(TimeSpan span) { return *this = *this + span; }
    constexpr DateTime& operator-=(TimeSpan span) { return *this = *this - span; }
    constexpr bool operator==(const DateTime& other) const { return ticks == other.ticks; }
    constexpr std::strong_ordering operator<=>(const DateTime& other) const { return ticks <=> other.ticks; }

private:
    static constexpr std::int64_t UnixEpochTicks = 719'162 * TimeSpan::TicksPerDay;
    static constexpr std::int64_t MaxTicks = 3'652'059 * TimeSpan::TicksPerDay - 1;

    constexpr TimeSpan SinceYearOne() const { return TimeSpan::FromTicks(ticks); }

    std::int64_t ticks = 0;
    DateTimeKind kind = DateTimeKind::Unspecified;
};

} // namespace Quenlo
