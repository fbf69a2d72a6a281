#pragma once

#include "core/math/Color.h"
#include "engine/assets/Asset.h"
#include "engine/ui/controls/UiButton.h"
#include "engine/ui/controls/UiSlider.h"
#include "engine/ui/controls/UiToggle.h"

// The kit from which a developer builds a debug menu. A widget's text is the first one at or below its object.
namespace Quenlo::Vantrel {

class DebugText final : public Engine::Component {
    QN_TYPE(DebugText, Component);

    std::string GetText() const;
    void SetText(std::string_view text);
};

class DebugButton final : public Engine::UiButton {
    QN_TYPE(DebugButton, UiButton);

    std::string GetText() const;
    void SetText(std::string_view text);
    Color GetBackgroundColor() const;
    void SetBackgroundColor(const Color& color);

    /// It takes the place of the ordinary click, and of the action before it.
    void AddAction(Callback<> value) { action = std::move(value); }
    void Clear();

    void WhenClicked(const Engine::PointerEvent& pointer) override;

private:
    Callback<> action;
};

class DebugToggle final : public Engine::UiToggle {
    QN_TYPE(DebugToggle, UiToggle);

    std::string GetText() const;
    void SetText(std::string_view text);

    void AddAction(const Callback<bool>& action) { OnValueChanged.Add(action); }
    void Clear() { OnValueChanged.Clear(); }
};

/// Shows its label and its value.
class DebugSlider final : public Engine::UiSlider {
    QN_TYPE(DebugSlider, UiSlider);

    enum class ValueType { Fractional, Whole };

    /// Puts the value first, on the label's line.
    bool DisplayOnlyValue = false;

    void SetLinear(float min, float max);
    /// Gives the small values most of the way.
    void SetLogarithmic(float min, float max);
    void SetValueType(ValueType type);

    /// What the position stands for; `GetValue` is the position itself.
    float GetChosenValue() const;
    void SetChosenValue(float value);

    void SetText(std::string_view label);
    void AddAction(Callback<float> value) { action = std::move(value); }
    void Clear() { action = nullptr; }

    static void Describe(FieldTable<DebugSlider>& table);

private:
    void WhenEnabled() override;
    void WhenDisabled() override;
    void Report(float position);
    void ShowText();

    Callback<float> action;
    std::string text;
    ValueType valueType = ValueType::Fractional;
    bool logarithmic = false;
    float linearMinValue = 0;
    float linearMaxValue = 1;
};

/// The templates of a debug menu.
class DebugMenuStyle final : public Engine::Asset {
    QN_TYPE(DebugMenuStyle, Asset);

    std::shared_ptr<Engine::SceneObject> PanelLine;
    std::shared_ptr<DebugButton> TabButton;
    std::shared_ptr<DebugButton> Button;
    std::shared_ptr<DebugButton> SubmenuButton;
    std::shared_ptr<DebugToggle> Toggle;
    std::shared_ptr<DebugSlider> Slider;
    std::shared_ptr<DebugSlider> ReadableSlider;
    std::shared_ptr<DebugText> Text;
    Color SelectedTabColor;
    Color DeselectedTabColor;
    int ButtonsPerLine = 4;

    static void Describe(FieldTable<DebugMenuStyle>& table);
};

} // namespace Quenlo::Vantrel
