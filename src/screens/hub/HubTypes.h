#pragma once

namespace Quenlo::Vantrel {

void RegisterHubTypes();

} // namespace Quenlo::Vantrel
