/*
 * Shows the two hints of the lesson, a hand over an album in the world and then one on the select
 * button, and posts each step as shown. Both work on the one `TutorialHelperController` of the
 * context. The first step adds the overlay and the second only replaces the object lifted above
 * it, so they belong in this order.
 */
#include "screens/tutorial/CharacterSelectionTutorialController.h"

#include "engine/render/Camera.h"
#include "screen_base/CameraOperatorComponent.h"
#include "screen_base/Context.h"
#include "screen_base/hints/TutorialHelperController.h"
#include "screens/tutorial/TutorialSteps.h"

namespace Quenlo::Vantrel {

CharacterSelectionTutorialController::CharacterSelectionTutorialController(Context& context,
                                                                           CharacterSelectionTutorialTargets targets)
    : context(context), targets(std::move(targets)) {}

void CharacterSelectionTutorialController::ShowRotateSkinsLeftTutorialStep(const Engine::SceneObject& album) {
    TutorialHelperController& helper = *context.TutorialHelperController;
    helper.AddOverlayBelowObject(*targets.SwipeDetector, 0);
    helper.ShowWorldClickHint(targets.ClickRightSkinTutorialHandData, album,
                              *context.CameraOperatorComponent->WorldCamera);
    PostTutorialStep(CharacterSelectionStepId::ClickAlbum, StepStatusEnum::Show);
}

void CharacterSelectionTutorialController::ShowSelectSkinTutorialStep() {
    SelectTimer = PointAtSelectButton(targets.SelectSkinTutorialHandData.Delay);
}

void CharacterSelectionTutorialController::ShowSelectSkinTutorialStepImmediate() {
    // Unscaled time lets the hand appear even while game time is slowed or stopped. `SelectTimer`
    // is left alone here.
    PointAtSelectButton(0)->UseUnscaledTime = true;
}

std::shared_ptr<Timer> CharacterSelectionTutorialController::PointAtSelectButton(float delay) {
    TutorialHelperController& helper = *context.TutorialHelperController;
    // A copy, so that the delay set below does not overwrite the configured one.
    TutorialHandData hand = targets.SelectSkinTutorialHandData;
    hand.Delay = delay;
    std::shared_ptr<Timer> timer = helper.ShowClickHint(hand);
    helper.ReplaceOverlayObject(*hand.Target);
    // Posted as soon as the hint is requested, without waiting for `delay`.
    PostTutorialStep(CharacterSelectionStepId::ClickSelect, StepStatusEnum::Show);
    return timer;
}

void CharacterSelectionTutorialController::FinishTutorialStep() {
    context.TutorialHelperController->ReturnOverlayObject();
    context.TutorialHelperController->HideHand();
}

} // namespace Quenlo::Vantrel
