/*
 * Describes the group's fields by name, without range checks; CanvasContents clamps Alpha when it
 * reads it.
 */
#include "engine/ui/canvas/CanvasGroup.h"

namespace Quenlo::Engine {

void CanvasGroup::Describe(FieldTable<CanvasGroup>& table) {
    table.Field("alpha", &CanvasGroup::Alpha);
    table.Field("interactable", &CanvasGroup::Interactable);
    table.Field("blocksRaycasts", &CanvasGroup::BlocksRaycasts);
}

} // namespace Quenlo::Engine
