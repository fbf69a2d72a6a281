/*
 * Turns a series of observed shifts into a velocity and, once there is sideways movement, a trail
 * of timed x positions with the moments of turning. A prediction starts from the velocity, then
 * takes its sideways part from the trail instead if an earlier pass can be found there.
 */
#include "playtest/autopilot/Motion.h"

#include <algorithm>

namespace Quenlo::Playtest {
namespace {

/// In units a second. Anything quicker has been put somewhere else, and anything slower stands still.
constexpr float FastestMover = 80;
constexpr float SlowestMover = 0.05f;
/// In seconds: how long a swerve or a rise goes on.
constexpr float SwerveSeconds = 0.5f;
/// What rests for longer is not swinging.
constexpr float LongestRest = 0.6f;

} // namespace

void Motion::Observe(const Vector3& shift, float seconds) {
    // A zero interval ends up here too, so the division below is never by zero.
    if (glm::length(shift) >= FastestMover * seconds) {
        *this = {};
        return;
    }
    velocity = shift / seconds;
    if (std::abs(velocity.x) >= SlowestMover) {
        // Has to come before the clock moves on: the first mark is then the place before this
        // shift, and the trail has two marks from the start.
        NoteSidewaysSpeed(velocity.x, now.Time + seconds / 2);
    } else if (now.Time - movingTime > LongestRest) {
        marks.clear();
        turnTimes.clear();
    }
    now = {now.Time + seconds, now.X + shift.x};
    if (!marks.empty())
        marks.push_back(now);
}

void Motion::NoteSidewaysSpeed(float speed, float time) {
    if (marks.empty())
        marks.push_back(now);
    else if (speed * movingSpeed < 0)
        turnTimes.push_back(glm::mix(movingTime, time, movingSpeed / (movingSpeed - speed)));
    movingTime = time;
    movingSpeed = speed;
}

Vector3 Motion::Foresee(float seconds) const {
    const float swerve = std::min(seconds, SwerveSeconds);
    Vector3 shift = velocity * Vector3(swerve, velocity.y < 0 ? seconds : swerve, seconds);
    if (const std::optional<float> pass = FindEarlierPass(now.Time + seconds))
        shift.x = GetXAt(*pass) - now.X;
    return shift;
}

std::optional<float> Motion::FindEarlierPass(float time) const {
    if (turnTimes.empty())
        return std::nullopt;
    const float lastTurn = turnTimes.back();
    float sinceTurn = time - lastTurn;
    if (turnTimes.size() > 1)
        sinceTurn = std::abs(std::remainder(sinceTurn, 2 * (lastTurn - turnTimes[turnTimes.size() - 2])));
    // With turns at 1 and 3 a full swing takes 4, so time 8, which is 5 after the last turn, folds
    // to 1 and gives time 2.
    const float pass = lastTurn - sinceTurn;
    return pass >= marks.front().Time ? std::optional(pass) : std::nullopt;
}

float Motion::GetXAt(float time) const {
    // Leaving both end marks out of the search ensures a neighbour on either side.
    const auto after = std::ranges::lower_bound(marks.begin() + 1, marks.end() - 1, time, {}, &Mark::Time);
    const Mark& before = *std::prev(after);
    return glm::mix(before.X, after->X, (time - before.Time) / (after->Time - before.Time));
}

} // namespace Quenlo::Playtest
