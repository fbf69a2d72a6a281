/*
 * Turns pointer callbacks into events, telling drags from taps by distance in one class and by
 * time in the other.
 */
#include "toolkit/widgets/input/TouchDetectors.h"

#include "engine/scene/Time.h"

namespace Quenlo::Vantrel {

using namespace Engine;

void SwipeDetector::Describe(FieldTable<SwipeDetector>& table) {
    table.Field("dragThreshold", &SwipeDetector::dragThreshold);
}

void SwipeDetector::WhenReleased(const PointerEvent& pointer) {
    if (!pointer.IsTakenOver && std::abs(pointer.Position.x - pointer.PressPosition.x) < dragThreshold)
        OnDragEndedUnderThreshold.Raise(pointer.Position);
}

void SwipeDetector::WhenDragEnded(const PointerEvent& pointer) {
    const Vector2 drag = pointer.Position - pointer.PressPosition;
    // With a threshold of 60, a drag of (-80, 30) raises true. One of (80, 90) raises neither
    // event: too steep here, too wide for WhenReleased.
    if (std::abs(drag.x) > std::max(std::abs(drag.y), dragThreshold))
        OnDragEnded.Raise(drag.x < 0);
}

void TouchDetectorComponent::Describe(FieldTable<TouchDetectorComponent>& table) {
    table.Field("maxTimeInSecondsToTap", &TouchDetectorComponent::maxTimeInSecondsToTap);
}

void TouchDetectorComponent::WhenPressed(const PointerEvent& pointer) {
    OnTouchBeganDetected.Raise(pointer.Position);
    downTime = Time::GetRealtimeSinceStartup();
}

void TouchDetectorComponent::WhenReleased(const PointerEvent& pointer) {
    OnTouchEndedDetected.Raise(pointer.Position);
    // Subtracts as double before narrowing, since a float would lose fractions of a second after a
    // long run. The end event comes first, tap or not.
    if (!pointer.IsTakenOver && static_cast<float>(Time::GetRealtimeSinceStartup() - downTime) <= maxTimeInSecondsToTap)
        OnTapped.Raise(pointer.Position);
}

} // namespace Quenlo::Vantrel
