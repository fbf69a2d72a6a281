#pragma once

namespace Quenlo::Vantrel {

/// Lets content name the catalogs, the level database and the settings assets.
void RegisterModelTypes();

} // namespace Quenlo::Vantrel
