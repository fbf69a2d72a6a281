#include "playtest/autopilot/Forecast.h"

#include "core/math/Scalars.h"
#include "model/config/settings/RunnerSettings.h"
#include "runner/characters/controller/CharacterRunnerDriver.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/game_path/Lanes.h"

namespace Quenlo::Playtest {

using namespace Vantrel;
using namespace Vantrel::Runner;

namespace {

// Risks, in gold bars for each tick.
constexpr float NearMissRisk = 30;
constexpr float ThreatRisk = 20;
constexpr float WrongLaneRisk = 60;
constexpr float EntryLaneGain = 15;

/// Passing an obstacle by less than this many ticks, or clearing it by less than this height, is a near miss.
constexpr float NearMissTicks = 1.5f;
constexpr float NearMissHeight = 0.1f;
/// By how many seconds a mover may be early or late.
constexpr float TimingDoubt = 0.08f;

constexpr float FeelerHeight = CharacterRunnerDriver::ObstacleRayHeight;
/// The highest step that the ground probes climb, and the shortest top worth landing on.
constexpr float HighestStep = 0.5f;
constexpr float ShortestDeck = 2;
/// The probes find a top this far to either side of the feet.
constexpr float ProbeSpread = 0.25f;
/// A landing may come this many ticks later than foreseen, and a swipe before it would be lost.
constexpr int LandingDoubtTicks = 2;
/// Lower than this, the runner falls into a hole, unless it is still within a stride of the rim.
constexpr float HoleClearance = 0.15f;
constexpr float HoleRim = 1;
/// How near the runner must come to be sure of a pickup, and how far it must stay to be sure of missing it.
constexpr float PrizeReach = 0.65f;
constexpr float PrizeBerth = 1.15f;
/// Of the runner's body, which is what triggers notice.
constexpr float BodyHalfWidth = 0.3f;
constexpr float BodyHeight = 1.2f;
/// How far before a pendulum the runner must have left its way, as a swipe may act a frame late.
constexpr float PendulumBerth = 1;
/// A carried runner this far above an obstacle is going to stay clear of it.
constexpr float SafeAltitude = 4;
/// A slide cannot be left sideways before this many seconds.
constexpr float SlideLock = 0.3f;

bool Overlap(float least, float most, float otherLeast, float otherMost) {
    return least <= otherMost && otherLeast <= most;
}

float CentreOf(int lane) {
    return static_cast<float>(lane) * Lanes::Width;
}

bool IsChangingLane(const Figure& figure) {
    constexpr float Rounding = 0.01f;
    return std::abs(figure.X - CentreOf(figure.Lane)) > Rounding;
}

bool IsObstacle(const Sighting& sighting) {
    return sighting.Nature == Nature::Solid || sighting.Nature == Nature::Arch;
}

/// All that a thing may cover around that time. What falls, and what rises out of the road, ends up on it.
Bounds Foresee(const Sighting& sighting, float seconds) {
    constexpr float LeastRise = 0.01f;
    Bounds covered;
    for (const float time : {std::max(seconds - TimingDoubt, 0.f), seconds + TimingDoubt}) {
        Vector3 shift = sighting.Motion.Foresee(time);
        const bool isEmerging = shift.y > LeastRise && sighting.Box.Min.y < 0;
        shift.y = isEmerging ? -sighting.Box.Min.y : std::max(shift.y, -std::max(sighting.Box.Min.y, 0.f));
        covered.Encapsulate(Bounds{sighting.Box.Min + shift, sighting.Box.Max + shift});
    }
    return covered;
}

Nature Judge(const Sighting& sighting, bool runsFacingTheCamera) {
    const bool isBuried = sighting.Box.Max.y < FeelerHeight && sighting.Box.Min.y < -HighestStep;
    if (IsObstacle(sighting) && isBuried)
        return Nature::Threat;
    // Only what is met from the front can be slid under.
    return sighting.Nature == Nature::Arch && runsFacingTheCamera ? Nature::Solid : sighting.Nature;
}

/// The height of what a runner at that place stands on or falls to.
float FindFloor(const std::vector<Sighting>& sightings, float x, float y, float z) {
    float floor = 0;
    for (const Sighting& sighting : sightings) {
        const Bounds& box = sighting.Box;
        if (IsObstacle(sighting) && box.GetSize().z >= ShortestDeck &&
            Overlap(x - ProbeSpread, x + ProbeSpread, box.Min.x, box.Max.x) && Overlap(z, z, box.Min.z, box.Max.z) &&
            sighting.GetTopAt(z) <= y + HighestStep)
            floor = std::max(floor, sighting.GetTopAt(z));
    }
    return floor;
}

/// A ramp hides whatever is below its top from the runner who is going up it.
float FindRampTop(const std::vector<Sighting>& sightings, const Figure& figure, float from, float to) {
    float top = 0;
    for (const Sighting& ramp : sightings)
        if (ramp.Slope > 0 && Overlap(figure.X, figure.X, ramp.Box.Min.x, ramp.Box.Max.x) &&
            Overlap(from, to, ramp.Box.Min.z, ramp.Box.Max.z) && figure.Y + FeelerHeight >= ramp.GetTopAt(to))
            top = std::max(top, ramp.Box.Max.y);
    return top;
}

void PickUp(Figure& figure, const Sighting& prize) {
    const Vector3 place = prize.Box.GetCenter();
    if (std::hypot(place.x - figure.X, place.y - figure.Y) < (prize.Worth > 0 ? PrizeReach : PrizeBerth))
        figure.Gain += prize.Worth;
}

void Launch(Figure& figure, const Bounds& launcher) {
    figure.IsCarried = true;
    figure.IsOnGround = false;
    figure.Y = launcher.Max.y + SafeAltitude;
}

} // namespace

Forecast::Forecast(const Route& route, const std::vector<Sighting>& sightings, const CharacterRunnerModel& runner,
                   const CharacterRunnerProperties& properties)
    : route(route), properties(properties) {
    (runner.CameraType == RunnerCameraType::Front ? reachBehind : reachAhead) =
        CharacterRunnerDriver::ObstacleRayLength;

    const float boost = runner.RealSpeed > 0 ? runner.RealSpeed / route.GetStation(0).Speed : 1;
    float z = 0;
    for (Tick& tick : ticks) {
        tick.From = z;
        tick.To = z += route.GetStation(z).Speed * boost * TickSeconds;
    }
    for (const Sighting& sighting : sightings)
        Place(sighting);
}

void Forecast::PreferEntryLane(int lane) {
    entryLane = lane;
}

void Forecast::Place(const Sighting& sighting) {
    for (int index = 0; index < TickCount; ++index) {
        Tick& tick = ticks[index];
        const Bounds box = Foresee(sighting, (static_cast<float>(index) + 0.5f) * TickSeconds);
        const float margin = CharacterRunnerDriver::ObstacleRayLength + NearMissTicks * (tick.To - tick.From);
        const float berth = sighting.Worth < 0 ? PrizeBerth : 0;
        const bool isMet = sighting.Nature == Nature::Prize
                               ? tick.From - berth <= box.GetCenter().z && box.GetCenter().z < tick.To + berth
                               : Overlap(tick.From - margin, tick.To + margin, box.Min.z, box.Max.z);
        if (!isMet)
            continue;
        Sighting& placed = tick.Sightings.emplace_back(sighting);
        placed.Box = box;
        placed.Nature = Judge(placed, reachBehind > 0);
        invitesSlide[index] |= placed.Nature == Nature::Arch;
        invitesJump[index] |= placed.Nature != Nature::Prize || box.GetCenter().y > PrizeReach || placed.Worth < 0;
    }
}

bool Forecast::IsWorthTrying(SwipeDirection move, int tick) const {
    if (move != SwipeDirection::Up && move != SwipeDirection::Down)
        return true;
    const auto& invites = move == SwipeDirection::Up ? invitesJump : invitesSlide;
    const int end = std::min(tick + static_cast<int>(properties.JumpTime * 2 / TickSeconds), TickCount);
    return std::find(invites.begin() + tick, invites.begin() + end, true) != invites.begin() + end;
}

bool Forecast::TryMove(Figure& figure, SwipeDirection move, int tick) const {
    const bool isLocked = figure.SlideSecondsLeft > properties.SlideDuration - SlideLock;
    if (move == SwipeDirection::Left || move == SwipeDirection::Right) {
        const int lane = figure.Lane + (move == SwipeDirection::Left ? Lanes::Left : Lanes::Right);
        if (isLocked || IsChangingLane(figure) || !route.GetStation(ticks[tick].From).HasLane(lane))
            return false;
        figure.Lane = lane;
        figure.SlideSecondsLeft = 0;
        return true;
    }
    if (!figure.IsOnGround || (move == SwipeDirection::Down && isLocked))
        return false;

    const bool isAtAnEdge =
        FindFloor(ticks[tick].Sightings, figure.X, figure.Y, ticks[tick].To) < figure.Y - FeelerHeight;
    figure.Risk += isAtAnEdge || figure.UnsteadyTicks > 0 ? NearMissRisk : 0;
    figure.SlideSecondsLeft = move == SwipeDirection::Down ? properties.SlideDuration : 0;
    if (move == SwipeDirection::Up) {
        figure.Rise = properties.GetJumpImpulse();
        figure.IsOnGround = false;
    }
    return true;
}

void Forecast::Advance(Figure& figure, int index) const {
    const Tick& tick = ticks[index];
    const float centre = CentreOf(figure.Lane);
    const Figure before = figure;
    figure.X = MoveTowards(figure.X, centre, Lanes::Width / properties.LaneChangeDuration * TickSeconds);
    figure.SlideSecondsLeft = std::max(figure.SlideSecondsLeft - TickSeconds, 0.f);
    if (!figure.IsCarried)
        Fall(figure, tick);

    const Sweep sweep{
        .Left = std::min(before.X, centre), .Right = std::max(before.X, centre), .Lowest = FindLowest(before, tick)};
    for (const Sighting& sighting : tick.Sightings)
        Meet(figure, sighting, sweep, tick);
    KeepToTheRoad(figure, index);
}

float Forecast::GetFreeHeight(const Figure& figure) const {
    return figure.Y + (figure.Rise - properties.GetGravity() * TickSeconds / 2) * TickSeconds;
}

float Forecast::FindLowest(const Figure& before, const Tick& tick) const {
    const float floor = FindFloor(tick.Sightings, before.X, before.Y, tick.From);
    const float lowest = std::min(before.Y, std::max(GetFreeHeight(before), floor));
    return std::max(lowest, FindRampTop(tick.Sightings, before, tick.From, tick.To));
}

void Forecast::Fall(Figure& figure, const Tick& tick) const {
    const float floor = FindFloor(tick.Sightings, figure.X, figure.Y, tick.To);
    const float height = GetFreeHeight(figure);
    figure.UnsteadyTicks = figure.IsOnGround ? std::max(figure.UnsteadyTicks - 1, 0) : LandingDoubtTicks;
    figure.IsOnGround = height <= floor;
    figure.Y = std::max(height, floor);
    figure.Rise = figure.IsOnGround ? 0 : figure.Rise - properties.GetGravity() * TickSeconds;
    if (!figure.IsOnGround)
        figure.SlideSecondsLeft = 0;
}

void Forecast::Meet(Figure& figure, const Sighting& sighting, const Sweep& sweep, const Tick& tick) const {
    const Bounds& box = sighting.Box;
    if (sighting.Nature == Nature::Prize)
        return PickUp(figure, sighting);
    if (!Overlap(sweep.Left - BodyHalfWidth, sweep.Right + BodyHalfWidth, box.Min.x, box.Max.x))
        return;

    if (IsObstacle(sighting)) {
        MeetObstacle(figure, sighting, sweep, tick);
    } else if (sighting.Nature == Nature::Threat) {
        figure.Risk += ThreatRisk;
    } else if (sighting.Nature == Nature::Pendulum) {
        figure.Risk += NearMissRisk;
        figure.HasCrashed |= Overlap(tick.From - BodyHalfWidth, tick.To + PendulumBerth, box.Min.z, box.Max.z);
    } else if (sighting.Nature == Nature::Launcher) {
        if (Bounds{{figure.X, figure.Y, tick.From}, {figure.X, figure.Y + BodyHeight, tick.To}}.Intersects(box))
            Launch(figure, box);
    } else if (!figure.IsCarried && sweep.Lowest < HoleClearance) {
        figure.Risk += NearMissRisk;
        figure.HasCrashed |= Overlap(sweep.Left, sweep.Right, box.Min.x, box.Max.x) &&
                             Overlap(tick.From, tick.To, box.Min.z + HoleRim, box.Max.z - HoleRim);
    }
}

void Forecast::MeetObstacle(Figure& figure, const Sighting& obstacle, const Sweep& sweep, const Tick& tick) const {
    const Bounds& box = obstacle.Box;
    const float feeler = sweep.Lowest + FeelerHeight;
    if (figure.IsCarried || feeler < box.Min.y) {
        figure.Risk += figure.Y < box.Max.y + SafeAltitude ? ThreatRisk : 0;
        return;
    }
    if (obstacle.Nature == Nature::Arch && figure.SlideSecondsLeft > 0)
        return;
    // The side of a ramp is felt further up than the feet are.
    const bool isHeadOn = sweep.Left >= box.Min.x && sweep.Right <= box.Max.x;
    const float clearance = feeler - obstacle.GetTopAt(isHeadOn ? tick.To : tick.To + reachAhead);
    figure.Risk += clearance < NearMissHeight ? NearMissRisk : 0;
    figure.HasCrashed |= clearance < 0 && Overlap(sweep.Left, sweep.Right, box.Min.x, box.Max.x) &&
                         Overlap(tick.From - reachBehind, tick.To + reachAhead, box.Min.z, box.Max.z);
}

void Forecast::KeepToTheRoad(Figure& figure, int index) const {
    const Tick& tick = ticks[index];
    const Route::Station& station = route.GetStation(tick.To);
    const float laneChangeLength = (tick.To - tick.From) * (1 + properties.LaneChangeDuration / TickSeconds);
    if (!station.HasLane(figure.Lane) || !route.GetStation(tick.To + laneChangeLength).HasLane(figure.Lane))
        figure.Risk += WrongLaneRisk;
    if (entryLane == figure.Lane && station.BlockNumber != route.GetStation(tick.From).BlockNumber)
        figure.Gain += EntryLaneGain;
}

} // namespace Quenlo::Playtest
