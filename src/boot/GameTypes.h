#pragma once

namespace Quenlo::Vantrel {

/// Makes every asset, component and record that content can name known, the engine's included.
void RegisterGameTypes();

} // namespace Quenlo::Vantrel
