#pragma once

namespace Quenlo::Vantrel::Runner {

/// The runner screen's views and the widgets of its HUD.
void RegisterRunnerScreenTypes();

} // namespace Quenlo::Vantrel::Runner
