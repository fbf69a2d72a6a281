#pragma once

namespace Quenlo::Engine {

void RegisterAnimationTypes();

} // namespace Quenlo::Engine
