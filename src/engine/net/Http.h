#pragma once

#include "core/tasks/Task.h"
#include "engine/net/HttpMessages.h"

#include <stop_token>

namespace Quenlo::Engine::Http {

/// Starts the exchange, on a thread of its own so that a slow server holds up no worker. The task ends on the main
/// thread, in a later frame, and never fails: what went wrong, an abort included, is in the response's `Error`.
/// While the workers are deterministic, the next frame waits for the answer.
Task<HttpResponse> Send(HttpRequest request, std::stop_token abort = {});

} // namespace Quenlo::Engine::Http
