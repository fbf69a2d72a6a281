/*
 * Works out a scroll position from a finger's travel or, once it is let go, from the speed it left
 * behind. While held, `Pull` sets the position and `Advance` only measures speed; after release,
 * `Advance` glides within the range or springs back from beyond it. `Range` must be up to date
 * before either is called.
 */
#include "engine/ui/controls/ScrollMotion.h"

#include <algorithm>
#include <cmath>

namespace Quenlo::Engine {

namespace {

// Rates are per second.
constexpr float Friction = 2.4f;
constexpr float SpringRate = 16;
constexpr float VelocityTracking = 25;
constexpr float Stretchiness = 0.55f;
constexpr float RestingSpeed = 8;
constexpr float RestingDistance = 0.1f;

} // namespace

void ScrollMotion::Grab() {
    isHeld = true;
    velocity = 0;
    grabPosition = previousPosition = position;
}

// Travel beyond an end is damped: with a range of 1000 and a view of 400, a wanted 1100 gives
// about 1048.
void ScrollMotion::Pull(float travel, float viewLength) {
    const float wanted = grabPosition + travel;
    const float beyond = GetOverstretch(wanted);
    position =
        wanted - beyond + beyond * Stretchiness / (1 + std::abs(beyond) * Stretchiness / std::max(viewLength, 1.0f));
}

void ScrollMotion::Advance(float seconds) {
    if (seconds <= 0) {
        return;
    }
    if (isHeld) {
        const float measured = (position - previousPosition) / seconds;
        // The exponential weight smooths the measured speed over time rather than over frames.
        velocity = std::lerp(measured, velocity, std::exp(-VelocityTracking * seconds));
        previousPosition = position;
    } else if (GetOverstretch(position) != 0) {
        SpringBack(seconds);
    } else {
        Glide(seconds);
    }
}

void ScrollMotion::JumpTo(float newPosition) {
    // Moves the grab point along, so that the next `Pull` does not undo the jump.
    grabPosition += newPosition - position;
    position = previousPosition = newPosition;
    velocity = 0;
}

float ScrollMotion::GetOverstretch(float at) const {
    return at - std::clamp(at, 0.0f, Range);
}

void ScrollMotion::Glide(float seconds) {
    const float slowed = velocity * std::exp(-Friction * seconds);
    // The exact distance covered while the speed decays, so frame length does not change the path.
    position += (velocity - slowed) / Friction;
    velocity = std::abs(slowed) < RestingSpeed ? 0 : slowed;
}

// A critically damped spring, solved exactly.
void ScrollMotion::SpringBack(float seconds) {
    const float stretch = GetOverstretch(position);
    const float end = std::clamp(position, 0.0f, Range);
    const float push = velocity + SpringRate * stretch;
    const float decay = std::exp(-SpringRate * seconds);
    position = end + (stretch + push * seconds) * decay;
    velocity = (velocity - SpringRate * push * seconds) * decay;
    if (std::abs(position - end) < RestingDistance && std::abs(velocity) < RestingSpeed) {
        JumpTo(end);
    }
}

} // namespace Quenlo::Engine
