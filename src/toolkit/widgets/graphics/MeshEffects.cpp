/*
 * Changes the vertices of a UI graphic's mesh after it has been built. The flip, the second
 * texture coordinate and the two-colour gradient edit the vertices they find, while the gradient
 * with many keys throws them away and builds its own strip. It therefore also discards what
 * earlier modifiers did to the mesh. The setters mark the mesh dirty, because a changed field
 * shows only once the mesh is modified again.
 */
#include "toolkit/widgets/graphics/MeshEffects.h"

#include "core/math/Scalars.h"
#include "engine/ui/graphics/UiMesh.h"

namespace Quenlo::Vantrel {

using namespace Engine;

void ImageFlip::Describe(FieldTable<ImageFlip>& table) {
    table.Field("horizontal", &ImageFlip::horizontal);
    table.Field("vertical", &ImageFlip::vertical);
}

void ImageFlip::SetHorizontal(bool value) {
    horizontal = value;
    MarkMeshDirty();
}

void ImageFlip::SetVertical(bool value) {
    vertical = value;
    MarkMeshDirty();
}

void ImageFlip::ModifyMesh(UiMesh& mesh) {
    const Vector2 center = GetRectTransform().GetRect().GetCenter();
    // Each flag counts as 0 or 1, so an axis that is off adds nothing. With the centre at 50, a
    // vertex at 20 moves by 2 * 30 to 80. Flipping just one axis also reverses the winding of the
    // triangles.
    for (UiVertex& vertex : mesh.Vertices)
        vertex.Position += 2.f * (center - vertex.Position) * Vector2(horizontal, vertical);
}

void UiUv1Setter::Describe(FieldTable<UiUv1Setter>& table) {
    table.Field("uv", &UiUv1Setter::uv);
}

void UiUv1Setter::SetUv(Vector2 value) {
    uv = value;
    MarkMeshDirty();
}

void UiUv1Setter::ModifyMesh(UiMesh& mesh) {
    for (UiVertex& vertex : mesh.Vertices)
        vertex.Extra = Vector4(uv, 0, 0);
}

void GradientComponent::Describe(FieldTable<GradientComponent>& table) {
    table.Field("mode", &GradientComponent::mode);
    table.Field("direction", &GradientComponent::direction);
    table.Field("overwriteGraphicColor", &GradientComponent::overwriteGraphicColor);
    table.Field("vertex1", &GradientComponent::vertex1);
    table.Field("vertex2", &GradientComponent::vertex2);
}

void GradientComponent::ModifyMesh(UiMesh& mesh) {
    if (mesh.Vertices.empty())
        return;
    if (mode == GradientMode::Global)
        TintWhole(mesh);
    else
        TintQuads(mesh);
}

void GradientComponent::TintWhole(UiMesh& mesh) {
    // Changes the field itself, so a diagonal stays vertical from the first pass on.
    if (direction != GradientDirection::Horizontal)
        direction = GradientDirection::Vertical;
    const RectAxis axis = direction == GradientDirection::Horizontal ? Horizontal : Vertical;
    const auto place = [axis](const UiVertex& vertex) { return vertex.Position[axis]; };
    // Needs at least one vertex, which ModifyMesh has checked. The two results are copies, so
    // tinting the mesh does not touch them.
    const auto [lowest, highest] = std::ranges::minmax(mesh.Vertices, {}, place);
    // If the mesh runs from 10 to 60, a vertex at 35 gets half of each colour.
    for (UiVertex& vertex : mesh.Vertices)
        Tint(vertex, InverseLerp(place(lowest), place(highest), place(vertex)));
}

void GradientComponent::TintQuads(UiMesh& mesh) const {
    // By direction, for the bottom left, top left, top right and bottom right corner.
    constexpr float SharesOfSecond[][4] = {{1, 0, 0, 1}, {0, 0, 1, 1}, {0.5f, 0, 0.5f, 1}, {1, 0.5f, 0, 0.5f}};
    // Rows follow the order of GradientDirection, and the modulo relies on vertices coming in
    // fours in the corner order above. For Horizontal, vertex 5 is corner 1, the top left, with
    // share 0: purely the first colour.
    const auto& shares = SharesOfSecond[static_cast<size_t>(direction)];
    for (size_t index = 0; index < mesh.Vertices.size(); ++index)
        Tint(mesh.Vertices[index], shares[index % std::size(shares)]);
}

void GradientComponent::Tint(UiVertex& vertex, float shareOfSecond) const {
    // Overwriting puts white in place of the old tint, alpha included, so the gradient stands
    // alone.
    vertex.Tint = (overwriteGraphicColor ? Color::White : vertex.Tint) * Lerp(vertex1, vertex2, shareOfSecond);
}

void MultipleGradientComponent::Describe(FieldTable<MultipleGradientComponent>& table) {
    table.Field("direction", &MultipleGradientComponent::direction);
    table.Field("gradient", &MultipleGradientComponent::gradient);
}

void MultipleGradientComponent::ModifyMesh(UiMesh& mesh) {
    // Without keys the graphic keeps its own mesh.
    if (gradient.Keys.empty())
        return;
    mesh.Clear();
    const Rect& area = GetRectTransform().GetRect();
    const Vector2 along = direction == GradientDirection::Horizontal ? Vector2(1, 0) : Vector2(0, 1);
    for (uint32_t index = 0; index < gradient.Keys.size(); ++index) {
        const GradientKey& key = gradient.Keys[index];
        for (const Vector2& across : {Vector2(), 1.f - along}) {
            // Times count from the first key: keys at 0.2 and 0.7 lie at 0 and 0.5, so the strip
            // ends halfway.
            const Vector2 fraction = along * (key.Time - gradient.Keys.front().Time) + across;
            mesh.Vertices.push_back({.Position = area.GetMin() + area.GetSize() * fraction,
                                     .Tint = key.Value,
                                     .Uv = along * static_cast<float>(index % 2) + across});
        }
        // Key n owns vertices 2n and 2n + 1. From the second key on, two triangles join it to the
        // key before: for key 1 they are 0, 1, 3 and 3, 2, 0. A single key draws nothing.
        if (const uint32_t pair = 2 * index; pair > 0) {
            mesh.AddTriangle(pair - 2, pair - 1, pair + 1);
            mesh.AddTriangle(pair + 1, pair, pair - 2);
        }
    }
}

} // namespace Quenlo::Vantrel
