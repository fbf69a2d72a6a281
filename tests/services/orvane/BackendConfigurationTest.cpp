/*
 * Checks how a configuration document reaches typed listeners, both the one held from an earlier
 * run and those downloaded later. Each listener type parses the same document for itself, so one
 * type can fail while another is served. Failures are read back as events or exceptions, and
 * successes through the values the listeners store.
 */
#include "services/orvane/backend/CommonBackendConfiguration.h"
#include "support/ServicesTest.h"

namespace Quenlo::Orvane {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Reads just "n", so faults in other parts of a document do not concern it.
struct Edition {
    int Number = 0;

    static void Describe(FieldTable<Edition>& table) { table.Field("Number", "n", &Edition::Number); }
};

class BackendConfigurationTest : public ServicesTest {
protected:
    // The result tells whether a held document was there to apply. A negative number throws before
    // it is stored, which stands for a listener that fails.
    bool ListenForEditions() {
        return configuration->RegisterAndTriggerConfigurationChanged<Edition>([this](const auto& edition) {
            if (edition->Number < 0)
                throw ArgumentException("negative");
            editions.push_back(edition->Number);
        });
    }

    bool ListenForCommon() {
        return configuration->RegisterAndTriggerConfigurationChanged<CommonBackendConfiguration>(
            [this](const auto& record) { common = record; });
    }

    std::vector<int> editions;
    std::shared_ptr<CommonBackendConfiguration> common;
};

TEST_F(BackendConfigurationTest, TheHeldDocumentIsAppliedAtOnceAndFreshOnesInArrivalOrder) {
    EXPECT_FALSE(ListenForEditions());
    native->Returns("loadGridData", R"({"n":1,"ext":{"pUC":{},"ps":[null,{"id":"a","sTSIds":null}]}})");
    Relaunch();
    EXPECT_TRUE(ListenForEditions() && ListenForCommon());
    // The empty "pUC" object yields the field's default, 15. The null in "ps" keeps its place, so
    // "a" is found at index 1.
    EXPECT_EQ(common->Ext->PopUpConfiguration->MidSessionCooldownDurationSeconds, 15);
    EXPECT_EQ(common->Ext->PopUps->at(1)->FirstStartSilenceDuration, -1);

    // The first document is about a million characters long and the second a few, so handling them
    // out of turn would show as 1, 3, 2.
    configuration->FreshDataDownload(R"({"n":2,"padding":")" + std::string(1'000'000, 'x') + R"("})");
    configuration->FreshDataDownload(R"({"n":3})");
    ASSERT_TRUE(RunUntil([&] { return editions.size() == 3; }));
    EXPECT_THAT(editions, ElementsAre(1, 2, 3));
}

TEST_F(BackendConfigurationTest, ADocumentThatDoesNotFitATypeIsReportedAndStillServesTheOthers) {
    ListenForCommon();
    ListenForEditions();
    TakeEvents();
    // "ad" has to be an object, so the common type fails while Edition still receives 4.
    Download(R"({"n":4,"ad":[]})");
    EXPECT_THAT(TakeEvents(),
                ElementsAre(HasSubstr(R"(backend-config/parse-error {"p1":"grid","p2":"JsonException: ad)")));

    // Nesting 50,000 deep, a broken string with an invalid UTF-8 byte, and a bare null must all
    // leave both listeners untouched.
    for (const std::string& hostile : {std::string(50'000, '['), std::string("{\"n\":\"\xff"), std::string("null")})
        Download(hostile);
    EXPECT_FALSE(common);
    EXPECT_THAT(editions, ElementsAre(4));
}

TEST_F(BackendConfigurationTest, AListenersErrorIsReportedAndDoesNotStopTheNextDocument) {
    ListenForEditions();
    TakeEvents();
    configuration->FreshDataDownload(R"({"n":-1})");
    Download(R"({"n":5})");
    EXPECT_THAT(TakeEvents(), ElementsAre(HasSubstr("backend-config/apply-error")));
    // The listener's exception is reported both as an event and as an exception, and 5 still
    // arrives.
    EXPECT_THAT(TakeExceptions(), ElementsAre("ArgumentException: negative"));
    EXPECT_THAT(editions, ElementsAre(5));
}

} // namespace
} // namespace Quenlo::Orvane
