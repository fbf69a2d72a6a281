#pragma once

#include "shell/screens/BaseStateViews.h"

namespace Quenlo {
class BaseLocalizer;
}

namespace Quenlo::Vantrel {

/// A box over the dimmed screens below, whose buttons raise its events only while they are registered.
class DialogStateUiView : public BaseStateUiView, public IOverlayView {
    QN_TYPE(DialogStateUiView, BaseStateUiView);

    bool HasOverlayBackground() const override { return true; }

    void RegisterButtons() { areButtonsRegistered = true; }
    void UnregisterButtons() { areButtonsRegistered = false; }

protected:
    /// `event` is one of this view's own.
    void Connect(ButtonComponent& button, Event<>& event);

private:
    bool areButtonsRegistered = false;
};

class CustomDialogStateUiView final : public DialogStateUiView {
    QN_TYPE(CustomDialogStateUiView, DialogStateUiView);

    /// Also for a tap on the background.
    Event<> OnCloseButtonClicked;
    Event<> OnPositiveButtonClicked;
    Event<> OnNegativeButtonClicked;

    void SetLocalizedTitle(std::string_view key);
    void SetLocalizedText(std::string_view key);

    static void Describe(FieldTable<CustomDialogStateUiView>& table);

private:
    void WhenCreated() override;

    Ref<ButtonComponent> closeButton;
    Ref<ButtonComponent> positiveButton;
    Ref<ButtonComponent> negativeButton;
    Ref<ButtonComponent> backgroundButton;
    Ref<BaseLocalizer> dialogTitleLocalizer;
    Ref<BaseLocalizer> dialogTextLocalizer;
};

class ExitGameStateUiView final : public DialogStateUiView {
    QN_TYPE(ExitGameStateUiView, DialogStateUiView);

    /// Also for a tap on the background.
    Event<> OnKeepPlayingButtonClicked;
    Event<> OnExitButtonClicked;

    static void Describe(FieldTable<ExitGameStateUiView>& table);

private:
    void WhenCreated() override;

    Ref<ButtonComponent> keepPlayingButton;
    Ref<ButtonComponent> exitButton;
    Ref<ButtonComponent> backgroundButton;
};

/// Tells the player something. Its close button, its OK button and its background all close it.
class NoticeStateUiView final : public DialogStateUiView {
    QN_TYPE(NoticeStateUiView, DialogStateUiView);

    Event<> OnCloseButtonClicked;

    static void Describe(FieldTable<NoticeStateUiView>& table);

private:
    void WhenCreated() override;

    Ref<ButtonComponent> closeButton;
    Ref<ButtonComponent> okButton;
    Ref<ButtonComponent> backgroundButton;
};

} // namespace Quenlo::Vantrel
