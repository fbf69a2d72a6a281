/*
 * Checks the text an analytics event is turned into and when it is written at all. PostEvent takes
 * a described struct, and a ready-made template posts loose values. The output is caught first
 * through the builder's OnAddEvent hook, then through TakeEvents.
 */
#include "core/time/Clock.h"
#include "services/orvane/analytics/IGcTemplate.h"
#include "support/ServicesTest.h"

namespace Quenlo::Orvane {
namespace {

using testing::ElementsAre;
using EventBuilderTest = ServicesTest;

// The written keys run p1, p2, p3, data, whatever order the members and the table have.
struct TorchLit {
    static constexpr EventKind Kind{"tunnel", "lit"};

    std::optional<std::vector<std::string>> Names;
    std::optional<std::string> Place;
    std::string Lighter;
    int64_t Count = 0;

    static void Describe(FieldTable<TorchLit>& table) {
        table.Field("Names", "data", &TorchLit::Names);
        table.Field("Count", "p3", &TorchLit::Count);
        table.Field("Place", "p1", &TorchLit::Place);
        table.Field("Lighter", "p2", &TorchLit::Lighter);
    }
};

TEST_F(EventBuilderTest, AnOnDemandEventIsWrittenExactlyOnceItsGroupIsActive) {
    std::vector<std::string> written;
    BigQueryEventBuilder::GetSettings().OnAddEvent = [&](const std::string& text) { written.push_back(text); };
    Clock::SetTimeZone(TimeZone::Fixed(TimeSpan::FromHours(-5)));
    // Its group is not active yet, so this event must leave no trace in the output.
    PostEvent(TorchLit());
    BigQueryEventBuilder::GetSettings().ActiveGroupIds = {"tunnel"};
    PostEvent(TorchLit{.Names = {{"a"}}});

    // The unset Place is left out, while the empty Lighter is written. The list becomes JSON text
    // inside a string, and five hours west is -18000000 milliseconds.
    EXPECT_THAT(written, ElementsAre(R"({"gid":"tunnel","eid":"lit","p2":"","p3":0,"data":"[\"a\"]","wifi":2,)"
                                     R"("rts":1704888000000,"rtzo":-18000000,"usid":0,"oDE":true})"));
    TakeEvents();
    PostEvent(TorchLit{.Place = "door"});
    IGcTemplate(GcDbg()).Post("keys", -5, 2);
    // An unset list is still written, as the text "null", unlike an unset string.
    EXPECT_THAT(TakeEvents(), ElementsAre(R"(tunnel/lit {"p1":"door","p2":"","p3":0,"data":"null"})",
                                          R"(gc/dbg {"p1":"keys","p3":-5,"p4":2})"));
}

} // namespace
} // namespace Quenlo::Orvane
