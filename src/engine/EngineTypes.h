#pragma once

namespace Quenlo::Engine {

/// Makes every engine asset and component known by name. Calling it again does nothing.
void RegisterEngineTypes();

} // namespace Quenlo::Engine
