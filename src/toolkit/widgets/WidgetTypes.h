#pragma once

namespace Quenlo::Vantrel {

void RegisterWidgetTypes();

} // namespace Quenlo::Vantrel
