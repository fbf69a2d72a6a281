/*
 * Fixes the conventions of rotations, curves and easings with hand-checked values, including
 * directions that define no unique rotation.
 */
#include "core/fields/Enums.h"
#include "core/math/Curve.h"
#include "core/math/Easing.h"
#include "core/math/Rotations.h"
#include "support/VectorMatchers.h"

namespace Quenlo {
namespace {

TEST(Rotations, AreLeftHandedAndTurnAboutZThenXThenY) {
    EXPECT_THAT(FromEuler({0, 90, 0}) * Axis::Forward, IsNear(1, 0, 0));
    // Right turns to up about Z, to forward about X and back to right about Y; another order would
    // end elsewhere.
    EXPECT_THAT(FromEuler({90, 90, 90}) * Axis::Right, IsNear(1, 0, 0));
    // Angles come back between 0 and 360, so -30 becomes 330 and -100 becomes 260.
    EXPECT_THAT(ToEuler(FromEuler({-30, -100, 20})), IsNear(330, 260, 20));
    // Looking straight down, Y and Z turn about the same line, so only their difference, 50 - 20 =
    // 30, is kept.
    EXPECT_THAT(ToEuler(FromEuler({90, 50, 20})), IsNear(90, 30, 0));
    EXPECT_THAT(ToEuler(LookRotation({1, 0, 1})), IsNear(0, 45, 0));
    EXPECT_FLOAT_EQ(SignedAngle(Axis::Forward, -Axis::Right, Axis::Up), -90);
}

TEST(Rotations, SurviveDegenerateDirections) {
    EXPECT_THAT(LookRotation({}) * Axis::Forward, IsNear(0, 0, 1));
    EXPECT_THAT(LookRotation(Axis::Up) * Axis::Forward, IsNear(0, 1, 0));
    EXPECT_THAT(FromToRotation(Axis::Forward, -Axis::Forward) * Axis::Forward, IsNear(0, 0, -1));
}

TEST(Curve, FollowsItsSlopesAndClampsOutsideItsKeys) {
    const Curve line = Curve::Linear(1, 10, 3, 20);
    // The slope is 5 per unit, so half a unit past the first key gives 10 + 2.5.
    EXPECT_FLOAT_EQ(line.Evaluate(1.5f), 12.5f);
    EXPECT_EQ(line.Evaluate(-5), 10);
    EXPECT_EQ(line.Evaluate(9), 20);
    // Keys without slopes are flat at both ends: 3 × 0.0625 - 2 × 0.015625 = 0.15625.
    EXPECT_FLOAT_EQ((Curve{{{0, 0}, {1, 1}}}.Evaluate(0.25f)), 0.15625f);
}

TEST(Easing, NoKindButStepJumps) {
    constexpr int Steps = 1000;
    // Over a thousandth of the way, 0.02 allows a slope of up to 20 but no jump.
    for (const Easing easing : EnumValues<Easing>())
        for (int step = 0; step < Steps && easing != Easing::Step; ++step)
            ASSERT_NEAR(Ease(easing, float(step) / Steps), Ease(easing, float(step + 1) / Steps), 0.02f)
                << EnumName(easing);
}

} // namespace
} // namespace Quenlo
