#pragma once

#include "core/tasks/Task.h"
#include "core/time/TimeSpan.h"
#include "engine/net/HttpMessages.h"

#include <stop_token>

namespace Quenlo::Orvane {

/// An exchange failed, or its answer was empty.
struct HttpCallException : Exception {
    using Exception::Exception;
};

/// One exchange with the backend or the content-delivery network: a POST of JSON when it has a body, else a GET.
/// Long bodies travel compressed, in both directions. Keep the request until its task has ended.
class ThreadedHttpRequest : public Trackable {
public:
    /// Only the whole seconds of `timeout` count.
    ThreadedHttpRequest(std::string url, const std::string& userAgentName, TimeSpan timeout,
                        std::optional<std::vector<std::byte>> body = {});

    /// Gives the answer's body, decompressed. Fails with `HttpCallException`, or is canceled.
    Task<std::vector<std::byte>> StartCheckResponse(std::stop_token cancellation = {});

private:
    void SetBody(std::vector<std::byte> body);

    Engine::HttpRequest request;
};

} // namespace Quenlo::Orvane
