#pragma once

#include "core/math/Bounds.h"
#include "core/math/Rect.h"
#include "engine/render/assets/Texture.h"

namespace Quenlo::Engine {

/// A part of a texture, usually of an atlas.
class Sprite : public Asset {
    QN_TYPE(Sprite, Asset);

    static void Describe(FieldTable<Sprite>& table);

    /// A sprite with more is sharper, not larger: at this many, one pixel is one unit of a canvas.
    static constexpr float StandardPixelsPerUnit = 100;

    /// All of the texture.
    static std::shared_ptr<Sprite> FromTexture(std::shared_ptr<Texture> texture);

    /// The area as fractions of the texture.
    Rect GetUvRect() const;
    /// In world units, round the pivot.
    Bounds GetBounds() const;

    std::shared_ptr<Texture> Atlas;
    /// Pixels from the bottom left of the texture.
    Rect Area;
    /// The left, bottom, right and top margins, in pixels, that keep their size when the sprite is sliced.
    Vector4 Border;
    /// The point that sits at an object's origin, as a fraction of the area.
    Vector2 Pivot{0.5f};
    float PixelsPerUnit = StandardPixelsPerUnit;
};

} // namespace Quenlo::Engine
