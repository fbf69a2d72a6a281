/*
 * Sends requests to a loopback server and checks answers, errors and cancellation. Each test
 * registers paths on the fixture's server and sends to them; awaiting a task runs frames until it
 * is done, because completion is delivered on the main thread. The server also records what it
 * received, so a test can check both ends of an exchange.
 */
#include "engine/net/Http.h"

#include "common/LoopbackServer.h"
#include "core/bytes/Bytes.h"
#include "core/tasks/MainThread.h"
#include "core/tasks/Workers.h"
#include "support/EngineTest.h"

namespace Quenlo::Engine {
namespace {

using namespace std::chrono_literals;

class HttpTest : public EngineTest {
protected:
    HttpResponse Await(const Task<HttpResponse>& exchange) {
        EXPECT_TRUE(RunUntil([&] { return exchange.IsDone(); }));
        return exchange.GetResult();
    }

    LoopbackServer server;
};

TEST_F(HttpTest, GetsTheBodyAsSentAndCompletesOnTheMainThread) {
    server.Serve("/old", {.Status = 302, .Headers = {{"Location", "/item"}}});
    // The explicit length keeps the embedded null, at which a plain literal would end. The body is
    // not really gzip, so it arrives intact only if the client does not decode it.
    server.Serve("/item", {.Body = std::string("a\0b", 3), .Headers = {{"Content-Encoding", "gzip"}}});
    const auto exchange = Http::Send({.Url = server.GetUrl("/old?v=1"), .Headers = {{"Accept-Encoding", "gzip"}}});
    bool wasOnMainThread = false;
    exchange.WhenDone([&] { wasOnMainThread = MainThread::IsCurrent(); });

    const HttpResponse response = Await(exchange);
    EXPECT_TRUE(wasOnMainThread);
    EXPECT_EQ(response.Status, 200);
    EXPECT_EQ(response.Error, std::nullopt);
    EXPECT_EQ(AsText(response.Body), std::string("a\0b", 3));
    EXPECT_EQ(response.FindHeader("content-encoding"), "gzip");
    // Location belongs to the redirect, and only the final answer's headers are kept.
    EXPECT_EQ(response.FindHeader("Location"), std::nullopt);
    EXPECT_EQ(server.GetRequests().at(0).Method, "GET");
    EXPECT_EQ(server.GetRequests().at(0).Query, "v=1");
}

TEST_F(HttpTest, PostsAnyBodyAndKeepsTheAnswerOfAnErrorStatus) {
    server.Serve("/users", {.Status = 406, .Body = "conflict"});
    // Even an empty body makes the request a POST, and the null bytes show that the length does
    // not depend on a terminator.
    for (const std::string& body : {std::string(), std::string(100'000, '\0')}) {
        const HttpResponse response = Await(Http::Send(
            {.Url = server.GetUrl("/users"), .Body = ToBytes(body), .Headers = {{"Content-Type", "text/odd"}}}));
        EXPECT_EQ(response.Error, "HTTP status 406");
        EXPECT_EQ(AsText(response.Body), "conflict");

        const LoopbackServer::Request seen = server.GetRequests().back();
        EXPECT_EQ(seen.Method, "POST");
        EXPECT_EQ(seen.Headers.at("content-type"), "text/odd");
        EXPECT_TRUE(seen.Body == body);
    }
}

TEST_F(HttpTest, EveryFailureCarriesAnErrorText) {
    server.Serve("/fine", {});
    server.Serve("/slow", {.Delay = 1h});
    server.Serve("/long", {.Body = "0123456789"});
    server.Serve("/cut", {.Body = "0123456789", .CutOffAfter = 4});
    server.Serve("/away", {.Status = 302, .Headers = {{"Location", "file:///proc/version"}}});
    // The temporary server is gone at the end of this statement, which leaves a URL whose port no
    // longer has a listener.
    const std::string closedPort = LoopbackServer().GetUrl();
    // Each request fails in its own way, such as a 10-byte answer against a limit of 9, one cut
    // off after 4 bytes, a redirect to a file or a line break in a header value.
    const HttpRequest requests[] = {
        {.Url = server.GetUrl("/slow"), .Timeout = 50ms},
        {.Url = server.GetUrl("/cut")},
        {.Url = server.GetUrl("/long"), .LongestAnswer = 9},
        {.Url = server.GetUrl("/away")},
        {.Url = "file:///proc/version"},
        {.Url = closedPort},
        {.Url = ""},
        {.Url = server.GetUrl("/fine"), .Headers = {{"User-Agent", "a\r\nInjected: b"}}},
    };
    for (const HttpRequest& request : requests)
        EXPECT_THAT(Await(Http::Send(request)).Error, testing::Optional(testing::Ne(""))) << request.Url;
}

TEST_F(HttpTest, AHangingRequestHoldsUpNeitherOthersNorAnAbortNorShutdown) {
    server.Serve("/never", {.Delay = 1h});
    std::stop_source abort;
    const auto aborted = Http::Send({.Url = server.GetUrl("/never")}, abort.get_token());
    const auto abandoned = Http::Send({.Url = server.GetUrl("/never")});
    EXPECT_EQ(Await(Http::Send({.Url = server.GetUrl("/missing")})).Status, 404);

    abort.request_stop();
    EXPECT_TRUE(Await(aborted).Error);
    // This must return without waiting an hour for the abandoned request, whose task stays undone.
    Relaunch();
    EXPECT_FALSE(abandoned.IsDone());
}

TEST_F(HttpTest, WithDeterministicWorkersTheAnswerComesInTheNextFrame) {
    Workers::SetDeterministic(true);
    server.Serve("/item", {.Delay = 30ms});
    const auto exchange = Http::Send({.Url = server.GetUrl("/item")});
    // The answer takes 30 ms, so this one frame has to wait for it; the result is then read
    // without awaiting.
    Frames(1);
    EXPECT_EQ(exchange.GetResult().Status, 200);
}

} // namespace
} // namespace Quenlo::Engine
