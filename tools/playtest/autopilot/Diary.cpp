/*
 * Logs a run as JSON entries, each with the time and the speed at which it happened. Tick notes
 * flights and changes of block from the runner's state, while NotePassed works out from the
 * sightings what went by since the last look. The time stands still during flights and while no
 * swipes are taken, but the distance grows with every look.
 */
#include "playtest/autopilot/Diary.h"

#include "core/fields/Enums.h"
#include "playtest/autopilot/Senses.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/game_path/Lanes.h"
#include "runner/world/generator/WorldBlock.h"

namespace Quenlo::Playtest {

using namespace Vantrel::Runner;

namespace {

/// Whatever begins within this distance is met as one, and a lane with a shorter gap goes on.
constexpr float LengthOfARow = 4.5f;
constexpr float ShortestGap = 1.5f;
/// From how far a power-up may be picked up, so that it is not seen again.
constexpr float PickUpReach = 1.5f;

} // namespace

void Diary::Tick(const CharacterRunnerModel& runner, bool takesSwipes, float deltaTime) {
    const bool wasFlying = std::exchange(isFlying, runner.State == CharacterRunnerStateId::JetPack);
    if (isFlying && !wasFlying)
        Note("flight");
    if (takesSwipes && !isFlying)
        seconds += deltaTime;
    speed = runner.PathFollower.Speed;
    const WorldBlock* current = runner.PathFollower.WorldBlock.get();
    // A missing block leaves the last one remembered, so coming back to it gives no second entry.
    if (current && std::exchange(block, current) != current)
        Note("block", JsonValue::Members{{"name", current->Name}, {"type", EnumName(current->FlowState.CurrentSet)}});
}

void Diary::NotePassed(const std::vector<Sighting>& sightings, float distanceSinceLastLook) {
    // Must come first, since NoteObstacle adds the boxes' places, which are relative to the
    // runner, to this total.
    distance += distanceSinceLastLook;
    for (const Sighting& sighting : sightings) {
        const Bounds& box = sighting.Box;
        const float distanceToReach = box.GetCenter().z - PickUpReach;
        const bool isPowerUp = std::abs(sighting.Worth) == Senses::PowerUpWorth;
        // Noted one look ahead, as if the next step were as long as the last. With steps of 2, a
        // centre at 3 is 1.5 from reach and counts now; at the next look it is at -0.5 and does
        // not.
        if (isPowerUp && distanceToReach > 0 && distanceToReach <= distanceSinceLastLook)
            Note("power_up");
        // The box has begun, and had not ended by the last look: after a step of 2, one that ends
        // at -1 counts and one that ends at -3 does not.
        if (sighting.Nature != Nature::Prize && sighting.Nature != Nature::Launcher && !isFlying && box.Min.z <= 0 &&
            box.Max.z > -distanceSinceLastLook)
            NoteObstacle(sighting);
    }
}

void Diary::Note(std::string_view what, JsonValue name) {
    entries.emplace_back(
        JsonValue::Members{{"what", what}, {"name", std::move(name)}, {"at", seconds}, {"speed", speed}});
}

void Diary::NoteObstacle(const Sighting& obstacle) {
    for (int lane = Lanes::Left; lane <= Lanes::Right; ++lane) {
        const float middle = static_cast<float>(lane) * Lanes::Width;
        // An obstacle blocks a lane if it covers the lane's middle.
        if (obstacle.Box.Min.x > middle || obstacle.Box.Max.x < middle)
            continue;
        double& reach = reachPerLane[lane - Lanes::Left];
        const double start = distance + obstacle.Box.Min.z;
        // With the lane blocked up to 100, a start at 101 continues the obstacle and one at 102 is
        // new. The same box seen again starts before its own end, so it is not new either.
        const bool isNew = start > reach + ShortestGap;
        reach = std::max(reach, distance + obstacle.Box.Max.z);
        // Starts are compared across lanes: after an obstacle at 100, one at 103 belongs to the
        // same row, and one at 105 gets its own entry.
        if (isNew && start > lastObstacle + LengthOfARow) {
            lastObstacle = start;
            Note("obstacle");
        }
    }
}

} // namespace Quenlo::Playtest
