#pragma once

#include "engine/ui/layout/LayoutGroup.h"

namespace Quenlo::Engine {

/// Puts its children in equal cells, row by row from the top. A last row that is not full is aligned by itself.
class GridLayout : public LayoutGroup {
    QN_TYPE(GridLayout, LayoutGroup);

    Vector2 CellSize{100};
    Vector2 Spacing;
    /// At 0, as many as fit.
    int Columns = 0;

    void Arrange(RectAxis axis) override;
    float GetPreferredLength(RectAxis axis) override;

    static void Describe(FieldTable<GridLayout>& table);

private:
    int CountColumns() const;
    int CountItems() { return static_cast<int>(GetItems().size()); }
    int CountRows() { return (CountItems() + CountColumns() - 1) / CountColumns(); }
    float GetSpan(RectAxis axis, int cells) const;
};

} // namespace Quenlo::Engine
