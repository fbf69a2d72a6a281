#pragma once

#include "core/json/JsonValue.h"

namespace Quenlo::Playtest {

/// Describes each text on the top screen's canvases that runs out of its box, off the screen or into another text.
JsonValue ListMisfits();

} // namespace Quenlo::Playtest
