#pragma once

#include "core/math/Scalars.h"
#include "engine/scene/Time.h"

#include <optional>

namespace Quenlo::Vantrel {

/// Averages the frame rate over stretches of unscaled time.
class FrameRateMeter {
public:
    /// Call once a frame. Gives the frames per second each time that a stretch of that many seconds is over.
    std::optional<int> CountFrame(float seconds) {
        elapsedTime += Engine::Time::GetUnscaledDeltaTime();
        ++framesCount;
        if (elapsedTime < seconds)
            return std::nullopt;
        const float averageFps = static_cast<float>(framesCount) / elapsedTime;
        *this = {};
        return RoundToInt(averageFps);
    }

private:
    float elapsedTime = 0;
    int framesCount = 0;
};

} // namespace Quenlo::Vantrel
