/*
 * Answers questions about tutorial progress from the list in the player's record and adds to it.
 * The list is fetched at each call, so a restored player is picked up without notice. The next
 * step follows from the highest one done, by the order of the enum.
 */
#include "model/logic/TutorialController.h"

#include "core/containers/IsListed.h"
#include "model/data/VtVantrelUser.h"
#include "model/logic/UserContext.h"

#include <algorithm>

namespace Quenlo::Vantrel {

bool TutorialController::IsStepDone(TutorialStep step) const {
    return IsListed(userContext.GetUser().Tutorial.DoneTutorialSteps, step);
}

bool TutorialController::MarkStepAsDone(TutorialStep step) {
    // Keeps duplicates out, which AreAllStepsDone needs because it goes by the list's length.
    if (IsStepDone(step))
        return false;
    userContext.GetUser().Tutorial.DoneTutorialSteps.push_back(step);
    userContext.SaveUser();
    return true;
}

TutorialStep TutorialController::GetLastDoneTutorialStep() const {
    const std::vector<TutorialStep>& steps = userContext.GetUser().Tutorial.DoneTutorialSteps;
    // The empty check comes first because max must not be given an empty range.
    return steps.empty() ? TutorialStep::None : std::ranges::max(steps);
}

TutorialStep TutorialController::GetNextTutorialStep() const {
    const TutorialStep lastDone = GetLastDoneTutorialStep();
    // After RunnerFinished, which is 1, comes 2, LootBoxOpened. The comparison stops the addition
    // from leaving the enum after LastStep.
    return lastDone < LastStep ? static_cast<TutorialStep>(static_cast<int>(lastDone) + 1) : TutorialStep::None;
}

bool TutorialController::AreAllTutorialsDone() const {
    return userContext.GetUser().Tutorial.AreAllStepsDone();
}

} // namespace Quenlo::Vantrel
