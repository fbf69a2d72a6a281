#pragma once

#include "engine/ui/UiComponent.h"
#include "engine/ui/graphics/PlacedMesh.h"

namespace Quenlo::Engine {

/// Something that a canvas draws in a rectangle, and that touches can land on. An object has at most one.
/// Its mesh is built when it is next drawn after a change.
class Graphic : public UiComponent {
    QN_TYPE(Graphic, UiComponent);

    bool IsRaycastTarget = true;

    const Color& GetColor() const { return color; }
    void SetColor(const Color& value) { Change(color, value); }
    void SetAlpha(float alpha) { SetColor(color.WithAlpha(alpha)); }
    /// Multiplies the colour without changing it: how a control shows that it is pressed.
    void SetShade(const Color& value) { Change(shade, value); }

    /// Empty for the usual one.
    const std::shared_ptr<Material>& GetMaterial() const { return material; }
    void SetMaterial(const std::shared_ptr<Material>& value) { Change(material, value); }

    /// The point is in the rectangle's space.
    virtual bool IsHitAt(Vector2 point) const { return GetRectTransform().GetRect().Contains(point); }

    void MarkMeshDirty() { isMeshStale = true; }
    /// Up to date, and with the enabled modifiers of its object applied.
    const UiMesh& GetMesh();

    /// For the canvas. True when the placed mesh has changed.
    bool UpdatePlacedMesh(const Placement& placement);
    const PlacedMesh& GetPlacedMesh() const { return placedMesh; }

    void WhenFieldsChanged() override;
    static void Describe(FieldTable<Graphic>& table);

protected:
    /// Fills an empty mesh, whose paint is the graphic's material with no texture.
    virtual void BuildMesh(UiMesh& mesh, const Rect& area, const Color& tint) = 0;

    /// Stores a value that the mesh depends on.
    template <class T>
    void Change(T& field, const T& value) {
        if (field != value) {
            field = value;
            MarkMeshDirty();
        }
    }

private:
    Color color;
    Color shade;
    std::shared_ptr<Material> material;

    UiMesh mesh;
    Rect meshArea;
    bool isMeshStale = true;
    PlacedMesh placedMesh;
    /// Absent when the mesh has changed since it was placed.
    std::optional<Placement> placedAt;
};

} // namespace Quenlo::Engine
