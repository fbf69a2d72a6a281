/*
 * Converts ticks to and from calendar dates, Unix milliseconds, a packed binary number and text.
 * Calendar dates go through std::chrono as days since the first day of the year 1, and offsets
 * come from the zone that Clock holds. A local time keeps its local reading in memory, so the
 * binary and Unix forms first take the offset off.
 */
#include "core/time/DateTime.h"

#include "core/errors/Exceptions.h"
#include "core/time/Clock.h"
#include "core/time/TimePattern.h"

#include <fmt/format.h>

#include <chrono>

namespace Quenlo {
namespace {

constexpr int KindShift = 62;
constexpr std::int64_t BinaryTickRange = std::int64_t{1} << KindShift;
constexpr std::chrono::sys_days FirstDay = std::chrono::year(1) / 1 / 1;

std::chrono::year_month_day CalendarDate(DateTime time) {
    // Ticks are never negative, so the division rounds down to the day that contains the time.
    return FirstDay + std::chrono::days(time.Ticks() / TimeSpan::TicksPerDay);
}

constexpr bool IsWithin(int value, int lowest, int highest) {
    return value >= lowest && value <= highest;
}

} // namespace

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, DateTimeKind kind) : kind(kind) {
    const std::chrono::year_month_day date = std::chrono::year(year) / month / day;
    // The chrono types for month and day hold small numbers only and need not preserve an int such
    // as 257, so the ranges are checked on the arguments themselves. The calendar then refuses
    // dates such as 30 February.
    const bool isDate = IsWithin(year, 1, 9999) && IsWithin(month, 1, 12) && IsWithin(day, 1, 31) && date.ok();
    const bool isTime = IsWithin(hour, 0, 23) && IsWithin(minute, 0, 59) && IsWithin(second, 0, 59);
    if (!isDate || !isTime) {
        throw ArgumentOutOfRangeException(
            fmt::format("There is no {:04}-{:02}-{:02} {:02}:{:02}:{:02}", year, month, day, hour, minute, second));
    }
    ticks = (std::chrono::sys_days(date) - FirstDay).count() * TimeSpan::TicksPerDay + hour * TimeSpan::TicksPerHour +
            minute * TimeSpan::TicksPerMinute + second * TimeSpan::TicksPerSecond;
}

DateTime DateTime::FromUnixMilliseconds(std::int64_t milliseconds) {
    // Clamping first keeps the multiplication from overflowing; the addition then saturates at the
    // ends of the date range.
    constexpr std::int64_t Limit = MaxTicks / TimeSpan::TicksPerMillisecond;
    return UnixEpoch() + TimeSpan::FromTicks(std::clamp(milliseconds, -Limit, Limit) * TimeSpan::TicksPerMillisecond);
}

std::int64_t DateTime::ToUnixMilliseconds() const {
    // The division rounds towards zero, so 1.5 ms before 1970 gives -1. An unspecified time is
    // converted as a local one.
    return (ToUniversalTime() - UnixEpoch()).Ticks() / TimeSpan::TicksPerMillisecond;
}

std::optional<DateTime> DateTime::TryFromBinary(std::int64_t binary) {
    std::int64_t storedTicks = binary & (BinaryTickRange - 1);
    // Local is 2, so shifted to the top two bits it sets the sign bit.
    const bool isLocal = binary < 0;
    if (isLocal) {
        // East of Greenwich the first hours of the year 1 have a negative UTC count, which is stored wrapped.
        if (storedTicks > BinaryTickRange - TimeSpan::TicksPerDay)
            storedTicks -= BinaryTickRange;
        // West of Greenwich the last hours of the year 9999 have a UTC count beyond the maximum,
        // so a day of slack is allowed.
        if (storedTicks > MaxTicks + TimeSpan::TicksPerDay)
            return std::nullopt;
        // FromTicks clamps the instant for the zone lookup only. The sum below uses the unclamped
        // count: at +02:00 a stored -1 hour comes back as 01:00 on the first day.
        const TimeSpan offset = Clock::GetTimeZone().OffsetAt(FromTicks(storedTicks, DateTimeKind::Utc));
        return FromTicks(storedTicks + offset.Ticks(), DateTimeKind::Local);
    }
    if (storedTicks > MaxTicks)
        return std::nullopt;
    return FromTicks(storedTicks, static_cast<DateTimeKind>(binary >> KindShift));
}

DateTime DateTime::FromBinary(std::int64_t binary) {
    if (const std::optional<DateTime> time = TryFromBinary(binary))
        return *time;
    throw ArgumentException(fmt::format("{} is not the binary form of a date", binary));
}

std::int64_t DateTime::ToBinary() const {
    const TimeSpan offset = kind == DateTimeKind::Local ? Clock::GetTimeZone().OffsetAtLocal(*this) : TimeSpan();
    // The mask wraps a negative count into the lower 62 bits, so that its sign cannot spill into
    // the kind.
    return static_cast<std::int64_t>(kind) << KindShift | ((ticks - offset.Ticks()) & (BinaryTickRange - 1));
}

std::string DateTime::ToString(std::string_view pattern) const {
    // On the 12-hour clock 0 becomes 12 and 13 becomes 1, as (13 + 11) % 12 + 1. The fraction
    // stays below 10'000'000, so it fits an int.
    const TimeField fields[] = {{'y', Year()},
                                {'M', Month()},
                                {'d', Day()},
                                {'H', Hour()},
                                {'h', (Hour() + 11) % 12 + 1},
                                {'m', Minute()},
                                {'s', Second()},
                                {'f', static_cast<int>(ticks % TimeSpan::TicksPerSecond)}};
    return ExpandTimePattern(pattern.empty() ? "MM/dd/yyyy HH:mm:ss" : pattern, fields);
}

int DateTime::Year() const {
    return static_cast<int>(CalendarDate(*this).year());
}

int DateTime::Month() const {
    return static_cast<int>(static_cast<unsigned>(CalendarDate(*this).month()));
}

int DateTime::Day() const {
    return static_cast<int>(static_cast<unsigned>(CalendarDate(*this).day()));
}

DateTime DateTime::ToUniversalTime() const {
    if (kind == DateTimeKind::Utc)
        return *this;
    // The zone is asked by local reading here and by UTC instant in ToLocalTime. The kind is set
    // last because arithmetic keeps the old one.
    return (*this - Clock::GetTimeZone().OffsetAtLocal(*this)).WithKind(DateTimeKind::Utc);
}

DateTime DateTime::ToLocalTime() const {
    if (kind == DateTimeKind::Local)
        return *this;
    return (*this + Clock::GetTimeZone().OffsetAt(*this)).WithKind(DateTimeKind::Local);
}

} // namespace Quenlo
