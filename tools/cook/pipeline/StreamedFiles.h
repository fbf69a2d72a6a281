#pragma once

#include "cook/CookSettings.h"
#include "cook/pipeline/AssetIndex.h"
#include "cook/pipeline/DocumentStore.h"

namespace Quenlo::Cook {

/// Writes the files that the game opens by their path, such as films, beside the bundles, and removes those that are
/// no longer made. Fills `state.StreamedFiles`.
void WriteStreamedFiles(const CookSettings& settings, const AssetIndex& assets, const DocumentStore& documents,
                        const CookState& before, CookState& state);

} // namespace Quenlo::Cook
