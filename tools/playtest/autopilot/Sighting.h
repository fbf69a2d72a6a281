#pragma once

#include "core/math/Bounds.h"
#include "playtest/autopilot/Motion.h"

namespace Quenlo::Playtest {

/// What a thing on the track means to whoever plans a way past it.
enum class Nature {
    /// Kills from the front and trips from the side. It can be jumped over, and run on if it is long enough.
    Solid,
    /// Solid, except to a slider.
    Arch,
    /// Hits the whole width of the body, at any height that a jump reaches.
    Pendulum,
    /// Kills whoever is on the ground.
    Hole,
    /// Harmless now, but something is going to land or rise there.
    Threat,
    /// Carries the runner through the air.
    Launcher,
    Prize,
};

/// One thing ahead, in the space of the `Route`.
struct Sighting {
    Playtest::Nature Nature = Playtest::Nature::Solid;
    Bounds Box;
    Playtest::Motion Motion;
    /// How much a ramp's top rises in a unit, up to the top of its box at the far end.
    float Slope = 0;
    /// Of a prize, in gold bars. One to keep away from is worth less than nothing.
    float Worth = 0;

    float GetTopAt(float z) const { return Box.Max.y - Slope * std::max(Box.Max.z - z, 0.f); }
};

} // namespace Quenlo::Playtest
