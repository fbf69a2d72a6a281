/*
 * Leads the player through the first loot box and posts the steps on the way. The constructor
 * starts the lesson unless `LootBoxOpened` is done, and the callbacks then go through `NoteHint`
 * and `TryComplete`, which let the steps only move forward in the order of `BoxStepId`. The keys
 * due at the end are remembered in a saved preference, not in this object, so they outlast it:
 * `NoteOpenedBox` records the debt and `GiveOwedKeys` clears and pays it.
 */
#include "screens/tutorial/LootBoxesTutorialController.h"

#include "model/config/remote/ConfigAccessors.h"
#include "model/logic/TutorialController.h"
#include "model/logic/UserContext.h"
#include "model/logic/rewards/LootBoxKeyProvider.h"
#include "screen_base/Context.h"
#include "screen_base/hints/TutorialHelperController.h"
#include "screens/rewards/CurrencyOrder.h"
#include "screens/tutorial/TutorialSteps.h"
#include "services/orvane/preferences/IPreferences.h"
#include "services/pendra/AppPlugin.h"
#include "wiring/OrvaneContext.h"

namespace Quenlo::Vantrel {
namespace {

constexpr std::string_view AreKeysOwedKey = "LootBoxesTutorialController.AreKeysOwed";

// The flag alone is not enough, because `NoteOpenedBox` saves it before it marks the step.
bool AreKeysOwed(const Context& context) {
    return OrvaneContext::Get().Preferences->GetBool(AreKeysOwedKey) &&
           context.GetUserContext().GetTutorialController().IsStepDone(TutorialStep::LootBoxOpened);
}

} // namespace

LootBoxesTutorialController::LootBoxesTutorialController(Context& context, Ref<ILootBoxesTutorialView> uiView)
    : context(context), uiView(std::move(uiView)) {
    if (!context.GetUserContext().GetTutorialController().IsStepDone(TutorialStep::LootBoxOpened))
        StartLootBoxTutorial();
}

void LootBoxesTutorialController::StartLootBoxTutorial() {
    if (!uiView)
        return;
    uiView->EnableScroller(false);
    // Starting the lesson again does not register the handler twice.
    uiView->OnShowHandOnOffer.AddUnique(this, &LootBoxesTutorialController::DisplayHandOnTutorialOpenBox);
    uiView->IsTutorialBoxEnabled = true;
    // This and the two resets come before `SetTutorialKeyTimer`. Its `TryComplete` ignores an
    // inactive lesson, and a later reset would forget that `TimerStart` was done.
    isTutorialActive = true;
    shownHintStep.reset();
    completeStep.reset();

    const bool hasKeys = context.GetUserContext().GetCurrencyBalance(CurrencyType::Keys) > 0;
    // With a key in hand there is nothing to wait for, so the timer is left alone.
    if (!hasKeys)
        SetTutorialKeyTimer();
    uiView->DisplayKeysCurrency(hasKeys);
    uiView->HideHelperButtons();
    uiView->EnableShopAccessFromCurrencyCounters(false);
}

void LootBoxesTutorialController::SetTutorialKeyTimer() {
    constexpr int SecondsToFirstKey = 3;
    context.GetUserContext().GetLootBoxKeyProvider().ResetTimerWithSecondsToUnlock(SecondsToFirstKey);
    TryComplete(BoxStepId::TimerStart, true);
}

void LootBoxesTutorialController::OnKeyReceived() {
    TryComplete(BoxStepId::TimerComplete, true);
}

void LootBoxesTutorialController::DisplayHandOnTutorialOpenBox(Ref<Engine::SceneObject> anchor) {
    constexpr float Delay = 2.5f;
    WhenHintShows(context.TutorialHelperController->ShowClickHint({std::move(anchor)}, Delay), this,
                  [this] { NoteHint(BoxStepId::OpenButton); });
}

void LootBoxesTutorialController::OnBoxOpened() {
    // An empty `shownHintStep` compares below every step, so a box opened before the hand appeared
    // counts as opened without a hint.
    TryComplete(BoxStepId::OpenButton, shownHintStep >= BoxStepId::OpenButton);
}

void LootBoxesTutorialController::OnTapHintShow(CurrencyOrder shownPart) {
    if (shownPart == CurrencyOrder::Stickers)
        NoteHint(BoxStepId::RewardStickers);
    else if (shownPart == CurrencyOrder::Resources)
        NoteHint(BoxStepId::RewardResources);
}

void LootBoxesTutorialController::OnResourceUseClick(CurrencyOrder shownPart) {
    const bool isHandVisible = context.TutorialHelperController->IsHandVisible();
    if (shownPart == CurrencyOrder::Stickers)
        TryComplete(BoxStepId::RewardStickers, isHandVisible);
    // `TryComplete` is false for a repeated click or an inactive lesson, so the keys and the event
    // below follow only the click that completes the step.
    if (shownPart != CurrencyOrder::Resources || !TryComplete(BoxStepId::RewardResources, isHandVisible))
        return;
    GiveOwedKeys(context);
    Pendra::AppsFlyerPlugin::ReportEvent("af_tutorial_completion", "");
}

void LootBoxesTutorialController::NoteOpenedBox(const Context& context) {
    TutorialController& tutorial = context.GetUserContext().GetTutorialController();
    if (tutorial.IsStepDone(TutorialStep::LootBoxOpened))
        return;
    Orvane::IPreferences& preferences = *OrvaneContext::Get().Preferences;
    // Saved before the step is marked. If the app stops in between, the step is still open and the
    // next call does both again, whereas the other order could lose the keys.
    preferences.Set(AreKeysOwedKey, true);
    preferences.Save();
    tutorial.MarkStepAsDone(TutorialStep::LootBoxOpened);
}

int LootBoxesTutorialController::GetOwedKeys(const Context& context) {
    return AreKeysOwed(context) ? context.GetLootBoxesConfig().GetAmountOfKeysAfterTutorial() : 0;
}

void LootBoxesTutorialController::GiveOwedKeys(Context& context) {
    if (!AreKeysOwed(context))
        return;
    Orvane::IPreferences& preferences = *OrvaneContext::Get().Preferences;
    // The flag is removed and saved before the keys are added, so a second call finds no debt and
    // cannot pay twice.
    preferences.Remove(AreKeysOwedKey);
    preferences.Save();
    context.GetUserContext().GetLootBoxKeyProvider().AddKeys(
        context.GetLootBoxesConfig().GetAmountOfKeysAfterTutorial());
}

void LootBoxesTutorialController::OnClose() {
    // No hint points at the exit button, hence the false. `Finished` follows the completion
    // status, and closing again posts neither.
    if (TryComplete(BoxStepId::ExitButton, false))
        PostTutorialStep(BoxStepId::ExitButton, StepStatusEnum::Finished);
}

void LootBoxesTutorialController::ClearActions() {
    if (uiView)
        uiView->OnShowHandOnOffer.RemoveAll(this);
}

void LootBoxesTutorialController::NoteHint(BoxStepId step) {
    // Drops a hint that was noted before, and one for a step earlier than the latest noted.
    if (!isTutorialActive || shownHintStep >= step)
        return;
    shownHintStep = step;
    PostTutorialStep(step, StepStatusEnum::Show);
}

bool LootBoxesTutorialController::TryComplete(BoxStepId step, bool wasHintShown) {
    // Steps may be skipped but not made up for: once `RewardResources` is complete, it and the
    // steps ordered before it return false and post nothing.
    if (!isTutorialActive || completeStep >= step)
        return false;
    completeStep = step;
    PostTutorialStep(step, GetCompletionStatus(wasHintShown));
    return true;
}

} // namespace Quenlo::Vantrel
