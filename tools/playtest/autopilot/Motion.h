#pragma once

#include "core/math/Vectors.h"

#include <optional>
#include <vector>

namespace Quenlo::Playtest {

/// How a thing moves, learnt from watching it, in the space of the `Route`. It is trusted to keep its speed along the
/// road and downwards. Sideways it is going to stop soon, unless it has been seen to turn back: then it retraces its
/// way.
class Motion {
public:
    /// It has moved that far since the last look.
    void Observe(const Vector3& shift, float seconds);

    /// How far it will have moved.
    Vector3 Foresee(float seconds) const;

private:
    struct Mark {
        float Time = 0;
        float X = 0;
    };

    void NoteSidewaysSpeed(float speed, float time);
    /// The time at which it was where it is going to be; none while too little has been seen.
    std::optional<float> FindEarlierPass(float time) const;
    float GetXAt(float time) const;

    /// Averaged over the last interval.
    Vector3 velocity;
    Mark now;
    /// Empty until it first moves sideways.
    std::vector<Mark> marks;
    std::vector<float> turnTimes;
    /// When it last moved sideways, and how fast.
    float movingTime = 0;
    float movingSpeed = 0;
};

} // namespace Quenlo::Playtest
