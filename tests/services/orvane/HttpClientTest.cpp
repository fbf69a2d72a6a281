/*
 * Runs real HTTP exchanges against a loopback server to check what the client sends and how it
 * reports answers. Exchange sets the answer, starts a request and waits for its task, then returns
 * either the body or the failure as text. Outgoing bodies are examined through the requests the
 * server recorded.
 */
#include "common/LoopbackServer.h"
#include "core/bytes/Gzip.h"
#include "services/orvane/http/ThreadedHttpRequest.h"
#include "support/EngineTest.h"

namespace Quenlo::Orvane {
namespace {

class HttpClientTest : public EngineTest {
protected:
    /// The body of the answer, or the failure.
    std::string Exchange(const LoopbackServer::Answer& answer, std::optional<std::vector<std::byte>> body = {}) {
        // The answer has to be set before the request starts, as the server may be asked at once.
        server.Serve("/", answer);
        ThreadedHttpRequest request(server.GetUrl("/"), "Game", TimeSpan::FromSeconds(5), std::move(body));
        const Task<std::vector<std::byte>> task = request.StartCheckResponse();
        EXPECT_TRUE(RunUntil([&] { return task.IsDone(); }));
        // The error is checked first, because a failed task has no result to read.
        return task.GetError() ? DescribeException(task.GetError()) : ToText(task.GetResult());
    }

    LoopbackServer server;
};

TEST_F(HttpClientTest, OnlyABodyOfMoreThan200BytesIsCompressed) {
    const std::string longest(200, 'x');
    // The empty answer makes the exchange itself fail, which does not matter here: the server has
    // recorded the request by then.
    Exchange({}, ToBytes(longest));
    // One byte more, 201 in all, crosses the limit.
    Exchange({}, ToBytes(longest + "y"));
    const std::vector<LoopbackServer::Request> requests = server.GetRequests();
    EXPECT_EQ(requests.at(0).Body, longest);
    EXPECT_FALSE(requests.at(0).Headers.contains("content-encoding"));
    EXPECT_EQ(requests.at(0).Headers.at("content-type"), "application/json");
    EXPECT_EQ(requests.at(0).Headers.at("user-agent"), "Game gzip");
    EXPECT_EQ(requests.at(1).Headers.at("content-encoding"), "gzip");
    EXPECT_EQ(ToText(GzipDecompress(AsBytes(requests.at(1).Body))), longest + "y");
}

TEST_F(HttpClientTest, AnswersAreDecodedAndFailuresNamed) {
    const std::string packed = ToText(GzipCompress(AsBytes("hello")));
    // The spaces and capitals check that the header's value is matched loosely.
    const std::map<std::string, std::string> gzip{{"Content-Encoding", " GZIP "}};
    EXPECT_EQ(Exchange({.Body = packed, .Headers = gzip}), "hello");
    // A body that is not compressed in spite of its header is handed over as it came.
    EXPECT_EQ(Exchange({.Body = "plain", .Headers = gzip}), "plain");
    EXPECT_EQ(Exchange({}), "HttpCallException: Empty response body");
    EXPECT_EQ(Exchange({.Status = 404}), "HttpCallException: Error in response: 'HTTP status 404'");
    // The body of an error is decompressed as well, so the message can quote it.
    EXPECT_EQ(Exchange({.Status = 500, .Body = packed, .Headers = gzip}),
              "HttpCallException: Error in REST response: 'HTTP status 500' with body: 'hello'");
    // 0xFF is not valid UTF-8, so the replacement character takes its place in the message.
    EXPECT_THAT(Exchange({.Status = 500, .Body = "\xff"}), testing::EndsWith("'\uFFFD'"));
}

TEST_F(HttpClientTest, CancelingAbortsTheExchange) {
    // The answer takes an hour and the request may last a minute, so a prompt end in the canceled
    // state has to come from the stop request.
    server.Serve("/", {.Delay = std::chrono::hours(1)});
    ThreadedHttpRequest request(server.GetUrl("/"), "Game", TimeSpan::FromMinutes(1));
    std::stop_source cancellation;
    const Task<std::vector<std::byte>> task = request.StartCheckResponse(cancellation.get_token());
    cancellation.request_stop();
    EXPECT_TRUE(RunUntil([&] { return task.GetStatus() == TaskStatus::Canceled; }));
}

} // namespace
} // namespace Quenlo::Orvane
