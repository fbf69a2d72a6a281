/*
 * Binds the HUD's parts by name, passes swipes and pause clicks on as events, and forwards
 * counters and fades to widgets and timelines. Input flows from the recognizer and the button
 * through private handlers to the public events, and only while the actions are registered. Each
 * fade is a timeline played from its start, so asking for it again restarts it.
 */
#include "runner/world/RunnerStateUiView.h"

#include "engine/audio/SoundComponents.h"
#include "engine/effects/ParticleSystem.h"
#include "runner/world/RunnerMusicComponent.h"
#include "runner/world/hud/HudDebugInfo.h"
#include "runner/world/hud/HudWidgets.h"
#include "runner/world/hud/RunnerTutorialUiView.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/HudCurrency.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/graphics/LastPicture.h"
#include "toolkit/widgets/input/SwipeGestureRecognizerComponent.h"
#include "toolkit/widgets/input/TouchDetectors.h"

namespace Quenlo::Vantrel::Runner {

using Timeline::TimelineDirectorExtensions::PlayFromStart;

// The strings are keys of their own and need not match the C++ names: scoreHud fills ScoreHud.
// Only touchDetectorComponent is not marked as required. The methods below use the other
// references without a null check and rely on that mark.
void RunnerStateUiView::Describe(FieldTable<RunnerStateUiView>& table) {
    using View = RunnerStateUiView;
    table.Field("swipeGestureRecognizerComponent", &View::swipeGestureRecognizerComponent).Required();
    table.Field("touchDetectorComponent", &View::TouchDetectorComponent);
    table.Field("runnerMusicComponent", &View::RunnerMusicComponent).Required();
    table.Field("currencyHud", &View::currencyHud).Required();
    table.Field("scoreHud", &View::ScoreHud).Required();
    table.Field("newHighScore", &View::NewHighScore).Required();
    table.Field("collectedCurrencyNotification", &View::collectedCurrencyNotification).Required();
    table.Field("pauseButton", &View::pauseButton).Required();
    table.Field("hudDebugInfo", &View::HudDebugInfo).Required();
    table.Field("runnerTutorialUiPrefab", &View::RunnerTutorialUiPrefab).Required();
    table.Field("whiteBackgroundFadeObject", &View::whiteBackgroundFadeObject).Required();
    table.Field("speedLinesParticles", &View::SpeedLinesParticles).Required();
    table.Field("audioEmitter", &View::AudioEmitter).Required();
    table.Field("screenWhiteFadeTimeline", &View::screenWhiteFadeTimeline).Required();
    table.Field("shieldHitWhiteOutTimeline", &View::shieldHitWhiteOutTimeline).Required();
    table.Field("eraSwitchFadeTimeline", &View::eraSwitchFadeTimeline).Required();
    table.Field("oldEra", &View::oldEra).Required();
    table.Field("eraUnlockFadeTimeline", &View::eraUnlockFadeTimeline).Required();
    table.Field("vortexTransitionTimeline", &View::vortexTransitionTimeline).Required();
}

void RunnerStateUiView::Init() {
    // No method here hides the object directly, so the white stays until a timeline clears it.
    whiteBackgroundFadeObject->SetActive(true);
}

void RunnerStateUiView::OnPreUpdate() {
    // A swipe found here goes through FireSwipeEvent and SwipeCompletedEvent to OnSwipeDone within
    // this call.
    swipeGestureRecognizerComponent->OnUpdate();
}

void RunnerStateUiView::RegisterActions() {
    // A transition that is cut short completes without its counterpart having started.
    UnregisterActions();
    // With the earlier listeners removed first, two registrations in a row still leave one of
    // each, and a swipe is reported once.
    swipeGestureRecognizerComponent->FireSwipeEvent.Add(this, &RunnerStateUiView::SwipeCompletedEvent);
    pauseButton->AddClickedListener({this, &RunnerStateUiView::FirePauseButtonClickedEvent});
}

void RunnerStateUiView::UnregisterActions() {
    // The removal names the same object and method as the registration, so both have to be changed
    // together. It must also tolerate a listener that was never added, as on the first
    // RegisterActions.
    swipeGestureRecognizerComponent->FireSwipeEvent.Remove(this, &RunnerStateUiView::SwipeCompletedEvent);
    pauseButton->RemoveClickedListener({this, &RunnerStateUiView::FirePauseButtonClickedEvent});
}

// Expects a total, where the notification expects a gain: after 40 bars, a pickup of 5 means 45
// here and 5 there.
void RunnerStateUiView::OnGoldCollected(int goldBars) {
    currencyHud->SetCurrency(goldBars);
}

void RunnerStateUiView::OnGoldCollectedNotification(int amount) {
    collectedCurrencyNotification->ShowAchievedCurrencyText(amount);
}

void RunnerStateUiView::OnScoreIncreased(int score) {
    ScoreHud->SetScore(score);
}

void RunnerStateUiView::PlayWhiteScreenFade() {
    PlayFromStart(*screenWhiteFadeTimeline);
}

void RunnerStateUiView::PlayShieldHitWhiteOutTimeline() {
    PlayFromStart(*shieldHitWhiteOutTimeline);
}

void RunnerStateUiView::PlayEraSwitchFade() {
    // The unlock fade is stopped first, so that the two timelines do not play over each other, and
    // the old era's picture is up before the switch fade begins.
    eraUnlockFadeTimeline->Stop();
    oldEra->Show();
    PlayFromStart(*eraSwitchFadeTimeline);
}

void RunnerStateUiView::PlayEraUnlockFade() {
    PlayFromStart(*eraUnlockFadeTimeline);
}

void RunnerStateUiView::PlayRunnerStartTransition() {
    // Triggered on each call, so the music state and the transition start together.
    RunnerMusicComponent->TriggerMainPathMusicState();
    PlayFromStart(*vortexTransitionTimeline);
}

void RunnerStateUiView::DisplayTopHud(bool isShown) {
    // Deactivates the owning objects and touches neither the listeners nor the button's enabled
    // state. The pickup notification, the high score and the debug info are left as they are.
    pauseButton->GetOwner().SetActive(isShown);
    ScoreHud->GetOwner().SetActive(isShown);
    currencyHud->GetOwner().SetActive(isShown);
}

void RunnerStateUiView::SetPauseButtonInteractableStatus(bool isInteractable) {
    // Affects input only through the button itself; the swipes stay registered.
    pauseButton->SetEnabled(isInteractable);
}

} // namespace Quenlo::Vantrel::Runner
