/*
 * A stereo mix that is too loud for a while goes through the limiter in one piece, and the left
 * channel is then measured before, during and after the overload.
 */
#include "engine/audio/Limiter.h"

#include "support/SoundMeasures.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace Quenlo::Engine {
namespace {

TEST(Limiter, HoldsBackOnlyWhatIsTooLoud) {
    // A steady tone, and from 0.5 s to 0.8 s another that overloads the mix at once, on one side.
    constexpr double Seconds = 2;
    const Cook::Samples steady = MakeTone(400, Seconds, 0.4f);
    const Cook::Samples loud = MakeTone(900, Seconds, 2.5f);
    std::vector<float> mix;
    for (size_t index = 0; index < steady.size(); ++index) {
        const double time = double(index) / double(steady.size()) * Seconds;
        mix.insert(mix.end(), {steady[index], steady[index] + (time > 0.5 && time < 0.8 ? loud[index] : 0)});
    }
    Limiter limiter;
    limiter.Apply(mix);

    Cook::Samples left;
    for (size_t index = 0; index < mix.size(); index += 2)
        left.push_back(mix[index]);
    // Holds from the first loud sample on, so the gain cannot lag behind the overload.
    EXPECT_LE(std::ranges::max(mix), Limiter::Ceiling * 1.001f);
    EXPECT_GE(std::ranges::min(mix), -Limiter::Ceiling * 1.001f);
    EXPECT_NEAR(MeasureTone(Between(left, 0.1, 0.4), 400), 0.4, 0.001);
    // The right side peaks at 0.4 + 2.5 = 2.9, and the gain that brings it down to the ceiling
    // applies to the left too.
    EXPECT_NEAR(MeasureTone(Between(left, 0.55, 0.75), 400), 0.4 * Limiter::Ceiling / 2.9, 0.02) << "both sides alike";
    EXPECT_NEAR(MeasureTone(Between(left, 1.6, 1.9), 400), 0.4, 0.002);
}

} // namespace
} // namespace Quenlo::Engine
