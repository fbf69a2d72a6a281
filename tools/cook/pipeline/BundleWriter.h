#pragma once

#include "cook/CookSettings.h"
#include "cook/pipeline/AssetIndex.h"
#include "cook/pipeline/DocumentStore.h"

namespace Quenlo::Cook {

/// Writes the bundles that differ from `before` or are missing, the manifests and the catalogs, and removes bundles
/// that are no longer made. Fills `state.Bundles` and returns how many were written.
size_t WriteBundles(const CookSettings& settings, const AssetIndex& assets, const DocumentStore& documents,
                    const CookState& before, CookState& state);

} // namespace Quenlo::Cook
