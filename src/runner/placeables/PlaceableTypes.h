#pragma once

namespace Quenlo::Vantrel::Runner {

// Each folder of placeables has one of these, which lists its kinds.
void RegisterMoverTypes();
void RegisterPropTypes();
void RegisterWildlifeTypes();
void RegisterTrapTypes();
void RegisterLauncherTypes();
void RegisterPickupTypes();
void RegisterSpecialPathTypes();
void RegisterTriggerTypes();
void RegisterEmitterTypes();

/// Calls them all.
void RegisterPlaceableTypes();

} // namespace Quenlo::Vantrel::Runner
