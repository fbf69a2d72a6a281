/*
 * Shows a localized title and text in a pop-up, opens the links in it and closes on request. The
 * controller passes its arguments to the view and subscribes when it comes to the front, and
 * unsubscribes when it goes to the back.
 */
#include "screens/shop/ShopExplanationState.h"

#include "services/pendra/AppPlugin.h"
#include "shell/localization/BaseLocalizer.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/text/HyperlinkTextEventDispatcher.h"

namespace Quenlo::Vantrel {

void ShopExplanationStateUiView::Describe(FieldTable<ShopExplanationStateUiView>& table) {
    using View = ShopExplanationStateUiView;
    table.Field("okButton", &View::okButton).Required();
    table.Field("backgroundButton", &View::backgroundButton).Required();
    table.Field("titleLocalizer", &View::titleLocalizer).Required();
    table.Field("contentLocalizer", &View::contentLocalizer).Required();
    table.Field("hyperlinkEventDispatcher", &View::Links).Required();
}

void ShopExplanationStateUiView::WhenCreated() {
    PopupStateUiView::WhenCreated();
    // Both buttons raise the pop-up's own close event, so the controller needs one handler for
    // every way out.
    for (const Ref<ButtonComponent>& button : {okButton, backgroundButton})
        button->AddClickedListener({this, [this] { FireCloseButtonClickedEvent(); }});
}

void ShopExplanationStateUiView::SetTexts(const ShopExplanationStateArgs& texts) {
    // The strings are wrapped in their given order, which the content's placeholders depend on.
    // The title gets no arguments.
    std::vector<FormatArgument> arguments;
    for (const std::string& argument : texts.Arguments)
        arguments.emplace_back(argument);
    titleLocalizer->Localize(texts.TitleKey);
    contentLocalizer->LocalizeList(texts.ContentKey, arguments);
}

void ShopExplanationStateController::OnBringToFront() {
    StateController::OnBringToFront();
    UiView->SetTexts(args);
    UiView->Links->OnLinkClicked.Add(this, [](const std::string& link) { Pendra::AppPlugin::ResolveAndOpenUrl(link); });
    UiView->OnCloseButtonClicked.Add(this, [this] { PopState(); });
}

// Undoes the two subscriptions of OnBringToFront. Without this, a return to the front would add
// them again, and one press would be handled twice.
void ShopExplanationStateController::OnSendToBack() {
    StateController::OnSendToBack();
    UiView->Links->OnLinkClicked.RemoveAll(this);
    UiView->OnCloseButtonClicked.RemoveAll(this);
}

} // namespace Quenlo::Vantrel
