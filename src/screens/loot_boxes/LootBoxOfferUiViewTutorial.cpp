/*
 * Runs the offer row for the first box: it waits for the free key, sends it to the header and then
 * calls the hand to the open button. SetData fills the row and, from the key balance, either
 * starts the wait or shows the key as already delivered. Update then moves the row on frame by
 * frame, from countdown to flying key to landing, with isKeyTimerSequence marking a wait that is
 * not over yet.
 */
#include "screens/loot_boxes/LootBoxOfferUiViewTutorial.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/text/UiText.h"
#include "shell/localization/L10n.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/widgets/HudCurrency.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/text/TextSprite.h"
#include "toolkit/widgets/text/UiTextNumberHelper.h"

namespace Quenlo::Vantrel {

using Timeline::TimelineDirectorExtensions::PlayFromStart;

void LootBoxOfferUiViewTutorial::Describe(FieldTable<LootBoxOfferUiViewTutorial>& table) {
    table.Field("boxCounterText", &LootBoxOfferUiViewTutorial::boxCounterText).Required();
    table.Field("handAnchor", &LootBoxOfferUiViewTutorial::handAnchor).Required();
}

void LootBoxOfferUiViewTutorial::WhenCreated() {
    KeyedLootBoxOfferUiView::WhenCreated();
    openButton->AddClickedListener({this, [this] { data.OnOfferClick(false); }});
}

void LootBoxOfferUiViewTutorial::SetData(const TutorialLootBoxCellData& cellData, DateTime keyUnlockTime,
                                         const Callback<>& onKeyReceived) {
    data = cellData;
    ListenForKey(onKeyReceived);
    openButton->SetText(L10n::GetText("lootboxes.open", TextSprite::GetText(TextSprite::Icon::Key)));
    AimKeyAt(data.KeyCurrencyHolder);
    // With no key the wait begins. If a key turns up while that wait is still marked, neither
    // branch runs, so that Update can end the wait with the flight instead of jumping to its end.
    if (data.Keys == 0) {
        isKeyTimerSequence = true;
        countdown.SetFreeKeyTime(keyUnlockTime);
    } else if (!isKeyTimerSequence) {
        ShowKeyInHeader();
    }
    UiTextNumberHelper::SetFormattedNumericalTextNoAlloc(*boxCounterText, data.Boxes);
    if (data.Keys > 0)
        keysCurrency->SetCurrency(data.Keys);
    keysCurrency->GetOwner().SetActive(isKeyTimerSequence);
}

void LootBoxOfferUiViewTutorial::ShowKeyInHeader() {
    constexpr float SecondsToHand = 1;
    PlayFromStart(*openButtonShowTimeline);
    // Puts the flight at its last frame without playing it, for a key that was there before the
    // row was shown.
    keyToHeaderTimeline->SetTime(keyToHeaderTimeline->GetDuration());
    keyToHeaderTimeline->Evaluate();
    handDelay = SecondsToHand;
}

void LootBoxOfferUiViewTutorial::Update() {
    // Starting from 1, the delay shrinks by each frame's time; the step that brings it to zero or
    // below calls the hand, and the first test then stops it from being called again.
    if (handDelay > 0 && (handDelay -= Engine::Time::GetDeltaTime()) <= 0)
        CallHand();

    if (IsKeyFlying()) {
        LandKeyOnArrival();
        // Asked again after the landing, so that the row's counter goes in the same frame as the
        // flight ends.
        keysCurrency->GetOwner().SetActive(IsKeyFlying());
    } else if (isKeyTimerSequence && countdown.IsRunning()) {
        countdown.ShowOn(*keysCurrency);
    } else if (std::exchange(isKeyTimerSequence, false)) {
        keysCurrency->SetCurrency(1);
        PlayKeyToHeaderAnimation();
        CallHand();
    }
}

void LootBoxOfferUiViewTutorial::CallHand() {
    data.HandAction(handAnchor);
}

} // namespace Quenlo::Vantrel
