#pragma once

#include "playtest/autopilot/Forecast.h"

namespace Quenlo::Playtest {

/// A move as the runner makes it, whichever swipe the camera wants for it.
struct Move {
    int Tick = 0;
    Vantrel::SwipeDirection Direction = Vantrel::SwipeDirection::None;
};

/// What the planner may decide.
struct Freedom {
    /// The moves before this tick are settled.
    int FirstTick = 0;
    int TicksBetweenMoves = 1;
    std::vector<Vantrel::SwipeDirection> Directions;
    /// Moves only to save its life, and as late as is safe.
    bool IsReluctant = false;
};

/// How the figure ends up after those moves. One that it cannot make counts as a crash.
Figure Rehearse(const Forecast& forecast, Figure figure, const std::vector<Move>& moves);

/// The moves to add to the settled ones: those that last longest, and of these the ones that pay best for their risk.
std::vector<Move> PlanMoves(const Forecast& forecast, const Figure& figure, const std::vector<Move>& settled,
                            const Freedom& freedom);

} // namespace Quenlo::Playtest
