/*
 * Tests that the random source repeats for a given seed, keeps to its ranges and takes every
 * process-wide source from one seed.
 */
#include "core/random/Random.h"

#include "core/errors/Exceptions.h"
#include "core/text/Guid.h"

#include <gmock/gmock.h>

#include <climits>

namespace Quenlo {

TEST(Random, MatchesThePublishedSequence) {
    Random random(1234567);
    EXPECT_EQ(random.NextBits(), 6457827717110365317u);
    EXPECT_EQ(random.NextBits(), 3203168211198807973u);
}

TEST(Random, DrawsCoverTheirRangeAndStayInside) {
    Random random(1);
    std::set<int> integers;
    std::set<int> wholeParts;
    std::set<std::string> orders;
    for (int draw = 0; draw < 500; ++draw) {
        // The upper bound is left out, so 2 is never drawn.
        integers.insert(random.Next(-2, 2));
        // The bounds may come in either order. The cast cuts off the fraction, so whole parts of
        // 2, 3 and 4 cover everything from 2 up to 5.
        wholeParts.insert(static_cast<int>(random.Range(5, 2)));
        std::string letters = "abc";
        random.Shuffle(letters);
        orders.insert(letters);
    }
    EXPECT_THAT(integers, testing::ElementsAre(-2, -1, 0, 1));
    EXPECT_THAT(wholeParts, testing::ElementsAre(2, 3, 4));
    // Three letters have 3 × 2 × 1 = 6 orders, and all must turn up.
    EXPECT_EQ(orders.size(), 6u);
    // The width of this range does not fit in an int.
    EXPECT_NE(random.Next(INT_MIN, INT_MAX), random.Next(INT_MIN, INT_MAX));
    // An empty range gives its bound instead of an error.
    EXPECT_EQ(random.Next(7, 7), 7);
    EXPECT_THROW(random.Next(-1), ArgumentOutOfRangeException);
}

TEST(Random, ProcessSeedDecidesEverySource) {
    const auto drawFromAll = [](std::uint64_t seed) {
        Random::SetProcessSeed(seed);
        return std::set{std::to_string(Random::Shared().NextBits()), std::to_string(Random::ForStream("a").NextBits()),
                        std::to_string(Random::ForStream("b").NextBits()), Guid::NewGuid().ToString(),
                        Guid::NewGuid().ToString()};
    };
    std::set<std::string> draws = drawFromAll(1);
    // Setting the seed again must also restart sources already in use, or these draws would carry
    // on from the first ones.
    EXPECT_EQ(drawFromAll(1), draws);
    draws.merge(drawFromAll(2));
    // Five draws for each of two seeds make ten only if no source repeats another.
    EXPECT_EQ(draws.size(), 10u);
}

} // namespace Quenlo
