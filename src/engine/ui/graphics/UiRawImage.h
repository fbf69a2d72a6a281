#pragma once

#include "engine/ui/graphics/Graphic.h"

namespace Quenlo::Engine {

/// Stretches a texture over its rectangle: a film, a download, a camera's picture or a repeating pattern.
class UiRawImage : public Graphic {
    QN_TYPE(UiRawImage, Graphic);

    const std::shared_ptr<Texture>& GetTexture() const { return texture; }
    void SetTexture(const std::shared_ptr<Texture>& value) { Change(texture, value); }
    /// The part of the texture that is shown, in fractions of it.
    void SetUvRect(const Rect& value) { Change(uvRect, value); }

    static void Describe(FieldTable<UiRawImage>& table);

protected:
    void BuildMesh(UiMesh& mesh, const Rect& area, const Color& tint) override;

private:
    std::shared_ptr<Texture> texture;
    Rect uvRect{0, 0, 1, 1};
};

} // namespace Quenlo::Engine
