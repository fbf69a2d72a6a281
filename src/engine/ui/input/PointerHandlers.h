#pragma once

#include "core/math/Vectors.h"

namespace Quenlo::Engine {

/// One finger, as the UI sees it. Positions are pixels from the bottom left of the screen.
struct PointerEvent {
    int FingerId = 0;
    Vector2 Position;
    Vector2 PressPosition;
    /// The movement in this frame.
    Vector2 Delta;
    bool IsDragging = false;
    /// Set for the early release that comes as another object takes the drag.
    bool IsTakenOver = false;
};

// A component takes touches by implementing these. Each kind starts at the topmost raycast target under the finger,
// rises to the nearest object that has an enabled handler of that kind, and reaches all such components on it. The
// order is: pressed, drag possible, drag started, dragged, entered, released, clicked, drag ended.

class IPressHandler {
public:
    virtual ~IPressHandler() = default;

    virtual void WhenPressed(const PointerEvent&) {}
    /// Comes wherever the finger is by then, and early when another object takes the drag or input is locked.
    virtual void WhenReleased(const PointerEvent&) {}
};

class IClickHandler {
public:
    virtual ~IClickHandler() = default;

    /// Pressed and released over this object, with no drag in between.
    virtual void WhenClicked(const PointerEvent& pointer) = 0;
};

class IDragHandler {
public:
    virtual ~IDragHandler() = default;

    virtual void WhenDragPossible(const PointerEvent&) {}
    virtual void WhenDragStarted(const PointerEvent&) {}
    virtual void WhenDragged(const PointerEvent&) {}
    virtual void WhenDragEnded(const PointerEvent&) {}
};

class IHoverHandler {
public:
    virtual ~IHoverHandler() = default;

    /// A finger came down on this object or slid onto it.
    virtual void WhenPointerEntered(const PointerEvent& pointer) = 0;
};

/// The nearest above the topmost raycast target under the mouse takes the turn.
class IWheelHandler {
public:
    virtual ~IWheelHandler() = default;

    /// Positive when turned away from the player.
    virtual void WhenWheelTurned(float notches) = 0;
};

} // namespace Quenlo::Engine
