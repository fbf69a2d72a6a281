/*
 * Checks calendar times, their binary and ISO 8601 forms, the clock and time spans, both at
 * ordinary values and at the ends of their ranges. The fixture sets a fixed time zone before each
 * test and resets the clock afterwards. Conversions to local time and the offsets written for
 * local values depend on that zone, so a test that changes it changes what the same stored value
 * reads as.
 */
#include "core/time/DateTime.h"

#include "core/errors/Exceptions.h"
#include "core/time/Clock.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>

namespace Quenlo {
namespace {

class DateTimeTest : public testing::Test {
protected:
    // The half hour catches offsets that are handled in whole hours.
    DateTimeTest() { UseOffset(5.5); }
    ~DateTimeTest() override { Clock::Reset(); }

    static void UseOffset(double hours) { Clock::SetTimeZone(TimeZone::Fixed(TimeSpan::FromHours(hours))); }

    const DateTime leapDay{2024, 2, 29, 21, 5, 9, DateTimeKind::Utc};
};

TEST_F(DateTimeTest, FollowsTheCalendarAndStopsAtItsEnds) {
    EXPECT_EQ(leapDay.ToUnixMilliseconds(), 1'709'240'709'000);
    EXPECT_EQ(DateTime::FromUnixMilliseconds(1'709'240'709'000), leapDay);
    EXPECT_EQ((DateTime::UnixEpoch() + TimeSpan::FromMilliseconds(1.5)).ToUnixMilliseconds(), 1);
    EXPECT_EQ(leapDay.Date().AddDays(1).ToIso8601(), "2024-03-01T00:00:00Z");
    EXPECT_EQ(leapDay.ToString(), "02/29/2024 21:05:09");
    EXPECT_THROW(DateTime(2023, 2, 29), ArgumentOutOfRangeException);

    // Sums past either end stop at the end, whereas the constructor above throws for a day that
    // does not exist.
    EXPECT_EQ(leapDay + TimeSpan::MaxValue(), DateTime::MaxValue());
    EXPECT_EQ(leapDay - TimeSpan::MaxValue(), DateTime::MinValue());
    EXPECT_EQ(DateTime::FromUnixMilliseconds(INT64_MIN), DateTime::MinValue());
}

TEST_F(DateTimeTest, BinaryFormKeepsKindAndInstant) {
    EXPECT_EQ(DateTime::UnixEpoch().ToBinary(), 621'355'968'000'000'000 + (std::int64_t{1} << 62));
    for (const DateTimeKind kind : {DateTimeKind::Unspecified, DateTimeKind::Utc, DateTimeKind::Local}) {
        // With the zone at +05:30, a local `MinValue` has a universal time before the calendar
        // begins, yet its ticks must come back unchanged.
        for (const DateTime time : {DateTime::MinValue(), leapDay, DateTime::MaxValue()}) {
            const DateTime read = DateTime::FromBinary(time.WithKind(kind).ToBinary());
            EXPECT_EQ(read.Ticks(), time.Ticks());
            EXPECT_EQ(read.Kind(), kind);
        }
    }
    EXPECT_THROW(DateTime::FromBinary(INT64_MAX), ArgumentException);

    // The local form keeps the instant, not the wall time: 02:35:09 at +05:30 is 21:05:09
    // universal, which reads as 13:05:09 at -08:00.
    const std::int64_t savedInTheEast = leapDay.ToLocalTime().ToBinary();
    UseOffset(-8);
    EXPECT_EQ(DateTime::FromBinary(savedInTheEast).ToIso8601(), "2024-02-29T13:05:09-08:00");
}

TEST_F(DateTimeTest, Iso8601ReadsWhatItWritesAndCommonVariants) {
    for (const char* text : {"0001-01-01T00:00:00", "0001-01-01T00:00:00+05:30", "9999-12-31T23:59:59.9999999Z",
                             "2024-02-29T21:05:09.0000010+05:30"})
        EXPECT_EQ(DateTime::FromIso8601(text).ToIso8601(), text);

    // Digits beyond the seventh are cut. In the last row 21:05:09.5 at -01:00 is 22:05:09.5
    // universal, and adding 5:30 passes midnight into 1 March.
    const std::pair<const char*, const char*> variants[] = {
        {"2024-02-29", "2024-02-29T00:00:00"},
        {"2024-02-29 21:05Z", "2024-02-29T21:05:00Z"},
        {"2024-02-29T21:05:09.123456789Z", "2024-02-29T21:05:09.1234567Z"},
        {"2024-02-29T21:05:09.5-0100", "2024-03-01T03:35:09.5000000+05:30"}};
    for (const auto& [text, written] : variants)
        EXPECT_EQ(DateTime::FromIso8601(text).ToIso8601(), written);

    for (const char* text : {"", "2023-02-29", "0000-01-01", "2024-2-9", "2024-02-29T", "2024-02-29T24:00:00",
                             "2024-02-29T21:05:09.", "2024-02-29T21:05:09Zx", "2024-02-29T21:05:09+5"})
        EXPECT_THROW(DateTime::FromIso8601(text), FormatException) << text;
}

TEST_F(DateTimeTest, DeviceZoneHasSummerTime) {
    setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
    // Loads the new `TZ` before the system zone is asked for. The clocks skip from 02:00 to 03:00
    // that night, so 01:30 is one hour ahead of universal time and 03:30 is two.
    tzset();
    Clock::SetTimeZone(TimeZone::System());
    EXPECT_EQ(DateTime(2024, 3, 31, 1, 30).ToUniversalTime().ToIso8601(), "2024-03-31T00:30:00Z");
    EXPECT_EQ(DateTime(2024, 3, 31, 3, 30).ToUniversalTime().ToIso8601(), "2024-03-31T01:30:00Z");
}

TEST_F(DateTimeTest, ClockCanBeStoppedMovedAndGivenBack) {
    Clock::Set(leapDay.ToLocalTime());
    Clock::Advance(TimeSpan::FromMinutes(1));
    EXPECT_EQ(Clock::UtcNow().ToIso8601(), "2024-02-29T21:06:09Z");
    EXPECT_EQ(Clock::Now().ToIso8601(), "2024-03-01T02:36:09+05:30");

    Clock::Reset();
    EXPECT_NEAR(Clock::UtcNow().ToUnixMilliseconds() / 1000, std::time(nullptr), 60);
}

TEST(TimeSpan, SaturatesInsteadOfWrapping) {
    const TimeSpan tick = TimeSpan::FromTicks(1);
    EXPECT_EQ(TimeSpan::MaxValue() + tick, TimeSpan::MaxValue());
    EXPECT_EQ(TimeSpan::MinValue() - tick, TimeSpan::MinValue());
    // The minimum is one tick larger in size than the maximum, so its negation does not fit and
    // stops at the maximum.
    EXPECT_EQ(-TimeSpan::MinValue(), TimeSpan::MaxValue());
    EXPECT_EQ(TimeSpan::FromDays(-1e30), TimeSpan::MinValue());
    EXPECT_EQ(TimeSpan::MinValue().ToString(), "-10675199.02:48:05.4775808");
}

} // namespace
} // namespace Quenlo
