/*
 * Moves a thrown object along a straight line whose far end follows the target, with curves for
 * scale, offset and turn laid over it. `Reset` makes the view idle, `Shoot` fixes the start and
 * the duration, and `OnUpdate` then advances `time` until the flight is over. `ShowFlight` works
 * out the whole pose from `time` and the two end points, so `Recenter` can call it again without
 * advancing the flight.
 */
#include "runner/world/projectiles/ProjectileView.h"

#include "core/math/Scalars.h"
#include "engine/scene/SceneObject.h"
#include "runner/world/SpeedDifficulty.h"

#include <cmath>

namespace Quenlo::Vantrel::Runner {
namespace {

/// A boost can take the speed so far beyond its range that the flight would have no time left.
constexpr float ShortestFlight = 0.05f;

} // namespace

void ProjectileView::Describe(FieldTable<ProjectileView>& table) {
    table.Field("minFlightDuration", &ProjectileView::minFlightDuration);
    table.Field("maxFlightDuration", &ProjectileView::maxFlightDuration);
    table.Field("scale", &ProjectileView::scale);
    table.Field("positionOffsetX", &ProjectileView::positionOffsetX);
    table.Field("positionOffsetY", &ProjectileView::positionOffsetY);
    table.Field("positionOffsetZ", &ProjectileView::positionOffsetZ);
    table.Field("rotationOffsetX", &ProjectileView::rotationOffsetX);
    table.Field("rotationOffsetY", &ProjectileView::rotationOffsetY);
    table.Field("rotationOffsetZ", &ProjectileView::rotationOffsetZ);
    table.Field("vfxContainer", &ProjectileView::vfxContainer).Required();
}

void ProjectileView::Reset() {
    idling = true;
    DestinationReached = false;
    OnDestinationReachedAction = nullptr;
    time = 0;
    vfxContainer->SetActive(false);
}

void ProjectileView::Shoot(const Vector3& from, const Ref<Engine::SceneObject>& to, float runningSpeed,
                           float requiredTargetProximity) {
    const float pace = SpeedDifficulty::GetShareOfRange(runningSpeed);
    // A pace of 0 gives the longest flight and 1 the shortest, and `std::lerp` goes on beyond
    // both. With durations of 1 and 0.5, a pace of 2.2 gives -0.1, which is raised to 0.05 so that
    // the division in `OnUpdate` stays valid.
    duration = std::max(std::lerp(maxFlightDuration, minFlightDuration, pace), ShortestFlight);
    requiredProximity = requiredTargetProximity;
    start = from;
    startAngles = GetOwner().GetEulerAngles();
    finish = to;
    // Without a target the flight ends where it begins, so the proximity test can pass on the
    // first update.
    finishPosition = to ? to->GetPosition() : from;
    vfxContainer->SetActive(true);
    idling = false;
}

void ProjectileView::OnUpdate(float deltaTime) {
    if (idling)
        return;
    if (finish)
        finishPosition = finish->GetPosition();
    // The test comes before the step, so the last pose is shown for a frame before the arrival
    // counts. With a duration of 0.5 and steps of 0.2, `time` goes 0.4, 0.8, 1.2, and the fourth
    // update reports it.
    if (time >= 1 || glm::distance(GetOwner().GetPosition(), finishPosition) < requiredProximity) {
        DestinationReached = true;
        return;
    }
    time += deltaTime / duration;
    ShowFlight();
}

void ProjectileView::Recenter(const Vector3& offset) {
    if (idling)
        return;
    // Both ends are world positions and must shift together, or the line would bend. In hand there
    // is no line yet, and the parent places the object.
    start -= offset;
    finishPosition -= offset;
    ShowFlight();
}

void ProjectileView::ShowFlight() {
    const auto evaluate = [this](const Curve& x, const Curve& y, const Curve& z) {
        return Vector3(x.Evaluate(time), y.Evaluate(time), z.Evaluate(time));
    };
    Engine::SceneObject& object = GetOwner();
    object.SetLocalScale(Vector3(scale.Evaluate(time)));
    object.SetPosition(glm::mix(start, finishPosition, Clamp01(time)) +
                       evaluate(positionOffsetX, positionOffsetY, positionOffsetZ));
    object.SetEulerAngles(startAngles + evaluate(rotationOffsetX, rotationOffsetY, rotationOffsetZ));
}

} // namespace Quenlo::Vantrel::Runner
