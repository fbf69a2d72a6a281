/*
 * Keeps a graphic's mesh in two stages: built in its own rectangle, then placed on the canvas.
 * Each stage is redone only when what it depends on has changed, and a rebuild forces a new
 * placing.
 */
#include "engine/ui/graphics/Graphic.h"

#include "core/errors/Guarded.h"
#include "engine/render/assets/Material.h"
#include "engine/ui/graphics/MeshModifier.h"

namespace Quenlo::Engine {

const UiMesh& Graphic::GetMesh() {
    const Rect area = GetRectTransform().GetRect();
    if (!isMeshStale && area == meshArea)
        return mesh;
    // Cleared before building, so a mark set during the build still counts for the next call.
    isMeshStale = false;
    meshArea = area;
    placedAt.reset();

    mesh.Clear();
    mesh.UsePaint({.Surface = material});
    BuildMesh(mesh, area, color * shade);
    // Modifiers come after the build, and each works on what the one before it left.
    for (const std::unique_ptr<Component>& component : GetOwner().GetAllComponents())
        if (auto* modifier = dynamic_cast<MeshModifier*>(component.get()); modifier && modifier->IsActiveAndEnabled())
            modifier->ModifyMesh(mesh);
    return mesh;
}

bool Graphic::UpdatePlacedMesh(const Placement& placement) {
    // Must come before the comparison, because a rebuild resets placedAt.
    GetMesh();
    if (placedAt == placement)
        return false;
    // Recorded before placing, so a placement that throws is not tried again until something
    // changes.
    placedAt = placement;
    Guarded([&] { placedMesh.Place(mesh, placement); });
    return true;
}

void Graphic::WhenFieldsChanged() {
    UiComponent::WhenFieldsChanged();
    MarkMeshDirty();
}

void Graphic::Describe(FieldTable<Graphic>& table) {
    table.Field("color", &Graphic::color);
    table.Field("material", &Graphic::material);
    table.Field("raycastTarget", &Graphic::IsRaycastTarget);
}

} // namespace Quenlo::Engine
