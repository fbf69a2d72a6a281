/*
 * Checks `Format` by comparing whole output strings: a table pairs a format and one argument with
 * the expected text, broken formats must throw, and a change of culture may affect the `N` formats
 * but not `F` or plain ones.
 */
#include "core/text/Format.h"

#include "core/errors/Exceptions.h"
#include "core/text/Culture.h"

#include <gtest/gtest.h>

namespace Quenlo {

TEST(Format, FillsPlaceholders) {
    // Rounding can carry or clear the sign: 999,999.995 becomes 1,000,000.00 and -0.04 becomes
    // 0.0. The 93,909.25 seconds are one day plus 7,509.25 seconds, hence 1.02:05:09.25, and the
    // single `f` cuts .25 to .2.
    const std::tuple<const char*, FormatArgument, const char*> cases[] = {
        {"{{{0}}} {0}", "key", "{key} key"},
        {"[{0,4}|{0,-4}]", "яд", "[  яд|яд  ]"},
        {"{0}", true, "True"},
        {"{0}", 0.1f, "0.1"},
        {"{0:G}", UINT64_MAX, "18446744073709551615"},
        {"{0:D2} {0:D1}", -7, "-07 -7"},
        {"{0:X4}", 255u, "00FF"},
        {"{0:N0}", 999, "999"},
        {"{0:N0}", INT64_MIN, "-9,223,372,036,854,775,808"},
        {"{0:N}", 999'999.995, "1,000,000.00"},
        {"{0:F0} {0:F3}", 1234.5f, "1235 1234.500"},
        {"{0:F1}", -0.04, "0.0"},
        {"Log_{0:yyyy-MM-dd-HH-mm-ss}", DateTime(2024, 2, 9, 21, 5, 0), "Log_2024-02-09-21-05-00"},
        {"{0:d.M.yy h'h'}", DateTime(2024, 2, 9), "9.2.24 12h"},
        {"{0} {0:mm\\:ss\\.f}", TimeSpan::FromSeconds(93'909.25), "1.02:05:09.2500000 05:09.2"}};
    for (const auto& [format, argument, expected] : cases)
        EXPECT_EQ(Format(format, argument), expected);
    // Inserted text is not scanned again, so the `{0}` inside the argument survives.
    EXPECT_EQ(Format("{1} before {0}", 'a', std::string("{0}")), "{0} before a");
    EXPECT_EQ(Format("plain"), "plain");
}

TEST(Format, RejectsBrokenFormats) {
    for (const char* format : {"{", "}", "{0", "{}", "{1}", "{-1}", "{name}", "{0:Q}", "{0:D999}", "{0,99999999}"})
        EXPECT_THROW(Format(format, 1), FormatException) << format;
}

TEST(Format, OnlyGroupedNumbersFollowTheCulture) {
    Culture::SetCurrent("de_DE.UTF-8");
    EXPECT_EQ(Format("{0:N1} {0:F1} {0}", 1234.5), "1.234,5 1234.5 1234.5");
    Culture::SetCurrent("ru");
    EXPECT_EQ(Format("{0:N0}", 1'234'567), "1\u00A0234\u00A0567");
    // `SetCurrent` is static, so the test ends on a culture with the commas that
    // `FillsPlaceholders` also expects.
    Culture::SetCurrent("C");
    EXPECT_EQ(Format("{0:N0}", 1234), "1,234");
}

} // namespace Quenlo
