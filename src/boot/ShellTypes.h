#pragma once

namespace Quenlo::Vantrel {

void RegisterShellTypes();

} // namespace Quenlo::Vantrel
