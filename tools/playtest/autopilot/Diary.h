#pragma once

#include "core/json/JsonValue.h"
#include "playtest/autopilot/Sighting.h"

#include <array>

namespace Quenlo::Vantrel::Runner {
class CharacterRunnerModel;
class WorldBlock;
} // namespace Quenlo::Vantrel::Runner

namespace Quenlo::Playtest {

/// What the runner came past and did, and when, to measure a track's pace by. The clock stands still in a cut scene and
/// in a flight, where nothing can be met.
class Diary {
public:
    /// Call after each frame in which the run's time has moved on.
    void Tick(const Vantrel::Runner::CharacterRunnerModel& runner, bool takesSwipes, float deltaTime);
    void NoteSwipe() { Note("swipe"); }
    /// Call now and then with all that there is to see, and after each with how far the runner has come since.
    void NotePassed(const std::vector<Sighting>& sightings, float distanceSinceLastLook);

    JsonValue Describe() const { return entries; }

private:
    void Note(std::string_view what, JsonValue name = {});
    void NoteObstacle(const Sighting& obstacle);

    JsonValue::Array entries;
    double seconds = 0;
    double distance = 0;
    int speed = 0;
    const Vantrel::Runner::WorldBlock* block = nullptr;
    bool isFlying = false;

    /// How far the obstacle that was met last in each lane reaches, and where the last one was counted.
    std::array<double, 3> reachPerLane{};
    double lastObstacle = 0;
};

} // namespace Quenlo::Playtest
