#pragma once

namespace Quenlo::Engine {

void RegisterRenderTypes();

} // namespace Quenlo::Engine
