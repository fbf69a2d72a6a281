#pragma once

namespace Quenlo::Engine {

void RegisterPhysicsTypes();

} // namespace Quenlo::Engine
