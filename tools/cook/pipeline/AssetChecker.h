#pragma once

#include "cook/pipeline/AssetIndex.h"
#include "cook/pipeline/DocumentStore.h"

namespace Quenlo::Cook {

/// Fills `state.Checked` by loading assets as the game would and validating them against their field tables. An asset
/// is left alone when the code, its document, the names it uses and all it links to are as `before`. Returns how many
/// were not.
size_t CheckAssets(const AssetIndex& assets, const DocumentStore& documents, const CookState& before, CookState& state);

} // namespace Quenlo::Cook
