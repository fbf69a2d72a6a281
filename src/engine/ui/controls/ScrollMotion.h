#pragma once

namespace Quenlo::Engine {

/// How a scrolled surface moves along one axis: it follows the finger, glides on when let go, and stretches past
/// its ends like rubber. It behaves alike at any frame rate. Positions run from 0 to `Range`.
class ScrollMotion {
public:
    void Grab();
    /// `travel` is how far the finger has gone since `Grab`; the surface stretches by less than `viewLength`.
    void Pull(float travel, float viewLength);
    void Release() { isHeld = false; }

    void Advance(float seconds);

    /// Stops the motion there. A finger that holds the surface goes on from the new place.
    void JumpTo(float newPosition);
    void Halt() { velocity = 0; }

    float GetPosition() const { return position; }
    bool IsHeld() const { return isHeld; }

    float Range = 0;

private:
    float GetOverstretch(float at) const;
    void Glide(float seconds);
    void SpringBack(float seconds);

    float position = 0;
    float velocity = 0;
    bool isHeld = false;
    float grabPosition = 0;
    float previousPosition = 0;
};

} // namespace Quenlo::Engine
