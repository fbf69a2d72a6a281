#pragma once

namespace Quenlo::Orvane::OrvaneInitializer {

/// Starts the logging hub and crash reporting: from here on, any exception that reaches the log ends the game.
/// Call it on the main thread, once the native side is connected and before the first scene loads.
/// A second call does nothing.
void Init();

} // namespace Quenlo::Orvane::OrvaneInitializer
