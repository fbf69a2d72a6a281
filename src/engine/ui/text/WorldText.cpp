/*
 * Builds the mesh of a rich text when it is first submitted after a change, then draws the kept
 * layers with the object's current matrix. Moving the object therefore needs no new mesh.
 */
#include "engine/ui/text/WorldText.h"

#include "engine/scene/SceneObject.h"

namespace Quenlo::Engine {

Bounds WorldText::GetBounds() const {
    // Generous, since a text may run over its box.
    const Vector2 reach = boxSize + GetFormat().Size;
    // The full size counts on each side of the centre: a box 4 wide with a `Size` of 1 gives -5 to
    // 5, while the box ends at -2 and 2.
    return Bounds{Vector3(-reach, 0), Vector3(reach, 0)}.Transformed(GetOwner().GetLocalToWorld());
}

void WorldText::Submit(DrawList& list) {
    if (std::exchange(isMeshStale, false)) {
        mesh.Clear();
        AddTextTo(mesh, Rect::FromCorners(-boxSize / 2.0f, boxSize / 2.0f), Color::White, GetSharedMaterial());
        placedMesh.Place(mesh, {});
    }
    DrawOptions options = GetDrawOptions();
    options.ToWorld = GetOwner().GetLocalToWorld();
    for (const PlacedMesh::Layer& layer : placedMesh.GetLayers()) {
        options.MainTexture = layer.Paint.Picture.get();
        if (layer.Paint.Surface)
            list.AddTriangles(layer.Vertices, layer.Indices, *layer.Paint.Surface, options);
    }
}

void WorldText::WhenFieldsChanged() {
    Renderer::WhenFieldsChanged();
    WhenRestyled();
}

void WorldText::Describe(FieldTable<WorldText>& table) {
    table.Field("boxSize", &WorldText::boxSize);
    table.Inherit<RichText>();
}

} // namespace Quenlo::Engine
