/*
 * Round-trips samples through PackSamples and UnpackSamples to bound the loss and the packed size,
 * and checks that a truncated packet is refused.
 */
#include "engine/codec/PackedSamples.h"

#include "core/errors/Exceptions.h"

#include <gtest/gtest.h>

#include <random>

namespace Quenlo::Engine {
namespace {

std::vector<int16_t> MakeNoise(int peak, size_t count) {
    std::mt19937 random;
    std::vector<int16_t> samples(count);
    // The generator keeps its default seed, so runs repeat. The range reaches one below -peak so
    // that INT16_MAX covers all of int16_t, down to -32768.
    std::ranges::generate(samples, [&] { return std::uniform_int_distribution(-peak - 1, peak)(random); });
    return samples;
}

TEST(PackedSamplesTest, TheErrorIsAThousandthOfThePeakAtAnyLoudnessAndLength) {
    // Integer division sets the tolerance: peaks 0 and 511 must come back exactly, 4095 within 4
    // and 32767 within 32.
    for (const int peak : {0, 511, 4095, INT16_MAX}) {
        for (const size_t count : {0, 1, 64, 5001}) {
            const std::vector<int16_t> samples = MakeNoise(peak, count);
            const std::vector<int16_t> unpacked = UnpackSamples(PackSamples(samples));
            ASSERT_EQ(unpacked.size(), count);
            for (size_t index = 0; index < count; ++index)
                ASSERT_NEAR(unpacked[index], samples[index], peak / 1000) << "peak " << peak << " at " << index;
        }
    }
}

TEST(PackedSamplesTest, AToneShrinksToAThirdAndIsRefusedWhenCutOff) {
    std::vector<int16_t> tone(4410);
    for (size_t index = 0; index < tone.size(); ++index)
        tone[index] = static_cast<int16_t>(INT16_MAX * std::sin(static_cast<double>(index) * 0.05));
    const std::vector<std::byte> packed = PackSamples(tone);

    // 4410 samples take 8820 bytes, so the packed tone must stay below 2940.
    EXPECT_LT(packed.size(), std::span(tone).size_bytes() / 3);
    for (size_t index = 0; const int16_t sample : UnpackSamples(packed))
        ASSERT_NEAR(sample, tone[index++], INT16_MAX / 1000);
    EXPECT_THROW(UnpackSamples(std::span(packed).first(packed.size() - 1)), FormatException);
}

} // namespace
} // namespace Quenlo::Engine
