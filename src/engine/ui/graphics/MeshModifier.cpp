/*
 * Marks the graphic on the same object for rebuilding when a modifier's fields change; without a
 * graphic, nothing happens.
 */
#include "engine/ui/graphics/MeshModifier.h"

#include "engine/ui/graphics/Graphic.h"

namespace Quenlo::Engine {

void MeshModifier::WhenFieldsChanged() {
    UiComponent::WhenFieldsChanged();
    MarkMeshDirty();
}

void MeshModifier::MarkMeshDirty() {
    if (const Ref<Graphic> graphic = GetOwner().GetComponent<Graphic>())
        graphic->MarkMeshDirty();
}

} // namespace Quenlo::Engine
