/*
 * Checks wrappers that follow the downloaded configuration document, together with the native
 * calls they make. Download replaces the document, and a wrapper built earlier has to show the new
 * values, including when a setting is gone from it.
 */
#include "services/orvane/analytics/BigQueryManager.h"
#include "services/orvane/error_reporting/ErrorEvents.h"
#include "services/orvane/wrappers/CountryCodeOverrideManager.h"
#include "support/ServicesTest.h"

namespace Quenlo::Orvane {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using ConfiguredWrappersTest = ServicesTest;

TEST_F(ConfiguredWrappersTest, ThePlayersCountryComesBeforeTheBackends) {
    Download(R"({"uD":{"cC":"SI"}})");
    CountryCodeOverrideManager country(*configuration);
    // A blank choice counts as none, so the country from the document shows through.
    country.SetCountryCode("  ");
    EXPECT_EQ(country.GetCountryCode(), "SI");

    country.SetCountryCode("BR");
    EXPECT_EQ(country.GetCountryCode(), "BR");

    country.SetCountryCode("");
    Download("{}");
    EXPECT_EQ(country.GetCountryCode(), std::nullopt);
}

TEST_F(ConfiguredWrappersTest, ChoosingAnotherCountryAndThenTheFirstAgainStoresTheFirst) {
    CountryCodeOverrideManager country(*configuration);
    native->Returns("getUserCountryCodeOverride", "AT");
    // Makes the manager learn "AT" first, so choosing "AT" next is no change and is not sent. The
    // later "AT" is sent, because by then "BE" is the current choice.
    country.GetCountryCode();
    native->Calls.clear();

    for (const char* choice : {"AT", "BE", "AT"})
        country.SetCountryCode(choice);
    EXPECT_THAT(native->TakeCalls(),
                ElementsAre("setUserCountryCodeOverride('BE')", "setUserCountryCodeOverride('AT')"));
}

TEST_F(ConfiguredWrappersTest, ActiveEventGroupsFollowEachDocument) {
    // Empty, blank and null entries are dropped, which leaves "ads" alone.
    Download(R"({"activeEventGroups":["", " ", null, "ads"]})");
    BigQueryManager analytics(GetPlugins().BigQueryPlugin, *configuration);
    // Held by reference, so it also shows the groups after the second download.
    const auto& activeGroups = BigQueryEventBuilder::GetSettings().ActiveGroupIds;
    EXPECT_THAT(activeGroups, ElementsAre("ads"));

    int changes = 0;
    analytics.OnActiveGroupsChanged.Add([&] { ++changes; });
    Download("{}");
    EXPECT_THAT(activeGroups, IsEmpty());
    EXPECT_EQ(changes, 1);
}

TEST_F(ConfiguredWrappersTest, UploadsAreAskedAtTheStartAndOnResumeButNotForAnErrorEvent) {
    native->Calls.clear();
    BigQueryManager analytics(GetPlugins().BigQueryPlugin, *configuration);
    // One upload request comes from building the manager, the other from returning after a second
    // away.
    Leave(TimeSpan::FromSeconds(1));
    EXPECT_THAT(native->TakeCalls(),
                ElementsAre("sendBqEventsToBackend(false, true)", "sendBqEventsToBackend(false, true)"));

    PostEvent(ErrorError{{"no reward"}});
    EXPECT_EQ(native->GetAnalyticsEvents().at(0)["data"].AsText(), R"({"errorString":"no reward"})");
    EXPECT_EQ(native->Count("sendBqEventsToBackend"), 0);
}

} // namespace
} // namespace Quenlo::Orvane
