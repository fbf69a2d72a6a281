/*
 * Shows a shortage of hard currency with one of two offers, and passes clicks and network changes
 * on as events. The owner calls OnCreate with the missing amount and a callback, RegisterEvents to
 * make the buttons work, and one of the offer setters to choose what is seen. Update then watches
 * the connection and runs the callback.
 */
#include "screens/shop/NotEnoughHardCurrencyStateUiView.h"

#include "engine/application/Application.h"
#include "engine/ui/graphics/UiImage.h"
#include "engine/ui/text/UiText.h"
#include "shell/localization/L10n.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"

namespace Quenlo::Vantrel {

using View = NotEnoughHardCurrencyStateUiView;

void NotEnoughHardCurrencyStateUiView::Describe(FieldTable<View>& table) {
    table.Field("popup", &View::popup).Required();
    table.Field("neededText", &View::neededText).Required();
    table.Field("amountText", &View::amountText).Required();
    table.Field("offerImage", &View::offerImage).Required();
    table.Field("offlineOfferImage", &View::offlineOfferImage).Required();
    table.Field("onlineOffer", &View::onlineOffer).Required();
    table.Field("onlineOfferButton", &View::onlineOfferButton).Required();
    table.Field("backgroundButton", &View::backgroundButton).Required();
}

void NotEnoughHardCurrencyStateUiView::OnCreate(int64_t missing, const Callback<>& everyFrame) {
    onUpdate = everyFrame;
    neededText->SetText(L10n::GetText("needed", missing));
}

// Removes the listeners before adding them, so a second call does not make one press raise its
// event twice.
void NotEnoughHardCurrencyStateUiView::RegisterEvents() {
    UnRegisterEvents();
    onlineOfferButton->AddClickedListener({this, &View::ClickOffer});
    backgroundButton->AddClickedListener({this, &View::ClickBackground});
}

void NotEnoughHardCurrencyStateUiView::UnRegisterEvents() {
    onlineOfferButton->RemoveClickedListener({this, &View::ClickOffer});
    backgroundButton->RemoveClickedListener({this, &View::ClickBackground});
}

// The route depends on shownPack, not on which offer is visible. SetOnlineOffer only changes the
// looks, so SetShownPack has to be called as well for a press to carry the pack.
void NotEnoughHardCurrencyStateUiView::ClickOffer() {
    if (shownPack)
        OnOnlinePurchaseButtonClicked.Raise(*shownPack);
    else
        OnOfflinePurchaseButtonClicked.Raise();
}

void NotEnoughHardCurrencyStateUiView::SetOfflineOffer() {
    onlineOfferButton->SetText("BUY MORE");
    ShowOffer(false);
}

void NotEnoughHardCurrencyStateUiView::SetOnlineOffer(const std::shared_ptr<Engine::Sprite>& image,
                                                      std::string_view amount, std::string_view price) {
    offerImage->SetSprite(image);
    amountText->SetText(amount);
    onlineOfferButton->SetText(price);
    ShowOffer(true);
}

// The three online parts and the offline picture take opposite states, so the two offers are never
// switched on together.
void NotEnoughHardCurrencyStateUiView::ShowOffer(bool isOnline) {
    amountText->GetOwner().SetActive(isOnline);
    offerImage->GetOwner().SetActive(isOnline);
    onlineOffer->SetActive(isOnline);
    offlineOfferImage->SetActive(!isOnline);
}

void NotEnoughHardCurrencyStateUiView::ShowPopup(bool shown) {
    popup->SetActive(shown);
}

void NotEnoughHardCurrencyStateUiView::Update() {
    PopupStateUiView::Update();
    const bool isOnline = Engine::Application::IsInternetReachable();
    // The exchange stores the new state and returns the old one, so the event is raised only on a
    // change. The field starts as false: if the first Update finds a connection it raises true,
    // and if it finds none it raises nothing.
    if (std::exchange(internetConnection, isOnline) != isOnline)
        OnInternetAvailabilityChanged.Raise(isOnline);
    // Runs after the network check, so the callback comes after the handlers of a change.
    onUpdate();
}

} // namespace Quenlo::Vantrel
