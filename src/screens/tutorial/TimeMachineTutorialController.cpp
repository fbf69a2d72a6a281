#include "screens/tutorial/TimeMachineTutorialController.h"

#include "model/logic/TutorialController.h"
#include "model/logic/UserContext.h"
#include "screens/tutorial/TutorialSteps.h"
#include "shell/screens/Context.h"
#include "shell/screens/hints/TutorialHelperController.h"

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
    if (context.GetUserContext().GetTutorialController().MarkStepAsDone(TutorialStep::TimeMachineUpgraded))
        PostTutorialStep(TimeMachineStepId::Upgrade, StepStatusEnum::Finished);
}

} // namespace Quenlo::Vantrel
