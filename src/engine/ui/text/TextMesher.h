#pragma once

#include "engine/ui/fonts/TextGradient.h"
#include "engine/ui/graphics/UiMesh.h"
#include "engine/ui/text/TextLayout.h"

namespace Quenlo::Engine {

class FontMaterial;
struct AtlasGlyph;

/// Makes the triangles of an arranged text: all shadows, then all outlines, then all faces, then the icons, so that
/// no letter's outline covers its neighbour.
struct TextMesher {
    const TextLayout& Layout;
    Font& Typeface;
    const FontMaterial* Finish = nullptr;
    const InlineSpriteSheet* Sprites = nullptr;
    /// Takes the place of the font's material.
    std::shared_ptr<Material> Surface;
    /// Its opacity counts for the outline, the shadow and the icons too.
    Color FaceColor;
    CornerColors Gradient;

    void AddTo(UiMesh& mesh) const;

private:
    /// One coat over all the letters. Lengths are in ems.
    struct Coat {
        float Spread = 0;
        float Softness = 0;
        Vector2 Offset;
        /// Absent for the face.
        std::optional<Color> Under;
    };

    void AddCoat(UiMesh& mesh, const Coat& coat) const;
    void AddUnderlines(UiMesh& mesh, const Coat& coat) const;
    void AddShape(UiMesh& mesh, const Coat& coat, const AtlasGlyph& shape, Vector2 origin, const CharacterStyle& style,
                  float stretch) const;
    Color GetColor(const Coat& coat, const CharacterStyle& style, Vector2 fraction) const;
    void AddSprites(UiMesh& mesh) const;
};

} // namespace Quenlo::Engine
