#pragma once

#include "runner/world/SpeedDifficulty.h"

namespace Quenlo::Vantrel {
class EraCatalogEntry;
}

namespace Quenlo::Vantrel::Runner {
struct WorldFlowState;
}

/// How long each stretch of a generated track is, in blocks, and which crossroads may end it.
/// All flows share what is set here, that of an era being prepared behind a portal included.
namespace Quenlo::Vantrel::Runner::TrackRules {

struct SpecialPathPhases {
    int First = 0;
    int Second = 0;
};

/// The basic blocks that pass before the speed rises.
int BlockCountPerSpeed(SpeedDifficulty speed);
int SidePathBlocksPerSpeed(SpeedDifficulty speed);
/// How many blocks the stretch of a basic or side block has. Straight after a side path it is one fewer.
int GetStretchLength(const WorldFlowState& state);

/// Throws `KeyNotFoundException` for a speed that the era last given to `UseSpecialPathsOf` does not list.
SpecialPathPhases SpecialPathBlocksPerSpeed(SpeedDifficulty speed);
/// Throws `ArgumentException` when the era lists a speed twice.
void UseSpecialPathsOf(const EraCatalogEntry& era);

bool IsSpecialPathAvailable(SpeedDifficulty speed);
/// Whether the track must fork on reaching this speed, instead of running straight on.
bool IsCrossroadRequired(SpeedDifficulty speed);

/// Portals appear only while the era behind them is ready to be entered.
bool IsNextEraLoaded();
void SetNextEraLoaded(bool isLoaded);

} // namespace Quenlo::Vantrel::Runner::TrackRules
