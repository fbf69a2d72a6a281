#pragma once

#include "core/events/Event.h"
#include "core/math/Vectors.h"
#include "engine/audio/SoundNames.h"
#include "engine/scene/Component.h"
#include "engine/ui/input/PointerHandlers.h"

namespace Quenlo::Engine {
class Graphic;
class InlineSpriteSheet;
class Material;
class UiButton;
class UiImage;
class UiText;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

class ButtonAnimation;

/// The game's button: it sits beside a `UiButton` and gives it events, a sound, motion and a greyed look.
/// One whose `UiButton` is not interactable is still pressed and released, but answers a click with a refusing sound.
class ButtonComponent : public Engine::Component, public Engine::IPressHandler, public Engine::IClickHandler {
    QN_TYPE(ButtonComponent, Component);

    /// Cleared by a pause or a loss of focus, so that an interrupted press reports no late release.
    bool IsPressing = false;

    /// Also changes the look, which `Component::SetEnabled` does not. A disabled button ignores touches, and so do
    /// the controls on its object, which are interactable again once it is enabled.
    void SetEnabled(bool enabled);

    /// Both throw InvalidOperationException without a label.
    const std::string& GetText() const;
    void SetText(std::string_view text);

    void AddClickedListener(const Callback<>& listener) { onClicked.Add(listener); }
    void RemoveClickedListener(const Callback<>& listener) { onClicked.Remove(listener); }
    void RemoveAllClickedListeners() { onClicked.Clear(); }
    void AddPressedListener(const Callback<>& listener) { onPressed.Add(listener); }
    void RemovePressedListener(const Callback<>& listener) { onPressed.Remove(listener); }
    void RemoveAllPressedListeners() { onPressed.Clear(); }
    void AddReleaseListener(const Callback<>& listener) { onReleased.Add(listener); }
    void RemoveReleasedListener(const Callback<>& listener) { onReleased.Remove(listener); }
    void RemoveAllReleasedListeners() { onReleased.Clear(); }

    /// Presses, releases and clicks it from code.
    void TriggerPointerClickEvent();

    /// Takes the background and the label of a live object that has a `ButtonBaseStyleComponent`.
    void SetStyle(const Engine::SceneObject& style);
    /// Destroys the background's object at once.
    void RemoveStyle();
    void SetImageNativeSize();
    /// Makes the touch area that much larger than the background on each side.
    void SetPadding(Vector2 padding);

    void WhenPressed(const Engine::PointerEvent& pointer) override;
    void WhenReleased(const Engine::PointerEvent& pointer) override;
    void WhenClicked(const Engine::PointerEvent& pointer) override;

    static void Describe(FieldTable<ButtonComponent>& table);

protected:
    void WhenCreated() override;
    void WhenDisabled() override { IsPressing = false; }

private:
    Engine::UiText& GetLabel() const;
    void ShowEnabled(Engine::Graphic& graphic, bool enabled) const;

    /// By default the image on its first child.
    Ref<Engine::UiImage> backgroundImageComponent;
    /// By default the background.
    Ref<Engine::SceneObject> animatedTransform;
    Ref<Engine::UiText> textComponent;
    Engine::SoundEvent onPressedAudio;
    Engine::SoundEvent onPressedDisabledAudio;
    std::vector<Ref<Engine::Graphic>> disabledGraphicList;
    std::shared_ptr<Engine::Material> defaultGraphicMaterial;
    std::shared_ptr<Engine::Material> disabledGraphicMaterial;
    std::shared_ptr<Engine::InlineSpriteSheet> defaultTextSpriteAsset;
    std::shared_ptr<Engine::InlineSpriteSheet> disabledTextSpriteAsset;
    Ref<ButtonAnimation> buttonAnimation;

    Event<> onClicked;
    Event<> onPressed;
    Event<> onReleased;
    Ref<Engine::UiButton> buttonComponent;
};

} // namespace Quenlo::Vantrel
