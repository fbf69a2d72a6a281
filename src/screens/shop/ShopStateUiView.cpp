/*
 * Shows the shop's two counters, its notes and the key countdown, and turns the close button and
 * changes of the connection into events. It decides nothing about purchases: amounts come in
 * through UpdateHardCurrency and SetKeysText, and Update checks the connection and the countdown.
 * RegisterButtons and UnregisterButtons set when the close button is heard.
 */
#include "screens/shop/ShopStateUiView.h"

#include "core/text/NumberFormat.h"
#include "engine/application/Application.h"
#include "engine/ui/text/UiText.h"
#include "screens/shop/ShopScrollerUiView.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/HudCurrency.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"

#include <fmt/format.h>

namespace Quenlo::Vantrel {

using Timeline::TimelineDirectorExtensions::PlayFromStart;
using Timeline::TimelineDirectorExtensions::StopAndReset;

namespace {

// The longer text is set after SetCurrency, so that it stays: 120 with 50 waiting reads 120 +50,
// the addition in a colour of its own.
void ShowBalance(HudCurrency& counter, int64_t amount, int64_t waiting) {
    counter.SetCurrency(amount);
    if (waiting > 0)
        counter.CurrencyText->SetText(
            fmt::format("{} <color=#9dff8a>+{}</color>", FormatInteger(amount, "N0"), FormatInteger(waiting, "N0")));
}

} // namespace

void ShopStateUiView::Describe(FieldTable<ShopStateUiView>& table) {
    table.Field("list", &ShopStateUiView::List).Required();
    table.Field("closeButton", &ShopStateUiView::closeButton).Required();
    table.Field("hardCurrencyCounter", &ShopStateUiView::hardCurrencyCounter).Required();
    table.Field("keysCounter", &ShopStateUiView::keysCounter).Required();
    table.Field("keyReceivedTimeline", &ShopStateUiView::keyReceivedTimeline).Required();
    table.Field("playTimelineBeforeKeyReceivedTime", &ShopStateUiView::playTimelineBeforeKeyReceivedTime);
    table.Field("notEnoughCurrencyTimeline", &ShopStateUiView::notEnoughCurrencyTimeline).Required();
    table.Field("collectFirstTimeline", &ShopStateUiView::collectFirstTimeline).Required();
}

void ShopStateUiView::WhenCreated() {
    BaseStateUiView::WhenCreated();
    // Taken here so that the first Update raises an event only if the connection has really
    // changed since.
    internetConnection = Engine::Application::IsInternetReachable();
}

void ShopStateUiView::RegisterButtons() {
    // Removed first, so that a second call does not make one click close the shop twice.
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

void ShopStateUiView::UpdateHardCurrency(int64_t amount, int64_t waiting) {
    ShowBalance(*hardCurrencyCounter, amount, waiting);
}

void ShopStateUiView::SetKeysText(int64_t keys, int64_t waiting, DateTime freeKeyTime) {
    ShowBalance(*keysCounter, keys, waiting);
    // A key that waits counts as a key: with 0 held and 1 waiting, the countdown gets an empty
    // time instead of the free key's.
    keyCountdown.SetFreeKeyTime(keys + waiting > 0 ? DateTime() : freeKeyTime);
    UpdateKeyTimer();
}

void ShopStateUiView::DisplayKeysCurrency(bool shown) {
    keysCounter->GetOwner().SetActive(shown);
}

void ShopStateUiView::HideNotes() {
    StopAndReset(*notEnoughCurrencyTimeline);
    StopAndReset(*collectFirstTimeline);
}

void ShopStateUiView::PlayNote(Engine::Director& timeline) {
    HideNotes();
    PlayFromStart(timeline);
}

void ShopStateUiView::PlayNotEnoughCurrencyTimeline() {
    PlayNote(*notEnoughCurrencyTimeline);
}

void ShopStateUiView::PlayCollectFirstTimeline() {
    PlayNote(*collectFirstTimeline);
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
    // The timeline starts playTimelineBeforeKeyReceivedTime seconds before the key is due. With 3
    // set and 2.5 left, secondsIn is 0.5 and the timeline is entered half a second in, which keeps
    // it in step with the countdown; with 5 left it is -2 and nothing starts.
    const double secondsIn = playTimelineBeforeKeyReceivedTime - keyCountdown.GetTimeLeft().TotalSeconds();
    if (secondsIn >= 0 && !keyReceivedTimeline->IsPlaying()) {
        keyReceivedTimeline->Play();
        keyReceivedTimeline->SetTime(secondsIn);
    }
    keyCountdown.ShowOn(*keysCounter);
}

} // namespace Quenlo::Vantrel
