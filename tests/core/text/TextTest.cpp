/*
 * Checks the text helpers with literal inputs and exact outputs. Valid input is converted, often
 * there and back, while malformed input must be refused in the way each helper chooses: an
 * exception, an empty optional, `false` or a replacement character.
 */
#include "core/bytes/Bytes.h"
#include "core/errors/Exceptions.h"
#include "core/text/Base64.h"
#include "core/text/Guid.h"
#include "core/text/LetterCase.h"
#include "core/text/Parse.h"
#include "core/text/StringHash.h"
#include "core/text/Strings.h"
#include "core/text/Utf8.h"
#include "core/text/Version.h"

#include <gmock/gmock.h>

namespace Quenlo {

using testing::ElementsAre;

// The cast turns a value above the signed 32-bit maximum into a negative one. The assertion also
// needs the hash to be computable at compile time.
static_assert(StringHash("foobar") == static_cast<std::int32_t>(0xBF9CF968));

TEST(Parse, TakesWholeNumbersOnlyAndTellsOverflowFromNonsense) {
    EXPECT_EQ(ParseInt(" +42\n"), 42);
    EXPECT_EQ(ParseFloat("-1.5e2"), -150.0f);
    EXPECT_EQ(TryParseBool(" FALSE "), false);
    EXPECT_THROW(ParseInt("2147483648"), OverflowException);
    for (const char* text : {"", "+", "+-1", "1 2", "1.0", "0x10"})
        EXPECT_THROW(ParseInt(text), FormatException) << text;
    for (const char* text : {"1,5", "nan", "inf", "1e99"})
        EXPECT_EQ(TryParseFloat(text), std::nullopt) << text;
}

TEST(Strings, SplitAndReplaceKeepTheEnds) {
    EXPECT_THAT(Split(",a,,b,", ","), ElementsAre("", "a", "", "b", ""));
    EXPECT_THAT(Split(",a,,b,", ",", EmptyParts::Drop), ElementsAre("a", "b"));
    // Matches are taken left to right without overlap, and the output is not searched again: the
    // `aaa` after the X gives `aaa` plus the leftover `a`.
    EXPECT_EQ(Replace("aaXaaa", "aa", "aaa"), "aaaXaaaa");
    EXPECT_EQ(Replace("abc", "", "x"), "abc");
}

TEST(Utf8, RoundTripsEveryLengthAndReplacesBadBytes) {
    EXPECT_EQ(DecodeUtf8("aя€😀"), U"aя€😀");
    EXPECT_EQ(EncodeUtf8(U"aя€😀"), "aя€😀");
    EXPECT_EQ(ToUtf16("aя€😀"), u"aя€😀");
    EXPECT_TRUE(IsValidUtf8("a\uFFFD"));
    // These are a lone continuation byte, an overlong zero, a cut-off sequence, a surrogate, a
    // code point above U+10FFFF and a byte that UTF-8 never uses.
    for (const char* text : {"\x80", "\xC0\x80", "\xE2\x82", "\xED\xA0\x80", "\xF4\x90\x80\x80", "\xFF"})
        EXPECT_FALSE(IsValidUtf8(text));
    // Only the broken lead byte is replaced; the `z` after it is kept.
    EXPECT_EQ(DecodeUtf8("\xE2z"), U"\uFFFDz");
}

TEST(LetterCase, ChangesLatinAndCyrillicOnly) {
    EXPECT_EQ(ToUpper("iı éñÿ łőœžşğ ß÷ ёяїґ 走る {0}"), "II ÉÑŸ ŁŐŒŽŞĞ ß÷ ЁЯЇҐ 走る {0}");
    EXPECT_EQ(ToLower("Iİ ÉŸŁł× ЁЯ"), "ii éÿłł× ёя");
}

TEST(Version, ComparesNumberByNumber) {
    EXPECT_LT(Version::Parse("1.9.5"), Version::Parse("1.10"));
    // An absent part ranks below an explicit zero, so 1.2 and 1.2.0 differ until the gaps are
    // filled.
    EXPECT_LT(Version::Parse("1.2"), Version::Parse("1.2.0"));
    EXPECT_EQ(Version::Parse("1.2").WithMissingAsZero().ToString(), "1.2.0.0");
    for (const char* text : {"", "1", "1.", "1.-2", "1.2b", "1.2.3.4.5"})
        EXPECT_THROW(Version::Parse(text), FormatException) << text;
}

TEST(Guid, HasTheStandardTextForms) {
    const Guid guid = Guid::NewGuid();
    EXPECT_THAT(guid.ToString(),
                testing::MatchesRegex("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}"));
    EXPECT_EQ(Guid::TryParse(ToUpper(guid.ToString())), guid);
    EXPECT_EQ(Guid::TryParse(guid.ToCompactString()), guid);
    EXPECT_EQ(Guid::TryParse("-" + guid.ToCompactString()), std::nullopt);
    EXPECT_EQ(Guid::TryParse(std::string(32, 'g')), std::nullopt);
}

TEST(Base64, MatchesTheStandardAndRejectsDamage) {
    const std::pair<const char*, const char*> cases[] = {
        {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foobar", "Zm9vYmFy"}, {"\xFB\xFF\xFE", "+//+"}};
    for (const auto& [plain, encoded] : cases) {
        EXPECT_EQ(ToBase64(AsBytes(plain)), encoded);
        EXPECT_EQ(ToText(FromBase64(encoded)), plain);
    }
    EXPECT_EQ(ToText(FromBase64("Zm9v\r\nYg==\n")), "foob");
    // Padding must be present, not excessive and last; the final case fails on a character outside
    // the alphabet.
    for (const char* text : {"Zg", "Z===", "====", "Zg==Zg==", "Zm9*"})
        EXPECT_THROW(FromBase64(text), FormatException) << text;
}

} // namespace Quenlo
