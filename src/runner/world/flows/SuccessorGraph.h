#pragma once

#include "runner/world/flows/WorldFlowState.h"

namespace Quenlo::Vantrel::Runner {

/// Makes the state follow the successor graph of its block, or no graph when the block has none.
void CheckForSequence(WorldFlowState& state);

/// The next node of the graph that `state` follows, by a random link. The node's block keeps the kind, shape, speed
/// and mirroring of the state, and its own graph is not followed.
WorldFlowState NextInSequence(WorldFlowState state);

} // namespace Quenlo::Vantrel::Runner
