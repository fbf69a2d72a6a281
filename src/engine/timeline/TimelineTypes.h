#pragma once

namespace Quenlo::Engine {

void RegisterTimelineTypes();

} // namespace Quenlo::Engine
