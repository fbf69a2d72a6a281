#include "toolkit/widgets/input/SwipeGestureRecognizerComponent.h"

#include "core/math/Scalars.h"
#include "engine/platform/Screen.h"

namespace Quenlo::Vantrel {

using namespace Engine;

namespace {

constexpr int MaxNumOfInputEvents = 13;
constexpr float MinDpi = 50;

/// In inches: the length of a swipe when the finger lifts. The next three are factors of it.
constexpr float MinMoveDistance = 0.11f;
/// A finger that moves less in a frame has stopped.
constexpr float MaxStatDist = 0.2f;
/// While the finger moves. Only up is quicker: down needs the horizontal length.
constexpr float MinDragDistVertical = 1.5f;
constexpr float MinDragDistHorizontal = 2;

/// The stopped frames that a swipe survives.
constexpr int MaxAccumulations = 2;

/// In degrees.
constexpr float UsableVerticalAxisAngle = 75;
constexpr float UsableHorizontalAxisAngle = 105;
constexpr float TurnAngle = 45;

struct KeyBinding {
    Key Letter;
    Key Arrow;
    SwipeDirection Direction;
};

constexpr KeyBinding KeyBindings[] = {
    {Key::S, Key::Down, SwipeDirection::Down},
    {Key::W, Key::Up, SwipeDirection::Up},
    {Key::A, Key::Left, SwipeDirection::Left},
    {Key::D, Key::Right, SwipeDirection::Right},
};

/// 0 when either has no length.
float GetAngleBetween(Vector2 first, Vector2 second) {
    if (first == Vector2() || second == Vector2())
        return 0;
    return std::abs(std::atan2(first.x * second.y - first.y * second.x, glm::dot(first, second))) * RadiansToDegrees;
}

SwipeDirection GetDirection(Vector2 movement) {
    constexpr float UpEnd = UsableVerticalAxisAngle / 2;
    constexpr float RightEnd = UpEnd + UsableHorizontalAxisAngle;
    constexpr float DownEnd = RightEnd + UsableVerticalAxisAngle;
    constexpr float UpStart = DownEnd + UsableHorizontalAxisAngle;

    const float clockwiseFromUp = Repeat(std::atan2(movement.x, movement.y) * RadiansToDegrees, 360);
    if (clockwiseFromUp <= UpEnd || clockwiseFromUp >= UpStart)
        return SwipeDirection::Up;
    if (clockwiseFromUp <= RightEnd)
        return SwipeDirection::Right;
    return clockwiseFromUp <= DownEnd ? SwipeDirection::Down : SwipeDirection::Left;
}

float GetLeastLength(SwipeDirection direction, bool isLifting, bool isFirstOfTouch) {
    // A finger often leaves the glass with a small hook, which must not count as a second swipe.
    if (!isFirstOfTouch)
        return MinMoveDistance * MinDragDistHorizontal;
    if (isLifting)
        return MinMoveDistance;
    return MinMoveDistance * (direction == SwipeDirection::Up ? MinDragDistVertical : MinDragDistHorizontal);
}

} // namespace

void SwipeGestureRecognizerComponent::WhenCreated() {
    dpi = std::max(Screen::GetDpi(), MinDpi);
}

void SwipeGestureRecognizerComponent::OnUpdate() {
    for (const KeyBinding& binding : KeyBindings)
        if (Input::WasPressed(binding.Letter) || Input::WasPressed(binding.Arrow))
            FireSwipeEvent.Raise(binding.Direction, true);
    for (const Touch& touch : Input::GetTouches())
        if (touch.FingerId < MaxNumOfInputEvents)
            HandleTouch(touch);
}

void SwipeGestureRecognizerComponent::HandleTouch(const Touch& touch) {
    if (touch.Phase == TouchPhase::Began)
        gesture = Gesture{.FingerId = touch.FingerId, .Start = touch.Position, .Previous = touch.Position};
    if (!gesture || gesture->FingerId != touch.FingerId)
        return;

    if (touch.Phase == TouchPhase::Moved)
        FollowFinger(touch.Position);
    if (!gesture->MoveHandled && (touch.Phase == TouchPhase::Moved || touch.Phase == TouchPhase::Ended))
        TryFire(touch.Position, touch.IsOver());
    if (touch.IsOver())
        gesture.reset();
}

void SwipeGestureRecognizerComponent::FollowFinger(Vector2 position) {
    const Vector2 previous = std::exchange(gesture->Previous, position);
    const float distance = GetInches(gesture->Start, position);
    const bool hasStopped = GetInches(previous, position) < MaxStatDist * MinMoveDistance;
    // The last step is held against the stroke before it: seen from its start, a quick corner is hardly a turn.
    const bool hasTurned = distance < std::exchange(gesture->PreviousDistance, distance) ||
                           (!hasStopped && GetAngleBetween(previous - gesture->Start, position - previous) > TurnAngle);

    if (hasTurned || (hasStopped && (gesture->MoveHandled || gesture->SlowFrames >= MaxAccumulations))) {
        gesture->Start = hasTurned ? previous : position;
        gesture->PreviousDistance = GetInches(gesture->Start, position);
        gesture->MoveHandled = false;
        gesture->SlowFrames = 0;
    } else if (hasStopped) {
        ++gesture->SlowFrames;
    }
}

void SwipeGestureRecognizerComponent::TryFire(Vector2 position, bool isLifting) {
    const SwipeDirection direction = GetDirection(position - gesture->Start);
    if (GetInches(gesture->Start, position) < GetLeastLength(direction, isLifting, gesture->CanQueue))
        return;
    // A listener may disable this component, which ends the gesture.
    gesture->MoveHandled = true;
    const bool canQueue = std::exchange(gesture->CanQueue, false);
    FireSwipeEvent.Raise(direction, canQueue);
}

} // namespace Quenlo::Vantrel
