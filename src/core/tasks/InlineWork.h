#pragma once

#include "core/events/Event.h"

namespace Quenlo::Workers {

/// While the workers are deterministic, raised with true before the main thread does a job of theirs and with false
/// after it. A player's main thread never spends that time, so whoever measures frames takes it off.
Event<bool>& OnWorkingInline();

} // namespace Quenlo::Workers
