/*
 * Checks the slot arithmetic of a row of items without any scene. Three items lie in a plain line,
 * 2, 3, 4, and cannot rotate, while four form a ring: after a turn to the right, items 0 and 1
 * take slots 3 and 4 and the other two go round to 1 and 2.
 */
#include "screens/character_selection/ShowcaseRow.h"

#include <gtest/gtest.h>

#include <vector>

namespace Quenlo::Vantrel {
namespace {

using enum ShowcaseRow::Direction;

std::vector<int> GetSlots(const ShowcaseRow& row, ShowcaseRow::Direction direction) {
    std::vector<int> slots;
    for (int item = 0; item < row.Count; ++item)
        slots.push_back(row.GetSlot(item, 2, direction));
    return slots;
}

TEST(ShowcaseRowTest, ThreeSkinsStopAtTheEndsAndFourGoRound) {
    const ShowcaseRow three{.Count = 3};
    EXPECT_FALSE(three.CanRotate(Right));
    EXPECT_EQ(GetSlots(three, Left), (std::vector{2, 3, 4}));

    ShowcaseRow four{.Count = 4};
    ASSERT_TRUE(four.CanRotate(Right));
    four.Rotate(Right);
    EXPECT_EQ(GetSlots(four, Right), (std::vector{3, 4, 1, 2}));
    four.Rotate(Left);
    EXPECT_EQ(GetSlots(four, Left), (std::vector{2, 3, 0, 1}));
}

} // namespace
} // namespace Quenlo::Vantrel
