#pragma once

#include "core/math/Vectors.h"

#include <span>

namespace Quenlo::Engine {

/// The keys that the game listens to. Escape is the back key.
enum class Key { Escape, Up, Down, Left, Right, W, A, S, D, E, R };

enum class TouchPhase { Began, Moved, Stationary, Ended, Canceled };

struct Touch {
    int FingerId = 0;
    TouchPhase Phase = TouchPhase::Began;
    /// Pixels from the bottom left of the screen.
    Vector2 Position;
    /// The movement since the previous frame.
    Vector2 Delta;
    /// It began while input was reserved, so it is the overlay's for as long as it lasts.
    bool IsReserved = false;

    bool IsOver() const { return Phase == TouchPhase::Ended || Phase == TouchPhase::Canceled; }
};

struct WheelTurn {
    /// Where the mouse is, in pixels from the bottom left of the screen.
    Vector2 Position;
    /// Positive when turned away from the player.
    float Notches = 0;
};

/// Fingers and keys as they stand this frame. The mouse is finger 0.
///
/// A finger has one phase per frame and a key one change, and nothing is lost: what happens faster than that
/// is spread over the following frames.
class Input {
public:
    /// In the order in which they began. A finger is listed for the last time in the frame it is lifted.
    static std::span<const Touch> GetTouches();
    /// The reserved ones too.
    static std::span<const Touch> GetAllTouches();

    /// By how much the mouse wheel has turned since the previous frame.
    static const WheelTurn& GetWheelTurn();

    static bool WasPressed(Key key);
    static bool WasReleased(Key key);
    static bool IsHeld(Key key);

    /// The way in, for the window and for scripts alike. What is posted shows from the next frame, paused or not.
    static void PostTouch(int fingerId, TouchPhase phase, Vector2 position);
    static void PostWheel(Vector2 position, float notches);
    static void PostKey(Key key, bool down);
    /// Cancels every touch and forgets every key.
    static void PostCancel();

    /// Keeps new touches and keys from the game, for a dialog of the platform. Reserving cancels what is under way.
    static void SetReserved(bool reserved);
    /// The back key, while input is reserved.
    static bool WasReservedBackReleased();
};

} // namespace Quenlo::Engine
