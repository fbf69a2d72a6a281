#pragma once

#include "model/config/settings/SwipeDirection.h"
#include "runner/world/RunnerEvent.h"
#include "runner/world/RunnerObject.h"

namespace Quenlo::Vantrel {

namespace Runner {
class RunnerTutorialUiView;
}

class RunnerStateController;
class TutorialHelperController;

/// The lessons of the first run. It stands between the swipes and the character, and lets through only the swipe
/// that the latest trigger on the track has asked for; unless that one is optional, the world waits for it.
class RunnerTutorialController final : public Runner::RunnerObject {
public:
    /// The last trigger has been reached. The swipes go back to the character a moment later, with "GO".
    bool AreRunnerStepsDone = false;

    RunnerTutorialController(TutorialHelperController& helper, RunnerStateController& runnerStateController)
        : helper(helper), runnerStateController(runnerStateController) {}

    void OnEnter() override;
    void SetSwipeDirection(SwipeDirection direction, bool canQueue);

private:
    void OnRunnerEvent(Runner::RunnerEvent event, const Runner::RunnerEventArgument& argument);
    void DisplayArrows(SwipeDirection direction);
    bool AlreadyDidTheAction(SwipeDirection direction) const;
    void PlaySwipeAnimation();
    void OnArrowDisplayed();
    void RunnerTutorialStepDone();
    void OnRunnerTutorialDone();

    TutorialHelperController& helper;
    RunnerStateController& runnerStateController;
    Ref<Runner::RunnerTutorialUiView> ui;

    /// `None` while no swipe may pass.
    SwipeDirection currentSwipe = SwipeDirection::None;
    /// The number of the step that comes next. The hub's Go button was the first.
    int stepNumber = 2;
    int runnerTutorialStepShown = 0;
};

} // namespace Quenlo::Vantrel
