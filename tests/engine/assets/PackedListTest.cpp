/*
 * Lists of numbers are packed by a layout, carried through an encoded document and read back. The
 * layout gives the kind of number, how many make up an item and the step that floats are rounded
 * to.
 */
#include "engine/assets/loading/PackedList.h"

#include "core/json/Json.h"
#include "core/math/Color.h"

#include <gmock/gmock.h>

namespace Quenlo::Engine {
namespace {

using enum ListLayout::Number;
using testing::ElementsAre;

template <class Item>
std::vector<Item> PackAndRead(const std::vector<Item>& list, const ListLayout& layout) {
    const JsonValue packed = PackList(WriteValue(ValueOf(list), DocumentForm::Content).AsBytes(), layout);
    const JsonValue document = JsonValue::Members{{"lists", JsonValue::Array(1, packed)}};
    return FromContent<std::vector<Item>>(DecodeDocument(document.Encode())["lists"].AsArray().at(0));
}

TEST(PackedList, KeepsIntegersExactAndRoundsFloatsToItsStep) {
    // The jump from 63 to the largest 32-bit value and back to 0 covers the widest differences
    // between neighbours.
    const std::vector<uint32_t> indices{0, 63, 127, 63, 0xffffffff, 0};
    EXPECT_EQ(PackAndRead(indices, {UInt32}), indices);
    const std::vector<PackedColor> colors{{0, 255, 1, 128}, {255, 0, 1, 127}};
    EXPECT_EQ(PackAndRead(colors, {Byte, 4}), colors);
    // With a step of 0.25, 0.3 is 1.2 steps and becomes 0.25, 0.4 is 1.6 steps and becomes 0.5,
    // and 0.1 becomes 0.
    EXPECT_THAT(PackAndRead<Vector2>({{0.3f, -0.3f}, {-1e9f, 0.4f}, {0.1f, 120}}, {Float, 2, 0.25}),
                ElementsAre(Vector2(0.25f, -0.25f), Vector2(-1e9f, 0.5f), Vector2(0, 120)));
}

TEST(PackedList, RefusesWhatItCouldNotGiveBack) {
    EXPECT_THROW(PackAndRead<float>({1, std::nanf("")}, {Float}), ArgumentException);
    // Two numbers do not fill an item of three.
    EXPECT_THROW(PackAndRead<float>({1, 2}, {Float, 3}), ArgumentException);
}

} // namespace
} // namespace Quenlo::Engine
