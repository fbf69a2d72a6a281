#pragma once

namespace Quenlo::Vantrel {

void RegisterScreenTypes();

} // namespace Quenlo::Vantrel
