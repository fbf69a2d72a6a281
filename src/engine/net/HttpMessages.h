#pragma once

#include <chrono>
#include <cstddef>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Quenlo::Engine {

struct HttpHeader {
    std::string Name;
    std::string Value;
};

struct HttpRequest {
    /// "http://" or "https://"; any other scheme fails, also behind a redirect.
    std::string Url;
    /// With a body, even an empty one, the request is a POST; without, a GET.
    std::optional<std::vector<std::byte>> Body;
    std::vector<HttpHeader> Headers;
    /// For the whole exchange, in real time. Zero waits for ever.
    std::chrono::milliseconds Timeout{0};
    /// In bytes. A longer answer is dropped and fails, before it can fill the memory.
    size_t LongestAnswer = 8 * 1024 * 1024;
};

struct HttpResponse {
    /// 0 when no answer came.
    int Status = 0;
    /// Those of the last answer, after any redirects.
    std::vector<HttpHeader> Headers;
    /// As it was sent: a compressed body stays compressed. Also kept for a status of 400 and above.
    std::vector<std::byte> Body;
    /// Never blank. Present after a transport failure, a time-out, an abort, an answer that is too long, or a status of
    /// 400 and above.
    std::optional<std::string> Error;

    /// Letter case does not matter.
    std::optional<std::string> FindHeader(std::string_view name) const;
};

} // namespace Quenlo::Engine
