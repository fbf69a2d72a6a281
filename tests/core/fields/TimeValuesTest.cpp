/*
 * Checks that dates and time spans survive JSON. A date can be read from a number or from ISO
 * text, whatever its field's type, but the type alone decides which form is written.
 */
#include "core/json/Json.h"
#include "core/time/IsoDateTime.h"

#include <gmock/gmock.h>

namespace Quenlo {
namespace {

struct Visit {
    DateTime Start;
    std::optional<IsoDateTime> End;
    TimeSpan Length;

    static void Describe(FieldTable<Visit>& table) {
        table.Field("Start", &Visit::Start);
        table.Field("End", &Visit::End);
        table.Field("Length", &Visit::Length);
    }
};

TEST(TimeValues, EachFieldWritesItsOwnFormAndReadsBoth) {
    // Each date is given in the form the other field writes, so the two forms must change places
    // in the output.
    const auto visit =
        FromJson<Visit>(R"({"Start":"1970-01-01T00:00:00.0000001Z","End":5233041986427387905,"Length":-15})");
    // The number and the text mean the same instant, 100 nanoseconds into 1970.
    EXPECT_EQ(visit.End, visit.Start);

    const std::string written = R"({"Start":5233041986427387905,"End":"1970-01-01T00:00:00.0000001Z","Length":-15})";
    EXPECT_EQ(ToJson(visit), written);
    EXPECT_EQ(ToJson(FromJson<Visit>(written)), written);
}

TEST(TimeValues, ABadDateIsAnErrorThatNamesItsField) {
    for (const char* text : {R"({"Start":"soon"})", R"({"Start":9223372036854775807})", R"({"Start":true})"})
        EXPECT_THAT([&] { FromJson<Visit>(text); }, testing::ThrowsMessage<JsonException>(testing::HasSubstr("Start")));
}

} // namespace
} // namespace Quenlo
