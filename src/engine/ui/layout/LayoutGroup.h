#pragma once

#include "engine/ui/Alignment.h"
#include "engine/ui/layout/LayoutController.h"
#include "engine/ui/layout/LayoutItem.h"

namespace Quenlo::Engine {

/// Places the rectangles of its object's active children.
class LayoutGroup : public LayoutController, public IPreferredSize {
    QN_TYPE(LayoutGroup, LayoutController);

    /// Left, bottom, right and top.
    Vector4 Padding;
    Alignment ChildAlignment = Alignment::Center;

    static void Describe(FieldTable<LayoutGroup>& table);

protected:
    std::span<LayoutItem> GetItems();

    float GetPadding(RectAxis axis) const { return Padding[axis] + Padding[axis + 2]; }
    float GetRoom(RectAxis axis) const { return GetRectTransform().GetSize()[axis] - GetPadding(axis); }
    /// From the left or top edge to aligned content of that length.
    float GetInset(RectAxis axis, float contentLength) const;

private:
    std::vector<LayoutItem> items;
    std::optional<uint32_t> structureVersion;
};

} // namespace Quenlo::Engine
