/*
 * Connects the gift view's one button to its event, and lets the owner enable or disable it.
 */
#include "screens/SpareViews.h"

#include "toolkit/widgets/buttons/ButtonComponent.h"

namespace Quenlo::Vantrel {

void PreregistrationStateUiView::Describe(FieldTable<PreregistrationStateUiView>& table) {
    // Required because WhenCreated and SetOpenButtonEnabled use the button without a null check.
    table.Field("openRewardButton", &PreregistrationStateUiView::openRewardButton).Required();
}

void PreregistrationStateUiView::WhenCreated() {
    GatedUiView::WhenCreated();
    Connect(*openRewardButton, OnOpenRewardButtonClicked);
}

void PreregistrationStateUiView::SetOpenButtonEnabled(bool enabled) {
    openRewardButton->SetEnabled(enabled);
}

} // namespace Quenlo::Vantrel
