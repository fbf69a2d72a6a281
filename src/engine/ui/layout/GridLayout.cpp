/*
 * Turns an item's index into a column and a row and places it, one axis at a time. The column
 * count comes from the setting or from the present width, and the rows follow from it.
 */
#include "engine/ui/layout/GridLayout.h"

namespace Quenlo::Engine {

void GridLayout::Arrange(RectAxis axis) {
    const int columns = CountColumns();
    for (int index = 0; index < CountItems(); ++index) {
        const int row = index / columns;
        const int cell = axis == Horizontal ? index % columns : row;
        // Only the cells in this row count for its alignment: with 7 items in 3 columns, the last
        // row is aligned as one cell.
        const int cells = axis == Horizontal ? std::min(columns, CountItems() - row * columns) : CountRows();
        const float offset = static_cast<float>(cell) * (CellSize[axis] + Spacing[axis]);
        GetItems()[index].Place(axis, GetInset(axis, GetSpan(axis, cells)) + offset, CellSize[axis]);
    }
}

float GridLayout::GetPreferredLength(RectAxis axis) {
    const int columns = Columns > 0 ? std::min(Columns, CountItems()) : CountItems();
    return GetSpan(axis, axis == Horizontal ? columns : CountRows()) + GetPadding(axis);
}

int GridLayout::CountColumns() const {
    constexpr float Rounding = 0.001f;
    if (Columns > 0)
        return Columns;
    // The last cell needs no spacing after it, hence the extra one: room 320, cells of 100 and
    // spacing 10 give 330 / 110 = 3.
    const float fitting = (GetRoom(Horizontal) + Spacing.x) / std::max(CellSize.x + Spacing.x, 1.0f);
    return std::max(static_cast<int>(fitting + Rounding), 1);
}

float GridLayout::GetSpan(RectAxis axis, int cells) const {
    return cells > 0 ? static_cast<float>(cells) * (CellSize[axis] + Spacing[axis]) - Spacing[axis] : 0;
}

void GridLayout::Describe(FieldTable<GridLayout>& table) {
    table.Field("cellSize", &GridLayout::CellSize);
    table.Field("spacing", &GridLayout::Spacing);
    table.Field("columns", &GridLayout::Columns);
}

} // namespace Quenlo::Engine
