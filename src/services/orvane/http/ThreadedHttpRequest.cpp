/*
 * Builds one HTTP request, sends it, and turns the answer into plain bytes or an exception. The
 * constructor prepares headers and body; `StartCheckResponse` sends them and then checks for
 * cancellation, an empty body and an error, in that order.
 */
#include "services/orvane/http/ThreadedHttpRequest.h"

#include "core/bytes/Gzip.h"
#include "core/text/Strings.h"
#include "core/text/Utf8.h"
#include "engine/net/Http.h"

#include <fmt/format.h>

namespace Quenlo::Orvane {
namespace {

// In bytes: a body of 200 is sent as it is, one of 201 is compressed.
constexpr size_t LongestUncompressedBody = 200;

void ThrowIfCanceled(const std::stop_token& cancellation) {
    if (cancellation.stop_requested())
        std::rethrow_exception(MakeCancellation());
}

std::vector<std::byte> ParseResponseBody(const Engine::HttpResponse& response, size_t longest) {
    // Spaces and case do not count, so " GZIP" is recognised; without the header the body is
    // returned as it came.
    if (!EqualsIgnoreCase(Trim(response.FindHeader("Content-Encoding").value_or("")), "gzip"))
        return response.Body;
    try {
        return GzipDecompress(response.Body, longest);
    } catch (const FormatException&) {
        // A proxy may have decompressed it and left the header.
        return response.Body;
    }
}

std::vector<std::byte> CheckResponse(const Engine::HttpResponse& response, size_t longest) {
    // An empty body is a failure even when the exchange reports no error.
    if (response.Body.empty())
        throw HttpCallException(response.Error ? fmt::format("Error in response: '{}'", *response.Error)
                                               : "Empty response body");
    std::vector<std::byte> body = ParseResponseBody(response, longest);
    // Tested after decompression, so that the message can quote the server's explanation as
    // readable text.
    if (response.Error)
        throw HttpCallException(
            fmt::format("Error in REST response: '{}' with body: '{}'", *response.Error, RepairUtf8(AsText(body))));
    return body;
}

} // namespace

// The integer division drops part of a second: 2.9 s becomes 2, and 0.9 s becomes 0.
ThreadedHttpRequest::ThreadedHttpRequest(std::string url, const std::string& userAgentName, TimeSpan timeout,
                                         std::optional<std::vector<std::byte>> body)
    : request{.Url = std::move(url),
              .Headers = {{"Accept-Encoding", "gzip"}, {"User-Agent", userAgentName + " gzip"}},
              .Timeout = std::chrono::seconds(timeout.Ticks() / TimeSpan::TicksPerSecond)} {
    if (body)
        SetBody(std::move(*body));
}

void ThreadedHttpRequest::SetBody(std::vector<std::byte> body) {
    request.Headers.push_back({"Content-Type", "application/json"});
    if (body.size() > LongestUncompressedBody) {
        request.Headers.push_back({"Content-Encoding", "gzip"});
        body = GzipCompress(body);
    }
    request.Body = std::move(body);
}

Task<std::vector<std::byte>> ThreadedHttpRequest::StartCheckResponse(std::stop_token cancellation) {
    ThrowIfCanceled(cancellation);
    const Task<Engine::HttpResponse> exchange = Engine::Http::Send(request, cancellation);
    const Engine::HttpResponse response = co_await exchange;
    // Cancellation may have come during the exchange; it then takes precedence over whatever was
    // answered.
    ThrowIfCanceled(cancellation);
    co_return CheckResponse(response, request.LongestAnswer);
}

} // namespace Quenlo::Orvane
