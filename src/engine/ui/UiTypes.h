#pragma once

namespace Quenlo::Engine {

void RegisterUiTypes();

} // namespace Quenlo::Engine
