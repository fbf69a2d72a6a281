/*
 * Feeds a Motion thirty looks at a moving thing and compares what it foresees with where the thing
 * really goes.
 */
#include "playtest/autopilot/Motion.h"

#include <gtest/gtest.h>

#include <functional>

namespace Quenlo::Playtest {
namespace {

constexpr float Interval = 0.1f;

/// Watches a thing from time 0 to 3.
Motion Watch(const std::function<Vector3(float)>& placeAt) {
    // Each look passes on the distance moved since the last one, not a place, so Foresee also
    // answers with a distance from the present place.
    Motion motion;
    for (int look = 1; look <= 30; ++look)
        motion.Observe(placeAt(look * Interval) - placeAt((look - 1) * Interval), Interval);
    return motion;
}

TEST(Motion, ForeseesASwingThroughItsTurns) {
    // A swing takes about 2.1 seconds, so the watch covers nearly one and a half.
    const auto placeAt = [](float time) { return Vector3(0.5f + 1.25f * std::sin(3 * time + 1), 0, -8 * time); };
    const Motion motion = Watch(placeAt);
    for (const float ahead : {0.f, 0.35f, 1.f, 2.f})
        EXPECT_LT(glm::distance(placeAt(3) + motion.Foresee(ahead), placeAt(3 + ahead)), 0.05f) << ahead;
}

TEST(Motion, ExpectsNothingOfWhatHasStoppedOrWasPutSomewhereElse) {
    const auto hop = [](float time) { return Vector3(1.25f * glm::smoothstep(2.1f, 2.7f, time), 0, 0); };
    // The jump of 120 falls within the very last look, between 2.9 and 3.0.
    const auto reuse = [](float time) { return Vector3(0, 0, time > 2.95f ? 120 : 0); };
    EXPECT_EQ(Watch(hop).Foresee(1), Vector3());
    EXPECT_EQ(Watch(reuse).Foresee(1), Vector3());
}

} // namespace
} // namespace Quenlo::Playtest
