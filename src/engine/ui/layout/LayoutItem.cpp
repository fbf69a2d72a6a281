/*
 * Looks up once which components decide an object's size, then answers from them and places the
 * rectangle. The pointers are kept without ownership, so an item must be dropped once those
 * components change.
 */
#include "engine/ui/layout/LayoutItem.h"

#include "engine/ui/layout/LayoutElement.h"
#include "engine/ui/layout/LayoutGroup.h"

namespace Quenlo::Engine {

LayoutItem::LayoutItem(RectTransform& rect) : rect(&rect) {
    // A layout group replaces whatever was found before it, while any other content is taken only
    // if nothing was found yet, so the order of components does not let a graphic beat a group.
    for (const std::unique_ptr<Component>& component : rect.GetOwner().GetAllComponents()) {
        if (!component->IsEnabled())
            continue;
        if (const auto* found = dynamic_cast<const LayoutElement*>(component.get()))
            element = found;
        else if (auto* group = dynamic_cast<LayoutGroup*>(component.get()))
            content = group;
        else if (!content)
            content = dynamic_cast<IPreferredSize*>(component.get());
    }
}

bool LayoutItem::IsIgnored() const {
    return element && element->IgnoreLayout;
}

float LayoutItem::GetFlexibility() const {
    return element ? element->Flexibility : 0;
}

float LayoutItem::GetPreferredLength(RectAxis axis) const {
    // Tests whether a length is given, not its value, so 0 counts.
    if (element)
        if (const std::optional<float>& given = axis == Horizontal ? element->PreferredWidth : element->PreferredHeight)
            return *given;
    return content ? content->GetPreferredLength(axis) : GetLength(axis);
}

void LayoutItem::Place(RectAxis axis, float inset, float length) {
    if (const Vector2 place(inset, length); std::exchange(places[axis], place) != place)
        rect->PlaceFromStart(axis, inset, length);
}

} // namespace Quenlo::Engine
