#pragma once

#include "engine/ui/layout/LayoutGroup.h"

namespace Quenlo::Engine {

enum class LayoutDirection { Row, Column };

/// Lines its children up from left to right or from top to bottom.
class LinearLayout : public LayoutGroup {
    QN_TYPE(LinearLayout, LayoutGroup);

    LayoutDirection Direction = LayoutDirection::Row;
    float Spacing = 0;
    /// Children get their preferred length along the line instead of keeping their own. Spare room goes to the
    /// flexible ones; when there is too little, all shrink in proportion.
    bool SizeChildren = false;
    /// Children take the full height of a row, or the full width of a column.
    bool StretchChildren = false;

    void Arrange(RectAxis axis) override;
    float GetPreferredLength(RectAxis axis) override;

    static void Describe(FieldTable<LinearLayout>& table);

private:
    bool RunsAlong(RectAxis axis) const { return (Direction == LayoutDirection::Row) == (axis == Horizontal); }
    float GetWantedLength(const LayoutItem& item, RectAxis axis) const;
    float GetTotalSpacing();
    void ArrangeAlong(RectAxis axis);
    void ArrangeAcross(RectAxis axis);
};

} // namespace Quenlo::Engine
