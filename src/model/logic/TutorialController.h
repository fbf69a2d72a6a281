#pragma once

#include "model/data/TutorialStep.h"

namespace Quenlo::Vantrel {

class UserContext;

/// The tutorial steps that the player has done. A step is never undone.
class TutorialController {
public:
    static constexpr TutorialStep LastStep = TutorialStep::TutorialSkinEquipped;

    explicit TutorialController(const UserContext& userContext) : userContext(userContext) {}

    bool IsStepDone(TutorialStep step) const;
    /// Saves the player; false, and nothing happens, when it was done already.
    bool MarkStepAsDone(TutorialStep step);

    /// The highest one, in whatever order they were done.
    TutorialStep GetLastDoneTutorialStep() const;
    /// The one after that; `None` after the last.
    TutorialStep GetNextTutorialStep() const;

    /// The first run's lesson ends with opening its box.
    bool IsRunnerTutorialFinished() const { return IsStepDone(TutorialStep::LootBoxOpened); }
    bool IsInitialTutorialDone() const { return IsStepDone(TutorialStep::TimeMachineUpgraded); }
    bool AreAllTutorialsDone() const;

private:
    const UserContext& userContext;
};

} // namespace Quenlo::Vantrel
