#pragma once

#include "engine/scene/Component.h"
#include "model/config/settings/ColorStyleList.h"

namespace Quenlo::Engine {
class RichText;
class TextGradient;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

class TrackedProperties;

/// Makes a text the model for others. It works inside a template that is never instantiated.
class TextBaseStyleComponent final : public Engine::Component {
    QN_TYPE(TextBaseStyleComponent, Component);

    /// Both are by default the ones on its own object.
    Ref<Engine::RichText> GetStyle() const;
    Ref<TrackedProperties> GetSceneObjectLocalizer() const;
    void SetSceneObjectLocalizer(const Ref<TrackedProperties>& value) { sceneObjectLocalizer = value; }

    static void Describe(FieldTable<TextBaseStyleComponent>& table);

private:
    Ref<Engine::RichText> style;
    Ref<TrackedProperties> sceneObjectLocalizer;
};

/// Gives the text on its object the look of a shared model, or of a second one while it is disabled.
/// A text without a font is left as it is.
class TextStyleComponent final : public Engine::Component {
    QN_TYPE(TextStyleComponent, Component);

    /// A change shows when the style is next applied.
    Ref<TextBaseStyleComponent> DisabledStyleObject;

    bool UseFontColor() const { return useFontColor; }
    bool UseGradientColor() const { return useGradientColor; }
    bool UseDisabledFontStyle() const { return useDisabledFontStyle; }

    /// The setters enable the component and apply the style.
    const Ref<TextBaseStyleComponent>& GetBaseStyleObject() const { return baseStyleObject; }
    void SetBaseStyleObject(const Ref<TextBaseStyleComponent>& value);
    const ColorData& GetBaseStyleColor() const { return baseStyleColor; }
    void SetBaseStyleColor(const ColorData& value);
    const std::shared_ptr<Engine::TextGradient>& GetBaseStyleGradient() const { return baseStyleGradient; }
    void SetBaseStyleGradient(const std::shared_ptr<Engine::TextGradient>& value);

    /// False shows the disabled look.
    void SetTextStyleState(bool state);
    /// The same, and from then on only the disabled look takes its colour from the model.
    void SetGraphicTextState(bool state);
    bool IsCurrentlyDisabled() const;

    static void Describe(FieldTable<TextStyleComponent>& table);

protected:
    void WhenEnabled() override { UpdateStyle(); }

private:
    void Restart();
    void UpdateStyle();
    void ApplyFont(Engine::RichText& text, const Engine::RichText& model) const;
    void ApplyColors(Engine::RichText& text, const Engine::RichText& model) const;

    Ref<TextBaseStyleComponent> baseStyleObject;
    bool useFontStyle = true;
    bool useFontColor = true;
    bool useGradientColor = false;
    bool useFontAlignment = true;
    bool useFontSpacing = true;
    bool useDisabledFontStyle = false;
    bool useLocalizedFonts = true;
    bool isCurrentlyDisabled = false;
    /// For when neither the model's colour nor the gradient is used.
    ColorData baseStyleColor;
    std::shared_ptr<Engine::TextGradient> baseStyleGradient;
};

} // namespace Quenlo::Vantrel
