/*
 * Moves the content either by a timed move or by the finger's motion, never both in one update.
 * Drags and inertia go through `motion`, while `ScrollTo` and the wheel set `move`, which takes
 * precedence until it arrives. Both end in `ShowPosition`, which places the content and which
 * subclasses extend. The range is read anew before it is used, as the content's length may change
 * at any time.
 */
#include "engine/ui/controls/ScrollView.h"

#include "core/math/Scalars.h"
#include "engine/scene/Time.h"

namespace Quenlo::Engine {

float ScrollView::GetScrollRange() const {
    return Content ? std::max(Content->GetSize()[GetAxis()] - GetViewLength(), 0.0f) : 0;
}

float ScrollView::GetScrollFraction() const {
    return InverseLerp(0, GetScrollRange(), GetScrollPosition());
}

float ScrollView::GetWayTo(const RectTransform& part) const {
    const RectAxis axis = GetAxis();
    const auto getPlace = [&](Vector2 corner) {
        return GetOwner().InverseTransformPoint(part.GetOwner().TransformPoint(Vector3(corner, 0)))[axis];
    };
    const Rect& view = GetRectTransform().GetRect();
    // In a vertical view from -100 to 100, a part from -150 to -110 lies 50 below, so the answer
    // is 50. For a part that sticks out at both ends, the lower or left edge decides.
    const float below = view.GetMin()[axis] - getPlace(part.GetRect().GetMin());
    const float above = view.GetMax()[axis] - getPlace(part.GetRect().GetMax());
    const float shift = below > 0 ? below : std::min(above, 0.0f);
    return axis == Vertical ? shift : -shift;
}

void ScrollView::ScrollTo(float position, float seconds, Easing easing, Callback<> whenDone) {
    // Takes the surface from a finger that holds it, whose further drags are then ignored.
    motion.Release();
    move = TimedMove{GetScrollPosition(), std::clamp(position, 0.0f, GetScrollRange()), seconds, easing,
                     std::move(whenDone)};
    if (seconds <= 0)
        AdvanceMove(0);
}

void ScrollView::WhenDragPossible(const PointerEvent&) {
    motion.Halt();
}

void ScrollView::WhenDragStarted(const PointerEvent& pointer) {
    const std::optional<float> finger = GetFingerPosition(pointer);
    // Only a move by wheel gives way to a finger, and a second finger cannot take over from the
    // first.
    if (!finger || !IsScrollingEnabled || (move && !move->IsByWheel) || motion.IsHeld())
        return;
    move.reset();
    fingerId = pointer.FingerId;
    fingerStart = *finger;
    motion.Grab();
}

void ScrollView::WhenDragged(const PointerEvent& pointer) {
    if (const std::optional<float> finger = GetFingerPosition(pointer);
        finger && IsHeldBy(pointer) && IsScrollingEnabled)
        motion.Pull(*finger - fingerStart, GetViewLength());
}

void ScrollView::WhenDragEnded(const PointerEvent& pointer) {
    if (IsHeldBy(pointer))
        motion.Release();
}

void ScrollView::WhenWheelTurned(float notches) {
    constexpr float UnitsPerNotch = 180;
    constexpr float Seconds = 0.15f;
    if (!IsScrollingEnabled || (move && !move->IsByWheel) || motion.IsHeld())
        return;
    // Notches add up: two quick ones of -1 from position 0 aim at 180 and then 360, if the range
    // allows.
    ScrollTo((move ? move->To : GetScrollPosition()) - notches * UnitsPerNotch, Seconds, Easing::OutQuad);
    // The move still exists here, because one that takes time does not arrive within `ScrollTo`.
    move->IsByWheel = true;
}

void ScrollView::ShowPosition() {
    if (!Content)
        return;
    const RectAxis axis = GetAxis();
    const float length = Content->GetSize()[axis];
    // Placing is skipped unless the position or the length has changed.
    if (const Vector2 place(GetScrollPosition(), length); std::exchange(shownPlace, place) != place)
        Content->PlaceFromStart(axis, -GetScrollPosition(), length);
}

void ScrollView::JumpWithinRange(float position) {
    motion.Range = GetScrollRange();
    motion.JumpTo(std::clamp(position, 0.0f, motion.Range));
    ShowPosition();
}

void ScrollView::Update() {
    if (move) {
        AdvanceMove(Time::GetUnscaledDeltaTime());
        return;
    }
    motion.Range = GetScrollRange();
    motion.Advance(Time::GetUnscaledDeltaTime());
    ShowPosition();
}

void ScrollView::WhenDisabled() {
    motion.Release();
    motion.Halt();
}

std::optional<float> ScrollView::GetFingerPosition(const PointerEvent& pointer) const {
    const std::optional<Vector2> point = ScreenToLocal(pointer.Position);
    // Content moves left as the position grows, so x is negated for a leftward drag to scroll
    // forward.
    return point ? std::optional(GetAxis() == Vertical ? point->y : -point->x) : std::nullopt;
}

void ScrollView::AdvanceMove(float seconds) {
    move->Elapsed += seconds;
    const bool arrives = move->Elapsed >= move->Seconds;
    // The move is copied and cleared before the callback runs, so that the callback can start
    // another one. A move of 0 seconds arrives at once and never reaches the division below.
    const TimedMove current = *move;
    if (arrives)
        move.reset();
    JumpWithinRange(
        arrives ? current.To
                : LerpUnclamped(current.From, current.To, Ease(current.Pace, current.Elapsed / current.Seconds)));
    if (arrives)
        current.WhenDone();
}

void ScrollView::Describe(FieldTable<ScrollView>& table) {
    table.Field("content", &ScrollView::Content);
    table.Field("direction", &ScrollView::Direction);
    table.Field("scrollingEnabled", &ScrollView::IsScrollingEnabled);
}

} // namespace Quenlo::Engine
