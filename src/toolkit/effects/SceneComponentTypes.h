#pragma once

namespace Quenlo::Vantrel {

void RegisterSceneComponentTypes();

} // namespace Quenlo::Vantrel
