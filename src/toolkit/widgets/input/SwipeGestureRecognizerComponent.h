#pragma once

#include "core/events/Event.h"
#include "engine/platform/Input.h"
#include "engine/scene/Component.h"
#include "model/config/settings/SwipeDirection.h"

#include <optional>

namespace Quenlo::Vantrel {

/// Steers the runner by finger, mouse or keys. Lengths are in inches, so that a swipe feels the same on every screen.
/// One touch can fire several swipes if the finger slows down or turns between them. A new finger takes over.
class SwipeGestureRecognizerComponent final : public Engine::Component {
    QN_TYPE(SwipeGestureRecognizerComponent, Component);

    /// The flag says whether the swipe may wait in a queue: only a key and the first swipe of a touch may.
    Event<SwipeDirection, bool> FireSwipeEvent;

    /// Its owner calls this once a frame, before the character moves.
    void OnUpdate();

protected:
    void WhenCreated() override;
    void WhenDisabled() override { gesture.reset(); }

private:
    struct Gesture {
        int FingerId = 0;
        /// Where the next swipe is measured from.
        Vector2 Start;
        Vector2 Previous;
        float PreviousDistance = 0;
        int SlowFrames = 0;
        bool CanQueue = true;
        /// A swipe has been fired since the start last moved.
        bool MoveHandled = false;
    };

    void HandleTouch(const Engine::Touch& touch);
    void FollowFinger(Vector2 position);
    void TryFire(Vector2 position, bool isLifting);
    float GetInches(Vector2 from, Vector2 to) const { return glm::distance(from, to) / dpi; }

    std::optional<Gesture> gesture;
    float dpi = 0;
};

} // namespace Quenlo::Vantrel
