/*
 * Points the hand at the upgrade button and posts the Upgrade step as it moves on: shown, clicked,
 * finished. The click reads the flag that the shown hint sets, so its status tells whether the
 * player was prompted. A click alone saves no progress; that takes the separate completion call.
 */
#include "screens/tutorial/TimeMachineTutorialController.h"

#include "model/logic/TutorialController.h"
#include "model/logic/UserContext.h"
#include "screen_base/Context.h"
#include "screen_base/hints/TutorialHelperController.h"
#include "screens/tutorial/TutorialSteps.h"

namespace Quenlo::Vantrel {

TimeMachineTutorialController::TimeMachineTutorialController(Context& context,
                                                             TutorialHandData upgradeButtonTutorialHandData)
    : context(context), upgradeButtonTutorialHandData(std::move(upgradeButtonTutorialHandData)) {}

void TimeMachineTutorialController::PlayUpgradeClickAnimation() {
    WhenHintShows(context.TutorialHelperController->ShowClickHint(upgradeButtonTutorialHandData), this, [this] {
        isUpgradeHintShown = true;
        PostTutorialStep(TimeMachineStepId::Upgrade, StepStatusEnum::Show);
    });
}

void TimeMachineTutorialController::OnUpgradeButtonClicked() {
    context.TutorialHelperController->HideHand();
    PostTutorialStep(TimeMachineStepId::Upgrade, GetCompletionStatus(isUpgradeHintShown));
}

void TimeMachineTutorialController::CompleteTimeMachineTutorial() {
    // The result of the save guards the event, so calling this again after the step is done posts
    // no second Finished.
    if (context.GetUserContext().GetTutorialController().MarkStepAsDone(TutorialStep::TimeMachineUpgraded))
        PostTutorialStep(TimeMachineStepId::Upgrade, StepStatusEnum::Finished);
}

} // namespace Quenlo::Vantrel
