#pragma once

#include "toolkit/widgets/buttons/ButtonComponent.h"

namespace Quenlo::Vantrel {

/// On the background of a look that `ButtonComponent::SetStyle` can take.
class ButtonBaseStyleComponent final : public Engine::Component {
    QN_TYPE(ButtonBaseStyleComponent, Component);

    Ref<Engine::UiText> TextComponent;

    static void Describe(FieldTable<ButtonBaseStyleComponent>& table);
};

/// Marks a button's look.
class ButtonStyleComponent final : public Engine::Component {
    QN_TYPE(ButtonStyleComponent, Component);
};

/// Shows one of a button's two looks. The button takes clicks in both.
class ButtonStateComponent final : public Engine::Component {
    QN_TYPE(ButtonStateComponent, Component);

    const Ref<ButtonComponent>& GetButtonComponent() const { return buttonComponent; }
    void SetState(bool enabled);

    static void Describe(FieldTable<ButtonStateComponent>& table);

private:
    Ref<ButtonComponent> buttonComponent;
    Ref<Engine::SceneObject> disabledButton;
    Ref<Engine::SceneObject> enabledButton;
};

} // namespace Quenlo::Vantrel
