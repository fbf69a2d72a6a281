/*
 * Creates the face, the atlas and the texture on demand, each from the one before: the data is
 * opened as a face, outlines from the face fill the atlas, and the atlas texels go into the
 * texture. Ask for glyphs before the texture, since an upload holds only what the atlas has by
 * then.
 */
#include "engine/ui/fonts/Font.h"

#include "engine/render/assets/Material.h"
#include "engine/render/assets/Texture.h"

namespace Quenlo::Engine {

FontFace& Font::GetFace() {
    return face ? *face : face.emplace(Data);
}

GlyphAtlas& Font::GetAtlas() {
    return atlas ? *atlas : atlas.emplace(GetFace());
}

const std::shared_ptr<Texture>& Font::GetTexture() {
    if (!texture) {
        texture = std::make_shared<Texture>();
        texture->Format = TextureFormat::Alpha;
    }
    // A new atlas counts as changed, so the first upload happens even without glyphs. Later ones
    // send the whole picture again, but only after an addition.
    if (GetAtlas().TakeChanged()) {
        const std::span<const uint16_t> texels = atlas->GetTexels();
        texture->SetPixels(GlyphAtlas::Width, atlas->GetHeight(),
                           {reinterpret_cast<const uint8_t*>(texels.data()), texels.size_bytes()});
    }
    return texture;
}

void Font::Describe(FieldTable<Font>& table) {
    table.Field("data", &Font::Data).Required();
    table.Field("material", &Font::Surface).Required();
    table.Field("weight", &Font::Weight);
    table.Field("boldWeight", &Font::BoldWeight);
    table.Field("letterSpacing", &Font::LetterSpacing);
    table.Field("spaceWidth", &Font::SpaceWidth);
    table.Field("lineHeight", &Font::LineHeight);
}

} // namespace Quenlo::Engine
