/*
 * Keeps the record of one run: the distance covered, the harmful contacts and what the track watch
 * finds. The constructor hooks OnCollision into the controller's collision filters, so contacts
 * come in by themselves, while Update must be called to advance the distance that they are
 * measured against. Describe turns it all into JSON.
 */
#include "playtest/autopilot/RunLog.h"

#include "core/fields/Enums.h"
#include "engine/scene/Time.h"
#include "runner/characters/controller/CharacterRunnerController.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/characters/controller/ObstacleTraitsOf.h"
#include "runner/world/RunnerObjectsController.h"
#include "runner/world/generator/WorldBlock.h"

namespace Quenlo::Playtest {

using namespace Vantrel;
using namespace Vantrel::Runner;

namespace {

/// The driver reports a contact in every tick; within this distance it is the same one.
constexpr double LengthOfAHit = 3;

bool IsHarmful(const CharacterRunnerCollision& collision, CharacterRunnerStateId state) {
    using enum CharacterRunnerStateId;
    if (state == Dead || state == Revive || state == JetPack || state == NoInput)
        return false;
    switch (collision.Type) {
    case CollisionType::Front:
        // A frontal contact spares only a slider, and only under something that can be slid under.
        return state != Slide || !ObstacleTraitsOf(collision).CanSlideUnder;
    case CollisionType::Behind:
    case CollisionType::Below:
    case CollisionType::Left:
    case CollisionType::Right:
        return true;
    default:
        return false;
    }
}

std::string NameWhatWasHit(const CharacterRunnerCollision& collision) {
    if (!collision.Collider)
        return "nothing";
    const Engine::SceneObject& object = collision.Collider->GetOwner();
    // Switched-off parents count too. The first one with an obstacle name decides, and without any
    // the object's path has to do.
    for (const Ref<Placeable>& placeable : object.GetComponentsInParent<Placeable>(Engine::Include::Inactive))
        if (!placeable->ObstacleName.empty())
            return placeable->ObstacleName;
    return object.GetPath();
}

} // namespace

RunLog::RunLog(RunnerObjectsController& run) : run(run) {
    run.CharacterController->CollisionFilters.Add(this, &RunLog::OnCollision);
}

void RunLog::Update() {
    distance += run->RunnerModel->RealSpeed * Engine::Time::GetDeltaTime();
    track.Update(*run->RunnerModel);
}

JsonValue RunLog::Describe() const {
    return JsonValue::Members{
        {"distance", distance},
        {"hits", hits},
        {"appearances", track.DescribeAppearances()},
        {"widest_gap", track.GetWidestGap()},
    };
}

void RunLog::OnCollision(CharacterRunnerCollision& collision) {
    const CharacterRunnerModel& runner = *run->RunnerModel;
    if (!IsHarmful(collision, runner.State))
        return;
    // Kept before the type can be wiped, so that the log still tells the side of a spared hit.
    const CollisionType type = collision.Type;
    // Comes before the check for repeats, since each tick of a lasting contact has to be disarmed,
    // not just the logged one.
    if (IsRunnerSpared)
        collision.Type = CollisionType::None;
    // Only a logged hit moves the mark, so a lasting contact is logged again after 3 units: with a
    // hit at 100, a contact at 102.9 is dropped and one at 103 is kept.
    if (distanceOfLastHit && distance - *distanceOfLastHit < LengthOfAHit)
        return;
    distanceOfLastHit = distance;
    const PathFollower& follower = runner.PathFollower;
    hits.emplace_back(JsonValue::Members{
        {"what", NameWhatWasHit(collision)},
        {"side", EnumName(type)},
        {"state", EnumName(runner.State)},
        {"block", follower.WorldBlock->Name},
        {"mirrored", follower.WorldBlock->FlowState.Mirrored},
        {"speed", follower.Speed},
        {"lane", follower.SwitchingLanes ? follower.TargetLane : follower.Lane},
        {"z", follower.Distance},
    });
}

} // namespace Quenlo::Playtest
