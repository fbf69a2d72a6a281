#pragma once

namespace Quenlo::Engine {

void RegisterEffectTypes();

} // namespace Quenlo::Engine
