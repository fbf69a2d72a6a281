#pragma once

#include "core/events/Event.h"
#include "core/math/Vectors.h"
#include "model/config/settings/Collisions.h"

namespace Quenlo::Vantrel {
class CharacterRunnerProperties;
}

namespace Quenlo::Vantrel::Runner {

class CharacterRunnerModel;
struct PathPoint;

/// Moves a runner in short ticks: across the lanes, along the path and under gravity. It finds the ground, which is
/// the track or the top of an obstacle, and feels ahead with one ray. It knows no states and only reports what it
/// finds, from inside the tick, so a handler's changes to the model count at once. A tick allocates nothing.
class CharacterRunnerDriver final {
public:
    /// In seconds. The last tick of a frame takes what is left.
    static constexpr float LongestTick = 0.016f;
    /// The obstacle ray starts this far above the feet, also in a slide, and reaches this far ahead.
    static constexpr float ObstacleRayHeight = 0.25f;
    static constexpr float ObstacleRayLength = 1;

    explicit CharacterRunnerDriver(const CharacterRunnerProperties& properties);

    /// Does nothing while the runner is on no block. It waits where the next block is not ready.
    void OnUpdate(CharacterRunnerModel& model, float deltaTime);

    /// Comes for the ground too, in every tick on it. A handler that changes the type of a side hit lets the lane
    /// switch go on; otherwise the runner is sent back.
    Event<CharacterRunnerCollision&> OnCollision;
    /// Comes in every tick without ground.
    Event<> OnGroundLoseContact;

private:
    void Tick(CharacterRunnerModel& model, float deltaTime);
    /// Returns the sideways speed; 0 once the switch has ended.
    float MoveSideways(CharacterRunnerModel& model, float deltaTime) const;
    float GetLaneSwitchShare(const CharacterRunnerModel& model) const;
    /// These two tell whether they found ground.
    bool Fall(CharacterRunnerModel& model, float trackHeight, float deltaTime);
    bool ProbeGround(CharacterRunnerModel& model, const PathPoint& point);
    void CastObstacleRay(CharacterRunnerModel& model, const PathPoint& point, float sidewaysSpeed);
    void ReportSideHit(CharacterRunnerModel& model, const Ref<Engine::BoxCollider>& collider);
    void Report(CollisionType type, const Ref<Engine::BoxCollider>& collider = nullptr);

    /// In units a second.
    float laneChangeSpeed;
    /// Of a frame.
    bool isFirstTick = false;
    /// The last report, as its handlers left it.
    CharacterRunnerCollision cachedCollision;
};

} // namespace Quenlo::Vantrel::Runner
