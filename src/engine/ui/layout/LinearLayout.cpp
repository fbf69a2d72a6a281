/*
 * Lines items up along one axis and aligns or stretches them across the other. Measuring and
 * arranging both go through GetWantedLength, so they agree on what an item asks for.
 */
#include "engine/ui/layout/LinearLayout.h"

namespace Quenlo::Engine {

void LinearLayout::Arrange(RectAxis axis) {
    if (RunsAlong(axis))
        ArrangeAlong(axis);
    else
        ArrangeAcross(axis);
}

float LinearLayout::GetPreferredLength(RectAxis axis) {
    float length = RunsAlong(axis) ? GetTotalSpacing() : 0;
    for (const LayoutItem& item : GetItems()) {
        const float wanted = GetWantedLength(item, axis);
        // Lengths add up along the row or column; across it, the longest decides.
        length = RunsAlong(axis) ? length + wanted : std::max(length, wanted);
    }
    return length + GetPadding(axis);
}

float LinearLayout::GetWantedLength(const LayoutItem& item, RectAxis axis) const {
    const bool isSizedHere = RunsAlong(axis) ? SizeChildren : StretchChildren;
    return isSizedHere ? item.GetPreferredLength(axis) : item.GetLength(axis);
}

float LinearLayout::GetTotalSpacing() {
    return Spacing * std::max(static_cast<float>(GetItems().size()) - 1, 0.0f);
}

void LinearLayout::ArrangeAlong(RectAxis axis) {
    float wanted = 0;
    float flexibility = 0;
    for (const LayoutItem& item : GetItems()) {
        wanted += GetWantedLength(item, axis);
        flexibility += item.GetFlexibility();
    }

    const float room = std::max(GetRoom(axis) - GetTotalSpacing(), 0.0f);
    // Too little room shrinks all by the same factor: 400 wanted in 300 gives 0.75. A wanted
    // length above the room is above 0, so the division holds.
    const float squeeze = SizeChildren && wanted > room ? room / wanted : 1;
    // With 200 wanted in 300 and flexibilities 1 and 3, the bonus is 25, so the items gain 25 and
    // 75. The content then fills the room, and alignment has nothing left to shift.
    const float bonus = SizeChildren && wanted < room && flexibility > 0 ? (room - wanted) / flexibility : 0;
    float inset = GetInset(axis, wanted * squeeze + bonus * flexibility + GetTotalSpacing());
    for (LayoutItem& item : GetItems()) {
        const float length = GetWantedLength(item, axis) * squeeze + bonus * item.GetFlexibility();
        item.Place(axis, inset, length);
        inset += length + Spacing;
    }
}

// Each item is aligned by its own length, independently of the others.
void LinearLayout::ArrangeAcross(RectAxis axis) {
    for (LayoutItem& item : GetItems()) {
        const float length = StretchChildren ? GetRoom(axis) : item.GetLength(axis);
        item.Place(axis, GetInset(axis, length), length);
    }
}

void LinearLayout::Describe(FieldTable<LinearLayout>& table) {
    table.Field("direction", &LinearLayout::Direction);
    table.Field("spacing", &LinearLayout::Spacing);
    table.Field("sizeChildren", &LinearLayout::SizeChildren);
    table.Field("stretchChildren", &LinearLayout::StretchChildren);
}

} // namespace Quenlo::Engine
