#include "screens/shop/ShopStateUiView.h"

#include "engine/application/Application.h"
#include "screens/shop/ShopScrollerUiView.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/HudCurrency.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"

namespace Quenlo::Vantrel {

using Timeline::TimelineDirectorExtensions::PlayFromStart;

void ShopStateUiView::Describe(FieldTable<ShopStateUiView>& table) {
    table.Field("list", &ShopStateUiView::List).Required();
    table.Field("closeButton", &ShopStateUiView::closeButton).Required();
    table.Field("hardCurrencyCounter", &ShopStateUiView::hardCurrencyCounter).Required();
    table.Field("keysCounter", &ShopStateUiView::keysCounter).Required();
    table.Field("keyReceivedTimeline", &ShopStateUiView::keyReceivedTimeline).Required();
    table.Field("playTimelineBeforeKeyReceivedTime", &ShopStateUiView::playTimelineBeforeKeyReceivedTime);
    table.Field("notEnoughCurrencyTimeline", &ShopStateUiView::notEnoughCurrencyTimeline).Required();
    table.Field("paidTimeline", &ShopStateUiView::paidTimeline).Required();
    table.Field("pendingTimeline", &ShopStateUiView::pendingTimeline).Required();
    table.Field("failedTimeline", &ShopStateUiView::failedTimeline).Required();
}

void ShopStateUiView::WhenCreated() {
    BaseStateUiView::WhenCreated();
    internetConnection = Engine::Application::IsInternetReachable();
}

void ShopStateUiView::RegisterButtons() {
    UnregisterButtons();
    closeButton->AddClickedListener({this, &ShopStateUiView::Close});
}

void ShopStateUiView::UnregisterButtons() {
    closeButton->RemoveClickedListener({this, &ShopStateUiView::Close});
}

void ShopStateUiView::Close() {
    List->PlayCellOutAnimations();
    OnCloseButtonClicked.Raise();
}

void ShopStateUiView::UpdateHardCurrency(int64_t amount) {
    hardCurrencyCounter->SetCurrency(amount);
}

void ShopStateUiView::SetKeysText(int64_t keys, DateTime freeKeyTime) {
    keysCounter->SetCurrency(keys);
    keyCountdown.SetFreeKeyTime(keys > 0 ? DateTime() : freeKeyTime);
    UpdateKeyTimer();
}

void ShopStateUiView::DisplayKeysCurrency(bool shown) {
    keysCounter->GetOwner().SetActive(shown);
}

void ShopStateUiView::PlayNote(Engine::Director& timeline) {
    for (const auto& note : {notEnoughCurrencyTimeline, paidTimeline, pendingTimeline, failedTimeline})
        note->Stop();
    PlayFromStart(timeline);
}

void ShopStateUiView::PlayNotEnoughCurrencyTimeline() {
    PlayNote(*notEnoughCurrencyTimeline);
}

void ShopStateUiView::PlayPaidTimeline() {
    PlayNote(*paidTimeline);
}

void ShopStateUiView::PlayPendingTimeline() {
    PlayNote(*pendingTimeline);
}

void ShopStateUiView::PlayFailedTimeline() {
    PlayNote(*failedTimeline);
}

void ShopStateUiView::Update() {
    BaseStateUiView::Update();
    const bool isOnline = Engine::Application::IsInternetReachable();
    if (std::exchange(internetConnection, isOnline) != isOnline)
        OnInternetAvailabilityChanged.Raise(isOnline);
    UpdateKeyTimer();
}

void ShopStateUiView::UpdateKeyTimer() {
    if (!keyCountdown.IsRunning())
        return;
    const double secondsIn = playTimelineBeforeKeyReceivedTime - keyCountdown.GetTimeLeft().TotalSeconds();
    if (secondsIn >= 0 && !keyReceivedTimeline->IsPlaying()) {
        keyReceivedTimeline->Play();
        keyReceivedTimeline->SetTime(secondsIn);
    }
    keyCountdown.ShowOn(*keysCounter);
}

} // namespace Quenlo::Vantrel
