#pragma once

#include "core/json/JsonValue.h"

/// Limits how much asynchronous loading one frame does on the main thread. It counts values rather than time, so that
/// a load ends on the same frame on every machine.
namespace Quenlo::Engine::LoadingAllowance {

/// Safe on any thread.
size_t EffortOf(const JsonValue& document);

/// False when this frame has done enough. The first request of a frame is always granted.
bool TrySpend(size_t effort);

} // namespace Quenlo::Engine::LoadingAllowance
