#pragma once

#include "cook/pipeline/BuildCache.h"
#include "cook/pipeline/CookState.h"
#include "cook/pipeline/DocumentStore.h"

namespace Quenlo::Cook {

/// Fills `state.Files`: from `before` where nothing changed, else by running the file and its builders, all in
/// parallel. Returns how many files were run.
size_t CookFiles(const SourceTree& tree, BuildCache& cache, const DocumentStore& documents, const CookState& before,
                 CookState& state);

} // namespace Quenlo::Cook
