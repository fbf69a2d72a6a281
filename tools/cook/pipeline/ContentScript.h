#pragma once

#include "cook/pipeline/SourceTree.h"
#include "core/json/JsonValue.h"

namespace Quenlo::Cook {

/// Runs one content file in an interpreter of its own, inside content/lib/sandbox.lua, and gives what it returns: an
/// asset, a group of assets, or null for a file that only others use. `inputs` gains everything that it looked at.
JsonValue RunContentScript(const SourceTree& tree, const std::string& file, Fingerprints& inputs);

} // namespace Quenlo::Cook
