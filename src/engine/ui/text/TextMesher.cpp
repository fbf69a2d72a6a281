/*
 * Draws an arranged text in layers from back to front: shadow, outline, face, then inline sprites.
 * Each coat goes over all the glyphs and underlines, and AddShape makes one quad of a shape, or
 * three of a stretched one, with the values for its edge packed into every vertex. Shapes stay in
 * ems until AddShape scales them and moves them to their pen. The coats share one paint, while
 * sprites bring their own.
 */
#include "engine/ui/text/TextMesher.h"

#include "engine/render/assets/Sprite.h"
#include "engine/ui/fonts/Font.h"
#include "engine/ui/fonts/FontMaterial.h"
#include "engine/ui/fonts/InlineSpriteSheet.h"

namespace Quenlo::Engine {

namespace {

// All in ems.
constexpr float ItalicSlant = 0.2f;
constexpr float UnderlineDepth = 0.17f;
/// Room round a shape for its smoothed edge.
constexpr float EdgeMargin = 0.04f;

// How much the field falls per em outside a shape: from one half at the outline to zero at Reach.
constexpr float FieldPerEm = 0.5f / GlyphAtlas::Reach;

} // namespace

void TextMesher::AddTo(UiMesh& mesh) const {
    // Asking for the glyphs first gets them into the texture.
    for (const LaidGlyph& glyph : Layout.GetGlyphs())
        if (glyph.Glyph != 0)
            Typeface.GetAtlas().GetGlyph(glyph.Glyph);
    // Underlines are drawn from the same texture, so their stroke has to be in it too.
    Typeface.GetAtlas().GetStroke();
    mesh.UsePaint({Surface ? Surface : Typeface.Surface, Typeface.GetTexture()});

    // Spread by the outline's width, so that the shadow is as wide as the outlined letters.
    if (Finish && Finish->ShadowColor.A > 0)
        AddCoat(mesh, {Finish->OutlineWidth, Finish->ShadowSoftness, Finish->ShadowOffset, Finish->ShadowColor});
    if (Finish && Finish->OutlineWidth > 0)
        AddCoat(mesh, {.Spread = Finish->OutlineWidth, .Under = Finish->OutlineColor});
    // A coat without an Under colour is the face.
    AddCoat(mesh, {});
    if (Sprites)
        AddSprites(mesh);
}

void TextMesher::AddCoat(UiMesh& mesh, const Coat& coat) const {
    for (const LaidGlyph& glyph : Layout.GetGlyphs())
        if (glyph.Glyph != 0)
            AddShape(mesh, coat, Typeface.GetAtlas().GetGlyph(glyph.Glyph), glyph.Pen + glyph.Offset * Layout.GetSize(),
                     Layout.GetStyle(glyph), 0);
    AddUnderlines(mesh, coat);
}

void TextMesher::AddUnderlines(UiMesh& mesh, const Coat& coat) const {
    const std::span<const LaidGlyph> glyphs = Layout.GetGlyphs();
    for (size_t index = 0; index < glyphs.size();) {
        const LaidGlyph& first = glyphs[index++];
        CharacterStyle style = Layout.GetStyle(first);
        if (!style.Style.Underline || first.Glyph == 0)
            continue;
        const LaidGlyph* last = &first;
        // Spaces of the same style keep a run going, but it ends at the last drawn glyph, so
        // trailing spaces get no line. A new baseline or any change of style starts another.
        for (; index < glyphs.size() && glyphs[index].Pen.y == first.Pen.y && Layout.GetStyle(glyphs[index]) == style;
             ++index)
            if (glyphs[index].Glyph != 0)
                last = &glyphs[index];

        const float em = Layout.GetSize() * style.Scale;
        const float length = last->Pen.x + last->Advance * Layout.GetSize() - first.Pen.x;
        // This is a copy, so only the stroke loses its slant and the letters keep theirs.
        style.Style.Italic = false;
        // AddShape wants only the length beyond the stroke's own: if a run is 60 long, the em 20
        // and the stroke half an em, that is 50. A shorter run gets the stroke unstretched.
        AddShape(mesh, coat, Typeface.GetAtlas().GetStroke(), first.Pen - Vector2(0, UnderlineDepth * em), style,
                 length - em * GlyphAtlas::StrokeLength);
    }
}

// A stretched shape is two halves with its middle drawn out between them.
void TextMesher::AddShape(UiMesh& mesh, const Coat& coat, const AtlasGlyph& shape, Vector2 origin,
                          const CharacterStyle& style, float stretch) const {
    if (shape.IsBlank())
        return;
    const float em = Layout.GetSize() * style.Scale;
    const float weight = Typeface.GetWeight(style.Style.Bold) + (Finish ? Finish->Weight : 0);
    const float fringe = coat.Softness / 2 + EdgeMargin;
    // The field reaches no further than Reach, so a wide outline gives way to leave room for the
    // fringe.
    const float spread = std::min(weight + coat.Spread, GlyphAtlas::Reach - fringe);
    // In order: the field value where the edge lies, the softness in field units, the field's
    // change per texel, and 1 for a coat under the face.
    const Vector4 edge(0.5f - spread * FieldPerEm, coat.Softness * FieldPerEm, FieldPerEm / GlyphAtlas::TexelsPerEm,
                       coat.Under ? 1 : 0);
    const Vector2 min = shape.Min - (spread + fringe);
    const Vector2 max = shape.Max + (spread + fringe);
    const float capHeight = Layout.GetCapHeight();

    const auto addPiece = [&](float left, float right, float leftShift, float rightShift) {
        const size_t first = mesh.Vertices.size();
        // Called for its corners and indices; the positions, still in ems, are read back below and
        // the vertices overwritten. The first two corners must be the left ones, or the shifts
        // would go to the wrong side.
        mesh.AddQuad(Rect::FromCorners({left, min.y}, {right, max.y}), {}, {});
        for (size_t corner = 0; corner < 4; ++corner) {
            UiVertex& vertex = mesh.Vertices[first + corner];
            const Vector2 point = vertex.Position;
            // Leans about half the cap height: at 0.7, the top of a capital moves 0.07 em right
            // and its foot 0.07 em left.
            const float slant = style.Style.Italic ? (point.y - capHeight / 2) * ItalicSlant : 0;
            const Vector2 shift(slant * em + (corner < 2 ? leftShift : rightShift), 0);
            vertex = {origin + (point + coat.Offset) * em + shift,
                      GetColor(coat, style, {(point.x - min.x) / (max.x - min.x), point.y / capHeight}),
                      shape.Pen + point * GlyphAtlas::TexelsPerEm, edge};
        }
    };
    if (stretch <= 0) {
        addPiece(min.x, max.x, 0, 0);
        return;
    }
    const float middle = (min.x + max.x) / 2;
    addPiece(min.x, middle, 0, 0);
    // Both sides sample the same texture column, so the middle is drawn out and the ends keep
    // their form.
    addPiece(middle, middle, 0, stretch);
    addPiece(middle, max.x, stretch, stretch);
}

Color TextMesher::GetColor(const Coat& coat, const CharacterStyle& style, Vector2 fraction) const {
    const float opacity = FaceColor.A * (style.Tint ? style.Tint->A : 1);
    // The shader squares the opacity of what lies under the face.
    if (coat.Under)
        return coat.Under->WithAlpha(std::sqrt(coat.Under->A) * opacity);
    // A tint replaces the face colour and gradient, and only the opacities multiply: 0.5 on a face
    // of 0.8 gives 0.4.
    return style.Tint ? style.Tint->WithAlpha(opacity) : FaceColor * Gradient.At(fraction);
}

void TextMesher::AddSprites(UiMesh& mesh) const {
    for (const LaidGlyph& glyph : Layout.GetGlyphs()) {
        const CharacterStyle& style = Layout.GetStyle(glyph);
        const Sprite* sprite = Sprites->Find(style.Sprite);
        if (!sprite)
            continue;
        const float em = Layout.GetSize() * style.Scale;
        // Centres the sprite on the capitals: with a cap height of 0.7 and a sprite height of 1,
        // its bottom is 0.15 em below the baseline.
        const float bottom = glyph.Pen.y + (Layout.GetCapHeight() - Sprites->Height) / 2 * em;
        mesh.UsePaint({Sprites->Surface, sprite->Atlas});
        // The advance already includes the style's scale, so it is multiplied by the text's size
        // alone, while the height needs the scaled em.
        mesh.AddQuad({glyph.Pen.x, bottom, glyph.Advance * Layout.GetSize(), Sprites->Height * em}, sprite->GetUvRect(),
                     Color::White.WithAlpha(FaceColor.A));
    }
}

} // namespace Quenlo::Engine
