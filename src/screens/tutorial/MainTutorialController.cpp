#include "screens/tutorial/MainTutorialController.h"

#include "model/logic/TutorialController.h"
#include "model/logic/UserContext.h"
#include "screens/hub/MainStateUiView.h"
#include "shell/screens/Context.h"

namespace Quenlo::Vantrel {

MainTutorialController::MainTutorialController(Context& context, Ref<MainStateUiView> mainStateUiView)
    : context(context), mainStateUiView(std::move(mainStateUiView)) {}

void MainTutorialController::OnBringToFront() {
    using enum MainButtonType;
    const TutorialStep last = context.GetUserContext().GetTutorialController().GetLastDoneTutorialStep();
    if (last > TutorialStep::LootBoxOpened)
        return;

    for (const MainButtonType button : {Settings, GameWall, VideoGallery, News, Shop})
        mainStateUiView->SetButtonVisible(button, false);
    if (last == TutorialStep::RunnerFinished)
        return mainStateUiView->SetButtonVisible(LootBoxes, true);

    const MainButtonType taught = last == TutorialStep::None ? Go : TimeMachine;
    for (const MainButtonType button : {LootBoxes, TimeMachine, Go})
        mainStateUiView->SetButtonVisible(button, button == taught);
}

bool MainTutorialController::IsAbleToRun() const {
    return !IsDone(TutorialStep::RunnerFinished) || IsDone(TutorialStep::LootBoxOpened);
}

bool MainTutorialController::IsPortalClickable() const {
    return IsDone(TutorialStep::RunnerFinished);
}

bool MainTutorialController::IsTimeMachineClickable() const {
    return IsDone(TutorialStep::LootBoxOpened);
}

bool MainTutorialController::IsDone(TutorialStep step) const {
    return context.GetUserContext().GetTutorialController().IsStepDone(step);
}

} // namespace Quenlo::Vantrel
