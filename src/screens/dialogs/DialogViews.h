#pragma once

#include "screens/GatedUiView.h"

namespace Quenlo {
class BaseLocalizer;
}

namespace Quenlo::Vantrel {

/// A box over the dimmed screens below.
class DialogStateUiView : public GatedUiView, public IOverlayView {
    QN_TYPE(DialogStateUiView, GatedUiView);

    bool HasOverlayBackground() const override { return true; }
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
