/*
 * Draws one quad over the whole rectangle, after setting the paint, since a paint counts only for
 * triangles added later.
 */
#include "engine/ui/graphics/UiRawImage.h"

#include "engine/render/assets/Texture.h"

namespace Quenlo::Engine {

void UiRawImage::BuildMesh(UiMesh& mesh, const Rect& area, const Color& tint) {
    mesh.UsePaint({GetMaterial(), texture});
    mesh.AddQuad(area, uvRect, tint);
}

void UiRawImage::Describe(FieldTable<UiRawImage>& table) {
    table.Field("texture", &UiRawImage::texture);
    table.Field("uvRect", &UiRawImage::uvRect);
}

} // namespace Quenlo::Engine
