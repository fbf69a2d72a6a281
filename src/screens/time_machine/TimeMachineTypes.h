#pragma once

namespace Quenlo::Vantrel {

void RegisterTimeMachineTypes();

} // namespace Quenlo::Vantrel
