/*
 * Sets the object's own rectangle to its layout item's preferred length on each axis that is
 * switched on.
 */
#include "engine/ui/layout/SizeFitter.h"

namespace Quenlo::Engine {

void SizeFitter::Arrange(RectAxis axis) {
    if (!(axis == Horizontal ? FitWidth : FitHeight))
        return;
    // Kept between passes and built again once the owner's structure version differs.
    if (!item || structureVersion != GetOwner().GetStructureVersion()) {
        item.emplace(GetRectTransform());
        structureVersion = GetOwner().GetStructureVersion();
    }
    GetRectTransform().SetLength(axis, item->GetPreferredLength(axis));
}

void SizeFitter::Describe(FieldTable<SizeFitter>& table) {
    table.Field("fitWidth", &SizeFitter::FitWidth);
    table.Field("fitHeight", &SizeFitter::FitHeight);
}

} // namespace Quenlo::Engine
