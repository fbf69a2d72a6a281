/*
 * Gives moving controllers a path follower, a halt between the character's death and the
 * continuing of the run, and tests that are spread out over time. A derived class that overrides
 * OnEnter has to call this one, which takes the follower and starts listening. Derived updates
 * check Stopped themselves.
 */
#include "runner/placeables/movers/MoverController.h"

#include "engine/scene/Time.h"
#include "engine/timeline/Director.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/game_path/Lanes.h"
#include "runner/game_path/WorldPathUtils.h"
#include "runner/placeables/emitters/MovingTimeline.h"

namespace Quenlo::Vantrel::Runner {

namespace {

constexpr float SecondsBetweenDistanceTests = 0.25f;
constexpr float SecondsBetweenBehindTests = 0.5f;

} // namespace

void MoverController::OnEnter() {
    pathFollower = GetPathFollower();
    ListenToRun(&MoverController::OnRunnerEvent);
    // Some are put on the track only after the crash.
    if (RunnerModel->State == CharacterRunnerStateId::Dead)
        SetStopped(true);
}

void MoverController::OnRunnerEvent(RunnerEvent event, const RunnerEventArgument&) {
    if (event == RunnerEvent::PlayerDeath || event == RunnerEvent::PlayerContinue)
        SetStopped(event == RunnerEvent::PlayerDeath);
}

void MoverController::SetStopped(bool isStopped) {
    Stopped = isStopped;
    // Stopped is already set by now, so a waiting mover still holds back; only its timelines and
    // children are left alone.
    if (IsWaiting())
        return;
    for (const Ref<Engine::Director>& timeline : GetViewObject().GetComponentsInChildren<Engine::Director>())
        Stopped ? timeline->Pause() : timeline->Resume();
    for (const Ref<PlaceableMovingTimeline>& child : FindMovingChildren())
        child->OnMovingChanged(!Stopped);
}

float MoverController::GetSecondsToRun(float distance) const {
    return distance / static_cast<float>(RunnerModel->PathFollower.Speed);
}

PathPoint MoverController::TryAdvance(float distance) {
    const PathPoint point = WorldPathUtils::Advance(pathFollower, distance);
    // The fresh follower also drops earlier advances, so the next try counts from the placed
    // position. Callers must check Valid before they use the point.
    if (!point.Valid)
        pathFollower = GetPathFollower();
    return point;
}

Vector3 MoverController::GetPositionInLane(const PathPoint& point) const {
    // Lanes are counted from the middle: lane 0 is the point itself, lane -1 lies one width
    // against Right.
    return point.Position + point.Right * (static_cast<float>(pathFollower.Lane) * Lanes::Width);
}

bool MoverController::IsTestDue(float secondsToNext) {
    const double now = Engine::Time::GetTime();
    // Both tests share this one time. A distance test at 10.0 sets it to 10.25, and until then
    // TestBehind gives false too, which does not mean that the view is in front.
    if (checkDistanceTime > now)
        return false;
    checkDistanceTime = now + secondsToNext;
    return true;
}

std::optional<float> MoverController::TestDistance() {
    if (!IsTestDue(SecondsBetweenDistanceTests))
        return std::nullopt;
    return WorldPathUtils::CalculateDistanceFromPlayer(RunnerModel->PathFollower, pathFollower);
}

bool MoverController::TestBehind(float distance) {
    if (!IsTestDue(SecondsBetweenBehindTests))
        return false;
    const Vector3 toView = GetViewObject().GetPosition() - RunnerModel->Position;
    // Compares squares to avoid a root: for a distance of 3, the squared length must exceed 9.
    return glm::dot(toView, RunnerModel->CameraDirection * Axis::Forward) < 0 &&
           glm::dot(toView, toView) > distance * distance;
}

std::vector<Ref<PlaceableMovingTimeline>> MoverController::FindMovingChildren() const {
    return GetViewObject().GetComponentsInChildren<PlaceableMovingTimeline>(Engine::Include::Inactive);
}

} // namespace Quenlo::Vantrel::Runner
