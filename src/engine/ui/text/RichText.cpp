/*
 * Keeps a text's markup and look, and shapes it only when its measure, arrangement or mesh is
 * asked for. Setters report a change through WhenRestyled but leave the layout alone;
 * UpdateShaping later compares the text, format, font and sprite sheet with those last shaped.
 * Colours, gradients and the font material are not compared, so changing them keeps the glyphs.
 */
#include "engine/ui/text/RichText.h"

#include "core/text/Utf8.h"
#include "engine/ui/fonts/Font.h"
#include "engine/ui/fonts/FontMaterial.h"
#include "engine/ui/fonts/InlineSpriteSheet.h"
#include "engine/ui/text/TextMesher.h"

namespace Quenlo::Engine {

void RichText::SetText(std::string_view value) {
    if (text != value) {
        text = value;
        WhenRestyled();
    }
}

std::string RichText::GetPlainText() const {
    StyledText parsed;
    parsed.Parse(text, {});
    // An object replacement character typed in the markup itself goes too.
    std::erase(parsed.Characters, StyledText::SpritePlaceholder);
    return EncodeUtf8(parsed.Characters);
}

Vector2 RichText::Measure(float width) {
    UpdateShaping();
    return layout.Measure(width);
}

const TextLayout& RichText::Arrange(const Rect& box) {
    UpdateShaping();
    layout.Arrange(box);
    return layout;
}

void RichText::AddTextTo(UiMesh& mesh, const Rect& box, const Color& tint, const std::shared_ptr<Material>& surface) {
    if (!font)
        return;
    // A preset wins over the text's own gradient, yet neither counts unless useGradient is set.
    const CornerColors& corners = gradientPreset ? gradientPreset->Corners : gradient;
    const TextMesher mesher{.Layout = Arrange(box),
                            .Typeface = *font,
                            .Finish = fontMaterial.get(),
                            .Sprites = spriteSheet.get(),
                            .Surface = surface,
                            .FaceColor = tint * faceColor,
                            .Gradient = useGradient ? corners : CornerColors()};
    mesher.AddTo(mesh);
}

void RichText::UpdateShaping() {
    // Fonts and sheets are compared by pointer. Since shaped shares their ownership, a new one
    // can't turn up at the old one's address and pass for it.
    if (shaped.Text == text && shaped.Format == format && shaped.Typeface == font && shaped.Sprites == spriteSheet)
        return;
    shaped.Text = text;
    shaped.Format = format;
    shaped.Typeface = font;
    shaped.Sprites = spriteSheet;
    // Without a font the old glyphs must go, or Measure would still count them.
    if (font)
        layout.Shape(text, format, *font, spriteSheet.get());
    else
        layout = {};
}

void RichText::Describe(FieldTable<RichText>& table) {
    table.Field("text", &RichText::text);
    table.Field("format", &RichText::format);
    table.Field("font", &RichText::font);
    table.Field("fontMaterial", &RichText::fontMaterial);
    table.Field("spriteSheet", &RichText::spriteSheet);
    table.Field("faceColor", &RichText::faceColor);
    table.Field("useGradient", &RichText::useGradient);
    table.Field("gradient", &RichText::gradient);
    table.Field("gradientPreset", &RichText::gradientPreset);
}

} // namespace Quenlo::Engine
