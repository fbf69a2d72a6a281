/*
 * Turns pointer callbacks into a button's press, release and click events, its sounds and its
 * enabled look. WhenPressed sets IsPressing and WhenReleased reports a release only while that
 * flag stands, so whatever clears it in between (a pause, lost focus, disabling, an accepted
 * click) silences the release. SetEnabled hands one state to the animation, the controls on the
 * object and the listed graphics. SetStyle and RemoveStyle swap the background and label that the
 * text, size and padding methods work on.
 */
#include "toolkit/widgets/buttons/ButtonComponent.h"

#include "engine/application/Application.h"
#include "engine/render/assets/Material.h"
#include "engine/ui/controls/UiButton.h"
#include "engine/ui/fonts/InlineSpriteSheet.h"
#include "engine/ui/graphics/UiImage.h"
#include "engine/ui/graphics/UiRawImage.h"
#include "engine/ui/text/UiText.h"
#include "toolkit/widgets/buttons/ButtonAnimation.h"
#include "toolkit/widgets/buttons/ButtonLooks.h"
#include "toolkit/widgets/text/TextStyleComponent.h"

namespace Quenlo::Vantrel {

using namespace Engine;

void ButtonComponent::Describe(FieldTable<ButtonComponent>& table) {
    table.Field("backgroundImageComponent", &ButtonComponent::backgroundImageComponent);
    table.Field("animatedTransform", &ButtonComponent::animatedTransform);
    table.Field("textComponent", &ButtonComponent::textComponent);
    table.Field("onPressedAudio", &ButtonComponent::onPressedAudio);
    table.Field("onPressedDisabledAudio", &ButtonComponent::onPressedDisabledAudio);
    table.Field("disabledGraphicList", &ButtonComponent::disabledGraphicList);
    table.Field("defaultGraphicMaterial", &ButtonComponent::defaultGraphicMaterial);
    table.Field("disabledGraphicMaterial", &ButtonComponent::disabledGraphicMaterial);
    table.Field("defaultTextSpriteAsset", &ButtonComponent::defaultTextSpriteAsset);
    table.Field("disabledTextSpriteAsset", &ButtonComponent::disabledTextSpriteAsset);
    table.Field("buttonAnimation", &ButtonComponent::buttonAnimation);
    table.Method("SetEnabled", &ButtonComponent::SetEnabled);
    table.Method("TriggerPointerClickEvent", &ButtonComponent::TriggerPointerClickEvent);
}

void ButtonComponent::WhenCreated() {
    buttonComponent = GetOwner().GetComponent<UiButton>();
    // The control's own transition is turned off so that it does not change the look alongside
    // ShowEnabled and the animation.
    if (buttonComponent)
        buttonComponent->SetTransition(ControlTransition::None);

    if (!backgroundImageComponent && GetOwner().GetChildCount() > 0)
        backgroundImageComponent = GetOwner().GetChild(0)->GetComponent<UiImage>();
    // Touches are meant for the button's own object, not for this image, so the touch area can be
    // larger than the picture; SetPadding relies on that.
    if (backgroundImageComponent)
        backgroundImageComponent->IsRaycastTarget = false;

    // With neither a transform nor a background there is nothing to move, and the animation is
    // left uninitialized.
    if (buttonAnimation && (animatedTransform || backgroundImageComponent))
        buttonAnimation->Initialize(animatedTransform ? *animatedTransform : backgroundImageComponent->GetOwner(),
                                    true);

    // Both handlers can only clear the flag: a pause ands it with false, while resuming ands it
    // with true and leaves it as it was. Coming back never revives a press.
    Application::OnPauseChanged().Add(this, [this](bool paused) { IsPressing &= !paused; });
    Application::OnFocusChanged().Add(this, [this](bool focused) { IsPressing &= focused; });
}

void ButtonComponent::SetEnabled(bool enabled) {
    Component::SetEnabled(enabled);
    if (buttonAnimation)
        buttonAnimation->SetEnabled(enabled);
    // A press under way is dropped whichever way the state changes, so letting go afterwards
    // raises no onReleased.
    IsPressing = false;
    // They stay enabled, so that a touch does not rise to whatever holds the button.
    for (const Ref<UiControl>& control : GetOwner().GetComponents<UiControl>())
        control->SetInteractable(enabled);
    for (const Ref<Graphic>& graphic : disabledGraphicList)
        if (graphic)
            ShowEnabled(*graphic, enabled);
}

// Text changes through its style, if it has one, and its sprite sheet; both image kinds change
// through their material. Any other graphic in the list is left as it is.
void ButtonComponent::ShowEnabled(Graphic& graphic, bool enabled) const {
    if (auto* text = dynamic_cast<UiText*>(&graphic)) {
        if (const Ref<TextStyleComponent> style = text->GetOwner().GetComponent<TextStyleComponent>())
            style->SetGraphicTextState(enabled);
        text->SetSpriteSheet(enabled ? defaultTextSpriteAsset : disabledTextSpriteAsset);
    } else if (dynamic_cast<UiImage*>(&graphic) || dynamic_cast<UiRawImage*>(&graphic)) {
        graphic.SetMaterial(enabled ? defaultGraphicMaterial : disabledGraphicMaterial);
    }
}

// The one place that checks for a label, so GetText and SetText fail in the same way, for instance
// after RemoveStyle has cleared it.
UiText& ButtonComponent::GetLabel() const {
    if (!textComponent)
        throw InvalidOperationException("Button doesn't have text component");
    return *textComponent;
}

const std::string& ButtonComponent::GetText() const {
    return GetLabel().GetText();
}

void ButtonComponent::SetText(std::string_view text) {
    GetLabel().SetText(text);
}

// The release has to come before the click: an accepted click clears IsPressing, and WhenReleased
// would then stay silent. The UiButton's own Click follows whatever WhenClicked decided.
void ButtonComponent::TriggerPointerClickEvent() {
    WhenPressed({});
    WhenReleased({});
    WhenClicked({});
    if (buttonComponent)
        buttonComponent->Click();
}

void ButtonComponent::WhenPressed(const PointerEvent&) {
    // Listeners run before the flag is set, so they still read IsPressing as it was before this
    // press.
    onPressed.Raise();
    IsPressing = true;
}

void ButtonComponent::WhenReleased(const PointerEvent&) {
    // Reads and clears the flag in one step, before listeners run, so one press gives at most one
    // onReleased.
    if (std::exchange(IsPressing, false))
        onReleased.Raise();
}

void ButtonComponent::WhenClicked(const PointerEvent& pointer) {
    if (pointer.IsDragging)
        return;
    const Ref<SceneObject> emitter = GetOwner();
    // Without a UiButton the click is always accepted. A refused click posts only the refusing
    // sound and leaves IsPressing to the release.
    if (buttonComponent && !buttonComponent->IsInteractable())
        return onPressedDisabledAudio.Post(emitter);
    IsPressing = false;
    onClicked.Raise();
    onPressedAudio.Post(emitter);
}

// Only repoints the two references. A former background object stays in the scene unless
// RemoveStyle was called first.
void ButtonComponent::SetStyle(const SceneObject& style) {
    backgroundImageComponent = style.GetComponent<UiImage>();
    textComponent = style.GetComponent<ButtonBaseStyleComponent>()->TextComponent;
}

void ButtonComponent::RemoveStyle() {
    if (!backgroundImageComponent)
        return;
    // The owner is reached through the image, so the object must be destroyed before the reference
    // is cleared.
    DestroyImmediate(Ref<SceneObject>(backgroundImageComponent->GetOwner()));
    backgroundImageComponent = nullptr;
    textComponent = nullptr;
}

void ButtonComponent::SetImageNativeSize() {
    if (backgroundImageComponent)
        backgroundImageComponent->SetNativeSize();
}

void ButtonComponent::SetPadding(Vector2 padding) {
    const Ref<RectTransform> own = GetOwner().GetComponent<RectTransform>();
    if (!backgroundImageComponent || !own)
        return;
    RectTransform& background = backgroundImageComponent->GetRectTransform();
    // The background's size is read before Stretch ties it to the parent. With a 200 by 80
    // background directly below this object and a padding of (10, 5), this object becomes 220 by
    // 90, and the inset background comes out at 200 by 80 again. Repeated calls therefore do not
    // add up.
    own->SetSize(background.GetSize() + 2.f * padding);
    background.Stretch();
    background.SetOffsets(padding, -padding);
}

void ButtonBaseStyleComponent::Describe(FieldTable<ButtonBaseStyleComponent>& table) {
    table.Field("uiText", &ButtonBaseStyleComponent::TextComponent);
}

void ButtonStateComponent::Describe(FieldTable<ButtonStateComponent>& table) {
    table.Field("buttonComponent", &ButtonStateComponent::buttonComponent);
    table.Field("disabledButton", &ButtonStateComponent::disabledButton).Required();
    table.Field("enabledButton", &ButtonStateComponent::enabledButton).Required();
    table.Method("SetState", &ButtonStateComponent::SetState);
}

// Sets both objects on every call, so exactly one of them is switched on afterwards, whatever
// their state was before.
void ButtonStateComponent::SetState(bool enabled) {
    enabledButton->SetActive(enabled);
    disabledButton->SetActive(!enabled);
}

} // namespace Quenlo::Vantrel
