#pragma once

#include "core/events/Delegate.h"
#include "core/math/Easing.h"
#include "engine/ui/UiComponent.h"
#include "engine/ui/controls/ScrollMotion.h"
#include "engine/ui/input/PointerHandlers.h"

namespace Quenlo::Engine {

enum class ScrollDirection { Vertical, Horizontal };

/// Slides a larger child under its own rectangle, by finger and with inertia or by mouse wheel, in unscaled time. Its
/// object wants a `RectClip` and a raycast target. A position is how far the content has moved from its top or left
/// end.
class ScrollView : public UiComponent, public IDragHandler, public IWheelHandler {
    QN_TYPE(ScrollView, UiComponent);

    Ref<RectTransform> Content;
    ScrollDirection Direction = ScrollDirection::Vertical;
    /// Whether fingers and the wheel move it; code always can.
    bool IsScrollingEnabled = true;

    float GetScrollPosition() const { return motion.GetPosition(); }
    float GetScrollRange() const;
    /// 0 at the top or left end, and when all fits; 1 at the other end.
    float GetScrollFraction() const;
    /// How much further to scroll for that part of the content to be in view; 0 if it is.
    float GetWayTo(const RectTransform& part) const;

    /// Moves to a position within range, at once if `seconds` is 0. Fingers cannot stop the move; the next call can,
    /// and then `whenDone` is not called.
    void ScrollTo(float position, float seconds = 0, Easing easing = Easing::Linear, Callback<> whenDone = nullptr);
    /// On its way to a position, not by finger or inertia.
    bool IsMoving() const { return move.has_value(); }

    void WhenDragPossible(const PointerEvent& pointer) override;
    void WhenDragStarted(const PointerEvent& pointer) override;
    void WhenDragged(const PointerEvent& pointer) override;
    void WhenDragEnded(const PointerEvent& pointer) override;
    void WhenWheelTurned(float notches) override;
    static void Describe(FieldTable<ScrollView>& table);

protected:
    RectAxis GetAxis() const { return Direction == ScrollDirection::Vertical ? Vertical : Horizontal; }
    float GetViewLength() const { return GetRectTransform().GetSize()[GetAxis()]; }
    /// Moves the content to the present position.
    virtual void ShowPosition();
    /// Moves there at once, within range, and leaves a timed move running.
    void JumpWithinRange(float position);

    void Update() override;
    void WhenDisabled() override;

private:
    struct TimedMove {
        float From = 0;
        float To = 0;
        float Seconds = 0;
        Easing Pace = Easing::Linear;
        Callback<> WhenDone;
        float Elapsed = 0;
        bool IsByWheel = false;
    };

    std::optional<float> GetFingerPosition(const PointerEvent& pointer) const;
    bool IsHeldBy(const PointerEvent& pointer) const { return motion.IsHeld() && pointer.FingerId == fingerId; }
    void AdvanceMove(float seconds);

    ScrollMotion motion;
    std::optional<TimedMove> move;
    /// The position and the length with which the content was last placed.
    std::optional<Vector2> shownPlace;
    int fingerId = 0;
    float fingerStart = 0;
};

} // namespace Quenlo::Engine
