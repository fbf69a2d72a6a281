#pragma once

namespace Quenlo::Engine {

void RegisterAssetTypes();

} // namespace Quenlo::Engine
