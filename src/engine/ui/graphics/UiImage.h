#pragma once

#include "engine/ui/graphics/Graphic.h"
#include "engine/ui/layout/IPreferredSize.h"

namespace Quenlo::Engine {

class Sprite;

enum class ImageFill {
    None,
    /// The side towards which the picture grows.
    Right,
    Left,
    Up,
    Down,
    /// Round the centre, from the top.
    Clockwise,
    Counterclockwise,
};

/// Shows a sprite, or without one a plain colour. It may be sliced and partly filled at once, as a progress bar is.
class UiImage : public Graphic, public IPreferredSize {
    QN_TYPE(UiImage, Graphic);

    const std::shared_ptr<Sprite>& GetSprite() const { return sprite; }
    void SetSprite(const std::shared_ptr<Sprite>& value) { Change(sprite, value); }

    /// A sliced image stretches only between the sprite's borders, which shrink evenly when there is too little room.
    void SetSliced(bool value) { Change(sliced, value); }

    /// The round fills ignore slicing.
    void SetFill(ImageFill value) { Change(fill, value); }
    float GetFillAmount() const { return fillAmount; }
    /// Clamped to 0..1.
    void SetFillAmount(float amount);

    /// Gives the rectangle the sprite's size, with both anchors on the lower one.
    void SetNativeSize();
    float GetPreferredLength(RectAxis axis) override { return GetNativeSize()[axis]; }

    static void Describe(FieldTable<UiImage>& table);

protected:
    void BuildMesh(UiMesh& mesh, const Rect& area, const Color& tint) override;

private:
    float GetSpritePixelsPerUnit() const;
    Vector2 GetNativeSize() const;
    Rect FitAspect(const Rect& area) const;
    Rect GetFilledPart(const Rect& area) const;
    void AddSlices(UiMesh& mesh, const Rect& area, const Rect& uv, const Color& tint) const;
    void AddSector(UiMesh& mesh, const Rect& area, const Rect& uv, const Color& tint) const;

    std::shared_ptr<Sprite> sprite;
    bool sliced = false;
    bool fillCenter = true;
    float pixelsPerUnit = 1;
    bool preserveAspect = false;
    ImageFill fill = ImageFill::None;
    float fillAmount = 1;
};

} // namespace Quenlo::Engine
