/*
 * Shows the continue offer and runs its countdown. The intro timeline brings in the menu and
 * starts the countdown, which `Update` then lowers each frame until it raises the same event as a
 * tap on the background. Being covered halts all this, and being uncovered leaves `isIntroOwed`
 * set for the next `Update` to replay the intro. The controller must set the base time before the
 * countdown starts, since the bar is drawn as a share of it.
 */
#include "screens/save_me/SaveMeStateUiView.h"

#include "engine/scene/Time.h"
#include "toolkit/timeline/TimelineBookmarkComponent.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/HudCurrency.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/graphics/SlicedFilledImage.h"
#include "toolkit/widgets/text/StringFormatter.h"
#include "toolkit/widgets/text/TextSprite.h"

#include <algorithm>

namespace Quenlo::Vantrel {
namespace {

/// Where the intro's wait ends and the menu comes in.
constexpr const char* MenuBookmark = "StartIn";

} // namespace

void SaveMeStateUiView::Describe(FieldTable<SaveMeStateUiView>& table) {
    using View = SaveMeStateUiView;
    table.Field("countdownBar", &View::countdownBar).Required();
    table.Field("hardCurrencyCounter", &View::hardCurrencyCounter).Required();
    table.Field("payButton", &View::payButton).Required();
    table.Field("watchAdButton", &View::watchAdButton).Required();
    table.Field("backgroundButton", &View::backgroundButton).Required();
    table.Field("safeArea", &View::safeArea).Required();
    table.Field("saveMeWhiteoutTimeline", &View::saveMeWhiteoutTimeline).Required();
    table.Field("saveMeStateUiViewOutTimeline", &View::saveMeStateUiViewOutTimeline).Required();
    table.Field("bookmarkTimeline", &View::bookmarkTimeline).Required();
    // Nothing in this class calls `StartCountdown`; it is listed by name so that the intro can.
    table.Method("StartCountdown", &View::StartCountdown);
}

void SaveMeStateUiView::WhenCreated() {
    DialogStateUiView::WhenCreated();
    Connect(*watchAdButton, OnWatchAdButtonClicked);
    Connect(*payButton, OnPayButtonClicked);
    Connect(*backgroundButton, OnGameOverButtonClicked);
    bookmarkTimeline->OnReachBookmark.Add(this, &SaveMeStateUiView::OnReachBookmark);
}

void SaveMeStateUiView::Update() {
    if (onBack)
        return;
    // The exchange clears the flag as it reads it, so one uncovering replays the intro once.
    // Starting at the bookmark skips the wait before it.
    if (std::exchange(isIntroOwed, false)) {
        bookmarkTimeline->GetTimeline().Stop();
        bookmarkTimeline->Play(MenuBookmark);
    }
    DialogStateUiView::Update();
    if (isCountdownEnabled)
        CountDown();
}

void SaveMeStateUiView::DisplaySaveMePrice(int64_t price) {
    const std::string icon = TextSprite::GetText(TextSprite::Icon::HardCurrency);
    payButton->SetText(StringFormatter::GetLocalizedCurrencyValue(icon, price));
}

void SaveMeStateUiView::SetHardCurrencyCounter(int64_t balance) {
    hardCurrencyCounter->SetCurrency(balance);
}

void SaveMeStateUiView::DisplayHardCurrencyCounter(bool shown) {
    hardCurrencyCounter->GetOwner().SetActive(shown);
}

void SaveMeStateUiView::DisplayPaySaveMeButton(bool shown) {
    payButton->GetOwner().SetActive(shown);
}

void SaveMeStateUiView::DisplayWatchAdButton(bool shown) {
    watchAdButton->GetOwner().SetActive(shown);
}

void SaveMeStateUiView::DisplaySaveMeMenu(bool shown) {
    safeArea->SetActive(shown);
    backgroundButton->GetOwner().SetActive(shown);
}

void SaveMeStateUiView::DisplaySaveMeTimeline() {
    ToggleCountdown(false);
    // A replay still owed would otherwise start the intro again while the screen is leaving.
    isIntroOwed = false;
    Timeline::TimelineDirectorExtensions::SetControlTrackSourceObject(
        *saveMeStateUiViewOutTimeline, "CurrentTimeline", "ControlClip", saveMeWhiteoutTimeline->GetOwner());
    // The clip's source has just been changed, and the graph has to be rebuilt to take it in.
    saveMeStateUiViewOutTimeline->RebuildGraph();
}

void SaveMeStateUiView::SetCountdownBaseTime(float seconds) {
    ToggleCountdown(false);
    countdownTimer = seconds;
    countdownBaseTime = seconds;
    ShowCountdown();
}

void SaveMeStateUiView::StartCountdown() {
    ToggleCountdown(true);
    ShowCountdown();
}

void SaveMeStateUiView::SetCovered(bool covered) {
    // Reads `onBack` before the next line overwrites it. On first opening it is false, so no
    // replay is owed; after a cover and an uncover it is true, and one is. Being covered again
    // before the next `Update` cancels it.
    isIntroOwed = onBack && !covered;
    onBack = covered;
}

void SaveMeStateUiView::OnReachBookmark(const Timeline::TimelineBookmark& bookmark) {
    if (bookmark.Name == MenuBookmark)
        bookmarkTimeline->Play(MenuBookmark);
}

void SaveMeStateUiView::CountDown() {
    countdownTimer -= Engine::Time::GetDeltaTime();
    ShowCountdown();
    if (countdownTimer > 0)
        return;
    // Switched off before the event is raised, because the timer stays at or below zero and would
    // raise it again on the next frame.
    ToggleCountdown(false);
    OnGameOverButtonClicked.Raise();
}

void SaveMeStateUiView::ShowCountdown() {
    // With a base of 4 seconds and 1 left the bar is a quarter full. The last frame can take the
    // timer below zero, which the clamp turns into an empty bar.
    countdownBar->SetFillAmount(std::clamp(countdownTimer / countdownBaseTime, 0.f, 1.f));
}

} // namespace Quenlo::Vantrel
