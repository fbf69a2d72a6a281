/*
 * Points the player at the loot box button, with an overlay and a hand, and lets the caller hide
 * the buttons that would lead elsewhere. `isLootBoxHintShown` joins the two halves: it is set when
 * the hand appears, and the click reads it to choose the status it posts.
 */
#include "screens/tutorial/GameOverTutorialController.h"

#include "screen_base/Context.h"
#include "screen_base/hints/TutorialHelperController.h"
#include "screens/game_over/GameOverStateUiView.h"
#include "screens/tutorial/TutorialSteps.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"

namespace Quenlo::Vantrel {

GameOverTutorialController::GameOverTutorialController(Context& context, Ref<GameOverStateUiView> uiView)
    : context(context), uiView(std::move(uiView)) {}

void GameOverTutorialController::SetTutorialButtonsVisible(bool visible) {
    uiView->EnablePlayButton(visible);
    uiView->EnableExitButton(visible);
}

void GameOverTutorialController::PlayLootBoxClickAnimation() {
    constexpr float OverlayDelay = 1;
    TutorialHelperController& helper = *context.TutorialHelperController;
    helper.AddOverlayBelowObject(uiView->GetLootBoxButton()->GetOwner(), OverlayDelay);
    WhenHintShows(helper.ShowClickHint(uiView->LootBoxButtonTutorialHandData), this, [this] {
        // The exchange returns the old value, so only the first showing posts the step.
        if (!std::exchange(isLootBoxHintShown, true))
            PostTutorialStep(BoxStepId::EnterButton, StepStatusEnum::Show);
    });
}

void GameOverTutorialController::OnLootBoxButtonClicked() {
    PostTutorialStep(BoxStepId::EnterButton, GetCompletionStatus(isLootBoxHintShown));
}

} // namespace Quenlo::Vantrel
