#pragma once

#include "engine/ui/fonts/TextGradient.h"
#include "engine/ui/graphics/UiMesh.h"
#include "engine/ui/text/TextLayout.h"

namespace Quenlo::Engine {

class FontMaterial;

/// What a text on a canvas and a text in the world have in common: the words, in the markup that `StyledText`
/// describes, and their look. Setting a value that it has already costs nothing. Without a font it shows nothing.
class RichText {
public:
    virtual ~RichText() = default;

    const std::string& GetText() const { return text; }
    void SetText(std::string_view value);
    /// What the reader sees: the text without its tags.
    std::string GetPlainText() const;

    const TextFormat& GetFormat() const { return format; }
    void SetFormat(const TextFormat& value) { Restyle(format, value); }
    void SetFontSize(float size) { Restyle(format.Size, size); }
    void SetFontStyle(const FontStyle& style) { Restyle(format.Style, style); }
    void SetAlignment(Alignment alignment) { Restyle(format.Align, alignment); }
    void SetSpacing(const TextSpacing& spacing) { Restyle(format.Spacing, spacing); }

    const std::shared_ptr<Font>& GetFont() const { return font; }
    void SetFont(const std::shared_ptr<Font>& value) { Restyle(font, value); }
    const std::shared_ptr<FontMaterial>& GetFontMaterial() const { return fontMaterial; }
    void SetFontMaterial(const std::shared_ptr<FontMaterial>& value) { Restyle(fontMaterial, value); }
    const std::shared_ptr<InlineSpriteSheet>& GetSpriteSheet() const { return spriteSheet; }
    void SetSpriteSheet(const std::shared_ptr<InlineSpriteSheet>& value) { Restyle(spriteSheet, value); }

    /// The letters' colour is the component's times this, times the gradient if that is in use.
    const Color& GetFaceColor() const { return faceColor; }
    void SetFaceColor(const Color& value) { Restyle(faceColor, value); }
    bool UsesGradient() const { return useGradient; }
    void SetUseGradient(bool value) { Restyle(useGradient, value); }
    const CornerColors& GetGradient() const { return gradient; }
    void SetGradient(const CornerColors& value) { Restyle(gradient, value); }
    void SetGradientPreset(const std::shared_ptr<TextGradient>& value) { Restyle(gradientPreset, value); }

    static void Describe(FieldTable<RichText>& table);

protected:
    virtual void WhenRestyled() = 0;

    /// The room needed at the full size when lines may be `width` long.
    Vector2 Measure(float width);
    const TextLayout& Arrange(const Rect& box);
    void AddTextTo(UiMesh& mesh, const Rect& box, const Color& tint, const std::shared_ptr<Material>& surface);

private:
    /// What the layout was shaped from.
    struct Shaping {
        std::string Text;
        TextFormat Format;
        std::shared_ptr<Font> Typeface;
        std::shared_ptr<InlineSpriteSheet> Sprites;
    };

    template <class T>
    void Restyle(T& field, const T& value) {
        if (field != value) {
            field = value;
            WhenRestyled();
        }
    }

    void UpdateShaping();

    std::string text;
    TextFormat format;
    std::shared_ptr<Font> font;
    std::shared_ptr<FontMaterial> fontMaterial;
    std::shared_ptr<InlineSpriteSheet> spriteSheet;
    Color faceColor;
    bool useGradient = false;
    CornerColors gradient;
    std::shared_ptr<TextGradient> gradientPreset;

    Shaping shaped;
    TextLayout layout;
};

} // namespace Quenlo::Engine
