/*
 * Draws a sprite as a single quad. The sprite's box gives the corners in object space and its uv
 * rectangle the texture coordinates, and each material that is set draws them with the atlas as
 * main texture.
 */
#include "engine/render/SpriteRenderer.h"

namespace Quenlo::Engine {

void SpriteRenderer::Describe(FieldTable<SpriteRenderer>& table) {
    table.Field("sprite", &SpriteRenderer::Sprite);
}

Bounds SpriteRenderer::GetBounds() const {
    return Sprite ? Sprite->GetBounds().Transformed(GetOwner().GetLocalToWorld()) : Bounds();
}

void SpriteRenderer::Submit(DrawList& list) {
    const Bounds box = Sprite->GetBounds();
    const Rect uv = Sprite->GetUvRect();
    // Maps a fraction to box and uv alike: {0, 1} is least x and greatest y. Every corner keeps
    // the z of box.Min.
    const auto cornerAt = [&](Vector2 fraction) {
        return DynamicVertex{.Position = box.Min + box.GetSize() * Vector3(fraction, 0),
                             .Uv = uv.GetMin() + uv.GetSize() * fraction};
    };
    const std::array corners{cornerAt({0, 0}), cornerAt({0, 1}), cornerAt({1, 1}), cornerAt({1, 0})};

    DrawOptions options = GetDrawOptions();
    options.ToWorld = GetOwner().GetLocalToWorld();
    options.MainTexture = Sprite->Atlas.get();
    for (const std::shared_ptr<Material>& material : Materials)
        if (material)
            list.AddQuads(corners, *material, options);
}

} // namespace Quenlo::Engine
