#pragma once

#include "engine/net/HttpMessages.h"

#include <stop_token>

namespace Quenlo::Engine {

/// Performs the exchange on the calling thread. A stop request ends it promptly, with an error.
HttpResponse Transfer(const HttpRequest& request, std::stop_token stop);

} // namespace Quenlo::Engine
