/*
 * Checks which neighbours a portal gets from the unlocked eras and their order, written as
 * previous[current]next. In the order 1, 3, 2 with all unlocked, era 2 has 3 before it and goes
 * round to 1. With 3 locked it is skipped, and two eras form no ring, so nothing follows 2.
 */
#include "screens/hub/PortalConfig.h"

#include "core/errors/Exceptions.h"

#include <gtest/gtest.h>

namespace Quenlo::Vantrel {
namespace {

using Engine::AssetReference;

TEST(PortalConfigTest, ThreeUnlockedErasFormARingAndTwoDoNot) {
    PortalConfig config;
    for (const char* gem : {"1", "2", "3"})
        config.PortalConfigs.push_back({.EraGem = AssetReference(gem)});
    const auto getGems = [&](int era, const std::vector<int>& unlocked, const std::vector<int>& order) {
        const auto [portal, previous, next] = config.GetConfigForEra(era, unlocked, order);
        return previous.RuntimeKey() + "[" + portal.EraGem.RuntimeKey() + "]" + next.RuntimeKey();
    };
    EXPECT_EQ(getGems(1, {1, 2, 3}, {1, 2, 3}), "3[1]2");
    EXPECT_EQ(getGems(2, {1, 2, 3}, {1, 3, 2}), "3[2]1");
    EXPECT_EQ(getGems(2, {1, 2}, {1, 3, 2}), "1[2]");
    EXPECT_EQ(getGems(1, {1}, {1, 2, 3}), "[1]");
    EXPECT_THROW(getGems(3, {1, 2}, {1, 2}), ArgumentOutOfRangeException);
    // Era 1 itself is valid here, but its neighbour 4 has no entry among the three configs, which
    // also throws.
    EXPECT_THROW(getGems(1, {1, 4}, {1, 4}), ArgumentOutOfRangeException);
}

} // namespace
} // namespace Quenlo::Vantrel
