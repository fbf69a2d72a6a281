/*
 * Describes a rectangle of a texture in pixels, and converts it to texture fractions for sampling
 * and to world units for placing.
 */
#include "engine/render/assets/Sprite.h"

namespace Quenlo::Engine {

void Sprite::Describe(FieldTable<Sprite>& table) {
    table.Field("texture", &Sprite::Atlas).Required();
    table.Field("area", &Sprite::Area);
    table.Field("border", &Sprite::Border);
    table.Field("pivot", &Sprite::Pivot);
    table.Field("pixelsPerUnit", &Sprite::PixelsPerUnit);
}

std::shared_ptr<Sprite> Sprite::FromTexture(std::shared_ptr<Texture> texture) {
    auto sprite = std::make_shared<Sprite>();
    // The size is read before the pointer is moved away. The texture must not be null.
    sprite->Area = {0, 0, static_cast<float>(texture->Width), static_cast<float>(texture->Height)};
    sprite->Atlas = std::move(texture);
    return sprite;
}

Rect Sprite::GetUvRect() const {
    // Without an atlas the area is divided by 1 and comes back unchanged.
    const Vector2 size = Atlas ? Vector2(Atlas->Width, Atlas->Height) : Vector2(1);
    return {Area.X / size.x, Area.Y / size.y, Area.Width / size.x, Area.Height / size.y};
}

Bounds Sprite::GetBounds() const {
    // An area of 200 by 100 pixels at 100 per unit is 2 by 1, so a centred pivot gives corners
    // (-1, -0.5) and (1, 0.5).
    const Vector2 size = Area.GetSize() / PixelsPerUnit;
    return {Vector3(-Pivot * size, 0), Vector3((1.f - Pivot) * size, 0)};
}

} // namespace Quenlo::Engine
