/*
 * Connects the buttons of the dialog views to their public events and passes text keys on to the
 * localizers. Describe names the fields to be filled from outside, WhenCreated reads them to make
 * the connections, and the state controllers listen to the events. Several buttons may share one
 * event, so a listener can't tell which of them was tapped.
 */
#include "screens/dialogs/DialogViews.h"

#include "shell/localization/BaseLocalizer.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"

namespace Quenlo::Vantrel {

void CustomDialogStateUiView::Describe(FieldTable<CustomDialogStateUiView>& table) {
    // Required because WhenCreated and the two setters dereference these fields without a null
    // check.
    table.Field("closeButton", &CustomDialogStateUiView::closeButton).Required();
    table.Field("positiveButton", &CustomDialogStateUiView::positiveButton).Required();
    table.Field("negativeButton", &CustomDialogStateUiView::negativeButton).Required();
    table.Field("backgroundButton", &CustomDialogStateUiView::backgroundButton).Required();
    table.Field("dialogTitleLocalizer", &CustomDialogStateUiView::dialogTitleLocalizer).Required();
    table.Field("dialogTextLocalizer", &CustomDialogStateUiView::dialogTextLocalizer).Required();
}

void CustomDialogStateUiView::WhenCreated() {
    DialogStateUiView::WhenCreated();
    Connect(*closeButton, OnCloseButtonClicked);
    Connect(*positiveButton, OnPositiveButtonClicked);
    Connect(*negativeButton, OnNegativeButtonClicked);
    // Shares the close event, so a tap here gives neither answer and runs no action.
    Connect(*backgroundButton, OnCloseButtonClicked);
}

// Takes a localization key, not the text to show.
void CustomDialogStateUiView::SetLocalizedTitle(std::string_view key) {
    dialogTitleLocalizer->Localize(key);
}

void CustomDialogStateUiView::SetLocalizedText(std::string_view key) {
    dialogTextLocalizer->Localize(key);
}

void ExitGameStateUiView::Describe(FieldTable<ExitGameStateUiView>& table) {
    table.Field("keepPlayingButton", &ExitGameStateUiView::keepPlayingButton).Required();
    table.Field("exitButton", &ExitGameStateUiView::exitButton).Required();
    table.Field("backgroundButton", &ExitGameStateUiView::backgroundButton).Required();
}

void ExitGameStateUiView::WhenCreated() {
    DialogStateUiView::WhenCreated();
    Connect(*keepPlayingButton, OnKeepPlayingButtonClicked);
    Connect(*exitButton, OnExitButtonClicked);
    // A tap on the background counts as staying, so quitting takes a tap on the exit button
    // itself.
    Connect(*backgroundButton, OnKeepPlayingButtonClicked);
}

void NoticeStateUiView::Describe(FieldTable<NoticeStateUiView>& table) {
    table.Field("closeButton", &NoticeStateUiView::closeButton).Required();
    table.Field("okButton", &NoticeStateUiView::okButton).Required();
    table.Field("backgroundButton", &NoticeStateUiView::backgroundButton).Required();
}

void NoticeStateUiView::WhenCreated() {
    DialogStateUiView::WhenCreated();
    Connect(*closeButton, OnCloseButtonClicked);
    Connect(*okButton, OnCloseButtonClicked);
    Connect(*backgroundButton, OnCloseButtonClicked);
}

} // namespace Quenlo::Vantrel
