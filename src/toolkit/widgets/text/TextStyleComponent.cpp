/*
 * Copies the look of a model text onto the text beside a TextStyleComponent. The setters, the
 * state switches and enabling all end in UpdateStyle, which picks the base or the disabled model,
 * then applies the font, the colours and those format settings whose flags are on. The text's
 * earlier look is not kept, so leaving the disabled look means applying the base model again.
 */
#include "toolkit/widgets/text/TextStyleComponent.h"

#include "engine/ui/text/UiText.h"
#include "engine/ui/text/WorldText.h"
#include "toolkit/widgets/text/TrackedProperties.h"

namespace Quenlo::Vantrel {

using namespace Engine;

namespace {

// The two kinds of text keep their colour differently, so the kind is found by cast. The reference
// cast throws std::bad_cast for a text that is neither.
Color GetColor(const RichText& text) {
    const auto* onCanvas = dynamic_cast<const UiText*>(&text);
    return onCanvas ? onCanvas->GetColor() : dynamic_cast<const WorldText&>(text).Tint;
}

void SetColor(RichText& text, const Color& color) {
    if (auto* onCanvas = dynamic_cast<UiText*>(&text))
        onCanvas->SetColor(color);
    else
        dynamic_cast<WorldText&>(text).Tint = color;
}

} // namespace

void TextBaseStyleComponent::Describe(FieldTable<TextBaseStyleComponent>& table) {
    table.Field("style", &TextBaseStyleComponent::style);
    table.Field("sceneObjectLocalizer", &TextBaseStyleComponent::sceneObjectLocalizer);
}

Ref<RichText> TextBaseStyleComponent::GetStyle() const {
    return style ? style : GetOwner().GetComponent<RichText>();
}

Ref<TrackedProperties> TextBaseStyleComponent::GetSceneObjectLocalizer() const {
    return sceneObjectLocalizer ? sceneObjectLocalizer : GetOwner().GetComponent<TrackedProperties>();
}

void TextStyleComponent::Describe(FieldTable<TextStyleComponent>& table) {
    table.Field("baseStyleObject", &TextStyleComponent::baseStyleObject);
    table.Field("useFontStyle", &TextStyleComponent::useFontStyle);
    table.Field("useFontColor", &TextStyleComponent::useFontColor);
    table.Field("useGradientColor", &TextStyleComponent::useGradientColor);
    table.Field("useFontAlignment", &TextStyleComponent::useFontAlignment);
    table.Field("useFontSpacing", &TextStyleComponent::useFontSpacing);
    table.Field("useDisabledFontStyle", &TextStyleComponent::useDisabledFontStyle);
    table.Field("useLocalizedFonts", &TextStyleComponent::useLocalizedFonts);
    table.Field("isCurrentlyDisabled", &TextStyleComponent::isCurrentlyDisabled);
    table.Field("disabledStyleObject", &TextStyleComponent::DisabledStyleObject);
    table.Field("baseStyleColor", &TextStyleComponent::baseStyleColor);
    table.Field("baseStyleGradient", &TextStyleComponent::baseStyleGradient);
}

void TextStyleComponent::SetBaseStyleObject(const Ref<TextBaseStyleComponent>& value) {
    baseStyleObject = value;
    Restart();
}

void TextStyleComponent::SetBaseStyleColor(const ColorData& value) {
    baseStyleColor = value;
    Restart();
}

void TextStyleComponent::SetBaseStyleGradient(const std::shared_ptr<TextGradient>& value) {
    baseStyleGradient = value;
    Restart();
}

// The explicit UpdateStyle makes a new value show even when the component was already enabled.
void TextStyleComponent::Restart() {
    SetEnabled(true);
    UpdateStyle();
}

void TextStyleComponent::SetTextStyleState(bool state) {
    isCurrentlyDisabled = !state;
    UpdateStyle();
}

// The flag must change first, because SetTextStyleState applies the style at once. With true and
// no gradient, the text takes baseStyleColor; with false, the model's colour.
void TextStyleComponent::SetGraphicTextState(bool state) {
    useFontColor = !state;
    SetTextStyleState(state);
}

// SetTextStyleState(false) is not enough for true here: without useDisabledFontStyle or a usable
// disabled model, the base look remains. The last test also lets UpdateStyle dereference the
// model.
bool TextStyleComponent::IsCurrentlyDisabled() const {
    return isCurrentlyDisabled && useDisabledFontStyle && DisabledStyleObject && DisabledStyleObject->GetStyle();
}

void TextStyleComponent::UpdateStyle() {
    const Ref<RichText> text = GetOwner().GetComponent<RichText>();
    // The base model is needed even for the disabled look, since ApplyFont asks it for the
    // localized fonts.
    if (!baseStyleObject || !baseStyleObject->GetStyle() || !text || !text->GetFont())
        return;
    const RichText& model = *(IsCurrentlyDisabled() ? DisabledStyleObject : baseStyleObject)->GetStyle();
    ApplyFont(*text, model);
    ApplyColors(*text, model);
    // A flag that is off leaves the text's present value alone; nothing is reset.
    if (useFontStyle)
        text->SetFontStyle(model.GetFormat().Style);
    if (useFontAlignment)
        text->SetAlignment(model.GetFormat().Align);
    if (useFontSpacing)
        text->SetSpacing(model.GetFormat().Spacing);
}

void TextStyleComponent::ApplyFont(RichText& text, const RichText& model) const {
    // Localized fonts win over the model's own, in the disabled look too.
    if (const Ref<TrackedProperties> fonts = baseStyleObject->GetSceneObjectLocalizer(); fonts && useLocalizedFonts) {
        const TrackedProperties::LocalizedAsset& localized = fonts->GetLocalizedAssets();
        text.SetFont(localized.Font);
        text.SetFontMaterial(localized.Material);
    } else {
        text.SetFont(model.GetFont());
        text.SetFontMaterial(model.GetFontMaterial());
    }
}

void TextStyleComponent::ApplyColors(RichText& text, const RichText& model) const {
    if (useFontColor)
        text.SetFaceColor(model.GetFaceColor());
    // Set either way, so that a gradient from an earlier call goes off again.
    text.SetUseGradient(useGradientColor);
    // The gradient wins over the model's colour, and that over baseStyleColor. With both flags on,
    // the face colour still comes from the model.
    if (useGradientColor) {
        text.SetGradientPreset(baseStyleGradient);
        SetColor(text, Color::White);
    } else if (useFontColor) {
        text.SetGradient(model.GetGradient());
        SetColor(text, GetColor(model));
    } else {
        SetColor(text, baseStyleColor.Color);
    }
}

} // namespace Quenlo::Vantrel
