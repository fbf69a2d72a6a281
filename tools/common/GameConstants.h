#pragma once

namespace Quenlo::Tools {

class LuaState;

/// Gives scripts the numbers that the game's code has too, as the globals `GameLayers` and `TrackMeasures`.
void DefineGameConstants(LuaState& lua);

} // namespace Quenlo::Tools
