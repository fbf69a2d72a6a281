#pragma once

#include "core/events/Event.h"
#include "core/math/Vectors.h"
#include "engine/scene/Component.h"
#include "engine/ui/input/PointerHandlers.h"

namespace Quenlo::Vantrel {

/// Tells sideways drags from taps on an area of the UI, as a carousel needs. Lengths are in pixels.
class SwipeDetector final : public Engine::Component, public Engine::IPressHandler, public Engine::IDragHandler {
    QN_TYPE(SwipeDetector, Component);

    /// True for a drag to the left.
    Event<bool> OnDragEnded;
    /// A release that is not far to either side of its press, however far above or below.
    Event<Vector2> OnDragEndedUnderThreshold;

    void WhenReleased(const Engine::PointerEvent& pointer) override;
    void WhenDragEnded(const Engine::PointerEvent& pointer) override;

    static void Describe(FieldTable<SwipeDetector>& table);

private:
    float dragThreshold = 60;
};

/// Reports presses and taps on its object, with their screen positions. Taps are timed in real time.
class TouchDetectorComponent final : public Engine::Component, public Engine::IPressHandler {
    QN_TYPE(TouchDetectorComponent, Component);

    Event<Vector2> OnTouchBeganDetected;
    Event<Vector2> OnTouchEndedDetected;
    Event<Vector2> OnTapped;

    void WhenPressed(const Engine::PointerEvent& pointer) override;
    void WhenReleased(const Engine::PointerEvent& pointer) override;

    static void Describe(FieldTable<TouchDetectorComponent>& table);

private:
    float maxTimeInSecondsToTap = 0.25f;
    double downTime = 0;
};

} // namespace Quenlo::Vantrel
