#pragma once

#include "model/config/settings/SwipeDirection.h"
#include "playtest/autopilot/Route.h"
#include "playtest/autopilot/Sighting.h"

namespace Quenlo::Vantrel {
class CharacterRunnerProperties;
}

namespace Quenlo::Vantrel::Runner {
class CharacterRunnerModel;
}

namespace Quenlo::Playtest {

/// The runner as the autopilot imagines it, in the space of the `Route`.
struct Figure {
    /// The one that it is in, or changing to.
    int Lane = 0;
    float X = 0;
    float Y = 0;
    /// Upwards, in units a second.
    float Rise = 0;
    float SlideSecondsLeft = 0;
    bool IsOnGround = true;
    /// Counts down after a landing.
    int UnsteadyTicks = 0;
    /// By a pad, a rope or the jetpack, to a landing that cannot be foreseen.
    bool IsCarried = false;

    bool HasCrashed = false;
    /// Both are in gold bars: what it has picked up, and what the risks that it took count against that.
    float Gain = 0;
    float Risk = 0;
};

/// The next seconds of a run, cut into ticks. No swipe changes the runner's speed, so what it will be passing in each
/// tick is known beforehand, and trying a move is cheap. It follows the rules of `CharacterRunnerDriver`, erring on
/// the safe side, and counts a near miss as a risk.
class Forecast {
public:
    static constexpr float TickSeconds = 0.05f;
    static constexpr int TickCount = 48;

    /// The route and the properties must outlive it.
    Forecast(const Route& route, const std::vector<Sighting>& sightings,
             const Vantrel::Runner::CharacterRunnerModel& runner, const Vantrel::CharacterRunnerProperties& properties);

    /// Makes it worth a detour to enter the next block in that lane.
    void PreferEntryLane(int lane);

    /// Whether a jump or a slide that starts in this tick could be good for anything.
    bool IsWorthTrying(Vantrel::SwipeDirection move, int tick) const;
    /// False, and no change, when the figure cannot make the move at the start of that tick.
    bool TryMove(Figure& figure, Vantrel::SwipeDirection move, int tick) const;
    void Advance(Figure& figure, int tick) const;

private:
    struct Tick {
        /// The runner's z at its start and its end.
        float From = 0;
        float To = 0;
        /// Those within reach, where they will be by then.
        std::vector<Sighting> Sightings;
    };

    /// The room that the runner takes up in one tick.
    struct Sweep {
        float Left = 0;
        float Right = 0;
        float Lowest = 0;
    };

    void Place(const Sighting& sighting);
    /// After one tick, if nothing holds it up.
    float GetFreeHeight(const Figure& figure) const;
    /// The lowest that the feet come in a tick, before they reach whatever they end it on.
    float FindLowest(const Figure& before, const Tick& tick) const;
    void Fall(Figure& figure, const Tick& tick) const;
    void Meet(Figure& figure, const Sighting& sighting, const Sweep& sweep, const Tick& tick) const;
    void MeetObstacle(Figure& figure, const Sighting& obstacle, const Sweep& sweep, const Tick& tick) const;
    void KeepToTheRoad(Figure& figure, int tick) const;

    const Route& route;
    const Vantrel::CharacterRunnerProperties& properties;
    /// How far the runner feels for obstacles. Facing the camera, it feels behind itself.
    float reachAhead = 0;
    float reachBehind = 0;
    std::array<Tick, TickCount> ticks;
    /// For each tick, whether it has something to jump over or for, and something to slide under.
    std::array<bool, TickCount> invitesJump{};
    std::array<bool, TickCount> invitesSlide{};
    std::optional<int> entryLane;
};

} // namespace Quenlo::Playtest
