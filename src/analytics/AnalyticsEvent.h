#pragma once

#include "services/orvane/analytics/BigQueryEventBuilder.h"

#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// The game's events are plain structs, filled where the thing happens and sent with `PostEvent`. Durations are whole
// milliseconds, time-machine levels count from 1 as the player sees them, and progress runs from 0 to 100.
namespace Quenlo::Vantrel {

using Orvane::EventDelivery;
using Orvane::EventKind;
using Orvane::PostEvent;

/// When absent it leaves an event's slot out, and is null in a record.
using OptionalText = std::optional<std::string>;

} // namespace Quenlo::Vantrel
