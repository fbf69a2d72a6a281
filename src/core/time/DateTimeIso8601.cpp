/*
 * Reads and writes dates as ISO 8601 text. The reader consumes one view from left to right, so its
 * steps must run in the order of the text. A mismatch does not stop it but clears a flag, and each
 * number read after that falls back to its lower bound, so the remaining steps still compute with
 * valid values. The flag and any leftover text are judged once, at the end.
 */
#include "core/errors/Exceptions.h"
#include "core/time/Clock.h"
#include "core/time/DateTime.h"

namespace Quenlo {
namespace {

/// Reads the pieces of an ISO 8601 text from left to right. After the first mismatch the result is absent.
class Iso8601Reader {
public:
    explicit Iso8601Reader(std::string_view text) : rest(text) {}

    std::optional<DateTime> Read() {
        DateTime time = ReadDate();
        // Without a "T" or a blank the date stands alone and stays unspecified. Anything else
        // after it is left in the view and makes the result absent.
        if (Skip('T') || Skip(' '))
            time = ReadZone(time + ReadTimeOfDay());
        return matches && rest.empty() ? std::optional(time) : std::nullopt;
    }

private:
    DateTime ReadDate() {
        const int year = ReadNumber(4, 1, 9999);
        matches &= Skip('-');
        const int month = ReadNumber(2, 1, 12);
        matches &= Skip('-');
        const int day = ReadNumber(2, 1, 31);
        // Counting on from the 1st keeps the constructor from throwing on a day the month lacks:
        // 2023-02-30 becomes 2 March, and the month test then refuses it.
        const DateTime date = DateTime(year, month, 1).AddDays(day - 1);
        matches &= date.Month() == month;
        return date;
    }

    TimeSpan ReadTimeOfDay() {
        TimeSpan time = TimeSpan::FromHours(ReadNumber(2, 0, 23));
        matches &= Skip(':');
        time += TimeSpan::FromMinutes(ReadNumber(2, 0, 59));
        if (!Skip(':'))
            return time;
        time += TimeSpan::FromSeconds(ReadNumber(2, 0, 59));
        return Skip('.') ? time + ReadFraction() : time;
    }

    /// Digits finer than a tick are dropped.
    TimeSpan ReadFraction() {
        std::int64_t ticks = 0;
        std::int64_t ticksPerDigit = TimeSpan::TicksPerSecond;
        // At least one digit must follow the point. ".12" adds 1'000'000 and 200'000 ticks; from
        // the eighth digit on the unit is 0, so nothing more is added.
        do {
            ticksPerDigit /= 10;
            ticks += ReadNumber(1, 0, 9) * ticksPerDigit;
        } while (IsAtDigit());
        return TimeSpan::FromTicks(ticks);
    }

    DateTime ReadZone(DateTime time) {
        if (Skip('Z'))
            return time.WithKind(DateTimeKind::Utc);
        const bool isWest = Skip('-');
        if (!isWest && !Skip('+'))
            return time;

        TimeSpan offset = TimeSpan::FromHours(ReadNumber(2, 0, 23));
        // The minutes may follow a colon, follow directly or be left out: "+05:00", "+0500" and
        // "+05" are the same.
        if (Skip(':') || IsAtDigit())
            offset += TimeSpan::FromMinutes(ReadNumber(2, 0, 59));
        offset = isWest ? -offset : offset;
        const TimeSpan localOffset = Clock::GetTimeZone().OffsetAt(time - offset);
        // The time is moved by the difference of the offsets in one step, so it does not saturate
        // halfway near the ends of the range. 09:30+05:00 read in a zone at +02:00 moves by -3
        // hours to 06:30.
        return (time + (localOffset - offset)).WithKind(DateTimeKind::Local);
    }

    /// Always within the bounds, even after a mismatch.
    int ReadNumber(int digits, int lowest, int highest) {
        int value = 0;
        for (; digits > 0 && IsAtDigit(); --digits) {
            value = value * 10 + (rest.front() - '0');
            rest.remove_prefix(1);
        }
        // The count reaches 0 only if all the digits were there, so "5" does not pass for a
        // two-digit number.
        matches &= digits == 0 && value >= lowest && value <= highest;
        return matches ? value : lowest;
    }

    bool IsAtDigit() const { return !rest.empty() && rest.front() >= '0' && rest.front() <= '9'; }

    bool Skip(char expected) {
        const bool found = rest.starts_with(expected);
        rest.remove_prefix(found ? 1 : 0);
        return found;
    }

    std::string_view rest;
    bool matches = true;
};

} // namespace

std::optional<DateTime> DateTime::TryFromIso8601(std::string_view text) {
    return Iso8601Reader(text).Read();
}

DateTime DateTime::FromIso8601(std::string_view text) {
    if (const std::optional<DateTime> time = TryFromIso8601(text))
        return *time;
    throw FormatException("Not an ISO 8601 date: " + std::string(text));
}

std::string DateTime::ToIso8601() const {
    const bool hasFraction = ticks % TimeSpan::TicksPerSecond != 0;
    std::string text = ToString(hasFraction ? "yyyy-MM-ddTHH:mm:ss.fffffff" : "yyyy-MM-ddTHH:mm:ss");
    if (kind == DateTimeKind::Utc) {
        text += 'Z';
    } else if (kind == DateTimeKind::Local) {
        const TimeSpan offset = Clock::GetTimeZone().OffsetAtLocal(*this);
        // The pattern shows no sign of its own, so it is put in as a plain character chosen from
        // the offset.
        text += offset.ToString(offset < TimeSpan::Zero() ? "-hh:mm" : "+hh:mm");
    }
    return text;
}

} // namespace Quenlo
