/*
 * Keeps the list of children to lay out and works out where aligned content starts.
 */
#include "engine/ui/layout/LayoutGroup.h"

namespace Quenlo::Engine {

std::span<LayoutItem> LayoutGroup::GetItems() {
    const SceneObject& object = GetOwner();
    // The list is rebuilt only when the structure version changes, and on the first call, when
    // none is stored. Keeping the items also keeps the places they remember.
    if (std::exchange(structureVersion, object.GetStructureVersion()) == object.GetStructureVersion())
        return items;
    items.clear();
    for (const std::unique_ptr<SceneObject>& child : object.GetChildren())
        if (const Ref<RectTransform> rect = child->GetComponent<RectTransform>(); rect && child->IsActiveSelf())
            if (const LayoutItem item(*rect); !item.IsIgnored())
                items.push_back(item);
    return items;
}

float LayoutGroup::GetInset(RectAxis axis, float contentLength) const {
    // Vertical insets count from the top, so the top padding leads there.
    const float leadingPadding = axis == Horizontal ? Padding.x : Padding.w;
    return leadingPadding + (GetRoom(axis) - contentLength) * GetLeadingShare(ChildAlignment)[axis];
}

void LayoutGroup::Describe(FieldTable<LayoutGroup>& table) {
    table.Field("padding", &LayoutGroup::Padding);
    table.Field("childAlignment", &LayoutGroup::ChildAlignment);
}

} // namespace Quenlo::Engine
