#pragma once

#include "runner/world/flows/BlockSelectorBase.h"

namespace Quenlo::Vantrel::Runner {

/// A new selector for what follows a block of that type. `params` must outlive it.
std::unique_ptr<BlockSelectorBase> MakeBlockSelector(BlockType type, BlockSelectorParams& params);

} // namespace Quenlo::Vantrel::Runner
