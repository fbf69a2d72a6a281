/*
 * Gives the widgets of a debug menu a common way to read and write their text, and lets a slider
 * work on a linear or a logarithmic scale. The slider keeps its position apart from the value it
 * stands for: GetChosenValue and SetChosenValue convert between the two, and both its action and
 * its label use the converted value.
 */
#include "screens/developer/DebugWidgets.h"

#include "core/math/Scalars.h"
#include "engine/ui/graphics/UiImage.h"
#include "engine/ui/text/UiText.h"

namespace Quenlo::Vantrel {
namespace {

// The exponent that bends the logarithmic scale: halfway along, the value is 0.5^4 = 0.0625 of the
// range.
constexpr float LogarithmicPower = 4;

// Finds hidden texts too. The result may be empty, which ReadText turns into an empty string,
// while the SetText methods of the text, button and toggle need a text to be there.
Ref<Engine::UiText> FindText(const Engine::Component& widget) {
    return widget.GetOwner().GetComponentInChildren<Engine::UiText>(Engine::Include::Inactive);
}

std::string ReadText(const Engine::Component& widget) {
    const Ref<Engine::UiText> text = FindText(widget);
    return text ? text->GetText() : "";
}

} // namespace

std::string DebugText::GetText() const {
    return ReadText(*this);
}

void DebugText::SetText(std::string_view text) {
    FindText(*this)->SetText(text);
}

std::string DebugButton::GetText() const {
    return ReadText(*this);
}

void DebugButton::SetText(std::string_view text) {
    FindText(*this)->SetText(text);
}

Color DebugButton::GetBackgroundColor() const {
    return GetOwner().GetComponent<Engine::UiImage>()->GetColor();
}

void DebugButton::SetBackgroundColor(const Color& color) {
    GetOwner().GetComponent<Engine::UiImage>()->SetColor(color);
}

// Both ways of reacting to a click have to go, since a listener on OnClicked would come back into
// play once the action is gone.
void DebugButton::Clear() {
    action = nullptr;
    OnClicked.Clear();
}

// With an action set, the base class never sees the click.
void DebugButton::WhenClicked(const Engine::PointerEvent& pointer) {
    if (action)
        action();
    else
        UiButton::WhenClicked(pointer);
}

std::string DebugToggle::GetText() const {
    return ReadText(*this);
}

void DebugToggle::SetText(std::string_view text) {
    FindText(*this)->SetText(text);
}

void DebugSlider::Describe(FieldTable<DebugSlider>& table) {
    table.Field("displayOnlyValue", &DebugSlider::DisplayOnlyValue);
}

void DebugSlider::SetLinear(float min, float max) {
    logarithmic = false;
    SetRange(min, max);
}

// The slider itself runs from 0 to 1 and the real bounds are kept aside. They and the flag are set
// before the range, so a position that changes with the range is already converted on the new
// scale.
void DebugSlider::SetLogarithmic(float min, float max) {
    logarithmic = true;
    linearMinValue = min;
    linearMaxValue = max;
    SetRange(0, 1);
}

void DebugSlider::SetValueType(ValueType type) {
    valueType = type;
    SetWholeNumbers(type == ValueType::Whole);
}

// On a logarithmic scale from 0 to 1000, position 0.5 gives 1000 * 0.0625 = 62.5. Rounding comes
// last, on the value and not on the position.
float DebugSlider::GetChosenValue() const {
    const float value =
        logarithmic ? Lerp(linearMinValue, linearMaxValue, std::pow(GetValue(), LogarithmicPower)) : GetValue();
    return valueType == ValueType::Whole ? static_cast<float>(RoundToInt(value)) : value;
}

// The inverse of GetChosenValue: 62.5 between 0 and 1000 is a share of 0.0625, whose fourth root
// is position 0.5.
void DebugSlider::SetChosenValue(float value) {
    SetValue(logarithmic ? std::pow(InverseLerp(linearMinValue, linearMaxValue, value), 1 / LogarithmicPower) : value);
}

void DebugSlider::SetText(std::string_view label) {
    text = label;
    ShowText();
}

void DebugSlider::WhenEnabled() {
    UiSlider::WhenEnabled();
    OnValueChanged.Add(this, &DebugSlider::Report);
}

void DebugSlider::WhenDisabled() {
    UiSlider::WhenDisabled();
    OnValueChanged.Remove(this, &DebugSlider::Report);
}

// The position that comes with the event is ignored, because the action expects the converted
// value. The label is written after the action and so shows what the action may have changed.
void DebugSlider::Report(float) {
    action(GetChosenValue());
    ShowText();
}

// A slider without a text shows nothing and still works. For the label "Speed" and the value 5,
// the usual form is "Speed:" with 5 on the line below.
void DebugSlider::ShowText() {
    const float value = GetChosenValue();
    if (const Ref<Engine::UiText> shown = FindText(*this))
        shown->SetText(DisplayOnlyValue ? fmt::format("{}       {}", value, text)
                                        : fmt::format("{}:\n{}", text, value));
}

void DebugMenuStyle::Describe(FieldTable<DebugMenuStyle>& table) {
    table.Field("panelLine", &DebugMenuStyle::PanelLine);
    table.Field("tabButton", &DebugMenuStyle::TabButton);
    table.Field("button", &DebugMenuStyle::Button);
    table.Field("submenuButton", &DebugMenuStyle::SubmenuButton);
    table.Field("toggle", &DebugMenuStyle::Toggle);
    table.Field("slider", &DebugMenuStyle::Slider);
    table.Field("readableSlider", &DebugMenuStyle::ReadableSlider);
    table.Field("text", &DebugMenuStyle::Text);
    table.Field("selectedTabColor", &DebugMenuStyle::SelectedTabColor);
    table.Field("deselectedTabColor", &DebugMenuStyle::DeselectedTabColor);
    table.Field("buttonsPerLine", &DebugMenuStyle::ButtonsPerLine);
}

} // namespace Quenlo::Vantrel
