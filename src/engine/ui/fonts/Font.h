#pragma once

#include "engine/assets/Asset.h"
#include "engine/ui/fonts/GlyphAtlas.h"

namespace Quenlo::Engine {

class Material;
class Texture;

/// A font file with the adjustments that give the game its lettering. Lengths are in ems. The file is opened, and each
/// glyph drawn into the atlas, on first use; one atlas serves every size and style.
class Font final : public Asset {
    QN_TYPE(Font, Asset);

    /// A TrueType or OpenType file. It must not change once the font is in use.
    std::vector<std::byte> Data;
    /// A material of the text shader.
    std::shared_ptr<Material> Surface;

    /// Added all round every stroke, and on top of that for bold.
    float Weight = 0.028f;
    float BoldWeight = 0.011f;
    float LetterSpacing = -0.025f;
    float SpaceWidth = 0.3f;
    float LineHeight = 1.25f;

    float GetWeight(bool bold) const { return Weight + (bold ? BoldWeight : 0); }

    /// Both throw FormatException when the data is no font.
    FontFace& GetFace();
    GlyphAtlas& GetAtlas();
    /// Always the same texture, brought up to date with the atlas.
    const std::shared_ptr<Texture>& GetTexture();

    static void Describe(FieldTable<Font>& table);

private:
    std::optional<FontFace> face;
    std::optional<GlyphAtlas> atlas;
    std::shared_ptr<Texture> texture;
};

} // namespace Quenlo::Engine
