/*
 * Follows an item of content from the document that names its address and digest, through
 * download, check and cache, to the listener that applies it. A loopback server provides the
 * content, and a one-value enum entry with a shipped default stands in for the item. Name
 * announces an item and Publish also serves it and waits. Because downloads finish later, the
 * tests wait on the number of applied values before they look at events or the cache file.
 */
#include "common/LoopbackServer.h"
#include "core/bytes/Digests.h"
#include "core/bytes/Files.h"
#include "core/bytes/Hex.h"
#include "services/orvane/analytics/BigQueryEventBuilder.h"
#include "services/orvane/cdn/CdnConfigurationManager.h"
#include "services/orvane/cdn/CdnConfigurations.h"
#include "support/ServicesTest.h"

#include <fmt/format.h>

namespace Quenlo::Orvane {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

enum class Items { LEVELS, UNSHIPPED };

/// An item's document is a bare number here. The default is 0, and a negative one is rejected.
class ContentDeliveryTest : public ServicesTest {
protected:
    // The default must be in place before Start hands the shipped configurations to the manager.
    ContentDeliveryTest() {
        shipped.Configurations = {{.ConfigurationJson = "0", .Name = "LEVELS"}};
        Start();
    }

    void Start() {
        BigQueryEventBuilder::GetSettings().ActiveGroupIds = {"cdn-config"};
        // Emplacing destroys a manager that is already there before building the new one. The list
        // is cleared before Listen, so it begins with whatever the new manager applies first.
        cdn.emplace(*configuration, shipped, TimeSpan::FromSeconds(1));
        applied.clear();
        native->TakeCalls();
        Listen();
    }

    void Listen(Items type = Items::LEVELS) {
        // The same function serves as both callbacks of the listener. Returning false rejects the
        // item, and a rejected number is not recorded.
        const auto take = [this](const std::shared_ptr<int>& number) {
            if (*number >= 0)
                applied.push_back(*number);
            return *number >= 0;
        };
        cdn->RegisterAndTriggerItemConfigListener(ItemConfigListener<int>{take, take}, type);
    }

    /// Relaunches with the last document held.
    void Restart() {
        // Must be set before Relaunch, so that the new run finds the document.
        native->Returns("loadGridData", document);
        Relaunch();
        Start();
    }

    // The digest is computed from the content given here, which need not be what the server sends.
    // Tests use that to provoke a mismatch.
    void Name(const std::string& path, const std::string& content) {
        document = fmt::format(R"({{"cIsCs":[{{"t":"LEVELS","u":"{}","sha":"{}"}}]}})", server.GetUrl(path),
                               ToHex(Sha256(AsBytes(content))));
        Download(document);
    }

    void Publish(const std::string& path, const std::string& content) {
        server.Serve(path, {.Body = content});
        // Counted before the item is named, as the new value may arrive from then on. A rejected
        // item also ends the wait, because the default is applied in its place.
        const size_t calls = applied.size();
        Name(path, content);
        AwaitCalls(calls + 1);
    }

    void AwaitCalls(size_t count) {
        EXPECT_TRUE(RunUntil([&] { return applied.size() >= count; }));
    }

    LoopbackServer server;
    CdnConfigurations shipped;
    std::optional<CdnConfigurationManager<Items>> cdn;
    std::string document;
    std::vector<int> applied;
    const std::filesystem::path cacheFile = dataFolder / "LEVELS.json";
};

TEST_F(ContentDeliveryTest, AnItemIsDownloadedCheckedAndServedFromTheCacheAfterARelaunch) {
    Publish("/1", "7");
    const std::string url = server.GetUrl("/1");
    const std::string digest = ToHex(Sha256(AsBytes("7")));
    EXPECT_THAT(applied, ElementsAre(0, 7));
    EXPECT_EQ(ReadTextFile(cacheFile), fmt::format(R"({{"u":"{}","h":"{}","d":"7"}})", url, digest));
    EXPECT_THAT(TakeEvents(),
                ElementsAre(fmt::format(R"(cdn-config/success {{"res":0,"p1":"LEVELS","p2":"{}","p5":""}})", url)));

    Restart();
    Name("/1", "the digest is not looked at");
    Listen();
    // No 0 appears after the relaunch and the server still has a single request, so the cache
    // serves an unchanged address even when the document gives another digest.
    EXPECT_THAT(applied, ElementsAre(7, 7, 7));
    EXPECT_THAT(TakeEvents().back(), HasSubstr(digest));
    EXPECT_EQ(server.GetRequests().size(), 1u);
}

TEST_F(ContentDeliveryTest, AFailedDownloadFallsBackToTheDefaultAndLeavesTheCacheAlone) {
    struct Case {
        LoopbackServer::Answer Answer;
        const char* Step;
        const char* Cause;
    };
    // All four are announced with the digest of "123". "666" arrives whole but does not match, the
    // cut-off answer ends after "12", and the hour's delay outlasts the one second given to the
    // manager.
    const Case cases[] = {
        {{.Body = "666"}, "Sha mismatch computed_sha256 ", "Failed downloading (Invalid hash)"},
        {{.Status = 500}, "Error downloading add-ons!", "Failed downloading (Error in response: 'HTTP status 500')"},
        {{.Body = "123", .CutOffAfter = 2}, "Error downloading add-ons!", "with body: '12')"},
        {{.Delay = std::chrono::hours(1)}, "Error downloading add-ons!", "Timeout"},
    };
    // With a good 7 in the cache, the 0 expected below shows that a failed download gives the
    // default and not the older item.
    Publish("/1", "7");
    const std::string cached = ReadTextFile(cacheFile);
    for (const Case& failure : cases) {
        TakeEvents();
        // Cleared so that the wait below is for this case's value and not an earlier one.
        applied.clear();
        server.Serve("/2", failure.Answer);
        Name("/2", "123");
        AwaitCalls(1);
        EXPECT_THAT(applied, ElementsAre(0));
        EXPECT_THAT(TakeEvents(), ElementsAre(HasSubstr(failure.Step), HasSubstr(failure.Cause)));
        EXPECT_EQ(ReadTextFile(cacheFile), cached);
    }
}

TEST_F(ContentDeliveryTest, AnItemThatIsRejectedUnreadableOrCannotBeCachedGivesTheDefault) {
    // The digest matches, so it is the listener that turns this item down.
    Publish("/1", "-1");
    EXPECT_THAT(TakeEvents(), ElementsAre(HasSubstr("Failed updating item config")));
    Publish("/2", "{");
    EXPECT_THAT(TakeEvents(), ElementsAre(HasSubstr(R"(backend-config/parse-error {"p1":"cdn-item")")));
    // The unreadable item was cached under this address. Naming it again first reports the cached
    // copy as incorrect, then fails to parse once more.
    Publish("/2", "{");
    EXPECT_THAT(TakeEvents(), ElementsAre(HasSubstr("parsed, but incorrect"), HasSubstr("parse-error")));

    std::filesystem::remove(cacheFile);
    // A directory in the file's place makes saving fail, and the downloaded 3 is then not applied
    // either.
    std::filesystem::create_directory(cacheFile);
    Publish("/3", "3");
    EXPECT_THAT(TakeEvents(), ElementsAre(HasSubstr("Error saving items to disk"), HasSubstr("Failed downloading (")));
    // One default from the first Listen and one from each of the four publishes.
    EXPECT_THAT(applied, ElementsAre(0, 0, 0, 0, 0));
}

TEST_F(ContentDeliveryTest, TheTerminalNamesEachFaultOnce) {
    std::vector<std::string> told;
    Trackable reader;
    Log::AddListener({&reader, [&](const LogMessage& message) { told.push_back(message.Text); }});
    // The second round repeats the same three faults and must add nothing to the log.
    for (int time = 0; time < 2; ++time) {
        Download(R"({"ad":[]})");
        Publish("/1", "-1");
        Publish("/2", "{");
    }
    EXPECT_THAT(told, ElementsAre(HasSubstr("document: JsonException: ad: expected an object"),
                                  HasSubstr("LEVELS: it breaks its limits"), HasSubstr("LEVELS: JsonException")));
}

TEST_F(ContentDeliveryTest, ACacheFileThatWasChangedIsDownloadedAgain) {
    Publish("/1", "7");
    // The new content lacks a digest of its own, but the one remembered from the first download is
    // kept outside this file and no longer matches.
    WriteFileAtomically(cacheFile, fmt::format(R"({{"u":"{}","d":"999"}})", server.GetUrl("/1")), Durability::Cached);
    Restart();
    AwaitCalls(2);
    EXPECT_THAT(applied, ElementsAre(0, 7));
    EXPECT_THAT(TakeEvents(),
                ElementsAre(HasSubstr("parsing failed"), HasSubstr("sha256 mismatch"), HasSubstr("success")));
}

TEST_F(ContentDeliveryTest, ACacheFileWithoutAStoredDigestIsTrustedIfItHoldsAnItem) {
    Publish("/1", "7");
    const auto restartWith = [&](const std::string& file) {
        WriteFileAtomically(cacheFile, file, Durability::Cached);
        // Removes the remembered digest before the relaunch, so nothing is left to compare the
        // file with.
        native->Files.erase(ConfigurationCache::StoreName);
        Restart();
    };
    restartWith(fmt::format(R"({{"u":"{}","d":"8"}})", server.GetUrl("/1")));
    // The server offers 7, so 8 can only have come from the file.
    EXPECT_THAT(applied, ElementsAre(8));

    // A file without an item cannot be used, so the default comes first and the download follows.
    restartWith("{}");
    AwaitCalls(2);
    EXPECT_THAT(applied, ElementsAre(0, 7));
    EXPECT_THAT(TakeEvents(), ElementsAre(HasSubstr("Corrupted file - parsing failed"), HasSubstr("success")));
}

TEST_F(ContentDeliveryTest, AddressesAreFetchedInTurnAndEachOnce) {
    // The delay would let "/2" overtake "/1" if both were fetched side by side.
    server.Serve("/1", {.Body = "1", .Delay = std::chrono::milliseconds(400)});
    server.Serve("/2", {.Body = "2"});
    Name("/1", "1");
    Name("/1", "1");
    Name("/2", "2");
    EXPECT_TRUE(RunUntil([&] { return applied.back() == 2; }));
    // "/1" was named twice but requested once, which makes two requests with "/2".
    EXPECT_EQ(server.GetRequests().size(), 2u);
}

TEST_F(ContentDeliveryTest, BadEntriesAreReportedAndOnlyAListSendsItemsBackToTheirDefaults) {
    Publish("/1", "7");
    TakeEvents();
    // A document without the list changes nothing, so 7 stays in force.
    Download("{}");
    EXPECT_THAT(TakeEvents(), IsEmpty());
    // The null entry passes without an event. The other three have an unregistered type, a blank
    // digest and no address, and are reported in that order.
    Download(R"({"cIsCs":[null,{"t":"../x","u":"u","sha":"s"},{"t":"LEVELS","sha":" "},{"t":"LEVELS","sha":"s"}]})");
    EXPECT_THAT(TakeEvents(), ElementsAre(HasSubstr("Type is not registered ../x"),
                                          HasSubstr(R"("p2":"null","p5":"No sha provided for LEVELS")"),
                                          HasSubstr("No url provided for LEVELS")));
    EXPECT_THAT(applied, ElementsAre(0, 7, 0));
    // This value has no shipped configuration, so there is no default to register it with.
    EXPECT_THROW(Listen(Items::UNSHIPPED), KeyNotFoundException);
}

TEST_F(ContentDeliveryTest, AManagerMayGoInTheMiddleOfADownload) {
    server.Serve("/1", {.Body = "1", .Delay = std::chrono::milliseconds(50)});
    Name("/1", "1");
    // Replaces the manager while the answer is still delayed. The new one has to start from the
    // default and get the item by itself.
    Start();
    AwaitCalls(2);
    EXPECT_THAT(applied, ElementsAre(0, 1));
}

} // namespace
} // namespace Quenlo::Orvane
